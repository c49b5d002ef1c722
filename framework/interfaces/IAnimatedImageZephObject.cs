namespace engine.core.interfaces;

/// <summary>A skeletal animation on the canvas.</summary>
public interface IAnimatedImageZephObject : IZephObject
{
    void playAnimation(string animationName, float delay, bool loop, bool forcePlay);
    void stopAnimation();
}
