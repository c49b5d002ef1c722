/*
 * Shows one reward of a ship as a picture with a tooltip and its quantity behind a plus sign.
 * Without a ShipmentRewardData that has meta, onRefresh leaves the drawing to the base.
 */
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>Something that a ship pays.</summary>
public sealed class ShipmentRewardItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 60;

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject Text = null!;

    public override string resourceClass => "RewardItemIcon";
    public override IZephObject imageHolder => ImageAnchor;
    /// <summary>
    /// Comes from the reward itself and not from its meta, and is null while the icon holds no
    /// reward.
    /// </summary>
    public override int? itemID => reward?.ItemID;
    private ShipmentRewardData? reward => IconDataEntity as ShipmentRewardData;

    public override void onRefresh()
    {
        if (reward is { itemMeta: { } item } paid)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
            Text.text = "+" + NumberHelper.formatToShortForm(paid.Quantity);
        }
        base.onRefresh();
    }
}
