using larkmoor.server;

namespace larkmoor.tests;

/// <summary>A quest for those who come after a day. Whatever their programs say, the others never have it.</summary>
public sealed class LateQuestTests() : SeveralFarms(1, static _ => { }) // with content of its own
{
    [Theory]
    [InlineData("", true)]
    [InlineData("2030-04-30T00:00:00Z", true)]
    [InlineData("2030-05-01T08:00:00Z", false)]
    public void ItBeginsForNewcomers(string after, bool begins)
    {
        string farm = _all[0];
        int id = _farms.Work(farm, turn =>
        {
            var quests = new PlayerQuests(turn);
            var first = turn.Content.Quests.Values.First(quest => quest is { autoStart: true, activeOnEvent: null or "", availableOnLocations: null or "0" } && quests.Find(quest.id) is { isActiveTask: false } found && quests.Rules.isReady(found));
            first.availableForUsersCreatedAfter = after;
            return first.id;
        });
        play(farm, "task_accept", ("task_ids", $"{id}"));
        Assert.Null(_refusal);
        Assert.Equal(begins, _farms.Work(farm, turn => turn.isQuestActive(id)));
    }

    /// <summary>That of the game, and not that of the shop in which it was bought.</summary>
    [Theory]
    [InlineData("_AN_", 1)]
    [InlineData("_IOS_", 2)]
    public void WhatItWaitsForDependsOnThePlatform(string platform, int expected) => Assert.Equal(expected, _farms.Work(_all[0], turn =>
    {
        (turn.Farm.Player["game_platform"], turn.Farm.Player["payment_platform"]) = (platform, "_CB_");
        var quest = turn.Content.Quests.Values.First(quest => quest.abtest.count == 0 && new PlayerQuests(turn).Find(quest.id) is { isActiveTask: false, isTaskCompleted: false });
        quest.require = Json.parse("""[{ "type": "level", "count": 0 }]""");
        quest.requirePlatforms = Json.parse("""{ "_AN_": [{ "type": "level", "count": 1 }], "all": [{ "type": "level", "count": 2 }], "_CB_": [{ "type": "level", "count": 3 }] }""");
        return new PlayerQuests(turn).Find(quest.id)!.currentGoals[0].count;
    }));
}
