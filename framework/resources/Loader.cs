/*
 * Turns a request for an item into a LoadJob: load picks a source and a processor by type, marks
 * the item as loading and hands the job to its own LoadQueue. The job's outcome comes back through
 * the queue's events, which are passed on with the item in place of the job. ResourceManager
 * shares one instance among several types, so these compete for the same slots.
 */
using engine.core.resources.processors;

namespace engine.core.resources;

/// <summary>
/// Loads files of some types. It takes each from the nearest place that has it: the program's own package, a bundle,
/// or the network.
/// </summary>
public sealed class Loader
{
    private readonly LoadQueue _jobQueue;
    private readonly int _retries;

    public Loader(int retries, uint threads, bool canExpandQueue, float lifeTimeExpired, bool needSelfClearOnComplete)
    {
        _retries = retries;
        this.lifeTimeExpired = lifeTimeExpired;
        this.needSelfClearOnComplete = needSelfClearOnComplete;
        _jobQueue = new LoadQueue(threads, canExpandQueue);
        // The event is read when a job ends, so listeners added after construction are heard too.
        _jobQueue.onJobComplete += job => onItemLoaded?.Invoke(job.item);
        _jobQueue.onError += job => onItemError?.Invoke(job.item);
        _jobQueue.onProgress += job => onItemProgress?.Invoke(job.item);
    }

    public event Action<LoadItem>? onItemLoaded;
    public event Action<LoadItem>? onItemError;
    public event Action<LoadItem>? onItemProgress;

    /// <summary>
    /// Not used in here: ResourceManager copies this and the lifetime into each LoadItem that it
    /// creates for these types.
    /// </summary>
    public bool needSelfClearOnComplete { get; }
    public float lifeTimeExpired { get; }

    public void load(LoadItem item, ResourceType type, LoadPriority priority)
    {
        // The first source that is not null wins, and the downloader isn't asked whether it has
        // the file. With none at all this throws before the item is touched.
        var sources = GameContext.downloadersProvider;
        var source = having(sources.getFromEmbedLoader(), item) ?? having(sources.getFromBundleLoader(), item) ?? downloader(sources, type)
            ?? throw new InvalidOperationException($"Unable to load resource with type '{type}': no loaders available.");
        var processor = processorOf(GameContext.processorDataProvider, type);
        // Must come before queueJob, which may run the job to its end at once and set the item's
        // final state.
        item.setLoading(processor, source);
        _jobQueue.queueJob(new LoadJob(source, processor, item, priority, _retries));
    }

    public void stop(string url)
    {
        // The jobs property builds a new list, so removing while looping is fine. A removed job
        // raises neither the loaded nor the error event.
        foreach (var job in _jobQueue.jobs.Where(job => job.item.url == url))
            _jobQueue.removeJob(job);
    }

    public string generateDebugString() => _jobQueue.generateDebugString();

    /// <summary>
    /// A missing source and one without the file both give null, which lets load fall through to
    /// the next place.
    /// </summary>
    private static IResourceProvider? having(IResourceProvider? source, LoadItem item) => source?.hasData(item.url) == true ? source : null;

    /// <summary>
    /// Types without an arm of their own, such as XML, EFFECT and SOUND, are fetched by the general
    /// data loader.
    /// </summary>
    private static IResourceProvider? downloader(IDownloadersProvider from, ResourceType type) => type switch
    {
        ResourceType.MODEL => from.getModelLoader(),
        ResourceType.MODEL2D => from.get2DModelLoader(),
        ResourceType.IMAGE => from.getImageLoader(),
        ResourceType.ANIMATED_IMAGE => from.getAnimatedImageLoader(),
        ResourceType.FONT => from.getFontLoader(),
        ResourceType.FONT_ASSET => from.getFontAssetLoader(),
        ResourceType.TEXT or ResourceType.WINDOW_VIEW => from.getTextLoader(),
        ResourceType.ZIP_TEXT => from.getZipTextLoader(),
        ResourceType.BUNDLE => from.getBundleLoader(),
        _ => from.getDataLoader(),
    };

    /// <summary>
    /// With null the job stores the source's data in the item as it came. WINDOW_VIEW shares its
    /// downloader with TEXT but is parsed by its own processor.
    /// </summary>
    private static ProcessorBase? processorOf(IProcessorDataProvider from, ResourceType type) => type switch
    {
        ResourceType.MODEL => from.get3DModelObjectProcessor(true),
        ResourceType.MODEL2D => from.get2DModelObjectProcessor(true),
        ResourceType.EFFECT => from.getParticlesProcessor(),
        ResourceType.IMAGE => from.getImageObjectProcessor(),
        ResourceType.ANIMATED_IMAGE => from.getAnimatedImageObjectProcessor(),
        ResourceType.FONT => from.getFontProcessor(),
        ResourceType.FONT_ASSET => from.getFontAssetProcessor(),
        ResourceType.XML => from.getXmlProcessor(),
        ResourceType.TEXT => from.getTextProcessor(),
        ResourceType.ZIP_TEXT => from.getZipTextProcessor(),
        ResourceType.BUNDLE => from.getBundleProcessor(),
        ResourceType.SOUND => from.getSoundProcessor(),
        ResourceType.WINDOW_VIEW => from.getWindowViewProcessor(),
        _ => null,
    };
}
