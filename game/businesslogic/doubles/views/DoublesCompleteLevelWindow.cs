/*
 * Shows the rewards of a finished level, with any clan bonus added, and offers a film beside the
 * button that leads on. initWindowResources builds the panel and buttons, and onRefreshWindow
 * fills them as long as rewards wait to be taken. The next and close buttons take the rewards at
 * once and close the window after a delay; onWindowClosing takes them too, so this way takeRewards
 * is called twice. A window that was never shown hands them over without visuals.
 */
using engine.core.managers.ads;
using engine.core.ui.visualeffects;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.models;
using larkmoor.businesslogic.doubles.views.icons;

namespace larkmoor.businesslogic.doubles.views;

/// <summary>The last pair has gone: what that brings. However the window is closed, the player takes it.</summary>
public sealed class DoublesCompleteLevelWindow : UIWindow
{
    private const int REWARDS_ROWS_COUNT = 1, REWARD_ITEMS_PER_ROW = 3, REWARD_ITEM_PADDING = 10;

    /// <summary>
    /// The padding is part of the size, so an item takes up 158 by 197.
    /// </summary>
    private static readonly Vec2 rewardItemSize = new(148 + REWARD_ITEM_PADDING, 187 + REWARD_ITEM_PADDING), rewardsContainerOffset = new(0, 0);

    [Element("panel/WindowTitle")] private readonly ITextFieldZephObject _windowTitleLabel = null!;
    [Element("panel/CloseButton")] private readonly IZephObject _windowCloseButton = null!;
    [Element("panel/RewardTitle")] private readonly ITextFieldZephObject _rewardsTitleLabel = null!;
    [Element("panel/RewardItemsAnchor")] private readonly IZephObject _rewardsPanelAnchor = null!;
    [Element("panel/LeftArrowButton")] private readonly IZephObject _leftArrowButton = null!;
    [Element("panel/RightArrowButton")] private readonly IZephObject _rightArrowButton = null!;
    [Element("panel/NextButton")] private readonly IZephObject _nextButton = null!;
    [Element("panel/VideoButton")] private readonly IZephObject _videoButton = null!;
    [Element("panel/VideoButton/VideoIconAnchor")] private readonly IZephObject _videoIcon = null!;

    private InfiniteScrollablePanelBase _rewardsPanel = null!;
    /// <summary>
    /// False once a film has been dealt with; initBeforeShow sets it again for the next level.
    /// </summary>
    private bool _bonusAvailable = true;
    /// <summary>
    /// The next button's place in the layout, read once before onRefreshWindow starts to move the
    /// button. Reading it later would let the shifts add up.
    /// </summary>
    private float _defaultPosX;

    private static DoublesGameManager game => DoublesGameManager.instance;
    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, _videoIcon.width, _videoIcon.height, _videoIcon);
        _rewardsTitleLabel.text = GameContext.text["yourReward"];
        _rewardsPanel = new InfiniteScrollablePanelBase(
            this, typeof(DoublesRewardItemIcon), Orientation.Horizontal, new Table(REWARDS_ROWS_COUNT, REWARD_ITEMS_PER_ROW), REWARD_ITEMS_PER_ROW, rewardsContainerOffset,
            rewardItemSize, centerByOrientation: true);
        _rewardsPanel.attachPanel(_rewardsPanelAnchor);
        _rewardsPanel.attachArrows(_leftArrowButton, _rightArrowButton);
        _defaultPosX = _nextButton.x;
        ButtonHelper.setupButton(_nextButton, goOn, GameContext.text["btnNext"]);
        ButtonHelper.setupButton(_windowCloseButton, goOn);
        // Both callbacks are the same, so whichever one is called hides the button.
        ButtonHelper.setupButton(_videoButton, () => films?.viewAd(FilmFor.PAIRS_LEVEL, viewAdComplete, viewAdComplete), GameContext.text["admob_bonus_text"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _bonusAvailable = true;
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        VisualEffectUIManager.instance.playEffectAtObjectUI(VisualEffectsUI.FX_UI, _windowTitleLabel);
    }

    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        VisualEffectUIManager.instance.removeAllEffectsFromObject(_windowTitleLabel);
    }

    /// <summary>Once the rewards are taken the game is at the next level, and this window on its way out.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // With no rewards waiting, the texts and the list stay as they are instead of changing to
        // the next level's.
        if (!game.isWaitTakeRewards)
            return;
        // The level counts from 0 and is still the finished one here, so index 4 is shown as level
        // 5.
        _windowTitleLabel.text = StringHelper.TryFormat(GameContext.text["completedLvl"], game.level + 1);
        _rewardsPanel.reloadPanelData(withClanBonus(game.getRewardsData()));
        _rewardsPanel.refreshPageContent();
        // Without a film manager the comparison gives false, and the button is hidden.
        _videoButton.active = _bonusAvailable && films?.isAnyAdvAvailableAndConfigAllows(game.isVideoEnable) == true;
        // Alone, the next button stands at its default place. With the film button they part, each
        // by half its own width: from 0, widths of 200 and 180 put them at 100 and -90.
        _nextButton.x = _defaultPosX + (_videoButton.active ? _nextButton.width / 2 : 0);
        _videoButton.x = _defaultPosX - (_videoButton.active ? _videoButton.width / 2 : 0);
    }

    /// <summary>The level's own list stays as it is, however often it is shown.</summary>
    private static List<DoublesRewardItemData> withClanBonus(List<DoublesRewardItemData> rewards)
    {
        // With a bonus of 0, or without a meta for the score item, the manager's own list is
        // returned unchanged.
        if (DoublesGameManager.clanBonus is not (not 0 and var bonus) || ObjectManager.getMetaByName(DoublesGameManager.clanScoreItem) is not { } score)
            return rewards;
        // The bonus is merged with what the level itself gives of this item: 5 of its own and a
        // bonus of 2 show as one entry of 7. If the level gives none, an entry of 2 is added at
        // the end. Either way a new list is made, as the one passed in is kept by the manager.
        long own = rewards.Where(reward => reward.itemMeta == score).Sum(reward => reward.count);
        var bonusReward = new DoublesRewardItemData(new RewardItem(score, (int)(own + bonus)));
        return own == 0 ? [.. rewards, bonusReward] : rewards.ConvertAll(reward => reward.itemMeta == score ? bonusReward : reward);
    }

    /// <summary>The rewards fly first. The levels are there when this window has gone.</summary>
    private void goOn()
    {
        // Taken while the window is still open, because the panel supplies the visuals; the timer
        // then leaves them time before the window closes.
        take();
        TimerHelper.setTimeout(() => closeWindow(), DoublesGameManager.TIME_BEFORE_CLOSE_DOUBLES_COMPLETE_LEVEL_WINDOW, 1);
        if (!game.isDailyRefreshState)
            game.showMainWindow(); // it would lie over what is said of the new day
    }

    private void take() => game.takeRewards(_rewardsPanel.completeVisualParams());

    /// <summary>
    /// Covers closing by ways other than the two buttons.
    /// </summary>
    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        take();
    }

    /// <summary>
    /// There is no shown panel to take visuals from, so null is passed, but the rewards are still
    /// taken.
    /// </summary>
    protected override void onNeverShown() => game.takeRewards(null);

    /// <summary>
    /// Clearing the flag as well keeps a later refresh from bringing the button back.
    /// </summary>
    private void viewAdComplete() => _bonusAvailable = _videoButton.active = false;
}
