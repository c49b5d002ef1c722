using engine.core.managers.gamepromomanager;
using larkmoor.businesslogic.cheats.controllers;

namespace larkmoor.ui.windows;

/// <summary>Messages, settings and what else belongs to no feature of the farm.</summary>
public sealed class Everywhere : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game =>
        {
            game.rewardManager = businesslogic.rewards.controllers.LarkmoorRewardManager.instance;
            game.readyManager = new LarkmoorGameReadyManager();
            game.cheatManager = LarkmoorCheatManager.instance;
        });
        book.reader(AnswerOrder.cheat, () => LarkmoorCheatManager.instance);
        book.reader(AnswerOrder.gamePromo, () => GamePromoManager.instance);
    }
}
