namespace engine.core.interfaces;

public interface IRenderListener
{
    /// <summary>After the scene is drawn.</summary>
    event Action? onRender;
}
