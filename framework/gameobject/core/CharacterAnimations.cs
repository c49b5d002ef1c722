namespace engine.core.gameobject.core;

/// <summary>The clip that an avatar plays for a command, and the tool that it holds.</summary>
public sealed class CharacterAnimations(string animation, string? tool = null)
{
    public string animation { get; } = animation;

    /// <summary>None for bare hands.</summary>
    public string? tool { get; } = tool;
}
