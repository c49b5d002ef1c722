/*
 * Runs one round of what others ask of the player. errands opens boxes, works through the quests
 * and runs people, then drops the cached wishes, so that orders, workshops, buildings and the
 * features plan with the quests as they stand now. The farm is read through look, often copied
 * into a list first, and changed through act or earn. The wishes tie the steps together: orders
 * hold back what they reserve, and workshops make what they list and count it down. The times
 * since the last quest and order decide when reserved goods may be sold after all, when an order
 * is declined, and when the diary notes a long wait.
 */
using System.Collections.Concurrent;
using engine.core.rules.craft;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What others ask of him: quests, which he follows, orders, which he fills, and the workshops that both need.</summary>
public sealed partial class SensiblePlayer
{
    /// <summary>
    /// LONG and ANNOYED are compared with _sinceQuest and _sinceOrder, so all four must stay in the
    /// same unit.
    /// </summary>
    private const double READING = 12, LONG = 10 * 60, ANNOYED = 4 * 60;

    /// <summary>
    /// Both times go back to 0 on success. _declinesAt is a moving limit: it starts at ANNOYED,
    /// rises with each order declined, and falls back once an order is filled.
    /// </summary>
    private double _sinceQuest, _sinceOrder, _declinesAt = ANNOYED;
    /// <summary>
    /// Null means outdated; the next read of wishes builds them anew.
    /// </summary>
    private Wishes? _wishes;

    /// <summary>All quests that he has ever found open when he came.</summary>
    public HashSet<string> Met { get; } = [];

    /// <summary>All quests that he has ever done.</summary>
    public HashSet<string> Finished { get; } = [];

    /// <summary>
    /// Between two calls of reconsider everybody gets the same object, and its counts are lowered
    /// in place as things are made, sown or bought. A new one starts from the open quests again.
    /// </summary>
    public Wishes wishes => _wishes ??= look(turn => new Wishes(turn, new PlayerQuests(turn), _recipes));

    /// <summary>
    /// The single | matters here and below: it runs each step even if an earlier one has already
    /// done something, where || would skip the rest.
    /// </summary>
    private bool errands()
    {
        bool didSomething = boxes() | quests() | people();
        // Quests may just have begun or ended, so what orders and workshops keep back has to be
        // worked out again before they run.
        reconsider();
        didSomething |= orders() | workshops() | buildings();
        foreach (var feature in TriedFeature.All)
            didSomething |= feature.Live(this);
        // Comes last and buys only what the wishes name.
        return didSomething | spend(onlyAsked: true);
    }

    /// <summary>Something was asked for, or isn't any more.</summary>
    public void reconsider() => _wishes = null;

    private bool boxes() => each(turn => turn.Storage.keys.Select(turn.Item).Where(item => item.superClass == "box").Select(item => item.id), box => act(4, "open_resource_box", ("itemID", $"{box}")));

    /// <returns>Whether anything of it could be done.</returns>
    public bool each<T>(Func<Turn, IEnumerable<T>> find, Func<T, bool> act)
    {
        bool didSomething = false;
        // ToList ends the search before the first act, so the acts can't disturb what is being
        // walked through. Later entries may be outdated by then, and act reports whether they
        // still worked.
        foreach (var it in look(turn => find(turn).ToList()))
            didSomething |= act(it);
        return didSomething;
    }

    // ---- quests ----

    /// <summary>Achievements he leaves alone, what belongs to a campaign has a time of its own, deeds come beside the story, and he neither travels, nor buys tickets, nor builds on places that aren't his. All that leads to a quest has to be for him, too.</summary>
    public static bool isForHim(Content content, TaskRecord quest) => _forHim.GetOrAdd(quest, _ =>
        quest.achievement == null && !isDeed(quest) && string.IsNullOrEmpty(quest.availableOnNetworks) && string.IsNullOrEmpty(quest.activeOnEvent) && quest.isAvailableForCurrentLocation("0") && !quest.goal.Any(goal => goal.getText("type") == "location")
        && !quest.goal.Any(goal => content.Items.byId.Values.Any(place => place.buildingPlace && place.produceBuild == goal.getText("className")))
        && TriedFeature.All.All(feature => feature.IsForHim(content, quest))
        && !content.Items.byId.Values.Any(ticket => ticket.itemType == "pay_quest" && ticket.questName == quest.qname)
        && quest.require.Where(before => before.getText("type") == "task").All(before => isForHim(content, content.Quests[before.getInt("count")])));

