using engine.core.managers.locationbonus;

namespace larkmoor.businesslogic.locationbonus.controllers;

/// <summary>Who watches a film may have more of it.</summary>
public sealed class LarkmoorLocationBonusManager : LocationBonusManager
{
    private const string TRIGGER = "decor_reward";

    public static LarkmoorLocationBonusManager instance => GameRoot.single<LarkmoorLocationBonusManager>();

    public override void giveReward()
    {
        var films = GameContext.gameManager.rewardedVideoManager;
        if (films?.isAnyAdvAvailableAndConfigAllows(isVideoEnable) != true)
        {
            tryTakeReward();
            return;
        }
        var rewards = GameContext.gameManager.rewardManager.collectAllRequirements(configByLocationId(here)!["rewards"], LocationBonus.LIST).getPositiveRewardsArray()
            .GroupBy(reward => reward.meta!.itemName).ToDictionary(same => same.Key, same => (int)same.Sum(reward => reward.requiredQuantity));
        LarkmoorWindowProvider.instance.showRewardVideoDialogWindow(
            tryTakeReward, onVideoButtonClickHandler, tryTakeReward, rewards, GameContext.text["btnTakeReward"],
            GameContext.text["RewardedVideoRewardTitle"], GameContext.text["bonusWindowVideoText"], true, false);
    }

    public void onVideoButtonClickHandler(Action onSuccess, Action onFail) => GameContext.gameManager.rewardedVideoManager?.viewAd(TRIGGER, onSuccess, onFail);

    public void tryTakeReward()
    {
        isDialogActive = false;
        if (isStateCanGiveReward && isEnabledByLocationId(here))
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.LOCATION_BONUS_GIVE_REWARD);
    }

    public void tryTakeReward(Dictionary<string, object?> parameters) => tryTakeReward();
}
