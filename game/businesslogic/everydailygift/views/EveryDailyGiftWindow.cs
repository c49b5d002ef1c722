/*
 * Shows the days of the calendar in one panel and, beside it, a chest whose contents appear in a
 * bubble. It keeps no state of the gifts: each refresh asks the manager for the days, the main
 * reward and how far the chest has come. Pressing the chest before its time opens the bubble, and
 * releasing it afterwards asks the manager for the main gift and refreshes the window. The days
 * are taken in their own icons, not here.
 */
using larkmoor.businesslogic.everydailygift.controllers;
using larkmoor.businesslogic.everydailygift.views.icons;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.everydailygift.views;

/// <summary>The calendar of gifts, and the chest behind its last day.</summary>
public sealed class EveryDailyGiftWindow : UIWindow
{
    private static readonly Vec2 DAY_CELL = new(140, 92);
    private static readonly Vec2 DAY_CORRECTION = new(337, -50);
    /// <summary>
    /// DailyGiftWindowIcon lays out the bubble of each day with this size and the correction below
    /// it, so a change here moves both kinds of bubble.
    /// </summary>
    public static readonly Vec2 REWARD_CELL = new(90, 120);
    public static readonly Vec2 REWARD_CORRECTION = new(10, 0);

    [Element("close_button")] private readonly IZephObject closeButton = null!;
    [Element("window_title")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element("desc_text")] private readonly ITextFieldZephObject descWindowText = null!;
    [Element("desc_text2")] private readonly ITextFieldZephObject descWindowText2 = null!;
    [Element("gifts_panel_anchor")] private readonly IZephObject giftsPanelAnchor = null!;
    [Element("main_reward")] private readonly IZephObject mainRewardAnchor = null!;
    [Element("main_reward/main_reward_bubble")] private readonly IZephObject mainRewardBubble = null!;
    [Element("main_reward/main_reward_chest")] private readonly IZephObject mainRewardChest = null!;
    [Element("main_reward/main_reward_taken")] private readonly IZephObject mainRewardTaken = null!;
    [Element("main_reward/main_reward_bubble/rewards_panel_anchor")] private readonly IZephObject rewardsPanelAnchor = null!;
    [Element("main_reward/BackgroundEffect")] private readonly IZephObject _backgroundEffectView = null!;

    private ScrollablePanelBase _giftsPanel = null!;
    private ScrollablePanelBase rewardMainPanel = null!;
    private WaitingGift _chest = null!;

    private static LarkmoorEveryDailyGiftManager gifts => LarkmoorEveryDailyGiftManager.instance;

    public override bool needForcedDisplay => false;
    public override int windowDisplayPriority => 3;

    protected override void preinitWindowResources()
    {
        ButtonHelper.setupButton(closeButton, closeWindowHandler);
        windowTitle.text = GameContext.text["uiDailyGifts"];
        descWindowText.text = GameContext.text["uiDailyDesc"];
        descWindowText2.text = GameContext.text["uiDailyMainRewardDesc"];
        _giftsPanel = new(this, new Table(4, 5), 1);
        _giftsPanel.place<DailyGiftWindowIcon>(giftsPanelAnchor, DAY_CELL, DAY_CORRECTION);
        rewardMainPanel = new(this, new Table(1, 3), 1) { centerByX = true };
        rewardMainPanel.place<DailyRewardItemIcon>(rewardsPanelAnchor, REWARD_CELL, REWARD_CORRECTION);
        _chest = new(mainRewardChest, _backgroundEffectView);
        // Press and release both go by isMainRewardStatus. While it is false, the bubble is open
        // for as long as the chest is held; once it is true, a press shows nothing and the release
        // takes the gift.
        mainRewardAnchor.onMouseDown += (_, _, _) => mainRewardBubble.active = !gifts.isMainRewardStatus;
        mainRewardAnchor.onMouseUp += (_, _, _) => onMainRewardMouseUp();
    }

    /// <summary>
    /// The bubble starts closed, since a refresh doesn't touch it and only a press opens it.
    /// </summary>
    protected override void initWindowResources()
    {
        base.initWindowResources();
        mainRewardBubble.active = false;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        rewardMainPanel.reloadPanelData(gifts.mainRewardItem);
        rewardMainPanel.refreshPageContent();
        _giftsPanel.reloadPanelData(gifts.getGiftItemData);
        _giftsPanel.refreshPageContent();
        _chest.set(gifts.canTakeMainReward);
        // Both flags are needed for the taken mark. The chest is its exact opposite, so one of the
        // two is seen and not both: with the status true and the gift not yet taken, the chest
        // stays.
        mainRewardTaken.active = gifts is { isMainRewardStatus: true, wasMainGiftTaken: true };
        mainRewardChest.active = !mainRewardTaken.active;
    }

    /// <summary>
    /// The bubble closes first, also when there is nothing to take yet. The refresh has to follow
    /// the attempt, because the chest and the taken mark are worked out only there.
    /// </summary>
    private void onMainRewardMouseUp()
    {
        mainRewardBubble.active = false;
        if (!gifts.isMainRewardStatus)
            return;
        gifts.tryToTakeDailyMainGift();
        refreshWindow();
    }

    /// <summary>
    /// The chest's effect is started by a refresh, so it is stopped here when the window leaves the
    /// scene.
    /// </summary>
    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        _chest.stop();
    }
}
