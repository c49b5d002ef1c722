/*
 * Passes loaded text on unchanged. Release does nothing, where the base class would throw, as a
 * string needs no freeing.
 */
namespace tamvikwrapper.resources.processors;

public sealed class TamvikTextProcessor : PassingProcessor<string>
{
    protected override string complaint(object? data, string url) => $"TamvikTextProcessor-> Invalid text format: url {url} data {data}";

    public override void processRelease(object? dataToRelease, string url)
    {
    }
}
