namespace larkmoor.art.content;

/// <summary>
/// All texts of the game. A file holds one text a line, in <see cref="Written"/>'s languages:
/// <code>"btnOk": ["OK", "OK", "ОК"],</code>
/// </summary>
public sealed class Texts(ICollection<Fault> faults)
{
    public static readonly string[] Written = ["en_US", "de_DE", "ru_RU"];

    /// <summary>Languages that a player can choose. Where one has no text of its own, the English one is shown.</summary>
    public static readonly string[] Locales = [.. Written, "lv_LV", "ja_JP", "it_IT", "fr_FR", "es_ES", "ar_DZ"];

    readonly SortedDictionary<string, string[]> texts = new(StringComparer.Ordinal);

    public IReadOnlyCollection<string> Keys => texts.Keys;

    public bool Has(string key) => texts.ContainsKey(key);

    /// <summary>A text in one of the <see cref="Written"/> languages, or nothing.</summary>
    public string? Of(string key, int language) => texts.TryGetValue(key, out string[]? all) ? all[language] : null;

    public void Read(ContentFile file)
    {
        foreach (var (key, languages) in file.Root.members) Add(key, languages, file);
    }

    public void Add(string key, Json languages, ContentFile file, params ReadOnlySpan<string> under)
    {
        string[] all = [.. languages.Select(text => text.asText())];
        if (all.Length != Written.Length || all.Contains("")) faults.Add(new(file.Path, file.Line([.. under, key]), $"\"{key}\" needs a text in {string.Join(", ", Written)}."));
        else if (!texts.TryAdd(key, all)) faults.Add(new(file.Path, file.Line([.. under, key]), $"There is another text called \"{key}\"."));
        foreach (string slip in all.SelectMany(text => Proofreader.Read(key, text, file.Path)).Distinct()) faults.Add(new(file.Path, file.Line([.. under, key]), slip));
    }

    /// <summary>The table of one language, as the game reads it.</summary>
    public Json Table(string locale)
    {
        int column = Math.Max(0, Array.IndexOf(Written, locale));
        var table = Json.obj();
        foreach (var (key, languages) in texts) table.set(key, languages[column]);
        return table;
    }
}
