/*
 * Draws a card with two faces: the usual one with name, quantity and background, and that of a
 * present, which is all inside BonusProduct. The fixed words are written in initResourcesIcon, the
 * rest in show at a refresh.
 */
using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>What comes with the main thing of an offer; a present has a ribbon of its own.</summary>
public sealed class OfferWithDecorActionWindowIcon : OfferGoodsIcon
{
    [Element] private readonly IZephObject ProductListAnchor = null!;
    [Element] private readonly IZephObject PlusIcon = null!;
    [Element] private readonly ITextFieldZephObject ProductNameText = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;
    [Element] private readonly IZephObject BackGround = null!;
    [Element] private readonly IZephObject BonusProduct = null!;
    [Element("BonusProduct/BonusBg/BonusText")] private readonly ITextFieldZephObject _bonusText = null!;
    [Element("BonusProduct/FactorText")] private readonly ITextFieldZephObject _factorText = null!;
    [Element("BonusProduct/RedArrow/RedArrowText")] private readonly ITextFieldZephObject _redArrowText = null!;

    public override IZephObject imageHolder => ProductListAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _bonusText.text = GameContext.text["uiBonusUpper"];
        _redArrowText.text = GameContext.text["btnFree"];
    }

    protected override void show(OfferIconData goods, ItemMeta item)
    {
        BonusProduct.active = goods.isBonus;
        ProductNameText.active = QuantityText.active = BackGround.active = !goods.isBonus;
        // A present never has a plus, even though it comes after other goods: of three cards with
        // the present last, only the middle one has it.
        PlusIcon.active = iconIndex > 0 && !goods.isBonus;
        // Both faces get the quantity, but only one of the two texts is in sight.
        QuantityText.text = _factorText.text = goods.quantityText;
        ProductNameText.text = item.description ?? "";
    }
}
