/*
 * Leads the player from a goal that counts deeds to the place where the deed is done. The
 * constructor fills guides, a table from deed name to guidance, and handle runs the row of the
 * first of the goal's actions that the table knows. One add stores a guide as it is, the other
 * lets each goal choose its guidance, tipFirst speaks the tip before it acts, and orAny wraps a
 * row that is already there. The order in the constructor matters, since a later row for the same
 * deed replaces the earlier one.
 */
using engine.core.gameobject.support;
using engine.core.rules.cycle;
using engine.core.ui.windows.tutorial;
using larkmoor.businesslogic.inventory.views;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.tasks.controllers.customhandlers;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>
/// For goals that count what the player does: a row for each kind of deed says where that is done. Where nothing comes of it, the
/// player hears the goal's tip.
/// </summary>
public class LarkmoorTaskHelpEventHandler : ITaskHelpHandler
{
    /// <summary>
    /// The className of a goal for which any thing will do. orAny compares with it by default, and
    /// handlePick starts no search for it.
    /// </summary>
    private const string ANYTHING = "event";
    private const string ANY_RELIC = "relic";
    private const string ALL_PETS = "all_pet_animals";
    private const string KENNEL = "kennel";
    private const float BOARD_TIME = 1.3f;
    private const float PIER_TIME = 1;
    private const float PET_TIME = 2;

    /// <summary>A ship is larger than the pier.</summary>
    private static readonly Vec2 PIER_SHIFT = new(-20, 50);

    /// <summary>
    /// Filled by the constructor alone. A guide may call another row through it, as
    /// handleSpeedUpByMixture does with "create".
    /// </summary>
    private readonly Dictionary<string, Action<TaskGoal>> guides = [];

