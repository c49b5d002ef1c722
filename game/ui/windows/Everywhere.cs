using engine.core.managers.gamepromomanager;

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
        });
        book.reader(AnswerOrder.gamePromo, () => GamePromoManager.instance);
    }
}
