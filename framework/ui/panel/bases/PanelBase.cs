using engine.core.ui.icons.bases;

namespace engine.core.ui.panel.bases;

/// <summary>One page of icons in rows and columns.</summary>
public abstract class PanelBase(Table tableSize, string? panelName = null) : UIEntity(panelName ?? "Panel")
{
    public event Action<GameItemIconBase>? selectedIconHandlerCallback;

    public bool centerByX { get; set; }
    public bool centerByY { get; set; }
    public Table tableSize { get; } = tableSize;
    public IZephObject panelView => view;
    public virtual int itemsPerPage => tableSize.itemsPerTable;
    public List<GameItemIconBase>? objectsIcons { get; set; }
    public IParentPanel? parent { get; set; }
    public GameItemIconBase? selectedIcon { get; set; }

    protected void dispatchSelectedIcon(GameItemIconBase icon) => selectedIconHandlerCallback?.Invoke(icon);
}
