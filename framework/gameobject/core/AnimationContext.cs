namespace engine.core.gameobject.core;

/// <summary>Travels with one play through a view and the views below it, so that its sounds are heard once.</summary>
public sealed class AnimationContext
{
    public bool needRegisterAnimationSounds { get; set; }

    public static AnimationContext createNew() => new() { needRegisterAnimationSounds = true };
}
