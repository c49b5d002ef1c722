namespace engine.core.ui.controls.popuptext;

/// <summary>A text that appears beside the pointer while that rests on an object, and goes with it.</summary>
public abstract class PopupText : Popup<PopupTextView>
{
    private const float TOUCH_SCREEN_POPUP_DELAY = 0.8f;

    private readonly bool _fixedShow;
    private readonly Func<string>? _getText;
    private IZephObject? overObject;
    private string? _text;

    /// <summary>Without an object to rest on: it is there while it is subscribed.</summary>
    protected PopupText(Func<string>? getText, Align align, bool autoUpdate, float showDelay) : this(null, getText, align, autoUpdate, showDelay)
    {
    }

    protected PopupText(IZephObject? overObject, Func<string>? getText, Align align, bool autoUpdate, float showDelay)
        : this(overObject, align, autoUpdate, showDelay) => _getText = getText;

    protected PopupText(IZephObject? overObject, string? text, Align align, float showDelay) : this(overObject, align, false, showDelay) => _text = text;

    private PopupText(IZephObject? overObject, Align align, bool autoUpdate, float showDelay) : base(align, autoUpdate, showDelay)
    {
        if (GameContext.userInputProvider?.isTouchSupported == true)
            _showDelay = TOUCH_SCREEN_POPUP_DELAY;
        this.overObject = overObject;
        _fixedShow = overObject == null;
        if (overObject == null)
            return;
        overObject.onMouseOver += OverObject_onMouseOver;
        overObject.onMouseOut += OverObject_onMouseOut;
    }

    /// <summary>An empty bubble tells nobody anything.</summary>
    protected override bool hasContent => !string.IsNullOrEmpty(_text);

    protected override bool hasControl => _fixedShow || (overObject is { mouseEnabled: true } control && control.isInSight());

    /// <summary>All popup texts stand in the layer for popups, whatever the caller names.</summary>
    public void attachPopup(IZephObject? container) => this.container ??= UIContext.popups;

    public override void destroy()
    {
        base.destroy();
        if (overObject == null)
            return;
        overObject.onMouseOver -= OverObject_onMouseOver;
        overObject.onMouseOut -= OverObject_onMouseOut;
        overObject = null;
    }

    protected abstract PopupTextView getFreePopupView();

    protected sealed override PopupTextView takeView() => getFreePopupView();
    protected override PopupTextView createView() => GameContext.popupsController.createTextPopupView();

    /// <summary>Things without a description leave empty lines at the end.</summary>
    protected override void fill(PopupTextView view) => view.setText(_text?.TrimEnd());

    protected override void readContent()
    {
        if (_getText != null)
            _text = _getText();
    }

    protected override void place(PopupTextView view)
    {
        var input = GameContext.userInputProvider;
        if (input.isTouchSupported)
            PopupPlace.besideFinger(view);
        else
            PopupPlace.beside(view, input.mousePosition.x, input.mousePosition.y, align);
    }

    protected override void activated()
    {
        if (_fixedShow)
            show();
    }

    private void OverObject_onMouseOver(IZephObject over) => show();

    /// <summary>
    /// A window that is refreshed hides its pieces and shows most of them again at once, and the pointer hasn't moved. What is still hidden
    /// in the next frame has gone.
    /// </summary>
    private void OverObject_onMouseOut(IZephObject left)
    {
        if (left.isInSight())
            hide();
    }
}
