using System.Numerics;

namespace tamvik;

public enum Flow
{
    /// <summary>The children stay where they are.</summary>
    Free,
    Row,
    Column,
    Grid,
}

/// <summary>How an element places its active children, and whether it takes its own size from them.</summary>
public sealed record Layout(Flow Flow)
{
    /// <summary>Free room at the edges.</summary>
    public Borders Padding { get; init; }
    public Vector2 Spacing { get; init; }

    /// <summary>Where the children stand when there is more room than they need: 0, 0 is the lower left corner.</summary>
    public Vector2 Align { get; init; } = new(0, 1);

    /// <summary>The size of every child of a grid.</summary>
    public Vector2 Cell { get; init; } = new(100);

    /// <summary>Columns of a grid; 0 takes as many as fit.</summary>
    public int Columns { get; init; }

    /// <summary>Gives the children the size that they would like to have; otherwise each keeps its own.</summary>
    public bool SizesChildren { get; init; }

    /// <summary>Stretches the children over the free room.</summary>
    public bool FillsWidth { get; init; }
    public bool FillsHeight { get; init; }

    /// <summary>The element becomes as large as its content: its children, its text or its picture.</summary>
    public bool FitsWidth { get; init; }
    public bool FitsHeight { get; init; }

    /// <summary>As large as the content, which keeps its place.</summary>
    public static readonly Layout Fitting = new(Flow.Free) { FitsWidth = true, FitsHeight = true };
}
