using larkmoor.art.ui;
using larkmoor.art.world;
using SkiaSharp;

namespace larkmoor.art.icons;

/// <summary>
/// How an item's picture comes about, written as one line. It begins with a sign ("🥕"), a model ("crops/wheat/wheat_2"), a head with something on it ("male&amp;cap") or a drawing of
/// our own ("@coin"), and goes on with what is done to it: "#f0c040" gives it another colour, "+🥛" puts a second, smaller picture before it.
/// </summary>
public sealed record Icon(string Recipe)
{
    /// <summary>Large enough for the largest place on a large screen.</summary>
    const int Size = 256, Margin = 14;

    /// <summary>What is wrong with the recipe, or nothing. No property: a record writes its properties into its text, and so would lead every picture to every model.</summary>
    public string? Fault() => Recipe.Split(' ').Select(word => word.TrimStart('+')).FirstOrDefault(word => word != "" && word[0] != '#' && Source(word) == null) is { } word
        ? $"There is no picture for \"{word}\"."
        : null;

    /// <summary>Made of plain functions and texts, so that it is drawn anew exactly when one of them changes.</summary>
    public Asset Asset(string name)
    {
        var steps = Steps(name);
        return new(name, () => Draw(steps));
    }

    /// <summary>The same on a little meadow, wider than high.</summary>
    public Asset Scene(string name)
    {
        var steps = Steps(name);
        return new(name, () => OnMeadow(Draw(steps)));
    }

    /// <summary>The same on a tile to play with, so small that many lie on one sheet.</summary>
    public Asset Tile(string name, bool isGolden)
    {
        var steps = Steps(name);
        return new(name, () => OnTile(Draw(steps), isGolden));
    }

    /// <summary>For a picture of which it is only a part.</summary>
    internal Func<byte[]> Part()
    {
        var steps = Steps(Recipe);
        return () => Draw(steps);
    }

    (bool Badge, string Colour, Func<SKImage>? Source)[] Steps(string name)
    {
        if (Fault() is { } fault) throw new ArgumentException($"{name}: {fault}");
        return [.. Recipe.Split(' ').Select(word => (Badge: word[0] == '+', Colour: word[0] == '#' ? word : "", Source: word[0] == '#' ? null : Source(word.TrimStart('+'))))];
    }

    static byte[] OnMeadow(byte[] drawn)
    {
        const float width = 368, height = 330, radius = 40;
        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height));
        var brush = new Brush(surface.Canvas);
        brush.Inside(Shape.Box(Shape.Area(6, 6, width - 12, height - 12), radius), () =>
        {
            brush.Fill(Shape.Box(Shape.Area(0, 0, width, height)), Palette.Rgb(0x9ADBFA), Palette.Rgb(0xE9F8E4));
            brush.Fill(Shape.Disc(300, 66, 30), Palette.Rgb(0xFFF3B0), Palette.Rgb(0xFFE06A));
            brush.Fill(Shape.Oval(-80, 190, 330, 260), Palette.Rgb(0xA6DB5F), Palette.Rgb(0x6DB733));
            brush.Fill(Shape.Oval(130, 210, 340, 260), Palette.Rgb(0xBCE878), Palette.Rgb(0x7CC53A));
        });
        brush.Line(Shape.Box(Shape.Area(6, 6, width - 12, height - 12), radius), 5, Palette.Wood.Edge.Fade(.55f));
        using var picture = SKImage.FromEncodedData(drawn);
        surface.Canvas.DrawImage(picture, SKRect.Create((width - 250) / 2, 38, 250, 250), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 90).ToArray();
    }

    internal static byte[] OnTile(byte[] drawn, bool isGolden)
    {
        const int size = 128;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        new Brush(surface.Canvas).Raised(Shape.Area(3, 2, size - 6, size - 6), 28, isGolden ? Palette.Gold : Palette.Snow, 10, 4);
        using var picture = SKImage.FromEncodedData(drawn);
        surface.Canvas.DrawImage(picture, SKRect.Create(13, 5, size - 26, size - 26), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    static Func<SKImage>? Source(string word)
    {
        if (word.StartsWith('@')) return Drawings.All.GetValueOrDefault(word[1..]) is { } drawing ? () => Bare(drawing) : null;
        if (word.Contains('&')) return Worn(word.Split('&'));
        if (word.Contains('/')) return World.Models().FirstOrDefault(model => model.Path == word).Make is { } make ? () => SKImage.FromEncodedData(Portrait.Of(Shapes.Finely(make), Size)) : null;
        return Emoji.File(word) is { } file ? () => Emoji.Read(file) : null;
    }

    /// <summary>On a head: hair alone tells little.</summary>
    static Func<SKImage>? Worn(string[] words) => words[1..].All(piece => People.Wardrobe.Any(tab => tab.Pieces.ContainsKey(piece)))
        ? () => SKImage.FromEncodedData(Portrait.Of(Shapes.Finely(() => People.Bust(words[0], words[1..])), Size, 300))
        : null;

    static byte[] Draw((bool Badge, string Colour, Func<SKImage>? Source)[] steps)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        SKImage? picture = null;
        var box = SKRect.Create(Margin, Margin - 4, Size - 2 * Margin, Size - 2 * Margin);
        foreach (var (badge, colour, source) in steps)
        {
            if (colour != "") picture = Recoloured(picture!, SKColor.Parse(colour));
            if (badge)
            {
                Place(surface.Canvas, picture!, box, false);
                box = SKRect.Create(Size * .42f, Size * .42f, Size * .57f, Size * .57f);
            }
            if (source != null) picture = source();
        }
        Place(surface.Canvas, picture!, box, box.Left > Margin);
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 92).ToArray();
    }

    static void Place(SKCanvas canvas, SKImage picture, SKRect box, bool rim)
    {
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 5, 5, 5, Palette.Shade.Fade(.35f)) };
        if (rim)
        {
            using var white = new SKPaint { ImageFilter = SKImageFilter.CreateDilate(5, 5, SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(Palette.Cream.Light, SKBlendMode.SrcIn))) };
            canvas.DrawImage(picture, box, new SKSamplingOptions(SKCubicResampler.Mitchell), white);
        }
        canvas.DrawImage(picture, box, new SKSamplingOptions(SKCubicResampler.Mitchell), paint);
    }

    /// <summary>Without the air around it, so that it comes out as large as the others.</summary>
    static SKImage Bare(Picture drawing)
    {
        const int Air = (Picture.Air - 1) * Picture.Density;
        return drawing.Draw().Subset(SKRectI.Create(Air, Air, drawing.PixelWidth - 2 * Air, drawing.PixelHeight - 2 * Air));
    }

    /// <summary>The same light and shade in another colour. What is nearly white or grey stays so.</summary>
    static SKImage Recoloured(SKImage picture, SKColor colour)
    {
        using var bitmap = SKBitmap.FromImage(picture);
        colour.ToHsl(out float hue, out float strength, out float light);
        var pixels = bitmap.Pixels;
        float middle = pixels.Where(pixel => pixel.Alpha > 200).Select(pixel => { pixel.ToHsl(out _, out _, out float l); return l; }).DefaultIfEmpty(50).Average();
        for (int i = 0; i < pixels.Length; i++)
        {
            pixels[i].ToHsl(out _, out float s, out float l);
            pixels[i] = SKColor.FromHsl(hue, MathF.Min(100, s * .35f + strength * .65f * MathF.Min(1, s / 25)), Math.Clamp(l + (light - middle) * .6f, 0, 100)).WithAlpha(pixels[i].Alpha);
        }
        bitmap.Pixels = pixels;
        return SKImage.FromBitmap(bitmap);
    }
}
