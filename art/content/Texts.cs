using larkmoor.art.languages;

namespace larkmoor.art.content;

/// <summary>
/// All texts of the game. A file holds one text a line, in the languages that stand beside each other:
/// <code>"btnOk": ["OK", "OK", "ОК"],</code>
/// </summary>
public sealed class Texts(ICollection<Fault> faults)
{
    readonly SortedDictionary<string, string[]> texts = new(StringComparer.Ordinal);
    readonly Dictionary<(string Key, int Language), string> articles = [];

    public IReadOnlyCollection<string> Keys => texts.Keys;

    /// <summary>Names of which sentences speak as one does of a certain thing, in English: "the mill".</summary>
    public HashSet<string> Certain { get; } = [];

    public bool Has(string key) => texts.ContainsKey(key);

    /// <summary>A text in one of <see cref="Languages.all"/>, or nothing.</summary>
    public string? Of(string key, int language) => texts.TryGetValue(key, out string[]? all) ? all[language] : null;

    /// <summary>What stands before a name in languages that can't do without: "el ".</summary>
    public string Article(string key, int language) => articles.GetValueOrDefault((key, language), "");

    public void Read(ContentFile file)
    {
        foreach (var (key, languages) in file.Root.members) Add(key, languages, file);
    }

    public void Add(string key, Json languages, ContentFile file, params ReadOnlySpan<string> under)
    {
        string[] all = [.. languages.Select(text => text.asText())];
        if (all.Length < Languages.beside.Length || all[..Languages.beside.Length].Contains("")) faults.Add(new(file.Path, file.Line([.. under, key]), $"\"{key}\" needs a text in {string.Join(", ", Languages.beside)}."));
        else if (!texts.TryAdd(key, [.. Languages.all.Select((_, language) => language < all.Length && all[language] != "" ? Name(key, language, all[language]) : all[0])])) faults.Add(new(file.Path, file.Line([.. under, key]), $"There is another text called \"{key}\"."));
        bool isOfThing = under is ["items", ..];
        var slips = all.Take(Languages.beside.Length).SelectMany(text => Proofreader.Read(key, text, file.Path, isOfThing)).Concat(all.Skip(Languages.beside.Length).Select(text => Proofreader.Label(key, text)).OfType<string>());
        foreach (string slip in slips.Distinct()) faults.Add(new(file.Path, file.Line([.. under, key]), slip));
    }

    string Name(string key, int language, string text)
    {
        if (language < Languages.beside.Length || !key.EndsWith(":description", StringComparison.Ordinal)) return text;
        var (name, article) = NameForms.Split(text);
        if (article != "") articles[(key, language)] = article;
        return name;
    }

    /// <summary>The table of one language, as the game reads it.</summary>
    public Json Table(string locale)
    {
        int column = Languages.column(locale);
        var table = Json.obj();
        foreach (var (key, languages) in texts) table.set(key, languages[column]);
        return table;
    }
}
