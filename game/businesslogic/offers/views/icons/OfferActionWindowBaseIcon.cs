/*
 * Fills the card with the name and quantity of one of the goods when OfferGoodsIcon calls show on
 * a refresh; the base then uses _anchor for the tooltip.
 */
using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>One of the goods of a pack.</summary>
public sealed class OfferActionWindowBaseIcon : OfferGoodsIcon
{
    [Element("icon_anchor")] private readonly IZephObject _anchor = null!;
    [Element("dp_add_friend_icon ")] private readonly IZephObject _plus = null!;
    [Element("item_name")] private readonly ITextFieldZephObject _name = null!;
    [Element("item_quantity")] private readonly ITextFieldZephObject _quantity = null!;

    public override IZephObject imageHolder => _anchor;

    protected override void show(OfferIconData goods, ItemMeta item)
    {
        // The first card has index 0 and nothing before it to add to.
        _plus.active = iconIndex > 0;
        _name.text = item.description ?? "";
        _quantity.text = goods.quantityText;
    }
}
