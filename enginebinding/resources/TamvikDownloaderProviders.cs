namespace tamvikwrapper.resources;

/// <summary>Where files come from: the program's own package, bundles, and the network for all the rest.</summary>
/// <param name="package">None for a tool that has only the network.</param>
public sealed class TamvikDownloaderProviders(PackageReader? package) : IDownloadersProvider
{
    public IResourceProvider getFromEmbedLoader() => new TamvikEmbedAssetsProvider(package);
    public IResourceProvider getFromBundleLoader() => new TamvikFromBundleProvider();

    public IResourceProvider getDataLoader() => new TamvikDataDownloader();
    public IResourceProvider getBundleLoader() => new TamvikDataDownloader();
    public IResourceProvider getModelLoader() => new TamvikDataDownloader();
    public IResourceProvider get2DModelLoader() => new TamvikDataDownloader();
    public IResourceProvider getFontLoader() => new TamvikDataDownloader();
    public IResourceProvider getFontAssetLoader() => new TamvikDataDownloader();
    public IResourceProvider getTextLoader() => new TamvikDataDownloader();
    public IResourceProvider getImageLoader() => new TamvikDataDownloader();
    public IResourceProvider getAnimatedImageLoader() => new TamvikDataDownloader();
    public IResourceProvider getZipTextLoader() => new TamvikDataDownloader();
}
