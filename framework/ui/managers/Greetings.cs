using engine.core.localstorage;

namespace engine.core.ui.managers;

/// <summary>
/// Windows that nobody has asked for. One of them greets the player, and then he has his farm to himself. The others wait until he comes
/// again, or comes home from a longer way; what they tell of stands on their buttons meanwhile. What happens while he plays waits only
/// until he has nothing in his hand.
/// </summary>
public sealed class Greetings : IReloadable
{
    /// <summary>When each was last shown, so that one that has something new every day leaves room for the others.</summary>
    private const string STORE = "greetings";

    /// <summary>Until then whoever plays his first day hears only what he asks for, and what greets him when he comes again.</summary>
    public const int FIRST_LEVEL = 5;

    private const float LOOK_SECONDS = 0.5f;
    private const long PAUSE_MS = 120_000;

    private readonly List<(string name, Action open)> _waiting = [];
    private readonly HashSet<string> _forLater = [];
    private readonly HashSet<string> _onlyNow = [];
    private string? _nextLook;
    private string? _lastGreeting;
    private bool _hasGreeted;
    private bool _hasLooked;
    private long _pauseEnd;

    /// <summary>Until then all that comes up belongs to the start.</summary>
    private long _startEnd;

    public static Greetings instance => GameRoot.single<Greetings>();
    private static long now => GameRoot.current.clock.milliseconds;
    private static LocalStorageProvider storage => GameContext.localStorageProvider;

    /// <summary>When its turn has come. It looks for itself whether there still is something to show.</summary>
    /// <param name="name">A later one of the same name takes the earlier one's place. What has just been seen isn't shown again.</param>
    /// <param name="comesAgain">Whether there is another chance at the next start. What is told only once is shown while the player is here.</param>
    public void show(string name, Action open, bool comesAgain = true)
    {
        if (name == _lastGreeting && now < _pauseEnd)
            return;
        if (_startEnd == 0)
            _startEnd = now + PAUSE_MS;
        int known = _waiting.FindIndex(one => one.name == name);
        if (known >= 0)
            _waiting[known] = (name, open);
        else
            _waiting.Add((name, open));
        if (!comesAgain)
            _onlyNow.Add(name);
        else if (known < 0 && _hasGreeted && now < _startEnd)
            _forLater.Add(name);
        if (_hasLooked && _nextLook == null)
            openNext();
        else
            look();
    }

    /// <summary>The player was greeted by a window that doesn't wait for its turn.</summary>
    public void haveGreeted(string name)
    {
        leaveAlone();
        (_lastGreeting, _pauseEnd) = (name, now + PAUSE_MS);
        storage.setLocalStore(STORE, storage.getLocalStore(STORE).set(name, now));
    }

    /// <summary>The player is at home again. Whoever was away for a moment only has just been greeted.</summary>
    public void comeHome()
    {
        if (now < _pauseEnd)
            return;
        (_hasGreeted, _startEnd) = (false, now + PAUSE_MS);
        _forLater.Clear();
        look();
    }

    public void onReload()
    {
        TimerHelper.clearTimeout(_nextLook);
        _nextLook = null;
        (_hasGreeted, _hasLooked, _pauseEnd, _startEnd) = (false, false, 0, 0);
        _waiting.Clear();
        _forLater.Clear();
        _onlyNow.Clear();
    }

    private void leaveAlone()
    {
        if (!_hasGreeted && now < _startEnd)
            _forLater.UnionWith(_waiting.Select(one => one.name).Except(_onlyNow));
        _hasGreeted = true;
    }

    private List<(string name, Action open)> due => _waiting.FindAll(one => !_forLater.Contains(one.name));

    /// <summary>In a moment. At the start others have announced themselves by then, too.</summary>
    private void look()
    {
        if (due.Count > 0)
            _nextLook ??= TimerHelper.setTimeout(openNext, LOOK_SECONDS, 1);
    }

    private void openNext()
    {
        (_nextLook, _hasLooked) = (null, true);
        if (GameContext.gameManager.tutorManager is { isLoaded: true, tutorIsActive: true })
            leaveAlone();
        var seen = storage.getLocalStore(STORE);
        while (isQuiet && due is { Count: > 0 } some)
        {
            var next = some.MinBy(one => seen.getLong(one.name));
            _waiting.Remove(next);
            next.open();
            if (GameContext.windowsManager.isAnyAskedFor) // else the player has seen it meanwhile
                haveGreeted(next.name);
        }
        look();
    }

    private bool isQuiet
    {
        get
        {
            var game = GameContext.gameManager;
            return now >= _pauseEnd && game.readyManager.isGameReady && game.dialogManager is not { currentDialogInProgress: true } && !GameContext.windowsManager.isAnyAskedFor
                && GameContext.world?.actionManager is not { isHandFree: false } && game.userManager.player is { isSceneOwner: true } player
                && (!_hasGreeted || player.level >= FIRST_LEVEL)
                && game.locationManager is not { inHomeLocation: false, inUndefinedLocation: false };
        }
    }
}
