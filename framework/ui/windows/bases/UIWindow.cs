using engine.core.gameobject.core;
using engine.core.ui.panel.bases;

namespace engine.core.ui.windows.bases;

/// <summary>Every window of the game: names itself and its layout, and overrides the hooks of its life.</summary>
public abstract class UIWindow : IParentPanel
{
    public event Action<UIWindow>? onErrorOnOpening;
    public event Action<UIWindow>? onAddedToSceneHandler;
    public event Action<UIWindow>? onAddedToSceneHandlerAndCompeteShowAnimation;
    public event Action<UIWindow>? onRemoveFromSceneHandler;
    public event Action<UIWindow>? onRefreshHandler;
    public event Action? onPreinitialized;
    public event Action? executeWhenRemoveFromScene;
    public event Action? executeWhenAddToScene;

    public abstract string windowName { get; }

    /// <summary>The layout file, by convention "windows/" + window name + ".json".</summary>
    public abstract string resourcePath { get; }

    public IZephObject? view { get; protected set; }
    public IZephObject? loadedView { get; protected set; }
    public IZephObject? windowRoot { get; protected set; }
    public bool isFree { get; protected set; }
    public bool isOpened { get; protected set; }
    public bool isClosing { get; protected set; }

    /// <summary>The map object that the window is about.</summary>
    public ObjectBase? target { get; protected set; }
    public ParametersCollection? parameters { get; protected set; }
    public virtual bool isActive => windowRoot?.enable ?? false;
    public virtual IZephObject? resourceView => loadedView;
    public virtual int windowDisplayPriority => 999;
    public virtual bool cacheable => true;
    public virtual bool showLoadingProgress => true;
    public virtual bool withAnimation => true;
    public virtual bool needDisableFieldOnShow => true;
    public virtual bool needDisableGuiOnShow => true;
    public virtual bool needHideGuiOnShow => true;
    public virtual bool needDeactivateWindows => true;
    public virtual bool needHideOtherWindowsOnShow => false;
    public virtual bool needCloseWindowOnShadowClick => false;
    public virtual bool canHideOnEsp => true;

    /// <summary>Once per window: its layout stands, it is shown for the first time.</summary>
    protected virtual void preinitWindowResources()
    {
    }

    protected virtual void initWindowResources()
    {
    }

    /// <summary>Before every showing, and when an open window gets new parameters.</summary>
    protected virtual void initBeforeShow()
    {
    }

    protected virtual void onRefreshWindow()
    {
    }

    public void refreshWindow()
    {
        onRefreshWindow();
        onRefreshHandler?.Invoke(this);
    }

    public virtual void closeWindow(IZephObject? caller = null)
    {
        isOpened = false;
        isFree = true;
        onWindowRemoveFromScene();
        executeWhenRemoveFromScene?.Invoke();
        onRemoveFromSceneHandler?.Invoke(this);
    }

    protected virtual void onWindowAddToScene()
    {
        isOpened = true;
        onAddedToSceneHandler?.Invoke(this);
        executeWhenAddToScene?.Invoke();
        onAddedToSceneHandlerAndCompeteShowAnimation?.Invoke(this);
    }

    protected virtual void onWindowRemoveFromScene()
    {
    }

    protected void dispatchPreinitialized() => onPreinitialized?.Invoke();

    protected void dispatchErrorOnOpening() => onErrorOnOpening?.Invoke(this);

    /// <summary>The game is loaded anew: forget what is half done.</summary>
    public virtual void onReload()
    {
    }

    public virtual void alignWindowPosition()
    {
    }

    public virtual void activate()
    {
    }

    public virtual void deactivate(UIWindow? newActiveWindow)
    {
    }
}
