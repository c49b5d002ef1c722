using engine.core.rules;
using engine.core.rules.craft;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What others ask of him: quests, which he follows, orders, which he fills, and the workshops that both need.</summary>
public sealed partial class SensiblePlayer
{
    private const double READING = 12;

    /// <summary>What he needs himself he sells only when there is plenty of it.</summary>
    private const int KEPT = 6;

    private double _sinceQuest;

    public int QuestsDone { get; private set; }
    public int OrdersDone { get; private set; }
    public int Made { get; private set; }
    public long QuestCoins { get; private set; }
    public long OrderCoins { get; private set; }

    /// <summary>Seconds of play without a quest done.</summary>
    public double LongestWithoutQuest { get; private set; }

    /// <summary>The goals that he has in mind.</summary>
    private List<GoalRecord> goals => look(goalsOf);

    private static List<GoalRecord> goalsOf(Turn turn)
    {
        var quests = new PlayerQuests(turn);
        return quests.Active.SelectMany(quest => quest.Goals.Where((_, i) => !quests.Rules.isReady(quest, i))).ToList();
    }

    private bool errands() => boxes() | quests() | orders() | workshops() | buildings();

    private bool boxes()
    {
        bool didSomething = false;
        foreach (int box in look(turn => turn.Storage.keys.Select(turn.Item).Where(item => item.superClass == "box").Select(item => item.id).ToList()))
            didSomething |= act(4, "open_resource_box", ("itemID", $"{box}"));
        return didSomething;
    }

    private bool quests()
    {
        bool didSomething = false;
        foreach (var (id, starts) in look(turn =>
        {
            var quests = new PlayerQuests(turn);
            return turn.Content.Quests.Keys.Select(id => quests.Find(id)!)
                .Where(quest => quest.isActiveTask ? quests.Rules.canComplete(quest) || quest.Goals.Any(goal => quest.SeenFor(goal.index) > 0) : !quest.isTaskCompleted && quest.record.autoStart && quests.Rules.isReady(quest))
                .Select(quest => (quest.record.id, !quest.isActiveTask)).ToList();
        }))
        {
            if (starts) didSomething |= act(READING, "task_accept", ("task_ids", $"{id}"));
            else didSomething |= count(id) | complete(id);
        }
        return didSomething;
    }

    private bool count(int id)
    {
        var seen = look(turn => new PlayerQuests(turn).Find(id)!.Goals.Select(goal => (goal.index, count: new PlayerQuests(turn).Find(id)!.SeenFor(goal.index))).Where(goal => goal.count > 0).ToList());
        foreach (var (index, count) in seen) act(0, "goal_inc_counter", ("task_id", $"{id}"), ("counter", $"{index}"), ("count", $"{count}"));
        return seen.Count > 0;
    }

    private bool complete(int id)
    {
        if (!look(turn => new PlayerQuests(turn) is var quests && quests.Rules.canComplete(quests.Find(id)!))) return false;
        long coins = Coins;
        if (!act(READING / 2, "task_complete", ("task_ids", $"{id}"))) return false;
        QuestCoins += Coins - coins;
        QuestsDone++;
        (LongestWithoutQuest, _sinceQuest) = (Math.Max(LongestWithoutQuest, _sinceQuest), 0);
        return true;
    }

    private bool orders()
    {
        bool didSomething = false;
        if (look(turn => turn.Farm.Part("orders")["places"].Any(order => order.has("until") && order.getLong("until") <= turn.Now))) act(0, "order_board_tick");
        foreach (int number in look(turn =>
        {
            var needed = missing(turn);
            return turn.Farm.Part("orders")["places"].Where(order => !order.has("until") && order["items"].count > 0 && order["items"].All(good =>
                turn.item(good.getInt("i")) is { } item && turn.stored(item) >= good.getInt("c") + (needed.Contains(item.itemName) ? KEPT : 0))).Select(order => order.getInt("id")).ToList();
        }))
        {
            long coins = Coins;
            if (!act(5, "complete_order", ("orderNumber", $"{number}"))) continue;
            OrderCoins += Coins - coins;
            OrdersDone++;
            didSomething = true;
        }
        return didSomething;
    }

    /// <summary>He takes out what is done, and makes what a quest asks for, then what is ordered, then feed, then whatever he has least of.</summary>
    private bool workshops()
    {
        bool didSomething = false;
        foreach (int id in look(turn => turn.Farm.Map.All.Where(it => it.Item.superClass == "factory_base").Select(it => it.Id).ToList()))
        {
            while (look(turn => workshop(turn, id).Line.FindIndex(slot => slot.isFinished)) is >= 0 and var place && act(1, "collect_product", ("itemID", $"{id}"), ("collectIndex", $"{place}")))
                (Made, didSomething) = (Made + 1, true);
            var wanted = look(missing);
            while (look(turn => next(turn, workshop(turn, id), wanted)) is { } product && act(2, "create_product", ("itemID", $"{id}"), ("craftId", $"{product}"), ("quantity", "1")))
                didSomething = true;
        }
        return didSomething;
    }

    /// <summary>What quests ask him to make, and what has to be made for it first.</summary>
    private static HashSet<string> missing(Turn turn)
    {
        var missing = goalsOf(turn).Where(goal => goal.action == "factory_collect_product" || goal.hasBarnType).Select(goal => goal.className!).ToHashSet();
        for (var more = missing.ToList(); more.Count > 0;)
            more = more.SelectMany(name => turn.Item(name).dropRoot().members.Where(list => list.Key.StartsWith("craft_", StringComparison.Ordinal)))
                .SelectMany(list => list.Value[0]["items"][0].keys).Where(missing.Add).ToList();
        return missing;
    }

    private static Workshop workshop(Turn turn, int id) => new(turn, turn.Farm.Map.All.First(it => it.Id == id));

    private static int? next(Turn turn, Workshop workshop, HashSet<string> wanted)
    {
        if (!workshop.HasRoom) return null;
        var ordered = turn.Farm.Part("orders")["places"].Where(order => !order.has("until")).SelectMany(order => order["items"]).Select(good => good.getInt("i")).ToHashSet();
        return workshop.Item.craftItems.Select(name => turn.Item(name.asText())).Where(product => WorkshopRules.isOpen(turn, product)
                && turn.stored(product) < 8 && (wanted.Contains(product.itemName) || workshop.Line.All(slot => slot.recipe.product.id != product.id))
                && -priceOf(product.dropRoot(), $"craft_{workshop.Item.itemName}", "coins") <= 0
                && product.dropRoot()[$"craft_{workshop.Item.itemName}"][0]["items"][0].members.All(part => turn.Storage.getLong(part.Key) >= -part.Value.getFloat("min_quantity")))
            .OrderByDescending(product => wanted.Contains(product.itemName)).ThenByDescending(product => ordered.Contains(product.id)).ThenBy(turn.stored).Select(product => (int?)product.id).FirstOrDefault();
    }

    private bool buildings()
    {
        bool didSomething = false;
        foreach (int id in look(turn => turn.Farm.Map.All.Where(it => it.Item is { superClass: "building_base", produceBuild: not null } && it.Item.requiredLevel <= turn.level
            && it.Item.dropRoot()["produce_build"][0]["items"][0].members.All(part => part.Value.getFloat("min_quantity") >= 0 || Math.Max(turn.resource(turn.Item(part.Key)), turn.stored(turn.Item(part.Key))) >= -part.Value.getFloat("min_quantity"))).Select(it => it.Id).ToList()))
            didSomething |= act(8, "complete_build", ("itemID", $"{id}"));
        return didSomething;
    }
}
