namespace engine.core.ai;

/// <summary>What one run of an AI goes by.</summary>
public sealed class AiContext(AiBase ai)
{
    public AiBase ai { get; } = ai;

    /// <summary>What is the case in this run, by name.</summary>
    public List<string> conditions { get; } = [];

    /// <summary>What will be the case in the next run, whatever that one finds.</summary>
    public List<string> signals { get; } = [];

    /// <summary>Kept from run to run.</summary>
    public Dictionary<string, object?> global { get; private init; } = [];

    /// <summary>Of this run alone.</summary>
    public Dictionary<string, object?> local { get; } = [];

    /// <summary>The next run.</summary>
    internal AiContext next()
    {
        var made = new AiContext(ai) { global = global };
        made.conditions.AddRange(signals);
        return made;
    }
}
