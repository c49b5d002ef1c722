namespace engine.core.world.display.render;

/// <summary>How a map object's model is drawn together with others.</summary>
public static class MergeType
{
    public const int NONE = 0;
    public const int NOT_OPENED = 1;
    public const int ALWAYS = 2;
    public const int FOG = 3;
}
