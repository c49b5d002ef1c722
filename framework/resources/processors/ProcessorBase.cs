namespace engine.core.resources.processors;

/// <summary>Turns what a source delivered into what the caller asked for. Each one serves one load.</summary>
public abstract class ProcessorBase
{
    private Action? _onComplete;
    private Action<string>? _onError;

    protected string _url { get; private set; } = "";

    /// <summary>The result.</summary>
    public object? data { get; private set; }

    /// <summary>
    /// Raised when the processing has to wait for another file. Whoever runs it lets others go on meanwhile: the file may
    /// stand behind them in the same queue.
    /// </summary>
    public event Action? onWaiting;

    public void parse(object? dataToParse, string url, Action onComplete, Action<string> onError)
    {
        _onComplete = onComplete;
        _onError = onError;
        _url = url;
        parseInternal(dataToParse, url);
    }

    /// <summary>Ends in <see cref="dispatchComplete"/> or <see cref="dispatchError"/>, now or later.</summary>
    protected abstract void parseInternal(object? dataToParse, string url);

    /// <summary>Frees a result that nobody holds any more.</summary>
    public abstract void processRelease(object? dataToRelease, string url);

    protected void dispatchWaiting() => onWaiting?.Invoke();

    protected void dispatchComplete(object? parsedData)
    {
        data = parsedData;
        _onComplete?.Invoke();
    }

    protected void dispatchError(string msg) => _onError?.Invoke(msg);

    public void cleanUp()
    {
        _onComplete = null;
        _onError = null;
        onWaiting = null;
        _url = "";
        data = null;
    }
}
