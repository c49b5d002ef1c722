using System.Numerics;

namespace tamvik;

/// <summary>Parts of a picture that do not stretch, in pixels.</summary>
public readonly record struct Borders(float Left, float Top, float Right, float Bottom)
{
    public Borders(float sides, float ends) : this(sides, ends, sides, ends) { }
    public bool IsNone => this == default;
}

/// <summary>A picture to show: a whole texture, or a piece of an atlas.</summary>
public sealed record Sprite(Texture Texture, Vector2 Start, Vector2 Size)
{
    public Sprite(Texture texture) : this(texture, Vector2.Zero, new(texture.Width, texture.Height)) { }

    /// <summary>The upper left corner of the piece, in pixels of the texture, y down.</summary>
    public Vector2 Start { get; init; } = Start;

    /// <summary>In pixels of the texture.</summary>
    public Vector2 Size { get; init; } = Size;

    /// <summary>What keeps its size when the picture is stretched.</summary>
    public Borders Borders { get; init; }

    /// <summary>How many pixels of the picture make one canvas unit. Borders and tiles are as large as this says.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>Two points of the picture, given in its pixels, as points of the texture.</summary>
    internal Area Points(Vector2 a, Vector2 b)
    {
        var whole = new Vector2(Texture.Width, Texture.Height);
        return new((Start + a) / whole, (Start + b) / whole);
    }
}
