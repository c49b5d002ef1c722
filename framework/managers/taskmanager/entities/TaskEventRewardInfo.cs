namespace engine.core.managers.taskmanager.entities;

/// <summary>What a group of quests promises at its end.</summary>
public sealed record TaskEventRewardInfo(ItemMeta meta, int quantity)
{
    /// <summary>Reads "ribbon_pole:1,gold:5". Things that there aren't are left out.</summary>
    public static List<TaskEventRewardInfo> listOf(string promised)
    {
        var rewards = new List<TaskEventRewardInfo>();
        foreach (string entry in promised.Split(','))
        {
            string[] pair = entry.Split(':');
            int quantity = NumberHelper.IntParse(pair[1]);
            if (ObjectManager.getMetaByName(pair[0]) is { } item)
                rewards.Add(new(item, quantity));
        }
        return rewards;
    }
}
