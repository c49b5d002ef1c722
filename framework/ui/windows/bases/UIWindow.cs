using engine.core.managers.drop;
using engine.core.ui.managers;
using engine.core.ui.managers.queue;

namespace engine.core.ui.windows.bases;

/// <summary>
/// Every window of the game. It names itself and its layout and overrides the hooks of its life: once
/// <see cref="preinitWindowResources"/> and <see cref="initWindowResources"/>, at each showing
/// <see cref="initBeforeShow"/> and <see cref="onRefreshWindow"/>, at its end <see cref="onWindowClosing"/> and
/// <see cref="onWindowRemoveFromScene"/>. Fields with <see cref="ElementAttribute"/> hold the elements of its layout from the
/// first hook on. Windows are kept and shown again; <c>WindowsManager</c> does both.
/// </summary>
public abstract partial class UIWindow : IParentPanel
{
    protected internal static Logger logger => Log.getLogger(LogTag.UI);

    private bool _isLoading;
    private bool _showWhenLoaded;
    private bool _preinitWhenLoaded;
    private bool _preinitialized;
    private bool _isRefreshing;
    private bool _refreshAgain;
    private string? _layoutPath;

    protected UIWindow()
    {
        windowRoot = GameContext.gameObjectProvider.createUIEmpty(windowName + "Root");
        windowRoot.active = false;
        view = GameContext.gameObjectProvider.createUIEmpty("LoadedViewRoot");
        view.active = false;
    }

    /// <summary>The layout of a window that was to be shown could not be loaded.</summary>
    public event Action<UIWindow>? onErrorOnOpening;

    /// <summary>It is on screen, and its show animation begins.</summary>
    public event Action<UIWindow>? onAddedToSceneHandler;
    public event Action<UIWindow>? onAddedToSceneHandlerAndCompeteShowAnimation;
    public event Action<UIWindow>? onRemoveFromSceneHandler;
    public event Action<UIWindow>? onRefreshHandler;

    /// <summary>A preload has ended, well or not.</summary>
    public event Action? onPreinitialized;
    public event Action? executeWhenRemoveFromScene;
    public event Action? executeWhenAddToScene;

    // ---- what a window says of itself ----

    /// <summary>That of its class, as a rule. It is read before the constructor of the subclass has run, so another one has to be a constant.</summary>
    public virtual string windowName => GetType().Name;

    /// <summary>The layout file, by convention "windows/" + window name + ".json".</summary>
    public virtual string resourcePath => $"windows/{windowName}.json";

    /// <summary>Its place in the queue; a window of <see cref="WindowsPriorities.Default"/> doesn't queue.</summary>
    public virtual int windowDisplayPriority => (int)WindowsPriorities.Default;

    /// <summary>Opens at once whatever else is open.</summary>
    public virtual bool needForcedDisplay => windowDisplayPriority == (int)WindowsPriorities.Default;

    /// <summary>Asked for while it is in use, the window itself takes the new parameters; otherwise a second one opens.</summary>
    public virtual bool cacheable => true;

    /// <summary>The waiting spinner turns while its layout loads.</summary>
    public virtual bool showLoadingProgress => true;
    public virtual bool withAnimation => true;

    /// <summary>The map takes no input while it is open.</summary>
    public virtual bool needDisableFieldOnShow => true;
    public virtual bool needDisableGuiOnShow => true;
    public virtual bool needHideGuiOnShow => true;

    /// <summary>Windows beneath it take no input.</summary>
    public virtual bool needDeactivateWindows => true;

    /// <summary>Windows beneath it are not shown, but for those of <see cref="hideWindowsExclusionNames"/>.</summary>
    public virtual bool needHideOtherWindowsOnShow => false;
    public virtual List<string> hideWindowsExclusionNames => [];
    public virtual bool needCloseWindowOnShadowClick => false;

    /// <summary>
    /// Opens it again as the player had it, when a new level or a game that was loaded anew has swept it away. None when it is about
    /// something that can't be found again.
    /// </summary>
    public virtual Action? wayBack => WayBack.to(registryName ?? windowName, parameters);

    /// <summary>Escape and the back button may close it.</summary>
    public virtual bool canHideOnEsp => true;
    public virtual SoundEntity? soundOpen => Sounds.windowOpen;
    public virtual SoundEntity? soundClose => Sounds.windowClose;
    public virtual bool needPlaySoundClose => true;

    /// <summary>What is left of the music's volume while the open sound plays.</summary>
    public virtual float muteMusic => 0.8f;
    public virtual IZephObject windowRootLayer => UIContext.window;

    /// <summary>How rewards fly out of this window.</summary>
    public virtual DropParams dropParams { get; } = new();

    /// <summary>For something that flies over the window, as a reward or a loss.</summary>
    protected static DropParams getWindowVisualParams(IZephObject? from, IZephObject? to, Vec3? startSize, Vec3? endSize) =>
        DropHelper.getWindowVisualParams(from, to, startSize, endSize, visualizeNegative: true, simulataneousDrop: true);

