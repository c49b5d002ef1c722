using engine.core.resources.processors;

namespace engine.core.resources;

/// <summary>One load on its way: first the source, then the processor, and the result into its item.</summary>
public sealed class LoadJob(IResourceProvider loader, ProcessorBase? processor, LoadItem item, LoadPriority priority, int retries)
{
    private IResourceProvider? _loader = loader;
    private ProcessorBase? _processor = processor;
    private State _state;
    private Outcome<object?>? _outcome;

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
        _loader!.onWaiting += wait;
        outcome.run(() => _loader!.load(item.url, item.urlVars, item.type, item.rev, onLoadSuccess, onLoadError, onLoadProgress, retries));
    }

    private Outcome<object?> outcome => _outcome ??= new(succeed, fail);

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
        // Whatever breaks in here is the file's error: its requesters hear of it, and the slot is free again.
        outcome.run(() =>
        {
            object? loadedData = provider.getData(item.url);
            if (_processor is { } processor)
                process(processor, loadedData);
            else
                outcome.succeed(loadedData);
        });
    }

    private void process(ProcessorBase processor, object? loadedData)
    {
        processor.onWaiting += wait;
        processor.parse(loadedData, item.url, () => outcome.succeed(processor.data), outcome.fail);
    }

    private void wait()
    {
        isWaiting = true;
        onWaiting?.Invoke(this);
    }

    private void onLoadError(string msg)
    {
        stopLoading();
        outcome.fail(msg);
    }

    private void onLoadProgress(IResourceProvider provider)
    {
        item.dispatchProgress(provider);
        onProgress?.Invoke(this);
    }

    private void succeed(object? result)
    {
        if (_loader is null)
            return; // it was taken out of its queue
        _state |= State.SUCCESS;
        item.setData(result);
        item.setLoaded();
        onComplete?.Invoke(this);
    }

    private void fail(string msg)
    {
        if (_loader is null)
            return;
        stopLoading();
        _state |= State.ERROR;
        item.setError(msg);
        onError?.Invoke(this);
    }
}
