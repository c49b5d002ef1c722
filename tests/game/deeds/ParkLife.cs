/*
 * Plays the orders, sets, achievements, shop and post of the winter park. Act does nothing outside
 * the park; inside, it picks an order and a friend and rolls for one deed. takeMedal and buy carry
 * out the deeds that need several steps. Describe writes the board, chapter and post under names
 * that Excuses compares again, to forgive differences the player couldn't have heard of. Prepare
 * shortens the park's quests so that they can be finished.
 */
using engine.core.gameobject.objects;
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.server;
using Command = engine.core.actionProcessor.Command;

namespace larkmoor.tests.deeds;

/// <summary>The people of the winter park: what they want, what is made, sold and sent there.</summary>
public sealed class ParkLife : TriedFeature
{
    /// <summary>
    /// Goods go into parcels to friends, Packs are bought in the shop; the ribbon is in both.
    /// </summary>
    private static readonly string[] Goods = ["fir_timber", "fir_lights", "fir_ribbon"], Packs = ["santa_staff_pack_1", "snowball_pack_1", "christmas_key_pack_1", "fir_ribbon"];

    /// <summary>
    /// Describe writes these texts and Excuses compares them, so both must go on using the same
    /// constants.
    /// </summary>
    private const string NEXT = "somebody else", ORDERS = "park orders", CHAPTER = "park chapter";

    public override double Share => 6;

