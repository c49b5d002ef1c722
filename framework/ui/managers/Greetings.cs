namespace engine.core.ui.managers;

/// <summary>
/// Windows that nobody has asked for. One of them greets the player. The others leave him to his farm for a while, and then wait until he
/// is at home with nothing in his hand; what they tell of stands on their buttons meanwhile.
/// </summary>
public sealed class Greetings : IReloadable
{
    /// <summary>Until then whoever plays his first day hears only what he asks for, and what greets him when he comes again.</summary>
    public const int FIRST_LEVEL = 5;

    private const float LOOK_SECONDS = 0.5f;
    private const long PAUSE_MS = 120_000;

    private readonly List<(string name, Action open)> _waiting = [];
    private string? _nextLook;
    private string? _lastGreeting;
    private bool _hasGreeted;
    private long _pauseEnd;

    public static Greetings instance => GameRoot.single<Greetings>();
    private static long now => GameRoot.current.clock.milliseconds;

    /// <summary>Now, or when its turn has come. It looks for itself whether there still is something to show.</summary>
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
        if (_nextLook == null)
            openNext();
    }

    /// <summary>The player was greeted by a window that doesn't wait for its turn.</summary>
    public void haveGreeted(string name) => (_lastGreeting, _hasGreeted, _pauseEnd) = (name, true, now + PAUSE_MS);

    public void onReload()
    {
        TimerHelper.clearTimeout(_nextLook);
        _nextLook = null;
        (_hasGreeted, _pauseEnd) = (false, 0);
        _waiting.Clear();
    }

    private void openNext()
    {
        _nextLook = null;
        _hasGreeted |= GameContext.gameManager.tutorManager.tutorIsActive;
        while (_waiting.Count > 0 && isQuiet)
        {
            var (name, open) = _waiting[0];
            _waiting.RemoveAt(0);
            open();
            if (GameContext.windowsManager.isAnyAskedFor) // else the player has seen it meanwhile
                haveGreeted(name);
        }
        if (_waiting.Count > 0)
            _nextLook = TimerHelper.setTimeout(openNext, LOOK_SECONDS, 1);
    }

    private bool isQuiet
    {
        get
        {
            var game = GameContext.gameManager;
            return now >= _pauseEnd && game.readyManager.isGameReady && game.dialogManager is not { currentDialogInProgress: true } && !GameContext.windowsManager.isAnyAskedFor
                && GameContext.world?.actionManager is not { isHandFree: false }
                && game.userManager.player is { isSceneOwner: true } player && (!_hasGreeted || player.level >= FIRST_LEVEL);
        }
    }
}
