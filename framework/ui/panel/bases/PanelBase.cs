/*
 * Makes a fixed set of icons for a table, places them cell by cell and shifts the whole view to
 * centre the visible ones. Set parent, direction and setupCorrection before createPanelPage,
 * because the icons take their window, size and place while they are made. Scene events from the
 * host are handed on to the icons, and destroyPanel ends the page together with its subscribers.
 */
namespace engine.core.ui.panel.bases;

/// <summary>One page of icons in rows and columns, of which one may be selected.</summary>
public abstract class PanelBase : UIEntity
{
    private GameItemIconBase? _selectedIcon;

    protected PanelBase(Table tableSize, string? panelName = null) : base(panelName ?? "Panel")
    {
        this.tableSize = tableSize;
        _itemsPerPage = tableSize.itemsPerTable;
    }

    /// <summary>Another icon is the selected one.</summary>
    public event Action<GameItemIconBase>? selectedIconHandlerCallback;

    /// <summary>Centres the icons that are shown.</summary>
    public bool centerByX { get; set; }
    public bool centerByY { get; set; }
    public Table tableSize { get; }

    /// <summary>The cells that there are.</summary>
    public int _itemsPerPage { get; set; }

    /// <summary>The cells that are for the list.</summary>
    public virtual int itemsPerPage => _itemsPerPage;
    public Vec2 itemsCellSize { get; private set; } = Vec2.zero;
    public Vec2 panelCorrection { get; private set; } = Vec2.zero;

    /// <summary>1 fills rows from left to right, anything lower from right to left.</summary>
    public int direction { get; set; } = 1;

    /// <summary>The icon of each cell; none until the page is made.</summary>
    public List<GameItemIconBase>? objectsIcons { get; set; }
    public IParentPanel? parent { get; set; }
    public IZephObject panelView => view;
    public bool active { get => view.active; set => view.active = value; }

    /// <summary>
    /// Assigning the icon already held, or null, raises no event. The setter doesn't change how the
    /// old icon looks, whereas resetSelectedIcon calls setSelected(false) on it.
    /// </summary>
    public GameItemIconBase? selectedIcon
    {
        get => _selectedIcon;
        set
        {
            if (_selectedIcon == value)
                return;
            _selectedIcon = value;
            if (value != null)
                selectedIconHandlerCallback?.Invoke(value);
        }
    }

    public void resetSelectedIcon()
    {
        _selectedIcon?.setSelected(false);
        _selectedIcon = null;
    }

    public void setupCorrection(Vec2 itemsCellSize, Vec2 panelCorrection) => (this.itemsCellSize, this.panelCorrection) = (itemsCellSize, panelCorrection);

    // ---- the page ----

    public void createPanelPage<TIcon>() where TIcon : GameItemIconBase, new() => createPanelPage(typeof(TIcon));

    /// <summary>Makes the icons, once.</summary>
    public virtual void createPanelPage(Type iconType)
    {
        // A second call does nothing, even with another icon type, so the first call settles type
        // and number.
        if (objectsIcons != null)
            return;
        objectsIcons = [];
        int count = itemsPerPage;
        for (int i = 0; i < count; i++)
        {
            var icon = (GameItemIconBase)Activator.CreateInstance(iconType)!;
            // Read once for each icon: without a parent by now, the icon's window is null.
            icon.parentWindow = HostOf.window(parent);
            // Hidden icons don't count in alignIcons, so centring has to be done again once icons
            // are shown.
            icon.visible = false;
            objectsIcons.Add(icon);
            addItemToPanel(i, icon);
            icon.loadIcon();
        }
        alignIcons();
    }

    protected virtual void addItemToPanel(int index, GameItemIconBase icon)
    {
        icon.attachIcon(this, index, itemsCellSize);
        // With 3 columns, index 4 stands in column 1 of row 1. A table with 0 columns puts all
        // icons in one row.
        int column = tableSize.column > 0 ? index % tableSize.column : index;
        int row = tableSize.column > 0 ? index / tableSize.column : 0;
        // From right to left each icon moves one more cell to the left: at direction -1 and a
        // width of 100, columns 0 and 1 stand at -100 and -200.
        icon.view.x = itemsCellSize.x * direction * column - (direction < 1 ? itemsCellSize.x : 0);
        icon.view.y = -itemsCellSize.y * row;
    }

    public virtual void alignIcons()
    {
        float width = 0, height = 0;
        // itemsPerPage can be overridden and _itemsPerPage changed after the icons were made, so
        // both limits are checked.
        for (int i = 0; i < itemsPerPage && i < objectsIcons!.Count; i++)
        {
            if (!objectsIcons[i].visible)
                continue;
            if (i < tableSize.column)
                width += itemsCellSize.x;
            if (tableSize.column == 0 || i % tableSize.column == 0)
                height += itemsCellSize.y;
        }
        // Two visible icons 100 wide in the first row give (100 - 200) / 2 = -50, so they stand at
        // -50 and 50. Rows run downward, hence the opposite sign for y: two rows 80 high give 40.
        view.setPosition(
            (centerByX ? (itemsCellSize.x - width) * 0.5f : 0) + panelCorrection.x,
            (centerByY ? (height - itemsCellSize.y) * 0.5f : 0) + panelCorrection.y, 0);
        view.active = true;
    }

    public virtual void destroyPanel()
    {
        // Cleared through the field, without setSelected on an icon that is about to be destroyed.
        _selectedIcon = null;
        foreach (var icon in objectsIcons ?? [])
            icon.destroyIcon();
        view.parent?.removeChild(view);
        destroy();
        objectsIcons = null;
        selectedIconHandlerCallback = null;
    }

    // ---- what icons and hosts tell ----

    /// <summary>An icon has drawn itself anew.</summary>
    public virtual void onIconRefreshComplete()
    {
    }

    public void onRemoveFromScene()
    {
        foreach (var icon in objectsIcons ?? [])
            icon.invokeOnRemoveFromScene();
    }

    public void onAddToScene()
    {
        foreach (var icon in objectsIcons ?? [])
            icon.invokeOnAddToScene();
    }
}
