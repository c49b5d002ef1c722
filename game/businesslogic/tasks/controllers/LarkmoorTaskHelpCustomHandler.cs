/*
 * Turns the handler name that a goal carries into a handler made for that kind of goal, and runs
 * it. handle asks getHandler, which has createHandlerByName make the handler on first use and then
 * keeps it in a dictionary. A goal whose name has no row only gets its tip. As a handler serves
 * many goals over time, it takes what it needs from the goal passed in and from the game as it
 * stands when it runs. Some rows hand the goal on to the eventHandler given at construction.
 */
using larkmoor.businesslogic.tasks.controllers.customhandlers;
using larkmoor.businesslogic.tasks.controllers.customhandlers.millTask;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Helps that were written for one goal each, by their names. Each is made once.</summary>
public sealed class LarkmoorTaskHelpCustomHandler(ITaskHelpHandler eventHandler) : ITaskHelpHandler
{
    public const string BUY_CROPS_SHOP_HANDLER = "BuyCropsShopHandler";

    private const string BABY_CHICKEN_ITEM_NAME = "baby_chicken";
    private const string VIP_PACK = "vip_free_pack1";

    /// <summary>The location where old bones are found.</summary>
    private const int DIGS = 1;

    /// <summary>Pixels from the left, and a share of the height.</summary>
    private static readonly Vec2 CORNER = new(190, 0.85f);

    /// <summary>
    /// Filled on demand by getHandler; a handler stays here under its name as long as this object
    /// lives.
    /// </summary>
    private readonly Dictionary<string, ITaskHelpHandler> handlers = [];

    private static LarkmoorTaskHelper help => LarkmoorTaskHelper.instance;

    public bool handle(TaskGoal goal)
    {
        // TryGetValue throws on a null key, so a goal without a handler name must not pass null
        // on.
        if (getHandler(goal.customTaskHelpHandlerName ?? "") is { } handler)
            return handler.handle(goal);
        // True is returned here in any case, even when the tip is empty and say shows nothing.
        LarkmoorTaskHelper.say(goal.tip);
        return true;
    }

    public ITaskHelpHandler? getHandler(string name)
    {
        // On a miss the lookup leaves handler null, which is also what an unknown name returns.
        // Nothing is stored for such a name, so the switch runs again for it next time.
        if (!handlers.TryGetValue(name, out var handler) && createHandlerByName(name) is { } made)
            handlers[name] = handler = made;
        return handler;
    }

    /// <summary>
    /// Names have to match exactly, case included. The lambdas read UIContext and GameContext when
    /// they run, not when the row is made; a panel read here once would be kept with the handler
    /// for good.
    /// </summary>
    private ITaskHelpHandler? createHandlerByName(string handlerName) => handlerName switch
    {
        BUY_CROPS_SHOP_HANDLER => new BuyCropsShopHandler(),
        "AchievementCoinsHandler" or "AchievementFactorySlotHandler" or "AchievementGamerHandler" or "AchievementLevelUserHandler" => GoalHelp.onlyTip,
        "AchievementDailyDeedsHandler" or "AchievementHiddenDecorHandler" => GoalHelp.tipFirst(_ => accent(UIContext.top, panel => panel.accentOnDailyButton())),
        "AchievementMovieHandler" => GoalHelp.tipFirst(_ => accent(UIContext.currentBottomHUD, panel => panel.accentOnVideoButton())),
        "AchievementDraftsmanHandler" => GoalHelp.tipFirst(goal => help.showObjectByNameOrTag(goal, "draftsman_factory")),
        "AchievementHedgehogCatcherHandler" => GoalHelp.tipFirst(goal => help.showObjectByNameOrTag(goal, "hedgehog_glade")),
        "AchievementGardenBedHandler" => GoalHelp.tipFirst(goal => help.handleField(goal.className ?? "", !goal.textHelpBlocked, goal.tip)),
        "AchievementVipUserHandler" => GoalHelp.tipFirst(goal => help.handleObject(VIP_PACK, goal.tip, goal.textHelpBlocked)),
        "AchievementTradePostHandler" => GoalHelp.tipFirst(goal => eventHandler.handle(goal)),
        "AchievementShipOrderHandler" => new GoalHelp(goal =>
        {
            // Closing comes first, or it would also shut a window that the next handler opens.
            // That handler's own result is passed through, so this row can return false.
            GameContext.windowsManager.closeAll();
            return eventHandler.handle(goal);
        }),
        "TaskFindObjectHandler" => GoalHelp.tipFirst(findObject),
        "TaskSpendCurrencyInShop" => GoalHelp.tipFirst(goal => TaskHelper.open(LarkmoorWindowProvider.GameShopWnd, new() { ["department"] = goal.targetObject })),
        "Task4Handler" => new GoalHelp(showBabyChicken),
        "AvatarCustomizationHandler" => new GoalHelp(LarkmoorTaskHelpEventHandler.showWardrobe),
        "Task1000378Handler" => underFog("archeology_remains_mammont1"),
        "Task63Handler" => underFog("archeology_remains_mammont2"),
        "Task91Handler" => underFog("archeology_remains_mammont3"),
        "Task97Handler" => underFog("archeology_remains_mammont4"),
        "Task221Goal0Handler" => new GoalHelp(static _ => isHome && accent(UIContext.home, panel => panel.accentOnUnionButton())),
        "Task221Goal1Handler" => new GoalHelp(static _ => !hasUnion && openUnion("create_union")),
        "Task222Goal0Handler" => new GoalHelp(static _ => hasUnion && openUnion("union_assistance")),
        "Task280Goal1Handler" => new GoalHelp(showMenuCorner),
        "Task6Handler" => new Task6Handler(),
        "Task206Handler" => new Task206Handler(),
        "Task3Goal0Handler" => new GardenBedHelp(static bed => bed.isDirty, 0),
        "Task3Goal1Handler" => new GardenBedHelp(static bed => bed.isWait, 0),
        "Task3Goal2Handler" => new GardenBedHelp(static bed => bed.plant?.meta.itemName == "wheat", 1, zoomsOut: true),
        _ => null,
    };

