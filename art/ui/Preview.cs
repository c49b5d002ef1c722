using SkiaSharp;
using Typesetter = tamvik.Typesetter;

namespace larkmoor.art.ui;

/// <summary>Draws a tree of nodes as the game's canvas does, to judge a window without the game.</summary>
public sealed class Preview(IEnumerable<Picture> pictures)
{
    private const int Width = 1280, Height = 720;
    private static readonly Lazy<Typesetter> typesetter = new(() => new(Fonts.Book()));

    private readonly Dictionary<string, (Picture Picture, Lazy<SKImage> Image)> pictures =
        pictures.ToDictionary(picture => picture.Name, picture => (picture, new Lazy<SKImage>(picture.Draw)));

    public void Save(Node root, string file)
    {
        using var large = SKSurface.Create(new SKImageInfo(Width * Picture.Density, Height * Picture.Density));
        large.Canvas.Scale(Picture.Density);
        large.Canvas.Translate(Width / 2, Height / 2);
        Draw(large.Canvas, root);

        using var screen = SKSurface.Create(new SKImageInfo(Width, Height));
        using var image = large.Snapshot();
        screen.Canvas.DrawImage(image, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
        using var pixels = screen.PeekPixels();
        using var stream = File.Create(file);
        pixels.Encode(stream, SKPngEncoderOptions.Default);
    }

    private void Draw(SKCanvas canvas, Node node)
    {
        if (node.Hidden) return;
        canvas.Save();
        canvas.Translate(node.X, -node.Y);
        canvas.RotateDegrees(-node.Rotation);
        canvas.Scale(node.Mirrored ? -node.Scale : node.Scale, node.Scale);
        if (node.Picture != null) DrawPicture(canvas, node);
        if (!string.IsNullOrEmpty(node.Text) && node.Style != null) DrawText(canvas, node, node.Style);
        foreach (var child in node.Children) Draw(canvas, child);
        canvas.Restore();
    }

    private void DrawPicture(SKCanvas canvas, Node node)
    {
        var (picture, lazy) = pictures[node.Picture!];
        const float air = 2 * Picture.Air * Picture.Density;
        var image = lazy.Value;
        var (width, height) = ((float)image.Width, (float)image.Height);
        var stretches = picture.Slice > 0;
        if (stretches)
        {
            if (node.Width > 0) width = node.Width * Picture.Density + air;
            if (node.Height > 0) height = node.Height * Picture.Density + air;
        }
        else if (node.Width > 0)
        {
            var scale = node.Width * Picture.Density / (image.Width - air);
            (width, height) = (width * scale, height * scale);
        }

        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(node.Tint, SKBlendMode.Modulate) };
        var box = SKRect.Create(-width * node.PivotX + air * (node.PivotX - 0.5f), -height / 2, width, height);
        canvas.Save();
        canvas.Scale(1f / Picture.Density);
        if (stretches)
            canvas.DrawImageNinePatch(image, SKRectI.Inflate(new(0, 0, image.Width, image.Height), -(int)picture.Borders.Left, -(int)picture.Borders.Top), box, SKFilterMode.Linear, paint);
        else
            canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();
    }

    private static void DrawText(SKCanvas canvas, Node node, TextStyle style)
    {
        var size = Write(canvas, node.Text!, style, SKRect.Create(-node.Width / 2, -node.Height / 2, node.Width, node.Height), node.Align, node.Wraps);
        if (size.X > node.Width + 1 || (node.Height > 0 && size.Y > node.Height + 1))
            Console.WriteLine($"\"{node.Text}\" needs {size.X:0} x {size.Y:0} units but has {node.Width:0} x {node.Height:0}");
    }

    /// <summary>Writes a text as the game does, smaller where it has to be. Gives the size that it has then.</summary>
    /// <param name="room">Where it has no width or height the text takes what it needs.</param>
    public static Vector2 Write(SKCanvas canvas, string text, TextStyle style, SKRect room, Align align = Align.Left, bool wraps = false)
    {
        var set = typesetter.Value.Set(text, new()
        {
            Font = style.Font, Size = style.Size, SmallestSize = TextStyle.Smallest, Wrap = wraps, Align = new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f),
        }, new(room.Width, room.Height));

        using var paint = new SKPaint { IsAntialias = true, Color = style.OutlineColour, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * style.Outline, StrokeJoin = SKStrokeJoin.Round };
        canvas.Save();
        canvas.Translate(room.Left, room.Top);
        canvas.Scale(set.Scale);
        if (style.Outline > 0)
        {
            Draw(style.Drop);
            Draw(0);
        }
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, style.Colour);
        Draw(0);
        canvas.Restore();
        return set.Size;

        void Draw(float drop)
        {
            foreach (var line in set.Lines)
                foreach (var run in line.Runs) canvas.DrawText(run.Letters, line.X, line.Baseline + drop, paint);
        }
    }
}
