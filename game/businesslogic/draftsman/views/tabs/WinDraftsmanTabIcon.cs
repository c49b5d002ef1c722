/*
 * Draws one tab of the research window and locks it while its house is crafting. onRefresh loads
 * the picture and sets or removes the grey filter; selection, clicks and hover effects all ask
 * isBusy first and do nothing while it is true. Otherwise selection and hover shift the picture,
 * always reckoned from its resting place.
 */
using larkmoor.businesslogic.draftsman.models;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.draftsman.views.tabs;

/// <summary>A shelf's tab. While somebody is thinking, all of them are grey.</summary>
[ElementNames("win_tabs_select=BackSelect win_tabs_off=BackOff win_tabs_selected_TextField=TextSelected win_tabs_off_TextField=TextOff")]
public sealed class WinDraftsmanTabIcon : LarkmoorWindowSimpleTabIcon
{
    private const float IMAGE_WIDTH = 94;
    private const float IMAGE_HEIGHT = 100;
    private const float RISE = 5;

    [Element] private readonly IZephObject ImageAnchor = null!;

    /// <summary>
    /// Taken once at initialisation. As raise adds to this and not to the present position,
    /// hovering over a selected tab still shifts it by 5 and not by 10.
    /// </summary>
    private float _restingY;

    public override string resourceClass => "WinDraftsmanTabIcon";
    public override IZephObject imageHolder => ImageAnchor;

    /// <summary>
    /// False for data of another kind, so such a tab stays usable.
    /// </summary>
    private bool isBusy => TabDataEntity is WindowDraftsmanTabData { factory.isSlotCrafting: true };

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _restingY = ImageAnchor.y;
    }

    /// <summary>It has its own size.</summary>
    protected override void resizeContent()
    {
    }

    public override void onRefresh()
    {
        base.onRefresh();
        ImageAnchor.active = TabDataEntity is { isEmpty: false };
        if (TabDataEntity is not { isEmpty: false } tab)
            return;
        loadImage(tab.tabIconUrl, IMAGE_WIDTH, IMAGE_HEIGHT);
        if (isBusy)
        {
            // The base version is called directly, because the override here returns at once while
            // busy and a hover effect would remain under the grey.
            base.mouseOutGFX();
            imageItem?.applyGreyFilter();
        }
        else
        {
            // The same icon lives on after the research, so the filter has to be taken off again.
            imageItem?.deleteGreyFilter();
        }
    }

    public override void onSelect()
    {
        if (isBusy)
            return;
        base.onSelect();
        raise(RISE);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // A swallowed click never reaches the base class, so the shelf can't be changed during
        // research.
        if (!isBusy)
            base.onMouseClick(element, x, y);
    }

    protected override void mouseOverGFX()
    {
        if (isBusy)
            return;
        base.mouseOverGFX();
        raise(RISE);
    }

    protected override void mouseOutGFX()
    {
        if (isBusy)
            return;
        base.mouseOutGFX();
        raise(0);
    }

    private void raise(float by) => ImageAnchor.y = _restingY + by;
}
