using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor;

namespace engine.core.managers.gamepromomanager;

/// <summary>Rewards for what the game advertises.</summary>
public abstract class GamePromoManager : IGameUpdatePipeline
{
    internal static readonly CommandRow[] commands =
    [
        new(Command.RECEIVE_PROMO_REWARD, action => GameContext.gameManager.gamePromoManager.processLocalReceivePromoReward(action)),
    ];

    public abstract void loadState(GameAction action);

    /// <summary>Grants the promotion's reward; one that was taken before skips the command.</summary>
    public abstract void processLocalReceivePromoReward(GameAction action);
}