    /// <summary>
    /// The answer is kept per quest and shared by all players, which is why it is concurrent. The
    /// content passed in counts only the first time that a quest is asked about.
    /// </summary>
    private static readonly ConcurrentDictionary<TaskRecord, bool> _forHim = [];

    /// <summary>
    /// Ids of the quests that begin by themselves, by place, since isHisStory answers differently
    /// on each island.
    /// </summary>
    private readonly Dictionary<string, List<string>> _stories = [];
    /// <summary>
    /// How many deeds were ready to complete at the last look; only a rise above it counts as news.
    /// </summary>
    private int _deeds;

    /// <summary>All that may ever begin where he is.</summary>
    private List<string> story(Content content) =>
        _stories.TryGetValue(_place, out var known) ? known : _stories[_place] = [.. content.Quests.Values.Where(quest => quest.autoStart && isHisStory(content, quest)).Select(quest => $"{quest.id}")];

    private static bool isDeed(TaskRecord quest) => quest.window != null || quest.dailyRefresh || quest.weeklyRefresh;

    /// <summary>
    /// Accepts, then counts, then completes. Each pass looks afresh, so a quest accepted in the
    /// first can already be counted and completed in the same call.
    /// </summary>
    private bool quests()
    {
        bool didSomething = false;
        foreach (int id in look(turn =>
        {
            var quests = new PlayerQuests(turn);
            var done = turn.Farm.Part("quests_done");
            // Quests already done are dropped before Find is asked for them. The rest must be
            // inactive, ready by the rules, and allowed by each check in MayBegin.
            return story(turn.Content).Where(quest => !done.has(quest)).Select(quest => quests.Find(int.Parse(quest))!)
                .Where(quest => !quest.isActiveTask && quests.Rules.isReady(quest) && turn.Quests.MayBegin.TrueForAll(ask => ask(turn, quest.record))).Select(quest => quest.record.id).ToList();
        }))
            didSomething |= act(READING, "task_accept", ("task_ids", $"{id}"));
        // Reports only goals for which SeenFor gives more than 0, so nothing is sent for the
        // others.
        foreach (var (id, goal, count) in look(turn => new PlayerQuests(turn).Active.SelectMany(quest => quest.Goals.Select(goal => (quest.record.id, goal.index, count: quest.SeenFor(goal.index)))).Where(goal => goal.count > 0).ToList()))
            didSomething |= act(0, "goal_inc_counter", ("task_id", $"{id}"), ("counter", $"{goal}"), ("count", $"{count}"));
        // The var pattern always matches; the conditional is there only to name a local inside an
        // expression, and its other branch is never taken.
        foreach (int id in look(turn => new PlayerQuests(turn) is var quests ? quests.Active.Where(quest => !isDeed(quest.record) && quests.Rules.canComplete(quest)).Select(quest => quest.record.id).ToList() : []))
        {
            // A refusal skips only this quest, and the others still get their turn.
            if (!earn("quests", READING / 2, "task_complete", ("task_ids", $"{id}")))
                continue;
            Diary.Quests++;
            if (look(turn => turn.Content.Quests.GetValueOrDefault(id)?.qname) is { } name) // what the server has invented has none
                Finished.Add(name);
            didSomething = true;
            _sinceQuest = 0;
        }
        // A deed that is done makes content, too; what it brings is left out, for not everybody does them.
        int deeds = look(turn => new PlayerQuests(turn) is var quests ? quests.Active.Count(quest => isDeed(quest.record) && quests.Rules.canComplete(quest)) : 0);
        // With 2 ready before and 3 now, the wait starts again; 3 and 3 changes nothing. If the
        // count falls to 1, that is stored, and the next rise to 2 counts again.
        if (deeds > _deeds)
            _sinceQuest = 0;
        _deeds = deeds;
        // Has to stand before the maximum is raised, for that makes it happen once per diary: at
        // 610 with a longest wait of 590 the open quests are noted, and from then on the longest
        // is 610 and the test fails.
        if (_sinceQuest > LONG && Diary.LongestWithoutQuest <= LONG)
            Diary.Waiting = openQuests();
        Diary.LongestWithoutQuest = Math.Max(Diary.LongestWithoutQuest, _sinceQuest);
        return didSomething;
    }

