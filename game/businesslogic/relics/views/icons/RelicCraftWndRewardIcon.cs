/*
 * Draws one reward of a relic as a picture, a short "+" quantity and a tooltip, from whatever
 * RelicRewardData the icon holds.
 */
using larkmoor.businesslogic.relics.models;

namespace larkmoor.businesslogic.relics.views.icons;

/// <summary>Something that a relic brings.</summary>
public sealed class RelicCraftWndRewardIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 55;
    private const float PERSIAN_SHIFT = -130;

    [Element("ImageAnchor")] private readonly IZephObject _anchorImage = null!;
    [Element("TextQuantity")] private readonly ITextFieldZephObject _textQuantity = null!;

    public override IZephObject imageHolder => _anchorImage;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Picture and quantity move by the same -130, so their distance stays. The shift is added
        // to the current x, so a second run would add up to -260.
        if (!GameContext.text.isPersianLanguage)
            return;
        _anchorImage.x += PERSIAN_SHIFT;
        _textQuantity.x += PERSIAN_SHIFT;
    }

    public override void onRefresh()
    {
        // Other data, or a reward without item meta, draws nothing new, but the base refresh still
        // runs.
        if (IconDataEntity is RelicRewardData { itemMeta: { } item } reward)
        {
            loadImage(reward.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
            _textQuantity.text = "+" + NumberHelper.formatToShortForm(reward.requiredQuantity);
            setTooltip(_anchorImage, item.about, 1, align: Align.LowerLeft);
        }
        base.onRefresh();
    }
}
