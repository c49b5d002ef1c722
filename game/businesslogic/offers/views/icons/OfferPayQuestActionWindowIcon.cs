using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>What a quest that one buys gives: at once, or at its end.</summary>
public sealed class OfferPayQuestActionWindowIcon : GameItemIconBase
{
    private const float LOAD_IMAGE_SIZE = 100;

    [Element] private readonly IZephObject EventReward = null!;
    [Element("EventReward/EventRewardAnchor")] private readonly IZephObject _eventAnchor = null!;
    [Element("EventReward/TitleText")] private readonly ITextFieldZephObject _eventTitle = null!;
    [Element] private readonly IZephObject InstantReward = null!;
    [Element("InstantReward/InstantRewardAnchor")] private readonly IZephObject _instantAnchor = null!;
    [Element("InstantReward/TitleText")] private readonly ITextFieldZephObject _instantTitle = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;

    public override string resourcePath => "windows/OfferPayQuestActionWindowIcon.json";
    public override string resourceClass => "OfferPayQuestActionWindowIcon";
    public override IZephObject imageHolder => goods?.isBonus == true ? _instantAnchor : _eventAnchor;
    private OfferIconData? goods => IconDataEntity as OfferIconData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _eventTitle.text = GameContext.text["uiForEvent"];
        _instantTitle.text = GameContext.text["uiInstantly"];
        foreach (var anchor in (ReadOnlySpan<IZephObject>)[_eventAnchor, _instantAnchor])
            setTooltip(anchor, () => goods?.tooltip ?? "", 0.3f, align: Align.LowerLeft);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        if (goods is not { rewardItem.meta: { } item } shown)
            return;
        (InstantReward.active, EventReward.active) = (shown.isBonus, !shown.isBonus);
        QuantityText.text = shown.quantityText;
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), LOAD_IMAGE_SIZE, LOAD_IMAGE_SIZE, notRemoveFromParentOnCache: true);
    }
}
