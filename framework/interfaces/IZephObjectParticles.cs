namespace engine.core.interfaces;

/// <summary>A particle effect on screen.</summary>
public interface IZephObjectParticles : IZephObject
{
}
