/*
 * Extends the start window with a choice between paying for the missing item and watching a film
 * for it. The parameters decide whether a film may be offered, showPrice then shows one of the two
 * buttons, and watch or the purchase closes the window.
 */
using engine.core.managers.ads;
using larkmoor.businesslogic.bubbles.controllers;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>The same with a film in place of the price.</summary>
public sealed class BubbleStartBoostBuyWindow : BubblesStartWindow
{
    [Element("VideoBlueButton")] private readonly PriceLabel _centerBuyForPremiumButtonView = null!;
    [Element("VideoGreenButton")] private readonly IZephObject _videoWatchButton = null!;
    [Element("VideoGreenButton/ButtonVideo")] private readonly IZephObject _videoIcon = null!;

    private bool _videoRewardAvailable = true;

    public override string windowName => BubblesGameManager.BUBBLES_START_AND_BOOST_BUY_WINDOW_NAME;

    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(_centerBuyForPremiumButtonView.view, buy);
        ButtonHelper.setupButton(_videoWatchButton, watch, GameContext.text["btnVideoAd"]);
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, _videoIcon.width, _videoIcon.height, _videoIcon);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without an itemMeta the earlier value stays; with one, a missing flag counts as true.
        if (parameters?.ContainsKey("itemMeta") == true)
            _videoRewardAvailable = parameters.GetValueOrDefault("videoRewardAvailable") as bool? ?? true;
    }

    protected override void showPrice(bool isOffer)
    {
        // All four must hold for the film. If one fails, an offer shows the price button instead;
        // without an offer neither is shown.
        bool isForFilm = isOffer && _videoRewardAvailable && films?.adIsAvailable == true && game.isVideoEnable;
        base.showPrice(isForFilm);
        showPrice(_centerBuyForPremiumButtonView, isOffer && !isForFilm);
        _videoWatchButton.active = isForFilm;
    }

    protected override void onHelpBought()
    {
        // What was bought is wanted for playing, so the game starts without another tap.
        game.startGame();
        closeAnswered();
    }

    private void watch()
    {
        // With no item set, the film is watched for a life.
        films?.viewAd(item?.itemName ?? LarkmoorResourceNames.MINI_GAME_BUBBLE_LIVE, null, null);
        closeWindow();
    }
}
