/*
 * Draws one player's line in a rate list, with a separator above RateUserRow's common drawing. The
 * base refresh calls the overridden draw only when it holds a player and a rate, and draw then
 * decides whether the separator shows.
 */
using engine.core.managers.rates;

namespace larkmoor.businesslogic.rates.views.icons;

/// <summary>A line of the window with all lists.</summary>
public sealed class RateItemIcon() : RateUserRow("RateItemIcon")
{
    [Element] private readonly ITextFieldZephObject NumberPlaceLabel = null!;
    [Element] private readonly ITextFieldZephObject UserLevelLabel = null!;
    [Element] private readonly ITextFieldZephObject UserNameLabel = null!;
    [Element] private readonly ITextFieldZephObject RateScoreLabel = null!;
    [Element] private readonly IZephObject SeparatorLineImage = null!;

    /// <summary>
    /// Differs from the class name on purpose of the layout; the name given to the base constructor
    /// goes only into log warnings.
    /// </summary>
    public override string resourceClass => "RateUserItemIcon";
    protected override ITextFieldZephObject place => NumberPlaceLabel;
    protected override ITextFieldZephObject level => UserLevelLabel;
    protected override ITextFieldZephObject fullName => UserNameLabel;
    protected override ITextFieldZephObject score => RateScoreLabel;

    public override void onRefresh()
    {
        // Hidden before the base call, because that call may run draw, which sets the final value.
        // Without data draw is skipped and the line stays hidden.
        SeparatorLineImage.active = false;
        base.onRefresh();
    }

    protected override void draw(GameUser user, RateItem rate)
    {
        base.draw(user, rate);
        // The first row has no separator: index 0 hides it, index 1 and up show it.
        SeparatorLineImage.active = iconIndex > 0;
    }
}
