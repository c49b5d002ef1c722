using System.Numerics;

namespace tamvik;

/// <summary>How the colours of one element are changed.</summary>
public enum Look { Plain, Grey, Black }

/// <summary>A copy of an element's shape in one colour, behind it: moved for a shadow, on all sides for an outline. Measures are canvas units, y up.</summary>
public readonly record struct Effect(Color Color, float X, float Y);

/// <summary>
/// A rectangle on the canvas. Its <see cref="Node.Position"/> is that of its pivot, seen from its anchors in the parent,
/// which lie in the parent's middle unless moved; y goes up.
/// </summary>
public partial class Element(string name = "") : Node(name)
{
    Vector2 pivot = new(.5f), anchorMin = new(.5f), anchorMax = new(.5f), oversize;
    float alpha = 1;

    /// <summary>The point that is placed, and about which the element turns and grows; 0, 0 is the lower left corner.</summary>
    public Vector2 Pivot { get => pivot; set => Reshape(ref pivot, value); }

    /// <summary>A place in the parent's rectangle, 0 to 1. Where the two anchors differ, the element stretches with its parent.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Reshape(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Reshape(ref anchorMax, value); }

    /// <summary>How much larger the element is than the room between its anchors.</summary>
    public Vector2 Oversize { get => oversize; set => Reshape(ref oversize, value); }

    /// <summary>Setting it keeps the anchors where they are.</summary>
    public Vector2 Size { get => oversize + Stretch; set => Oversize = value - Stretch; }
    public float Width { get => Size.X; set => Oversize = new(value - Stretch.X, oversize.Y); }
    public float Height { get => Size.Y; set => Oversize = new(oversize.X, value - Stretch.Y); }

    /// <summary>In the element's own space, whose origin is the pivot.</summary>
    public Area Area => new(-pivot * Size, (Vector2.One - pivot) * Size);

    /// <summary>Opacity of the element and of all below it.</summary>
    public float Alpha { get => alpha; set => alpha = value; }

    /// <summary>Whether the pointer can meet the element itself. Elements below it answer for themselves.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Off, the pointer goes through the element and all below it.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Shows what is below the element only inside its rectangle.</summary>
    public bool Clips { get; set; }

    public Look Look { get; set; }

    /// <summary>Colours the element and all below it.</summary>
    public Color Filter { get; set; } = Color.White;

    public Effect? Outline { get; set; }
    public Effect? Shadow { get; set; }

    /// <summary>Places the children and may give them their sizes.</summary>
    public Layout? Layout { get; set; }

    /// <summary>The size that the element would like to have: that of its text, its picture or its children.</summary>
    public virtual Vector2 PreferredSize => Size;

    /// <summary>Told when the size has changed, for whatever reason.</summary>
    public event Action? Resized;

    Vector2 Stretch => Parent is Element above ? (anchorMax - anchorMin) * above.Size : Vector2.Zero;

    protected sealed override Node Copy()
    {
        var copy = Create();
        copy.TakeFrom(this);
        return copy;
    }

    /// <summary>An empty element of the same kind, for a copy.</summary>
    protected virtual Element Create() => new();

    /// <summary>Takes over the own properties of an element of the same kind.</summary>
    protected virtual void TakeFrom(Element other)
    {
        (pivot, anchorMin, anchorMax, oversize, alpha) = (other.pivot, other.anchorMin, other.anchorMax, other.oversize, other.alpha);
        (TakesPointer, BlocksPointer, Clips, Look, Filter) = (other.TakesPointer, other.BlocksPointer, other.Clips, other.Look, other.Filter);
        (Outline, Shadow, Layout) = (other.Outline, other.Shadow, other.Layout);
    }

    void Reshape(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Moved();
        Resized?.Invoke();
    }
}
