using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.generates;

namespace engine.core.managers.ads;

/// <summary>Films and surveys that pay a reward.</summary>
public abstract class RewardedVideoManager : IGameUpdatePipeline
{
    public virtual bool isRewardVideoOpened => false;
    public virtual bool isInterstitialVideoOpened => false;
    public virtual bool isSurveyOpened => false;

    /// <summary>The other kind of film: it comes in between and pays nothing.</summary>
    public const string INTERSTITIAL = "interstitial";

    /// <summary>Films of this kind are shown on this device.</summary>
    public virtual bool getAdIsAvailable(bool interstitial) => false;

    public virtual bool isAnySurveyAvailable => false;

    /// <summary>There is a film to watch.</summary>
    public virtual bool canViewAd => false;

    /// <summary>There is a film, and the part of the configuration lets it be offered under this key.</summary>
    public virtual bool adIsAvailableAndConfigAllows(Json config, string key) => false;

    public virtual bool adInterstitialIsAvailableAndConfigAllows(Json config, string key) => false;

    /// <summary>There is a film, and whoever asks wants to offer one.</summary>
    public virtual bool isAnyAdvAvailableAndConfigAllows(bool isAllowed) => isAllowed && canViewAd;

    /// <summary>Shows a film. What it pays depends on what it was offered for. Where there is none, it fails at once.</summary>
    /// <param name="targetId">The object that it is watched for, if any.</param>
    public virtual void viewAd(string trigger, Action? onSuccess, Action? onFail, int targetId = -1) => onFail?.Invoke();

    /// <summary>The pictures of the buttons for films, by season.</summary>
    public virtual Json? buttonIcons => null;

    /// <summary>What is earned with films and skips a goal of a quest. Without films there is none.</summary>
    public virtual ItemMeta? skipGoalItem => null;

    public RewardedVideoRewardsController rewardsController { get; set; } = null!;

    public abstract void loadState(GameAction action);
}
