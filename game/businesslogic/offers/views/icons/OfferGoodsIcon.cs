using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>One of the goods of an offer; each window has a card of its own for it.</summary>
public abstract class OfferGoodsIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;
    private const float TOOLTIP_DELAY = 0.3f;

    protected OfferIconData? goods => IconDataEntity as OfferIconData;

    protected abstract void show(OfferIconData goods, ItemMeta item);

    public override void onRefresh()
    {
        base.onRefresh();
        if (goods is not { rewardItem.meta: { } item } shown)
            return;
        show(shown, item);
        setTooltip(imageHolder!, () => goods?.tooltip ?? "", TOOLTIP_DELAY, align: Align.LowerLeft);
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE, notRemoveFromParentOnCache: true);
    }
}
