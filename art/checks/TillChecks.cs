using System.Text.RegularExpressions;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Whoever takes money needs a price for each cost, and a name under which the store knows it.</summary>
static partial class TillChecks
{
    public static IEnumerable<Fault> Prices(Known known)
    {
        var tills = new[] { "framework", "enginebinding" }.SelectMany(Sources.Files).SelectMany(path => Till().Matches(File.ReadAllText(path))).Select(match => match.Groups[1].Value)
            .Where(till => till != "_QV_" && till != "_GD_").ToHashSet(); // nobody, and films alone
        foreach (var (cost, prices) in known.Content.Configuration.Document["game_settings"]["payments_settings"]["many_costs"].members)
            foreach (string till in tills.Where(till => prices.getInt(till) < 1 || prices.getText(till + "SERVICE") == ""))
                yield return new("resources/config/payments.json", 0, $"\"{cost}\" can't be paid at {till}: \"tills\" says nothing of it.");
    }

    [GeneratedRegex(@"\bpaymentPlatform => PaymentPlatform\.(\w+)")]
    private static partial Regex Till();
}
