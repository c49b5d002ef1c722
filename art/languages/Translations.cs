using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>
/// The languages that don't stand beside what they name. Each has a folder in resources/languages, and there a file for each feature, with the
/// English text and what it is there:
/// <code>"First flour": "Première farine",</code>
/// So an English text that says something new is asked for anew. Where English has one text for two, the German one tells them apart:
/// "Home (Nach Hause)".
/// </summary>
public sealed class Translations
{
    readonly Json[] files = [.. Languages.all.Skip(Languages.beside.Length).Select(locale => Load(locale))];

    /// <summary>From the repository's root. A text that several features use stands with the first of them.</summary>
    public static string NameOf(string locale, SourceText text) => $"{FolderOf(locale)}/{text.Feature}.json";

    public static string FolderOf(string locale) => $"resources/languages/{locale}";

    /// <summary>What is written in a language; nothing before its first text.</summary>
    public static Json Load(string locale)
    {
        var all = Json.obj();
        string folder = Path.Combine(Folders.Root, FolderOf(locale));
        if (!Directory.Exists(folder)) return all;
        foreach (string file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
            foreach (var (english, text) in Json.parse(File.ReadAllText(file)).members) all.set(english, text);
        return all;
    }

    /// <summary>In the order in which the texts come in the game; what nobody asks for any more goes.</summary>
    public static void Save(string locale, Json all, IEnumerable<SourceText> sources)
    {
        string folder = Path.Combine(Folders.Root, FolderOf(locale));
        Directory.CreateDirectory(folder);
        var gone = Directory.GetFiles(folder, "*.json").ToHashSet();
        var written = new HashSet<string>();
        foreach (var feature in sources.GroupBy(text => text.Feature))
        {
            var texts = Json.obj();
            foreach (string key in feature.SelectMany(text => new[] { Apart(text), text.English }))
                if (all.has(key) && written.Add(key)) texts.set(key, all[key]);
            if (texts.count == 0) continue;
            string file = Path.Combine(folder, $"{feature.Key}.json"), whole = $"{file}.{Environment.ProcessId}"; // two may translate into one language at the same time
            File.WriteAllText(whole, texts.toText(indented: true) + "\n");
            File.Move(whole, file, true);
            gone.Remove(file);
        }
        foreach (string file in gone) File.Delete(file);
    }

    public static string? Find(Json file, SourceText text) => file.getTextOrNull(Apart(text)) ?? file.getTextOrNull(text.English);

    public static string Apart(SourceText text) => $"{text.English} ({text.German})";

    /// <summary>Puts the other languages behind those that stand there, so that whoever makes something of a text makes it of all of them.</summary>
    public void AddTo(IEnumerable<ContentFile> sources)
    {
        foreach (var text in sources.SelectMany(SourceText.In).ToList())
            foreach (var (i, file) in files.Index())
                text.Told.add(Find(file, text) is { } translated ? NameForms.Complete(translated, text.English) : text.English);
    }
}
