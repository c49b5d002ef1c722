/*
 * Puts the test in the server's place. getDataLoader hands out a Loader whose load turns the call
 * into a SentRequest, stores it in Sent and tells OnSent. The request stays open until the test
 * calls Answer or Fail on it, which runs the loader's callbacks inside that same call. Loaders of
 * the other kinds come from the provider given to the constructor.
 */
namespace larkmoor.tests;

/// <summary>A request that the game sent and that waits for whatever the test does to it.</summary>
public sealed class SentRequest(string url, URLVariables fields, Action<string> answer, Action<string> fail)
{
    public string Url => url;
    public URLVariables Fields => fields;
    public bool IsAborted { get; set; }

    public void Answer(string text)
    {
        if (!IsAborted)
            answer(text);
    }

    public void Fail(string error = "connection lost")
    {
        if (!IsAborted)
            fail(error);
    }
}

/// <summary>Carries requests to the test in place of a network.</summary>
/// <param name="files">Fetches everything that is no such request; nothing does if it is left out.</param>
public sealed class FakeNetwork(IDownloadersProvider? files = null) : IDownloadersProvider
{
    public List<SentRequest> Sent { get; } = [];

    /// <summary>Hears of every request as it goes out.</summary>
    public Action<SentRequest>? OnSent { get; set; }

    public SentRequest Last => Sent[^1];

    /// <summary>
    /// A network made without files throws only when a loader other than the data loader is asked
    /// for.
    /// </summary>
    private IDownloadersProvider Files => files ?? throw new NotSupportedException();

    public IResourceProvider getDataLoader() => new Loader(this);
    public IResourceProvider getBundleLoader() => Files.getBundleLoader();
    public IResourceProvider getModelLoader() => Files.getModelLoader();
    public IResourceProvider get2DModelLoader() => Files.get2DModelLoader();
    public IResourceProvider getFontLoader() => Files.getFontLoader();
    public IResourceProvider getFontAssetLoader() => Files.getFontAssetLoader();
    public IResourceProvider getTextLoader() => Files.getTextLoader();
    public IResourceProvider getImageLoader() => Files.getImageLoader();
    public IResourceProvider getAnimatedImageLoader() => Files.getAnimatedImageLoader();
    public IResourceProvider getZipTextLoader() => Files.getZipTextLoader();
    public IResourceProvider getFromEmbedLoader() => Files.getFromEmbedLoader();
    public IResourceProvider getFromBundleLoader() => Files.getFromBundleLoader();

    private sealed class Loader(FakeNetwork network) : IResourceProvider
    {
        private SentRequest? request;
        private string? data;

        public float progress => 0;
        public long bytesDownloaded => 0;

        public void load(
            string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
            Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false)
        {
            // Without urlVars the request gets an empty set, so tests can read Fields without a
            // null check.
            request = new SentRequest(
                url, urlVars?.copy() ?? [],
                text =>
                {
                    // The text is stored before onComplete runs, because the callback gets this
                    // loader and reads the answer through getData.
                    data = text;
                    onComplete?.Invoke(this);
                },
                error => onError?.Invoke(error));
            network.Sent.Add(request);
            // By now the request is in Sent and in the field, so a handler may use Last, answer at
            // once or have the load aborted.
            network.OnSent?.Invoke(request);
        }

        /// <summary>
        /// Needs an earlier load. The request stays in Sent, but Answer and Fail do nothing from
        /// now on.
        /// </summary>
        public void abort() => request!.IsAborted = true;
        public object? getData(string id) => data;
        public bool hasData(string id) => data != null;
    }
}
