/*
 * Registers the game of pairs with the rest of the program: its state reader, its commands, lives
 * and time as resources, and its entry among the mini games. At start it also ties interstitials
 * to the game, which pauses for free when one begins and goes on when it closes.
 */
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.controllers.actions;
using larkmoor.utils;

namespace larkmoor.businesslogic.doubles;

/// <summary>A game of pairs for the rainy hour: two equal tiles go when a line with at most two corners joins them.</summary>
public sealed class Doubles : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.doublesGame, static () => DoublesGameManager.instance);
        book.commands(DoublesCommands.rows);
        book.command<DoublesDeleteCells>();
        book.resource(new(LarkmoorResourceNames.MINI_GAME_DOUBLE_LIVE)
        {
            read = static () => DoublesGameManager.instance.lives,
            add = static (reward, quantity) => DoublesGameManager.instance.addLives(reward, quantity),
        });
        // Time isn't kept in stock, so it reads as 0; what is gained goes straight to the running
        // level.
        book.resource(new(LarkmoorResourceNames.MINI_GAME_DOUBLE_TIME)
        {
            read = static () => 0,
            add = static (_, quantity) => DoublesGameManager.instance.addGameTime(quantity),
        });
        book.start(static manager =>
        {
            var game = manager.doublesGameManager;
            LarkmoorMiniGamesHelper.instance.add("doubles", game, game.showTutorialWindow);
            GameEventManager.instance.onInterstitialStarted += game.onMidrollStarted;
            // endPause checks the state itself, so a film that closes outside a pause changes
            // nothing.
            GameEventManager.instance.onInterstitialClosed += () => game.endPause();
        });
    }
}