    public LarkmoorTaskHelpEventHandler()
    {
        // handlePick is virtual, and the delegate made here runs a subclass's override if there is
        // one.
        add(handlePick, "pick", "remove", "collect_present_factory", "teleport_to_christmas_park");
        // A state limit that the goal leaves out is passed as -1.
        add(goal => help.handleCreate(goal.className ?? "", goal.tip, goal.minState ?? -1, goal.maxState ?? -1, goal.textHelpBlocked), "create");
        // Both limits are -1 here even if the goal names some, unlike in the row for "create".
        add(goal => help.handleCreate(goal.className ?? "", goal.tip, -1, -1, goal.textHelpBlocked), "factory_start_create", "exchange_create");
        add(handleCollectProduct, "factory_collect_product");
        add(goal => help.handleObject(goal.className ?? "", goal.tip, goal.textHelpBlocked), "receive_item_from_shed");
        add(_ => TaskHelper.open(LarkmoorWindowProvider.ToolsHelpWindow, new() { ["type"] = ToolsHelpWindowType.MOVE_OBJECTS_TYPE }), "move", "add_item_to_shed");
        add(goal => LarkmoorTaskHelper.askFriends(goal.className), "ask_request");
        add(_ => accent(UIContext.home, panel => panel.accentOnFriendsButton()), "visit");
        add(_ => TaskHelper.open(LarkmoorWindowProvider.NeighboursWindow), "send_neighbourhood_request");
        add(_ => TaskHelper.activateObjectByClass(typeof(TradePostBase), true), "sell");
        add(_ => showBoard(), "order_complete");
        add(_ => TaskHelper.open(LarkmoorWindowProvider.GameShopWnd, new() { ["department"] = GameShopDepartments.DECOR }), "spent_decor_coins");
        // This lambda returns an Action or null, which selects the add that chooses per goal. A
        // target building wins over the window; otherwise className has to be the window of a
        // feature button. With neither, null comes back and the row does nothing.
        add(goal => (goal.className, goal.targetBuilding) switch
        {
            (_, { } building) => () => TaskHelper.pointAt(GameContext.world.objects.getFirstByItemName(building), 1),
            ({ } window, _) when GameFeatures.instance.buttons.FirstOrDefault(button => button.window == window) is { } button => () => accentOn(button),
            _ => null,
        }, "open_window");
        add(goal => showWardrobe(goal), "set_current_avatar_item");
        add(_ => showTraveller(), "expedition_start", "expedition_finish", "expedition_task_complete");
        add(handleSpeedUpByMixture, "speed_up_by_speed_mixture");
        add(help.handleFactoryHelper, "factory_helper_start", "factory_helper_collect");
        // orAny reads the row that it wraps, so it has to come after the add for the same deed; a
        // missing key would throw.
        orAny(LarkmoorTaskHelpController.pointAtGamesTable, "teleport_to_christmas_park");
        // Here the word that stands for any thing is "relic". A goal with that className gets the
        // button, while all others, "event" included, go on to handleCreate.
        orAny(() => accent(UIContext.home, panel => panel.accentOnRelicsButton()), "create", ANY_RELIC);
        orAny(() => TaskHelper.activateObjectByClass(typeof(ExchangePostBase), true), "exchange_create");
        orAny(() => TaskHelper.activateObjectByClass(typeof(FactoryHelperBase), true), "factory_helper_collect");

        // The pier is looked up when the guidance runs, after the tip, and not when the row is
        // made.
        tipFirst(() => TaskHelper.pointAt(ShipmentManager.instance.pierWithShip, PIER_TIME, PIER_SHIFT.x, PIER_SHIFT.y), "ship_order_complete");
        tipFirst(() => TaskHelper.open(LarkmoorWindowProvider.ShipmentLoyaltyWindow), "loyalty_level_up");
        tipFirst(() => TaskHelper.open(LarkmoorWindowProvider.StorageWindow, new() { [StorageWindow.SHOW_GIFT] = true }), "gift_from_barn_weight");
        tipFirst(() => GameContext.apiManager.social?.showInviteGameInterface([], ApiManager.INVITE_FROM_OTHER), "invite_friend");
        tipFirst(() => accent(UIContext.top, panel => panel.accentOnDailyButton()), "open_tab", "complete_hidden_task", "complete_common_hidden_task", "daily_task_complete");
        tipFirst(
            () => accent(UIContext.home, panel => panel.accentOnMiniGamesButton()),
            "play_mini_game", "complete_mini_game_level", "get_two_stars", "over_1000_points", "delete_cell_with_bonus", "complete_bubbles_game");
        // Each round has its own button variable, so every lambda keeps the right one. A deed that
        // already has a row above loses it to the button, and the rows after this loop win over
        // the buttons in turn.
        foreach (var button in GameFeatures.instance.buttons)
            tipFirst(() => accentOn(button), button.deeds);
        tipFirst(() => LarkmoorTaskHelper.showBoatBuilding(0), "change_user_field", "boat_load", "boat_unload");
        tipFirst(() => showPet(static pet => pet.state == PetCycle.WAIT), "pets_animal_feed");
        tipFirst(() => showPet(static pet => pet.extraIntData > 0), "do_pet_pick");

        // There is nowhere to lead to; the tip says it.
        add(
            static _ => { },
            "activate_building", "fog_remove", "wall_user_post", "whpg_help_invoke", "watch_bonus_video");
    }

    /// <summary>Every deed to which it can lead.</summary>
    public IReadOnlyCollection<string> actions => guides.Keys;

    private static LarkmoorTaskHelper help => LarkmoorTaskHelper.instance;
    private static bool isHome => GameContext.gameManager.locationManager.inHomeLocation;

    /// <returns>False for a deed that it doesn't know.</returns>
    public virtual bool handle(TaskGoal goal)
    {
        // The order of goal.actions decides, not that of the table: if the first action is unknown
        // and the second is "sell", the row for "sell" runs. A goal with no known action has done
        // nothing by the time false is returned.
        if (goal.actions.FirstOrDefault(guides.ContainsKey) is not { } action)
            return false;
        guides[action](goal);
        // True says only that a row was found. The row may have shown nothing, as the empty guide
        // for "fog_remove" does.
        return true;
    }