    // ---- its state ----

    /// <summary>Everything of the window: the shadow, and <see cref="view"/> over it.</summary>
    public IZephObject windowRoot { get; }

    /// <summary>Holds the layout; the show and hide animations move it.</summary>
    public IZephObject view { get; protected set; }

    /// <summary>The layout, there from <see cref="preinitWindowResources"/> on.</summary>
    public IZephObject loadedView { get; protected set; } = null!;
    public bool isLoaded => loadedView is not null;

    /// <summary>Nobody uses it: it was only preloaded, or has closed.</summary>
    public bool isFree { get; protected set; }

    /// <summary>It has been filled, and knows its elements.</summary>
    public bool isInitialized { get; private set; }

    /// <summary>On screen, the hide animation included.</summary>
    public bool isOpened { get; protected set; }
    public bool isClosing { get; protected set; }
    public virtual bool isActive => windowRoot.enable;
    public virtual IZephObject? resourceView => loadedView;

    /// <summary>The map object that the window is about: the parameter "target".</summary>
    public ObjectBase? target { get; protected set; }
    public ParametersCollection? parameters { get; protected set; }

    /// <summary>The name under which the window was made, which a few report differently.</summary>
    internal string? registryName { get; set; }

    /// <summary>Made for a request that has not been served yet.</summary>
    internal bool isNew { get; set; }

    /// <summary>It wears what it would wear now. One that was loaded for another place or season stays there.</summary>
    internal bool isDressed => _layoutPath is null || _layoutPath == resourcePath;

    /// <summary>Nobody has asked for it: while its layout loads, the player may open something else.</summary>
    internal bool letsOthersPass { get; set; }

    internal bool isNamed(string name) => registryName == name || windowName == name;

    // ---- the hooks ----

    /// <summary>Once, when the layout stands: find elements, make lists and buttons. Runs during loading for preloaded windows.</summary>
    protected virtual void preinitWindowResources()
    {
    }

    /// <summary>Once, at the first showing.</summary>
    protected virtual void initWindowResources()
    {
    }

    /// <summary>Before each showing, and when the open window gets new parameters.</summary>
    protected virtual void initBeforeShow() => loadBugReportButton();

    /// <summary>Writes the present state into the window: at each showing and whenever something has changed.</summary>
    protected virtual void onRefreshWindow()
    {
    }

    /// <summary>
    /// It was called off or could not be opened. What its closing would have done in the game belongs here, too; whoever waits for
    /// it reads <see cref="parameters"/>, since the layout may not be there.
    /// </summary>
    protected virtual void onNeverShown()
    {
    }

    /// <summary>The game is loaded anew: forget what is half done.</summary>
    public virtual void onReload()
    {
    }

    // ---- showing ----

    internal void showWindow(ParametersCollection? parameters)
    {
        takeParameters(parameters);
        isFree = letsOthersPass = false;
        if (isLoaded)
        {
            processShowWindow();
            return;
        }
        _showWhenLoaded = true;
        load();
    }

    /// <summary>It was no longer wanted before it was there. Its layout is kept for the next time.</summary>
    internal void cancelShow()
    {
        _showWhenLoaded = letsOthersPass = false;
        endUnshown(false);
    }

    /// <summary>It was ready before its turn had come.</summary>
    internal void stopWaiting()
    {
        letsOthersPass = false;
        if (!_showWhenLoaded || _isLoading)
            return;
        _showWhenLoaded = false;
        processShowWindow();
    }

    internal void leaveFree() => isFree = true;

    /// <summary>Beginning and end are told in pairs: the map counts them.</summary>
    private void endUnshown(bool hasBegun)
    {
        isFree = true;
        if (!hasBegun)
            GameEventManager.instance.dispatchWindowOpeningStarted(new WindowEventArgs(windowName), this);
        CallbackGuard.call(onNeverShown);
        CallbackGuard.call(() => GameEventManager.instance.dispatchWindowClosed(new WindowEventArgs(windowName), this));
        onGone?.Invoke(this);
    }

    /// <summary>The latest request counts, also while the layout still loads.</summary>
    internal void takeParameters(ParametersCollection? parameters)
    {
        this.parameters = parameters;
        if (parameters != null && parameters.TryGetValue("target", out object? about))
            target = about as ObjectBase;
    }

    internal void updateShowWindow(ParametersCollection? parameters)
    {
        bool anyGiven = parameters != null || this.parameters != null;
        takeParameters(parameters);
        if (anyGiven)
            initBeforeShow();
        refreshWindow();
    }

    internal void preInitWindow()
    {
        if (isLoaded)
        {
            onPreinitialized?.Invoke();
            return;
        }
        _preinitWhenLoaded = true;
        load();
    }

