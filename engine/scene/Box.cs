using System.Numerics;

namespace tamvik;

/// <summary>A box along the axes, from its lowest to its highest corner. <see cref="Empty"/> holds nothing and can be added to.</summary>
public readonly record struct Box(Vector3 Low, Vector3 High)
{
    public static readonly Box Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Low.X > High.X;
    public Vector3 Centre => (Low + High) / 2;
    public Vector3 Size => High - Low;

    public static Box Around(ReadOnlySpan<Vertex> vertices)
    {
        var box = Empty;
        foreach (ref readonly var vertex in vertices) box = box.With(vertex.Position);
        return box;
    }

    public Box With(Vector3 point) => new(Vector3.Min(Low, point), Vector3.Max(High, point));
    public Box With(Box other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    /// <summary>The box along the axes that holds this one after it was moved, turned or scaled.</summary>
    public Box In(in Matrix4x4 place)
    {
        if (IsEmpty) return Empty;
        var half = Size / 2;
        var centre = Vector3.Transform(Centre, place);
        var reach = new Vector3(
            MathF.Abs(place.M11) * half.X + MathF.Abs(place.M21) * half.Y + MathF.Abs(place.M31) * half.Z,
            MathF.Abs(place.M12) * half.X + MathF.Abs(place.M22) * half.Y + MathF.Abs(place.M32) * half.Z,
            MathF.Abs(place.M13) * half.X + MathF.Abs(place.M23) * half.Y + MathF.Abs(place.M33) * half.Z);
        return new(centre - reach, centre + reach);
    }
}
