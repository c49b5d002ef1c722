namespace larkmoor.stage;

/// <summary>Why a line does not hold, or not yet.</summary>
public sealed record Miss(string Expected, string Saw)
{
    public override string ToString() => $"expected {Expected}, saw {Saw}";
}

/// <summary>No waiting helps any more: the script ends here, whatever its time limit.</summary>
public sealed class StageBroken(string expected, string saw) : Exception
{
    public Miss Miss { get; } = new(expected, saw);
}
