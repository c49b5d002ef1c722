using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.ads;

/// <summary>Films and surveys that pay a reward.</summary>
public abstract class RewardedVideoManager : IGameUpdatePipeline
{
    public virtual bool isRewardVideoOpened => false;
    public virtual bool isInterstitialVideoOpened => false;
    public virtual bool isSurveyOpened => false;
    public RewardedVideoRewardsController rewardsController { get; set; } = null!;

    public abstract void loadState(GameAction action);
}
