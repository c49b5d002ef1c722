/*
 * Serves an asset from a bundle that the resource manager holds or has to fetch first. load finds
 * the bundle by the file name in the address, and both ways meet in takeOut, which asks the bundle
 * for the asset. onLoadAssetFromBundler then picks the object, tells the requester and clears the
 * fields. These describe a single load, so the next one has to wait until cleanUp has run.
 */
using engine.core.resources.bundles;
using tamvikwrapper.siobjects;

namespace tamvikwrapper.resources;

/// <summary>Takes an asset out of its bundle, after fetching that if need be.</summary>
public sealed class TamvikFromBundleProvider : IResourceProvider
{
    private static readonly Logger logger = Log.getLogger(LogTag.RESOURCES);

    private object? _data;
    private BundleAsset? _asset;
    private TamvikAssetBundle? _assetBundle;
    private LoadItem? _loadItem;
    private Action<IResourceProvider>? _completeHandler;
    private Action<string>? _errorHandler;

    public event Action? onWaiting;

    public float progress => 0;
    public long bytesDownloaded => 0;

    /// <summary>
    /// True means that a bundle lists the file, not that it is loaded. Only the file name counts,
    /// so two paths with the same last part meet the same entry.
    /// </summary>
    public bool hasData(string id) => BundleAsset.bundleByAssets.ContainsKey(UrlHelper.getFileName(id));

    /// <summary>
    /// The id is ignored. The asset is there while the complete handler runs, and cleanUp empties
    /// the field right after, so the handler must take it at once.
    /// </summary>
    public object? getData(string id) => _data;

    public void abort()
    {
    }

    public void load(
        string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
        Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false)
    {
        if (!BundleAsset.bundleByAssets.TryGetValue(UrlHelper.getFileName(url), out _asset))
        {
            EngineLog.Write(LogType.Plain, $"TamvikFromBundleProvider: '{url}' was founded in bundle list, result is null");
            return;
        }
        _completeHandler = onComplete;
        _errorHandler = onError;
        string bundleUrl = ResourcePaths.getBundlesUrl(_asset.bundlePath);
        var resources = GameContext.resourceManager;
        if (resources.hasAsset(bundleUrl))
        {
            _loadItem = resources.getAsset(bundleUrl);
            // Keeps the bundle from being released while the asset is taken out;
            // startAsyncReleaseIfNeeded allows it again at the end.
            _loadItem.stopAsyncRelease();
            takeOut(_loadItem.data);
            return;
        }
        // Raised only when the bundle itself must be fetched, not while an asset is decoded out of
        // one that is present.
        onWaiting?.Invoke();
        resources.loadBundle(bundleUrl, _asset.bundleCRC.ToString(), null, onLoadedBundleHandler, onErrorBundleHandler);
    }

    private void onLoadedBundleHandler(string url, object? data)
    {
        _loadItem = GameContext.resourceManager.getAsset(url);
        takeOut(data);
    }

    private void onErrorBundleHandler(string msgError)
    {
        _errorHandler?.Invoke(msgError);
        cleanUp();
    }

    private void takeOut(object? bundle)
    {
        _assetBundle = (TamvikAssetBundle)bundle!;
        _assetBundle.addAssetLoadHandler(_asset!, onLoadAssetFromBundler);
    }

    private void onLoadAssetFromBundler(AssetRequest? operation)
    {
        // Null means that the asset had been decoded before; the handler was then called directly
        // and never attached, so there is nothing to remove.
        if (operation != null)
            _assetBundle!.removeHandler(_asset!, onLoadAssetFromBundler);
        _data = _asset!.data = _asset.asAtlas ? assetDataFromAtlas(_asset) : _assetBundle!.getLoadedAsset(_asset);
        _completeHandler?.Invoke(this);
        // Comes after the handler, which may still need the bundle, and before cleanUp, which
        // forgets the item.
        _loadItem!.startAsyncReleaseIfNeeded();
        cleanUp();
    }

    private object? assetDataFromAtlas(BundleAsset asset)
    {
        // The list starts with the whole picture, so index 0 is the atlas and index 3 its third
        // sprite, which takes at least four objects. A damaged file gives an empty list, and then
        // even index 0 ends in the warning and null.
        if (_assetBundle!.getLoadedAssets(asset) is { } all && asset.index < all.Count)
            return all[asset.index];
        logger.warn(
            $"TamvikFromBundleProvider: onLoadAssetFromBundler({asset.assetInBundlePath}). Index in atlas '{asset.index}'. " +
            "was founded in bundle list, result is null");
        return null;
    }

    private void cleanUp()
    {
        _data = null;
        _asset = null;
        _assetBundle = null;
        _loadItem = null;
        _completeHandler = null;
        _errorHandler = null;
    }
}
