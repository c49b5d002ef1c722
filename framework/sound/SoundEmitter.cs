namespace engine.core.sound;

/// <summary>A sound that belongs to a region of the map, and fades with the distance from it.</summary>
public sealed class SoundEmitter(SoundEntity sound, Rectangle region, float radius)
{
    public SoundEntity sound { get; } = sound;

    /// <summary>In tiles.</summary>
    public Rectangle region { get; } = region;

    /// <summary>So many tiles away nothing is left of it.</summary>
    public float radius { get; } = radius;
}
