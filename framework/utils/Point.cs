/*
 * Holds an integer pair that is compared by value, while + and - return new instances. The hash
 * comes from the writable x and y, so don't change a Point while it is a key.
 */
namespace engine.core.utils;

/// <summary>A place on a grid.</summary>
public class Point(int x, int y)
{
    public static readonly Point EMPTY = new(0, 0);

    public int x = x;
    public int y = y;

    public static Point operator +(Point firstPoint, Point secondPoint) => new(firstPoint.x + secondPoint.x, firstPoint.y + secondPoint.y);
    public static Point operator -(Point firstPoint, Point secondPoint) => new(firstPoint.x - secondPoint.x, firstPoint.y - secondPoint.y);

    /// <summary>
    /// Tests with "is null", as == here would call itself.
    /// </summary>
    public static bool operator ==(Point? left, Point? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(Point? left, Point? right) => !(left == right);

    /// <summary>
    /// Requiring the same runtime type keeps equality symmetric with subclasses.
    /// </summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || obj is Point other && other.GetType() == GetType() && x == other.x && y == other.y;

    public override int GetHashCode() => x ^ y;

    public override string ToString() => $"{x}:{y}";
}
