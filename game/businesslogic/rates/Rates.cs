/*
 * Registers the ratings with the game: the shared manager, its reader for rate answers, the
 * contest reward command and the HUD button that opens the rate window.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.rates.controllers;

namespace larkmoor.businesslogic.rates;

/// <summary>Who is best, ever and this week.</summary>
public sealed class Rates : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.rateManager = LarkmoorRateManager.instance);
        book.reader(AnswerOrder.rate, static () => LarkmoorRateManager.instance);
        book.command<ReceiveContestRewardAction>();
        // The button counts as useful once loadState has put at least one item into rateItems.
        book.button(new HudButton("dp_fp_cup_icon", static () => LarkmoorRateManager.instance.openRateWindow())
        {
            icon = "icon_trophy", place = 3, label = "hudRates", hint = "uiRatingCoinsTopMessageMotivation", isUseful = static () => LarkmoorRateManager.instance.rateItems.Count > 0,
        });
    }
}
