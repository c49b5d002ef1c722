namespace engine.core.ui.controls.popuptext;

/// <summary>
/// What all popups have in common: they wait a moment out of sight, then stand where they belong, all of them on the screen.
/// Views are built once; those that aren't needed wait for the next popup of their kind.
/// </summary>
public abstract class Popup<TView> where TView : PopupView
{
    /// <summary>Where a view waits unseen.</summary>
    private const float HIDDEN_TOOLTIP_Y = 5000;
    private const float SHORTEST_DELAY = 0.1f;

    private readonly bool _autoUpdate;
    private float _showTimeout;

    protected Popup(Align align, bool autoUpdate, float showDelay)
    {
        this.align = align;
        _autoUpdate = autoUpdate;
        _showDelay = Math.Max(showDelay, SHORTEST_DELAY);
    }

    public bool isActive { get; private set; } = true;

    /// <summary>The popup can be seen: it has waited, and has its place.</summary>
    public bool isDisplayed => _currentView is { } shown && Math.Abs(Math.Abs(shown.view.y) - HIDDEN_TOOLTIP_Y) >= 0.00001f;

    /// <summary>Views that are free, the last one first.</summary>
    protected static Stack<TView> popupsCache => GameRoot.single<Cache>().views;

    protected Align align { get; }
    protected float _showDelay { get; set; }
    protected IZephObject? container { get; set; }
    protected TView? _currentView { get; private set; }

    /// <summary>Somebody tapped to see it, and didn't only rest there.</summary>
    protected bool isAskedFor { get; private set; }

    /// <summary>Whether there is anything to show.</summary>
    protected abstract bool hasContent { get; }

    /// <summary>Whether what it belongs to is still there.</summary>
    protected virtual bool hasControl => true;

    public static void clearCache() => popupsCache.Clear();

    public void subscribe()
    {
        if (isActive)
            return;
        isActive = true;
        activated();
    }

    public void unSubscribe()
    {
        if (!isActive)
            return;
        isActive = false;
        hide();
    }

    public virtual void show()
    {
        if (_currentView != null || !isActive || container == null || takeView() is not { } taken)
            return;
        _currentView = taken;
        taken.view.setPosition(0, HIDDEN_TOOLTIP_Y, 0);
        taken.view.active = true;
        container.addChild(taken.view);
        if (_autoUpdate)
            GlobalCountDownTimer.instance.addMeOnTick(this, onSecond);
        readContent();
        GameContext.framesListener.onUpdate += onFrame;
    }

    /// <summary>Whoever asks for it doesn't have to wait.</summary>
    public void showAtOnce()
    {
        show();
        isAskedFor = _currentView != null;
        _showTimeout = _showDelay;
    }

    public void hide()
    {
        if (_currentView is not { } shown)
            return;
        _currentView = null;
        isAskedFor = false;
        _showTimeout = 0;
        GameContext.framesListener.onUpdate -= onFrame;
        if (_autoUpdate)
            GlobalCountDownTimer.instance.removeMeFromTick(this, onSecond);
        ZephTween.killAllOf(shown);
        shown.view.parent?.removeChild(shown.view);
        shown.view.active = false;
        popupsCache.Push(shown);
    }

    /// <summary>Takes over from another popup about the same: what is shown, or waits to be, goes on.</summary>
    public void replace(Popup<TView> former)
    {
        bool wasOpen = former._currentView != null;
        float waited = former.isDisplayed ? _showDelay : former._showTimeout;
        bool wasAskedFor = former.isAskedFor;
        former.destroy();
        if (!wasOpen)
            return;
        show();
        isAskedFor = wasAskedFor;
        _showTimeout = waited;
        onUpdate(0);
    }

    public virtual void destroy()
    {
        hide();
        container = null;
    }

    /// <summary>A new view, when none is free.</summary>
    protected abstract TView? createView();

    protected virtual TView? takeView() => popupsCache.TryPop(out var free) ? free : createView();

    /// <summary>Asks whoever knows what to show now.</summary>
    protected abstract void readContent();

    protected abstract void fill(TView view);

    /// <summary>Puts the filled view where it belongs.</summary>
    protected abstract void place(TView view);

    protected virtual void activated() => show();

    private void onSecond(GameFrameTimer timer) => readContent();

    private void onFrame(float deltaTime)
    {
        if (hasControl)
            onUpdate(deltaTime);
        else
            hide();
    }

    private void onUpdate(float deltaTime)
    {
        if (_currentView is not { isInitialized: true } shown)
            return;
        if (!hasContent)
        {
            shown.view.setPosition(0, HIDDEN_TOOLTIP_Y, 0);
            _showTimeout = 0;
            return;
        }
        fill(shown);
        if (_showTimeout < _showDelay)
            _showTimeout += deltaTime;
        else
            place(shown);
    }

    private sealed class Cache
    {
        public readonly Stack<TView> views = [];
    }
}
