using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>All pictures of the kit on one sheet, to judge them side by side.</summary>
public static class Overview
{
    public static void Save(IReadOnlyList<Picture> pictures, string file)
    {
        const int width = 2560;
        using var surface = SKSurface.Create(new SKImageInfo(width, pictures.Sum(picture => picture.PixelWidth * picture.PixelHeight) / width * 14 / 10));
        surface.Canvas.Clear(Backdrop.Grass);
        int x = 0, y = 0, row = 0;
        foreach (var image in pictures.Select(picture => picture.Draw()))
        {
            if (x + image.Width > width) (x, y, row) = (0, y + row, 0);
            surface.Canvas.DrawImage(image, x, y, SKSamplingOptions.Default);
            x += image.Width;
            row = Math.Max(row, image.Height);
        }
        using var sheet = surface.Snapshot();
        File.WriteAllBytes(file, sheet.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }
}
