/*
 * Estimates the minutes a quest still needs by taking the slowest of its goals, as if the player
 * worked on them side by side. Goals for goods are handed to Pace, while clearing, picking and
 * orders are worked out here from the map, the energy and the orders on the farm. Whatever can't
 * be foreseen comes back as Pace.Never.
 */
namespace larkmoor.server;

/// <summary>How soon a quest can be done, in minutes, if the player sets about it now.</summary>
public sealed class QuestPace(Turn turn, PlayerQuests quests)
{
    const double AtOnce = .5;

    readonly Pace pace = new(turn);

    /// <summary>
    /// Progress counts only in an active quest; any other is measured from zero. Without goals the
    /// result is 0.
    /// </summary>
    public double Minutes(PlayerQuest quest) =>
        quest.Goals.Select((goal, i) => quest.isActiveTask && quests.Rules.isReady(quest, i) ? 0 : Minutes(goal, goal.count - (quest.isActiveTask ? quests.Rules.count(quest, i) : 0))).DefaultIfEmpty(0).Max();

    /// <summary>
    /// The barn case comes first and passes the full count, not what is missing.
    /// </summary>
    double Minutes(GoalRecord goal, int missing) => goal switch
    {
        { type: "barn" } => turn.item(goal.className ?? "") is { } good ? pace.Minutes(good, goal.count) : Pace.Never,
        { action: "factory_collect_product" } => turn.item(goal.className ?? "") is { } product ? pace.Anew(product, missing) : Pace.Never,
        { action: "remove" } => Clearing(goal.className ?? "", missing),
        { action: "order_complete" } => Orders(missing),
        { action: "pick" } => Picking(goal, missing),
        _ => Pace.Never,
    };

    double Picking(GoalRecord goal, int missing)
    {
        if (turn.item(goal.className ?? "") is not { } item) return Pace.Never;
        if (!item.isSeed)
        {
            // Who hasn't been fed yet gives nothing soon.
            var times = turn.Farm.Map.On(0).Where(it => it.Item == item)
                .Select(it => (it.Deadline is { } end ? Math.Max(end - turn.Now, 0) : it.State < goal.minState ? item.stageTime(it.State + 1) : 0) / 60_000.0 + AtOnce).Order().ToList();
            // In ascending order, the entry at missing - 1 is when enough are ripe: of .5, 3.5 and
            // 10.5, two take 3.5.
            return times.Count >= missing ? times[missing - 1] : Pace.Never;
        }
        if (turn.variants.requiredLevel(item) > turn.level) return Pace.Never;
        return goal.minState == 0 ? AtOnce : pace.Anew(item, missing * Pace.Harvest(item));
    }

    /// <summary>The smallest ones first, as long as there is energy.</summary>
    double Clearing(string kind, int missing)
    {
        bool hasBridge = turn.Farm.Map.Count(0, HomeLand.BRIDGE) > 0;
        var chops = turn.Farm.Map.On(0).Where(it => it.Item.taskTagsAsHash.Contains(kind) && HomeLand.isOpen(it.X, it.Y, hasBridge)).Select(it => it.Item.needChops - it.Extra).Order().Take(missing).ToList();
        // The cheapest were taken, so no other choice would need less energy. Chops of 1, 2 and 2
        // need 5 energy and take .75 minutes.
        return chops.Count == missing && chops.Sum() <= turn.resource(turn.Item("energy")) ? AtOnce / 2 * missing : Pace.Never;
    }

    /// <summary>As many have to hang there already: who writes the next one, and what he wants, nobody knows.</summary>
    double Orders(int missing)
    {
        // An order waits for its slowest good. Max would throw on one without items.
        var soonest = turn.Farm.Part("orders")["places"].Where(order => !order.has("until") && order["items"].count > 0)
            .Select(order => order["items"].Max(good => turn.item(good.getInt("i")) is { } item ? pace.Minutes(item, good.getInt("c")) : Pace.Never)).Order().Take(missing).ToList();
        // Each order after the first adds a minute: three, the last ready at 10, give 12.
        return soonest.Count == missing ? soonest[^1] + missing - 1 : Pace.Never;
    }
}
