namespace engine.core.gameobject.core;

/// <summary>What a model says about one of its clips.</summary>
public sealed class AnimationMeta(string name, Json meta)
{
    public string name { get; set; } = name;
    public Json meta { get; } = meta;

    public int repeat => meta.getInt("repeat", 1);

    /// <summary>The clip that follows.</summary>
    public string? next => meta.getTextOrNull("next");

    /// <summary>How readily a random play takes it.</summary>
    public float chance => meta.getFloat("chance", 1);
    public float speed => meta.getFloat("speed", 1);
    public bool pingPong => meta.getBool("pingPong");

    /// <summary>Goes back to its first frame when stopped.</summary>
    public bool reset => meta.getBool("reset");

    /// <summary>A sound's name, or an object with "chance", "name" and "volume".</summary>
    public Json sound => meta["sound"];
    public Json soundFrame => meta["sound_frame"];
}
