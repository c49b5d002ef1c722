namespace engine.core.ui.windows.bases;

// The show and hide animations, and how a window goes.
public abstract partial class UIWindow
{
    /// <summary>No hide animation takes longer; whatever became of it, the window is gone by then.</summary>
    private const float LONGEST_HIDING = 3;

    private bool _isShowing;
    private bool _isEnding;
    private ZephTween? _hiding;

    /// <summary>The window is gone, or never came, and everybody has heard: it may be shown again.</summary>
    internal event Action<UIWindow>? onGone;

    /// <summary>Neither loading nor coming or going.</summary>
    public virtual bool isStill => !_isLoading && !_isShowing && !isLeaving && !ZephTween.isTweening(view);

    /// <summary>Closes without the hide animation.</summary>
    protected bool ignoreCloseAnimation { get; set; }

    /// <summary>On its way out, its last events included.</summary>
    internal bool isLeaving => isClosing || _isEnding;

    protected virtual ParametersCollection showAnimationParameters => new() { ["loadedView"] = view, ["shadow"] = shadow?.view };

    /// <summary>An override ends with <see cref="finishShowing"/>.</summary>
    protected virtual void executeShowAnimation() =>
        GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_WINDOW_SHOW, 0, showAnimationParameters).start(view, finishShowing);

    /// <summary>The show animation is over. Later calls for the same showing do nothing.</summary>
    protected void finishShowing()
    {
        if (!_isShowing)
            return;
        _isShowing = false;
        onWindowAddToScene();
    }

    /// <summary>Once per showing, when the window stands still.</summary>
    protected virtual void onWindowAddToScene()
    {
        _isShowing = false;
        GameEventManager.instance.dispatchWindowOpened(new WindowEventArgs(windowName), this);
        executeWhenAddToScene?.Invoke();
        onAddedToSceneHandlerAndCompeteShowAnimation?.Invoke(this);
        GameContext.gameManager?.taskManager?.generateFakeEventAction("open_window", windowName);
    }

    // ---- closing ----

    /// <param name="caller">The button that was clicked; none closes silently.</param>
    public virtual void closeWindow(IZephObject? caller = null)
    {
        if (!isOpened || isClosing)
            return;
        finishShowing();
        if (!isOpened || isClosing)
            return; // somebody closed it when it reported to be open
        if (caller != null && needPlaySoundClose && soundClose is { } sound)
            GameContext.sound?.playSound(sound);
        destroyBugReportButton();
        processHideWindow();
    }

    internal void closeAtOnce()
    {
        ignoreCloseAnimation = true;
        closeWindow();
        onWindowHideComplete();
    }

    /// <summary>For close buttons.</summary>
    public void closeWindowHandler(IZephObject clickedObject, float x, float y) => closeWindow(clickedObject);

    /// <summary>
    /// Once per showing, however the window is closed, while its lists and icons still stand in their places. What
    /// closing does in the game belongs here.
    /// </summary>
    protected virtual void onWindowClosing()
    {
    }

    /// <summary>The window is hidden.</summary>
    protected virtual void onWindowRemoveFromScene()
    {
    }

    private void processHideWindow()
    {
        isClosing = true;
        // No click may reach what is going away.
        UIContext.inputLock.take(this);
        CallbackGuard.call(onWindowClosing);
        ZephTween.killAllOf(view);
        executeHideAnimation();
        // A tween that something else ends tells nobody but those who asked, and the interface waits for the end.
        if (isClosing)
            _hiding = ZephTween.to(view, _ => stayDark(), LONGEST_HIDING, onWindowHideComplete, 0, onWindowHideComplete);
    }

    /// <summary>The window that comes back is as dark behind. Whether one does shows only later: where all close together, this one is the first.</summary>
    private void stayDark()
    {
        if (needHideOtherWindowsOnShow && GameContext.windowsManager.openedWindows.Exists(static window => !window.isLeaving && !window.windowRoot.active))
            shadow?.view.alpha = 1;
    }

    /// <summary>An override ends with <see cref="onWindowHideComplete"/>.</summary>
    protected virtual void executeHideAnimation()
    {
        if (withAnimation && !ignoreCloseAnimation)
            GameContext.animationFactory.getAnimation(AnimationFactory.TYPE_WINDOW_HIDE, 0, showAnimationParameters).start(view, onWindowHideComplete);
        else
            onWindowHideComplete();
    }

    protected void onWindowHideComplete()
    {
        if (!isClosing)
            return;
        if (_hiding is { } hiding)
        {
            hiding.needtoKill = true;
            hiding.onCancel = null;
            _hiding = null;
        }
        _isEnding = true;
        windowRoot.hideAndUseVirtualNullParent();
        isFree = true;
        isOpened = isClosing = false;
        // One listener that fails must not keep the others from hearing, or the interface from taking input.
        CallbackGuard.call(executeWhenRemoveFromScene);
        CallbackGuard.call(onWindowRemoveFromScene);
        CallbackGuard.call(onRemoveFromSceneHandler, this);
        CallbackGuard.call(() => GameEventManager.instance.dispatchWindowClosed(new WindowEventArgs(windowName), this));
        UIContext.inputLock.release(this);
        _isEnding = false;
        onGone?.Invoke(this);
    }
}
