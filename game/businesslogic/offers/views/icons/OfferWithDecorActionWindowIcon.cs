using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>What comes with the main thing of an offer; a present has a ribbon of its own.</summary>
public sealed class OfferWithDecorActionWindowIcon : GameItemIconBase
{
    private const float LOAD_IMAGE_SIZE = 100;

    [Element] private readonly IZephObject ProductListAnchor = null!;
    [Element] private readonly IZephObject PlusIcon = null!;
    [Element] private readonly ITextFieldZephObject ProductNameText = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;
    [Element] private readonly IZephObject BackGround = null!;
    [Element] private readonly IZephObject BonusProduct = null!;
    [Element("BonusProduct/BonusBg/BonusText")] private readonly ITextFieldZephObject _bonusText = null!;
    [Element("BonusProduct/FactorText")] private readonly ITextFieldZephObject _factorText = null!;
    [Element("BonusProduct/RedArrow")] private readonly IZephObject _redArrow = null!;
    [Element("BonusProduct/RedArrow/RedArrowText")] private readonly ITextFieldZephObject _redArrowText = null!;

    public override string resourcePath => "windows/OfferWithDecorActionWindowIcon.json";
    public override string resourceClass => "OfferWithDecorActionWindowIcon";
    public override IZephObject imageHolder => ProductListAnchor;
    private OfferIconData? goods => IconDataEntity as OfferIconData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _bonusText.text = GameContext.text["uiBonusUpper"];
        _redArrowText.text = GameContext.text["btnFree"];
        setTooltip(ProductListAnchor, () => goods?.tooltip ?? "", 0.3f, align: Align.LowerLeft);
    }

    public override void onRefresh()
    {
        if (goods is not { rewardItem.meta: { } item } shown)
            return;
        BonusProduct.active = _redArrow.active = shown.isBonus;
        ProductNameText.active = QuantityText.active = BackGround.active = !shown.isBonus;
        PlusIcon.active = iconIndex > 0 && !shown.isBonus;
        QuantityText.text = _factorText.text = shown.quantityText;
        ProductNameText.text = item.description ?? "";
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), LOAD_IMAGE_SIZE, LOAD_IMAGE_SIZE, notRemoveFromParentOnCache: true);
    }
}
