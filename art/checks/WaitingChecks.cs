/*
 * Compares the names that the code reads with the keys that the content holds, once for settings
 * and once for the fields of items. Settings and Items each gather what is read, with the first
 * place of it, and what is written. Compare then reports both ways: keys read but neither written
 * nor waiting, and waiting keys that are written by now or no longer read.
 */
using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>
/// Keys that the code reads and nobody writes: what hangs on them is out of reach, and nothing would say so. Those known to wait stand
/// in resources/waiting.json with the reason, until somebody writes them.
/// </summary>
static partial class WaitingChecks
{
    const string List = "resources/waiting.json";

    static readonly string[] houses = ["rules", "framework", "game", "server"];

    public static IEnumerable<Fault> Settings(Known known)
    {
        var written = new HashSet<string>();
        // The whole document is searched, not its settings alone, so a key of the same name
        // anywhere in it counts as written.
        Collect(known.Content.Configuration.Document, written);
        return Compare("settings", SettingsReads.Find(houses), written);
    }

    public static IEnumerable<Fault> Items(Known known)
    {
        // The pattern for members finds any word after a dot, a brace or a comma; only this set
        // narrows it to the names of item fields.
        var fields = RecordReader.keysOf(typeof(ItemRecord)).ToHashSet();
        var read = new Dictionary<string, (string, int)>();
        // The file left out would otherwise count as a reader of the fields.
        foreach (string path in houses.SelectMany(Sources.Files).Where(path => !path.EndsWith("ItemRecord.fields.cs", StringComparison.Ordinal)))
            foreach (var (i, line) in File.ReadLines(path).Index())
                foreach (Match member in Member().Matches(line))
                    if (fields.Contains(member.Groups[1].Value)) read.TryAdd(member.Groups[1].Value, (Path.GetRelativePath(Folders.Root, path), i + 1));
        // Only an item's own keys count here, not those nested deeper as in Settings.
        return Compare("items", read, [.. known.Content.Configuration.Items.SelectMany(item => item.keys)]);
    }

    static IEnumerable<Fault> Compare(string part, Dictionary<string, (string File, int Line)> read, HashSet<string> written)
    {
        var list = new ContentFile(List, File.ReadAllText(Path.Combine(Folders.Root, List)), []);
        // The keys stand in groups within their part, and the groups are flattened into one set.
        var waiting = list.Root[part].SelectMany(keys => keys).Select(key => key.asText()).ToHashSet();
        foreach (var (key, place) in read)
            if (!written.Contains(key) && !waiting.Contains(key)) yield return new(place.File, place.Line, $"Nobody writes \"{key}\", which is read here. If it has to wait, {List} says why.");
        // If "canTrip" waits and an item gets it, the entry itself becomes the fault until it is
        // taken off the list.
        foreach (string key in waiting)
            if (written.Contains(key) || !read.ContainsKey(key)) yield return new(List, list.Line(part, key), $"\"{key}\" waits no longer.");
    }

    static void Collect(Json part, HashSet<string> keys)
    {
        keys.UnionWith(part.keys);
        foreach (var value in part) Collect(value, keys);
    }

    /// <summary><c>item.canTrip</c>, or <c>item is { canTrip: true }</c>.</summary>
    [GeneratedRegex("""
        (?:\.|[{,][ ])(\w+)\b
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Member();
}
