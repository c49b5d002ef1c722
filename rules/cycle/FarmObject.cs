namespace engine.core.rules.cycle;

/// <summary>What the rules need to know of an object on the map.</summary>
/// <param name="extra">The object's own number: the planted crop, the feedings, harvests or chops so far.</param>
/// <param name="secondsLeft">Of the running stage; none when no timer runs.</param>
public readonly record struct FarmObject(ItemRecord item, int state, int extra = 0, double? secondsLeft = null)
{
    public bool isBusy => secondsLeft != null;
    public long millisecondsLeft => (long)((secondsLeft ?? 0) * 1000);

    /// <summary>Its days are over: what it has ready is the last that it gives.</summary>
    public bool isSpent { get; init; }
}
