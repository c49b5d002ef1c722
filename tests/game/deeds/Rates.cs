/*
 * Collects contest prizes: won pairs each contest in the settings with its rate and keeps those
 * the farm has recorded as won, and the promise claims the first pair.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Contests, and what they pay.</summary>
public sealed class Rates : TriedFeature
{
    /// <summary>
    /// With no prize the first pair is the default one, whose null rate fails the pattern, so no
    /// command goes out.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("prizes of contests", 7, turn => won(turn).Select(one => $"{one.contest} {turn.Farm.Part("rates")["won"][one.contest].getInt("number")}").FirstOrDefault(), player =>
        player.look(turn => won(turn).FirstOrDefault()) is ({ } rate, var contest) && player.act(4, "receive_contest_reward", ("rate_key", rate), ("contest_key", contest)))];

    private static List<(string rate, string contest)> won(Turn turn) =>
        [.. turn.Content.Settings["rates"].members.SelectMany(rate => rate.Value["contests"].keys.Select(contest => (rate.Key, contest))).Where(one => turn.Farm.Part("rates")["won"].has(one.contest))];
}