    /// <summary>
    /// This and hasUnion are asked anew each time, as a handler outlives a change of place or
    /// union.
    /// </summary>
    private static bool isHome => GameContext.gameManager.locationManager.inHomeLocation;
    private static bool hasUnion => GameContext.gameManager.userManager.player.hasUnion;

    private static bool openUnion(string tab) => TaskHelper.open(LarkmoorWindowProvider.UnionWindow, new() { ["tab"] = tab });

    /// <summary>Something in the digs, which may still be hidden. From elsewhere one only hears of it.</summary>
    private static GoalHelp underFog(string itemName) => new(goal =>
    {
        // Away from the digs, or for a name without item data, only the tip is said. In the digs
        // an existing object is preferred to one under the fog. If there is no closest fog item
        // either, nothing is shown or said, yet the result is still true.
        if (GameContext.gameManager.locationManager.currentLocation.id != DIGS || ObjectManager.getMetaByName(itemName) is not { } item)
            LarkmoorTaskHelper.say(goal.tip);
        else if (TaskHelper.getObjectsInAnyState([item]) is { Count: > 0 } found)
            help.highlightClosestObject(found, goal.tip, !goal.textHelpBlocked);
        else
            help.highlightClosestFogItem(TaskHelper.getPseudoFogItemsInAnyState([item]), goal.tip, !goal.textHelpBlocked);
        return true;
    });

    private static bool accent(HUDPanel? panel, Action<HUDPanel> point) => LarkmoorTaskHelpEventHandler.accent(panel, point);

    private static void findObject(TaskGoal goal)
    {
        string name = goal.targetObject ?? "";
        var objects = GameContext.world.objects;
        // The name is tried as an item name and then as a task tag. What lies under the fog wins
        // over a visible object of the same name.
        if ((objects.getFirstFogObjectByItemName(name) ?? objects.getFirstFogObjectsByTaskTag(name)) is { } hidden)
            TaskHelper.highlightWay(hidden);
        else
            help.showObjectByNameOrTag(goal, name);
    }

    /// <summary>What the goal is about is reached from the corner of the screen.</summary>
    private static bool showMenuCorner(TaskGoal goal)
    {
        // Only the height is scaled: on a screen 1000 high the arrow stands at y 850, while x
        // stays 190 at any width.
        new PointArrow().showByCoords(CORNER.x, CORNER.y * GameContext.resolutionProvider.screenHeight, AlignPointArrow.Bottom, destroyTimeout: 2);
        TaskHelper.hasGuided = true;
        // The parent quest's hint comes first, then the goal's tip, then an empty text, so that
        // the box never gets null when the quest is not found.
        MessageBoxUtil.showMessage(LarkmoorTaskManager.instance.getTaskById(goal.parentTaskId)?.getGoalObjectHint(goal.index) ?? goal.tip ?? "");
        return true;
    }

    private static bool showBabyChicken(TaskGoal goal)
    {
        // The shop opens at the item only when no such object is on the map.
        if (GameContext.world.objects.getObjectsByItemName(BABY_CHICKEN_ITEM_NAME) is { Count: > 0 } chickens)
            help.highlightClosestObject(chickens, goal.tip, !goal.textHelpBlocked);
        else
            LarkmoorTaskHelpEventHandler.afterTip(goal, () => TaskHelper.open(LarkmoorWindowProvider.GameShopWnd, new() { ["itemName"] = BABY_CHICKEN_ITEM_NAME }));
        return true;
    }
}
