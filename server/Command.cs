namespace larkmoor.server;

/// <summary>What a client says it did: a name, parameters, and the moment. None of it is believed before it is checked.</summary>
public sealed class Command(IReadOnlyDictionary<string, string> fields)
{
    public IReadOnlyDictionary<string, string> Fields => fields;
    public string Name => Text("command");

    /// <summary>In milliseconds of this server's clock; null when it isn't told.</summary>
    public long? HappenedAt => fields.ContainsKey("happened_at") ? Long("happened_at") : null;

    /// <summary>Where the client's rolls stood.</summary>
    public int? RollCounter => fields.ContainsKey("pseudo_counter") ? Int("pseudo_counter") : null;

    public bool Has(string field) => fields.ContainsKey(field);

    /// <param name="most">Characters. What players and their programs have to say is short, and much of it is kept.</param>
    public string Text(string field, string fallback = "", int most = 1000) =>
        (fields.GetValueOrDefault(field) ?? fallback) is var text && text.Length <= most ? text : throw new Refused($"\"{field}\" is too long.");

    /// <summary>Ids with commas between them. Who has played for long names hundreds at once.</summary>
    public string[] Ids(string field) => Text(field, most: 20_000).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public int Int(string field) => (int)Math.Clamp(Long(field), int.MinValue, int.MaxValue);
    public int Int(string field, int fallback) => Has(field) ? Int(field) : fallback;

    public long Long(string field) =>
        long.TryParse(Text(field), NumberStyles.Integer, CultureInfo.InvariantCulture, out long value) ? value : throw Malformed(field);

    public float Float(string field, float fallback = 0)
    {
        if (!Has(field)) return fallback;
        return float.TryParse(Text(field), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
            ? value : throw Malformed(field);
    }

    /// <summary>How many of which items, by their ids.</summary>
    public Dictionary<int, int> Quantities(string field, int most = 1000)
    {
        try
        {
            return QuantityList.read(Text(field, most: most));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw Malformed(field);
        }
    }

    Refused Malformed(string field) => new($"{Name}: \"{field}\" makes no sense.");
}
