namespace engine.core.ui.panel;

/// <summary>The items of a list, and those among them that pass a search.</summary>
public sealed class SearchedItems
{
    private IReadOnlyList<object?>? _passed;
    private object? _owner;

    public IReadOnlyList<object?> all { get; private set; } = [];

    /// <summary>What the list shows.</summary>
    public IReadOnlyList<object?> shown => _passed ?? all;
    public IReadOnlyList<object?>? passed => _passed;

    /// <summary>What is searched for; it outlives a new list.</summary>
    public string? text { get; private set; }
    public bool isFiltered => _passed != null;

    /// <param name="items">They may be made anew each time.</param>
    /// <param name="of">What they belong to; nothing when the list only ever shows the same.</param>
    /// <returns>Whether the list was that of something else until now.</returns>
    public bool replace(IReadOnlyList<object?> items, object? of = null)
    {
        bool isAnother = of != null && !of.Equals(_owner) && all.Count > 0;
        (all, _passed, _owner) = (items, null, of ?? _owner);
        return isAnother;
    }

    public void filter(string text, Func<string, object?, bool> passes)
    {
        this.text = text;
        _passed = [.. all.Where(item => passes(text, item))];
    }

    public void reset() => (text, _passed) = (null, null);
}
