namespace engine.core.resources;

/// <summary>A source of one file: the package, a bundle or the network.</summary>
public interface IResourceProvider
{
    /// <summary>A <paramref name="retries"/> of -1 means the source's own default.</summary>
    void load(
        string url, URLVariables? urlVars, ResourceType type, string? rev, Action<IResourceProvider>? onComplete, Action<string>? onError,
        Action<IResourceProvider>? onProgress, int retries = -1, bool ownErrorTracker = false);

    /// <summary>It waits for another file, and has nothing to do until that is there.</summary>
    event Action? onWaiting
    {
        add { }
        remove { }
    }

    /// <summary>Stops without calling anybody.</summary>
    void abort();
    object? getData(string id);
    bool hasData(string id);

    /// <summary>Percent.</summary>
    float progress { get; }
    long bytesDownloaded { get; }
}
