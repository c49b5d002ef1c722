/*
 * Draws one card of the golden pass list: the base class receives the picture size and the anchor
 * that holds the picture, and show adds the description, fitted to its field.
 */
using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>Something that comes with the golden pass.</summary>
public sealed class GoldSeasonPassRewardItemIcon() : SeasonPassItemIcon<GoldSeasonPassRewardItemData>(REWARD_IMAGE_SIZE)
{
    private const float REWARD_IMAGE_SIZE = 125;

    [Element] private readonly IZephObject RewardItemAnchor = null!;
    [Element] private readonly ITextFieldZephObject RewardItemNameText = null!;

    public override IZephObject imageHolder => RewardItemAnchor;

    protected override void show(GoldSeasonPassRewardItemData item) => RewardItemNameText.setWrapAndFitText(item.description);
}
