using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor;
using engine.core.rewardmanager;

namespace engine.core.managers.ads;

/// <summary>What a watched film pays.</summary>
public abstract class RewardedVideoRewardsController
{
    internal static readonly CommandRow[] commands =
    [
        new(Command.REWARDED_VIDEO_RECEIVE_REWARD, action => GameContext.gameManager.rewardedVideoManager.rewardsController.processLocalReceiveReward(action)),
    ];

    /// <summary>What films may bring, by the name of the reward. Without films nothing.</summary>
    public virtual IReadOnlyDictionary<string, List<RewardItem>> rewardsConfig { get; } = new Dictionary<string, List<RewardItem>>();

    /// <summary>Grants the reward that "reward_id" names.</summary>
    public abstract void processLocalReceiveReward(GameAction action);
}
