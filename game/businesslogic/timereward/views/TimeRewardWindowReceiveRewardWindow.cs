/*
 * Shows what an opened chest holds and hands it over when the window goes. The take button closes
 * the window, after an advertisement if one is allowed, and the reward is given in
 * onWindowRemoveFromScene, so closing in another way gives it as well. If the window never came
 * up, onNeverShown gives it instead. Watching the video changes which rewards are listed, as the
 * manager's isWatchedAd is read anew on each refresh.
 */
using engine.core.analytics;
using engine.core.managers.ads;
using larkmoor.businesslogic.timereward.controllers;
using larkmoor.businesslogic.timereward.models;
using larkmoor.businesslogic.timereward.views.icons;

namespace larkmoor.businesslogic.timereward.views;

/// <summary>A chest is opened. However the window closes, the player has what is in it.</summary>
public sealed class TimeRewardWindowReceiveRewardWindow : UIWindow
{
    private static readonly Vec2 REWARD_SIZE = new(150, 150);
    private static readonly Vec2 REWARD_CORRECTION = new(-37, -65);

    /// <summary>The last one of the day has another colour.</summary>
    [Element("GrandChestOpen")] private readonly IZephObject _grandChestOpenView = null!;
    [Element("ChestHalfOpen")] private readonly IZephObject _chestHalfOpenView = null!;
    [Element("ChestClosed")] private readonly IZephObject _chestClosedView = null!;
    [Element("LeftTakeButton")] private readonly IZephObject _leftTakeButtonView = null!;
    [Element("VideoAdButton")] private readonly IZephObject _videoAdButtonView = null!;
    [Element("MiddleTakeButton")] private readonly IZephObject _middleTakeButtonView = null!;
    [Element("RewardsAnchor")] private readonly IZephObject _rewardsAnchorView = null!;

    private string? _checkpointName;
    private ResizableScrollablePanel _rewards = null!;

    private static LarkmoorTimeRewardManager chests => LarkmoorTimeRewardManager.instance;
    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        foreach (var button in (IZephObject[])[_leftTakeButtonView, _middleTakeButtonView])
            ButtonHelper.setupButton(button, take, GameContext.text["app_promo_button_reward"]);
        ButtonHelper.setupButton(_videoAdButtonView, watch, GameContext.text["timeRewardAdVideoButton"]);
        _rewards = new(this, new Table(1, 3), 3) { centerByX = true };
        _rewards.place<TimeRewardWindowReceiveRewardIcon>(_rewardsAnchorView, REWARD_SIZE, REWARD_CORRECTION);
    }

    protected override void initBeforeShow()
    {
        _checkpointName = parameters?.Get<string?>("checkpointName", null);
        base.initBeforeShow();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _chestHalfOpenView.active = _chestClosedView.active = false;
        // Relies on the keys being in the order of the day: of a, b and c, c alone gets the grand
        // chest.
        _grandChestOpenView.active = chests.checkpoints?.Keys.LastOrDefault() == _checkpointName;
        // While the video is on offer there are two buttons, take on the left and the video;
        // otherwise a single take button stands in the middle.
        bool isOffered = chests.isVideoEnable && !chests.isWatchedAd;
        _middleTakeButtonView.active = !isOffered;
        _videoAdButtonView.active = _leftTakeButtonView.active = isOffered;
        if (_checkpointName is not { } name)
            return;
        _rewards.reloadPanelData(TimeRewardWindowTooltipIconData.listOf(chests.rewardsOf(name, chests.isWatchedAd)));
        _rewards.refreshPageContent();
    }

    private void take()
    {
        // Both callbacks close the window, so that the player is not left in it however the
        // advertisement ends. Without a video manager the comparison is false and it closes at
        // once.
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(chests.isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(FilmInBetween.CHEST_OF_THE_DAY, false, () => closeWindow(), () => closeWindow());
        else
            closeWindow();
    }

    private void watch()
    {
        // Kept in a local, so that the callback reports the chest for which the video was started.
        string? name = _checkpointName;
        films?.viewAd(FilmFor.CHECKPOINT, () => Analytics.trackTimeRewardVideoAd(name ?? ""), null);
        refreshWindow();
    }

    /// <summary>
    /// Reads the name from the parameters, because the field is first filled in initBeforeShow,
    /// which a window that was never shown may not have reached.
    /// </summary>
    protected override void onNeverShown() => chests.getReward(parameters?.Get<string?>("checkpointName", null));

    protected override void onWindowRemoveFromScene()
    {
        // This is where the reward is given on the usual way out; the take button itself gives
        // nothing.
        chests.getReward(_checkpointName);
        base.onWindowRemoveFromScene();
    }
}
