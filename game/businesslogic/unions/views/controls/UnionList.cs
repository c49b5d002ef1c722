namespace larkmoor.businesslogic.unions.views.controls;

/// <summary>A list of a clan window with its arrows. It is there only while it shows something.</summary>
public sealed class UnionList
{
    private readonly IZephObject _anchor;
    private readonly IZephObject? _back;
    private readonly IZephObject? _forth;

    /// <param name="host">The window.</param>
    /// <param name="iconType">The class of its cells.</param>
    /// <param name="table">Rows and columns in view; an arrow moves on as many.</param>
    /// <param name="anchor">Where it stands, with its arrows.</param>
    public UnionList(
        UIWindow host, Type iconType, Orientation orientation, Table table, Vec2 cellSize, IZephObject anchor, IZephObject? back, IZephObject? forth, bool centred = true, int step = 0,
        Action<float>? onScroll = null)
    {
        (_anchor, _back, _forth) = (anchor, back, forth);
        panel = new(host, iconType, orientation, table, step > 0 ? step : table.itemsPerTable, new Vec2(0, 0), cellSize, centerByOrientation: centred, onScroll: onScroll);
        panel.attachPanel(anchor);
        panel.attachArrows(back, forth);
    }

    public InfiniteScrollablePanelBase panel { get; }

    public void hide()
    {
        _anchor.active = false;
        _back?.active = false;
        _forth?.active = false;
    }

    /// <param name="of">Whose list it is, where the same cells show several.</param>
    public void show(IReadOnlyList<object?> items, object? of = null)
    {
        _anchor.active = true;
        panel.reloadPanelData(items, of);
        panel.refreshPageContent();
    }
}
