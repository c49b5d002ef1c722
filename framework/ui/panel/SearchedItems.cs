namespace engine.core.ui.panel;

/// <summary>The items of a list, and those among them that pass a search.</summary>
public sealed class SearchedItems
{
    private IReadOnlyList<object?>? _passed;

    public IReadOnlyList<object?> all { get; private set; } = [];

    /// <summary>What the list shows.</summary>
    public IReadOnlyList<object?> shown => _passed ?? all;
    public IReadOnlyList<object?>? passed => _passed;

    /// <summary>What is searched for; it outlives a new list.</summary>
    public string? text { get; private set; }
    public bool isFiltered => _passed != null;

    public void replace(IReadOnlyList<object?> items) => (all, _passed) = (items, null);

    public void filter(string text, Func<string, object?, bool> passes)
    {
        this.text = text;
        _passed = [.. all.Where(item => passes(text, item))];
    }

    public void reset() => (text, _passed) = (null, null);
}
