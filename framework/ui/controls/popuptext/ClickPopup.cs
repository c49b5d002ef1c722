namespace engine.core.ui.controls.popuptext;

/// <summary>
/// A popup beside a control: a click on that opens it, the next one closes it, as does a click anywhere else. Of each kind
/// one is open at a time.
/// </summary>
public abstract class ClickPopup<TView> : Popup<TView>, IClickPopup where TView : PopupView
{
    private const float SCALE_UNDER_POINTER = 1.05f;

    private readonly bool _needScaleClickObject;

    protected ClickPopup(IZephObject? clickObject, bool needScaleClickObject, Align align, bool autoUpdate, float showDelay) : base(align, autoUpdate, showDelay)
    {
        (this.clickObject, _needScaleClickObject) = (clickObject, needScaleClickObject);
        if (clickObject == null)
            return;
        clickObject.onMouseClick += OverObject_onMouseClick;
        if (!needScaleClickObject)
            return;
        clickObject.onMouseOver += OverObject_onMouseOver;
        clickObject.onMouseOut += OverObject_onMouseOut;
    }

    public IZephObject? clickObject { get; private set; }

    /// <summary>Whether the popup follows its control.</summary>
    protected virtual bool followsControl => true;

    /// <summary>Closes the popup of this kind that is open.</summary>
    public static void hideActive() => PopupsInFront.instance.hide(typeof(TView));

    public void initPopup() => container ??= UIContext.popups;

    public override void show()
    {
        if (_currentView != null || !isActive || container == null)
            return;
        PopupsInFront.instance.open(typeof(TView), this);
        base.show();
    }

    public override void destroy()
    {
        base.destroy();
        if (clickObject == null)
            return;
        clickObject.onMouseClick -= OverObject_onMouseClick;
        if (_needScaleClickObject)
        {
            clickObject.onMouseOver -= OverObject_onMouseOver;
            clickObject.onMouseOut -= OverObject_onMouseOut;
        }
        clickObject = null;
    }

    protected override void place(TView view)
    {
        if (clickObject == null || isDisplayed && !followsControl)
            return;
        var (x, y, _) = clickObject.getWorldPosition();
        PopupPlace.beside(view, x, y, align);
    }

    private void OverObject_onMouseClick(IZephObject clicked, float x, float y)
    {
        if (isDisplayed)
            hide();
        else
            show();
    }

    private void OverObject_onMouseOver(IZephObject over) => clickObject?.setScale(SCALE_UNDER_POINTER, SCALE_UNDER_POINTER, SCALE_UNDER_POINTER);
    private void OverObject_onMouseOut(IZephObject left) => clickObject?.setScale(1, 1, 1);
}
