using engine.core.managers.location;
using engine.core.ui.managers.queue;
using engine.core.ui.windows;

namespace engine.core.ui.managers;

/// <summary>
/// Turns the wish to see a window into a window on screen. Windows are made once and kept; one that is asked for again
/// while it loads, closes or is open takes the latest parameters. Windows with a priority wait until the screen is free, and
/// each request for one has a showing of its own.
/// </summary>
public partial class WindowsManager : IReloadable
{
    /// <summary>Set among the parameters with which a window was made.</summary>
    public const string IS_NEW_WINDOW = "is_new_window_flag";

    private readonly WindowsShowQueue _queue = new();
    private readonly List<UIWindow> _pool = [];

    /// <summary>On their way to the screen: their layouts load.</summary>
    private readonly List<UIWindow> _loadingWindows = [];

    /// <summary>Those among them that show the spinner.</summary>
    private readonly List<UIWindow> _realLadingWindows = [];

    /// <summary>What closing windows are to be shown with when they are gone.</summary>
    private readonly Dictionary<UIWindow, ParametersCollection?> _askedWhileLeaving = [];
    private bool isManagerActive;

    public WindowsManager() => GameRoot.onlyOne<WindowsManager>();

    public static WindowsManager instance => GameRoot.single<WindowsManager>();

    private static Logger logger => Log.getLogger(LogTag.UI);

    public GuiBuildManager guiBuildManager { get; set; } = null!;
    public WindowProvider windowProvider { get; set; } = null!;

    /// <summary>From bottom to top; the last one is the active window.</summary>
    public List<UIWindow> openedWindows { get; } = [];
    public UIWindow? activeWindow => openedWindows.Count > 0 ? openedWindows[^1] : null;
    public bool needHideGui => openedWindows.Any(window => window.needHideGuiOnShow);

    /// <summary>The priority of the bottom window; -1 when none is open.</summary>
    public int firstOpenedPriority => openedWindows.Count > 0 ? openedWindows[0].windowDisplayPriority : (int)WindowsPriorities.Undefined;

    /// <summary>On screen, or on its way there.</summary>
    public bool isAnyAskedFor => openedWindows.Count > 0 || _loadingWindows.Count > 0 || !_queue.isEmpty;

    public List<string> openedOrOpeningWindowNames =>
        [.. _queue.windows.Concat(_loadingWindows).Concat(openedWindows).Select(window => window.windowName).Distinct()];

    public void init(WindowProvider winProvider)
    {
        guiBuildManager = new GuiBuildManager();
        windowProvider = winProvider;
        GameContext.resolutionProvider.onResize += updatePositions; // from the loader on, long before there is a scene
        var events = GameEventManager.instance;
        events.OnOpenWindow += args => showWindow(args.windowName, args.parameters);
        events.OnWindowClose += args => closeAllOfType(args.windowName);
    }

    // ---- asking for a window ----

    public void showWindow(string windowName, ParametersCollection? parameters = null)
    {
        dropTool();
        var window = getFreeWindow(windowName) ?? create(windowName) ?? throw new InvalidOperationException(
            $"Could not create window for window type {windowName}. Please check that you have registered window class in WindowProvider.");
        if (!window.isLeaving && openedWindows.Contains(window))
        {
            logger.info("will not show, already is active:" + windowName);
            window.updateShowWindow(parameters);
        }
        else
        {
            tryOpenWindow(window, parameters);
        }
    }

    /// <summary>The window under a name that a request may use, or none.</summary>
    public UIWindow? getFreeWindow(string windowName)
    {
        // A name is first of all the one under which the window was made.
        return _pool.Find(window => window.registryName == windowName && isUsable(window)) ??
            _pool.Find(window => window.windowName == windowName && isUsable(window));

        bool isUsable(UIWindow window) => window.isDressed && (window.cacheable || (window.isFree && !_askedWhileLeaving.ContainsKey(window)));
    }

    private UIWindow? create(string windowName)
    {
        if (windowProvider.GetInstanceByName(windowName) is not { } window)
            return null;
        logger.info("create new window " + windowName);
        (window.registryName, window.isNew) = (windowName, true);
        window.onErrorOnOpening += onErrorOnOpening;
        window.onAddedToSceneHandler += OnAddedToSceneHandler;
        window.onRemoveFromSceneHandler += OnRemoveFromSceneHandler;
        window.onGone += onGone;
        _pool.Add(window);
        return window;
    }

    /// <summary>A window takes the tool out of the player's hand.</summary>
    private static void dropTool()
    {
        if (GameContext.gameManager?.tutorManager is { isCompletedBaseTutor: true } && GameContext.world?.actionManager is { } tools)
            tools.setDefaultAction();
    }

    // ---- opening ----

    private static bool mayOpenAtOnce(UIWindow window) =>
        window.needForcedDisplay || GameContext.gameManager?.tutorManager is { tutorIsActive: true, isLoaded: true };

