/*
 * Registers the level-up manager and its command, but no window. Besides the levelUp change,
 * LevelUpScene.lookAfterAnswers decides when to check, also after all windows have closed.
 */
using larkmoor.businesslogic.levelup.controllers;

namespace larkmoor.businesslogic.levelup;

public sealed class Levels : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.levelUpManager = LarkmoorLevelUpManager.instance);
        book.commands(LarkmoorLevelUpManager.levelUpCommand);
        book.listener(ChangeOrder.levelUp, _ => LarkmoorLevelUpManager.instance.checkOnLevelUp());
        book.start(static game => LevelUpScene.lookAfterAnswers(game, LarkmoorLevelUpManager.instance.checkOnLevelUp));
    }
}
