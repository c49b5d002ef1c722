/*
 * Packs a text as UTF-8 into gzip and Base64, and unpacks gzip bytes into a text. What
 * CompressString returns must be decoded from Base64 before Unzip can read it.
 */
using System.IO.Compression;

namespace engine.core.utils;

/// <summary>Texts as gzip streams.</summary>
public static class StringCompressor
{
    private const int BLOCK = 4096;

    public static string CompressString(string text)
    {
        using var packed = new MemoryStream();
        // Closing the zip stream writes the last of the gzip data, so it has to happen before
        // ToArray.
        using (var zip = new GZipStream(packed, CompressionLevel.Optimal))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Takes the packed bytes themselves, not their Base64.</summary>
    public static string Unzip(byte[] bytes)
    {
        using var zip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var text = new MemoryStream();
        CopyTo(zip, text);
        // The buffer can be longer than what was written to it, so Length sets the end.
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    public static void CopyTo(Stream source, Stream destination) => source.CopyTo(destination, BLOCK);
}
