namespace engine.core.interfaces;

/// <summary>A particle effect on screen.</summary>
public interface IZephObjectParticles : IZephObject
{
    event Action? onAnimationComplete;

    /// <summary>Ignored while it plays.</summary>
    uint randomSeed { get; set; }
    Vec3 area { get; set; }
    void resetArea();
    int numParticles { get; set; }
    void resetParticles();
    bool alwaysOnTop { get; set; }
    void play();
    void stop();
}
