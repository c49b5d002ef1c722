/*
 * Reads the JSON folders of resources/ as it is constructed: texts and config, then layouts and
 * servers. The steps share one list of faults, and a file that can't be parsed adds to it and goes
 * on with an empty root.
 */
using larkmoor.art.languages;
using larkmoor.art.layouts;

namespace larkmoor.art.content;

/// <summary>Everything in resources/, read once and put together.</summary>
public sealed class Content
{
    public List<Fault> Faults { get; } = [];
    public Texts Texts { get; }
    public Configuration Configuration { get; }

    /// <summary>Windows and panels.</summary>
    public IReadOnlyList<Layout> Layouts { get; }

    /// <summary>Where the servers are, for the game's first request.</summary>
    public Json Loader { get; }

    /// <summary>Other games that the server tells of.</summary>
    public string Promotions { get; } = File.ReadAllText(Path.Combine(Folders.Root, "resources", "servers", "promotions.txt"));

    public Content()
    {
        Texts = new(Faults);
        var (texts, config) = (ContentFile.All("texts", Faults), ContentFile.All("config", Faults));
        // Must come before the next two steps, which read these same file objects.
        new Translations().AddTo([.. texts, .. config]);
        foreach (var file in texts) Texts.Read(file);
        Configuration = new(config, Texts, Faults);
        Configuration.Document["game_settings"].set("available_locales", Json.obj([.. Languages.offered.Select(language => (language.Key, Json.obj(("name", language.Value))))]));
        var layouts = ContentFile.All("layouts", Faults);
        // Keyed by bare file name, so layouts in different subfolders need different names, or
        // ToDictionary throws.
        var written = layouts.ToDictionary(file => Path.GetFileNameWithoutExtension(file.Path), file => file.Root);
        Layouts = [.. layouts.Select(file => new Layout(file, written, Faults))];
        // Single throws unless the folder holds exactly one JSON file.
        Loader = ContentFile.All("servers", Faults).Single().Root;
    }
}
