/*
 * Checks when the village asks a player for a small favour, which favour it is and what it pays.
 * The tests prepare a farm inside a turn of _farms.Work, let time pass by moving _clock, and then
 * play a command before they look at the active quests again. A quest counts as an errand if its
 * qname is the first entry of a request in the "errands" settings. One test asks QuestPace
 * directly, without clock or command, how soon a quest could be done.
 */
using engine.core.rules.quests;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Small requests of the village.</summary>
public sealed class ErrandTests() : SeveralFarms(1)
{
    /// <summary>Whoever has just done something for somebody is left alone for a while.</summary>
    [Fact]
    public void NobodyComesRightAfterAQuest()
    {
        string farm = _all[0];
        // Each call opens a turn of its own, so it counts what the farm holds after the last
        // command.
        int running() => _farms.Work(farm, turn => new PlayerQuests(turn).Active.Count(quest => turn.Content.Settings["errands"]["quests"].Any(request => request[0].asText() == quest.record.qname)));
        _farms.Work(farm, turn =>
        {
            turn.Farm.Purse["level"] = 8;
            var quests = new PlayerQuests(turn);
            var bed = quests.Start(quests.Find(1)!);
            // Fills the first counter by hand, so that the command below can complete the quest
            // without its goal being played.
            QuestRules.setCounter(bed, 0, 1);
            bed.Save();
        });
        play(farm, "task_complete", ("task_ids", "1"));
        Assert.Equal(0, running());
        // After 5 minutes nobody has come, after 5 + 3 = 8 somebody has, so the pause ends
        // somewhere between the two.
        _clock.Move(5 * MINUTE);
        play(farm, "save_game");
        Assert.Equal(0, running());
        _clock.Move(3 * MINUTE);
        play(farm, "save_game");
        Assert.Equal(1, running());
    }

    /// <summary>Wherever the player is when somebody thinks of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void NobodyAsksForWhatLiesBehindTheRiver(int place) => _farms.Work(_all[0], turn =>
    {
        const int stoneToBreak = 311;
        var map = turn.Farm.Map;
        string kind = new PlayerQuests(turn).Find(stoneToBreak)!.Goals[0].className!;
        // Gives the map at least one matching object, whatever the farm begins with.
        map.Add(new() { Id = 899_999, Item = turn.Content.Items.byName.Values.First(item => item.taskTagsAsHash.Contains(kind)), X = 20, Y = 40 });
        var stones = map.On(0).Where(it => it.Item.taskTagsAsHash.Contains(kind)).ToList();
        turn.Farm.Location = place;
        Assert.True(isSoon());
        // With all of them on one far spot, nothing near is left to count. The bridge added below
        // is then the only change that can turn the answer back.
        foreach (var stone in stones) (stone.X, stone.Y) = (97, 30);
        Assert.False(isSoon());
        map.Add(new() { Id = 900_000, Item = turn.Item(HomeLand.BRIDGE) });
        Assert.True(isSoon());

        bool isSoon()
        {
            // Both are built anew for each question, as the map has changed in between.
            var quests = new PlayerQuests(turn);
            return new QuestPace(turn, quests).Minutes(quests.Find(stoneToBreak)!) < 5;
        }
    });

    /// <summary>His book is full of what takes friends or weeks. Somebody comes all the same, and pays as one pays at his level.</summary>
    [Theory]
    [InlineData(25, 160)]
    [InlineData(35, 480)]
    [InlineData(55, 960)]
    public void WhoLeavesGreatThingsLyingIsStillAskedForSmallOnes(int level, int coins)
    {
        _farms.Work(_all[0], turn =>
        {
            turn.Farm.Purse["level"] = level;
            var quests = new PlayerQuests(turn);
            var pace = new QuestPace(turn, quests);
            // ToList ends the choice before the first quest is started, so that starting one can't
            // alter which others are picked.
            foreach (var quest in turn.Content.Quests.Values.Where(quest => quest is { achievement: null, window: null, dailyRefresh: false, weeklyRefresh: false, availableOnLocations: null or "0" })
                .Select(quest => quests.Find(quest.id)!).Where(quest => pace.Minutes(quest) == Pace.Never).Take(6).ToList()) quests.Start(quest);
        });
        _clock.Move(10 * MINUTE);
        play(_all[0], "get_user_data");
        _farms.Work(_all[0], turn =>
        {
            // Exactly one errand may stand beside the quests started above; none or two would
            // fail.
            var errand = Assert.Single(new PlayerQuests(turn).Active, quest => turn.Content.Settings["errands"]["quests"].Any(request => request[0].asText() == quest.record.qname));
            Assert.Equal(coins, turn.GainsOf(errand.record.reward, QuestRules.COMPLETE).First(gain => gain.item == "coins").count);
        });
    }

    /// <summary>
    /// Marks each quest when it is first seen. Add is false for an id already known, so a known
    /// quest must still have its mark and a new one must have none. A quest that was started over
    /// would have lost it.
    /// </summary>
    [Fact]
    public void WhatIsHalfDoneDoesNotBeginAnew()
    {
        string farm = _all[0];
        var begun = new HashSet<string>();
        _farms.Work(farm, turn => turn.Farm.Purse["level"] = 8);
        for (int i = 0; i < 10; i++)
        {
            _clock.Move(2 * MINUTE);
            play(farm, "get_user_data");
            _farms.Work(farm, turn =>
            {
                foreach (var (id, quest) in turn.Farm.Part("quests").members)
                {
                    Assert.Equal(!begun.Add(id), quest.has("touched"));
                    quest["touched"] = true;
                }
            });
        }
        // Without a second quest the rounds above would have proved little.
        Assert.True(begun.Count > 1);
    }
}
