namespace engine.core.ui.managers;

/// <summary>For what the player is to see as soon as he sees anything: an answer may ask for it while the game still loads.</summary>
public static class FarmView
{
    private const string LOADER_WINDOW = "LoaderWindow";

    private static bool isSeen => GameContext.windowsManager is { } windows && windows.getOpenedWindowInstance(LOADER_WINDOW) == null;

    /// <summary>Now, or when the loader has gone.</summary>
    public static void whenSeen(Action show)
    {
        if (isSeen)
        {
            show();
            return;
        }
        GameEventManager.instance.OnWindowClosed += onWindowClosed;

        void onWindowClosed(WindowEventArgs args, UIWindow window)
        {
            if (args.windowName != LOADER_WINDOW)
                return;
            GameEventManager.instance.OnWindowClosed -= onWindowClosed;
            show();
        }
    }
}
