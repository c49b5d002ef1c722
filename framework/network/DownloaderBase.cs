/*
 * Runs one download at a time and repeats it when it fails. load stores the request and calls the
 * subclass's onStartDownload; the subclass answers through onProgress, onComplete or onError. A
 * failure with attempts left schedules retry, which cleans up and starts again with the same
 * request; the last failure reaches the error handler. The state decides whether a late answer
 * still counts, and abort silences all of them. The handlers and the request are dropped as soon
 * as the download ends.
 */
namespace engine.core.network;

/// <summary>
/// One download with its retries. What carries the bytes derives from it: it is asked to start, and tells progress, result
/// or error back.
/// </summary>
public abstract class DownloaderBase : IResourceProvider
{
    public const int MaxRetryAttempts = 3;
    private const float RETRY_AFTER_SECONDS = 1;

    private static readonly Logger logger = Log.getLogger(LogTag.RESOURCES);

    private State _state;
    private int _retryAttempt;
    /// <summary>
    /// Counts up with each retry, while _retryAttempt counts down; makeCdnUrl puts it into the
    /// address.
    /// </summary>
    private int _retryRevision;
    private Action<IResourceProvider>? _completeHandler;
    private Action<string>? _errorHandler;
    private Action<IResourceProvider>? _progressHandler;
    private object? _data;
    private bool _ownErrorTracker;

    private enum State
    {
        CREATED,
        LOADING,
        LOADED,

        /// <summary>Given up, by its owner or by itself.</summary>
        ABORTED,
    }

    protected string? url { get; private set; }

    /// <summary>Fields to post; without any the file is simply fetched.</summary>
    protected URLVariables? urlVars { get; private set; }

    protected ResourceType type { get; private set; }
    protected string? rev { get; private set; }

    public virtual float progress { get; private set; }
    public virtual long bytesDownloaded { get; private set; }

    public virtual void load(
        string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
        Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false)
    {
        // Must come before the assignments below, since it clears the url, the fields and the
        // handlers that they set.
        forget();
        onCleanUp();
        this.url = url;
        this.urlVars = urlVars;
        this.type = type;
        this.rev = rev;
        _state = State.CREATED;
        _completeHandler = onComplete;
        _errorHandler = onError;
        _progressHandler = onProgress;
        // Counts repeats, not tries: -1 gives 3 and so up to four starts, 0 gives a single one.
        _retryAttempt = retries == -1 ? MaxRetryAttempts : retries;
        _ownErrorTracker = ownErrorTracker;
        _state = State.LOADING;
        onStartDownload();
    }

    public virtual void abort()
    {
        // The handlers go first, so nobody is called. The subclass's onCleanUp isn't called here;
        // it follows when the transfer reports its end.
        forget();
        _state = State.ABORTED;
    }

    /// <summary>Held only while the complete handler runs.</summary>
    public virtual object? getData(string id) => _data;

    public virtual bool hasData(string id) => _data != null;

    protected abstract void onStartDownload();

    protected abstract void onCleanUp();

    // ---- what the transfer tells ----

    protected void onComplete(object? data)
    {
        if (_state != State.ABORTED)
        {
            _data = data;
            _state = State.LOADED;
            // The handler has to take the data now, because forget drops it right after.
            _completeHandler?.Invoke(this);
            forget();
        }
        onCleanUp();
    }

    protected void onProgress(long bytesDownloaded, float progress)
    {
        // A report that brings no more bytes than the last one is swallowed, so the handler hears
        // only of growth.
        if (_state == State.ABORTED || _progressHandler == null || bytesDownloaded <= this.bytesDownloaded)
            return;
        this.bytesDownloaded = bytesDownloaded;
        // The transfer tells a fraction, the listeners get percent: 0.25 becomes 25.
        this.progress = progress * 100;
        _progressHandler(this);
    }

    protected void onError(string message)
    {
        if (_state == State.ABORTED)
        {
            onCleanUp();
            return;
        }
        // The query may hold the keys of the session.
        string address = UrlHelper.withoutQuery(url ?? "");
        Log.i($"{_retryAttempt}:{_retryRevision} Load {address} IO error: {message}, ", LogTag.RESOURCES);
        if (_retryAttempt > 0)
        {
            // The state stays LOADING during the pause, which is how retry knows that the download
            // is still wanted; an abort in that second makes it do nothing.
            GameContext.asyncExecutor.executeAfterDelay(RETRY_AFTER_SECONDS, retry);
            return;
        }
        _state = State.ABORTED;
        if (!_ownErrorTracker)
            track(address, message);
        _errorHandler?.Invoke(message);
        forget();
        onCleanUp();
    }

    private static void track(string address, string message)
    {
        string pictures = StaticConfig.PROFILE_PICTURE_HOST;
        if (pictures != "" && address.Contains(pictures))
            logger.info($"{pictures} error");
        else
            Analytics.trackWarningError($"Download of '{address}' failed: {message}");
    }

    private void retry()
    {
        if (_state != State.LOADING)
            return;
        _retryRevision++;
        _retryAttempt--;
        // Lets the subclass drop what is left of the failed transfer before the next begins; url
        // and urlVars are still held, as forget hasn't run.
        onCleanUp();
        onStartDownload();
    }

    private void forget()
    {
        _completeHandler = null;
        _errorHandler = null;
        _progressHandler = null;
        _data = null;
        urlVars = null;
        url = null;
    }

    // ---- addresses ----

    /// <summary>Tells the game's own servers which version is wanted, so that nothing between them and us answers with an older one.</summary>
    protected string makeCdnUrl(string url)
    {
        var servers = StaticConfig.LOADER_PARAMS;
        if (!isAt(servers.staticServerUrl) && !isAt(servers.configServerUrl) && !isAt(servers.gameServerUrl))
            return url;
        // A changed address makes a repeat a different request to any cache: after two retries it
        // carries ret_n=2.
        if (_retryRevision > 0)
            url = UrlHelper.AddParamTooUrl(url, "ret_n", _retryRevision.ToString());
        if (!string.IsNullOrEmpty(GameContext.dynamicConfig?.assetRevision))
            url = UrlHelper.AddParamTooUrl(url, "asset_rev", revision);
        return url;

        // An empty setting has to be ruled out, since every string contains the empty one.
        bool isAt(string server) => server != "" && url.Contains(server);
    }

    /// <summary>
    /// Text-like and byte files get a new random number at each reading, so their address differs
    /// each time. A bundle uses the revision given to load, so "7" yields "bundlecrcrev7"; other
    /// types share the game's asset revision.
    /// </summary>
    protected string revision => type switch
    {
        ResourceType.XML or ResourceType.TEXT or ResourceType.ZIP_TEXT or ResourceType.BYTE =>
            $"{GameContext.apiManager?.platform?.analyticsID}_{Random.Shared.Next()}",
        ResourceType.BUNDLE => $"bundlecrcrev{rev}",
        _ => GameContext.dynamicConfig.assetRevision ?? "",
    };
}
