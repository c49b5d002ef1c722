using SkiaSharp;
using tamvik;

namespace larkmoor.art.ui;

/// <summary>
/// A picture of the kit, painted when it is asked for. Width and height are those of the visible shape in layout units; the slice
/// is how much of it, counted from each side, keeps its size when it stretches, or 0 if it never does.
/// </summary>
public sealed record Picture(string Name, float Width, float Height, float Slice, Action<Brush> Paint)
{
    /// <summary>Pixels per layout unit, so that a window twice the reference size is still crisp.</summary>
    public const int Density = 2;

    /// <summary>Free units on every side of the visible shape, for its shadow.</summary>
    public const int Air = 8;

    public int PixelWidth => (int)(Width + 2 * Air) * Density;
    public int PixelHeight => (int)(Height + 2 * Air) * Density;

    public Borders Borders
    {
        get
        {
            var (x, y) = (Cut(PixelWidth), Cut(PixelHeight));
            return new(x, y, x, y);
        }
    }

    public SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(PixelWidth, PixelHeight));
        surface.Canvas.Scale(Density);
        surface.Canvas.Translate(Air, Air);
        Paint(new Brush(surface.Canvas));
        return surface.Snapshot();
    }

    public byte[] Encode()
    {
        using var image = Draw();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>At least two pixels in the middle are left to stretch.</summary>
    private int Cut(int length) => Slice > 0 ? Math.Min((int)(Slice + Air) * Density, length / 2 - 1) : 0;
}
