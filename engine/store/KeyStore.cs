using System.Buffers;
using System.Globalization;
using System.Text;

namespace tamvik;

/// <summary>
/// Named texts on the disk. <see cref="Save"/> writes all changes since the last one together: whatever ends the program, and at whatever
/// moment, the next start finds all of them or none. Used by one thread; the writing itself happens on another one.
/// </summary>
/// <remarks>
/// Every value has a file of its own, written once and never changed. The file "index" says which of them count. Changes are new files,
/// then a new index takes the place of the old one, then the files that nobody needs any more go.
/// </remarks>
public sealed class KeyStore : IDisposable
{
    /// <summary>Off for tests and scripts, which end programs, but never the machine under them: waiting for the disk takes most of their time.</summary>
    public static bool OutlivesTheMachine { get; set; } = true;

    readonly record struct Stored(long File, uint Checksum);

    readonly string folder;
    readonly FileStream claim;
    readonly Lock disk = new();
    Dictionary<string, Stored> index = [];
    readonly Dictionary<string, string?> changed = []; // null stands for a deleted value
    readonly Dictionary<string, string?> writing = [];
    Task writer = Task.CompletedTask;
    long lastFile;

    /// <exception cref="IOException">Another program has the folder open.</exception>
    public KeyStore(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        claim = Claim(Path.Combine(folder, "lock"));
        ReadIndex();
        RemoveLeftovers();
    }

    /// <summary>Who has it may be about to close: that is worth a second.</summary>
    static FileStream Claim(string path)
    {
        for (int tries = 10; ; tries--)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException error) when (tries > 0 && (error.HResult & 0xFFFF) is 11 or 32 or 33 or 35) // taken, as the systems say it
            {
                Thread.Sleep(100);
            }
        }
    }

    public IEnumerable<string> Keys
    {
        get
        {
            lock (disk) return index.Keys.Union(writing.Keys).Union(changed.Keys).Where(Has).ToArray();
        }
    }

    public bool Has(string key)
    {
        if (changed.TryGetValue(key, out var value)) return value != null;
        lock (disk) return writing.TryGetValue(key, out value) ? value != null : index.ContainsKey(key);
    }

    /// <summary>Null when there is no such value, or none that can be read.</summary>
    public string? Get(string key)
    {
        if (changed.TryGetValue(key, out var value)) return value;
        lock (disk)
        {
            if (writing.TryGetValue(key, out value)) return value;
            if (!index.TryGetValue(key, out var stored)) return null;
            try
            {
                var bytes = File.ReadAllBytes(PathOf(stored.File));
                if (Package.Checksum(bytes) == stored.Checksum) return Encoding.UTF8.GetString(bytes);
                EngineLog.Write(LogType.Error, $"The stored value \"{key}\" is damaged.");
            }
            catch (IOException error)
            {
                EngineLog.Write(LogType.Error, $"The stored value \"{key}\" cannot be read: {error.Message}");
            }
            return null;
        }
    }

    public void Set(string key, string value) => changed[key] = value;

    public void Delete(string key) => changed[key] = null;

    /// <summary>Has everything written that was changed before. Returns at once; <see cref="Flush"/> waits for the end.</summary>
    public void Save()
    {
        if (changed.Count == 0 && (!writer.IsCompleted || IsStored)) return;
        lock (disk)
            foreach (var (key, value) in changed) writing[key] = value;
        changed.Clear();
        writer = writer.ContinueWith(_ => Write(), TaskScheduler.Default);
    }

    /// <summary>Nothing that was saved is still to be written.</summary>
    public bool IsWritten => writer.IsCompleted;

    /// <summary>And it lies on the disk. After a failure it doesn't, until a later saving gets through.</summary>
    public bool IsStored
    {
        get
        {
            lock (disk) return writer.IsCompleted && writing.Count == 0;
        }
    }

    /// <summary>Saves, and returns when it is on the disk.</summary>
    public void Flush()
    {
        Save();
        writer.Wait();
    }

    public void Dispose()
    {
        Flush();
        claim.Dispose();
    }

    void Write()
    {
        KeyValuePair<string, string?>[] changes;
        lock (disk) changes = [.. writing];
        if (changes.Length == 0) return;

        var next = new Dictionary<string, Stored>(index); // only this thread changes the index
        long file = lastFile;
        try
        {
            foreach (var (key, value) in changes)
            {
                next.Remove(key);
                if (value != null) next[key] = WriteValue(value);
            }
            WriteIndex(next);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk: the old values stay there, and the next saving tries again. It must not find less room each time.
            while (file < lastFile) Leftovers.Delete(PathOf(++file));
            EngineLog.Write(LogType.Error, $"Nothing could be stored: {error.Message}");
            return;
        }

        var before = index;
        lock (disk)
        {
            index = next;
            foreach (var (key, value) in changes)
                if (ReferenceEquals(writing.GetValueOrDefault(key), value)) writing.Remove(key);
            foreach (var (key, _) in changes)
                if (before.TryGetValue(key, out var old)) Leftovers.Delete(PathOf(old.File));
        }
    }

    Stored WriteValue(string value)
    {
        byte[] room = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetByteCount(value));
        try
        {
            var bytes = room.AsSpan(0, Encoding.UTF8.GetBytes(value, room));
            WriteSafely(PathOf(++lastFile), bytes);
            return new(lastFile, Package.Checksum(bytes));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(room);
        }
    }

    /// <summary>A line for each value: its file, its checksum, its name.</summary>
    void WriteIndex(Dictionary<string, Stored> values)
    {
        var lines = new StringBuilder();
        foreach (var (key, stored) in values) lines.Append(CultureInfo.InvariantCulture, $"{stored.File} {stored.Checksum} {Uri.EscapeDataString(key)}\n");
        string path = Path.Combine(folder, "index"), unfinished = path + ".new";
        WriteSafely(unfinished, Encoding.UTF8.GetBytes(lines.ToString()));
        Replace(path, unfinished);
    }

    /// <summary>Another program, such as one that looks for viruses, may have the old index open for a moment: that is worth a second. A full disk has failed by now.</summary>
    static void Replace(string path, string successor)
    {
        for (int tries = 10; ; tries--)
        {
            try
            {
                File.Move(successor, path, overwrite: true);
                return;
            }
            catch (Exception error) when (tries > 0 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(100);
            }
        }
    }

    void ReadIndex()
    {
        string path = Path.Combine(folder, "index");
        if (!File.Exists(path)) return;
        foreach (string line in File.ReadLines(path))
        {
            var parts = line.Split(' ');
            if (parts.Length == 3 && long.TryParse(parts[0], out long file) && uint.TryParse(parts[1], out uint checksum))
                index[Uri.UnescapeDataString(parts[2])] = new(file, checksum);
        }
    }

    /// <summary>Files of a saving that was cut off.</summary>
    void RemoveLeftovers()
    {
        var needed = new HashSet<string>();
        foreach (var (_, stored) in index)
        {
            needed.Add(NameOf(stored.File));
            lastFile = Math.Max(lastFile, stored.File);
        }
        foreach (string path in Directory.EnumerateFiles(folder, "*.value"))
            if (!needed.Contains(Path.GetFileName(path))) Leftovers.Delete(path);
    }

    string PathOf(long file) => Path.Combine(folder, NameOf(file));

    static string NameOf(long file) => file.ToString(CultureInfo.InvariantCulture) + ".value";

    static void WriteSafely(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = File.Create(path);
        file.Write(bytes);
        file.Flush(OutlivesTheMachine);
    }
}
