using System.Runtime.CompilerServices;
using engine.core.rules.quests;

namespace larkmoor.server.features;

/// <summary>
/// Of what was laid out on an island, or behind the river, there is only so much. A goal with "count_cleared" believes whoever has cleared it
/// before he was asked. What grows again by itself neither helps nor hinders.
/// </summary>
public sealed class ClearedLand : Feature
{
    public override void Fill(FeatureBook book)
    {
        book.Quests.Begun += (turn, quest) =>
        {
            if (Count(turn, quest)) Quests.Announce(turn, quest.record.id);
        };
        book.CatchUp += turn =>
        {
            foreach (var quest in new PlayerQuests(turn).Active) Count(turn, quest);
        };
    }

    /// <summary>False when nothing has changed by it. A race begins with its start, whatever was done before.</summary>
    static bool Count(Turn turn, PlayerQuest quest)
    {
        if (!string.IsNullOrEmpty(quest.record.activeOnSpeedrun) || !int.TryParse(quest.record.availableOnLocations, out int place)) return false;
        bool isMore = false;
        for (int i = 0; i < quest.Goals.Count; i++)
        {
            if (!quest.Goals[i].countsCleared || QuestRules.isUnlocked(quest, i)) continue;
            int cleared = Math.Min(Cleared(turn, quest.Goals[i], place), quest.Goals[i].count);
            if (cleared <= QuestRules.counterOf(quest, i) + quest.SeenFor(i)) continue;
            QuestRules.setCounter(quest, i, cleared - quest.SeenFor(i));
            isMore = true;
        }
        if (isMore) quest.Save();
        return isMore;
    }

    static int Cleared(Turn turn, GoalRecord goal, int place)
    {
        if (!Trips.IsLaid(turn, place)) return 0;
        var standing = turn.Farm.Map.On(place).Select(it => (it.Item.itemName, it.X, it.Y)).ToHashSet();
        return laidOut.GetValue(turn.Content.Settings["lands"][$"{place}"], land => [.. StartingFarm.objects(land).Select(start => (start.getText("item"), start.getInt("x"), start.getInt("y")))])
            .Count(start => goal.isAbout(start.item, turn.Item(start.item)) && !standing.Contains(start));
    }

    /// <summary>What stood there at first. The drawing of a land is read once.</summary>
    static readonly ConditionalWeakTable<Json, (string item, int x, int y)[]> laidOut = [];
}
