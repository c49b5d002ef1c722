using engine.core.localstorage;
using engine.core.managers;
using engine.core.managers.random;
using engine.core.tasks;

namespace engine.core.ui.managers;

/// <summary>
/// Windows that nobody has asked for. One of them greets the player when he has looked round for a moment, and then he has his farm to
/// himself. The others wait until he comes again, or comes home from a longer way; what they tell of stands on their buttons meanwhile.
/// What is new each day finds him on an island, too.
/// What happens while he plays waits only until he has nothing in his hand.
/// </summary>
public sealed class Greetings : IReloadable
{
    /// <summary>When each was last shown on this server, so that one that has something new every day leaves room for the others.</summary>
    private static string STORE => $"greetings_{RandomManager.instance.serverMark}";

    /// <summary>Until then whoever plays his first day hears only what he asks for, and what greets him when he comes again.</summary>
    public const int FIRST_LEVEL = 5;

    private const float LOOK_SECONDS = 0.5f;
    private const long PAUSE_MS = 120_000;

    /// <summary>So long the pointer has to rest: whoever is about to tap something would hit the window that comes up.</summary>
    private const long STILL_MS = 2000;

    /// <summary>What was put aside unread greets again tomorrow, and not at each start.</summary>
    private const long REST_MS = 20 * 3_600_000L;

    private const long DAY_MS = 24 * 3_600_000L;

    /// <summary>A window whose turn hasn't come.</summary>
    private sealed class Greeting(string name, bool comesAgain, bool isDaily = false, bool isLastCall = false)
    {
        public string name { get; } = name;

        /// <summary>Put aside not long ago. What is new each day rests no longer than its day, which is the server's.</summary>
        public bool isResting => storage.getLocalStore(STORE).getLong(name) is > 0 and var seen && today - seen is >= 0 and < REST_MS && !((isDaily || isLastCall) && today / DAY_MS > seen / DAY_MS);
        public bool comesAgain { get; } = comesAgain;

        /// <summary>Tomorrow is too late: it goes before the others, and if one of them was faster it comes after a while.</summary>
        public bool isLastCall { get; } = isLastCall;

        /// <summary>After another one has greeted.</summary>
        public bool leavesRoom => comesAgain && (!isLastCall || isResting);
        public Action open { get; set; } = static () => { };

        /// <summary>How many trips the player had made when he left it behind. Until there is one more he is still where he asked for it.</summary>
        public int? leftAt { get; init; }

        /// <summary>The player is where it may greet.</summary>
        public bool isInPlace => leftAt == tripsMade || (isOnOwnGround && (isDaily || (isOwn && leftAt is null) || isAtHome));

        /// <summary>Another one greets this time.</summary>
        public bool isForLater { get; set; }

        /// <summary>It waits for nothing but a free hand.</summary>
        public bool isOwn { get; init; }

        /// <summary>What is open tells of the same.</summary>
        public Func<bool> mayCoverWindows { get; init; } = static () => false;

        public bool hasRoom => GameContext.gameManager.locationBonusManager is not { isGoodbyeDue: true }
            && (mayCoverWindows() || (!TaskHelper.isShowing && !GameContext.windowsManager.isAnyAskedFor && GameContext.gameManager.dialogManager is not { currentDialogInProgress: true }));
    }

    private readonly List<Greeting> _waiting = [];
    private string? _nextLook;
    private string? _lastGreeting;
    private bool _hasGreeted;
    private bool _hasLooked;
    private long _pauseEnd;
    private (int x, int y) _pointer;
    private long _stillSince;

    /// <summary>Until then all that comes up belongs to the start.</summary>
    private long _startEnd;

    public static Greetings instance => GameRoot.single<Greetings>();
    private static long now => GameRoot.current.clock.milliseconds;

    /// <summary>By the server's clock, which nobody puts back.</summary>
    private static long today => TimeManager.instance.currentServerTimeInMilliseconds();
    private static int tripsMade => GameContext.gameManager.locationManager?.tripsMade ?? 0;
    private static LocalStorageProvider storage => GameContext.localStorageProvider;

    /// <summary>When its turn has come. It looks for itself whether there still is something to show.</summary>
    /// <param name="name">A later one of the same name takes the earlier one's place. What has just been seen isn't shown again.</param>
    /// <param name="comesAgain">Whether there is another chance at the next start. What is told only once is shown while the player is here.</param>
    /// <param name="isDaily">It has something new each day.</param>
    /// <param name="isLastCall">What it tells of is over tomorrow.</param>
    public void show(string name, Action open, bool comesAgain = true, bool isDaily = false, bool isLastCall = false)
    {
        if (name == _lastGreeting && now < _pauseEnd)
            return;
        if (_startEnd == 0)
            _startEnd = now + PAUSE_MS;
        var greeting = _waiting.Find(one => one.name == name);
        if (greeting == null)
        {
            _waiting.Add(greeting = new(name, comesAgain, isDaily, isLastCall));
            greeting.isForLater = now < _startEnd && (_hasGreeted ? greeting.leavesRoom : comesAgain && greeting.isResting);
        }
        greeting.open = open;
        if (_hasLooked && _nextLook == null)
            openNext();
        else
            look();
    }

