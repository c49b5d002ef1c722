/*
 * Lets loading code ask for an IResourceProvider by kind of content or by where it lies, without
 * knowing the class that carries the bytes; the caller starts it with load.
 */
namespace engine.core.resources;

/// <summary>Makes a new source at every call.</summary>
public interface IDownloadersProvider
{
    IResourceProvider getDataLoader();
    IResourceProvider getBundleLoader();
    IResourceProvider getModelLoader();
    IResourceProvider get2DModelLoader();
    IResourceProvider getFontLoader();
    IResourceProvider getFontAssetLoader();
    IResourceProvider getTextLoader();
    IResourceProvider getImageLoader();
    IResourceProvider getAnimatedImageLoader();
    IResourceProvider getZipTextLoader();
    IResourceProvider getFromEmbedLoader();
    IResourceProvider getFromBundleLoader();
}