    /// <summary>
    /// Gives each open quest of his story with its progress, as in "name (2 of 5 thing)".
    /// </summary>
    private string openQuests() => look(turn => new PlayerQuests(turn) is var quests
        ? string.Join(", ", quests.Active.Where(quest => isHisStory(turn.Content, quest.record)).Select(quest => $"{quest.record.qname} ({string.Join(", ", quest.Goals.Select((goal, at) => $"{quests.Rules.count(quest, at)} of {goal.count} {goal.className}"))})")) : "");

    // ---- orders ----

    private bool orders()
    {
        bool didSomething = false;
        // A place with "until" holds no order yet, only the moment when the next is due. One tick
        // is sent, however many have run out.
        if (look(turn => turn.Farm.Part("orders")["places"].Any(order => order.has("until") && order.getLong("until") <= turn.Now)))
            act(0, "order_board_tick");
        // The order is looked for again after each delivery, because that has changed the store. A
        // refused delivery ends the loop, or the same order would come up forever. nextOrder
        // returns a clone, so its goods can still be read below.
        while (look(nextOrder) is { } order && earn("orders", 5, "complete_order", ("orderNumber", $"{order.getInt("id")}")))
        {
            foreach (var good in order["items"])
            {
                string name = look(turn => turn.item(good.getInt("i"))!.itemName);
                // Splits the worth into what was grown and what work added: 3 goods worth 10 each,
                // with raw parts worth 4, add 12 to Grown and 18 to Made.
                Diary.Grown += good.getInt("c") * _recipes.raw(name);
                Diary.Made += good.getInt("c") * (_recipes.worth(name) - _recipes.raw(name));
            }
            Diary.Orders++;
            didSomething = true;
            _sinceOrder = 0;
        }
        // Only when nothing was filled this time. The first refusal comes once the wait is over
        // 240; made at 250, it moves the limit to 490. Declining doesn't count as having done
        // something.
        if (!didSomething && _sinceOrder > _declinesAt && look(hardest) is { } tooMuch && act(2, "decline_order", ("orderNumber", $"{tooMuch}")))
            _declinesAt = _sinceOrder + ANNOYED;
        if (didSomething)
            _declinesAt = ANNOYED;
        // As with quests, the board is noted once, when the wait first passes LONG, so this too
        // must precede the maximum.
        if (_sinceOrder > LONG && Diary.LongestWithoutOrder <= LONG)
            Diary.Board = look(board);
        Diary.LongestWithoutOrder = Math.Max(Diary.LongestWithoutOrder, _sinceOrder);
        return didSomething;
    }

    /// <summary>He says no to whoever asks for most of what he hasn't got, but not to everybody.</summary>
    private int? hardest(Turn turn) => turn.Farm.Part("orders")["places"].Any(order => order.has("until")) ? null : turn.Farm.Part("orders")["places"].Where(order => !order.has("until") && order["items"].count > 0)
        .OrderByDescending(order => order["items"].Sum(good => turn.item(good.getInt("i")) is { } item ? Math.Max(good.getInt("c") - turn.stored(item), 0) * _recipes.worth(item.itemName) : 0)).Select(order => (int?)order.getInt("id")).FirstOrDefault();

    /// <summary>Minutes until the first order on the board can be filled, if he sets about it.</summary>
    private static double soonest(Turn turn)
    {
        // An order takes as long as its slowest good, and the board as long as its quickest place:
        // goods of 20 and 35 minutes make 35, but a place that is due in 12 makes the answer 12.
        // There must be at least one place, for Min has no answer for none.
        var pace = new Pace(turn);
        return turn.Farm.Part("orders")["places"].Select(order => order.has("until") ? (order.getLong("until") - turn.Now) / 60_000.0
            : order["items"].Max(good => pace.Minutes(turn.item(good.getInt("i"))!, good.getInt("c")))).Min();
    }

    /// <summary>What he has of everything that is asked, and what of it he keeps.</summary>
    private string board(Turn turn) => string.Join("; ", turn.Farm.Part("orders")["places"].Select(order => order.has("until") ? "-" : string.Join(" + ", order["items"].Select(good =>
        turn.item(good.getInt("i")) is { } item ? $"{turn.stored(item)}-{wishes.Kept.GetValueOrDefault(item.itemName)}/{good.getInt("c")} {item.itemName}" : ""))));

    /// <summary>What a quest waits for isn't sold, unless the village has waited for too long.</summary>
    private Json? nextOrder(Turn turn) => turn.Farm.Part("orders")["places"].Where(order => !order.has("until") && order["items"].count > 0 && order["items"].All(good =>
        turn.item(good.getInt("i")) is { } item && turn.stored(item) >= good.getInt("c") + (_sinceOrder > LONG ? 0 : wishes.Kept.GetValueOrDefault(item.itemName)))).Select(order => order.clone()).FirstOrDefault();

