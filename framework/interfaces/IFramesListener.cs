namespace engine.core.interfaces;

public interface IFramesListener
{
    /// <summary>Once a frame on the main thread, with the seconds since the last one.</summary>
    event Action<float>? onUpdate;
}
