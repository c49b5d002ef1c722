/*
 * Draws the card of another game, opens that game from the play button and then has the
 * promotion's reward handed out. initResourcesIcon fits the card to imageSize, which a subclass
 * may override, and fills the list of rewards; onRefresh loads the picture and decides whether the
 * rewards are shown.
 */
using engine.core.managers.gamepromomanager;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>Another game: its picture, the way to it, and what the player gets for having a look.</summary>
public class OtherGameItemIcon : GameItemIconBase
{
    /// <summary>Between the pictures of two games there is their frame.</summary>
    private const float ROOM = 0.95f;

    private static readonly Vec2 IMAGE_SIZE = new(936, 325);
    private static readonly Vec2 REWARD_SIZE = new(125, 80);

    [Element("card")] private readonly IZephObject _card = null!;
    [Element("ImageAnchor")] private readonly IZephObject _imageAnchorView = null!;
    [Element("PlayButton")] private readonly IZephObject _playButtonView = null!;
    [Element("RewardsListAnchor")] private readonly ListOrEmpty _offerRewards = null!;

    private static GamePromoManager promotions => GameContext.gameManager.gamePromoManager;

    private PromoData? data => IconDataEntity as PromoData;
    protected virtual Vec2 imageSize => IMAGE_SIZE;
    public override string resourceClass => nameof(OtherGameItemIcon);
    public override IZephObject imageHolder => _imageAnchorView;

    /// <summary>The layout shows the lower corners as they lie around the smaller picture.</summary>
    protected override void initResourcesIcon()
    {
        _imageAnchorView.setScale(ROOM, ROOM, 1);
        // This is how far the scaled picture reaches past its anchor on each side. 936 * 0.95 is
        // 889.2, so an anchor that reports a width of 800 gives (889.2 - 800) / 2 = 44.6, and the
        // card grows by twice that, 89.2.
        var more = new Vec2(((imageSize.x * ROOM) - _imageAnchorView.width) / 2, ((imageSize.y * ROOM) - _imageAnchorView.height) / 2);
        (_card.width, _card.height) = (_card.width + (more.x * 2), _card.height + (more.y * 2));
        // The button and the rewards move by one side's share in opposite directions, so each
        // stays with its own lower corner.
        _playButtonView.setPosition(_playButtonView.x + more.x, _playButtonView.y - more.y, 0);
        _offerRewards.view.setPosition(_offerRewards.view.x - more.x, _offerRewards.view.y - more.y, 0);
        ButtonHelper.setupButton(_playButtonView, onPlayButtonClickHandler, GameContext.text["uiWallPlayText"], externalAction: true);
        _offerRewards.init(this, typeof(PromoWindowRewardIcon), new Table(1, 2), REWARD_SIZE);
        _offerRewards.show(promotions.getPromoRewards());
    }

    public override void onRefresh()
    {
        loadImage(data?.horizontalImageLink, imageSize.x, imageSize.y);
        // The null test comes first, so the promotions are only asked about a game that is there.
        _offerRewards.active = data is { } promo && promotions.IsPromoValid(promo) && !promotions.isPromoRewardReceived(promo);
        base.onRefresh();
    }

    private void onPlayButtonClickHandler()
    {
        GameContext.apiManager.platform.redirectToUrl(data!.appLink);
        promotions.receivePromoReward(data);
    }
}
