namespace engine.core.resources.bundles;

/// <summary>
/// Where an asset lies that arrives in a bundle with others. The list of all of them comes with the configuration; an
/// asset is looked up by its file name.
/// </summary>
public sealed class BundleAsset(
    string assetName, string bundleName, string bundlePath, int bundleSize, uint bundleCRC, string assetInBundlePath, bool asAtlas, int index,
    bool notForStartLoad)
{
    public static OrderedDictionary<string, BundleAsset> bundleByAssets => tables.byAssets;

    /// <summary>One record for each bundle, in the order of the list.</summary>
    public static OrderedDictionary<string, BundleAsset> bundlesByUrls => tables.byUrls;

    /// <summary>A bundle that has to be there from the start isn't on the device yet, or not in its present version.</summary>
    public static bool hasNewToLoadOnDeviceBundles
    {
        get => tables.hasNew;
        set => tables.hasNew = value;
    }

    public string assetName { get; } = assetName;

    /// <summary>The name in the device's cache.</summary>
    public string bundleName { get; } = bundleName;

    public string bundlePath { get; } = bundlePath;
    public int bundleSize { get; } = bundleSize;

    /// <summary>The bundle's checksum and its version at once.</summary>
    public uint bundleCRC { get; } = bundleCRC;

    public string assetInBundlePath { get; } = assetInBundlePath;

    /// <summary>One picture of an atlas.</summary>
    public bool asAtlas { get; } = asAtlas;

    public int index { get; } = index;
    public bool notForStartLoad { get; } = notForStartLoad;

    /// <summary>What was taken out of the bundle.</summary>
    public object? data { get; set; }

    private static Tables tables => GameRoot.single<Tables>();

    /// <summary>Takes over a list of assets. One that has a bad line throws, and nothing of it is taken over.</summary>
    public static void collectFromJsonData(Json jsonData)
    {
        if (!jsonData.isArray)
            throw new FormatException("The list of bundles is no list");
        var records = new List<BundleAsset>(jsonData.count);
        foreach (var line in jsonData)
            records.Add(fromJson(line));
        foreach (var record in records)
            add(record);
    }

    public static void addNew(
        string assetName, string bundleName, string bundlePath, int bundleSize, uint bundleCRC, string assetPath, bool asAtlas, int index,
        bool notForStartLoad) =>
        add(new BundleAsset(assetName, bundleName, bundlePath, bundleSize, bundleCRC, assetPath, asAtlas, index, notForStartLoad));

    /// <summary>Whether an asset is new, has moved to another bundle, or lies in a newer version of its bundle.</summary>
    public static bool needToReloadBundle(string assetName, string bundlePath, uint bundleCRC) =>
        !bundleByAssets.TryGetValue(assetName, out var known) || known.bundlePath != bundlePath || known.bundleCRC != bundleCRC;

    private static void add(BundleAsset record)
    {
        if (!needToReloadBundle(record.assetName, record.bundlePath, record.bundleCRC))
            return;
        if (!record.notForStartLoad && !hasNewToLoadOnDeviceBundles)
            hasNewToLoadOnDeviceBundles = GameContext.localStorageProvider?.bundleIsLoaded(record) == false;
        bundleByAssets[record.assetName] = record;
        bundlesByUrls[record.bundlePath] = record;
    }

    private static BundleAsset fromJson(Json line)
    {
        if (!uint.TryParse(line.getText("bundleCRC"), out uint crc))
            throw new FormatException($"The list of bundles has a bad line: {line}");
        return new BundleAsset(
            line.getText("name"), line.getText("bundleName"), line.getText("bandlePath"), line.getInt("bundleSize"), crc, line.getText("assetPath"),
            line.getBool("isAtlas"), line.getInt("index"), line.getBool("notForStart"));
    }

    private sealed class Tables
    {
        public readonly OrderedDictionary<string, BundleAsset> byAssets = [];
        public readonly OrderedDictionary<string, BundleAsset> byUrls = [];
        public bool hasNew;
    }
}
