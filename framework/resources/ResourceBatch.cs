namespace engine.core.resources;

/// <summary>Addresses that are needed together, each once.</summary>
public sealed class ResourceBatch
{
    public ResourceBatch()
    {
    }

    public ResourceBatch(IEnumerable<string> urls, ResourceType type) => addItems(urls, type);

    public OrderedDictionary<string, ResourceType> paths { get; } = [];

    public LoadPriority priority { get; init; } = LoadPriority.NONE;

    public void addItems(IEnumerable<string> urls, ResourceType type)
    {
        foreach (string url in urls)
            add(url, type);
    }

    /// <summary>The first type that was given for an address counts.</summary>
    public void add(string url, ResourceType type) => paths.TryAdd(url, type);

    public bool Contains(string url) => paths.ContainsKey(url);
}
