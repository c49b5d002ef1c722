namespace engine.core.scenes;

/// <summary>Ties the world and the interface together.</summary>
public abstract class Scene
{
    public bool isInitialized { get; protected set; }

    public virtual bool fullScreen
    {
        get => GameContext.resolutionProvider.fullScreen;
        set => GameContext.resolutionProvider.fullScreen = value;
    }

    public virtual void showSplash(Action? onShow) => onShow?.Invoke();

    public virtual void hideSplash()
    {
    }
}
