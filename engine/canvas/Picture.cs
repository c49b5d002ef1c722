using System.Numerics;

namespace tamvik;

public enum Fill { Whole, Horizontal, Vertical, Radial }

/// <summary>How the colours of a picture are changed.</summary>
public enum Look { Plain, Grey, Black }

/// <summary>The shape of a picture in one colour, behind it: moved for a shadow, on all sides for an outline. Measures are canvas units, y up.</summary>
public readonly record struct Effect(Color Color, float X, float Y);

/// <summary>Shows a sprite: stretched between its borders, tiled, or only in part. Without a sprite, the rectangle has one colour.</summary>
public partial class Picture(Sprite? sprite = null, string name = "") : Element(name)
{
    public Sprite? Sprite { get; set => SetContent(ref field, value); } = sprite;

    /// <summary>Multiplies the colours.</summary>
    public Color Tint { get; set => Set(ref field, value); } = Color.White;
    public Look Look { get; set => Set(ref field, value); }

    public Effect? Outline { get; set => Set(ref field, value); }

    /// <summary>An outline that marks the picture for a while, in place of its own.</summary>
    public Effect? Rim { get; set => Set(ref field, value); }
    public Effect? Shadow { get; set => Set(ref field, value); }

    /// <summary>Repeats the sprite in its own size where it would be stretched.</summary>
    public bool Tiled { get; set => Set(ref field, value); }

    public bool Mirrored { get; set => Set(ref field, value); }

    /// <summary>As large as fits into the rectangle without being distorted.</summary>
    public bool KeepsAspect { get; set => Set(ref field, value); }

    /// <summary>Shows only a part, which grows from the left, from below, or clockwise from the top.</summary>
    public Fill Fill { get; set => Set(ref field, value); }

    /// <summary>How much of the picture a fill shows, from 0 to 1.</summary>
    public float Amount { get; set => Set(ref field, value); } = 1;

    /// <summary>Shows what is below the picture only where the picture is.</summary>
    public bool Masks { get; set => SetForAll(ref field, value); }

    /// <summary>A mask can hide its own picture.</summary>
    public bool Shown { get; set => Set(ref field, value); } = true;

    protected override Vector2 ContentWithin(float width) => Layout?.Flow > Flow.Free || Sprite == null ? base.ContentWithin(width) : Sprite.Size / Sprite.PixelsPerUnit;

    protected override Element Create() => new Picture();

    protected override void TakeFrom(Element other)
    {
        base.TakeFrom(other);
        var picture = (Picture)other;
        (Sprite, Tint, Look, Outline, Shadow) = (picture.Sprite, picture.Tint, picture.Look, picture.Outline, picture.Shadow);
        (Tiled, Mirrored, KeepsAspect, Masks, Shown) = (picture.Tiled, picture.Mirrored, picture.KeepsAspect, picture.Masks, picture.Shown);
        (Fill, Amount) = (picture.Fill, picture.Amount);
    }
}
