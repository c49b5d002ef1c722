/*
 * Shows a reward of a bought quest in one of two frames: goods marked isBonus in the instant one,
 * others in the event one. show switches the frames and sets two lights turning, which
 * onRemoveFromScene stops. imageHolder follows the same flag, so the tooltip that OfferGoodsIcon
 * sets after show belongs to the visible frame.
 */
using larkmoor.businesslogic.offers.models;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>What a quest that one buys gives: at once, or at its end.</summary>
public sealed class OfferPayQuestActionWindowIcon : OfferGoodsIcon
{
    [Element] private readonly IZephObject EventReward = null!;
    [Element("EventReward/EventRewardAnchor")] private readonly IZephObject _eventAnchor = null!;
    [Element("EventReward/TitleText")] private readonly ITextFieldZephObject _eventTitle = null!;
    [Element("EventReward/AwardLight")] private readonly IZephObject _light = null!;
    [Element("EventReward/AwardLightSecond")] private readonly IZephObject _otherLight = null!;
    [Element] private readonly IZephObject InstantReward = null!;
    [Element("InstantReward/InstantRewardAnchor")] private readonly IZephObject _instantAnchor = null!;
    [Element("InstantReward/TitleText")] private readonly ITextFieldZephObject _instantTitle = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;

    /// <summary>
    /// Without goods the comparison with true fails, which gives the event anchor.
    /// </summary>
    public override IZephObject imageHolder => goods?.isBonus == true ? _instantAnchor : _eventAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _eventTitle.text = GameContext.text["uiForEvent"];
        _instantTitle.text = GameContext.text["uiInstantly"];
    }

    protected override void show(OfferIconData goods, ItemMeta item)
    {
        (InstantReward.active, EventReward.active) = (goods.isBonus, !goods.isBonus);
        QuantityText.text = goods.quantityText;
        // Both lights lie inside EventReward but are started for an instant reward too; they turn
        // in opposite directions.
        TweenAnimationHelper.startAroundRotation(_light);
        TweenAnimationHelper.startAroundRotation(_otherLight, TweenAnimationHelper.AROUND_ROTATION_Z_NEGATIVE);
    }

    public override void onRemoveFromScene()
    {
        TweenAnimationHelper.stopAnimation(_light);
        TweenAnimationHelper.stopAnimation(_otherLight);
        base.onRemoveFromScene();
    }
}
