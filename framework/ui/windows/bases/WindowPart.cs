namespace engine.core.ui.windows.bases;

/// <summary>A piece of a window with a view of its own, a tab or a side panel. It lives along with the window.</summary>
public abstract class WindowPart : IParentPanel
{
    protected WindowPart(UIWindow parent, IZephObject? movie)
    {
        this.parent = parent;
        this.movie = movie;
        if (movie != null)
            ElementField.fill(this, movie);
        parent.onRemoveFromSceneHandler += _ =>
        {
            if (onScene)
                onRemoveFromScene();
        };
        parent.onAddedToSceneHandler += _ =>
        {
            if (!onScene && active)
                onAddToScene();
        };
        parent.onAddedToSceneHandlerAndCompeteShowAnimation += _ =>
        {
            if (active)
                onShowAndCompleteAnimation();
        };
        if (needSubscribeForParentRefresh)
        {
            parent.onRefreshHandler += _ =>
            {
                if (active)
                    onRefresh();
            };
        }
        if (parent.isOpened && active && !onScene)
        {
            onAddToScene();
            onShowAndCompleteAnimation();
        }
    }

    public event Action? executeWhenRemoveFromScene;
    public event Action? executeWhenAddToScene;

    public IZephObject? movie { get; }
    public UIWindow parent { get; }
    public bool onScene { get; private set; }
    public virtual bool isActive => active;
    public virtual IZephObject? resourceView => movie;
    public float height => movie?.height ?? 0;
    protected static Logger logger => UIWindow.logger;

    /// <summary>Read while the part is made.</summary>
    protected virtual bool needSubscribeForParentRefresh => true;

    /// <summary>Whether the part is shown in its window.</summary>
    public bool active
    {
        get => movie is { active: true };
        set
        {
            bool wasOnScene = onScene;
            if (wasOnScene && !value)
                onRemoveFromScene();
            if (value && !onScene)
                onAddToScene();
            if (wasOnScene && !value)
                onRefresh();
            movie?.active = value;
        }
    }

    public void setPosition(Vec3 position) => movie?.setPosition(position);

    public void setWorldPosition(float x, float y, float z) => movie?.setWorldPosition(x, y, z);

    public void refresh() => onRefresh();

    public void setup(object? data)
    {
        onSetup(data);
        onRefresh();
    }

    protected virtual void onRemoveFromScene()
    {
        onScene = false;
        executeWhenRemoveFromScene?.Invoke();
    }

    protected virtual void onAddToScene()
    {
        onScene = true;
        executeWhenAddToScene?.Invoke();
    }

    protected virtual void onShowAndCompleteAnimation()
    {
    }

    /// <summary>For parts that are made before their elements are there.</summary>
    public virtual void initResources()
    {
    }

    /// <summary>Runs once more when the part is left. Whatever goes on by itself, such as a count-down, starts only while it is <see cref="onScene"/>.</summary>
    public virtual void onRefresh()
    {
    }

    public virtual void onSelect()
    {
    }

    protected virtual void onSetup(object? data)
    {
    }
}
