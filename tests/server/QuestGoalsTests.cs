using engine.core.rules.quests;
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>A quest's title says how many of its goals are done. Below it stand all of them, each with its tick.</summary>
public sealed class QuestGoalsTests() : SeveralFarms(1)
{
    private const int WHAT_MILL_SAYS = 6;

    [Fact]
    public void TheTitleCountsWhatOneSees() => Assert.Empty(_farms.Work(_all[0], turn => turn.Content.Quests.Values
        .Where(quest => !quest.isHiddenTask && new PlayerQuests(turn).Find(quest.id)!.Goals.Any(goal => goal.hidden || goal.skipIfReady > 0)).Select(quest => quest.qname).ToList()));

    /// <summary>Nobody has to look at a ruin that is none any more, nor to ask for what it was missing.</summary>
    [Fact]
    public void WhoeverBuildsTheMillAtOnceIsPastItsQuestions()
    {
        string farm = _all[0];
        List<int> ready() => _farms.Work(farm, turn =>
            new PlayerQuests(turn) is var quests && quests.Find(WHAT_MILL_SAYS) is { } quest ? quest.Goals.Select(goal => goal.index).Where(goal => quests.Rules.isReady(quest, goal)).ToList() : []);
        _farms.Work(farm, turn => new PlayerQuests(turn) is var quests ? quests.Start(quests.Find(WHAT_MILL_SAYS)!).record.id : 0);
        Assert.Empty(ready());
        _farms.Work(farm, turn =>
        {
            turn.Farm.Map.Add(new() { Id = 900_000, Item = turn.Item("mill") });
        });
        play(farm, "save_game");
        Assert.Equal([0, 1], ready());
        _farms.Work(farm, turn =>
        {
            turn.Farm.Location = 2; // from where nobody sees the mill
        });
        Assert.Equal([0, 1], ready());
    }

    /// <summary>By the time somebody asks him to look at it, a ruin may have walls.</summary>
    [Theory]
    [InlineData("mill_old")]
    [InlineData("mill_building")]
    public void TheMillIsLookedAtAsFarAsItStands(string mill) => Assert.True(_farms.Work(_all[0], turn =>
        new PlayerQuests(turn).Find(WHAT_MILL_SAYS)!.Goals[0].isMetBy("activate_building", mill, turn.Item(mill), 0, null)));

    /// <summary>His program hears of the felled tree with everything else, and has nothing left to count.</summary>
    [Fact]
    public void WhatAHelperFellsMeanwhileCounts()
    {
        const int ThreeTrees = 37;
        string farm = _all[0];
        _farms.Work(farm, turn =>
        {
            turn.Farm.Map.Add(new() { Id = 900_000, Item = turn.Item("birch_3"), X = 20, Y = 40 });
            turn.Farm.Map.Add(new() { Id = 900_001, Item = turn.Item("woodman_3"), X = 24, Y = 40, Extra = 900_000, Deadline = 1 });
            var quests = new PlayerQuests(turn);
            quests.Start(quests.Find(ThreeTrees)!);
        });
        play(farm, "get_user_data");
        Assert.Equal([0, 1], _farms.Work(farm, turn => new PlayerQuests(turn).Find(ThreeTrees)!.taskCounters));
    }

    /// <summary>The content has quests with numbers as high as those that are invented.</summary>
    [Fact]
    public void AnInventedQuestIsNeverOneOfTheContent()
    {
        _farms.Work(_all[0], turn =>
        {
            foreach (int number in turn.Content.Quests.Keys.Where(number => number > 1_000_000).ToList())
            {
                turn.Farm.Part("invented_quests")["last"] = number - 1;
                Assert.DoesNotContain(Quests.Invent(turn, Json.parse("""{ "qname": "park_order" }""")).record.id, turn.Content.Quests.Keys);
            }
        });
    }
}
