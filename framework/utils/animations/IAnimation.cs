namespace engine.core.utils.animations;

/// <summary>A movement of one display object that tells when it is over.</summary>
public interface IAnimation
{
    void start(IZephObject obj, Action? onComplete = null, object? completeParams = null);
    void stop();
}
