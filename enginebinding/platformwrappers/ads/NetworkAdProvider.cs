using engine.core.ads.providers;
using engine.core.timers;

namespace tamvikwrapper.platformwrappers.ads;

/// <summary>
/// One kind of film of a network. The network tells its news on any thread: there only flags change, and whoever waits
/// for a film hears of it on the game's own thread.
/// </summary>
/// <param name="network">For the log.</param>
/// <param name="kind">As the messages call its films.</param>
public abstract class NetworkAdProvider(string network, string kind) : IAdProvider
{
    /// <summary>The news of a reward may come a little after the film has closed.</summary>
    private const float SETTLE_SECONDS = 0.5f;

    protected static readonly Logger logger = Log.getLogger(LogTag.PLATFORM);

    private Action? _currentAdOnCompleteCallback;
    private Action<string>? _currentAdOnFailCallback;
    private Action<bool>? _queryIsReadyCallback;
    private volatile bool _isVideoRewarded;

    /// <summary>Somebody waits for a film to be shown, and not only to hear whether there is one.</summary>
    private bool _isShowWaiting;

    /// <summary>One is loaded and may be shown.</summary>
    public bool isReady { get; set; }

    public bool isShowing { get; set; }
    public virtual bool isSupported => true;

    // ---- asking for one ----

    public void queryIsReady(Action<bool>? onResponse)
    {
        if (isShowing)
        {
            onResponse?.Invoke(false);
            return;
        }
        tell("queryIsReady");
        if (isReady)
            onResponse?.Invoke(true);
        else
            request(onResponse);
    }

    /// <summary>None is known to be loaded: the network may have one all the same, or else it loads one.</summary>
    protected abstract void request(Action<bool>? onResponse);

    /// <summary>The network's next news is the answer. A later question takes the place of an earlier one, but not that of a show.</summary>
    protected void waitForNews(Action<bool>? onResponse) =>
        _queryIsReadyCallback = _isShowWaiting ? _queryIsReadyCallback + onResponse : onResponse;

    protected void answerWaiting(bool isAvailable) => MainThreadTask.run(() =>
    {
        var waiting = _queryIsReadyCallback;
        _queryIsReadyCallback = null;
        waiting?.Invoke(isAvailable);
    });

    // ---- showing it ----

    public void show(Action? onSuccess, Action<string>? onFail)
    {
        if (isShowing)
            return;
        tell("show", " ");
        bool isAnswered = _isShowWaiting = false;
        queryIsReady(isAvailable =>
        {
            if (isAnswered)
                return; // a film that comes later isn't the one that was asked for
            isAnswered = true;
            _isShowWaiting = false;
            if (!isAvailable)
            {
                onFail?.Invoke($"Unable to load {kind} video.");
                return;
            }
            (isReady, isShowing, _isVideoRewarded) = (false, true, false);
            if (_currentAdOnCompleteCallback != null || _currentAdOnFailCallback != null)
                logger.warn($"{network}: Previous {kind} video session has not been finished correctly.");
            (_currentAdOnCompleteCallback, _currentAdOnFailCallback) = (onSuccess, onFail);
            play();
        });
        _isShowWaiting = !isAnswered;
    }

    /// <summary>It is loaded, and the network shows it.</summary>
    protected abstract void play();

    /// <summary>The one that is on the screen pays.</summary>
    protected void reward() => _isVideoRewarded = true;

    /// <summary>It has closed. Soon it is sure whether it counts.</summary>
    protected void settleSoon() => afterSettling(settleNow);

    protected void settleNow() => settle(_isVideoRewarded, $"User has canceled viewing of {kind} video.");

    protected static void afterSettling(Action step) => MainThreadTask.run(() => TimerHelper.setTimeout(step, SETTLE_SECONDS, 1));

    /// <summary>Whoever wanted it may want the next one at once, so everything about this one is forgotten before he hears of it.</summary>
    protected void settle(bool isWatched, string failure)
    {
        var (onSuccess, onFail) = (_currentAdOnCompleteCallback, _currentAdOnFailCallback);
        (_currentAdOnCompleteCallback, _currentAdOnFailCallback) = (null, null);
        _isVideoRewarded = isShowing = false;
        if (isWatched)
            onSuccess?.Invoke();
        else
            onFail?.Invoke(failure);
    }

    protected void tell(string news, string gap = "", string more = "") => logger.info($"{GetType().Name}->{news} {gap}isReady:{isReady}{more}");
}
