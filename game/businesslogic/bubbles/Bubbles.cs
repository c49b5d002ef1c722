/*
 * Enters the game of bubbles in the book of features: its manager, the reader of its answers, its
 * commands, its buying window, its lives as a resource and its place among the mini games. The
 * functions given here fetch the manager when they are called, not while the book is being filled.
 */
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.bubbles.controllers.actions;
using larkmoor.businesslogic.bubbles.views;
using larkmoor.utils;

namespace larkmoor.businesslogic.bubbles;

/// <summary>Bubbles on washing day: those of one colour that touch pop together, and the seconds in them hurry a product.</summary>
public sealed class Bubbles : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.bubblesGameManager = BubblesGameManager.instance);
        book.reader(AnswerOrder.bubblesGame, static () => BubblesGameManager.instance);
        book.commands(BubblesCommands.rows);
        book.command<BubblesDeleteCells>();
        book.window<BubbleStartBoostBuyWindow>(BubblesGameManager.BUBBLES_START_AND_BOOST_BUY_WINDOW_NAME);
        // Lives can be read by anyone but set only by the manager, so rewards must go through
        // addLives.
        book.resource(new(LarkmoorResourceNames.MINI_GAME_BUBBLE_LIVE)
        {
            read = static () => BubblesGameManager.instance.lives,
            add = static (reward, quantity) => BubblesGameManager.instance.addLives(reward, quantity),
        });
        book.start(static _ => LarkmoorMiniGamesHelper.instance.add("bubbles", BubblesGameManager.instance, BubblesGameManager.instance.showHelpAndCombWindow));
    }
}
