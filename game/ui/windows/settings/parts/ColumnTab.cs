using larkmoor.ui.controls;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>A page with one column of rows. They are read whenever it is shown.</summary>
public abstract class ColumnTab : WindowPart
{
    /// <summary>Where an empty page has a tab, it says so.</summary>
    [Element("Nothing")] private readonly Plate? _nothing = null;

    private readonly ScrolledColumn _column;

    protected ColumnTab(UIWindow parent, IZephObject view, Type iconType, Vec2 cellSize) : base(parent, view)
    {
        _column = new ScrolledColumn(view);
        _column.init(this, iconType, cellSize);
    }

    public bool hasRows => getRows().Count > 0;

    protected abstract IReadOnlyList<GameItemIconBaseDataEntity> getRows();

    public override void onRefresh()
    {
        base.onRefresh();
        var rows = getRows();
        _column.show(rows);
        _nothing?.show(rows.Count == 0 ? GameContext.text["nothing_to_collect"] : null);
    }
}
