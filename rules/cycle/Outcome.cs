namespace engine.core.rules.cycle;

/// <summary>What a command does to an object: the lists it draws, in this order, and what the object is like afterwards.</summary>
public sealed record Outcome(int state, int extra)
{
    public IReadOnlyList<Collecting> collect { get; init; } = [];

    /// <summary>Lists that are drawn when the object has left the map and its successor stands there.</summary>
    public IReadOnlyList<Collecting> collectAfter { get; init; } = [];

    /// <summary>Milliseconds that the new state lasts; 0 when no timer runs in it.</summary>
    public long time { get; init; }

    /// <summary>The stage that runs goes on as if nothing had happened.</summary>
    public bool isStageKept { get; init; }

    /// <summary>The object leaves the map, and what its record names takes its place.</summary>
    public bool isGone { get; init; }

    /// <summary>It goes for good: nothing takes its place, whatever its record names, and no quest counts it as removed.</summary>
    public bool isLast { get; init; }

    /// <summary>Premium currency that has to be there for this, whatever the lists take of it.</summary>
    public long price { get; init; }

    /// <summary>Chops really made, of those that were asked for.</summary>
    public int chops { get; init; }

    /// <summary>The command can't be done for want of this.</summary>
    public Shortage? refused { get; init; }
}
