using System.Numerics;

namespace tamvik;

/// <summary>
/// A rectangle on the canvas. Its <see cref="Node.Position"/> is that of its pivot, seen from its anchors in the parent,
/// which lie in the parent's middle unless moved; y goes up. Everything below it on the canvas must be an element, too.
/// </summary>
public partial class Element(string name = "") : Node(name)
{
    Vector2 pivot = new(.5f), anchorMin = new(.5f), anchorMax = new(.5f), oversize;

    /// <summary>The point that is placed, and about which the element turns and grows; 0, 0 is the lower left corner.</summary>
    public Vector2 Pivot { get => pivot; set => Reshape(ref pivot, value); }

    /// <summary>A place in the parent's rectangle, 0 to 1. Where the two anchors differ, the element stretches with its parent.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Reshape(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Reshape(ref anchorMax, value); }

    /// <summary>How much larger the element is than the room between its anchors.</summary>
    public Vector2 Oversize
    {
        get
        {
            Arrange();
            return oversize;
        }
        set => Reshape(ref oversize, value);
    }

    /// <summary>Setting it keeps the anchors where they are.</summary>
    public Vector2 Size { get => Oversize + Stretch; set => Oversize = value - Stretch; }
    public float Width { get => Size.X; set => Oversize = new(value - Stretch.X, Oversize.Y); }
    public float Height { get => Size.Y; set => Oversize = new(Oversize.X, value - Stretch.Y); }

    /// <summary>In the element's own space, whose origin is the pivot.</summary>
    public Area Area
    {
        get
        {
            var size = Size;
            return new(-pivot * size, (Vector2.One - pivot) * size);
        }
    }

    /// <summary>Opacity of the element and of all below it. What is quite transparent is not met by the pointer either.</summary>
    public float Alpha
    {
        get;
        set
        {
            if (field == value) return;
            bool wasSeen = field > 0;
            field = value;
            if (wasSeen == value > 0) RepaintBelow();
            else RepaintAll();
        }
    } = 1;

    /// <summary>Multiplies the colours of the element and of all below it.</summary>
    public Color Filter
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RepaintBelow();
        }
    } = Color.White;

    /// <summary>Shows what is below the element only inside its rectangle.</summary>
    public bool Clips { get; set => SetForAll(ref field, value); }

    /// <summary>Whether the pointer can meet the element itself. Elements below it answer for themselves.</summary>
    public bool TakesPointer { get; set; }

    /// <summary>Off, the pointer goes through the element and all below it.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>The canvas that the element stands on.</summary>
    public Canvas? Canvas
    {
        get
        {
            Node? node = this;
            while (node != null && node is not tamvik.Canvas) node = node.Parent;
            return node as Canvas;
        }
    }

    /// <summary>Where the pivot is, in the parent's space.</summary>
    public Vector3 PlaceInParent
    {
        get
        {
            Arrange();
            return Position + Origin;
        }
        set => Position = value - Origin;
    }

    Vector2 Stretch => anchorMin != anchorMax && Parent is Element above ? (anchorMax - anchorMin) * above.Size : Vector2.Zero;

    protected override Vector3 Origin => Parent is Element above ? new((anchorMin + (anchorMax - anchorMin) * pivot - above.pivot) * above.Size, 0) : Vector3.Zero;

    protected override Matrix4x4 Local
    {
        get
        {
            Arrange();
            if (!Rotation.IsIdentity) return base.Local;
            var (size, place) = (Scale, Position + Origin);
            return new(size.X, 0, 0, 0, 0, size.Y, 0, 0, 0, 0, size.Z, 0, place.X, place.Y, place.Z, 1);
        }
    }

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
        (pivot, anchorMin, anchorMax, oversize) = (other.pivot, other.anchorMin, other.anchorMax, other.oversize);
        (Alpha, Filter, Clips, TakesPointer, BlocksPointer) = (other.Alpha, other.Filter, other.Clips, other.TakesPointer, other.BlocksPointer);
        (Layout, MinSize, PreferredWidth) = (other.Layout, other.MinSize, other.PreferredWidth);
    }

    /// <summary>For properties that change how the element itself looks.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Repaint();
    }

    /// <summary>For properties that change how much room the element wants, too.</summary>
    protected void SetContent<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Repaint();
        ContentChanged();
    }

    /// <summary>For properties that change how all below the element look.</summary>
    protected void SetForAll<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        RepaintAll();
    }

    internal virtual void ChildReshaped() { }

    void Reshape(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Moved();
        Repaint();
        if (!arranging) ContentChanged();
        (Parent as Element)?.ChildReshaped();
    }
}
