/*
 * Shows one row of the list of season rewards: a thing, how many of it there are, and whether it
 * is gold or free. The base's onRefresh calls show, which picks between two sets of elements by
 * row.isGoldReward, and then loads the picture into imageHolder. Taking a reward isn't done here
 * but on the ladder's cards.
 */
using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>All that a season brings of one thing.</summary>
public sealed class SeasonPassRewardsListItemIcon() : SeasonPassItemIcon<SeasonPassRewardsListItemData>(REWARD_IMAGE_SIZE)
{
    private const float REWARD_IMAGE_SIZE = 85;

    [Element] private readonly IZephObject GoldenRewardContainer = null!;
    [Element("GoldenRewardContainer/RewardItemYellowBackground")] private readonly IZephObject _yellow = null!;
    [Element("GoldenRewardContainer/RewardItemBlueBackground")] private readonly IZephObject _blue = null!;
    [Element("GoldenRewardContainer/RewardItemGreenBackground")] private readonly IZephObject _green = null!;
    [Element("GoldenRewardContainer/RewardItemQuantity")] private readonly ITextFieldZephObject _goldenQuantity = null!;
    [Element("GoldenRewardContainer/RewardItemBackgroundEffect")] private readonly IZephObject _light = null!;
    [Element] private readonly IZephObject RewardContainer = null!;
    [Element("RewardContainer/RewardItemQuantity")] private readonly ITextFieldZephObject _quantity = null!;
    [Element] private readonly ITextFieldZephObject GoldenRewardItemName = null!;
    [Element] private readonly ITextFieldZephObject RewardItemName = null!;
    [Element] private readonly IZephObject RewardItemAnchor = null!;
    [Element] private readonly IZephObject RewardItemLockedIcon = null!;
    [Element] private readonly IZephObject TakeRewardButton = null!;

    public override IZephObject imageHolder => RewardItemAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // The press has no effect; by being visible the button tells that row.canTakeReward holds.
        ButtonHelper.setupButton(TakeRewardButton, static () => { }, GameContext.text["btnTake"]);
    }

    protected override void show(SeasonPassRewardsListItemData row)
    {
        RewardItemLockedIcon.active = false;
        TakeRewardButton.active = row.canTakeReward;
        (GoldenRewardContainer.active, RewardContainer.active) = (row.isGoldReward, !row.isGoldReward);
        (GoldenRewardItemName.active, RewardItemName.active) = (row.isGoldReward, !row.isGoldReward);
        // Both quantity fields get the number, though just one of their containers is visible, so
        // no branch is needed and the hidden one never holds an old row's number.
        _quantity.text = _goldenQuantity.text = row.quantity.ToString(CultureInfo.InvariantCulture);
        GoldenRewardItemName.setWrapAndFitText(row.description);
        RewardItemName.setWrapAndFitText(row.description);
        dressGold(row.itemMeta);
        // Gold rows alone have the light. Passing false for the others also stops a rotation left
        // from a gold row that this card showed before.
        TurningLight.set(_light, row.isGoldReward);
    }

    private void dressGold(ItemMeta? item)
    {
        var (background, color) = item switch { { isSkinUnlock: true } => (_blue, "#1e6a82"), { isPremiumCurrency: true } => (_green, "#296c2b"), _ => (_yellow, "#9c4125") };
        // Each background is set, not just the chosen one, since the card may still wear that of
        // an earlier row.
        foreach (var one in (IZephObject[])[_yellow, _blue, _green])
            one.active = one == background;
        GoldenRewardItemName.color = color;
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        // The base doesn't know of this light, so its rotation is stopped here; show turns it on
        // again for a gold row.
        TurningLight.set(_light, false);
    }
}
