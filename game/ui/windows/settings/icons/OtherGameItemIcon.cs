using engine.core.managers.gamepromomanager;
using larkmoor.ui.icons;

namespace larkmoor.ui.windows.settings.icons;

/// <summary>Another game: its picture, the way to it, and what the player gets for having a look.</summary>
public sealed class OtherGameItemIcon : GameItemIconBase
{
    private static readonly Vec2 IMAGE_SIZE = new(648, 225);
    private static readonly Vec2 REWARD_SIZE = new(90, 90);

    [Element("ImageAnchor")] private readonly IZephObject _imageAnchorView = null!;
    [Element("PlayButton")] private readonly IZephObject _playButtonView = null!;
    [Element("RewardsListAnchor")] private readonly RewardStrip _offerRewards = null!;

    private static GamePromoManager promotions => GameContext.gameManager.gamePromoManager;

    private PromoData? data => IconDataEntity as PromoData;
    public override IZephObject imageHolder => _imageAnchorView;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(_playButtonView, (_, _, _) => onPlayButtonClickHandler(), GameContext.text["uiWallPlayText"], externalAction: true);
        _offerRewards.init(this, typeof(RewardItemIcon), new Table(1, 3), REWARD_SIZE);
        _offerRewards.show(promotions.getPromoRewards());
    }

    public override void onRefresh()
    {
        loadImage(data?.horizontalImageLink, IMAGE_SIZE.x, IMAGE_SIZE.y);
        _offerRewards.active = data is { } promo && promotions.IsPromoValid(promo) && !promotions.isPromoRewardReceived(promo);
        base.onRefresh();
    }

    private void onPlayButtonClickHandler()
    {
        GameContext.apiManager.platform.redirectToUrl(data!.appLink);
        promotions.receivePromoReward(data);
    }
}
