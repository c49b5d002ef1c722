using engine.core.ui.managers.queue;

namespace engine.core.ui.managers;

// What is open, and closing it; windows that are built while the game loads.
public partial class WindowsManager
{
    /// <summary>Preloading is the last fifth of the loading bar.</summary>
    private const float PRELOAD_FROM = 80;

    /// <summary>No window is loading, coming or going.</summary>
    public bool isStill => _realLadingWindows.Count == 0 && openedWindows.TrueForAll(window => window.isStill);

    public bool isOpened(UIWindow window) => openedWindows.Contains(window);

    public bool hasOpenedWindow(string windowName) => openedWindows.Exists(window => window.isNamed(windowName));

    /// <summary>The topmost open window of a name. One that has closed isn't, though it may still be telling everybody.</summary>
    public UIWindow? getOpenedWindowInstance(string wndName) => openedWindows.FindLast(window => window.isOpened && window.isNamed(wndName));

    /// <summary>Also takes back the wish for a window whose layout still loads, or that waits until the player is at home. One that waits for its turn goes on waiting.</summary>
    public void closeAllOfType(string windowName)
    {
        Greetings.instance.takeBack(windowName);
        _loadingWindows.FindAll(window => window.isNamed(windowName)).ForEach(callOff);
        close(window => window.isNamed(windowName));
    }

    /// <summary>Takes back the wish for the window that is on its way, if it lets itself be closed like that.</summary>
    /// <returns>False when none is.</returns>
    public bool callOffOpening()
    {
        if (_loadingWindows.LastOrDefault() is not { } coming)
            return false;
        if (coming.canHideOnEsp)
            callOff(coming);
        return true;
    }

    /// <summary>What is on its way now came up by itself. If the player has opened something else by the time it is there, it comes after that.</summary>
    public void letOthersPass() => _loadingWindows.ForEach(static window => window.letsOthersPass = true);

    /// <summary>It is ready, and waits until nothing else is open.</summary>
    internal void wait(UIWindow window)
    {
        removeProgress(window);
        doWhenAllWindowsClosed(window.stopWaiting);
    }

    private void callOff(UIWindow window)
    {
        removeFromLoading(window);
        window.cancelShow();
    }

    /// <summary>Closes every open window but those named.</summary>
    public void closeAll(List<string>? exclusions = null) =>
        close(window => exclusions is null || !exclusions.Exists(window.isNamed));

    /// <summary>The player sets out. What is still on its way, or waits for its turn, would only be there when he is gone.</summary>
    public void closeForTrip()
    {
        _queue.removeAll(waiting => !isForTheWay(waiting.window));
        _loadingWindows.FindAll(window => !isForTheWay(window)).ForEach(callOff);
        closeAll();
    }

    private bool isForTheWay(UIWindow window) => windowProvider.windowsForTheWay.Exists(window.isNamed);

    /// <summary>What leads back to all that the player has opened, from bottom to top, when something else is about to sweep it away.</summary>
    public List<Action> waysBack =>
        [.. openedWindows.Where(window => !window.isLeaving && !windowProvider.passingWindows.Exists(window.isNamed)).Select(static window => window.wayBack).OfType<Action>()];

    private void close(Predicate<UIWindow> condition)
    {
        foreach (var window in openedWindows.AsEnumerable().Reverse().Where(window => condition(window)).ToArray())
        {
            _askedWhileLeaving.Remove(window);
            window.closeWindow();
        }
    }

    /// <summary>The next request makes the window anew, from its layout as it is then.</summary>
    public void forget(string windowName)
    {
        foreach (var window in _pool.FindAll(window => window.isNamed(windowName)))
        {
            window.closeAtOnce();
            _pool.Remove(window);
            removeFromLoading(window);
            _askedWhileLeaving.Remove(window);
            window.windowRoot.destroy();
        }
    }

    public void refreshOpened() => forEachOpened(window => window.refreshWindow());

    public void updatePositions() => forEachOpened(window => window.alignWindowPosition());

    private void forEachOpened(Action<UIWindow> action)
    {
        for (int i = openedWindows.Count - 1; i >= 0; i--)
        {
            // The action may close windows.
            if (i < openedWindows.Count)
                action(openedWindows[i]);
        }
    }

    public void doWhenAllWindowsClosed(Action callback)
    {
        if (openedWindows.Count == 0)
        {
            callback();
            return;
        }
        GameEventManager.instance.OnAllWindowsClosed += onClosed;

        void onClosed()
        {
            GameEventManager.instance.OnAllWindowsClosed -= onClosed;
            callback();
        }
    }

    /// <summary>What waited or was on its way belongs to the state that is thrown away; only the loading screen is for the new one.</summary>
    public void onReload()
    {
        _queue.removeAll(entity => !isForNext(entity.window));
        _askedWhileLeaving.Clear();
        _loadingWindows.FindAll(window => !isForNext(window)).ForEach(callOff);
        foreach (var window in openedWindows.ToArray())
            window.onReload();

        static bool isForNext(UIWindow window) => window.windowDisplayPriority == (int)WindowsPriorities.Loader;
    }

    // ---- preloading ----

    /// <summary>Builds the layouts of the most used windows while the loading bar is on screen.</summary>
    public void preinitWindows(Action onAllWindowsInited)
    {
        var names = windowProvider.preloadingWindowNamesList;
        int remaining = names.Count;
        if (remaining == 0)
        {
            report(100);
            onAllWindowsInited();
            return;
        }
        foreach (string name in names)
            preinitWindow(name, onWindowInited);

        void onWindowInited()
        {
            if (--remaining == 0)
            {
                report(100);
                onAllWindowsInited();
            }
            report(PRELOAD_FROM + (100 - PRELOAD_FROM) * (names.Count - remaining) / names.Count);
        }

        static void report(float percent) =>
            GameEventManager.instance.dispatchGameLoadingState(new GameLoadingState(GameContext.text.getPreloadWindowToMemoryString(), percent));
    }

    /// <summary>Builds one window's layout before it is asked for.</summary>
    public void preinitWindow(string windowName) => preinitWindow(windowName, null);

    private void preinitWindow(string windowName, Action? onInited)
    {
        if (getFreeWindow(windowName) != null || create(windowName) is not { } window)
        {
            onInited?.Invoke();
            return;
        }
        window.onPreinitialized += inited;
        window.preInitWindow();

        void inited()
        {
            window.onPreinitialized -= inited;
            onInited?.Invoke();
        }
    }
}
