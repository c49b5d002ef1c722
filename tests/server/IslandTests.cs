using System.IO.Compression;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The islands as they are written: whoever comes ashore can do all that is asked of him there.</summary>
public sealed class IslandTests(ITestOutputHelper output)
{
    private static readonly Content content = Content.Share(TriedContent.Own);

    public static TheoryData<int> Islands => [.. IslandLand.all.Where(island => content.Settings["lands"].has($"{island.id}")).Select(island => island.id)];

    /// <summary>A quest would wait for ever for something under fog that only itself, or a later one, takes away.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void WhatAQuestAsksForCanBeReachedByThen(int id)
    {
        var island = IslandLand.of(id, content.Settings)!;
        var things = StartingFarm.objects(content.Settings["lands"][$"{id}"]).Select(start => (item: content.Items.byName[start.getText("item")], x: start.getInt("x"), y: start.getInt("y"))).ToArray();
        var quests = content.Quests.Values.Where(quest => quest.availableOnLocations == $"{id}").ToArray();
        Assert.True(quests.Length >= 5, "An island without a story.");
        foreach (var quest in quests)
        {
            var before = Before(quest.id);
            var locked = quests.Where(other => other.isCluster && !before.Contains(other.id)).Select(other => new LockedLand(other.clusterData)).ToArray();
            var open = quests.Where(other => other.isCluster && before.Contains(other.id)).Select(other => new LockedLand(other.clusterData).fogStart!.Value);
            var reached = Clear(island, things.Where(thing => thing.item.superClass == "building_base"), locked, [island.fogStart, .. open]);
            foreach (var goal in quest.goal.Select((source, i) => new GoalRecord(quest.id, i, source)).Where(goal => goal.action == "remove" || goal.type == "field"))
            {
                int found = things.Count(thing => Leads(thing.item, goal.className!) && Beside(thing.item, thing.x, thing.y).Any(reached.Contains));
                Assert.True(found >= goal.count, $"{quest.qname} asks for {goal.count} of {goal.className}, and only {found} can be reached.");
            }
        }
    }

    /// <summary>The game moves only what a model's description names.</summary>
    [Fact]
    public void BirdsAndBoatsMoveOnEveryLand() =>
        Assert.All(IslandLand.all.Select(island => island.name).Append("home"), name => Assert.True(content.Document["models_meta"][$"{name}_location"]["animations"].has("idle"), name));

    /// <summary>What stands around the place of arrival has no gap, also along the shore: otherwise the fog would run out through it.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void MostOfAnIslandIsStillToBeFound(int id)
    {
        var island = IslandLand.of(id, content.Settings)!;
        var things = StartingFarm.objects(content.Settings["lands"][$"{id}"]).Select(start => (content.Items.byName[start.getText("item")], start.getInt("x"), start.getInt("y")));
        var area = island.fogPaths[^1].area;
        int open = Clear(island, things, [], [island.fogStart]).Count;
        Assert.InRange(open, 80, area.width * area.height / 9);
    }

    /// <summary>What comes by itself lies where everybody gets, also on his first day there.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void EachTripFindsSomethingAtTheLanding(int id)
    {
        var island = IslandLand.of(id, content.Settings)!;
        var things = StartingFarm.objects(content.Settings["lands"][$"{id}"]).Select(start => (content.Items.byName[start.getText("item")], start.getInt("x"), start.getInt("y")));
        var open = Clear(island, things, [], [island.fogStart]);
        var plan = SpreadPlan.of(RecordReader.make<SpreadRecord>(SpreadRecord.at(content.Settings, id)["spread_types"]["landing"]), "");
        Assert.True(plan.hasPlaces);
        for (int i = 0; i < plan.x.Length; i++)
        {
            var (x, y, z) = plan.placeAt(i);
            Assert.True(open.Contains((x, y)) && (x, y) != island.arrival && Array.FindLast(island.ground, row => row.contains(x, y)) is { passable: true } ground && ground.height == z, $"Nothing can lie at {x}:{y}.");
        }
    }