    // ---- workshops ----

    /// <summary>He takes out what is done, and makes what is wanted; an oven never stands cold while there is something to put in.</summary>
    private bool workshops()
    {
        bool didSomething = false;
        foreach (int id in look(turn => around(turn).Where(it => it.Item.superClass == "factory_base").Select(it => it.Id).ToList()))
        {
            // FindIndex gives -1 when nothing is finished, which ends the loop. The place is
            // searched anew each time, as taking something out changes the line.
            while (look(turn => workshop(turn, id).Line.FindIndex(slot => slot.isFinished)) is >= 0 and var place)
            {
                // Without the break a refused collection would find the same slot again and again.
                if (!act(1, "collect_product", ("itemID", $"{id}"), ("collectIndex", $"{place}")))
                    break;
                didSomething = true;
            }
            while (look(turn => next(turn, workshop(turn, id))) is { } way && act(2, "create_product", ("itemID", $"{id}"), ("craftId", $"{way.product.id}"), ("quantity", "1")))
            {
                didSomething = true;
                // Lowers the wish at once, so that next stops choosing it when enough has been
                // started.
                if (wishes.Make.TryGetValue(way.product.itemName, out int left))
                    wishes.Make[way.product.itemName] = left - 1;
            }
        }
        return didSomething;
    }

    /// <summary>
    /// Made afresh for each look, so that it shows the line as it is in that turn.
    /// </summary>
    private static Workshop workshop(Turn turn, int id) => new(turn, turn.Farm.Map.Find(id)!);

    private Recipes.Way? next(Turn turn, Workshop workshop)
    {
        if (!workshop.HasRoom)
            return null;
        // kept says how much of a part has to remain in the store: a way that needs 3 with 2 kept
        // wants 5 there.
        bool canMake(Recipes.Way way, Func<string, int> kept) => way.workshop == workshop.Item.itemName && WorkshopRules.isOpen(turn, way.product)
            && way.parts.All(part => turn.Storage.getLong(part.name) >= part.count + kept(part.name));
        // Wishes come first, and may use parts that are reserved for something else only as far as
        // KeptFrom allows. Otherwise he fills the oven with whatever he has least of, if fewer
        // than 4 are stored and none is in the line. That must leave all that is kept or ordered,
        // and at least two of each part: one that needs 3 takes 5 in store.
        return wishes.Make.Where(wish => wish.Value > 0).Select(wish => _recipes.of(wish.Key)!).FirstOrDefault(way => canMake(way, part => wishes.KeptFrom(way.product.itemName, part)))
            ?? _recipes.all.Where(way => canMake(way, part => wishes.Kept.GetValueOrDefault(part) + wishes.Ordered.GetValueOrDefault(part)) && way.parts.All(part => turn.Storage.getLong(part.name) > part.count + 1) && turn.stored(way.product) < 4 && workshop.Line.All(slot => slot.recipe.product.id != way.product.id)).MinBy(way => turn.stored(way.product));
    }

    // ---- ruins and helpers ----

    private bool buildings() =>
        each(turn => around(turn).Where(it => it.Item.superClass is "building_base" or "factory_helper_base" && (it.Item.produceBuild != null || it.Item.removeOnBuild)
                && it.Item.requiredLevel <= turn.level && Conditions.mayBeBuilt(turn, it.Item)
                && Price.all(it.Item.dropRoot(), "produce_build").All(part => part.count >= 0 || Math.Max(turn.resource(turn.Item(part.name)), turn.stored(turn.Item(part.name))) >= -part.count)).Select(it => it.Id),
            id => act(8, "complete_build", ("itemID", $"{id}")))
        | each(turn => around(turn).Where(it => it.Item.superClass == "factory_helper_base" && it.More["barn"].count > 0).Select(it => it.Id), id => act(2, "take_all_from_factory_barn", ("factoryID", $"{id}")))
        | each(turn => around(turn).Where(it => it.Item.superClass == "factory_helper_base" && it.Extra <= 0)
                .Select(it => (it.Id, target: around(turn).FirstOrDefault(wild => wild.Item.rewardItem == "product_stone" && wild.Item.superClass == "wild_object_base"))).Where(it => it.target != null),
            it => act(4, "start_remove_wild_obj_by_factory", ("factoryID", $"{it.Id}"), ("targetID", $"{it.target!.Id}")));
}
