using engine.core.managers.drop;
using engine.core.ui.controls;
using engine.core.ui.controls.parts;
using engine.core.ui.controls.pointarrow;
using engine.core.ui.controls.popuptext;

namespace engine.core.ui.icons.bases;

// The picture of an icon, what the pointer does to it, and what it says of itself when the pointer rests.
public abstract partial class GameItemIconBase
{
    private readonly PopupTexts _popups = new();
    private ImageItem? _image;
    private IZephObject? _heard;
    private PointArrow? _helpPointArrow;
    private string? _helpPointArrowTimeoutID;

    // ---- the picture ----

    /// <summary>The place of its picture, when the layout has one: that is then what the pointer finds, and where rewards start.</summary>
    protected virtual PictureSlot? picture => null;

    public ImageItem? imageItem => picture?.image ?? _image;

    /// <summary>Where the picture goes.</summary>
    public virtual IZephObject? imageHolder => picture?.view ?? view;
    public Vec3 imageGlobalPos => (imageItem?.view ?? view).getWorldPosition();
    public float imageSizeWidth => imageItem?.view?.width ?? 0;
    public float imageSizeHeight => imageItem?.view?.height ?? 0;

    protected void loadImage(
        string? url, float width, float height, Action<ImageItem>? onSuccess = null, Action<string>? onError = null,
        bool notRemoveFromParentOnCache = false, bool needAddShadow = false)
    {
        if (url is null)
            removeImage(); // or the item would wear the picture of the one before it
        _image = ImageItem.CreateIfNeedAndOldDestroy(
            _image, url, width, height, imageHolder, notRemoveFromParentOnCache, onSuccess, onError, needAddShadow);
    }

    protected void removeImage()
    {
        picture?.show((string?)null);
        _image?.destroy(false);
        _image = null;
    }

    /// <summary>Where the reward that the icon shows starts to fly, by the item's id.</summary>
    public virtual Dictionary<string, object> getVisualParams()
    {
        if (!visible || itemID is not { } id)
            return [];
        var size = new Vec3(imageSizeWidth, imageSizeHeight, 0);
        return new()
        {
            [id.ToString(CultureInfo.InvariantCulture)] = DropHelper.getWindowVisualParams(imageHolder, null, size, null, true, true),
        };
    }

    // ---- the pointer ----

    /// <summary>The element whose pointer events are the icon's.</summary>
    public virtual IZephObject? onMouseOverObject => picture?.view;

    protected virtual void onMouseOver(IZephObject element)
    {
    }

    protected virtual void onMouseOut(IZephObject element)
    {
    }

    protected virtual void onMouseClick(IZephObject element, float x, float y)
    {
    }

    protected virtual void onMouseDown(IZephObject element, float x, float y)
    {
    }

    protected virtual void onMouseUp(IZephObject element, float x, float y)
    {
    }

    /// <summary>Clicks on the icon as a player would.</summary>
    public void sendMouseClick(float x = 0, float y = 0)
    {
        if (onMouseOverObject is { } element)
            onClick(element, x, y);
    }

    private void subscribePointer()
    {
        if (onMouseOverObject is not { } element)
            return;
        _heard = element;
        element.onMouseOver += onOver;
        element.onMouseOut += onOut;
        element.onMouseClick += onClick;
        element.onMouseUp += onUp;
        element.onMouseDown += onDown;
    }

    private void unsubscribePointer()
    {
        if (_heard is not { } element)
            return;
        element.onMouseOver -= onOver;
        element.onMouseOut -= onOut;
        element.onMouseClick -= onClick;
        element.onMouseUp -= onUp;
        element.onMouseDown -= onDown;
        _heard = null;
    }

    private void onOver(IZephObject element)
    {
        if (initialized)
            onMouseOver(element);
    }

    private void onOut(IZephObject element)
    {
        if (initialized)
            onMouseOut(element);
    }

    private void onClick(IZephObject element, float x, float y)
    {
        if (initialized && !isClickWasSuppressedFor(element))
            onMouseClick(element, x, y);
    }

    private void onUp(IZephObject element, float x, float y)
    {
        if (initialized)
            onMouseUp(element, x, y);
    }

    private void onDown(IZephObject element, float x, float y)
    {
        if (initialized)
            onMouseDown(element, x, y);
    }

    // ---- the help arrow ----

    protected virtual AlignPointArrow helpArrowSide => AlignPointArrow.Left;

    /// <summary>How far into the picture it reaches, where a list would cut off an arrow beside it.</summary>
    protected virtual float helpArrowReach => 0;

    /// <summary>An arrow beside the picture, or another element of the icon, for some seconds.</summary>
    public virtual void showHelpArrow(float destroyTimeout, IZephObject? element = null)
    {
        if (_helpPointArrow != null)
            return;
        if (loadedView == null)
        {
            onLoadView += showLater; // or the layout would come to lie over it
            return;
        }
        _helpPointArrow = new PointArrow();
        _helpPointArrow.showOnToDisplayElement(element ?? imageHolder, helpArrowSide, -helpArrowReach, parent: view);
        _helpPointArrowTimeoutID = TimerHelper.setTimeout(hideHelpArrow, destroyTimeout, 1);

        void showLater(GameItemIconBase icon)
        {
            onLoadView -= showLater;
            showHelpArrow(destroyTimeout, element);
        }
    }

    public virtual void hideHelpArrow()
    {
        TimerHelper.clearTimeout(_helpPointArrowTimeoutID);
        _helpPointArrow?.destroy();
        _helpPointArrow = null;
    }

    // ---- tooltips ----

    /// <summary>Where a tooltip about all of the icon hangs: on the icon, or on its picture where the list gives a cell no size.</summary>
    protected IZephObject tooltipHolder => cellSize is { } cell && cell.x * cell.y == 0 ? imageHolder ?? view : view;

    /// <summary>On a touch screen a tap that shows the tooltip does nothing else.</summary>
    protected bool isClickWasSuppressedFor(IZephObject element) =>
        GameContext.userInputProvider is { isTouchSupported: true } && isTooltipDisplayedForControl(element);

    public bool isTooltipDisplayedForControl(IZephObject control) => _popups.isDisplayed(control);

    public void setTooltip(IZephObject control, string text, float delay = 0, bool autoUpdate = false, Align align = Align.UpperLeft) =>
        setTooltip(control, () => text, delay, autoUpdate, align);

    /// <summary>Takes the place of the one that the element had. Without a text it only loses that one.</summary>
    public void setTooltip(IZephObject control, Func<string>? getText, float delay = 0, bool autoUpdate = false, Align align = Align.UpperLeft)
    {
        if (getText is null || GameContext.popupsController is not { } controller)
            resetTooltip(control);
        else
            _popups.set(control, controller.creatPopupText(control, getText, align, true, delay));
    }

    /// <summary>For somebody who taps and wants to know now.</summary>
    protected void showTooltipAtOnce(IZephObject control) => _popups.showAtOnce(control);

    public void resetTooltip(IZephObject control) => _popups.reset(control);
}
