using engine.core.rules;
using engine.core.rules.cycle;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>
/// Plays as people do: a quarter of an hour now and then, and a night's sleep. He reaps and feeds what is ready, sows what
/// gives most for the time he means to stay, clears land while he has energy, and spends his coins on what is new.
/// </summary>
public sealed partial class SensiblePlayer : IDisposable
{
    private const double SESSION = 15 * 60, BREAK = 2 * 3600, NIGHT = 9 * 3600, PATIENCE = 150;
    private const int SESSIONS_A_DAY = 5;

    private readonly FarmStore _store = new(null);
    private readonly ManualClock _clock = new();
    private readonly Farms _farms;
    private readonly string _farm;
    private readonly HashSet<string> _owned = [];
    private readonly Random _random = new(1);
    private string? _refused;
    private double _sessionEnds;

    /// <param name="luck">Whoever has another farm rolls other numbers and gets other orders.</param>
    public SensiblePlayer(Content content, int luck = 1)
    {
        _farms = new Farms(_store, content, new FeatureBook(), "salt", _clock) { LeadsBeginners = true };
        _farms.Received += (_, _, error) => _refused = error;
        for (int i = 1; i < luck; i++)
            _farms.Found();
        _farm = _farms.Found();
        act(0, "finish_tutor_step", ("tutorType", "btf"), ("stepID", "tutor_start_step19_year_window")); // he has no need of lessons
    }

    /// <summary>Seconds with the game in front of him since the last level, the idle ones among them, and the longest time without a deed.</summary>
    public double Played { get; private set; }
    public double Idle { get; private set; }
    public string LongestWait { get; private set; } = "";
    public int Sessions { get; private set; } = 1;
    public long Coins => look(turn => turn.Farm.Amount("coins"));
    public int Level => look(turn => turn.level);
    public List<string> Bought { get; } = [];

    /// <summary>Until the next level, or until nothing leads there any more.</summary>
    public bool PlayOneLevel()
    {
        int level = Level, breaks = 0;
        double longest = 0;
        (Played, Idle, LongestWait) = (0, 0, "");
        (QuestsDone, OrdersDone, Made, QuestCoins, OrderCoins, LongestWithoutQuest) = (0, 0, 0, 0, 0, 0);
        Bought.Clear();
        if (_sessionEnds == 0)
            _sessionEnds = SESSION;
        while (Level == level && breaks < 60)
        {
            if (levelUp() || errands() || spend(onlyAsked: true) || work() || spend())
                continue;
            var (left, what) = look(nextReady);
            if (left > PATIENCE || left > _sessionEnds)
            {
                pause(++Sessions % SESSIONS_A_DAY == 0 ? NIGHT : BREAK);
                breaks++;
                continue;
            }
            if (left > longest)
                (longest, LongestWait) = (left, $"{left:0} s for {what}");
            Idle += left;
            pass(left);
        }
        return Level > level;
    }

    private bool levelUp() => look(turn => new LevelRules(turn.Content.Settings).canLevelUp(turn.level, turn.Farm.Amount("exp"))) && act(20, "level_up", ("level", $"{Level}"));

    // ---- the farm ----

