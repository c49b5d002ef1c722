namespace engine.core.utils;

/// <summary>A width and a height; sizes that differ by less than the common tolerance are equal.</summary>
public class Size(float width, float height)
{
    public static readonly Size ZERO = new(0, 0);

    public float width { get; } = width;
    public float height { get; } = height;

    public static bool operator ==(Size? left, Size? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(Size? left, Size? right) => !(left == right);

    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj)
        || obj is Size other && other.GetType() == GetType()
            && Extensions.isRoundEqual(width, other.width) && Extensions.isRoundEqual(height, other.height);

    public override int GetHashCode() => width.GetHashCode() ^ height.GetHashCode();
}