    /// <summary>
    /// What is the player's own and happens wherever he is, such as a present that was kept for him: it comes at once, or as soon as his
    /// hand is free and nothing else is open.
    /// </summary>
    /// <param name="mayCoverWindows">Whether he is looking at just that, and waits for it.</param>
    public void showOwn(string name, Action open, Func<bool>? mayCoverWindows = null) =>
        showSoon(new(name, comesAgain: false) { open = open, isOwn = true, mayCoverWindows = mayCoverWindows ?? (static () => false) });

    /// <summary>What would open when the player has set out already. It comes as soon as he is at home and his hand is free, or where he is if nothing comes of the trip.</summary>
    public void showAtHome(string name, Action open) => showSoon(new(name, comesAgain: false) { open = open, isOwn = true, leftAt = tripsMade });

    /// <summary>By now it would have been closed.</summary>
    public void takeBack(string name) => _waiting.RemoveAll(one => one.leftAt != null && one.name == name);

    private void showSoon(Greeting greeting)
    {
        _waiting.RemoveAll(one => one.name == greeting.name);
        if (isFree && greeting is { isInPlace: true, hasRoom: true })
        {
            greet(greeting);
            return;
        }
        _waiting.Add(greeting);
        look();
    }

    public bool isWaiting(string name) => _waiting.Exists(one => one.name == name);

    /// <summary>The player was greeted by a window that doesn't wait for its turn.</summary>
    public void haveGreeted(string name)
    {
        leaveAlone();
        (_lastGreeting, _pauseEnd) = (name, now + PAUSE_MS);
        storage.setLocalStore(STORE, storage.getLocalStore(STORE).set(name, today));
    }

    /// <summary>The player is at home again. Whoever was away for a moment only has just been greeted.</summary>
    public void comeHome()
    {
        if (now < _pauseEnd)
            return;
        (_hasGreeted, _startEnd) = (false, now + PAUSE_MS);
        _waiting.ForEach(static one => one.isForLater = one.comesAgain && one.isResting);
        look();
    }

    /// <summary>The game was loaded anew, and it is the same evening: who was greeted in it isn't greeted again.</summary>
    public void goOn() => _hasGreeted = true;

    public void onReload()
    {
        TimerHelper.clearTimeout(_nextLook);
        _nextLook = null;
        (_hasGreeted, _hasLooked, _pauseEnd, _startEnd, _stillSince) = (false, false, 0, 0, 0);
        _waiting.Clear();
    }

    private void leaveAlone()
    {
        if (!_hasGreeted && now < _startEnd)
            _waiting.ForEach(static one => one.isForLater = one.leavesRoom);
        _hasGreeted = true;
    }

    private List<Greeting> due => _waiting.FindAll(static one => !one.isForLater);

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
        bool isQuiet = hasLookedRound && mayGreet;
        while (isFree && due.FindAll(one => (one.isOwn || isQuiet) && one is { isInPlace: true, hasRoom: true }) is { Count: > 0 } some)
        {
            var next = some.MinBy(one => one.isOwn ? -2 : one.isLastCall ? -1 : seen.getLong(one.name))!;
            _waiting.Remove(next);
            greet(next);
        }
        look();
    }

    private void greet(Greeting next)
    {
        var windows = GameContext.windowsManager;
        bool isAwaited = next.mayCoverWindows();
        next.open();
        if (!windows.isAnyAskedFor)
            return; // the player has seen it meanwhile
        if (!isAwaited)
            windows.letOthersPass();
        haveGreeted(next.name);
    }

    private bool hasLookedRound
    {
        get
        {
            var pointer = GameContext.userInputProvider is { } input ? (input.mousePositionX, input.mousePositionY) : default;
            if (!GameContext.gameManager.readyManager.isGameReady || pointer != _pointer || _stillSince == 0)
                (_pointer, _stillSince) = (pointer, now);
            return now - _stillSince >= STILL_MS;
        }
    }

    private bool mayGreet =>
        now >= _pauseEnd && (!_hasGreeted || GameContext.gameManager.userManager.player is { level: >= FIRST_LEVEL });

    /// <summary>For what the player hasn't asked for, and has to see nevertheless. A game of pairs has a clock, which would run on beneath it.</summary>
    public static void whenHandIsFree(Action open)
    {
        if (isFree && !GameContext.windowsManager.hasOpenedWindow("DoublesWindow"))
            open();
        else
            TimerHelper.setTimeout(() => whenHandIsFree(open), LOOK_SECONDS, 1);
    }

    private static bool isOnOwnGround => GameContext.gameManager.userManager.player is { isSceneOwner: true };
    private static bool isAtHome => GameContext.gameManager.locationManager is not { inHomeLocation: false, inUndefinedLocation: false };

    /// <summary>A window would take nothing out of the player's hand.</summary>
    private static bool isFree => !CameraScenes.instance.isOn
        && GameContext.world?.actionManager is not { isHandFree: false } && GameContext.userInputProvider is not { isLeftMouseButtonHold: true };
}