    /// <summary>What somebody asked for comes first; after a handful of deeds he looks up again.</summary>
    private bool work()
    {
        bool didSomething = false;
        int deeds = 0;
        var scarce = look(materials);
        foreach (var (id, item, state) in look(turn =>
        {
            var asked = goalsOf(turn).Select(goal => goal.className).OfType<string>().ToHashSet();
            return turn.Farm.Map.All.Where(it => FarmCycle.of(it.Item) != null && !(it.Deadline > turn.Now))
                .OrderByDescending(it => it.Item.rewardItem != null && scarce.Contains(it.Item.rewardItem)).ThenByDescending(it => (it.Item.superClass == "garden_bed_base" ? turn.item(it.Extra) : it.Item)?.taskTagsAsList.Exists(asked.Contains) == true).Select(it => (it.Id, it.Item, it.State)).ToList();
        }))
        {
            if (item.superClass == "garden_bed_base" && state == BedCycle.WAIT)
                didSomething |= look(turn => askedSeed(turn) ?? bestSeed(turn)) is { } seed && act(.5, "pick", ("itemID", $"{id}"), ("plantID", $"{seed.id}"));
            else if (item.superClass == "wild_object_base")
                didSomething |= look(turn => turn.resource(turn.Item("energy"))) > 0 && act(2.5, "pick", ("itemID", $"{id}"), ("chops", "1"));
            else
                didSomething |= act(.7, "pick", ("itemID", $"{id}")) || (buyFeed(item) && act(.7, "pick", ("itemID", $"{id}")));
            if (_sessionEnds <= 0 || levelUp() || (didSomething && ++deeds == 15))
                break;
        }
        return didSomething;
    }

    /// <summary>What brings most in the time that he stays; the slowest one before he leaves.</summary>
    private ItemRecord? bestSeed(Turn turn)
    {
        var open = turn.Content.Items.byId.Values.Where(item => item.isSeed && item.requiredLevel <= turn.level && -priceOf(item.dropRoot(), "create", "coins") <= turn.Farm.Amount("coins"));
        return open.MaxBy(item => item.stageTime(0) / 1000 is var time && time < _sessionEnds
            ? priceOf(item.dropRoot(1), "pick", "exp") / Math.Max(time, 60.0)
            : priceOf(item.dropRoot(1), "pick", "exp") / Math.Max(time, BREAK));
    }

    /// <summary>What a quest, an order or a workshop waits for, a few beds of each.</summary>
    private ItemRecord? askedSeed(Turn turn)
    {
        var growing = turn.Farm.Map.All.Where(it => it.Item.superClass == "garden_bed_base" && it.State != BedCycle.WAIT).CountBy(it => it.Extra).ToDictionary();
        bool isOpen(ItemRecord item) => item.isSeed && item.requiredLevel <= turn.level && -priceOf(item.dropRoot(), "create", "coins") <= turn.Farm.Amount("coins");
        var reaped = goalsOf(turn).Select(goal => goal.className).OfType<string>().Concat(missing(turn)).Select(name => turn.Content.Items.byName.GetValueOrDefault(name)).OfType<ItemRecord>()
            .FirstOrDefault(item => isOpen(item) && growing.GetValueOrDefault(item.id) < 4);
        return reaped ?? turn.Content.Items.byName.Values.Where(isOpen).Select(item => (item, count: turn.stored(item) + 2 * growing.GetValueOrDefault(item.id)))
            .Where(it => it.count < 20).OrderBy(it => it.count).Select(it => it.item).FirstOrDefault();
    }

    /// <summary>Wood and stone for which something waits: a ruin, or the next workshop.</summary>
    private static HashSet<string> materials(Turn turn) =>
    [
        .. turn.Content.Items.byName.Values.Where(item => item is { superClass: "factory_base", shoppable: true } && item.requiredLevel <= turn.level && turn.placedByName(item.itemName) == 0).Select(item => item.dropRoot()["create"])
            .Concat(turn.Farm.Map.All.Where(it => it.Item is { superClass: "building_base", produceBuild: not null } && it.Item.requiredLevel <= turn.level).Select(it => it.Item.dropRoot()["produce_build"]))
            .SelectMany(price => price[0]["items"][0].members).Where(part => turn.Item(part.Key).isWildProduct && turn.Storage.getLong(part.Key) < -part.Value.getFloat("min_quantity")).Select(part => part.Key),
    ];

    private bool buyFeed(ItemRecord item)
    {
        string? need = item.feedProduct ?? (item.superClass == "fruit_tree_base" ? "water" : null);
        return need != null && look(turn => turn.Storage.getLong(need)) == 0 && Coins > 60 && act(6, "create", ("className", need), ("quantity", "5"));
    }

