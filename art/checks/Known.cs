using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>What a name can stand for.</summary>
public enum Thing { Item, Text, Picture, Icon, Cursor, Model, Sound, File }

/// <summary>All that exists, to hold names against.</summary>
public sealed class Known(Content content, IEnumerable<Asset> assets)
{
    readonly HashSet<string> files = [.. assets.Select(asset => asset.File)];

    public Content Content => content;

    public bool Has(Thing thing, string name) => thing switch
    {
        Thing.Item => content.Configuration.Items.has(name),
        Thing.Text => content.Texts.Has(name),
        Thing.Icon => files.Contains(IconFile(name)),
        Thing.Cursor => files.Contains($"cursor_{name}.png"),
        Thing.Model => files.Contains($"{name}.fbx"),
        Thing.Sound => files.Contains($"{name}.mp3"),
        _ => files.Contains(name[(name.LastIndexOf('/') + 1)..]) || files.Contains(name.Replace('/', '-')),
    };

    /// <summary>Icons that lie deeper than one folder carry the inner folders in their names.</summary>
    public static string IconFile(string path)
    {
        int folder = path.IndexOf('/');
        return path[(folder + 1)..].Replace('/', '-');
    }
}
