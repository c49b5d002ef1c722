using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace tamvik;

/// <summary>
/// A corner of a mesh in the world, packed into 24 bytes. Colour, shine and sway are its paint: all models share one white picture.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public readonly struct Vertex
{
    readonly float x, y, z;
    readonly sbyte normalX, normalY, normalZ, sway;
    readonly byte red, green, blue, shine;
    readonly Half u, v;

    /// <param name="shine">How glossy, 0 to 1.</param>
    /// <param name="sway">How much the wind moves it, 0 to 2.</param>
    /// <param name="image">The point of the material's picture, for what has one.</param>
    public Vertex(Vector3 position, Vector3 normal, Vector3 color, float shine = 0, float sway = 0, Vector2 image = default)
    {
        (x, y, z) = (position.X, position.Y, position.Z);
        (normalX, normalY, normalZ) = (Signed(normal.X), Signed(normal.Y), Signed(normal.Z));
        (red, green, blue) = (Unsigned(color.X), Unsigned(color.Y), Unsigned(color.Z));
        this.shine = Unsigned(shine);
        this.sway = Signed(sway / 2);
        (u, v) = ((Half)image.X, (Half)image.Y);
    }

    /// <summary>As a model file keeps it.</summary>
    internal Vertex(Vector3 position, ulong paint, uint image)
    {
        this = default;
        (x, y, z) = (position.X, position.Y, position.Z);
        Unsafe.As<sbyte, ulong>(ref Unsafe.AsRef(in normalX)) = paint;
        Unsafe.As<Half, uint>(ref Unsafe.AsRef(in u)) = image;
    }

    internal ulong Paint => Unsafe.As<sbyte, ulong>(ref Unsafe.AsRef(in normalX));
    internal uint ImageBits => Unsafe.As<Half, uint>(ref Unsafe.AsRef(in u));

    public Vector3 Position => new(x, y, z);
    public Vector3 Normal => new Vector3(normalX, normalY, normalZ) / 127;
    public Vector3 Color => new Vector3(red, green, blue) / 255;
    public float Shine => shine / 255f;
    public float Sway => sway / 63.5f;
    public Vector2 Image => new((float)u, (float)v);

    internal Vertex In(in Matrix4x4 place)
    {
        var normal = Vector3.TransformNormal(Normal, place);
        return new(Vector3.Transform(Position, place), normal == default ? default : Vector3.Normalize(normal), Color, Shine, Sway, Image);
    }

    static sbyte Signed(float value) => (sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);
    static byte Unsigned(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);
}
