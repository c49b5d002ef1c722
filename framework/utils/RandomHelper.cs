/*
 * Shuffles a list in place, or a copy through Shuffled, which leaves the source untouched. Without
 * a Random given, the current GameRoot supplies it.
 */
namespace engine.core.Utils;

/// <summary>Shuffling for the eye only. What the server checks is drawn with <c>RandomManager</c>.</summary>
public static class RandomHelper
{
    public static void Shuffle<T>(this IList<T> list) => list.Shuffle(GameRoot.current.random);

    public static void Shuffle<T>(this IList<T> list, Random rng)
    {
        for (int n = list.Count; n > 1;)
        {
            // k may be the last open position itself; excluding it would make some orders
            // impossible.
            int k = rng.Next(n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static List<T> Shuffled<T>(this IEnumerable<T> e) => e.Shuffled(GameRoot.current.random);

    public static List<T> Shuffled<T>(this IEnumerable<T> e, Random rng)
    {
        var list = new List<T>(e);
        list.Shuffle(rng);
        return list;
    }
}
