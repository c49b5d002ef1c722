/*
 * Unpacks gzip bytes into text and reports wrong or damaged content as an error. While
 * PackageReader.remembers is set, the texts stay for the whole process and are found again by
 * their packed content.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using engine.core.resources.processors;

namespace tamvikwrapper.resources.processors;

public sealed class TamvikZipTextProcessor : ProcessorBase
{
    /// <summary>
    /// The key is made of the packed bytes and not of the address, so the same content under two
    /// addresses shares one text.
    /// </summary>
    private static readonly ConcurrentDictionary<(int length, uint sum), string> _known = [];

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
            text = PackageReader.remembers ? _known.GetOrAdd((packed.Length, Package.Checksum(packed)), _ => unpack(packed)) : unpack(packed);
        }
        catch (Exception error)
        {
            dispatchError($"TamvikZipTextProcessor-> ::{url} {error}");
            return;
        }
        // Stands outside the try, so that an exception from whoever takes the text is not reported
        // as damaged data.
        dispatchComplete(text);
    }

    private static string unpack(byte[] packed)
    {
        using var content = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress));
        return content.ReadToEnd();
    }

    public override void processRelease(object? dataToRelease, string url)
    {
    }
}
