/*
 * Tells the base icon which item and how many to show, taken from the RewardItem it is bound to;
 * other data gives no item and a quantity of 0.
 */
using larkmoor.ui.icons;

namespace larkmoor.businesslogic.apppromooffermanager.views.icons;

/// <summary>A part of the present.</summary>
[ElementNames("TextQuantity=RewardQuantityText Image=RewardIconAnchor")]
public sealed class AppPromoOfferWindowRewardIcon : GainIcon
{
    protected override (ItemMeta? item, long quantity) gain => IconDataEntity is RewardItem reward ? (reward.meta, (long)reward.requiredQuantity) : default;
    protected override float hintDelay => 1;
}
