namespace larkmoor.server;

/// <summary>
/// What one farm or place has to tell another. It is written in the same commit as the deed that caused it, and opened by
/// its receiver in a turn of his own: once, and also when the server was killed in between.
/// </summary>
public sealed record Letter(long Id, string From, string To, string Kind, Json Content)
{
    /// <summary>Milliseconds; it isn't opened before.</summary>
    public long Due { get; init; }

    /// <summary>The sender waits for a reply.</summary>
    public bool Asks { get; init; }

    /// <summary>The question to which this is the reply, 0 for none.</summary>
    public long Answers { get; init; }

    /// <summary>In a reply: why the other side would not do it. Then it did nothing at all. In any other letter: why nobody can do what it says.</summary>
    public string? Refusal { get; init; }
}