    private static FirClickerManager park => FirClickerManager.instance;
    private static FirClickerOrderManager board => FirClickerOrderManager.instance;
    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (!farm.Game.places.inFirLocation) return;
        // An order that can be completed comes first; only without one is any other taken, and
        // then the board must not be empty.
        var order = player.Pick(board.orders.Where(place => place.task is { canCompleteTask: true })) ?? player.Pick(board.orders)!;
        var friend = player.Pick(farm.Game.neighborsManager.realNeighbours);
        // Roll 0 without enough premium for a refusal goes on to completing the order. Rolls 5, 9
        // and 10 have no later case to catch them, so a failed guard there means no deed.
        switch (player.Next(12))
        {
            case 0 when farm.Game.userManager.player.premium >= board.declineCost: player.Do("refuse an order of the park", order.declineOrder); break;
            case < 4: player.Do("complete an order of the park", order.completeOrder); break;
            case 4: player.Do("ask what many orders bring", () => board.getTaskBonus()); break;
            case 5 when player.Pick(CollectionManager.instance.collections.Where(CollectionManager.instance.canCompleteFirCollection)) is > 0 and var set:
                player.Do("hand in a set of the park", () => CollectionManager.instance.completeFirCollection(set, null, 1));
                break;
            case 6 or 7: player.Do("take an achievement of the park", () => takeMedal(player, farm)); break;
            case 8: player.Do("buy for the park", () => buy(farm, player.Pick(Packs)!)); break;
            // Sends the first gift of the list, which therefore must not be empty.
            case 9 when friend != null: player.Do("send the park's gift", () => gifts.sendFirFreeGiftToUser(ObjectManager.getMetaById(gifts.giftsData[0]), [friend.farmID!])); break;
            case 10 when friend != null: player.Do("send a parcel from the park", () => gifts.sendFirGiftFromBarn(ObjectManager.getMetaByName(player.Pick(Goods)!)!, friend, player.Next(1, 4))); break;
            // The post is emptied only once no free gifts are stored. The cast gives the two
            // method names a common type to choose between.
            case 11: player.Do("empty the park's mailbox", () => (gifts.freeGiftsStored.Count > 0 ? (Action)gifts.onAcceptFirGiftAll : gifts.onAcceptFirPostAll)()); break;
        }
    }

    /// <summary>As the window does it, which counts on before and afterwards.</summary>
    private static void takeMedal(RandomPlayer player, PlayedFarm farm)
    {
        var tasks = farm.Game.taskManager!;
        park.checkEventsAchievement();
        // Gathers the active steps of the achievements that obtainFirAchievements names. Ids that
        // lead to no task drop out through OfType.
        var steps = park.obtainFirAchievements().SelectMany(name => tasks.achievementTaskIdsByName[name]).Select(tasks.getTaskById).OfType<TaskBase>().Where(step => step.isActiveTask).ToList();
        // A step that can be completed goes first. Otherwise one already begun is counted on, but
        // not one whose id ends in 0: 1203 qualifies, 1200 doesn't.
        if (player.Pick(steps.Where(step => step.canCompleteTask)) is { } done)
        {
            // The step is completed before the following id is looked up, because the next one is
            // counted on only if it is active by then. After 1203 that is 1204.
            done.completeQuest();
            park.addTaskEventsAchievement();
            if (tasks.getTaskById(done.taskId + 1) is { isActiveTask: true } next) park.increaseCounter(next);
        }
        else if (player.Pick(steps.Where(step => step.taskId % 10 > 0)) is { } begun)
            park.increaseCounter(begun);
    }

    private static void buy(PlayedFarm farm, string item)
    {
        var meta = ObjectManager.getMetaByName(item)!;
        // Without enough to pay for it, nothing is bought and no error is raised.
        if (GameContext.gameShopUtils.isEnoughToBuy(meta, Command.CREATE))
            farm.Game.gameShopManager!.createShopItem(meta).buy(false, 1, false);
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        state.Add(ORDERS, $"{board.completedOrdersCount} done, bonus {board.tasksBonus}");
        state.Add(CHAPTER, board.nextManualListIndex);
        // A place that isn't waiting for a refresh and has no task, or a completed one, is written
        // as NEXT. Excuses accepts whatever follows that. A refresh time below 0 counts as 0.
        foreach (var order in board.orders)
            state.Add($"park order {order.slotIndex}", order is { isWaitForRefresh: false, task: null or { isTaskCompleted: true } } ? NEXT : $"{order.taskId} {(order.isWaitForRefresh ? "is over" : order.slotState)}", Math.Max(order.refreshTime, 0));
        // A new day has begun, and he hears of it in a moment.
        bool isTomorrow = farm.Game.userManager.player.endOfDayTick is { isUndefined: false, evalSecondsToFinish: <= 0 };
        // Once the day's end has passed, the post is written as 0, whatever the manager still
        // holds.
        state.Add("park post", isTomorrow ? 0 : gifts.currentFirMailValue);
    }

    /// <summary>He was asked for when the player left, or refused in the last moment. An order that was handed in as a quest is counted by the server, and the line broke before it said so.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => change.Before.what == NEXT || (absence.IsLineBad && change.Name is ORDERS or CHAPTER)
        || (change.Name == CHAPTER && absence.Heard.Any(batch => batch.Contains("fir_clicker_order_manager_data"))) // he was still asking anew what comes next
        || (OddJobs.IsInvented(change) && string.IsNullOrEmpty(change.After.what) && absence.Heard.Any(batch => batch.Contains("fir_clicker_decline_order")));

    /// <summary>A few strokes of each are enough. Every step of an achievement still takes more than the one before.</summary>
    public override void Prepare(Json content)
    {
        foreach (var quest in content["tasks_by_id"].Where(quest => quest.getText("availableOnLocations") == "14"))
        {
            // The last digit of the id sets the limit: 0, 1 and 2 give 2, 5 and 8, and 3 starts at
            // 2 again. Quest 1204 gets 5, as 4 % 3 is 1. Goals at or below the limit keep their
            // count.
            int most = 2 + 3 * (quest.getInt("id") % 10 % 3);
            foreach (var goal in quest["goal"].Where(goal => goal.getInt("count") > most))
                goal.set("count", most);
        }
    }

    /// <summary>Who comes next, and what he wants.</summary>
    public override IEnumerable<string> News => ["fir_clicker_order_manager_data"];

    public override void Equip(Turn turn) => turn.Give(turn.Item("fir_ribbon"), 60);
}
