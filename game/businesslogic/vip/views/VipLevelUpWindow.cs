/*
 * Announces the next VIP level and has it carried out when the window leaves the scene.
 * initBeforeShow clears what an earlier showing left behind and works out the new level, from
 * which the refresh fills both reward panels. The film button leads to onFilm, which may offer
 * sharing, and share merely sets a flag before closing. onWindowRemoveFromScene then calls
 * executeLevelUp, either directly or from the callbacks of a game request; a window that was not
 * shown gets there through onNeverShown.
 */
using engine.core.managers.ads;
using larkmoor.businesslogic.vip.controllers;
using larkmoor.businesslogic.vip.views.icons;
using larkmoor.ui.icons;

namespace larkmoor.businesslogic.vip.views;

/// <summary>A new garland, and what comes with it. However it is closed, the level counts from then on, once.</summary>
public sealed class VipLevelUpWindow : UIWindow
{
    private const string POST = "vip_level_post";

    /// <summary>Room for the shadow around a painted shape.</summary>
    private const float PICTURE_AIR = 8;

    private static readonly Vec2 VIDEO_ICON = new(86, 76);

    [Element("new_level_text")] private readonly ITextFieldZephObject _title = null!;
    [Element("vip_icon_anchor")] private readonly PictureSlot _badge = null!;
    [Element] private readonly IZephObject left_up_frame = null!;
    [Element] private readonly IZephObject left_down_frame = null!;
    [Element] private readonly IZephObject right_up_frame = null!;
    [Element] private readonly IZephObject right_down_frame = null!;
    [Element("red_wood_button_shadow")] private readonly IZephObject _closeButton = null!;
    [Element("blue_button")] private readonly IZephObject _shareButton = null!;
    [Element("dark_blue_button_big")] private readonly IZephObject _helpButton = null!;
    [Element("reward_items_anchor")] private readonly IZephObject _rewardsAnchor = null!;
    [Element("share_reward_anchor")] private readonly IZephObject _shareAnchor = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element("VideoButton/VideoIconAnchor")] private readonly IZephObject _videoIcon = null!;

    private ScrollablePanelBase _rewardPanel = null!;
    private ScrollablePanelBase _shareRewardsPanel = null!;
    private OfferVideo _bonus = null!;
    /// <summary>
    /// One above the player's level as it stood before showing. It is kept because the refresh
    /// needs it too.
    /// </summary>
    private long _newLevel;
    private bool _isAgreeToShare;

    public override bool needHideOtherWindowsOnShow => true;
    public override SoundEntity soundOpen => Sounds.levelUpSound;

    private static VipManager vip => VipManager.instance;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_shareButton, share, GameContext.text["vipShareText"]);
        ButtonHelper.setupButton(_helpButton, learnMore, GameContext.text["btnLearnMore"]);
        // isAllowed is a function, so isVideoEnable is read when asked for and not fixed at setup.
        _bonus = new OfferVideo(FilmFor.LEVEL_UP) { isAllowed = static () => vip.isVideoEnable };
        _bonus.onChanged += onFilm;
        ButtonHelper.setupButton(VideoButton, () => _bonus.watch(), GameContext.text["admob_bonus_text"]);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON.x, VIDEO_ICON.y, _videoIcon);
        screenFrame
            .around(left_up_frame, right_up_frame, left_down_frame, right_down_frame, PICTURE_AIR)
            .pin(_closeButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner).dress();
        _rewardPanel = new(this, new Table(1, 4), 1) { centerByX = true };
        _rewardPanel.place<RewardItemIcon>(_rewardsAnchor, new Vec2(115, 70));
        _shareRewardsPanel = new(this, new Table(1, 1), 1);
        _shareRewardsPanel.attachPanel(_shareAnchor);
        _shareRewardsPanel.createPanelPage<NewsShareRewardIcon>();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        UIContext.currentBottomHUD?.view.active = false; // its buttons stand where the frame runs
        _bonus.reset();
        // An agreement from an earlier showing must not carry over, or a plain close would send a
        // request.
        _isAgreeToShare = false;
        _newLevel = vip.player.vipLevel + 1;
        var level = vip.getLevelEntity(_newLevel);
        _title.text = $"{GameContext.text["vipLevelUpWindowTitle"]}\n{level?.titleText}";
        _badge.show(level?.iconPath);
        // Comes after the reset, so the button starts hidden even if the reset reports through
        // onChanged; onFilm may bring it back.
        _shareButton.active = false;
    }

    protected override void onRefreshWindow()
    {
        // Rewards are looked up by the level that is being left: for a rise from 3 to 4, _newLevel
        // is 4 and the argument is 3.
        fill(_rewardPanel, vip.getVipLevelUpRewards((int)_newLevel - 1));
        fill(_shareRewardsPanel, vip.getVipLevelUpShareRewards((int)_newLevel - 1));
        base.onRefreshWindow();
        VideoButton.active = _bonus.isFilmOffered;
    }

    private static void fill(ScrollablePanelBase panel, IReadOnlyList<object?> rewards)
    {
        panel.reloadPanelData(rewards);
        panel.refreshPageContent();
    }

    /// <summary>Seen or failed: now he may tell his friends, where there is a wall to write on.</summary>
    private void onFilm()
    {
        VideoButton.active = false;
        // The pattern is also false when social is null, so the button then stays hidden.
        _shareButton.active = GameContext.apiManager.social is { isSupportsWall: true };
    }

    private void share()
    {
        // Must be set before closing, as onWindowRemoveFromScene reads it to choose between the
        // request and a plain level-up.
        _isAgreeToShare = true;
        closeWindow();
    }

    private void learnMore()
    {
        closeWindow();
        vip.openHelpWindow();
    }

    /// <summary>
    /// The empty override keeps the base reaction to another window taking over from running here.
    /// </summary>
    public override void deactivate(UIWindow? newActiveWindow)
    {
    }

    /// <summary>
    /// Nothing was on view, so sharing counts as declined and there are no flights to pass on.
    /// Without this a window dropped unshown would leave the level-up undone.
    /// </summary>
    protected override void onNeverShown() => vip.executeLevelUp(false, []);

    protected override void onWindowRemoveFromScene()
    {
        UIContext.currentBottomHUD?.view.active = true;
        // Collected ahead of the choice below, because each branch hands these on to
        // executeLevelUp.
        var flights = _rewardPanel.completeVisualParams();
        // After an agreement the level-up waits for the request: the first callback passes true,
        // the second false. Otherwise it runs at once with false.
        if (_isAgreeToShare)
            GameContext.gameManager.notifyManager.sendGameRequest(POST, vip.player, () => vip.executeLevelUp(true, flights), () => vip.executeLevelUp(false, flights));
        else
            vip.executeLevelUp(false, flights);
        base.onWindowRemoveFromScene();
    }
}
