using engine.core.managers.locationbonus;

namespace larkmoor.businesslogic.locationbonus.controllers;

/// <summary>Who watches a film may have more of it.</summary>
public sealed class LarkmoorLocationBonusManager : LocationBonusManager
{
    public static LarkmoorLocationBonusManager instance => GameRoot.single<LarkmoorLocationBonusManager>();

    public override void giveReward()
    {
        if (configByLocationId(here) is not { } place)
        {
            isDialogActive = false; // he has left in the middle of it, and is greeted again next time
            return;
        }
        LarkmoorWindowProvider.instance.takeOrWatch(
            GameContext.gameManager.rewardManager.collectAllRequirements(place["rewards"], LocationBonus.LIST).getPositiveRewardsArray(), FilmFor.FIRST_VISIT, isVideoEnable, tryTakeReward);
    }

    public void tryTakeReward()
    {
        isDialogActive = false;
        if (isStateCanGiveReward && isEnabledByLocationId(here))
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.LOCATION_BONUS_GIVE_REWARD);
    }

    public void tryTakeReward(Dictionary<string, object?> parameters) => tryTakeReward();
}
