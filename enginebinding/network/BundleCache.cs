using System.Globalization;

namespace tamvikwrapper.network;

/// <summary>
/// Bundles that were downloaded, each in the versions that are known by its checksum. A file is there whole or not at all.
/// </summary>
public sealed class BundleCache(string folder) : IDisposable
{
    private const string ENDING = ".bundle";

    private readonly Lock _lock = new();
    private readonly Lock _writing = new();
    private readonly Dictionary<string, HashSet<uint>> _versions = [];
    private readonly string _folder = Directory.CreateDirectory(folder).FullName;
    private bool _isRead;
    private bool _isClosed;

    public IReadOnlyCollection<uint> versionsOf(string name)
    {
        lock (_lock)
            return known.TryGetValue(name, out var versions) ? [.. versions] : [];
    }

    /// <summary>The bundle, or none when it isn't there or is damaged by now.</summary>
    public byte[]? get(string name, uint version, uint checksum)
    {
        if (!versionsOf(name).Contains(version))
            return null;
        try
        {
            byte[] content = File.ReadAllBytes(pathOf(name, version));
            if (checksum == 0 || Package.Checksum(content) == checksum)
                return content;
            EngineLog.Write(LogType.Warning, $"The bundle {name} is damaged on the disk and is fetched anew.");
        }
        catch (IOException error)
        {
            EngineLog.Write(LogType.Warning, $"The bundle {name} cannot be read: {error.Message}");
        }
        return null;
    }

    public void put(string name, uint version, byte[] content)
    {
        string path = pathOf(name, version), unfinished = path + "." + Guid.NewGuid().ToString("N");
        try
        {
            lock (_writing)
            {
                if (_isClosed)
                    return;
                File.WriteAllBytes(unfinished, content);
                File.Move(unfinished, path, overwrite: true);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk: the bundle serves this run, and the next one fetches it again.
            EngineLog.Write(LogType.Error, $"The bundle {name} could not be stored: {error.Message}");
            Leftovers.Delete(unfinished);
            return;
        }
        lock (_lock)
        {
            if (!known.TryGetValue(name, out var versions))
                known[name] = versions = [];
            versions.Add(version);
        }
    }

    /// <summary>All versions of one bundle.</summary>
    public void delete(string name)
    {
        lock (_lock)
        {
            if (known.Remove(name, out var versions))
                foreach (uint version in versions)
                    Leftovers.Delete(pathOf(name, version));
        }
    }

    public void clear()
    {
        lock (_lock)
            foreach (string name in known.Keys.ToArray())
                delete(name);
    }

    /// <summary>Downloads that are still on their way leave the folder alone from now on.</summary>
    public void Dispose()
    {
        lock (_writing)
            _isClosed = true;
    }

    private Dictionary<string, HashSet<uint>> known
    {
        get
        {
            if (!_isRead)
                read();
            return _versions;
        }
    }

    private void read()
    {
        _isRead = true;
        foreach (string path in Directory.EnumerateFiles(_folder))
        {
            string[] parts = Path.GetFileNameWithoutExtension(path).Split('@');
            if (Path.GetExtension(path) != ENDING || parts.Length != 2 || !uint.TryParse(parts[1], out uint version))
            {
                Leftovers.Delete(path); // half a bundle, left by a program that was ended
                continue;
            }
            string name = Uri.UnescapeDataString(parts[0]);
            if (!_versions.TryGetValue(name, out var versions))
                _versions[name] = versions = [];
            versions.Add(version);
        }
    }

    /// <summary>Names come from a list that was downloaded: none of them leads out of the folder.</summary>
    private string pathOf(string name, uint version) =>
        Path.Combine(_folder, $"{Uri.EscapeDataString(name)}@{version.ToString(CultureInfo.InvariantCulture)}{ENDING}");
}
