/*
 * Draws one reward as a picture, a shortened quantity with a plus, and a tooltip; data that isn't
 * a reward changes nothing.
 */
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.orders.views.icons;

/// <summary>Something that an order pays.</summary>
public class OrderDetailRewardItemIcon : GameItemIconBase
{
    [Element("image_holder")] private readonly IZephObject _picture = null!;
    [Element("reward_quantity_text")] private readonly ITextFieldZephObject _quantity = null!;

    /// <summary>
    /// Read at each refresh for both width and height, so a subclass can resize the picture by
    /// overriding this alone, as OrderItemRewardIcon does with 28.
    /// </summary>
    public virtual float iconSize { get; set; } = 52;
    public override IZephObject imageHolder => _picture;
    /// <summary>
    /// Null when the icon holds no reward.
    /// </summary>
    public override int? itemID => reward?.itemID;

    private OrderRewardsInfo? reward => IconDataEntity as OrderRewardsInfo;

    public override void onRefresh()
    {
        if (reward is { itemMeta: { } item } paid)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), iconSize, iconSize);
            _quantity.text = "+" + NumberHelper.formatToShortForm((long)paid.quantity);
            setTooltip(tooltipHolder, item.about, 1, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}
