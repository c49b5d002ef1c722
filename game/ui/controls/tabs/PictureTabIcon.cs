/*
 * Switches a picture tab between a lit and an unlit look. Selection and hovering both go through
 * light, which also resets the picture's size, while onRefresh loads the picture and sets the
 * badge from the tab's data.
 */
namespace larkmoor.ui.controls.tabs;

/// <summary>A tab that shows a picture, and a badge when something waits behind it.</summary>
public abstract class PictureTabIcon : LarkmoorWindowSimpleTabIcon
{
    private const float PRESSED = 0.85f;

    /// <summary>What this layout calls the parts that all tabs have.</summary>
    public const string NAMES = "win_tabs_select=TabOn win_tabs_off=TabOff win_tabs_selected_TextField=TabOnText win_tabs_off_TextField=TabOffText";

    [Element] private readonly IZephObject TabIconAnchor = null!;
    [Element] private readonly IZephObject NotificationPanel = null!;
    [Element] private readonly ITextFieldZephObject NotificationText = null!;

    /// <summary>
    /// The concrete subclass gives the name, so renaming one changes the resource it asks for.
    /// </summary>
    public override string resourceClass => GetType().Name;
    public override IZephObject? imageHolder => TabIconAnchor;

    protected abstract Vec2 pictureSize { get; }

    protected override void initResourcesIcon()
    {
        NotificationPanel.active = false;
        light(false);
    }

    /// <summary>
    /// The base's refresh, which fits and shows a text, is left out here.
    /// </summary>
    public override void onRefresh()
    {
        if (TabDataEntity is null)
            Log.w("No data passed to WindowTabIcon.", LogTag.UI);
        if (TabDataEntity is not { isEmpty: false } tab)
            return;
        TabIconAnchor.active = true;
        loadImage(tab.tabIconUrl, pictureSize.x, pictureSize.y, notRemoveFromParentOnCache: true);
        NotificationText.text = tab.getNotificationMessage?.Invoke() ?? "";
        // The flag alone decides whether the badge shows; the message only fills it and may be
        // empty.
        NotificationPanel.active = tab.needNotificationBadge;
    }

    /// <summary>Not when the click has opened something else, and another tab is still the open one.</summary>
    public override void onSelect() => light(isSelected);

    public override void onUnSelect() => light(false);

    private void light(bool isOn)
    {
        (winTabsSelect.active, winTabsOff.active) = (isOn, !isOn);
        // Undoes the shrinking of onMouseDown: a picture pressed to 0.85 is back at 1 once the tab
        // is selected or the pointer leaves.
        TabIconAnchor.setScale(1, 1, 1);
    }

    protected override void onMouseOver(IZephObject element)
    {
        // Hovering borrows the look of a selected tab until onMouseOut takes it back; an empty tab
        // stays unlit.
        if (!isSelected && TabDataEntity is { isEmpty: false })
            light(true);
    }

    protected override void onMouseOut(IZephObject element)
    {
        // The selected tab must stay lit when the pointer leaves it.
        if (!isSelected)
            light(false);
    }

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        if (!isSelected)
            TabIconAnchor.setScale(PRESSED, PRESSED, 1);
    }
}
