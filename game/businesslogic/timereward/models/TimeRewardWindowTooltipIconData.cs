/*
 * Carries a reward's quantity as text and its icon name, not yet a full path, or null without an
 * item.
 */
namespace larkmoor.businesslogic.timereward.models;

/// <summary>Something that is in a chest.</summary>
public sealed record TimeRewardWindowTooltipIconData(string _quantity, string? _imageUrl)
{
    public static List<object?> listOf(IEnumerable<RewardItem> rewards) =>
        [.. rewards.Select(reward => new TimeRewardWindowTooltipIconData(reward.requiredQuantity.ToString(CultureInfo.InvariantCulture), reward.meta?.iconName))];
}
