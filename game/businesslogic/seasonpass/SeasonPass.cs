/*
 * Connects the season pass manager to the game through a slot, a reader, its commands and a button
 * on the main screen.
 */
using engine.core.managers.seasonpass;
using larkmoor.businesslogic.seasonpass.controllers;

namespace larkmoor.businesslogic.seasonpass;

/// <summary>Six weeks with a host, tasks for each day and week, and a ladder of rewards.</summary>
public sealed class SeasonPass : GameFeature
{
    private static LarkmoorSeasonPassManager pass => LarkmoorSeasonPassManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.seasonPassManager = pass);
        book.reader(AnswerOrder.seasonPass, static () => pass);
        book.commands(SeasonPassManager.commands);
        // The button's values are functions, asked when needed. seasonPassEnabled is tested first,
        // so the current season's model is not touched while the pass is off.
        book.button(new("hud_season_pass_button", static () => pass.openWindow())
        {
            window = LarkmoorWindowProvider.SeasonPassWindow, label = "hudSeason", hint = "UIMainTitle", news = static () => pass.waitingCount,
            isUseful = static () => pass.seasonPassEnabled && pass.seasonCurrentModel.isAvailableOnLevel,
        });
    }
}
