namespace engine.core.world;

/// <summary>How a map answers to the hand that drags it.</summary>
public sealed class DragFeel
{
    /// <summary>A click that moved further is none.</summary>
    public required float mouseMove { get; set; }
    public required float startDrag { get; set; }
    public required float continueDrag { get; set; }
    public required float moveSpeed { get; set; }

    /// <summary>What is left of the speed after each frame of coasting.</summary>
    public required float velocity { get; set; }

    /// <summary>How much the last movement counts among those before it.</summary>
    public required float velocityWeight { get; set; }
}
