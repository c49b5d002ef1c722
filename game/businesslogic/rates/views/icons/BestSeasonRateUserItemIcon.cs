/*
 * Supplies RateUserRow with the four text fields of the best-season layout. The base class does
 * the drawing and reaches them through its abstract properties, so a renamed element needs a
 * change only in the field and the property that returns it.
 */
namespace larkmoor.businesslogic.rates.views.icons;

/// <summary>A line of the best seasons.</summary>
public sealed class BestSeasonRateUserItemIcon() : RateUserRow("BestSeasonRateUserItemIcon")
{
    [Element] private readonly ITextFieldZephObject NumberPlaceText = null!;
    [Element] private readonly ITextFieldZephObject UserLevelText = null!;
    [Element] private readonly ITextFieldZephObject UserNameText = null!;
    [Element] private readonly ITextFieldZephObject RateScoreText = null!;

    protected override ITextFieldZephObject place => NumberPlaceText;
    protected override ITextFieldZephObject level => UserLevelText;
    protected override ITextFieldZephObject fullName => UserNameText;
    protected override ITextFieldZephObject score => RateScoreText;
}
