using engine.core.ui.panel;

namespace larkmoor.ui.windows.settings.parts;

/// <summary>A page with one column of rows, which scrolls when it is longer than the page. Its rows are read whenever it is shown.</summary>
public abstract class ColumnTab(UIWindow parent, IZephObject view, Type iconType, Vec2 cellSize) : WindowPart(parent, view)
{
    private const float WHEEL_SPEED = 8;

    [Element("Mask")] private readonly IZephObject _mask = null!;
    [Element("Mask/PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element("Scrollbar")] private readonly IZephObject _scrollbar = null!;

    private VerticalStaticPanel? _itemsPanel;
    private ScrollbarControl? _scrollBarControl;

    public bool hasRows => getRows().Count > 0;

    protected abstract IReadOnlyList<GameItemIconBaseDataEntity> getRows();

    public override void onRefresh()
    {
        base.onRefresh();
        var rows = getRows();
        if (_itemsPanel?.objectsIcons?.Count != rows.Count)
            makePanel(rows.Count);
        _itemsPanel?.reloadPanelData(rows);
        _scrollBarControl?.onContentUpdated();
        if (_scrollBarControl is { sliderInActiveState: false })
            _itemsPanel!.view.y = (_mask.height - _itemsPanel.view.height) / 2;
    }

    private void makePanel(int count)
    {
        _scrollBarControl?.destroy();
        _itemsPanel?.destroyPanel();
        (_scrollBarControl, _itemsPanel) = (null, null);
        if (count == 0)
            return;
        _itemsPanel = new VerticalStaticPanel(new Table(count, 1)) { parent = this };
        _itemsPanel.setupCorrection(cellSize, new Vec2(0, _mask.height / 2));
        _panelAnchor.addChild(_itemsPanel.view);
        _itemsPanel.createPanelPage(iconType);
        _itemsPanel.reloadPanelData(getRows());
        _scrollBarControl = new ScrollbarControl();
        _scrollBarControl.init(_itemsPanel.view, _mask, _scrollbar, WHEEL_SPEED);
        _scrollBarControl.onContentUpdated();
        _scrollBarControl.setDefaultPosition(Align.UpperCenter);
    }
}