    private void tryOpenWindow(UIWindow window, ParametersCollection? parameters)
    {
        var request = new WindowQueueEntity(window, parameters);
        if (!mayOpenAtOnce(window))
        {
            if (_queue.alreadyExist(request))
                window.leaveFree(); // it may have been made for this request
            else
                _queue.push(request);
            tryOpenWindowsFromWaitList(false);
            return;
        }
        if (LocationManager.isUnderWay && !isForTheWay(window))
        {
            logger.info("on the way, will show at home: " + window.windowName);
            window.leaveFree(); // it may have been made for this request
            string name = window.registryName!;
            Greetings.instance.showAtHome(name, WayBack.to(name, parameters, wasOpen: false) ?? (() => showWindow(name, parameters)));
            return;
        }
        _queue.removeAll(waiting => waiting.window == window && waiting.Equals(request));
        if (window.isLeaving)
        {
            _askedWhileLeaving[window] = parameters;
        }
        else if (_loadingWindows.Contains(window))
        {
            logger.info("window is loading now... :" + window.windowName);
            window.takeParameters(parameters);
            window.stopWaiting();
        }
        else
        {
            openWindow(window, parameters);
        }
    }

    private void openWindow(UIWindow window, ParametersCollection? parameters)
    {
        if (window.isNew)
        {
            window.isNew = false;
            parameters ??= [];
            parameters[IS_NEW_WINDOW] = true;
        }
        if (!window.isLoaded)
        {
            _loadingWindows.Add(window);
            if (window.showLoadingProgress)
            {
                _realLadingWindows.Add(window);
                SceneGameProgressManager.instance.showProgress(window);
            }
        }
        Analytics.trackWindowOpen(window.windowName, "open");
        window.activate();
        window.showWindow(parameters);
    }

    /// <summary>Opens the next windows that wait, as far as they may.</summary>
    /// <param name="forcedOpen">Also while rewards are flying.</param>
    public void tryOpenWindowsFromWaitList(bool forcedOpen)
    {
        while (canOpenWindowFromQueue(forcedOpen) && _queue.peek() is { window.isLeaving: false } next && !_loadingWindows.Contains(next.window))
        {
            _queue.pop();
            openWindow(next.window, next.parameters);
            if (next.window.windowDisplayPriority != (int)WindowsPriorities.Default)
                return;
            forcedOpen = false;
        }
    }

    private bool canOpenWindowFromQueue(bool forcedOpen)
    {
        if (!isManagerActive || (!forcedOpen && GameContext.gameManager?.dropManager is { dropInProgress: true }))
            return false;
        return _queue.isNotDefaultsEmpty || (openedWindows.Count == 0 && _realLadingWindows.Count == 0);
    }

    public void startDisplayingWindows()
    {
        if (isManagerActive)
            return;
        isManagerActive = true;
        tryOpenWindowsFromWaitList(false);
    }

    /// <summary>Windows with a priority wait from now on.</summary>
    public void stopDisplayingWindows() => isManagerActive = false;

    // ---- what windows report ----

    private void OnAddedToSceneHandler(UIWindow window)
    {
        if (openedWindows.Contains(window))
            return;
        removeFromLoading(window);
        openedWindows.Add(window);
        if (window.needDeactivateWindows)
        {
            GameContext.uiSettings?.keepWritten(); // Escape is meant for the new one
            // The one right beneath stays awake; the shadow of the new one covers it.
            for (int i = 0; i < openedWindows.Count - 2; i++)
                openedWindows[i].deactivate(window);
        }
        if (window.needHideOtherWindowsOnShow)
            setVisibleForAll(false, window);
        coverTitles();
        if (window.windowDisplayPriority == (int)WindowsPriorities.Default)
            tryOpenWindowsFromWaitList(false);
    }

    private void OnRemoveFromSceneHandler(UIWindow window)
    {
        int place = openedWindows.IndexOf(window);
        if (place >= 0)
        {
            openedWindows.RemoveAt(place);
            window.coverTitle([]);
            coverTitles();
            if (openedWindows.Count == 0)
                GameEventManager.instance.dispatchOnAllWindowsClosed();
        }
        removeFromLoading(window);
        activeWindow?.activate();
        if (window.needHideOtherWindowsOnShow && GameContext.gameManager?.dialogManager is not { currentDialogInProgress: true })
            setVisibleForAll(true, window);
        tryOpenWindowsFromWaitList(false);
    }

    private void coverTitles()
    {
        for (int i = 0; i < openedWindows.Count; i++)
            openedWindows[i].coverTitle(openedWindows.Skip(i + 1));
    }

    private void onErrorOnOpening(UIWindow window) => removeFromLoading(window);

    private void onGone(UIWindow window)
    {
        if (_askedWhileLeaving.Remove(window, out var parameters))
            tryOpenWindow(window, parameters);
        tryOpenWindowsFromWaitList(false);
    }

    private void removeFromLoading(UIWindow window)
    {
        _loadingWindows.Remove(window);
        removeProgress(window);
    }

    private void removeProgress(UIWindow window)
    {
        if (_realLadingWindows.Remove(window))
            SceneGameProgressManager.instance.hideProgress(window);
    }

    private void setVisibleForAll(bool visible, UIWindow invoker)
    {
        for (int i = openedWindows.Count - 1; i >= 0; i--)
        {
            var window = openedWindows[i];
            // What a window further up still hides stays hidden.
            if (isHiddenBy(invoker, window) && !(visible && openedWindows.Skip(i + 1).Any(other => other.needHideOtherWindowsOnShow && isHiddenBy(other, window))))
                window.changeVisibilityForWindowView(visible);
        }
    }

    private static bool isHiddenBy(UIWindow invoker, UIWindow window) =>
        window.windowName != invoker.windowName && !invoker.hideWindowsExclusionNames.Contains(window.windowName);
}
