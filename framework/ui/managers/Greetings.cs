using engine.core.localstorage;

namespace engine.core.ui.managers;

/// <summary>
/// Windows that nobody has asked for. One of them greets the player, and then he has his farm to himself. The others wait until he comes
/// again, or comes home from a longer way; what they tell of stands on their buttons meanwhile.
/// </summary>
public sealed class Greetings : IReloadable
{
    /// <summary>When each was last shown, so that one that has something new every day leaves room for the others.</summary>
    private const string STORE = "greetings";

    private const float LOOK_SECONDS = 0.5f;
    private const long PAUSE_MS = 120_000;

    private readonly List<(string name, Action open)> _waiting = [];
    private string? _nextLook;
    private string? _lastGreeting;
    private bool _hasGreeted;
    private long _pauseEnd;

    public static Greetings instance => GameRoot.single<Greetings>();
    private static long now => GameRoot.current.clock.milliseconds;
    private static LocalStorageProvider storage => GameContext.localStorageProvider;

    /// <summary>When its turn has come. It looks for itself whether there still is something to show.</summary>
    /// <param name="name">A later one of the same name takes the earlier one's place. What has just been seen isn't shown again.</param>
    public void show(string name, Action open)
    {
        if (name == _lastGreeting && now < _pauseEnd)
            return;
        int known = _waiting.FindIndex(one => one.name == name);
        if (known >= 0)
            _waiting[known] = (name, open);
        else
            _waiting.Add((name, open));
        look();
    }

    /// <summary>The player was greeted by a window that doesn't wait for its turn.</summary>
    public void haveGreeted(string name)
    {
        (_lastGreeting, _hasGreeted, _pauseEnd) = (name, true, now + PAUSE_MS);
        storage.setLocalStore(STORE, storage.getLocalStore(STORE).set(name, now));
    }

    /// <summary>The player is at home again. Whoever was away for a moment only has just been greeted.</summary>
    public void comeHome()
    {
        _hasGreeted &= now < _pauseEnd;
        look();
    }

    public void onReload()
    {
        TimerHelper.clearTimeout(_nextLook);
        _nextLook = null;
        (_hasGreeted, _pauseEnd) = (false, 0);
        _waiting.Clear();
    }

    /// <summary>In a moment, when others have announced themselves, too.</summary>
    private void look()
    {
        if (!_hasGreeted && _waiting.Count > 0)
            _nextLook ??= TimerHelper.setTimeout(openNext, LOOK_SECONDS, 1);
    }

    private void openNext()
    {
        _nextLook = null;
        _hasGreeted |= GameContext.gameManager.tutorManager is { isLoaded: true, tutorIsActive: true };
        var seen = storage.getLocalStore(STORE);
        while (!_hasGreeted && _waiting.Count > 0 && isQuiet)
        {
            var next = _waiting.MinBy(one => seen.getLong(one.name));
            _waiting.Remove(next);
            next.open();
            if (GameContext.windowsManager.isAnyAskedFor) // else the player has seen it meanwhile
                haveGreeted(next.name);
        }
        look();
    }

    private static bool isQuiet
    {
        get
        {
            var game = GameContext.gameManager;
            return game.readyManager.isGameReady && game.dialogManager is not { currentDialogInProgress: true } && !GameContext.windowsManager.isAnyAskedFor
                && GameContext.world?.actionManager is not { isHandFree: false } && game.userManager.player is { isSceneOwner: true }
                && game.locationManager is not { inHomeLocation: false, inUndefinedLocation: false };
        }
    }
}
