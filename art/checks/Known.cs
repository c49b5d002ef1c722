/*
 * Answers whether a name is borne by anything in the content, the asset files or the source code.
 * The set of file names is built at once, while items, code and dealings wait until somebody first
 * asks and are then kept for later callers. Names are compared with their case.
 */
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>All that exists, to hold names against.</summary>
public sealed class Known(Content content, IEnumerable<Asset> assets)
{
    readonly HashSet<string> files = [.. assets.Select(asset => asset.File)];
    readonly Lazy<ItemRecord[]> items = new(() => [.. content.Configuration.Items.Select(item => new ItemRecord(item))]);
    readonly Lazy<Sources> code = new(() => new Sources());
    readonly Lazy<Dealings> dealings = new(() => new Dealings(content.Configuration));

    public Content Content => content;

    /// <summary>As the game reads them.</summary>
    public IReadOnlyList<ItemRecord> Items => items.Value;

    public IEnumerable<string> Sounds => files.Where(file => file.EndsWith(".mp3", StringComparison.Ordinal)).Select(Path.GetFileNameWithoutExtension)!;
    public Dealings Dealings => dealings.Value;
    internal Sources Code => code.Value;

    /// <summary>
    /// Whatever has no case of its own is looked for as a file, by either of two names: "a/b.png"
    /// is found as "b.png" or as "a-b.png".
    /// </summary>
    public bool Has(Named what, string name) => what switch
    {
        Named.Item => content.Configuration.Items.has(name),
        Named.Text => content.Texts.Has(name),
        Named.Icon => files.Contains(IconFile(name)),
        Named.Cursor => files.Contains($"cursor_{name}.png"),
        Named.Model => files.Contains($"{name}.fbx"),
        Named.Sound => files.Contains($"{name}.mp3"),
        Named.Class => code.Value.HasClass(name),
        Named.Word => code.Value.HasWord(name) || content.Configuration.Document["game_settings"]["avatar_customization_settings"]["tabs"].Any(tab => tab.getText("name") == name),
        Named.Shelf => content.Texts.Has($"subDep_{name}"),
        _ => files.Contains(name[(name.LastIndexOf('/') + 1)..]) || files.Contains(name.Replace('/', '-')),
    };

    /// <summary>Icons that lie deeper than one folder carry the inner folders in their names.</summary>
    public static string IconFile(string path)
    {
        // "events/a/b.png" becomes "a-b.png". Without a slash the index is -1, so the cut begins
        // at 0 and the name stays whole.
        int folder = path.IndexOf('/');
        return path[(folder + 1)..].Replace('/', '-');
    }
}