    // ---- the shop ----

    /// <summary>What he has not had yet comes first, then more of what earns; he keeps enough for seeds.</summary>
    private bool spend(bool onlyAsked = false)
    {
        long coins = Coins;
        var asked = goals.Where(goal => goal.type == "field" || goal.action == "create").Select(goal => goal.className).ToHashSet();
        // Who saves for something buys no garden gnome.
        bool saves = look(turn => asked.Any(name => name != null && turn.Content.Items.byName.GetValueOrDefault(name) is { } item && item.requiredLevel <= turn.level && -priceOf(item.dropRoot(), "create", "coins") > coins));
        var wanted = look(turn => turn.Content.Items.byId.Values
            .Where(item => item is { shoppable: true, itemType: "field" } && item.requiredLevel <= turn.level && !Limits.isReached(turn, item) && (!onlyAsked || asked.Contains(item.itemName)))
            .Select(item => (item, price: -priceOf(item.dropRoot(), "create", "coins")))
            .Where(it => it.price > 0 && it.price <= coins * (asked.Contains(it.item.itemName) ? 1 : saves ? 0 : .6))
            .OrderByDescending(it => asked.Contains(it.item.itemName)).ThenBy(it => _owned.Contains(it.item.itemName)).ThenByDescending(it => FarmCycle.of(it.item) != null).ThenByDescending(it => it.price).Select(it => it.item).FirstOrDefault());
        if (wanted == null || (_owned.Contains(wanted.itemName) && FarmCycle.of(wanted) == null && !asked.Contains(wanted.itemName)) || place(wanted) is not { } at)
            return false;
        if (!act(12, "create", ("className", wanted.itemName), ("x", $"{at.x}"), ("y", $"{at.y}")))
            return false;
        if (_owned.Add(wanted.itemName))
            Bought.Add(wanted.itemName);
        return true;
    }

    private (int x, int y)? place(ItemRecord item) => look<(int, int)?>(turn =>
    {
        var ghost = new MapObject { Id = 0, Item = item };
        for (int i = 0; i < 400; i++)
        {
            int x = _random.Next(0, 60), y = _random.Next(10, 78);
            if (turn.CanPlace(ghost, x, y, 0))
                return (x, y);
        }
        return null;
    });

    // ---- time ----

    private static (double seconds, string what) nextReady(Turn turn) =>
        turn.Farm.Map.All.Where(it => it.Deadline > turn.Now).Select(it => ((it.Deadline!.Value - turn.Now) / 1000.0 + 1, nameOf(turn, it))).DefaultIfEmpty((1e9, "nothing")).Min();

    private static string nameOf(Turn turn, MapObject it) => it.Item.superClass == "garden_bed_base" && turn.item(it.Extra) is { } seed ? seed.itemName : it.Item.itemName;

    private void pass(double seconds)
    {
        _clock.Move(seconds);
        Played += seconds;
        _sinceQuest += seconds;
        _sessionEnds -= seconds;
    }

    private void pause(double seconds)
    {
        _clock.Move(seconds);
        _sessionEnds = SESSION;
        act(0, "get_user_data");
    }

    /// <returns>Whether the server took it.</returns>
    private bool act(double seconds, string command, params (string name, string value)[] fields)
    {
        var all = fields.ToDictionary(field => field.name, field => field.value);
        all["command"] = command;
        _farms.Play(_farm, new Batch(all));
        if (_refused != null)
            return false;
        pass(seconds);
        return true;
    }

    public T look<T>(Func<Turn, T> read) => _farms.Work(_farm, read);

    /// <summary>Gains above 0, costs below.</summary>
    private static double priceOf(Json root, string key, string resource) => root[key].SelectMany(entry => entry["items"]).Sum(items => items[resource].getFloat("min_quantity"));

    public void Dispose() => _store.Dispose();
}
