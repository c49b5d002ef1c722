using System.Globalization;

namespace larkmoor.art.content;

/// <summary>
/// A price is written once, in cents. Each till says how it writes that, and what the store calls the pack:
/// <code>"tills": { "_VK_": { "rate": 0.1, "service": "{0}" } }</code>
/// </summary>
static class Tills
{
    /// <summary>By whose money prices are written.</summary>
    const string First = "_AN_";

    public static void Write(Json costs, Json tills)
    {
        foreach (var (cost, prices) in costs.members)
        {
            foreach (var (till, how) in tills.members)
            {
                if (!prices.has(till)) prices.set(till, Math.Max(1, (int)Math.Round(prices.getInt(First) * how.getDouble("rate", 1))));
                if (!prices.has(till + "SERVICE")) prices.set(till + "SERVICE", string.Format(CultureInfo.InvariantCulture, how.getText("service", "{0}"), cost));
            }
        }
    }
}
