using System.IO.Compression;
using engine.core.resources.processors;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikZipTextProcessor : ProcessorBase
{
    protected override void parseInternal(object? dataToParse, string url)
    {
        if (dataToParse is not byte[] packed)
        {
            dispatchError("TamvikZipTextProcessor-> Invalid text format:" + url);
            return;
        }
        string text;
        try
        {
            using var content = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress));
            text = content.ReadToEnd();
        }
        catch (Exception error)
        {
            dispatchError($"TamvikZipTextProcessor-> ::{url} {error}");
            return;
        }
        dispatchComplete(text);
    }

    public override void processRelease(object? dataToRelease, string url)
    {
    }
}
