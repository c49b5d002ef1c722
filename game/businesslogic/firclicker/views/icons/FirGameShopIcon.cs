/*
 * Adds a gift box sign and a charm value to the common shop card, both worked out from the shop
 * item by FirDecorExtras.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A card of the park's shop. Decorations say how much prettier the park gets by them.</summary>
public sealed class FirGameShopIcon : GameShopIcon
{
    [Element] private readonly IZephObject FirGiftIcon = null!;
    [Element] private readonly IZephObject AttractivenessIcon = null!;
    [Element] private readonly ITextFieldZephObject AttractivenessText = null!;

    public override string resourceClass => "FirGameShopIcon";

    public override void onRefresh()
    {
        // The base draws the common card; the extras follow from the same _shopItem.
        base.onRefresh();
        var extras = FirDecorExtras.of(_shopItem);
        FirGiftIcon.active = extras.hasBox;
        // Icon and text share one condition, so neither is left standing alone.
        AttractivenessIcon.active = AttractivenessText.active = extras.charm != "";
        AttractivenessText.text = extras.charm;
    }
}
