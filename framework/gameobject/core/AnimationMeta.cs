namespace engine.core.gameobject.core;

/// <summary>What a model says about one of its clips.</summary>
public sealed class AnimationMeta(string name, Json meta)
{
    public string name { get; set; } = name;
    public Json meta { get; } = meta;
}