    /// <summary>
    /// All the names share one guide. A name that is already in the table is overwritten without an
    /// error, which Add would raise.
    /// </summary>
    private void add(Action<TaskGoal> guide, params ReadOnlySpan<string> actions)
    {
        foreach (string action in actions)
            guides[action] = guide;
    }

    /// <summary>
    /// The choice is made each time help is asked for, so it sees the goal and the game of that
    /// moment. A null choice ends the row without speaking the tip.
    /// </summary>
    private void add(Func<TaskGoal, Action?> choose, params ReadOnlySpan<string> actions) => add(
        goal =>
        {
            if (choose(goal) is { } guidance)
                afterTip(goal, guidance);
        },
        actions);

    private void tipFirst(Action guidance, params ReadOnlySpan<string> actions) => add(goal => afterTip(goal, guidance), actions);

    /// <summary>A goal that names no thing of its own leads to where any such thing is done.</summary>
    private void orAny(Action guidance, string action, string any = ANYTHING)
    {
        // The old row has to be fetched before it is overwritten. Looked up inside the lambda, it
        // would be the lambda itself, which would then call itself without end.
        var ofOne = guides[action];
        guides[action] = goal =>
        {
            // With the default, className "event" gets the general guidance; a name such as
            // "wheat", or null, goes to the wrapped row.
            if (goal.className == any)
                afterTip(goal, guidance);
            else
                ofOne(goal);
        };
    }

    /// <summary>
    /// Blocked text is passed as null, and the guidance then runs at once instead of waiting for
    /// the dialog to close.
    /// </summary>
    public static void afterTip(TaskGoal goal, Action guidance) => LarkmoorTaskHelper.afterTip(goal.textHelpBlocked ? null : goal.tip, guidance);

    /// <summary>A button that isn't there yet can't be pointed at.</summary>
    public static bool accent(HUDPanel? panel, Action<HUDPanel> point)
    {
        if (panel == null)
            return false;
        point(panel);
        // With |= a panel that does not point leaves alone a true that an earlier step has set.
        TaskHelper.hasGuided |= panel.isPointing;
        return panel.isPointing;
    }

    private static void accentOn(HudButton button)
    {
        // Away from home null is passed, so accent returns false and the top panel gets its turn.
        // At home the top panel is tried only if the home panel is missing or ends up not
        // pointing.
        if (!accent(isHome ? UIContext.home : null, panel => panel.accentOn(button.element)))
            accent(UIContext.top, panel => panel.accentOn(button.element));
    }

    // ---- things that are picked, cleared or collected ----

    public virtual void handlePick(TaskGoal goal)
    {
        // A field goal goes straight to handleField. Otherwise the name is tried as a task tag,
        // then as a class name, and the first search that succeeds ends the chain; handleObject
        // comes only after both have failed.
        string about = goal.className ?? "";
        if (goal.handleTaskAsField)
            help.handleField(about, !goal.textHelpBlocked, goal.tip);
        else if (about != ANYTHING && !handlePickInternal(ObjectManager.getAllMetasByTaskTag(about), goal) && !handlePickInternal(ObjectManager.getAllMetasByClassName(about), goal))
            help.handleObject(about, goal.tip, goal.textHelpBlocked);
    }

    /// <summary>For helps of single goals: leads to the closest of such things, or tells where one is still hidden.</summary>
    public static (bool isShown, PseudoFogItem? hidden) handlePickItem(ItemMeta itemMeta, TaskGoal goal)
    {
        var objects = GameContext.world.objects;
        var found = objects.getObjectsByItemName(itemMeta.itemName, true);
        if (found.Count == 0)
            found = objects.getObjectsByItemName(itemMeta.itemName);
        // Distance is measured from the goal's target object if it is on the map, or else from the
        // farmer's avatar. The fog search below starts from the avatar in either case.
        var start = (goal.targetObject is { } target ? objects.getFirstByItemName(target) : null) ?? help.getTargetObject;
        var closest = TaskHelper.getClosestObject(found, placeOf(start), goal.minState ?? -1, goal.maxState ?? -1);
        TaskHelper.highlightObject(closest);
        // The fog is searched only when no object was found, so at most one of the two results
        // tells of something. False with null means that neither search found any.
        return (closest != null, closest != null ? null : TaskHelper.getClosestFogObject(objects.getFogObjectsByItemName(itemMeta.itemName), placeOf(help.getTargetObject)));

        static Vec2? placeOf(ObjectBase? it) => it == null ? null : new Vec2(it.x, it.y);
    }

