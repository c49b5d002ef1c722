namespace engine.core.world.utils;

/// <summary>Where the pointer met an object, and what stood in front of it.</summary>
public class ObjectMouseInfo
{
    private sealed class Last
    {
        public Vec3 place = Vec3.zero;
    }

    /// <summary>Where the pointer met the map at all.</summary>
    public static Vec3 lastGlobalColisPos
    {
        get => GameRoot.single<Last>().place;
        set => GameRoot.single<Last>().place = value;
    }

    public Vec3 globalColisPos { get; set; } = Vec3.zero;
    public ObjectBase? obstacle { get; set; }
}
