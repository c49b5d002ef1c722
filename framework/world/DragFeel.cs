namespace engine.core.world;

/// <summary>How a map answers to the hand that drags it.</summary>
public sealed class DragFeel
{
    /// <summary>Pixels that the pointer may move before what it hovers is looked up again.</summary>
    public required float mouseMove { get; set; }

    /// <summary>How far the map must be pulled, in tiles, until a press is a drag, and then to go on moving.</summary>
    public required float startDrag { get; set; }
    public required float continueDrag { get; set; }
    public required float moveSpeed { get; set; }

    /// <summary>What is left of the speed after each frame of coasting.</summary>
    public required float velocity { get; set; }

    /// <summary>Counts as one more movement, one of no speed: the more it weighs, the slower the map leaves the hand.</summary>
    public required float velocityWeight { get; set; }
}
