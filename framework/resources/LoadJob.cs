using engine.core.resources.processors;

namespace engine.core.resources;

/// <summary>One load on its way: first the source, then the processor, and the result into its item.</summary>
public sealed class LoadJob(IResourceProvider loader, ProcessorBase? processor, LoadItem item, LoadPriority priority, int retries)
{
    private IResourceProvider? _loader = loader;
    private ProcessorBase? _processor = processor;
    private State _state;

    [Flags]
    public enum State
    {
        NONE = 0,
        LOADING = 1,
        SUCCESS = 16,
        ERROR = 256,
    }

    public event Action<LoadJob>? onComplete;
    public event Action<LoadJob>? onProgress;
    public event Action<LoadJob>? onError;

    /// <summary>It waits for another file and needs no slot of its own until that is there.</summary>
    public event Action<LoadJob>? onWaiting;

    public LoadItem item { get; } = item;
    public LoadPriority priority { get; } = priority;
    public bool isWaiting { get; private set; }
    public State state => _state;

    /// <summary>The source has the data already.</summary>
    public bool loaded => _loader?.getData(item.url) != null;

    public void start()
    {
        if (loaded)
        {
            onLoadSuccess(_loader!);
            return;
        }
        startLoading();
        try
        {
            _loader!.load(item.url, item.urlVars, item.type, item.rev, onLoadSuccess, onLoadError, onLoadProgress, retries);
        }
        catch (Exception error)
        {
            onLoadError(error.Message);
        }
    }

    public void startLoading() => _state |= State.LOADING;

    public void stopLoading() => _state &= ~State.LOADING;

    public void cleanUp()
    {
        _processor?.cleanUp();
        _processor = null;
        _loader = null;
    }

    private void onLoadSuccess(IResourceProvider provider)
    {
        if (_loader is null)
            return; // nobody waits for it any more
        stopLoading();
        if (_processor is null)
            succeed(provider.getData(item.url));
        else
            process(_processor, provider.getData(item.url));
    }

    /// <summary>Whatever breaks in here is the file's error: its requesters hear of it, and the slot is free again.</summary>
    private void process(ProcessorBase processor, object? loadedData)
    {
        processor.onWaiting += wait;
        try
        {
            processor.parse(loadedData, item.url, () => succeed(processor.data), fail);
        }
        catch (Exception error)
        {
            fail(error.Message);
        }
    }

    private void wait()
    {
        isWaiting = true;
        onWaiting?.Invoke(this);
    }

    private void onLoadError(string msg)
    {
        stopLoading();
        fail(msg);
    }

    private void onLoadProgress(IResourceProvider provider)
    {
        item.dispatchProgress(provider);
        onProgress?.Invoke(this);
    }

    private void succeed(object? result)
    {
        if (!finish(State.SUCCESS))
            return;
        item.setData(result);
        item.setLoaded();
        onComplete?.Invoke(this);
    }

    private void fail(string msg)
    {
        if (!finish(State.ERROR))
            return;
        item.setError(msg);
        onError?.Invoke(this);
    }

    /// <summary>Only the first outcome counts, and none after the job was taken out of its queue.</summary>
    private bool finish(State outcome)
    {
        if (_loader is null || (_state & (State.SUCCESS | State.ERROR)) != 0)
            return false;
        _state |= outcome;
        return true;
    }
}
