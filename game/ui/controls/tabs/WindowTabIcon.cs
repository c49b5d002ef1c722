namespace larkmoor.ui.controls.tabs;

/// <summary>A tab with a picture, and with a badge when something in it waits for the player.</summary>
public class WindowTabIcon : LarkmoorWindowSimpleTabIcon
{
    /// <summary>How far picture and badge rise with the tab.</summary>
    private const float HEIGHT_CORRECTION_ON_ACTION = 5;
    private const float IMAGE_WIDTH = 94;
    private const float IMAGE_HEIGHT = 100;

    /// <summary>A tab that is as high as this has room for the picture over its text.</summary>
    private const float IMAGE_ABOVE_FROM = 80;
    private const float IMAGE_ABOVE = 12;
    private const float TEXT_BELOW = -24;

    /// <summary>Beside the text, on both sides together.</summary>
    private const float ROUNDED = 24;

    [Element("anchor_image")] private readonly IZephObject imageAnchor = null!;
    [Element("hud_red_badge")] private readonly IZephObject redNotificationIcon = null!;
    [Element("hud_red_badge/items_number_text")] private readonly ITextFieldZephObject redNotificationText = null!;

    private float _redNotificationIconY;
    private float _imageY;

    public override string resourceClass => "WinTabIcon";
    public override IZephObject? imageHolder => imageAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        (_redNotificationIconY, _imageY) = (redNotificationIcon.y, imageAnchor.y);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        string? message = TabDataEntity?.getNotificationMessage?.Invoke();
        redNotificationIcon.active = !string.IsNullOrEmpty(message);
        redNotificationText.text = message ?? "";
        imageAnchor.active = TabDataEntity is { isEmpty: false };
        if (TabDataEntity is { isEmpty: false, tabIconUrl: { } url })
            loadImage(url, IMAGE_WIDTH, IMAGE_HEIGHT, notRemoveFromParentOnCache: true);
        if (winTabsOff.height >= IMAGE_ABOVE_FROM)
        {
            (imageAnchor.x, winTabsSelectText.x, winTabsOffText.x) = (0, 0, 0);
            (_imageY, winTabsSelectText.y, winTabsOffText.y) = (IMAGE_ABOVE, TEXT_BELOW, TEXT_BELOW);
            raise(isSelected ? HEIGHT_CORRECTION_ON_ACTION : 0);
            return;
        }
        UiLayoutHelper.centreRow(UiLayoutHelper.TAB_GAP, TabDataEntity?.tabIconUrl is null ? [winTabsSelectText] : [imageAnchor, winTabsSelectText]);
        winTabsOffText.x = winTabsSelectText.x;
    }

    /// <summary>The text keeps its width beside the picture, and shrinks to it. Below the picture it has the tab's.</summary>
    protected override void resizeContent()
    {
        float width = winTabsOffText.width;
        base.resizeContent();
        if (winTabsOff.height >= IMAGE_ABOVE_FROM)
            width = winTabsOff.width - ROUNDED;
        winTabsSelectText.width = winTabsOffText.width = width;
    }

    public override void onSelect()
    {
        base.onSelect();
        raise(HEIGHT_CORRECTION_ON_ACTION);
    }

    protected override void mouseOverGFX()
    {
        base.mouseOverGFX();
        raise(HEIGHT_CORRECTION_ON_ACTION);
    }

    protected override void mouseOutGFX()
    {
        base.mouseOutGFX();
        raise(0);
    }

    private void raise(float by) => (imageAnchor.y, redNotificationIcon.y) = (_imageY + by, _redNotificationIconY + by);
}
