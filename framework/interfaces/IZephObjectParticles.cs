namespace engine.core.interfaces;

/// <summary>A particle effect on screen.</summary>
public interface IZephObjectParticles : IZephObject
{
    event Action? onAnimationComplete;
    uint randomSeed { get; set; }

    /// <summary>Where particles appear.</summary>
    Vec3 area { get; set; }
    void resetArea();
    int numParticles { get; set; }
    void resetParticles();

    /// <summary>Drawn over whatever stands in front of it.</summary>
    bool alwaysOnTop { get; set; }
    void play();
    void stop();
}
