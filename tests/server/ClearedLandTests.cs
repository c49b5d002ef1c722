/*
 * Checks that the removal goals of an island's quests count what was cleared before the quest
 * began, and nothing that still stands. The single farm is first brought to the island by sailTo,
 * which meets the conditions of the voyage and sends the player there. After that the map is
 * changed and quests are started within one unit of work, so the quest sees the map as it was just
 * left.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who comes ahead of the story has cleared what it asks for, and of that there is no more.</summary>
public sealed class ClearedLandTests() : SeveralFarms(1)
{
    /// <summary>Those that are there at any time.</summary>
    public static TheoryData<int> Islands => [.. IslandTests.Islands.Select(row => row.Data).Where(island => island != PASSING)];
    private const int PASSING = 21;

    [Theory]
    [MemberData(nameof(Islands))]
    public void WhatWasClearedBeforeAQuestBeganCounts(int island)
    {
        sailTo(island);
        _farms.Work(_all[0], turn =>
        {
            // The array is a copy, since Remove changes the map that On reads from.
            foreach (var it in turn.Farm.Map.On(island).ToArray())
                turn.Farm.Map.Remove(it);
            foreach (var record in turn.Content.Quests.Values.Where(quest => quest.availableOnLocations == $"{island}"))
            {
                // A race must not be ready at its start, an ordinary quest must be, hence the
                // comparison with isRace below.
                bool isRace = !string.IsNullOrEmpty(record.activeOnSpeedrun); // which is won from its start on
                var quests = new PlayerQuests(turn);
                var quest = quests.Start(quests.Find(record.id)!);
                foreach (var goal in quest.Goals.Where(goal => goal.action == "remove"))
                    Assert.True(quests.Rules.isReady(quest, goal.index) != isRace, $"{record.qname} wants {goal.className}, and nothing of it is left.");
            }
        });
    }

    [Fact]
    public void WhatStillStandsDoesNotCount()
    {
        sailTo(IslandLand.lostIsland.id);
        Assert.Equal(2, _farms.Work(_all[0], turn =>
        {
            // Two hives go, so the counter has to start at 2.
            foreach (var hive in turn.Farm.Map.On(IslandLand.lostIsland.id).Where(it => it.Item.itemName == "wild_hive").Take(2).ToArray())
                turn.Farm.Map.Remove(hive);
            var quests = new PlayerQuests(turn);
            return quests.Start(quests.Find(523)!).taskCounters[0];
        }));
    }

    private void sailTo(int island)
    {
        string food = _farms.Work(_all[0], turn =>
        {
            // Level, finished quests and bread are there so that the voyage isn't refused; the
            // last assertion would show it.
            turn.Farm.Part("purse")["level"] = 60;
            foreach (var quest in turn.Content.Settings["kelvarn_locations_config"]["location"][$"{island}"]["required_tasks"])
                turn.Farm.Part("quests_done")[$"{quest.asInt()}"] = 1;
            turn.Give(turn.Item("product_bread"), 99);
            return $"{turn.Item("product_bread").id}:99";
        });
        play(_all[0], "change_user_field", ("view_location_id", $"{island}"), ("food_data", food));
        Assert.Null(_refusal);
    }
}
