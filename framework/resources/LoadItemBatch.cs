namespace engine.core.resources;

/// <summary>Waits until none of its items is loading any more.</summary>
public sealed class LoadItemBatch(string? batchID = null)
{
    private readonly List<LoadItem> _loadingItems = [];

    public string? batchID { get; } = batchID;

    /// <summary>Called once.</summary>
    public Action<LoadItemBatch>? onComplete { get; set; }

    /// <summary>How many are still loading.</summary>
    public Action<long>? onProgress { get; set; }

    /// <summary>At least one item could not be loaded; the others can be used.</summary>
    public bool hasErrors { get; private set; }

    public void addItem(LoadItem item)
    {
        if (!item.isLoading)
            return;
        _loadingItems.Add(item);
        item.addBatch(this);
    }

    public void removeItem(LoadItem item)
    {
        _loadingItems.Remove(item);
        hasErrors |= item.isError;
        onProgress?.Invoke(_loadingItems.Count);
        checkComplete();
    }

    public void checkComplete()
    {
        if (_loadingItems.Count > 0 || onComplete is not { } done)
            return;
        onComplete = null;
        done(this);
    }
}
