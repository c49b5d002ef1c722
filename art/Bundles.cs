namespace larkmoor.art;

/// <summary>
/// What doesn't travel with the program but arrives from its server: decorations, most effects and the second piece of music.
/// Bundles that the game names in advance are there before it starts, the others come when something of them is needed.
/// </summary>
static class Bundles
{
    const string Models = "gfx/3d_models";

    /// <summary>The first folder that fits decides.</summary>
    static readonly (string Start, string Bundle)[] all =
    [
        ($"{Models}/decor/fence/", $"{Models}/decor/fence/fence_1_1"),
        ($"{Models}/decor/road/", $"{Models}/decor/road/road_6_1"),
        ($"{Models}/decor/", $"{Models}/decor/decor_1"),
        ($"{Models}/effects/", $"{Models}/effects/effects_2"),
        ("kelvarn/sounds/theme_", "sounds/sounds_1"),
    ];

    /// <summary>Seen before any bundle can be there.</summary>
    static readonly string[] shipped = ["click", "dust", "watering", "hearts", "smoke", "butterflies"];

    static readonly HashSet<string> there = [.. ReadList()];

    /// <summary>The bundle of an asset, or none for what lies in the package.</summary>
    public static string? Of(string asset)
    {
        bool isShipped = asset.EndsWith(".png") || shipped.Contains(Path.GetFileNameWithoutExtension(asset));
        return isShipped ? null : all.FirstOrDefault(row => asset.StartsWith(row.Start)).Bundle;
    }

    public static bool IsThereFromTheStart(string bundle) => there.Contains(bundle);

    static string[] ReadList()
    {
        using var file = new StreamReader(typeof(Bundles).Assembly.GetManifestResourceStream("preloaded.txt")!);
        return file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}
