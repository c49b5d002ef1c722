/*
 * Paints the outline for the whole footprint as a single texture, untiled, so that border and
 * corners keep their pixel width at any size. Each pixel's distance to the rounded edge decides
 * how much of the colour it gets.
 */
namespace tamvikwrapper.zephobjects.planes;

/// <summary>The outline around a chosen object: a frame with round corners, equally wide around every footprint.</summary>
public sealed class TamvikSelection(uint color, int width, int height) : TamvikDrawingPlane("SelectionPlaneFront", frame(color, width * CELL, height * CELL), 1, 1)
{
    private const int CELL = 64;
    private const float THICKNESS = 6;
    private const float RADIUS = 15;

    private static Texture frame(uint color, int width, int height)
    {
        byte[] pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++)
        {
            float inside = distanceToEdge(i % width + .5f, i / width + .5f, width, height);
            // One ramp softens the outer edge, the other the inner: distance 0.5 gives 1, 6 gives
            // 0.5, and 6.5 or more gives 0.
            float cover = Math.Clamp(inside + .5f, 0, 1) * Math.Clamp(THICKNESS - inside + .5f, 0, 1);
            pixels[i * 4] = (byte)((color >> 16 & 255) * cover);
            pixels[i * 4 + 1] = (byte)((color >> 8 & 255) * cover);
            pixels[i * 4 + 2] = (byte)((color & 255) * cover);
            pixels[i * 4 + 3] = (byte)(255 * cover);
        }
        return new Texture(width, height, pixels, shrinks: true);
    }

    /// <summary>Positive inside the rounded rectangle.</summary>
    private static float distanceToEdge(float x, float y, float width, float height)
    {
        // In a 64 by 64 picture, point (0.5, 32) has overX 14.5 and overY -17, giving 15 - 14.5 =
        // 0.5. The centre gives 15 + 17 = 32.
        float overX = MathF.Abs(x - width / 2) - width / 2 + RADIUS, overY = MathF.Abs(y - height / 2) - height / 2 + RADIUS;
        float corner = MathF.Sqrt(MathF.Pow(Math.Max(overX, 0), 2) + MathF.Pow(Math.Max(overY, 0), 2));
        return RADIUS - corner - Math.Min(Math.Max(overX, overY), 0);
    }
}
