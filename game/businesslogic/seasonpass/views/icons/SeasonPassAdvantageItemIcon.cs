/*
 * Fills a card with one advantage of the golden pass. The base's onRefresh calls show for the
 * texts and the light, then loads the picture into imageHolder at REWARD_IMAGE_SIZE.
 */
using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>One reason for the golden pass.</summary>
public sealed class SeasonPassAdvantageItemIcon() : SeasonPassItemIcon<SeasonPassAdvantageItemData>(REWARD_IMAGE_SIZE)
{
    private const float REWARD_IMAGE_SIZE = 125;

    [Element] private readonly IZephObject AdvantageItemImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject AdvantageItemNameText = null!;
    [Element] private readonly ITextFieldZephObject AdvantageItemDescriptionText = null!;
    [Element] private readonly IZephObject AdvantageItemBackgroundEffect = null!;

    public override IZephObject imageHolder => AdvantageItemImageAnchor;

    protected override void show(SeasonPassAdvantageItemData item)
    {
        AdvantageItemNameText.text = item.description;
        // A skin gets the "add_forever" text on a line of its own below the description; a null
        // itemMeta counts as no skin and leaves the description alone.
        string text = item.itemMeta?.isSkinUnlock == true ? $"{item.descriptionText}\n{GameContext.text["add_forever"]}" : item.descriptionText;
        AdvantageItemDescriptionText.setPreferredFontSize(text);
        AdvantageItemDescriptionText.setWrapAndFitText(text);
        TurningLight.set(AdvantageItemBackgroundEffect, true);
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        // The rotation must end with the card's time on the scene; the next show starts it again.
        TurningLight.set(AdvantageItemBackgroundEffect, false);
    }
}