    private static bool handlePickInternal(List<ItemMeta> items, TaskGoal goal)
    {
        int minState = goal.minState ?? -1, maxState = goal.maxState ?? -1;
        if (TaskHelper.getMetaByNameOrTag(goal.className) is { } own)
        {
            // A seed leads to its shop card or to a bed, and no object is searched for. The card
            // is for a level that is too low: with requiredLevel 5, level 4 gets the card and
            // level 5 the bed.
            if (own.isSeed)
            {
                // With minState 0 showBed takes whichever bed is next. A goal without minState has
                // -1 here, so a bed where this seed grows is preferred.
                if (own.requiredLevel > GameContext.gameManager.userManager.player.level)
                    TaskHelper.open(LarkmoorWindowProvider.GameShopWnd, new() { ["itemName"] = own.itemName }); // its card says from when on
                else
                    showBed(own, minState != 0);
                return true;
            }
            // The item may be in the list already through its tag or class; Distinct below drops
            // the repeat.
            items.Add(own);
        }
        // What falls with the fewest strokes comes first.
        var candidates = items.SelectMany(item => ObjectManager.getAllBuildingsStages(item.itemName).Prepend(item)).Distinct().OrderBy(item => item.needChops).ToList();
        // The goal's state limits are tried first and dropped only if nothing fits them: with
        // limits 2 to 3, an object in state 1 is found by the second search alone.
        var found = TaskHelper.getObjectsWithState(candidates, minState, maxState);
        if (found.Count == 0)
            found = TaskHelper.getObjectsInAnyState(candidates);
        if (found.Count > 0)
        {
            // givers returns the whole list when it would otherwise be left with nothing, so there
            // is still something to choose from.
            help.highlightClosestObject(LarkmoorTaskHelper.givers(found), goal.tip, !goal.textHelpBlocked);
            return true;
        }
        var hidden = TaskHelper.getPseudoFogItemWithState(candidates, minState, maxState);
        if (hidden.Count == 0)
            hidden = TaskHelper.getPseudoFogItemsInAnyState(candidates);
        // This is called for an empty list as well. The false that follows then lets handlePick go
        // on to its next way.
        help.highlightClosestFogItem(hidden, goal.textHelpBlocked ? null : goal.tip);
        return hidden.Count > 0;
    }

    // ---- beds ----

    private static void showBed(ItemMeta seed, bool isHarvest)
    {
        var beds = GameContext.world.objects.getAllByClass(typeof(GardenBedBase)).Cast<GardenBedBase>().ToList();
        // For a harvest the beds with this very seed come first. If findNext accepts none of them,
        // or the goal is to sow, it chooses from all beds, and the text about the empty crop is
        // spoken only when that bed neither waits nor is dirty.
        if (isHarvest && BuyCropsShopHandler.findNext(beds.Where(bed => bed.plant?.meta == seed)) is { } growing)
            TaskHelper.highlightObject(growing);
        else if (BuyCropsShopHandler.findNext(beds) is { } next)
            help.highlightClosestObject([next], next.isWait || next.isDirty ? null : GameContext.text["task_helper_empty_crop"]);
    }

    // ---- goods ----

    /// <summary>Only what a workshop makes counts, though an animal may give the same.</summary>
    private static void handleCollectProduct(TaskGoal goal)
    {
        // highlightFirstProducer returns true once it has a workshop, so handleObject is left for
        // goods that have none on the map. It gets the item's own text, not the goal's tip. A
        // className without item data ends the method with nothing shown.
        if (ObjectManager.getMetaByName(goal.className) is { } item
            && !help.highlightFirstProducer(GameContext.world.objects.getProducers(item.id, true).FindAll(static maker => maker is FactoryBase), item.itemName))
            help.handleObject(item.itemName, item.about, goal.textHelpBlocked);
    }

