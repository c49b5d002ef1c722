using SkiaSharp;
using tamvik;

namespace larkmoor.art;

/// <summary>Puts small pictures together on large ones, so that a whole window is drawn with a few calls.</summary>
static class Atlas
{
    const int Size = 2048;

    /// <summary>Between two pictures. What is drawn small is read from a copy in which four points by four have become one, and each has to be of one picture.</summary>
    const int Gap = 4;

    /// <summary>One large picture and where everything lies on it.</summary>
    public sealed record Page(string File, byte[] Content, IReadOnlyList<AtlasSprite> Sprites);

    public static IEnumerable<Page> Pack(string name, IEnumerable<Builder.Made> pictures)
    {
        var pages = Place(pictures.Select(made => (made, Bounds: SKBitmap.DecodeBounds(made.Content)))).GroupBy(place => place.Page).ToList();
        return pages.AsParallel().Select(page =>
        {
            var places = page.OrderBy(place => Natural.Key(place.Made.Asset.File), StringComparer.Ordinal).ToList();
            var recipe = string.Join('\n', places.Select(place => $"{place.Made.Fingerprint} {place.X} {place.Y}"));
            return new Page(
                pages.Count == 1 ? $"{name}.png" : $"{name}_{page.Key + 1}.png",
                Cache.Get(Fingerprint.Hash($"{Gap}\n{recipe}"), () => Draw(places)),
                [.. places.Select(place => new AtlasSprite(place.Made.Asset.File, place.X, place.Y, place.Width, place.Height) { Borders = place.Made.Asset.Borders })]);
        });
    }

    sealed record Spot(Builder.Made Made, int Page, int X, int Y, int Width, int Height);

    /// <summary>In rows, the highest pictures first.</summary>
    static IEnumerable<Spot> Place(IEnumerable<(Builder.Made Made, SKImageInfo Bounds)> pictures)
    {
        int page = 0, x = 0, y = 0, row = 0;
        foreach (var (made, bounds) in pictures.OrderByDescending(picture => picture.Bounds.Height).ThenBy(picture => picture.Made.Asset.File, StringComparer.Ordinal))
        {
            if (bounds.Width > Size || bounds.Height > Size) throw new InvalidOperationException($"{made.Asset.Name} is too large for an atlas.");
            if (x + bounds.Width > Size) (x, y, row) = (0, After(y + row), 0);
            if (y + bounds.Height > Size) (page, x, y, row) = (page + 1, 0, 0, 0);
            yield return new(made, page, x, y, bounds.Width, bounds.Height);
            x = After(x + bounds.Width);
            row = Math.Max(row, bounds.Height);
        }
    }

    static int After(int end) => (end + Gap - 1) / Gap * Gap + Gap;

    static byte[] Draw(IReadOnlyList<Spot> places)
    {
        using var surface = SKSurface.Create(new SKImageInfo(places.Max(place => place.X + place.Width), places.Max(place => place.Y + place.Height)));
        foreach (var place in places)
        {
            // Its outermost pixels go on into the gap: whatever fills its picture to the edge would else fade there when it is small.
            using var picture = SKImage.FromEncodedData(place.Made.Content);
            using var paint = new SKPaint { Shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default, SKMatrix.CreateTranslation(place.X, place.Y)) };
            surface.Canvas.DrawRect(place.X - Gap / 2, place.Y - Gap / 2, place.Width + Gap, place.Height + Gap, paint);
        }
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