    /// <summary>Whoever misses it in his kitchen asks there where it comes from, and hears what its text says.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void WhatOnlyOneIslandGivesNamesThatIsland(int id)
    {
        using var packed = new GZipStream(File.OpenRead(Path.Combine(TriedContent.Own, "assets", "kelvarn", "localization", "en_US", "text.gz")), CompressionMode.Decompress);
        using var reader = new StreamReader(packed);
        var texts = Json.parse(reader.ReadToEnd());
        string name = texts.getText($"Location_{IslandLand.of(id, content.Settings)!.name}_Description");
        foreach (string good in Gifts(id).Except(Islands.Select(island => island.Data).Where(island => island != id).SelectMany(Gifts)))
            Assert.Contains(name, texts.getText($"{good}:descriptionText"), StringComparison.OrdinalIgnoreCase);
    }

    private static IEnumerable<string> Gifts(int id) => StartingFarm.objects(content.Settings["lands"][$"{id}"]).Select(start => content.Items.byName[start.getText("item")].rewardItem)
        .OfType<string>().Where(good => content.Items.byName[good].isWildProduct);

    /// <summary>Somebody sails there, does what is asked, and goes on until the last quest is done. With all his strength it takes a day or two, and with a farm beside it some more.</summary>
    [Theory]
    [MemberData(nameof(Islands))]
    public void AnIslandIsGoodForSomeDays(int id)
    {
        var island = IslandLand.of(id, content.Settings)!;
        using var player = new SensiblePlayer(content);
        int level = content.Settings["kelvarn_locations_config"]["location"][$"{id}"].getInt("required_level") + 1;
        var diary = player.LiveOn(island, level);
        output.WriteLine($"{island.name}: {diary.Quests} quests in {diary.Sessions} visits, {player.Trouble.strokes} strokes, goods for {player.Trouble.goods:0} coins, {diary.Earned.GetValueOrDefault("quests")} coins from quests");
        Assert.Empty(diary.Refused);
        Assert.InRange(diary.Sessions, 4, 12);
        Assert.NotEmpty(player.FogLeft(island));
        Assert.Empty(player.ClearTheRest()); // who stays on comes to the end of the fog
        Assert.Empty(player.FogLeft(island));
    }

    /// <summary>The quests that are done when this one begins.</summary>
    private static HashSet<int> Before(int quest)
    {
        var all = new HashSet<int>();
        var queue = new Queue<int>([quest]);
        while (queue.TryDequeue(out int next))
        {
            foreach (var needed in content.Quests[next].require.Where(needed => needed.getText("type") == "task"))
                if (all.Add(needed.getInt("count")))
                    queue.Enqueue(needed.getInt("count"));
        }
        return all;
    }

    /// <summary>Where the fog clears to when only these things are in its way.</summary>
    private static HashSet<(int, int)> Clear(IslandLand island, IEnumerable<(ItemRecord item, int x, int y)> things, LockedLand[] locked, (int x, int y)[] starts)
    {
        var area = island.fogPaths[^1].area;
        var closed = things.SelectMany(thing => Tiles(thing.item, thing.x, thing.y, 0)).ToHashSet();
        var reached = new HashSet<(int, int)>(starts);
        var queue = new Queue<(int x, int y)>(starts);
        while (queue.TryDequeue(out var at))
        {
            foreach (var (dx, dy) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            {
                (int x, int y) next = (at.x + dx, at.y + dy);
                bool isOpen = area.contains(next.x, next.y) && !closed.Contains(next) && !Array.Exists(locked, part => part.contains(next.x, next.y))
                    && !island.walls.Any(wall => wall.contains(next.x, next.y));
                if (isOpen && reached.Add(next))
                    queue.Enqueue(next);
            }
        }
        return reached;
    }

    private static IEnumerable<(int, int)> Beside(ItemRecord item, int x, int y) => Tiles(item, x, y, 1);

    private static IEnumerable<(int, int)> Tiles(ItemRecord item, int x, int y, int around) =>
        from i in Enumerable.Range(-around, Math.Max(item.width, 1) + 2 * around)
        from j in Enumerable.Range(-around, Math.Max(item.height, 1) + 2 * around)
        select (x + i, y + j);

    /// <summary>The thing itself, one of its kind, or what it is built up to.</summary>
    private static bool Leads(ItemRecord item, string wanted) =>
        item.itemName == wanted || item.taskTagsAsList.Contains(wanted)
        || (item.produceBuild is { Length: > 0 } next && Leads(content.Items.byName[next], wanted));
}
