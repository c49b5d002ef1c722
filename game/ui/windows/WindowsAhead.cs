namespace larkmoor.ui.windows;

/// <summary>
/// Builds the windows one by one while the player looks at his farm, the most used ones first, so that each is there at
/// the first click. A window that is being built for him, a window on screen and a moving map come first.
/// </summary>
public sealed class WindowsAhead : GameFeature
{
    /// <summary>Building one takes some frames, and the farm has to go on moving smoothly. So they are spread over this time, however many there are.</summary>
    private const float ALL_SECONDS = 6.5f;

    /// <summary>Behind the buttons round the farm, to which a hand may be on its way while the farm appears; then those that greet.</summary>
    private static readonly string[] _atHand =
    [
        LarkmoorWindowProvider.GameShopWnd, LarkmoorWindowProvider.TasksListWindow, LarkmoorWindowProvider.StorageWindow,
        LarkmoorWindowProvider.DailyGiftWindow, LarkmoorWindowProvider.PromoTaskEventWindow, LarkmoorWindowProvider.PromoTaskWindow, LarkmoorWindowProvider.MailNewsWindow,
    ];

    private readonly Queue<string> _names = [];
    private float _pause, _rest;

    public override void fill(GameFeatures book) => book.start(_ =>
    {
        // Registered last, a window is still among them.
        foreach (string name in _atHand.Union(LarkmoorWindowProvider.instance.preloadingWindowNamesList).Where(book.windows.ContainsKey).Union(book.windows.Keys))
            _names.Enqueue(name);
        _pause = ALL_SECONDS / _names.Count;
        GameContext.framesListener.onUpdate += onFrame;
    });

    private void onFrame(float seconds)
    {
        _rest = mayBuild ? _rest - seconds : _pause;
        if (_rest > 0)
            return;
        _rest = Math.Max(_rest + _pause, 0);
        if (_names.TryDequeue(out string? name))
            GameContext.windowsManager.preinitWindow(name);
        else
            GameContext.framesListener.onUpdate -= onFrame;
    }

    private static bool mayBuild => GameContext.windowsManager is { openedWindows.Count: 0, isStill: true } &&
        GameContext.world is { isLoaded: true, controller: { enabledWorld: true, isDragStarted: false, camera.zooming: false } };
}
