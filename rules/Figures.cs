namespace engine.core.rules;

/// <summary>
/// Figures to which several features add, such as the limit of energy: a clan's skill, a rank and a potion each bring their
/// part, and the rule that works with the figure knows none of them.
/// </summary>
/// <typeparam name="T">The farm that the parts are asked about.</typeparam>
public sealed class Figures<T>
{
    private readonly List<(string figure, Func<T, long> part)> _parts = [];
    private readonly List<(string figure, Func<T, float> factor)> _factors = [];

    public void add(string figure, Func<T, long> part) => _parts.Add((figure, part));

    public void multiply(string figure, Func<T, float> factor) => _factors.Add((figure, factor));

    /// <summary>All that is added; 0 when nobody adds anything.</summary>
    public long sum(string figure, T farm) => _parts.Where(entry => entry.figure == figure).Sum(entry => entry.part(farm));

    /// <summary>All factors together; 1 when there is none.</summary>
    public float product(string figure, T farm) => _factors.Where(entry => entry.figure == figure).Aggregate(1f, (product, entry) => product * entry.factor(farm));
}
