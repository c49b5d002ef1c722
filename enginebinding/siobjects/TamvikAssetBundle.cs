using engine.core.resources.bundles;
using tamvikwrapper.resources;

namespace tamvikwrapper.siobjects;

/// <summary>A bundle that was downloaded. Each asset is taken out of it once, however many wait for it.</summary>
public sealed class TamvikAssetBundle(Package bundle, PackageReader? elsewhere) : IAssetBundle
{
    private readonly PackageReader _reader = new(bundle, elsewhere);
    private readonly Dictionary<string, AssetRequest> _bundlesRequests = [];

    public Package? bundle { get; private set; } = bundle;

    /// <summary>Called with the request when it ends, or at once and with none when it has ended already.</summary>
    public void addAssetLoadHandler(BundleAsset asset, Action<AssetRequest?> onLoadAssetFromBundlerHandler)
    {
        if (!_bundlesRequests.TryGetValue(asset.assetInBundlePath, out var request))
            _bundlesRequests[asset.assetInBundlePath] = request = new AssetRequest(_reader, UrlHelper.getFileName(asset.assetInBundlePath));
        if (request.isDone)
            onLoadAssetFromBundlerHandler(null);
        else
            request.completed += onLoadAssetFromBundlerHandler;
    }

    public void removeHandler(BundleAsset asset, Action<AssetRequest?> onLoadAssetFromBundlerHandler) =>
        _bundlesRequests[asset.assetInBundlePath].completed -= onLoadAssetFromBundlerHandler;

    public bool hasLoadedAsset(BundleAsset asset) => finished(asset) != null;

    public object? getLoadedAsset(BundleAsset asset) => finished(asset)?.asset;

    /// <summary>The atlas and its sprites; none for an asset that is no atlas.</summary>
    public IReadOnlyList<object>? getLoadedAssets(BundleAsset asset) => asset.asAtlas ? finished(asset)?.all : null;

    public void release()
    {
        Log.i("TamvikAssetBundle->going to unload: " + bundle?.Name, LogTag._);
        bundle?.Dispose(); // what was taken out of it lives on
        bundle = null;
    }

    private AssetRequest? finished(BundleAsset asset) =>
        _bundlesRequests.TryGetValue(asset.assetInBundlePath, out var request) && request.isDone ? request : null;
}
