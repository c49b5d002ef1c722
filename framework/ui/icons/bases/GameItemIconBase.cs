using engine.core.ui.panel;
using engine.core.ui.panel.bases;
using engine.core.ui.windows.bases;

namespace engine.core.ui.icons.bases;

/// <summary>Every icon of a window, panel or list: binds one data item at a time and draws it.</summary>
public abstract class GameItemIconBase() : UIEntity("GameItemIconBase"), IParentPanel
{
    public event Action? executeWhenRemoveFromScene;
    public event Action? executeWhenAddToScene;
    public event Action<GameItemIconBase>? onFinishRefresh;
    public event Action<GameItemIconBase>? onLoadView;

    public IZephObject? parent { get; set; }
    public UIWindow? parentWindow { get; set; }
    public PanelBase? panel { get; set; }
    public InfiniteScrollablePanelBase? infiniteScroll { get; set; }
    public MultiSizeIconsScrollablePanelBase? multiSizeIconsScroll { get; set; }

    /// <summary>The cell of a panel, or the item of a scrolling list.</summary>
    public int iconIndex { get; set; }
    public object? IconDataEntity { get; private set; }
    public IZephObject? loadedView { get; protected set; }
    public Vec2? cellSize { get; set; }
    public bool initialized => loadedView != null && IconDataEntity != null;
    public virtual bool isActive => initialized;
    public virtual IZephObject? resourceView => loadedView;

    /// <summary>The layout file, by convention "windows/" + class name + ".json".</summary>
    public abstract string resourcePath { get; }
    public abstract string resourceClass { get; }
    public virtual float realWidth => cellSize?.x ?? 0;
    public virtual float realHeight => cellSize?.y ?? 0;
    public virtual IZephObject? imageHolder => view;
    public virtual IZephObject? onMouseOverObject => null;
    public virtual int? itemID => null;
    public bool visible { get => view.active; set => view.active = value; }
    public Vec3 imageGlobalPos => view.getWorldPosition();
    public float imageSizeWidth => 0;
    public float imageSizeHeight => 0;

    public void attachIcon(PanelBase panel, int index, Vec2 cellSize)
    {
        (this.panel, iconIndex) = (panel, index);
        attachIcon(panel.panelView, cellSize);
    }

    public void attachIcon(IZephObject parent, Vec2 cellSize)
    {
        this.cellSize = cellSize;
        attachIcon(parent);
    }

    public void attachIcon(IZephObject parent)
    {
        this.parent = parent;
        parent.addChild(view);
    }

    public void destroyIcon()
    {
        view.parent?.removeChild(view);
        destroy();
    }

    public void setSelected(bool value)
    {
    }

    public void invokeOnAddToScene()
    {
    }

    /// <summary>The cell that the icon stands in has no item.</summary>
    public virtual void processIconWithoutData()
    {
    }

    /// <summary>Where the reward that the icon shows starts to fly, by the item's id.</summary>
    public virtual Dictionary<string, object?> getVisualParams() => [];

    protected abstract void initResourcesIcon();

    public void loadIcon()
    {
    }

    public virtual void setup(object? data)
    {
        IconDataEntity = data;
        refresh();
    }

    public void desetup() => IconDataEntity = null;

    public void refresh()
    {
        if (initialized)
            onRefresh();
    }

    public virtual void onRefresh() => onFinishRefresh?.Invoke(this);

    public virtual void onAddToScene() => executeWhenAddToScene?.Invoke();

    public virtual void onRemoveFromScene() => executeWhenRemoveFromScene?.Invoke();

    public virtual void onSelect()
    {
    }

    public virtual void onUnSelect()
    {
    }

    public virtual bool onFilter(string text, object? data) => true;

    protected void dispatchLoadView() => onLoadView?.Invoke(this);
}
