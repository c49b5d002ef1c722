/*
 * Draws one day of the calendar as locked, waiting, ready or taken, and lets the player take it.
 * setup copies the status from the data, and onRefresh hides all the groups and then shows the one
 * that fits. A waiting day hangs its handler on the manager's day tick, which the icons share.
 * Holding a locked or waiting day opens a bubble with its rewards; releasing a ready one leads
 * through the window provider to tryTakeReward, which asks the manager and then marks the day as
 * taken without waiting for new data.
 */
using engine.core.managers.everydailygiftmanager;
using larkmoor.businesslogic.everydailygift.controllers;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.everydailygift.views.icons;

/// <summary>A day of the calendar. Who holds it down sees what is in it.</summary>
public sealed class DailyGiftWindowIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 54;

    [Element("anchor_image")] private readonly IZephObject ImageAnchor = null!;
    [Element("lock_state")] private readonly IZephObject lockState = null!;
    [Element("lock_state/lock_status")] private readonly IZephObject lockStatus = null!;
    [Element("lock_state/lock_gold_status")] private readonly IZephObject lockGoldStatus = null!;
    [Element("reward_state")] private readonly IZephObject rewardState = null!;
    [Element("reward_state/timer")] private readonly IZephObject timer = null!;
    [Element("reward_state/timer/update_timer")] private readonly ITextFieldZephObject _refreshTimeText = null!;
    [Element("reward_state/gift")] private readonly IZephObject _giftView = null!;
    [Element("reward_state/BackgroundEffect")] private readonly IZephObject _backgroundEffectView = null!;
    [Element("already_taken_state")] private readonly IZephObject alreadyTakenState = null!;
    [Element("already_taken_state/taken_status")] private readonly IZephObject takenStatus = null!;
    [Element("already_taken_state/taken_gold_status")] private readonly IZephObject takenGoldStatus = null!;
    [Element("daily_reward_bubble")] private readonly IZephObject dailyRewardBubble = null!;
    [Element("daily_reward_bubble/rewards_panel_anchor")] private readonly IZephObject rewardsPanelAnchor = null!;

    private ScrollablePanelBase rewardPanel = null!;
    private WaitingGift _waiting = null!;
    /// <summary>
    /// A copy of the status in the data, which setTakenState may move ahead of it. Without data it
    /// is LOCK, so a day that can be taken has data behind it.
    /// </summary>
    private DailyGiftIconStatus dailyGiftIconStatus = DailyGiftIconStatus.LOCK;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject? onMouseOverObject => loadedView;
    public EveryDailyGiftItemData? giftItemData => IconDataEntity as EveryDailyGiftItemData;
    public bool canTakeReward => dailyGiftIconStatus == DailyGiftIconStatus.CAN_TAKE_REWARD;

    private static LarkmoorEveryDailyGiftManager manager => LarkmoorEveryDailyGiftManager.instance;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        rewardPanel = new(this, new Table(1, 3), 1) { centerByX = true };
        rewardPanel.place<DailyRewardItemIcon>(rewardsPanelAnchor, EveryDailyGiftWindow.REWARD_CELL, EveryDailyGiftWindow.REWARD_CORRECTION);
        _waiting = new(_giftView, _backgroundEffectView);
    }

    /// <summary>
    /// The status is set before the base gets the data, so that whatever the base does with it
    /// already finds the new status.
    /// </summary>
    public override void setup(object? data)
    {
        dailyGiftIconStatus = (data as EveryDailyGiftItemData)?.giftIconStatus ?? DailyGiftIconStatus.LOCK;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // The switch below only turns groups on, so what an earlier status showed has to go first.
        hideAll();
        rewardPanel.reloadPanelData(giftItemData?.dailyRewardItems ?? []);
        rewardPanel.refreshPageContent();
        stopCountDown();
        _waiting.set(canTakeReward);
        // Without data a day counts as plain. Of the plain mark and the gold one, just one is
        // shown.
        bool isGold = giftItemData?.isGoldReward == true;
        switch (dailyGiftIconStatus)
        {
            case DailyGiftIconStatus.LOCK:
                lockState.active = true;
                (lockStatus.active, lockGoldStatus.active) = (!isGold, isGold);
                showWhatComes();
                break;
            case DailyGiftIconStatus.TAKEN:
                setTakenState();
                break;
            // A day that is ready or still waiting comes here. Both show the gift, but only the
            // waiting one has a timer and starts the countdown.
            default:
                rewardState.active = true;
                timer.active = !canTakeReward;
                if (!canTakeReward)
                    manager.updateDayTimeTick?.startCountDown(onTickHandler);
                break;
        }
        base.onRefresh();
    }

    /// <summary>Something to look forward to: the first of what the day brings.</summary>
    private void showWhatComes()
    {
        ImageAnchor.active = true;
        // Only the first reward gets a picture here; the bubble lists them all.
        loadImage(ResourcePaths.getItemBundleSpecificUrl(giftItemData?.dailyRewardItems.FirstOrDefault()?.meta?.iconName), PICTURE_SIZE, PICTURE_SIZE);
    }

    /// <summary>
    /// Only the groups are switched off. The marks inside them keep their last setting, so whoever
    /// shows a group sets its marks as well.
    /// </summary>
    private void hideAll() => ImageAnchor.active = lockState.active = rewardState.active = alreadyTakenState.active = dailyRewardBubble.active = false;

    /// <summary>
    /// It is reached from a refresh and also straight after taking, so it clears the other groups
    /// itself. Setting the status makes canTakeReward false, and another release then takes
    /// nothing.
    /// </summary>
    private void setTakenState()
    {
        dailyGiftIconStatus = DailyGiftIconStatus.TAKEN;
        hideAll();
        alreadyTakenState.active = true;
        bool isGold = giftItemData?.isGoldReward == true;
        (takenStatus.active, takenGoldStatus.active) = (!isGold, isGold);
    }

    // ---- the next day ----

    private void onTickHandler(long seconds)
    {
        // With 1 second left the text is still written; at 0 the count stops and the timer goes.
        // The status stays WAIT_REWARD, so the day can't be taken until setup brings a new one.
        if (seconds < 1)
        {
            stopCountDown();
            timer.active = false;
        }
        else
        {
            _refreshTimeText.text = Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
        }
    }

    /// <summary>
    /// The tick belongs to the manager and not to this icon. Without the check, refreshing a locked
    /// day would stop the count that a waiting day has started.
    /// </summary>
    private void stopCountDown()
    {
        if (dailyGiftIconStatus == DailyGiftIconStatus.WAIT_REWARD)
            manager.updateDayTimeTick?.stopCountDown();
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        stopCountDown();
        // There is no effect to stop if the icon goes before initResourcesIcon has run.
        _waiting?.stop();
    }

    // ---- taking it ----

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        base.onMouseDown(element, x, y);
        // The check for data holds for both statuses. A ready or taken day opens no bubble.
        if (giftItemData != null && dailyGiftIconStatus is DailyGiftIconStatus.LOCK or DailyGiftIconStatus.WAIT_REWARD)
            dailyRewardBubble.active = true;
    }

    protected override void onMouseUp(IZephObject element, float x, float y)
    {
        base.onMouseUp(element, x, y);
        dailyRewardBubble.active = false;
        if (canTakeReward)
            LarkmoorWindowProvider.instance.takeOrWatch(giftItemData!.dailyRewardItems, FilmFor.DAILY_GIFT, manager.isVideoEnable, _ => tryTakeReward());
    }

    /// <summary>
    /// It runs as a callback, so the status is checked again: if it is called twice, the first call
    /// sets TAKEN and the second ends here. When the manager refuses, the icon stays as it was.
    /// </summary>
    public void tryTakeReward()
    {
        if (!canTakeReward || !manager.tryToTakeDailyGift())
            return;
        _waiting.stop();
        setTakenState();
    }
}
