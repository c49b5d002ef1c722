namespace larkmoor.server;

/// <summary>
/// Something with a state of its own: a farm, or what belongs to several players, such as a clan, a contest or a chat
/// room. Each feature keeps its own part, a document under its name. Only the place's own turns change it.
/// </summary>
public class Place(string id, Dictionary<string, string> stored)
{
    sealed class Document(Json content)
    {
        public readonly Json Content = content;

        /// <summary>How it was stored last. Most are only read, and to compare them is much quicker than to write them down.</summary>
        public Json? Before;

        /// <summary>Somebody has had it in his hands since then. No other can have changed.</summary>
        public bool IsOpen;
    }

    readonly Dictionary<string, Document> parts = [];
    readonly List<string> opened = [];

    /// <summary>A farm's is its number, that of others their kind and name: "clan/7".</summary>
    public string Id => id;

    /// <summary>Null for a farm.</summary>
    public static string? KindOf(string id) => id.IndexOf('/') is > 0 and var end ? id[..end] : null;

    /// <summary>The document of a feature; empty, and ready to be filled, the first time. Whoever only looks finds a damaged one empty, too.</summary>
    public Json Part(string name)
    {
        if (!parts.TryGetValue(name, out var part))
            parts[name] = part = new(stored.TryGetValue(name, out string? text) && Json.tryParse(text, out var known) ? known : Json.obj());
        if (!part.IsOpen)
        {
            part.IsOpen = true;
            opened.Add(name);
        }
        return part.Content;
    }

    /// <summary>Of all documents, those included that nobody has opened yet.</summary>
    internal IEnumerable<string> PartNames => stored.Keys.Union(parts.Keys);

    /// <summary>Reads all documents, and throws when one of them is damaged. Nobody is at work here before.</summary>
    internal virtual void Check()
    {
        foreach (var (name, text) in stored) parts[name] = new(Json.parse(text));
    }

    /// <summary>When somebody was at work here last, in milliseconds.</summary>
    public virtual long LastMoment { get => Part(Clock).getLong("moment"); set => Part(Clock)["moment"] = value; }

    const string Clock = "clock";

    /// <inheritdoc cref="Changes.SetBack"/>
    internal (long Now, long By)? SetBack { get; set; }

    /// <summary>All that differs from what was stored last. From now on it counts as stored.</summary>
    internal virtual void TakeChanges(Changes changes)
    {
        (changes.SetBack, SetBack) = (SetBack, null);
        foreach (string name in opened)
        {
            var part = parts[name];
            part.IsOpen = false;
            bool isKnown = part.Before != null;
            if (isKnown && part.Content.isWrittenLike(part.Before!)) continue;
            part.Before = part.Content.clone();
            string text = part.Content.toText();
            if (isKnown || text != stored.GetValueOrDefault(name, "{}")) changes.Parts.Add((name, text));
            stored.Remove(name);
        }
        opened.Clear();
    }
}
