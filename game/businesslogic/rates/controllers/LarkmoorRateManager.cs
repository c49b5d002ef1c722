/*
 * Fills the rate items from the game's state. loadState walks the named records, finds or makes an
 * item for each name and lets it read its own record. Items are reused, so a later state updates
 * the same objects that RateWindow holds as its selection.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.rates.models;

namespace larkmoor.businesslogic.rates.controllers;

public sealed class LarkmoorRateManager : RateManager
{
    private const string STATE = "rate_data";

    public LarkmoorRateManager() => GameRoot.onlyOne<LarkmoorRateManager>();

    public static LarkmoorRateManager instance => GameRoot.single<LarkmoorRateManager>();

    /// <summary>The pairs puzzle calls its best seasons otherwise.</summary>
    public static string bestSeasonOf(string rateKey) => (rateKey == "mini_game_double_points" ? "mini_game_points" : rateKey) + "_season_best";

    public override void loadState(GameAction action)
    {
        if (StateManager.findValue(action, STATE) is not { } state)
            return;
        foreach (var (name, record) in state[INFO_RATES_ATTR].members)
        {
            var rate = find(rateItems, name);
            // Called only to make the best-season item if it is missing, so that
            // BestSeasonRateWindow can find it: "fir_exp" gives "fir_exp_season_best".
            find(bestSeasonsRateItems, bestSeasonOf(name));
            rate.loadItemInfo(record);
        }
    }

    private static RateItem find(List<RateItem> items, string name)
    {
        if (items.Find(item => item.rateName == name) is { } known)
            return known;
        var made = new LarkmoorRateItem(name);
        items.Add(made);
        return made;
    }
}
