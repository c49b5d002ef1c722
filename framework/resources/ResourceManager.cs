namespace engine.core.resources;

/// <summary>
/// The front door for every file that the game does not hold in code. A caller names an address and a type, and hears at
/// a later frame what came of it. Every address is loaded once and shared.
/// </summary>
public class ResourceManager
{
    private const int RETRIES = 1;
    private const uint PARALLEL_JOBS = 5;
    private const float TEXT_LIFE_SECONDS = 3;
    private const float BUNDLE_LIFE_SECONDS = 9999;

    /// <summary>Two for each frame of a smooth game. Where frames are long, each brings more, or the farm would come up many times slower.</summary>
    private const float REPORTS_A_SECOND = 120;

    /// <summary>So long a file that failed is not asked for again.</summary>
    private const int RETRY_FAILED_AFTER_MS = 10_000;

    private readonly Dictionary<ResourceType, Loader> _managers = [];
    private readonly Dictionary<string, LoadItem> _loadItemsByName = [];
    private readonly LinkedList<LoadItem> _pendingItems = [];

    public ResourceManager()
    {
        addLoader(canExpandQueue: true, 0, false, ResourceType.MODEL, ResourceType.EFFECT);
        addLoader(canExpandQueue: true, 0, false, ResourceType.MODEL2D);
        addLoader(canExpandQueue: true, 0, false, ResourceType.WINDOW_VIEW);
        addLoader(canExpandQueue: false, TEXT_LIFE_SECONDS, true, ResourceType.TEXT, ResourceType.ZIP_TEXT);
        addLoader(canExpandQueue: false, TEXT_LIFE_SECONDS, true, ResourceType.XML);
        addLoader(
            canExpandQueue: true, 0, false,
            ResourceType.SOUND, ResourceType.FONT, ResourceType.FONT_ASSET, ResourceType.IMAGE, ResourceType.ANIMATED_IMAGE);
        addLoader(canExpandQueue: false, BUNDLE_LIFE_SECONDS, false, ResourceType.BUNDLE);
        GameContext.framesListener.onUpdate += onEnterFrame;
    }

    /// <summary>What a developer's build asked for, as the source of a list of files to load ahead.</summary>
    public OrderedDictionary<string, ResourceType> loadedItemsUrls { get; } = [];

    private void addLoader(bool canExpandQueue, float lifeTimeExpired, bool needSelfClearOnComplete, params ReadOnlySpan<ResourceType> types)
    {
        var loader = new Loader(RETRIES, PARALLEL_JOBS, canExpandQueue, lifeTimeExpired, needSelfClearOnComplete);
        loader.onItemLoaded += onLoaded;
        loader.onItemError += onLoaded;
        foreach (var type in types)
            _managers.Add(type, loader);
    }

    // ---- asking ----

    /// <param name="force">Loads anew what is known already.</param>
    /// <param name="rev">The version of a bundle.</param>
    public LoadItem load(
        string url, URLVariables? urlVars, ResourceType type, LoadPriority priority, Action<string, object?>? successHandler,
        Action<string>? errorHandler, Action<IResourceProvider>? progressHandler, bool force = false, string? rev = null)
    {
        if (force || !_loadItemsByName.TryGetValue(url, out var item) || item.isExpired || mayTryAgain(item))
        {
            var loader = _managers[type];
            item = new LoadItem(url, urlVars, rev, type, priority, loader.lifeTimeExpired, loader.needSelfClearOnComplete);
            _loadItemsByName[url] = item;
        }
        item.subscribe(successHandler, errorHandler, progressHandler);
        if (item.isCompleted)
            report(item);
        else if (!item.isLoading)
            _managers[type].load(item, type, priority);
        if (GameContext.apiManager is { platform.isLocal: true })
            loadedItemsUrls.TryAdd(url, type);
        return item;
    }

    /// <summary>A file that was missed once may be there now, but a window that asks in every frame mustn't flood the server.</summary>
    private static bool mayTryAgain(LoadItem item) =>
        item is { isError: true, inPendingItems: false } && GameRoot.current.clock.milliseconds - item.failedAt >= RETRY_FAILED_AFTER_MS;

    public virtual void loadText(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool force = false) =>
        load(url, urlVars, ResourceType.TEXT, LoadPriority.LOW, successHandler, errorHandler, onProgressHandler, force);

    public void loadZipText(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool force = false) =>
        load(url, urlVars, ResourceType.ZIP_TEXT, LoadPriority.LOW, successHandler, errorHandler, onProgressHandler, force);

