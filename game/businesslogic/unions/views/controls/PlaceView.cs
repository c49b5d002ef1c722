/*
 * Shows a place through one of four elements, hiding all of them first so that a view used again
 * keeps no former medal.
 */
namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>A place among others: a medal for the first three, and a number for everybody else.</summary>
public sealed class PlaceView(IZephObject view) : ElementControl(view)
{
    [Element] private readonly IZephObject FirstPlaceIcon = null!;
    [Element] private readonly IZephObject SecondPlaceIcon = null!;
    [Element] private readonly IZephObject ThirdPlaceIcon = null!;
    [Element] private readonly ITextFieldZephObject TopPlaceText = null!;

    public void show(int place)
    {
        hide();
        // 1 to 3 choose a medal; anything else, 0 and negative numbers too, shows the figure, so
        // whoever wants nothing shown must call hide.
        var medal = place switch { 1 => FirstPlaceIcon, 2 => SecondPlaceIcon, 3 => ThirdPlaceIcon, _ => TopPlaceText };
        TopPlaceText.text = place.ToString(CultureInfo.InvariantCulture);
        medal.active = true;
    }

    public void hide() => FirstPlaceIcon.active = SecondPlaceIcon.active = ThirdPlaceIcon.active = TopPlaceText.active = false;
}
