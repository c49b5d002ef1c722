using engine.core.resources.processors;

namespace tamvikwrapper.resources.processors;

/// <summary>For files whose content is the result, once it is what it should be. What it gives is never let go.</summary>
public abstract class PassingProcessor<T> : ProcessorBase where T : class
{
    protected override void parseInternal(object? dataToParse, string url)
    {
        if (dataToParse is T right)
            dispatchComplete(resultOf(right));
        else
            dispatchError(complaint(dataToParse, url));
    }

    protected virtual object resultOf(T data) => data;

    protected abstract string complaint(object? data, string url);

    public override void processRelease(object? dataToRelease, string url) => throw new NotSupportedException($"{GetType().Name} keeps what it made");

    /// <summary>What was there instead.</summary>
    protected static string kindOf(object? data, string equals) => data == null ? "(data is null)" : $"(data type{equals}{data.GetType().FullName})";
}
