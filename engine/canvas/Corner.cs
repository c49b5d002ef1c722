using System.Numerics;
using System.Runtime.InteropServices;

namespace tamvik;

/// <summary>A corner of something on the canvas, in pixels from the lower left corner of the window.</summary>
/// <param name="Point">In the texture, 0 to 1.</param>
/// <param name="Color">Multiplied with its alpha.</param>
/// <param name="Grey">1 takes the colours away.</param>
/// <param name="Flat">1 leaves only the shape, in the colour.</param>
/// <param name="Level">Which of the texture's smaller copies to take.</param>
[StructLayout(LayoutKind.Sequential)]
internal record struct Corner(Vector2 Place, Vector2 Point, Vector4 Color, float Grey = 0, float Flat = 0, float Level = 0)
{
    public static Corner Between(in Corner a, in Corner b, float way) => a with
    {
        Place = Vector2.Lerp(a.Place, b.Place, way),
        Point = Vector2.Lerp(a.Point, b.Point, way),
        Color = Vector4.Lerp(a.Color, b.Color, way),
    };
}
