using larkmoor.art.world;
using SkiaSharp;

namespace larkmoor.art.icons;

/// <summary>Who speaks in the game: each with a picture of the face, one to the belt and one from head to foot, all taken of the figure that walks over the farm.</summary>
static class Characters
{
    const int FaceSize = 256, BigWidth = 620, BigHeight = 712, FullWidth = 580, FullHeight = 1256;

    static readonly (string Name, string Sex, int Hair, int Top, int Legs, int Hat, string Tool, string Clip, float Moment)[] all =
    [
        ("guide", "male", 4, 4, 3, 3, "grain_bag", "idle", .2f),
        ("farmer_female", "female", 1, 1, 1, 1, "watering_can", "idle", .4f),
        ("farmer_male", "male", 1, 1, 1, 1, "shovel", "idle", .4f),
        ("archeologist", "female", 3, 3, 2, 2, "pickax", "idle", .6f),
        ("tinkerer", "male", 4, 4, 3, 0, "hammer", "idle", .3f),
        ("traveller", "female", 4, 4, 3, 3, "", "idle", .1f),
        ("host", "male", 2, 3, 2, 3, "", "idle", .7f),
        ("winter_friend", "male", 4, 2, 4, 4, "broom", "idle", .5f),
        ("baker", "female", 2, 1, 2, 0, "grain_bag", "idle", .6f),
        ("skipper", "female", 3, 2, 3, 0, "", "idle", .3f),
        ("cousin", "male", 4, 2, 2, 1, "grain_bag", "idle", .7f),

        // The village, as it signs its orders.
        ("rosalind", "female", 2, 2, 3, 2, "", "idle", .3f),
        ("doctor_plum", "male", 1, 3, 2, 3, "", "idle", .4f),
        ("ambrose", "male", 3, 2, 1, 0, "", "idle", .5f),
        ("kit", "male", 2, 1, 1, 2, "", "idle", .6f),
        ("kat", "female", 4, 1, 1, 1, "", "idle", .7f),
        ("wenzel", "male", 4, 4, 2, 1, "", "idle", .3f),
        ("nora", "female", 1, 4, 2, 0, "", "idle", .4f),
        ("bramble", "male", 1, 2, 4, 4, "", "idle", .5f),
        ("pauline", "female", 3, 4, 4, 4, "", "idle", .6f),
        ("bandmaster", "male", 3, 1, 3, 2, "", "idle", .7f),

        // Who comes by ship, in the clothes of his people.
        ("lantern_captain", "male", 3, 3, 2, 0, "costume_lantern", "idle", .3f),
        ("lantern_keeper", "female", 3, 1, 2, 0, "costume_lantern", "idle", .6f),
        ("belmare_captain", "male", 4, 3, 1, 0, "costume_belmare", "idle", .5f),
        ("belmare_madame", "female", 4, 2, 4, 0, "costume_belmare", "idle", .2f),
        ("skerry_skipper", "female", 1, 3, 3, 0, "costume_skerry", "idle", .4f),
        ("skerry_elder", "male", 4, 2, 1, 0, "costume_skerry", "idle", .7f),
        ("captain_crumb", "male", 2, 4, 2, 0, "costume_pirate", "idle", .4f),

        // Who shows films in the barn: before one, when it has torn, and after it.
        ("cinema_ready", "female", 2, 3, 2, 2, "", "idle_look", .5f),
        ("cinema_sorry", "female", 2, 3, 2, 2, "", "search", 1.1f),
        ("cinema_glad", "female", 2, 3, 2, 2, "", "like", .6f),
    ];

    public static IEnumerable<Asset> Assets() => all.SelectMany(who => new Asset[]
    {
        new($"kelvarn/items/characters/{who.Name}.png", () => Cut(Figure(who), 1100, .24f, .02f, .52f, FaceSize, FaceSize)),
        new($"kelvarn/items/characters/{who.Name}_big.png", () => Cut(Figure(who), 1100, .187f, .005f, .72f, BigWidth, BigHeight)),
        new($"kelvarn/items/characters/{who.Name}_full.png", () => Cut(Figure(who), 900, .17f, -.43f, 1.43f, FullWidth, FullHeight)),
    });

    static Shapes Figure((string Name, string Sex, int Hair, int Top, int Legs, int Hat, string Tool, string Clip, float Moment) who) =>
        Person([$"{who.Sex}_head", $"{who.Sex}_hair_{who.Hair}", $"{who.Sex}_top_{who.Top}", $"{who.Sex}_legs_{who.Legs}", .. who.Hat > 0 ? [$"{who.Sex}_hat_{who.Hat}"] : Array.Empty<string>(), .. who.Tool != "" ? [who.Tool] : Array.Empty<string>()])
            .At(who.Clip, who.Moment);

    /// <summary>A whole person out of the parts that are named.</summary>
    public static Shapes Person(params IEnumerable<string> parts)
    {
        var person = PeopleMoves.Body();
        foreach (string part in parts) person.Join(Shapes.Finely(() => World.Make(part)));
        return person.WithMoves();
    }

    /// <summary>Takes a piece out of a large portrait: its left and upper edge and its height are parts of the whole.</summary>
    static byte[] Cut(Shapes figure, int size, float left, float top, float high, int width, int height)
    {
        using var portrait = SKImage.FromEncodedData(Portrait.Of(figure, size, 288));
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        float scale = height / (high * size);
        surface.Canvas.DrawImage(portrait, SKRect.Create(-left * size * scale, -top * size * scale, size * scale, size * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Webp, 92).ToArray();
    }
}
