/*
 * Adds a tooltip to the shared drawing of a place, and on a click either tells what still keeps
 * the player out or opens the travel window.
 */
namespace larkmoor.managers.location.views.icons;

/// <summary>A place that is there only while an event runs.</summary>
public sealed class LocationMapIcon : LocationIcon
{
    [Element] private readonly IZephObject ImageAnchorView = null!;

    public override IZephObject pictureAnchor => ImageAnchorView;
    protected override Vec2 arrowShift => new(0, 10);

    protected override void draw(LarkmoorLocation place)
    {
        base.draw(place);
        setTooltip(view, () => tell(place), align: Align.UpperLeft);
    }

    /// <summary>
    /// The brackets matter: a completed closeLocationId skips only the required place, and the
    /// first unclosed one is still offered to decide.
    /// </summary>
    protected override Location? whatCloses(LarkmoorLocation place) =>
        (places.isLocationCompleteById(place.closeLocationId) ? null : known(place.requiredLocation)) ?? firstUnclosed;

    protected override void go(LarkmoorLocation place)
    {
        if (!isLevelEnough)
            windows.showDidozoDialogWindow($"{tell(place)}\n{levelReason(place)}");
        else if (!isTaskReady)
            windows.showDidozoDialogWindow($"{tell(place)}\n{lockReason(place)}");
        else if (place.id >= 0)
            travel(place);
    }
}
