namespace engine.core.sound;

/// <summary>A sound by its name, with the volume it was made for.</summary>
public sealed class SoundEntity(string? name, float volume = 1)
{
    public string? name { get; } = name;
    public float volume { get; } = volume;
}
