namespace engine.core.utils;

/// <summary>A region of the map or of the screen, in whole units. Its left and top edges belong to it, the right and bottom ones don't.</summary>
public struct Rectangle(int x, int y, int width, int height)
{
    public static readonly Rectangle EMPTY;

    public int x = x;
    public int y = y;
    public int width = width;
    public int height = height;

    public static Rectangle fromLTRB(int left, int top, int right, int bottom) => new(left, top, right - left, bottom - top);

    public readonly int left => x;
    public readonly int top => y;
    public readonly int right => x + width;
    public readonly int bottom => y + height;

    /// <summary>True for the all-zero rectangle only: one without size that lies elsewhere is not empty.</summary>
    public readonly bool isEmpty => this == EMPTY;

    public readonly bool contains(int pointX, int pointY) => x <= pointX && pointX < right && y <= pointY && pointY < bottom;

    public readonly bool contains(Rectangle rect) => rect.x >= x && rect.right <= right && rect.y >= y && rect.bottom <= bottom;

    /// <summary>As <see cref="contains(int, int)"/>, with the left and top edges moved outwards; the other two stay.</summary>
    public readonly bool containsWithTolerance(int pointX, int pointY, int tolerance) =>
        new Rectangle(x - tolerance, y - tolerance, width + tolerance, height + tolerance).contains(pointX, pointY);

    /// <summary>Whether both share an area. Rectangles that only touch don't.</summary>
    public readonly bool intersectsWith(Rectangle rect) => rect.x < right && x < rect.right && rect.y < bottom && y < rect.bottom;

    /// <summary>The common area, which has no width or height where the two only touch.</summary>
    public static Rectangle intersect(Rectangle a, Rectangle b)
    {
        int left = Math.Max(a.x, b.x);
        int right = Math.Min(a.right, b.right);
        int top = Math.Max(a.y, b.y);
        int bottom = Math.Min(a.bottom, b.bottom);
        return right >= left && bottom >= top ? fromLTRB(left, top, right, bottom) : EMPTY;
    }

    public readonly Rectangle intersect(Rectangle rect) => intersect(rect, this);

    /// <summary>The smallest rectangle over both, empty ones included.</summary>
    public static Rectangle union(Rectangle a, Rectangle b) =>
        fromLTRB(Math.Min(a.x, b.x), Math.Min(a.y, b.y), Math.Max(a.right, b.right), Math.Max(a.bottom, b.bottom));

    public readonly Rectangle offset(int x, int y) => new(this.x + x, this.y + y, width, height);

    public static bool operator ==(Rectangle left, Rectangle right) =>
        left.x == right.x && left.y == right.y && left.width == right.width && left.height == right.height;

    public static bool operator !=(Rectangle left, Rectangle right) => !(left == right);

    public override readonly bool Equals(object? obj) => obj is Rectangle other && this == other;

    public override readonly int GetHashCode() => unchecked(((x * 397 ^ y) * 397 ^ width) * 397 ^ height);

    public override readonly string ToString() => $"{{X={x},Y={y},Width={width},Height={height}}}";
}
