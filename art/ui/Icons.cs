using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>Plain names for pictures of the icon package; each gets the same soft shadow.</summary>
public static class Icons
{
    private static readonly Dictionary<string, string> Codes = new()
    {
        ["gem"] = "1f48e", ["energy"] = "26a1", ["lock"] = "1f512", ["clock"] = "23f1-fe0f",
        ["shop"] = "1f6d2", ["quests"] = "1f4dc", ["storage"] = "1f4e6", ["map"] = "1f5fa-fe0f", ["mail"] = "1f48c", ["settings"] = "2699-fe0f",
        ["wheat"] = "1f33e", ["corn"] = "1f33d", ["carrot"] = "1f955", ["tomato"] = "1f345", ["potato"] = "1f954", ["strawberry"] = "1f353",
        ["cabbage"] = "1f96c", ["sunflower"] = "1f33b", ["pepper"] = "1fad1", ["grapes"] = "1f347", ["pumpkin"] = "1f383",
        ["egg"] = "1f95a", ["milk"] = "1f95b", ["butter"] = "1f9c8", ["bread"] = "1f35e", ["pie"] = "1f967",
        ["tree"] = "1f333", ["tulip"] = "1f337", ["cow"] = "1f404", ["house"] = "1f3e1", ["boat"] = "26f5",
        ["farmer"] = "1f469-200d-1f33e", ["anna"] = "1f467", ["ben"] = "1f466", ["carl"] = "1f474", ["dora"] = "1f469-200d-1f9b0", ["emil"] = "1f9d4",
    };

    public static IEnumerable<Picture> Pictures() => Codes.Select(icon => new Picture(icon.Key, 128, 128, 0, brush =>
    {
        using var image = SKImage.FromEncodedData(Npm.Read($"@lobehub/fluent-emoji-3d/assets/{icon.Value}.webp"));
        brush.Icon(image, Shape.Area(0, 0, 128, 128));
    }));
}
