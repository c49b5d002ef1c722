using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace larkmoor.art.ui;

/// <summary>Draws a tree of nodes as the game's canvas does, to judge a screen before the game can show it.</summary>
public sealed class Preview(IEnumerable<Picture> pictures)
{
    private const int Width = 1280, Height = 720;

    private readonly Dictionary<string, (Picture Picture, Lazy<SKImage> Image)> pictures =
        pictures.ToDictionary(picture => picture.Name, picture => (picture, new Lazy<SKImage>(picture.Draw)));
    private readonly Dictionary<string, SKTypeface> fonts = [];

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
        if (node.Part < 1) canvas.ClipPath(Sector(box, node.Part), SKClipOperation.Intersect, true);
        if (stretches)
            canvas.DrawImageNinePatch(image, SKRectI.Inflate(new(0, 0, image.Width, image.Height), -(int)picture.Borders.Left, -(int)picture.Borders.Top), box, SKFilterMode.Linear, paint);
        else
            canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();
    }

    private static SKPath Sector(SKRect box, float part)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(box.MidX, box.MidY);
        builder.ArcTo(box, -90, part * 360, false);
        builder.Close();
        return builder.Detach();
    }

    private void DrawText(SKCanvas canvas, Node node, TextStyle style)
    {
        using var font = new SKFont(Font(style.Font), style.Size) { Subpixel = true, Hinting = SKFontHinting.None };
        var lines = Wrap(node, font);
        var widest = lines.Max(line => font.MeasureText(line)) + 2 * style.Outline;
        if (widest > node.Width) font.Size *= node.Width / widest;
        if (font.Size < TextStyle.Smallest) Console.WriteLine($"\"{node.Text}\" needs {widest:0} units but has {node.Width:0}");

        var leading = font.Size * 1.3f;
        var y = node.Align == Align.TopLeft ? font.Size - node.Height / 2 : font.Metrics.CapHeight / 2 - (lines.Count - 1) * leading / 2;
        foreach (var line in lines)
        {
            var free = node.Width - font.MeasureText(line);
            var x = -node.Width / 2 + free * ((int)node.Align % 3) / 2f;
            DrawLine(canvas, line, x, y, font, style);
            y += leading;
        }
    }

    /// <summary>One line in a style, its baseline at y.</summary>
    public static void Write(SKCanvas canvas, string line, float x, float y, TextStyle style)
    {
        using var font = new SKFont(SKTypeface.FromStream(new MemoryStream(Fonts.Read(style.Font))), style.Size) { Subpixel = true };
        DrawLine(canvas, line, x, y, font, style);
    }

    private static void DrawLine(SKCanvas canvas, string line, float x, float y, SKFont font, TextStyle style)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = style.OutlineColour, StrokeJoin = SKStrokeJoin.Round };
        if (style.Outline > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2 * style.Outline;
            canvas.DrawShapedText(line, x, y + style.Drop, SKTextAlign.Left, font, paint);
            canvas.DrawShapedText(line, x, y, SKTextAlign.Left, font, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        paint.Color = style.Colour;
        canvas.DrawShapedText(line, x, y, SKTextAlign.Left, font, paint);
    }

    private SKTypeface Font(string name)
    {
        if (!fonts.TryGetValue(name, out var font)) fonts[name] = font = SKTypeface.FromStream(new MemoryStream(Fonts.Read(name)));
        return font;
    }

    /// <summary>Only some labels have room for more than one line.</summary>
    private static List<string> Wrap(Node node, SKFont font)
    {
        if (!node.Wraps) return [node.Text!];
        List<string> lines = [""];
        foreach (var word in node.Text!.Split(' '))
        {
            var longer = (lines[^1] + " " + word).Trim();
            if (lines[^1] == "" || font.MeasureText(longer) <= node.Width) lines[^1] = longer;
            else lines.Add(word);
        }
        return lines;
    }
}
