using System.Globalization;

namespace engine.core.rules;

/// <summary>Packs that are sold for money: what is in one, and what it says of who buys it. The same for what is promised and for what is given.</summary>
public static class PackRules
{
    /// <summary>A sale adds to this alone.</summary>
    private const string GOLD = "gold";

    private const float NOTHING = 0.00001f;

    /// <param name="written">Item, count, item, count.</param>
    public static IEnumerable<(int id, long count)> contents(string written)
    {
        string[] parts = written.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        for (int i = 0; i + 1 < parts.Length; i += 2)
            yield return (int.Parse(parts[i], CultureInfo.InvariantCulture), long.Parse(parts[i + 1], CultureInfo.InvariantCulture));
    }

    /// <param name="item">Of which the pack has so many.</param>
    /// <param name="count">In one pack.</param>
    /// <param name="packs">So many were bought at once.</param>
    /// <param name="multiplier">Of a sale; 1 without one.</param>
    public static long granted(string item, long count, int packs, double multiplier) => item == GOLD ? (long)(multiplier * packs * count) : packs * count;

    /// <summary>Between which two prices a sum lies: "199_499".</summary>
    public static string payerGroup(IEnumerable<int> prices, double sum)
    {
        int[] sorted = [.. prices.Order()];
        int lower = sorted.LastOrDefault(price => price <= sum), upper = Array.Find(sorted, price => price > sum);
        return $"{lower}_{(upper > 0 ? upper : sorted.LastOrDefault())}";
    }

    /// <summary>Takes gems from their portions, the newest first, and forgets those that are spent.</summary>
    /// <param name="portions">The oldest first.</param>
    /// <param name="amount">More than there is spends everything.</param>
    /// <param name="onTaken">Hears how much came from which.</param>
    public static void spend(List<PremiumHashValueItem> portions, float amount, Action<PremiumHashValueItem, float>? onTaken = null)
    {
        for (int i = portions.Count - 1; i >= 0 && amount > NOTHING; i--)
        {
            float taken = Math.Min(amount, portions[i].left);
            portions[i].spendGold += taken;
            amount -= taken;
            onTaken?.Invoke(portions[i], taken);
        }
        portions.RemoveAll(portion => portion.left <= 0);
    }
}
