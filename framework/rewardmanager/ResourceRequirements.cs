/*
 * Holds what RewardManager.collectAllRequirements found and answers questions about it. Costs and
 * gains share one list and are told apart by the sign of requiredQuantity: -50 is a cost, 50 a
 * gain, and 0 counts as neither. With a command at hand shortages are thrown before an instance is
 * made, so there errors has entries only when it was asked without a command.
 */
namespace engine.core.rewardmanager;

/// <summary>What a command costs and yields, and what the player lacks for it.</summary>
public class ResourceRequirements(List<RewardItem> rewards, List<ResourceError> errors, ResourceError? firstUnlockerError)
{
    public List<ResourceError> errors { get; } = errors;
    public List<RewardItem> rewards { get; } = rewards;

    /// <summary>The first shortage that an item can waive.</summary>
    public ResourceError? firstUnlockerError { get; } = firstUnlockerError;

    public ResourceError? getLevelError() => errors.Find(error => error.meta?.itemName == "level");
    /// <summary>
    /// A shortage without an item counts as not money too, since null != true holds.
    /// </summary>
    public ResourceError? getFirstNotMoneyError() => errors.Find(error => error.meta?.currencyForShop != true);

    public List<RewardItem> getPositiveRewardsArray() => rewards.FindAll(reward => reward.requiredQuantity > 0);

    /// <summary>The gains as one shows them: what comes in several parts is one thing.</summary>
    public List<RewardItem> getWholeGains()
    {
        List<RewardItem> gains = [];
        foreach (var reward in getPositiveRewardsArray())
        {
            if (gains.Find(gain => gain.meta == reward.meta) is { } same)
                same.requiredQuantity += reward.requiredQuantity;
            else
                gains.Add(reward);
        }
        return gains;
    }

    public List<RewardItem> getNegativeRewardsArray() => rewards.FindAll(reward => reward.requiredQuantity < 0);

    public RewardItem? getFirstMoneyReward() => firstGain(meta => meta.currencyForShop);
    public RewardItem? getFirstVipReward() => firstGain(meta => meta.itemName == "vip_exp");
    public RewardItem? getFirstProductReward() => firstGain(meta => meta.isProduct);
    public RewardItem? getFirstMoneyCost() => rewards.Find(reward => reward.requiredQuantity < 0 && reward.meta?.currencyForShop == true);
    /// <summary>
    /// Compares ids and ignores the sign, so the first match may be a cost or a gain.
    /// </summary>
    public RewardItem? getResourceByMeta(ItemMeta itemMeta) => rewards.Find(reward => reward.meta?.id == itemMeta.id);

    /// <summary>
    /// The order of the list decides. Costs, zero quantities and rewards without an ItemMeta are
    /// passed over before matches is asked.
    /// </summary>
    private RewardItem? firstGain(Func<ItemMeta, bool> matches) =>
        rewards.Find(reward => reward.requiredQuantity > 0 && reward.meta is { } meta && matches(meta));
}
