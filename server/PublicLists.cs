using System.IO.Compression;
using System.Text;

namespace larkmoor.server;

/// <summary>
/// Lists that are the same for all. Nobody has to log in for them, and they are made of what many farms say: so one is made at a time, and
/// for a second it is as good as the next.
/// </summary>
/// <param name="make">Null for a list that there isn't.</param>
sealed class PublicLists(Func<string, string?> make)
{
    const int Fresh = 1000;

    readonly SemaphoreSlim door = new(1);
    readonly Dictionary<string, (long made, byte[] bytes)> known = [];

    /// <param name="file">One that ends with ".gz" travels packed.</param>
    public async Task<byte[]?> Read(string file)
    {
        await door.WaitAsync();
        try
        {
            foreach (string old in known.Where(one => Environment.TickCount64 - one.Value.made > Fresh).Select(one => one.Key).ToArray()) known.Remove(old);
            if (known.TryGetValue(file, out var list)) return list.bytes;
            if (Make(file) is not { } bytes) return null;
            known[file] = (Environment.TickCount64, bytes);
            return bytes;
        }
        finally
        {
            door.Release();
        }
    }

    byte[]? Make(string file)
    {
        const string packed = ".gz";
        bool isPacked = file.EndsWith(packed, StringComparison.Ordinal);
        if (make(isPacked ? file[..^packed.Length] : file) is not { } list) return null;
        using var bytes = new MemoryStream();
        using (Stream writer = isPacked ? new GZipStream(bytes, CompressionLevel.Fastest, leaveOpen: true) : new BufferedStream(bytes)) writer.Write(Encoding.UTF8.GetBytes(list));
        return bytes.ToArray();
    }
}
