namespace engine.core.rules.cycle;

/// <summary>What a thing brings, and how soon.</summary>
/// <param name="wait">Milliseconds until the player can take it.</param>
/// <param name="round">Milliseconds from one time to the next; 0 when it doesn't come again by itself.</param>
public readonly record struct Yield(string product, long count, long wait, long round)
{
    public static Yield? of(Json root, string product, long wait, long round) =>
        gain(root, product) is > 0 and var count ? new Yield(product, count, wait, round) : null;

    /// <summary>How many of a thing the hand that picks surely gets.</summary>
    public static long gain(Json root, string product) =>
        root[FarmCommand.PICK].Sum(list => list["items"].Sum(items => items[product].getLong("min_quantity")));
}