    /// <summary>Opens where a piece of clothing hangs. Of many it is one that the farmer could change into.</summary>
    /// <returns>False when there is no such piece, or no wardrobe yet.</returns>
    public static bool showWardrobe(TaskGoal goal)
    {
        var wardrobe = AvatarCustomizationManager.instance;
        // Only a piece of the avatar's sex that is not being worn is taken from the tag. Failing
        // that, the name itself is resolved, which can give a piece already worn.
        var other = ObjectManager.getAllMetasByTaskTag(goal.className).Find(item => item.sex == (int)wardrobe.avatarGender && !wardrobe.isCurrentAvatarItem(item));
        if (!wardrobe.isOpen || (other ?? TaskHelper.getMetaByNameOrTag(goal.className)) is not { } piece)
            return false;
        // Closing comes first, or it would also shut what startCustomization opens.
        GameContext.windowsManager.closeAll();
        wardrobe.startCustomization(new() { ["itemName"] = piece.itemName });
        return TaskHelper.hasGuided = true;
    }

    private static void showTraveller()
    {
        // The negated pattern also catches a missing manager. host has a value only past this
        // branch, so the return has to stay.
        if (LarkmoorGameManager.instance.travellerManager is not { isSeasonActive: true } host)
        {
            LarkmoorTaskHelper.say(GameContext.text["no_fest"]);
            return;
        }
        TaskHelper.hasGuided = true;
        host.tryOpenTravellerWindow();
    }

    /// <summary>The first one that fits, or any. Where all have left, the kennel has others.</summary>
    private static void showPet(Predicate<ObjectBase> fits)
    {
        var objects = GameContext.world.objects;
        var pets = objects.getObjectsByTaskTag(ALL_PETS);
        // If there are two pets and neither fits, the first is still pointed at. The kennel counts
        // only when there are no pets, and handleField only when there is no kennel either.
        if ((pets.Find(fits) ?? pets.FirstOrDefault() ?? objects.getFirstByItemName(KENNEL)) is { } there)
            TaskHelper.pointAt(there, PET_TIME);
        else
            help.handleField(KENNEL);
    }

    private static void showBoard()
    {
        var board = TaskHelper.getClosestObject(GameContext.world.objects.getAllByClass(typeof(TradePostBase)));
        // Opening is handed over as the step after pointing, and it takes the same board that was
        // chosen above.
        TaskHelper.pointAt(board, BOARD_TIME, then: () => TaskHelper.activateObject(board, true));
    }

    /// <summary>What grows can be hurried.</summary>
    private void handleSpeedUpByMixture(TaskGoal goal)
    {
        var objects = GameContext.world.objects;
        List<ObjectBase> growing = [.. ((Type[])[typeof(GardenBedBase), typeof(FruitTreeBase), typeof(AnimalBase)]).SelectMany(kind => objects.getAllByClass(kind))];
        if (goal.className is { Length: > 0 } about)
        {
            // An item name narrows the list of beds, trees and animals. A tag replaces that list,
            // so it can also lead to objects of other kinds.
            if (ObjectManager.getMetaByName(about) != null)
            {
                growing.RemoveAll(obj => obj.itemName != about);
            }
            else
            {
                var kinds = ObjectManager.getAllMetasByTaskTag(about);
                growing = TaskHelper.getObjectsWithState(kinds, goal.minState ?? -1, goal.maxState ?? -1);
                if (growing.Count == 0)
                    growing = TaskHelper.getObjectsInAnyState(kinds);
            }
        }
        // With nothing to hurry, the player is led to where it is made. The row is read from the
        // table, so this gets "create" as orAny has wrapped it.
        if (growing.Count == 0)
            guides["create"](goal);
        else
            TaskHelper.highlightObject(TaskHelper.getClosestObject(growing));
    }
}
