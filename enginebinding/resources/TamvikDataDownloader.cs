/*
 * Runs one network request for DownloaderBase and turns the answer into what the resource type
 * asks for. onStartDownload sends the request and gives the executor the two outcomes, the poll
 * for the end and the test for an error. Each outcome and the poll carry the request they were
 * made for and compare it with _www, so one that onCleanUp has dropped reports nothing more.
 */
using engine.core.network;
using tamvikwrapper.network;

namespace tamvikwrapper.resources;

/// <summary>Fetches a file, or posts a form and fetches the answer.</summary>
public sealed class TamvikDataDownloader : DownloaderBase
{
    private static readonly Logger logger = Log.getLogger(LogTag.RESOURCES);

    /// <summary>
    /// Null before the start and after clean-up; the callbacks take it as the mark of which request
    /// still counts.
    /// </summary>
    private ZephWWW? _www;

    protected override void onStartDownload()
    {
        var sent = _www = send(makeCdnUrl(url!));
        GameContext.asyncExecutor.executeAsync(null, () => succeed(sent), () => fail(sent), () => isOver(sent), () => sent.error != null);
    }

    protected override void onCleanUp()
    {
        _www?.Dispose();
        _www = null;
    }

    private ZephWWW send(string address)
    {
        // Variables come first, so a request that has them goes past the bundle cache whatever its
        // type. The random number makes the address differ from one request to the next, so a
        // cache that goes by address has no old answer for it.
        if (urlVars != null)
        {
            address = UrlHelper.AddParamTooUrl(address, "rand", Random.Shared.Next().ToString());
            if (urlVars["server_user_id"] is { } user)
                address = UrlHelper.AddParamTooUrl(address, "uid", UrlHelper.escapeDataString(user));
            return new ZephWWW(address, urlVars);
        }
        Log.i($"Start loading: '{UrlHelper.withoutQuery(address)}'", LogTag._);
        if (type != ResourceType.BUNDLE || !GameContext.apiManager.platform.isEnabledStorage)
            return new ZephWWW(address);
        // A bundle's version is its checksum.
        uint.TryParse(rev, out uint version);
        // A rev that is missing or no number leaves version at 0, as TryParse doesn't throw.
        return ZephWWW.LoadFromCacheOrDownload(address, version, version);
    }

    /// <summary>
    /// A dropped request counts as over, which ends its polling without touching the one that may
    /// be in _www by then.
    /// </summary>
    private bool isOver(ZephWWW sent)
    {
        if (sent != _www)
            return true; // given up meanwhile
        onProgress(sent.bytesDownloaded, sent.progress);
        return sent.isDone;
    }

    private void succeed(ZephWWW sent)
    {
        if (sent != _www)
            return;
        object? result;
        try
        {
            // Only the reading is guarded: an unsupported type or broken content becomes onError,
            // while an exception out of onComplete below is not mistaken for a failed download.
            result = read(sent);
        }
        catch (Exception error)
        {
            onError(error.Message);
            return;
        }
        onProgress(sent.bytesDownloaded, sent.progress);
        // The BUNDLE case lets a null through, and it has to end as an error so that onComplete
        // gets a real object.
        if (result == null)
            onError($"Resource {UrlHelper.withoutQuery(url!)} (type={type}) was not loaded, but successHandler was called");
        else
            onComplete(result);
    }

    private object? read(ZephWWW sent)
    {
        switch (type)
        {
            case ResourceType.IMAGE:
                tellStatic(sent.url);
                return sent.texture;
            case ResourceType.WINDOW_VIEW:
                tellStatic(sent.url);
                return sent.text;
            case ResourceType.XML or ResourceType.TEXT:
                return sent.text;
            case ResourceType.ZIP_TEXT or ResourceType.BYTE:
                return sent.bytes;
            case ResourceType.BUNDLE:
                var bundle = sent.assetBundle;
                logger.debug($"Bundle '{bundle?.Name}' loaded");
                return bundle;
            case ResourceType.SOUND:
                throw new NotSupportedException("audio cant be loaded(not implemented)");
            default:
                throw new NotSupportedException($"{nameof(TamvikDataDownloader)}: Unknown data type: '{type}'. Don't know how to interpret it.");
        }
    }

    /// <summary>
    /// The text of the answer is added to the message, except for a bundle, whose content is a
    /// package and no text.
    /// </summary>
    private void fail(ZephWWW sent)
    {
        if (sent == _www)
            onError(type == ResourceType.BUNDLE ? sent.error ?? "" : $"{sent.error}(text={sent.text})");
    }

    /// <summary>Files of our own that are in no bundle take a request each.</summary>
    private static void tellStatic(string address)
    {
        string server = StaticConfig.LOADER_PARAMS.staticServerUrl;
        if (server != "" && address.Contains(server))
            logger.debug($"TamvikDataDownloader: Loaded not from bundle: '{UrlHelper.withoutQuery(address)}'.");
    }
}
