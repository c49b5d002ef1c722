using larkmoor.server;

namespace larkmoor.tests;

/// <summary>An island: he does what is asked there, clears his way to it, and brings along what its ruins need.</summary>
public sealed partial class SensiblePlayer
{
    private const string FARM = "0";

    private string _place = FARM;

    private bool isHisStory(Content content, TaskRecord quest) => _place == FARM ? TakesPart ? quest.achievement == null && !isDeed(quest) && quest.isAvailableForCurrentLocation(FARM) : isForHim(content, quest) : quest.availableOnLocations == _place;

    /// <summary>How many strokes it took, and what the goods are worth that he brought.</summary>
    public (int strokes, double goods) Trouble { get; private set; }

    /// <summary>Until its story is told, or until he has had enough.</summary>
    /// <param name="place">An island.</param>
    /// <param name="level">At which he comes there.</param>
    public LevelDiary LiveOn(IslandLand place, int level)
    {
        _place = $"{place.id}";
        Diary = new LevelDiary(level);
        var story = look(turn => turn.Content.Quests.Values.Where(quest => quest.availableOnLocations == _place && quest.autoStart).ToList());
        _farms.Work(_farm, turn =>
        {
            turn.Farm.Part("purse")["level"] = level;
            foreach (var before in story.SelectMany(quest => quest.require).Where(need => need.getText("type") == "task" && story.TrueForAll(quest => quest.id != need.getInt("count"))))
                turn.Farm.Part("quests_done")[$"{before.getInt("count")}"] = 1; // what he does for it at home
            // Some are there only while a campaign runs.
            if (turn.Content.Settings["kelvarn_locations_config"]["location"][_place].getText("required_event") is { Length: > 0 } campaign)
                turn.Farm.Part("campaigns")[campaign] = Json.obj(("iecs", TaskEventState.STATE_ACTIVE), ("ets", turn.Now / 1000), ("etf", turn.Now / 1000 + 30 * 86_400), ("tet", turn.Now / 1000 + 30 * 86_400));
        });
        bool isCold = look(turn => WarmRules.isCold(turn.Content.Settings, place.id));
        sailTo(place);
        while (Diary.Sessions < 60 && !story.TrueForAll(quest => Finished.Contains(quest.qname!)))
        {
            if (_sessionEnds > 0 && (levelUp() || quests() || rebuild() || clear()))
                continue;
            if (isCold)
                sailHome(); // nobody sleeps in the snow
            pause(++_sessions % SESSIONS_A_DAY == 0 ? NIGHT : BREAK);
            if (isCold)
                sailTo(place);
        }
        return Diary;
    }

    /// <summary>An outing: he does what is asked there until he has no time or strength left, and sleeps at home. What somebody waits for at home comes along.</summary>
    /// <returns>Whether there was anything to do.</returns>
    public bool CallAt(IslandLand place)
    {
        sailTo(place);
        _place = $"{place.id}";
        _sessionEnds = SESSION;
        bool didSomething = false;
        while (_sessionEnds > 0 && (quests() || rebuild() || clear()))
            didSomething = true;
        string cargo = look(turn => string.Join(',', missingAtHome(turn).Where(part => turn.Storage.getLong(part.Key) > 0).Select(part => $"{turn.Item(part.Key).id}:{Math.Min(part.Value, turn.Storage.getLong(part.Key))}")));
        bool isLoaded = cargo != "" && act(5, "add_items_to_boat", ("items", cargo));
        sailHome();
        if (isLoaded)
            act(5, "remove_items_from_boat", ("items", cargo));
        _place = FARM;
        return didSomething || isLoaded;
    }

    /// <summary>Parts of what a quest wants to have made. Some are found only on islands.</summary>
    private Dictionary<string, long> missingAtHome(Turn turn) =>
        openGoals(turn).Where(it => it.goal.action == "factory_collect_product").SelectMany(it => _recipes.of(it.goal.className ?? "")?.parts.Select(part => (part.name, count: part.count * it.goal.count)) ?? [])
            .GroupBy(part => part.name, part => part.count).Select(part => (name: part.Key, count: part.Sum() - turn.Store("storage", 0).getLong(part.Key))).Where(part => part.count > 0).ToDictionary();

    /// <summary>What he eats on the way somebody gives him.</summary>
    private void sailTo(IslandLand place) => act(0, "change_user_field", ("view_location_id", $"{place.id}"), ("food_data", _farms.Work(_farm, turn =>
    {
        var bread = turn.Item("product_bread");
        int loaves = (place.calories + bread.calories - 1) / bread.calories;
        turn.Give(bread, loaves);
        return $"{bread.id}:{loaves}";
    })));