    public void loadFont(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool force = false) =>
        load(url, urlVars, ResourceType.FONT, LoadPriority.LOW, successHandler, errorHandler, onProgressHandler, force);

    public void loadImage(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.IMAGE, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler);

    public void loadAnimatedImage(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool force = false) =>
        load(url, urlVars, ResourceType.ANIMATED_IMAGE, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler, force);

    public void loadWindowView(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.WINDOW_VIEW, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler);

    public void load3DModel(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.MODEL, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler);

    public void load2DModel(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.MODEL2D, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler);

    public void loadSound(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.SOUND, LoadPriority.LOW, successHandler, errorHandler, onProgressHandler);

    public void loadBundle(
        string url, string? rev, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.BUNDLE, LoadPriority.HIGH, successHandler, errorHandler, onProgressHandler, false, rev);

    public void loadXml(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null, bool isForce = false) =>
        load(url, urlVars, ResourceType.XML, LoadPriority.NONE, successHandler, errorHandler, onProgressHandler, isForce);

    public void loadEffect(
        string url, URLVariables? urlVars = null, Action<string, object?>? successHandler = null, Action<string>? errorHandler = null,
        Action<IResourceProvider>? onProgressHandler = null) =>
        load(url, urlVars, ResourceType.EFFECT, LoadPriority.LOW, successHandler, errorHandler, onProgressHandler);

    /// <summary>Ends when none of them is loading any more; files that failed are in it. What is there already ends it at once.</summary>
    public void loadBatch(ResourceBatch batch, Action<LoadItemBatch>? successHandler, Action<long>? onProgressHandler = null, string? batchID = null)
    {
        var waiting = new LoadItemBatch(batchID) { onComplete = successHandler, onProgress = onProgressHandler };
        foreach (var (url, type) in batch.paths)
            waiting.addItem(load(url, null, type, batch.priority, null, null, null));
        waiting.checkComplete();
    }

    public bool hasAsset(string id) => _loadItemsByName.TryGetValue(id, out var item) && !item.isExpired && item.isLoaded;

    public LoadItem getAsset(string id) =>
        _loadItemsByName.TryGetValue(id, out var item) && item.isLoaded ? item : throw new InvalidOperationException($"Resource {id} is not loaded");

    /// <summary>What failed is loaded anew at the next need.</summary>
    public virtual void cleanAllErrorsLoaders()
    {
        foreach (var item in _loadItemsByName.Values)
            item.isExpired |= item.isError;
    }

    public void destroy() => GameContext.framesListener.onUpdate -= onEnterFrame;

    public string generateDebugString()
    {
        var text = new StringBuilder("loaded items\n");
        foreach (var (url, item) in _loadItemsByName)
            text.Append(url).Append(" : ").Append(item.currentState).Append('\n');
        text.Append("pendingItems items\n");
        foreach (var item in _pendingItems)
            text.Append(item.url).Append(" : ").Append(item.currentState).Append('\n');
        text.Append("current managers queue\n");
        foreach (var (type, loader) in _managers)
            text.Append(type).Append(" : ").Append(loader.generateDebugString()).Append('\n');
        return text.ToString();
    }

    // ---- reporting ----

    private void onLoaded(LoadItem? loadItem) => report(loadItem ?? throw new ArgumentNullException(nameof(loadItem), "Complete was called for not loaded item"));

    /// <summary>Only urgent ones overtake others. Layouts are fetched with low priority, and yet a window is no less wanted than a tree.</summary>
    private void report(LoadItem item)
    {
        if (item.inPendingItems)
            return;
        item.inPendingItems = true;
        var next = _pendingItems.First;
        while (next != null && (item.priority <= LoadPriority.NONE || next.Value.priority >= item.priority))
            next = next.Next;
        if (next == null)
            _pendingItems.AddLast(item);
        else
            _pendingItems.AddBefore(next, item);
    }

    /// <summary>
    /// The urgent ones first. A few a frame, and more only while they are urgent: whoever gets a file builds something of it.
    /// A file that nobody waits for holds up none of them.
    /// </summary>
    private void onEnterFrame(float deltaTime)
    {
        int reported = 0, share = Math.Max(2, (int)(deltaTime * REPORTS_A_SECOND));
        while (_pendingItems.First is { Value: var item })
        {
            if (item.isAwaited && ++reported > share && item.priority < LoadPriority.HIGH)
                return;
            _pendingItems.RemoveFirst();
            item.inPendingItems = false;
            if (item.isLoaded)
                item.dispatchComplete();
            else
                item.dispatchError();
            item.checkBatches();
        }
    }
}
