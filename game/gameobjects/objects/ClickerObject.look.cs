/*
 * Puts together what the player reads about a park building: the popup, the icon over it and the
 * tooltip of a tap. All of it is worked out anew from the state, the chops and the reward clock,
 * apart from the name of the item that a chop costs, which is kept once found. Rewards are counted
 * in portions inside the class, and inHands turns them into the amounts shown here.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// What a building of the park says and offers.
public partial class ClickerObject
{
    private string? _resourceIconUrl;

    /// <summary>
    /// Only a name that was found is kept; after a null the next call looks again.
    /// </summary>
    private string? spentItemUrl => _resourceIconUrl ??= chopCost?.meta?.itemName;

    private ItemMeta? rewardKind => ObjectManager.getMetaByName(meta.pickTooltip);
    /// <summary>
    /// Without a known kind of reward the bare number has to do.
    /// </summary>
    private string inWords(int count) => rewardKind is { } kind ? LanguageHelper.counted(count, kind) : $"{count}";

    /// <summary>The coin, or whatever else, that the rewards consist of.</summary>
    private ItemMeta? craftReward => oneReward?.meta;
    /// <summary>
    /// Asks for STATE_WAIT whatever the state is now, so the size of one reward is known while it
    /// is still being prepared.
    /// </summary>
    private RewardItem? oneReward => GameContext.gameShopUtils.getResourceRequirements(meta, LarkmoorCommand.GET_REWARD, STATE_WAIT)?.getFirstMoneyReward();

    /// <summary>Later houses bring several hands at a time, and the player counts hands.</summary>
    private int inHands(int rewards) => oneReward is { } one && one.meta == rewardKind ? (int)(rewards * one.requiredQuantity) : rewards;

    /// <summary>
    /// Both sides are converted alike: if one reward brings 5 of the shown kind, 3 rewards out of
    /// 10 read "15/50".
    /// </summary>
    private string accumulated => $"{inHands(rewardCountLimited)}/{inHands(meta.rewardLimit)}";

    /// <summary>
    /// Queued chops count as made, so the number moves with the tap and not only when the command
    /// is carried out.
    /// </summary>
    private string chopsText => $"{madeChops + chopsInQueue}/{needChops}";

    public override ObjectBasePopupDescriptor getPopupDescriptor()
    {
        string text = isLastStage ? $"{descriptionText}\n" : $"\n{GameContext.text["clickedCount"]}{chopsText}";
        if (isWithoutRewards)
            return new(description, text);
        int bonus = inHands(bonusByAttractiveness(rewardCountLimited)), next = inHands(1);
        text += $"\n{GameContext.text["accumulated"]} {accumulated} {rewardKind?.descriptionAcc5}";
        if (bonus > 0)
            text += $"\n{GameContext.text["bonusByAttractiveness"]} {inWords(bonus)}";
        // At the limit nothing more is added, so no next reward is promised. The time is in
        // milliseconds and is shown in seconds.
        if (!isRewardLimitMax)
            text += $"\n+{inWords(next)} {GameContext.text["nextRewardTime"]} {Date.getFormattedTimeTickString(timeToNextReward / 1000, DateFormattedTimeType.DEFAULT)}";
        return new(description, text);
    }

    // ---- what hangs over it ----

    public override void updateUI() => objectUI?.showIconsTooltip();

    /// <summary>
    /// A reward that waits shows its icon on the last stage too; the chop counter is left out
    /// there, as nothing is left to build.
    /// </summary>
    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => state switch
    {
        STATE_WAIT => new([new TooltipItemInfo(rewardKind, "", this)], true, ObjectBaseIconsTooltipType.Reward),
        STATE_PREPARING when !isLastStage => new(
            [new TooltipItemInfo(ObjectManager.getMetaByName(meta.pickTooltipPreparing), $"{NumberHelper.formatToShortForm(madeChops + chopsInQueue)}/{NumberHelper.formatToShortForm(needChops)}", this)],
            false, ObjectBaseIconsTooltipType.Reward),
        _ => null,
    };

    // ---- what a tap offers ----

    public override ObjectBaseTooltipType clickTooltipType => canBuildByChops ? ObjectBaseTooltipType.ClickTooltip : ObjectBaseTooltipType.СlickerObject;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction)
    {
        if (isWaiting)
            return new([deed(craftReward?.itemName)], timer);
        if (!isPreparing || (isLastStage && isWithoutRewards))
            return null;
        if (isLastStage)
            return new([], timer);
        // Takes only the chops that are done, so it can lag behind the icon, which includes those
        // in the queue.
        var counter = ObjectBaseClickTooltipIndicatorDescriptor.forCounter(
            madeChops, needChops, description, ResourcePaths.getItemBundleSpecificUrl(ObjectManager.getMetaByName(meta.pickTooltipPreparing)?.iconName));
        // Until the chops are done the tooltip is marked as held and shows what a chop costs; then
        // the hammer takes its place.
        return new([deed(canBuildByChops ? "hammer" : spentItemUrl)], counter, isWithoutRewards ? null : timer) { isHeld = !canBuildByChops };
    }

    private static ObjectBaseClickTooltipItemInfo deed(string? icon) => choice(icon, obj => obj.executeSmartAction(), withQuantity: false);

    /// <summary>
    /// At the limit the remaining time is set to the whole interval and a message goes with it,
    /// instead of a countdown to a reward that won't be added.
    /// </summary>
    private ObjectBaseClickTooltipIndicatorDescriptor timer => ObjectBaseClickTooltipIndicatorDescriptor.forTimer(
        isRewardLimitMax ? rewardInterval / 1000 : timeToNextReward / 1000, rewardInterval / 1000, description, ResourcePaths.getItemBundleSpecificUrl(craftReward?.iconName),
        isRewardLimitMax ? GameContext.text["limit_exceed_mes"] : null, accumulated);
}
