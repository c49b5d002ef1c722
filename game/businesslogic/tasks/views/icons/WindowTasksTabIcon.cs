/*
 * Draws a tab of the quest list as a picture with a counter, and lets the picture shrink while it
 * is pressed. A refresh takes picture and count from the tab's data, and the mouse and selection
 * handlers change nothing but the scale.
 */
using larkmoor.businesslogic.tasks.models.tabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A tab of the quest list: a picture, and how much waits behind it.</summary>
public sealed class WindowTasksTabIcon : LarkmoorWindowSimpleTabIcon
{
    private const float PICTURE_SIZE = 86;
    private const float PRESSED = 0.85f;

    [Element] private readonly IZephObject AnchorImage = null!;
    [Element] private readonly Badge Counter = null!;

    public override string resourceClass => "WindowTasksTabIcon";
    public override IZephObject? imageHolder => AnchorImage;

    public WindowTasksTabData? tabData => TabDataEntity as WindowTasksTabData;

    public override void onRefresh()
    {
        base.onRefresh();
        // Comes after the base refresh, so that a text set there is blanked again.
        winTabsSelectText.text = winTabsOffText.text = "";
        AnchorImage.active = tabData != null;
        if (tabData is not { } tab)
            return;
        loadImage(tab.tabIconUrl, PICTURE_SIZE, PICTURE_SIZE);
        Counter.show((int)LarkmoorTaskManager.instance.getWaiting(tab.name));
    }

    public override void onSelect()
    {
        base.onSelect();
        AnchorImage.setScale(1, 1, 1);
    }

    public override void onUnSelect()
    {
        base.onUnSelect();
        AnchorImage.setScale(1, 1, 1);
    }

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        base.onMouseDown(element, x, y);
        // The selected tab does not shrink. For the others the size comes back on selecting, on
        // unselecting or when the pointer leaves, whichever happens first.
        if (!isSelected)
            AnchorImage.setScale(PRESSED, PRESSED, 1);
    }

    protected override void onMouseOut(IZephObject element)
    {
        base.onMouseOut(element);
        AnchorImage.setScale(1, 1, 1);
    }
}
