namespace engine.core.resources.bundles;

/// <summary>The bundles that are on the device before the game starts. All others are fetched when something of them is needed.</summary>
public static class PreloadedBundleAssetsList
{
    private const string FOLDER = "bundles/kelvarn/{0}/";

    private static readonly string[] NAMES = read();

    /// <summary>Paths in which "{0}" stands for the platform's own folder.</summary>
    public static OrderedDictionary<string, ResourceType> assetsToPreload
    {
        get
        {
            var assets = new OrderedDictionary<string, ResourceType>(NAMES.Length);
            foreach (string name in NAMES)
                assets.Add(FOLDER + name, ResourceType.BUNDLE);
            return assets;
        }
    }

    /// <summary>From a file, since the builder of the bundles reads it too.</summary>
    private static string[] read()
    {
        using var file = new StreamReader(typeof(PreloadedBundleAssetsList).Assembly.GetManifestResourceStream("preloaded.txt")!);
        return file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}
