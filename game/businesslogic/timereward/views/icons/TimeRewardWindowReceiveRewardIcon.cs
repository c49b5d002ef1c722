/*
 * Gives the base icon the text element named "RewardQuantity" as the place for its count.
 */
namespace larkmoor.businesslogic.timereward.views.icons;

/// <summary>Out of an open chest.</summary>
public sealed class TimeRewardWindowReceiveRewardIcon : TimeRewardItemIcon
{
    [Element("RewardQuantity")] private readonly ITextFieldZephObject _count = null!;

    protected override ITextFieldZephObject _countTextView => _count;
}
