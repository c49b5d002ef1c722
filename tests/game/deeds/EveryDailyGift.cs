/*
 * The promise is null once the farm's state has a next entry. Keeping it takes the ordinary gift
 * unless the main flag is set already, then reads that flag again and takes the main gift if it is
 * set.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The calendar of gifts.</summary>
public sealed class EveryDailyGift : TriedFeature
{
    public override IEnumerable<Promise> Promises => [new("gift of the day", 1, turn => state(turn).has("next") ? null : $"{Promise.Today(turn)}", take)];

    private static Json state(Turn turn) => turn.Farm.Part("daily_gifts");

    /// <summary>On the last day there are two.</summary>
    private static bool take(SensiblePlayer player) =>
        (player.look(turn => state(turn).getBool("main")) || player.act(2, "try_take_daily_gift")) && (!player.look(turn => state(turn).getBool("main")) || player.act(2, "try_take_main_daily_gift"));
}
