using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Some farms on one server, with players who do what no program of theirs would.</summary>
public abstract class SeveralFarms : IDisposable
{
    protected const int MINUTE = 60;

    private readonly string _folder = Directory.CreateTempSubdirectory("farms").FullName;
    private readonly Dictionary<string, int> _batches = [];
    private protected readonly FarmStore _store;
    private protected readonly ManualClock _clock = new();
    private protected readonly Farms _farms;
    protected readonly string[] _all;

    /// <summary>Why the last command was refused, if it was.</summary>
    protected string? _refusal;

    /// <param name="change">Of the content, for this test alone.</param>
    protected SeveralFarms(int count, Action<Json>? change = null)
    {
        _store = new(file);
        var content = Content.Share(TriedContent.Own);
        if (change != null)
        {
            var own = content.Document.clone();
            change(own["game_settings"]);
            content = new Content(own);
        }
        _farms = new(_store, content, new FeatureBook(), "salt", _clock);
        _farms.Received += (_, _, refusal) => _refusal = refusal;
        _all = [.. Enumerable.Range(0, count).Select(_ => _farms.Found())];
    }

    protected string file => Path.Combine(_folder, "farms.db");

    public void Dispose()
    {
        _store.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <returns>What the player's program is told.</returns>
    protected string play(string farm, string command, params (string name, string value)[] fields)
    {
        int number;
        lock (_batches)
            number = _batches[farm] = _batches.GetValueOrDefault(farm) + 1;
        var all = fields.DistinctBy(field => field.name).ToDictionary(field => field.name, field => field.value);
        (all["command"], all["batch"]) = (command, $"test.{number}");
        return _farms.Play(farm, new Batch(all)) ?? "";
    }

    private static IEnumerable<XmlElement> within(string answer, string element) =>
        XmlDocument.fromText(answer) is var document && document.hasElementWithTag(element) ? document.getFirstElementWithTagName(element).childrens : [];

    /// <summary>What an element of an answer says of somebody; null when it doesn't mention him.</summary>
    protected static string? told(string answer, string element, string who, string attribute) =>
        within(answer, element).FirstOrDefault(it => it.getAttribute("farm_id").value == who)?.getAttribute(attribute).value;

    /// <summary>Codes of the messages in an answer.</summary>
    protected static string[] codes(string answer) => [.. within(answer, "messages").Select(it => it.getAttribute("code").value!)];

    /// <summary>What the server says there in its own words.</summary>
    protected static string[] said(string answer) => [.. within(answer, "messages").Where(it => it.getAttribute("code").value == "raw_text").Select(it => it.getAttribute("text").value!)];

    /// <summary>Every letter has arrived, and every reply.</summary>
    protected void settle() => _farms.Delivered().GetAwaiter().GetResult();
}
