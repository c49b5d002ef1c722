/*
 * Keeps the request for one address together with its listeners, its state and its data.
 * Requesters subscribe; the loader then calls setLoading, stores the data, marks the item loaded
 * or failed, and only then dispatches the result, which empties the listener lists. Batches are
 * told separately through checkBatches. With a lifetime above zero, a timer can later release the
 * data through the processor that was kept, and the item is marked as expired.
 */
using engine.core.resources.processors;

namespace engine.core.resources;

/// <summary>What is known about one address: the request, how far it is, and what came of it.</summary>
public sealed class LoadItem(
    string url, URLVariables? urlVars, string? rev, ResourceType type, LoadPriority priority, float lifeTimeExpired, bool needSelfClearOnComplete)
{
    private static readonly Logger logger = Log.getLogger(LogTag.RESOURCES);

    private Action<string, object?>? _onComplete;
    private Action<string>? _onError;
    private Action<IResourceProvider>? _onProgress;
    private State _state;
    private List<LoadItemBatch>? _batches;
    private ProcessorBase? _processor;
    private IResourceProvider? _downloder;
    private GameFrameTimer? _lifeTimeExpiredTimer;

    [Flags]
    public enum State
    {
        NONE = 0,
        LOADING = 1,
        LOADED = 16,
        ERROR = 256,
    }

    public string url { get; } = url;
    public URLVariables? urlVars { get; } = urlVars;
    public string? rev { get; } = rev;
    public ResourceType type { get; } = type;
    public LoadPriority priority { get; } = priority;

    /// <summary>Seconds after which the data is let go; 0 keeps it.</summary>
    public float lifeTimeExpired { get; private set; } = lifeTimeExpired;

    public bool needSelfClearOnComplete { get; } = needSelfClearOnComplete;

    /// <summary>It is finished and waits in the manager's list to be reported.</summary>
    public bool inPendingItems { get; set; }

    public object? data { get; private set; }
    public string? msgError { get; set; }

    /// <summary>When it failed, by the game's clock.</summary>
    public long failedAt { get; private set; }

    /// <summary>The next request for the address starts afresh.</summary>
    public bool isExpired { get; set; }

    public State currentState => _state;
    public bool isLoading => (_state & State.LOADING) != 0;
    public bool isLoaded => (_state & State.LOADED) != 0;
    public bool isError => (_state & State.ERROR) != 0;
    public bool isCompleted => isLoaded || isError;

    /// <summary>Somebody will hear when it is finished.</summary>
    public bool isAwaited => _onComplete != null || _onError != null || _batches != null;

    /// <summary>
    /// Only adds to the lists: a handler that joins a finished item isn't called here, but at the
    /// next dispatch. Null handlers change nothing.
    /// </summary>
    public void subscribe(Action<string, object?>? onCompleteHandler, Action<string>? onErrorHandler, Action<IResourceProvider>? onProgressHandler)
    {
        stopAsyncRelease(); // somebody wants it again
        _onComplete += onCompleteHandler;
        _onError += onErrorHandler;
        _onProgress += onProgressHandler;
    }

    // ---- what the loader tells ----

    public void setLoading(ProcessorBase? processor, IResourceProvider downloder)
    {
        if (isCompleted)
            Log.e($"Trying to load already completed item (url={url}, state={_state})", LogTag._);
        _processor = processor;
        _downloder = downloder;
        // Adds the flag and leaves the others; setLoaded and setError take it off again when they
        // set theirs.
        _state |= State.LOADING;
    }

    public void setData(object? data) => this.data = data;

    public void setLoaded() => _state = (_state & ~State.LOADING) | State.LOADED;

    public void setError(string msgError)
    {
        this.msgError = msgError;
        failedAt = GameRoot.current.clock.milliseconds;
        _state = (_state & ~State.LOADING) | State.ERROR;
    }

    // ---- what the requesters hear ----

    public void dispatchComplete()
    {
        var listeners = _onComplete;
        object? result = data; // the first who hears of it may let it go
        // Emptied before anyone is called, so a handler that subscribes again during the calls is
        // kept for the next dispatch and not wiped out.
        forgetListeners();
        // With a lifetime under one second the processor is let go already, and a later release
        // only clears the data, without processRelease.
        if (lifeTimeExpired < 1)
            forgetSources();
        // Goes through the handlers one by one, since a plain call of the combined delegate would
        // stop at the first exception. Without listeners the loop is empty.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            guard(() => listener(url, result));
        if (needSelfClearOnComplete)
            startAsyncReleaseIfNeeded();
    }

    public void dispatchError()
    {
        var listeners = _onError;
        // A failed item has nothing to keep, and at zero startAsyncReleaseIfNeeded won't start a
        // timer.
        lifeTimeExpired = 0;
        forgetListeners();
        forgetSources();
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            guard(() => listener(msgError ?? ""));
    }

    public void dispatchProgress(IResourceProvider provider) => CallbackGuard.call(_onProgress, provider);

    /// <summary>One requester that fails leaves the others their answer.</summary>
    private void guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            logger.error($"What was made of {UrlHelper.withoutQuery(url)} failed: {error}");
        }
    }

    private void forgetListeners()
    {
        _onComplete = null;
        _onError = null;
        _onProgress = null;
    }

    private void forgetSources()
    {
        _processor = null;
        _downloder = null;
    }

    // ---- batches that wait for it ----

    public void addBatch(LoadItemBatch batch)
    {
        if (isCompleted)
            Log.e($"addBatch called for completed item (url={url}, state={_state})", LogTag._);
        (_batches ??= []).Add(batch);
    }

    public void checkBatches()
    {
        if (!isCompleted || _batches is not { } waiting)
            return;
        // Cleared before the batches are told, so each hears of it once, even if removeItem leads
        // back here.
        _batches = null;
        foreach (var batch in waiting)
            guard(() => batch.removeItem(this));
    }

    // ---- letting go ----

    public void startAsyncReleaseIfNeeded()
    {
        if (lifeTimeExpired <= 0)
            return;
        if (_lifeTimeExpiredTimer is null)
        {
            _lifeTimeExpiredTimer = new GameFrameTimer(lifeTimeExpired, 1);
            // Attached only when the timer is made; later calls reuse it, and one tick means one
            // release.
            _lifeTimeExpiredTimer.onTick += _ => onLifeTimeExpired();
        }
        // Each call begins the full lifetime anew.
        _lifeTimeExpiredTimer.reset();
        _lifeTimeExpiredTimer.start();
    }

    public void stopAsyncRelease() => _lifeTimeExpiredTimer?.reset();

    public void forceRelease() => relese();

    /// <summary>
    /// Only marks the item: the data stays readable until a release.
    /// </summary>
    public void setForceExpired() => isExpired = true;

    private void onLifeTimeExpired()
    {
        // A request may have come after the last delivery and not be answered yet.
        if (_onComplete is null)
            relese();
        else
            stopAsyncRelease();
    }

    private void relese()
    {
        stopAsyncRelease();
        isExpired = true;
        lifeTimeExpired = 0;
        // Taken aside so that the item no longer offers the data while the processor disposes of
        // it. The processor is forgotten afterwards, so a second release doesn't hand it anything
        // again.
        object? released = data;
        data = null;
        _processor?.processRelease(released, url);
        forgetSources();
        _lifeTimeExpiredTimer = null;
    }
}
