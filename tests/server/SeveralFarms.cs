using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Some farms on one server, with players who do what no program of theirs would.</summary>
public abstract class SeveralFarms : IDisposable
{
    protected const int MINUTE = 60;

    private readonly string _folder = Directory.CreateTempSubdirectory("farms").FullName;
    private readonly Dictionary<string, int> _batches = [];
    private protected readonly FeatureBook _book = new();
    private protected readonly FarmStore _store;
    private protected readonly ManualClock _clock = new();
    private protected readonly Farms _farms;
    protected readonly string[] _all;

    /// <summary>Why the last command was refused, if it was.</summary>
    protected string? _refusal;

    /// <param name="change">Of the content, for this test alone.</param>
    protected SeveralFarms(int count, Action<Json>? change = null)
        : this(count, change == null ? Content.Share(TriedContent.Own) : changed(change))
    {
    }

    protected SeveralFarms(int count, Content content)
    {
        _store = new(file);
        _farms = new(_store, content, _book, "salt", _clock);
        _farms.Received += (_, _, refusal) => _refusal = refusal;
        _all = [.. Enumerable.Range(0, count).Select(_ => _farms.Found())];
    }

    private static Content changed(Action<Json> change)
    {
        var own = Content.Share(TriedContent.Own).Document.clone();
        change(own["game_settings"]);
        return new(own);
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

    protected void befriend(string one, string other)
    {
        play(one, "send_neighbourhood_request", ("short_id", other));
        settle();
        play(other, "accept_neighbourhood_request", ("short_id", one));
        settle();
    }

    /// <param name="type">Whether anybody may come (0), or has to ask (1).</param>
    protected string createClan(string farm, string name, int type = 0) => play(
        farm, "create_union", ("union_name", name), ("union_description", ""), ("union_level", "8"), ("union_type", $"{type}"), ("union_priority_language", "1"), ("union_frame", "0"),
        ("union_background", "0"), ("union_picture", "0"));

    /// <returns>The clan that he is in now.</returns>
    protected string foundClan(string farm, string name, int type = 0)
    {
        createClan(farm, name, type);
        settle();
        return clanOf(farm);
    }

    /// <summary>Empty when he is in none.</summary>
    protected string clanOf(string farm) => _farms.Work(farm, turn => turn.Farm.Part("clan").getText("in"));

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
