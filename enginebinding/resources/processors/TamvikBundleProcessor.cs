/*
 * Wraps a downloaded Package in a TamvikAssetBundle and, unlike its base class, can let the result
 * go again.
 */
using tamvikwrapper.siobjects;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikBundleProcessor(PackageReader? package) : PassingProcessor<Package>
{
    protected override object resultOf(Package data) => new TamvikAssetBundle(data, package);

    protected override string complaint(object? data, string url) => "TamvikBundleProcessor-> Invalid AssetBundle format:" + url;

    /// <summary>
    /// Expects the wrapper that resultOf made; the bare Package would end as an error. Releasing
    /// disposes of the package inside.
    /// </summary>
    public override void processRelease(object? dataToRelease, string url)
    {
        if (dataToRelease is TamvikAssetBundle bundle)
            bundle.release();
        else
            dispatchError("TamvikBundleProcessor-> Invalid processRelease format:" + url);
    }
}
