using engine.core.rules.quests;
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
}
