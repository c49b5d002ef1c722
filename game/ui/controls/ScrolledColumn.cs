/*
 * Shows a list in a scrolling panel that is rebuilt only when the number of rows changes. init has
 * to come before show, because makePanel needs the icon type and cell size from it. For an empty
 * list there is neither panel nor scrollbar.
 */
namespace larkmoor.ui.controls;

/// <summary>A column of icons as long as its list. It begins at the top and scrolls when it is longer than its frame.</summary>
public sealed class ScrolledColumn(IZephObject view) : ElementControl(view)
{
    private const float WHEEL_SPEED = 8;

    [Element] private readonly IZephObject Mask = null!;
    [Element("Mask/PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element] private readonly IZephObject Scrollbar = null!;

    private IParentPanel? _host;
    private Type _iconType = null!;
    private Vec2 _cellSize = Vec2.zero;
    private VerticalStaticPanel? _panel;
    private ScrollbarControl? _scrollbar;

    public void init(IParentPanel host, Type iconType, Vec2 cellSize) => (_host, _iconType, _cellSize) = (host, iconType, cellSize);

    public void show(IReadOnlyList<GameItemIconBaseDataEntity> rows)
    {
        // Going from 5 rows to 5 others refills the same panel and doesn't send it back to the
        // top; 6 rows make a new one. Without a panel the count is null, which differs from any
        // number.
        bool isNew = _panel?.objectsIcons?.Count != rows.Count;
        if (isNew)
            makePanel(rows.Count);
        if (_panel is null || _scrollbar is null)
            return;
        _panel.reloadPanelData(rows);
        _scrollbar.onContentUpdated();
        if (isNew)
            _scrollbar.setDefaultPosition(Align.UpperCenter);
        // With nothing to scroll, the panel is moved by half the spare height: a mask of 300 and a
        // panel of 200 give 50.
        if (!_scrollbar.sliderInActiveState)
            _panel.view.y = (Mask.height - _panel.view.height) / 2;
    }

    private void makePanel(int count)
    {
        _scrollbar?.destroy();
        _panel?.destroyPanel();
        (_scrollbar, _panel) = (null, null);
        Scrollbar.active = count > 0;
        if (count == 0)
            return;
        _panel = new VerticalStaticPanel(new Table(count, 1)) { parent = _host };
        _panel.setupCorrection(_cellSize, new Vec2(0, Mask.height / 2));
        _panelAnchor.addChild(_panel.view);
        _panel.createPanelPage(_iconType);
        _scrollbar = new ScrollbarControl();
        _scrollbar.init(_panel.view, Mask, Scrollbar, WHEEL_SPEED);
    }
}
