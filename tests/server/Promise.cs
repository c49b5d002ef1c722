using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Something that a feature brings again and again.</summary>
/// <param name="Name">As the table of a life calls it.</param>
/// <param name="Days">So many lie between one and the next, at most.</param>
/// <param name="Offer">What there is when he comes or before he leaves, in a word that changes with it. Null for nothing.</param>
/// <param name="Keep">Does it, and says whether it could be done. Without one there is only something to look at.</param>
public sealed record Promise(string Name, int Days, Func<Turn, string?> Offer, Func<SensiblePlayer, bool>? Keep = null)
{
    /// <summary>It has a pause, and says itself when it is over.</summary>
    public Func<Turn, bool> Rests { get; init; } = _ => false;

    /// <summary>By itself as soon as it is done, or by those who thank him later.</summary>
    public bool IsPaidElsewhere { get; init; }

    private const long DAY = 86_400_000;

    /// <summary>For what is another one each day.</summary>
    public static string? Today(Turn turn, bool isThere = true) => isThere ? $"{turn.Now / DAY}" : null;
}
