using System.Numerics;

namespace tamvik;

public enum Fill { Whole, Horizontal, Vertical, Radial }

/// <summary>Shows a sprite: stretched between its borders, tiled, or only in part.</summary>
public class Picture(Sprite? sprite = null, string name = "") : Element(name)
{
    public Sprite? Sprite { get; set; } = sprite;

    /// <summary>Multiplies the colours.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Repeats the sprite in its own size where it would be stretched.</summary>
    public bool Tiled { get; set; }

    public bool Mirrored { get; set; }

    /// <summary>As large as fits into the rectangle without being distorted.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>Shows only a part, from 0 to 1, that grows from the left, from below, or clockwise from the top.</summary>
    public float Amount { get; set; } = 1;
    public Fill Fill { get; set; }

    /// <summary>Fills from the other end, or anticlockwise.</summary>
    public bool FillsBackwards { get; set; }

    /// <summary>Shows what is below the picture only where the picture is.</summary>
    public bool Masks { get; set; }

    /// <summary>A mask can hide its own picture.</summary>
    public bool Shown { get; set; } = true;

    public override Vector2 PreferredSize => Sprite == null ? Vector2.Zero : Sprite.Size / Sprite.PixelsPerUnit;

    protected override Element Create() => new Picture();

    protected override void TakeFrom(Element other)
    {
        base.TakeFrom(other);
        var picture = (Picture)other;
        (Sprite, Tint, Tiled, Mirrored, KeepsAspect) = (picture.Sprite, picture.Tint, picture.Tiled, picture.Mirrored, picture.KeepsAspect);
        (Amount, Fill, FillsBackwards, Masks, Shown) = (picture.Amount, picture.Fill, picture.FillsBackwards, picture.Masks, picture.Shown);
    }
}