    /// <summary>May be called during a refresh: it then runs once more.</summary>
    public void refreshWindow()
    {
        if (_isRefreshing)
        {
            _refreshAgain = true;
            return;
        }
        _isRefreshing = true;
        try
        {
            // A window that changes at every refresh what it shows must not hold the frame.
            for (int turns = 0; turns == 0 || (_refreshAgain && turns < 5); turns++)
            {
                _refreshAgain = false;
                onRefreshWindow();
                onRefreshHandler?.Invoke(this);
            }
        }
        finally
        {
            _isRefreshing = false;
        }
    }

    // A preload and a showing that meet share one load.
    private void load()
    {
        if (_isLoading)
            return;
        _isLoading = true;
        _layoutPath = resourcePath;
        var outcome = new Outcome<bool>(_ => onLoaded(), _ => onLoadFailed());
        outcome.run(() => GameContext.windowsManager.guiBuildManager.loadGuiView(
            windowName, ResourcePaths.getGuiUrl(_layoutPath), layout => outcome.run(() =>
            {
                takeLayout(layout);
                outcome.succeed(true);
            }),
            () => outcome.fail("")));
    }

    private void takeLayout(IZephObject layout)
    {
        ElementField.fill(this, layout);
        loadedView = layout;
        addShadowBack();
        windowRoot.addChild(view);
        view.addChild(layout);
        view.active = true;
    }

    private void onLoaded()
    {
        _isLoading = false;
        bool isPreload = _preinitWhenLoaded;
        bool isShow = _showWhenLoaded;
        _preinitWhenLoaded = _showWhenLoaded = false;
        if (isPreload)
        {
            isFree = !isShow;
            // A window that fails here is tried again when it is shown, and doesn't hold up the loading of the game.
            CallbackGuard.call(preinitOnce);
        }
        if (isShow && letsOthersPass && GameContext.windowsManager.activeWindow != null)
        {
            _showWhenLoaded = true;
            GameContext.windowsManager.wait(this);
        }
        else if (isShow)
        {
            letsOthersPass = false;
            processShowWindow();
        }
        if (isPreload)
            onPreinitialized?.Invoke();
    }

    private void onLoadFailed()
    {
        _isLoading = false;
        bool isPreload = _preinitWhenLoaded;
        bool isShow = _showWhenLoaded;
        _preinitWhenLoaded = _showWhenLoaded = false;
        if (isShow)
        {
            onErrorOnOpening?.Invoke(this);
            endUnshown(false);
        }
        if (isPreload)
            onPreinitialized?.Invoke();
    }

    private void preinitOnce()
    {
        if (_preinitialized)
            return;
        preinitWindowResources();
        _preinitialized = true;
    }

    private void processShowWindow()
    {
        finishShowing(); // of a former request, when the window is shown over again
        if (!isOpened)
            GameEventManager.instance.dispatchWindowOpeningStarted(new WindowEventArgs(windowName), this);
        addShadowBack();
        if (!prepare())
            return;
        windowRootLayer.addChildAtTop(windowRoot);
        alignWindowPosition();
        windowRoot.active = true;
        windowRoot.showAndRemoveVirtualNullParent();
        loadedView.active = true;
        isOpened = true;
        if (soundOpen is { } sound)
            GameContext.sound?.playSound(sound, 0, muteMusic);
        _isShowing = true;
        onAddedToSceneHandler?.Invoke(this);
        if (!_isShowing)
            return; // a listener has closed it again
        if (withAnimation)
            executeShowAnimation();
        else
            finishShowing();
    }

    // A window that fails here must not leave the map without input and the spinner turning.
    private bool prepare()
    {
        try
        {
            preinitOnce();
            if (!isInitialized)
            {
                initWindowResources();
                initPlatformDependecies();
                isInitialized = true;
            }
            initBeforeShow();
            refreshWindow();
            return true;
        }
        catch (Exception error)
        {
            logger.critical($"{windowName} could not be opened: {error}");
            onErrorOnOpening?.Invoke(this);
            if (!isOpened)
                endUnshown(true);
            return false;
        }
    }

    /// <summary>Places the window; also when the screen has changed its size.</summary>
    public virtual void alignWindowPosition()
    {
        (windowRoot.x, windowRoot.y) = (0, 0);
        if (shadow is { active: true })
            stretchShadow();
        alignBugReportButton();
        _screenFrame?.align();
    }

    // ---- among other windows ----

    public virtual void activate() => windowRoot.enable = true;

    public virtual void deactivate(UIWindow? newActiveWindow) => windowRoot.enable = false;

    /// <summary>Shows another window. One that lies beneath is seen when this one has gone.</summary>
    protected void leadTo(string windowName, ParametersCollection parameters)
    {
        bool isBeneath = GameContext.windowsManager.getOpenedWindowInstance(windowName) != null;
        GameContext.windowsManager.windowProvider.showWindow(windowName, parameters);
        if (isBeneath)
            closeWindow();
    }

    /// <summary>Another window hides this one, or no longer does.</summary>
    public virtual void changeVisibilityForWindowView(bool visible) => windowRoot.active = visible;
}
