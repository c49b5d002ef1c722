/*
 * Shows the picture that the tab's data names after the base has refreshed, and leaves the slot
 * untouched when the tab is missing or empty.
 */
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>A tab of the hold, with a picture.</summary>
public sealed class WindowCargoTabIcon : LarkmoorWindowSimpleTabIcon
{
    [Element("anchor_image")] private readonly PictureSlot _picture = null!;

    public override string resourceClass => "WindowCargoTabIcon";
    protected override float scaleFactorX => 1.03f;
    protected override float scaleFactorY => 1.01f;
    protected override float scaleFactorZ => 1.03f;

    /// <summary>
    /// Left empty on purpose of the override: the base's resizing does not run for this tab.
    /// </summary>
    protected override void resizeContent()
    {
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (TabDataEntity is { isEmpty: false } tab)
            _picture.show(tab.tabIconUrl);
    }
}
