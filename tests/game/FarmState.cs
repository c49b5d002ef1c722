namespace larkmoor.tests;

/// <summary>All that the player has, and when each thing of it is ready.</summary>
public sealed class FarmState() : SortedDictionary<string, (string what, long until)>(StringComparer.Ordinal)
{
    /// <summary>Milliseconds by which deadlines may be late here.</summary>
    public long Lag { get; init; }

    public void Add(string name, object? what, long until = 0) => this[name] = ($"{what}", until);

    public void Add(string name, object? what, EntityTick? timer) => Add(name, what, When(timer));

    public static long When(EntityTick? timer) => timer is { isUndefined: false } ? GameRoot.current.clock.milliseconds + timer.evalMillisecondsToFinish : 0;
}

/// <summary>What a run of the game has otherwise than an earlier one left it.</summary>
public sealed record FarmChange(string Name, (string what, long until) Before, (string what, long until) After)
{
    public bool IsNew => Before.what == null;

    public override string ToString() => $"{Name}: {Before} -> {After}";
}

/// <summary>What happened between two runs.</summary>
/// <param name="IsLineBad">Messages were lost or late.</param>
/// <param name="Heard">What the server heard since the last one, and before, as far as that one may not have known what came of it.</param>
public sealed record Absence(PlayedServer Server, bool IsLineBad, IReadOnlyList<string> Heard);
