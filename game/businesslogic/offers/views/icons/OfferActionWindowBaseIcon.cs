using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>One of the goods of a pack.</summary>
public sealed class OfferActionWindowBaseIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;

    [Element("icon_anchor")] private readonly IZephObject _anchor = null!;
    [Element("dp_add_friend_icon ")] private readonly IZephObject _plus = null!;
    [Element("item_name")] private readonly ITextFieldZephObject _name = null!;
    [Element("item_quantity")] private readonly ITextFieldZephObject _quantity = null!;

    public override string resourcePath => "windows/OfferActionWindowBaseIcon.json";
    public override string resourceClass => "OfferActionWindowBaseIcon";
    public override IZephObject imageHolder => _anchor;
    private OfferIconData? goods => IconDataEntity as OfferIconData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        setTooltip(_anchor, () => goods?.tooltip ?? "", 0.3f, align: Align.LowerLeft);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (goods is not { rewardItem.meta: { } item } shown)
            return;
        _plus.active = iconIndex > 0;
        _name.text = item.description ?? "";
        _quantity.text = shown.quantityText;
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE, notRemoveFromParentOnCache: true);
    }
}