    private void sailHome() => act(0, "change_user_field", ("view_location_id", FARM), ("food_data", ""));

    private static HashSet<string> asked(Turn turn) => new PlayerQuests(turn) is var quests
        ? [.. quests.Active.SelectMany(quest => quest.Goals.Where(goal => quests.Rules.count(quest, goal.index) < goal.count).Select(goal => goal.className ?? ""))] : [];

    /// <summary>The thing itself, one of its kind, what it gives, or what it is built up to.</summary>
    private static bool leads(Turn turn, ItemRecord item, HashSet<string> wanted) => wanted.Contains(item.itemName) || item.taskTagsAsList.Exists(wanted.Contains) || (item.rewardItem is { } gift && wanted.Contains(gift))
        || (item.produceBuild is { Length: > 0 } next && leads(turn, turn.Item(next), wanted));

    private bool rebuild() => each(turn => asked(turn) is var wanted ? around(turn).Where(it => it.Fog != FogState.Hidden && it.Item.superClass == "building_base" && it.Item.produceBuild is { Length: > 0 } && leads(turn, it.Item, wanted)).Select(it => it.Id) : [], id =>
    {
        Trouble = Trouble with
        {
            goods = Trouble.goods + _farms.Work(_farm, turn =>
            {
                double worth = 0;
                foreach (var (name, count) in Price.all(turn.Farm.Map.Find(id)!.Item.dropRoot(), "produce_build").Where(part => part.count < 0))
                {
                    worth -= count * (name == "coins" ? 1 : _recipes.worth(name));
                    turn.Give(turn.Item(name), -(int)count);
                }
                return worth;
            }),
        };
        return act(8, "complete_build", ("itemID", $"{id}"));
    });

    /// <summary>He goes on, stroke by stroke, until nothing is left that could be cleared or built. Somebody gives him all that he needs.</summary>
    /// <returns>What he has never seen.</returns>
    public List<string> ClearTheRest()
    {
        Help(turn =>
        {
            foreach (string strength in new[] { "energy", "warm" })
                turn.Give(turn.Item(strength), 100_000);
        });
        while (look(turn => around(turn).FirstOrDefault(it => it.Fog != FogState.Hidden && !(it.Deadline > turn.Now)
            && it.Item is { superClass: "wild_object_base" } or { superClass: "building_base", produceBuild.Length: > 0 })) is { } next && (next.Item.superClass == "building_base" ? Build(next.Id) : act(2.5, "pick", ("itemID", $"{next.Id}"), ("chops", "1")))) { }
        return look(turn => around(turn).Where(it => it.Fog == FogState.Hidden).Select(it => $"{it.Item.itemName} at {it.X}:{it.Y}").ToList());
    }

    /// <summary>Where there is still fog over the ground that he can get to. Nobody climbs to the heights.</summary>
    public List<(int x, int y)> FogLeft(IslandLand island) => look(turn =>
    {
        var fog = server.features.Fog.Of(turn)!;
        var area = island.fogPaths[^1].area;
        return (from x in Enumerable.Range(area.x, area.width)
                from y in Enumerable.Range(area.y, area.height)
                where !fog.IsOpen(x, y) && Array.FindLast(island.ground, row => row.contains(x, y)) is { passable: true, height: 0 }
                select (x, y)).ToList();
    });

    /// <summary>What is asked for, or else whatever stands nearest to it.</summary>
    private bool clear()
    {
        if (look(turn => turn.resource(turn.Item("energy"))) <= 0 || !look(server.features.Warmth.Allows) || look<MapObject?>(turn =>
        {
            var wanted = asked(turn);
            wanted.UnionWith(missingAtHome(turn).Where(it => turn.Storage.getLong(it.Key) < it.Value).Select(it => it.Key));
            var all = around(turn).ToList();
            var open = all.Where(it => it.Fog != FogState.Hidden && it.Item.superClass is "wild_object_base" or "wild_object_beech_tree" or "pick_decor_base" && !(it.Deadline > turn.Now)).ToList();
            var goals = all.Where(it => leads(turn, it.Item, wanted)).ToList();
            return open.Where(it => leads(turn, it.Item, wanted)).MinBy(it => it.Item.needChops)
                ?? open.Where(it => it.Item.superClass == "wild_object_base" && goals.Count > 0).MinBy(it => goals.Min(goal => Math.Abs(goal.X - it.X) + Math.Abs(goal.Y - it.Y)) + it.Item.needChops);
        }) is not { } next)
            return false;
        Trouble = Trouble with { strokes = Trouble.strokes + 1 };
        return act(2.5, "pick", ("itemID", $"{next.Id}"), ("chops", "1"));
    }
}
