using System.Numerics;

namespace tamvik;

// Where the pointer meets an element.
public partial class Element
{
    /// <summary>Whether a drag or a turn of the wheel in this direction has any effect here; otherwise it is for somebody above.</summary>
    private protected virtual bool Follows(Deed deed, Vector2 way) => true;

    internal static bool Follows(Node node, Deed deed, Vector2 way) => node is not Element element || element.Follows(deed, way);

    /// <summary>A pointer was pressed on the element or on something below it.</summary>
    internal virtual void Touched() { }

    /// <summary>Whether a place lies in the rectangle, in pixels from the lower left corner of the window.</summary>
    public bool Covers(Vector2 point)
    {
        var world = World;
        var (x, y) = (point.X - world.M41, point.Y - world.M42);
        float size = world.M11 * world.M22 - world.M12 * world.M21;
        return size != 0 && Area.Contains(new((x * world.M22 - y * world.M21) / size, (y * world.M11 - x * world.M12) / size));
    }

    /// <summary>The topmost element at a place, this one or one below it.</summary>
    private protected Element? HitBelow(Vector2 point)
    {
        if (!Active || Alpha <= 0 || !BlocksPointer || (Confines && !Covers(point))) return null;
        for (int i = Children.Count - 1; i >= 0; i--)
            if (Children[i] is Element child && child.HitBelow(point) is { } hit) return hit;
        return TakesPointer && Covers(point) ? this : null;
    }
}
