namespace engine.core.ui.icons.bases;

/// <summary>What the player gets, or pays when it is less than nothing.</summary>
public class RewardData(ItemMeta? itemMeta, long quantity) : ItemIconDataBase(itemMeta, quantity)
{
    /// <summary>As windows show them: an item that comes twice, once.</summary>
    public static Dictionary<string, int> countsOf(IEnumerable<RewardData> rewards) => rewards.Where(reward => reward.itemMeta != null)
        .GroupBy(reward => reward.itemMeta!.itemName).ToDictionary(same => same.Key, same => (int)same.Sum(reward => reward.quantity));
}
