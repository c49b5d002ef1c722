/*
 * Draws one reward with its tooltip, picture and amount, taking it from the icon's data as an
 * OrderRewardsInfo.
 */
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.ads.views.icons;

/// <summary>Something that a film pays.</summary>
public sealed class AdmobCinemaWindowRewardIcon : GameItemIconBase
{
    public static readonly Vec2 REWARD_ICON_SIZE = new(70, 70);

    [Element("ImageAnchor")] private readonly IZephObject _imageAnchorView = null!;
    [Element("Quantity")] private readonly ITextFieldZephObject _quantityView = null!;

    public OrderRewardsInfo? rewardItem => IconDataEntity as OrderRewardsInfo;
    public override IZephObject imageHolder => _imageAnchorView;

    public override void onRefresh()
    {
        // Data of another type, or none, gives null through the cast above; the icon then stays as
        // it was, and the base's refresh is skipped too.
        if (rewardItem is not { } reward)
            return;
        setTooltip(_imageAnchorView, reward.about, 1, align: Align.LowerLeft);
        loadImage(reward.iconBundleUrl(), REWARD_ICON_SIZE.x, REWARD_ICON_SIZE.y);
        _quantityView.text = "+" + NumberHelper.formatToShortForm((long)reward.quantity);
        base.onRefresh();
    }
}
