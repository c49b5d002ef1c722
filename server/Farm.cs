using engine.core.rules;

namespace larkmoor.server;

/// <summary>
/// The whole state of one farm. Each feature keeps its own part, a document under its name; what it changes in there is
/// saved with the batch.
/// </summary>
public sealed class Farm(string id, Dictionary<string, string> stored)
{
    readonly Dictionary<string, Json> parts = [];

    public string Id => id;
    public FarmMap Map { get; } = new();

    /// <summary>The document of a feature; empty, and ready to be filled, the first time.</summary>
    public Json Part(string name)
    {
        if (!parts.TryGetValue(name, out var part))
            parts[name] = part = stored.TryGetValue(name, out string? text) ? Json.parse(text) : Json.obj();
        return part;
    }

    // ---- what every feature speaks of ----

    /// <summary>Everything that is kept as a number of the player: coins, gold, experience, level, energy.</summary>
    public Json Purse => Part("purse");

    public Json Unlocks => Part("unlocks");
    public Json Player => Part("player");

    public long Amount(string resource) => Purse.getLong(resource);

    public int Location { get => Player.getInt("location"); set => Player["location"] = value; }

    /// <summary>The counter of the shared roll.</summary>
    public int Rolls { get => Player.getInt("rolls"); set => Player["rolls"] = value; }

    /// <summary>The moment of the last command. Time never runs backwards on a farm.</summary>
    public long LastMoment { get => Player.getLong("moment"); set => Player["moment"] = value; }

    /// <summary>The client counts new objects with us, and by itself while we are not asked.</summary>
    public int NextObjectId()
    {
        int next = LastObjectId + 1;
        Player["last_object"] = next;
        return next;
    }

    public int LastObjectId => Player.getInt("last_object");

    /// <summary>Parts that differ from what was stored last. From now on they count as stored.</summary>
    internal List<(string name, string text)> TakeChangedParts()
    {
        var changed = new List<(string, string)>();
        foreach (var (name, part) in parts)
        {
            string text = part.toText();
            if (text == stored.GetValueOrDefault(name, "{}")) continue;
            stored[name] = text;
            changed.Add((name, text));
        }
        return changed;
    }
}
