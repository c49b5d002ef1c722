using engine.core.ui.panel;

namespace engine.core.ui.controls.subtab;

/// <summary>
/// The second row of tabs within a page of a window. Its background ends with the last tab. Handlers are added before
/// <see cref="init"/>, which hands them to the row.
/// </summary>
public class SubTabControl : IParentPanel
{
    private ScrollablePanelBase _tabs = null!;
    private IZephObject _anchorBack = null!;
    private Vec2 _itemsCellSize = Vec2.zero;

    public event Action<GameItemIconBase>? selectedIconHandlerCallback;
    public event Func<object?, object?, bool>? onScrollAtDataFilterCallback;

    // The row stands for as long as its window part.
    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public bool isActive => true;
    public IZephObject? resourceView => _anchorBack;
    public bool centerByX { get => _tabs.centerByX; set => _tabs.centerByX = value; }
    public bool centerByY { get => _tabs.centerByY; set => _tabs.centerByY = value; }
    public List<GameItemIconBase>? objectsIcons => _tabs.objectsIcons;
    public GameItemIconBase? selectedIcon => _tabs.selectedIcon;
    public int firstInView { get => _tabs.currentScrollIndex; set => _tabs.scrollAtDataIndex(value); }

    /// <param name="anchorBack">The background; the tabs stand over it.</param>
    /// <param name="tableSize">One row, and how many tabs show at a time.</param>
    public void init(IZephObject anchorBack, Table tableSize)
    {
        _anchorBack = anchorBack;
        _tabs = new ScrollablePanelBase(this, tableSize, 1);
        _tabs.attachPanel(anchorBack.parent!);
        _tabs.selectedIconHandlerCallback += selectedIconHandlerCallback;
        _tabs.onScrollAtDataFilterCallback += onScrollAtDataFilterCallback;
    }

    public void setupCorrection(Vec2 itemsCellSize)
    {
        _itemsCellSize = itemsCellSize;
        _tabs.setupCorrection(itemsCellSize, new Vec2(_anchorBack.x + itemsCellSize.x * 0.5f, _anchorBack.y + itemsCellSize.y * 0.5f));
    }

    public void attachArrows(IZephObject? left, IZephObject? right) => _tabs.attachArrows(left, right);

    public void createPanelPage<TIcon>() where TIcon : GameItemIconBase, new() => _tabs.createPanelPage<TIcon>();

    /// <param name="tabs">The whole row.</param>
    /// <param name="of">Whose tabs they are: the row of another one begins at its start.</param>
    public void reloadPanelData(IReadOnlyList<object?> tabs, object? of = null) => _tabs.reloadPanelData(tabs, of);

    public void refreshPageContent()
    {
        _tabs.refreshPageContent();
        _anchorBack.width = _itemsCellSize.x * _tabs.countVisiblesIcons;
    }

    public void refreshSubTabIcons()
    {
        foreach (var icon in objectsIcons ?? [])
            icon.refresh();
    }

    public void alignIcons() => _tabs.alignIcons();

    public void findDataAndSelect(object? data) => _tabs.findDataAndSelect(data);
}
