using engine.core.ui.panel;

namespace engine.core.ui.icons.bases;

/// <summary>
/// Every icon of a window, panel or list. It binds one item at a time with <see cref="setup"/> and draws it in
/// <see cref="onRefresh"/>, as soon as its layout is there as well. Lists use one icon for many items, so everything has to be
/// drawn anew each time.
/// </summary>
public abstract partial class GameItemIconBase() : UIEntity("GameItemIconBase"), IParentPanel
{
    private bool _setupInited;
    private bool _needExecuteOnAddToSceneAfterLoad;

    public event Action? executeWhenRemoveFromScene;
    public event Action? executeWhenAddToScene;
    public event Action<GameItemIconBase>? onFinishRefresh;

    /// <summary>The layout is there, and drawn if there was an item.</summary>
    public event Action<GameItemIconBase>? onLoadView;

    // ---- what an icon says of itself ----

    /// <summary>Its own name, by convention that of the class.</summary>
    public virtual string resourceClass => GetType().Name;

    /// <summary>The layout file.</summary>
    public virtual string resourcePath => $"windows/{resourceClass}.json";

    /// <summary>For lists whose icons have sizes of their own.</summary>
    public virtual float realWidth => cellSize?.x ?? 0;
    public virtual float realHeight => cellSize?.y ?? 0;

    /// <summary>The item that it shows, where rewards start that fly out of it.</summary>
    public virtual int? itemID => null;

    // ---- where it is ----

    public IZephObject? parent { get; set; }
    public UIWindow? parentWindow { get; set; }
    public PanelBase? panel { get; set; }
    public InfiniteScrollablePanelBase? infiniteScroll { get; set; }
    public MultiSizeIconsScrollablePanelBase? multiSizeIconsScroll { get; set; }

    /// <summary>The cell of a panel, or the item of a scrolling list.</summary>
    public int iconIndex
    {
        get;
        set
        {
            field = value;
            nameView();
        }
    }

    public Vec2? cellSize { get; set; }
    public bool visible { get => view.active; set => view.active = value; }

    private ScrollListBase? list => (ScrollListBase?)infiniteScroll ?? multiSizeIconsScroll;

    /// <summary>How many items the list has; -1 outside a list.</summary>
    public int iconsCountInPanel => (panel as ScrollablePanelBase)?.itemsQuantity ?? list?.itemsQuantity ?? -1;
    public bool lastIconOnData => iconsCountInPanel == iconIndex + 1;

    public void attachIcon(PanelBase panel, int index, Vec2 cellSize)
    {
        (this.panel, iconIndex) = (panel, index);
        attachIcon(panel.panelView, cellSize);
    }

    /// <summary>The icon is as large as its cell, so that the pointer finds it wherever it is in there.</summary>
    public void attachIcon(IZephObject parent, Vec2 cellSize)
    {
        this.cellSize = cellSize;
        (view.width, view.height) = (cellSize.x, cellSize.y);
        attachIcon(parent);
    }

    public void attachIcon(IZephObject parent)
    {
        this.parent = parent;
        parent.addChild(view);
    }

    public virtual void removeFromParent() => parent?.removeChild(view);

    public void destroyIcon()
    {
        unsubscribePointer();
        _popups.destroy();
        hideHelpArrow();
        if (view is null)
            return;
        removeFromParent();
        removeImage();
        destroy();
        loadedView = parent = null;
    }

    // ---- its layout ----

    public IZephObject? loadedView { get; protected set; }
    public virtual IZephObject? resourceView => loadedView;

    /// <summary>It has its layout and an item.</summary>
    public bool initialized => loadedView != null && _setupInited;
    public virtual bool isActive => initialized;

    public void loadIcon()
    {
        string url = ResourcePaths.getGuiUrl(resourcePath);
        var files = GameContext.resourceManager;
        LoadAgain.untilThere(
            failed => files.loadWindowView(url, null, (_, _) => onLoaded((IZephObject)files.getAsset(url).data!), _ => failed()), () => view is not null);
    }

    private void onLoaded(IZephObject layout)
    {
        if (view is null)
            return; // destroyed meanwhile
        loadedView = layout.clone();
        nameView();
        view.addChild(loadedView);
        ElementField.fill(this, loadedView);
        initResourcesIcon();
        subscribePointer();
        refresh();
        onLoadView?.Invoke(this);
    }

    /// <summary>A card that is used again for another item goes by that one's number.</summary>
    private void nameView() => loadedView?.name = resourceClass + iconIndex;

    /// <summary>Once, when the layout stands.</summary>
    protected virtual void initResourcesIcon()
    {
    }

    // ---- its item ----

    public object? IconDataEntity { get; private set; }

    public virtual void setup(object? data)
    {
        if (!isSameThing(IconDataEntity, data))
        {
            hideHelpArrow(); // it pointed at the former one
            if (view != null)
                GameContext.uiSettings?.becomeAnother(view);
        }
        IconDataEntity = data;
        _setupInited = true;
        refresh();
    }

    private static bool isSameThing(object? former, object? data) => Equals(former, data)
        || (former is GameItemIconBaseDataEntity shown && data is GameItemIconBaseDataEntity next && next.isSameThing(shown));

    /// <summary>The item is no longer its own: nothing is drawn until there is another.</summary>
    public void desetup() => _setupInited = false;

    /// <summary>The cell that the icon stands in has no item.</summary>
    public virtual void processIconWithoutData()
    {
    }

    /// <summary>Whether an item passes a search for a text.</summary>
    public virtual bool onFilter(string text, object? data) => true;

    public void refresh()
    {
        if (!initialized)
            return;
        onRefresh();
        if (panel != null && panel.selectedIcon == this)
            onSelect();
        panel?.onIconRefreshComplete();
        if (_needExecuteOnAddToSceneAfterLoad)
            invokeOnAddToScene();
    }

    /// <summary>Draws the item.</summary>
    public virtual void onRefresh() => onFinishRefresh?.Invoke(this);

    // ---- with its window ----

    public void invokeOnAddToScene()
    {
        _needExecuteOnAddToSceneAfterLoad = !initialized;
        if (!initialized)
            return;
        executeWhenAddToScene?.Invoke();
        onAddToScene();
    }

    public virtual void onAddToScene()
    {
    }

    /// <summary>One that is still being made was never there.</summary>
    public void invokeOnRemoveFromScene()
    {
        _needExecuteOnAddToSceneAfterLoad = false;
        if (initialized)
            onRemoveFromScene();
    }

    public virtual void onRemoveFromScene() => executeWhenRemoveFromScene?.Invoke();

    // ---- selection ----

    public bool isSelected => (panel != null && panel.selectedIcon == this) || list?.selectedDataIndex == iconIndex;

    public void setSelected(bool value)
    {
        if (panel is null)
        {
            if (!value)
            {
                onUnSelect();
                return;
            }
            onSelect();
            list?.selectedDataIndex = iconIndex;
            return;
        }
        var former = panel.selectedIcon;
        if (former == this ? value : !value)
            return;
        if (initialized)
            former?.onUnSelect();
        panel.selectedIcon = null;
        if (!value)
            return;
        panel.selectedIcon = this;
        if (initialized)
            onSelect();
    }

    /// <summary>Shows that it is the selected one; also after each drawing while it is.</summary>
    public virtual void onSelect()
    {
    }

    public virtual void onUnSelect()
    {
    }
}
