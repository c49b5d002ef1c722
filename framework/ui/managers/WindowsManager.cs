using engine.core.ui.windows.bases;
using engine.core.ui.windows;

namespace engine.core.ui.managers;

/// <summary>Turns the wish to see a window into a window on screen, and keeps those that are open.</summary>
public class WindowsManager : IReloadable
{
    public const string IS_NEW_WINDOW = "is_new_window_flag";

    public static WindowsManager instance => GameRoot.single<WindowsManager>();

    public GuiBuildManager guiBuildManager { get; set; } = null!;
    public WindowProvider windowProvider { get; set; } = null!;

    /// <summary>From bottom to top; the last one is the active window.</summary>
    public List<UIWindow> openedWindows { get; } = [];
    public UIWindow? activeWindow => openedWindows.Count > 0 ? openedWindows[^1] : null;
    public bool needHideGui => openedWindows.Any(window => window.needHideGuiOnShow);

    public void init(WindowProvider winProvider)
    {
        guiBuildManager = new GuiBuildManager();
        windowProvider = winProvider;
    }

    public void showWindow(string windowName, ParametersCollection? parameters)
    {
    }

    public bool hasOpenedWindow(string windowName) => openedWindows.Any(window => window.windowName == windowName);

    public UIWindow? getOpenedWindowInstance(string wndName) => openedWindows.Find(window => window.windowName == wndName);

    public void closeAllOfType(string windowName)
    {
    }

    /// <summary>Closes every open window but those named.</summary>
    public void closeAll(List<string>? exclusions = null)
    {
    }

    public void refreshOpened()
    {
        for (int i = openedWindows.Count - 1; i >= 0; i--)
            openedWindows[i].refreshWindow();
    }

    public void updatePositions()
    {
        for (int i = openedWindows.Count - 1; i >= 0; i--)
            openedWindows[i].alignWindowPosition();
    }

    public void doWhenAllWindowsClosed(Action callback)
    {
    }

    public void onReload()
    {
        foreach (var window in openedWindows.ToArray())
            window.onReload();
    }

    public void stopDisplayingWindows()
    {
    }

    public void startDisplayingWindows()
    {
    }

    public void tryOpenWindowsFromWaitList(bool forcedOpen)
    {
    }

    public void preinitWindows(Action onAllWindowsInited) => onAllWindowsInited();
}
