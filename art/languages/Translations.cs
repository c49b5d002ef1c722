using larkmoor.art.content;

namespace larkmoor.art.languages;

/// <summary>
/// The languages that don't stand beside what they name. Each has a file in resources/languages, with the English text and what it is there:
/// <code>"First flour": "Première farine",</code>
/// So an English text that says something new is asked for anew. Where English has one text for two, the German one tells them apart:
/// "Home (Nach Hause)".
/// </summary>
public sealed class Translations
{
    readonly Json[] files = [.. Languages.all.Skip(Languages.beside.Length).Select(locale => Load(locale))];

    /// <summary>From the repository's root.</summary>
    public static string NameOf(string locale) => $"resources/languages/{locale}.json";

    static string PathOf(string locale) => Path.Combine(Folders.Root, NameOf(locale));

    /// <summary>What is written in a language; nothing before its first text.</summary>
    public static Json Load(string locale) => File.Exists(PathOf(locale)) ? Json.parse(File.ReadAllText(PathOf(locale))) : Json.obj();

    /// <summary>In the order in which the texts come in the game; what nobody asks for any more goes.</summary>
    public static void Save(string locale, Json file, IEnumerable<SourceText> sources)
    {
        var ordered = Json.obj();
        foreach (var text in sources)
            foreach (string key in new[] { Apart(text), text.English })
                if (file.has(key)) ordered.set(key, file[key]);
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(locale))!);
        File.WriteAllText(PathOf(locale), ordered.toText(indented: true) + "\n");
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
