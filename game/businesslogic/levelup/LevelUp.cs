/*
 * Makes levelling up known to the game: the manager, its command and its window. The manager
 * checks for a due level at each levelUp change, and once more when all have read the answers,
 * provided the world is loaded.
 */
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.levelup.views;

namespace larkmoor.businesslogic.levelup;

public sealed class LevelUp : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.levelUpManager = LarkmoorLevelUpManager.instance);
        book.commands(LarkmoorLevelUpManager.levelUpCommand);
        book.window<LevelUpWindow>();
        book.listener(ChangeOrder.levelUp, _ => LarkmoorLevelUpManager.instance.checkOnLevelUp());
        book.start(game => game.onAllHaveRead += () =>
        {
            // The game was left before the last level counted.
            if (GameContext.world.isLoaded)
                LarkmoorLevelUpManager.instance.checkOnLevelUp();
        });
    }
}
