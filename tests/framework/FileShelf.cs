/*
 * Lets a test decide when files arrive and in which order. Each getter hands out a new Source,
 * whose load only notes the address in Asked and joins the waiting list. Give and Refuse take the
 * source off that list and run the callbacks it was loaded with, before they return.
 */
namespace larkmoor.tests;

/// <summary>Sources whose files arrive when the test hands them over.</summary>
public sealed class FileShelf : IDownloadersProvider
{
    private readonly List<Source> waiting = [];

    /// <summary>Addresses in the order in which they were asked for.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>
    /// Evaluated anew at each enumeration, oldest request first, so a kept reference shows later
    /// changes too.
    /// </summary>
    public IEnumerable<string> Waiting => waiting.Select(source => source.Url);

    public void Give(string url, object data) => Take(url).Complete(data);

    public void Refuse(string url, string error = "missing") => Take(url).Fail(error);

    /// <summary>It has found out that it needs another file first.</summary>
    public void LetWait(string url) => waiting.First(source => source.Url == url).Wait();

    /// <summary>
    /// Looks at the list afresh each round, because a completed file may ask for further ones;
    /// these are served as well.
    /// </summary>
    public void GiveAll(Func<string, object> make)
    {
        while (waiting.Count > 0) Give(waiting[0].Url, make(waiting[0].Url));
    }

    public IResourceProvider getDataLoader() => new Source(this);
    public IResourceProvider getBundleLoader() => new Source(this);
    public IResourceProvider getModelLoader() => new Source(this);
    public IResourceProvider get2DModelLoader() => new Source(this);
    public IResourceProvider getFontLoader() => new Source(this);
    public IResourceProvider getFontAssetLoader() => new Source(this);
    public IResourceProvider getTextLoader() => new Source(this);
    public IResourceProvider getImageLoader() => new Source(this);
    public IResourceProvider getAnimatedImageLoader() => new Source(this);
    public IResourceProvider getZipTextLoader() => new Source(this);
    public IResourceProvider getFromEmbedLoader() => new Source(this);
    public IResourceProvider getFromBundleLoader() => new Source(this);

    /// <summary>
    /// Of two requests for one address the older is served, and First throws if there is none. The
    /// source is removed before its callbacks run, so these can ask for the same address again.
    /// </summary>
    private Source Take(string url)
    {
        var source = waiting.First(source => source.Url == url);
        waiting.Remove(source);
        return source;
    }

    private sealed class Source(FileShelf shelf) : IResourceProvider
    {
        private object? data;
        private Action<IResourceProvider>? complete, watch;
        private Action<string>? fail;

        public event Action? onWaiting;

        public string Url { get; private set; } = "";
        public float progress => 0;
        public long bytesDownloaded => 0;

        public void load(
            string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
            Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false)
        {
            (Url, complete, fail, watch) = (url, onComplete, onError, onProgress);
            shelf.Asked.Add(url);
            shelf.waiting.Add(this);
        }

        public void Complete(object given)
        {
            // Progress is reported while hasData is still false. The data is then set before
            // complete, whose receiver reads it from this source.
            watch?.Invoke(this);
            data = given;
            complete!(this);
        }

        public void Fail(string error) => fail!(error);

        /// <summary>
        /// The source stays on the waiting list, so it can still be given or refused afterwards.
        /// </summary>
        public void Wait() => onWaiting?.Invoke();

        /// <summary>
        /// An aborted source keeps waiting, and its callbacks still run when the test serves it.
        /// </summary>
        public void abort()
        {
        }

        public object? getData(string id) => data;

        public bool hasData(string id) => data != null;
    }
}
