namespace larkmoor.businesslogic.timereward.views.icons;

/// <summary>Over a chest that is still shut.</summary>
public sealed class TimeRewardWindowTooltipIcon : TimeRewardItemIcon
{
    [Element("CountText")] private readonly ITextFieldZephObject _count = null!;

    protected override ITextFieldZephObject _countTextView => _count;
}
