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
        foreach (var file in ContentFile.All("texts", Faults)) Texts.Read(file);
        Configuration = new(ContentFile.All("config", Faults), Texts, Faults);
        var layouts = ContentFile.All("layouts", Faults);
        var written = layouts.ToDictionary(file => Path.GetFileNameWithoutExtension(file.Path), file => file.Root);
        Layouts = [.. layouts.Select(file => new Layout(file, written, Faults))];
        Loader = ContentFile.All("servers", Faults).Single().Root;
    }
}
