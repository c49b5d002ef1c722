/*
 * Pairs one calendar day's rewards with a status worked out once, on construction, from the gift
 * manager's state; later changes there need new objects, which getGiftItemData makes.
 */
namespace engine.core.managers.everydailygiftmanager;

/// <summary>A day of the calendar, as it stands now.</summary>
public sealed class EveryDailyGiftItemData(int day, List<RewardItem> dailyRewardItems, bool isGoldReward)
{
    public List<RewardItem> dailyRewardItems { get; } = dailyRewardItems;
    public bool isGoldReward { get; } = isGoldReward;
    public DailyGiftIconStatus giftIconStatus { get; } = getDailyGiftStatus(day);

    /// <summary>
    /// With giftDay 3, day 2 is TAKEN and day 4 is LOCK; only day 3 depends on the flags below.
    /// </summary>
    public static DailyGiftIconStatus getDailyGiftStatus(int day)
    {
        var gifts = GameContext.gameManager.everyDailyGiftManager!;
        if (day != gifts.giftDay)
            return day < gifts.giftDay ? DailyGiftIconStatus.TAKEN : DailyGiftIconStatus.LOCK;
        // Once the main stage is reached, the current day counts as taken, whatever the timer
        // says.
        if (gifts is { isDayOver: true, isMainRewardStatus: false, wasGiftTaken: false })
            return DailyGiftIconStatus.CAN_TAKE_REWARD;
        return gifts.isMainRewardStatus ? DailyGiftIconStatus.TAKEN : DailyGiftIconStatus.WAIT_REWARD;
    }
}
