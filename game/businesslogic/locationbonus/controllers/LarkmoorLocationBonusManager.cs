using engine.core.managers.locationbonus;
using larkmoor.ui.windows;

namespace larkmoor.businesslogic.locationbonus.controllers;

public sealed class LarkmoorLocationBonusManager : LocationBonusManager
{
    public static LarkmoorLocationBonusManager instance => GameRoot.single<LarkmoorLocationBonusManager>();

    /// <summary>Where there are films, one may be watched for more of it.</summary>
    public override void giveReward()
    {
        if (GameContext.gameManager.rewardedVideoManager?.isAnyAdvAvailableAndConfigAllows(isVideoEnable) != true)
        {
            tryTakeReward();
            return;
        }
        var found = GameContext.gameManager.rewardManager.collectAllRequirements(configByLocationId($"{here}")["rewards"], DROP_ACTION);
        var rewards = found.rewards.GroupBy(reward => reward.meta!.itemName).ToDictionary(same => same.Key, same => (int)same.Sum(reward => reward.requiredQuantity));
        LarkmoorWindowProvider.instance.showRewardVideoDialogWindow(
            tryTakeReward, onVideoButtonClickHandler, tryTakeReward, rewards, GameContext.text["btnTakeReward"],
            GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText"], forRewardedVideo: true, closeAfterVideo: false);
    }

    public void tryTakeReward()
    {
        isDialogActive = false;
        if (isStateCanGiveReward && isEnabledByLocationId(here))
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.LOCATION_BONUS_GIVE_REWARD);
    }

    public void tryTakeReward(Dictionary<string, object?>? parameters) => tryTakeReward();

    public void onVideoButtonClickHandler(Action onSuccess, Action onFail) =>
        GameContext.gameManager.rewardedVideoManager.viewAd("decor_reward", onSuccess, onFail);
}
