using System.Numerics;

namespace tamvik;

// Sizes and places that follow from content. They are worked out when somebody asks for them.
public partial class Element
{
    bool outdated, arranging;

    /// <summary>Places the children, and takes the element's size from its content.</summary>
    public Layout? Layout { get; set => SetContent(ref field, value); }

    /// <summary>What a layout gives the element at least.</summary>
    public Vector2 MinSize { get; set => SetContent(ref field, value); }

    /// <summary>What a layout gives the element instead of the width of its content.</summary>
    public float? PreferredWidth { get; set => SetContent(ref field, value); }

    /// <summary>The size that the element would like to have: that of its text, its picture or its children.</summary>
    public Vector2 PreferredSize => SizeWithin(float.PositiveInfinity);

    /// <summary>The preferred size of an element that must not be wider.</summary>
    internal Vector2 SizeWithin(float width)
    {
        if (PreferredWidth is { } wanted) width = wanted;
        var size = ContentWithin(width);
        return Vector2.Max(size with { X = PreferredWidth ?? size.X }, MinSize);
    }

    protected virtual Vector2 ContentWithin(float width) =>
        Layout == null || Layout.Flow == Flow.Free ? oversize + Stretch : new Arrangement(this, Layout, width).Size;

    /// <summary>Brings sizes and places up to date that depend on a changed content.</summary>
    void Arrange()
    {
        if (arranging) return;
        if (Parent is Element { Layout: not null } above) above.Arrange();
        if (!outdated || Layout == null) return;
        (outdated, arranging) = (false, true);
        try
        {
            if (Layout.FitsWidth) Width = PreferredSize.X;
            if (Layout.FitsHeight) Height = SizeWithin(Size.X).Y;
            if (Layout.Flow != Flow.Free) new Arrangement(this, Layout, Size.X).Place(Size);
        }
        finally
        {
            arranging = false;
        }
    }

    void ContentChanged()
    {
        for (var element = this; element is { arranging: false }; element = element.Parent as Element)
        {
            if (element.Layout != null)
            {
                element.outdated = true;
                element.Moved();
                element.Repaint();
            }
            if (element.Parent is not Element { Layout: not null }) return;
        }
    }
}
