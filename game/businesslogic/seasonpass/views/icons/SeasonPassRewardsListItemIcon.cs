using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>All that a season brings of one thing.</summary>
public sealed class SeasonPassRewardsListItemIcon : GameItemIconBase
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

    private SeasonPassRewardsListItemData? _row;

    public override IZephObject imageHolder => RewardItemAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(TakeRewardButton, static () => { }, GameContext.text["btnTake"]);
    }

    public override void setup(object? data)
    {
        _row = data as SeasonPassRewardsListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_row is not { } row)
            return;
        RewardItemLockedIcon.active = false;
        TakeRewardButton.active = row.canTakeReward;
        (GoldenRewardContainer.active, RewardContainer.active) = (row.isGoldReward, !row.isGoldReward);
        (GoldenRewardItemName.active, RewardItemName.active) = (row.isGoldReward, !row.isGoldReward);
        _quantity.text = _goldenQuantity.text = "x" + row.quantity.ToString(CultureInfo.InvariantCulture);
        GoldenRewardItemName.setWrapAndFitText(row.description);
        RewardItemName.setWrapAndFitText(row.description);
        dressGold(row.itemMeta);
        TurningLight.set(_light, row.isGoldReward);
        loadImage(row.iconBundleUrl(), REWARD_IMAGE_SIZE, REWARD_IMAGE_SIZE);
        base.onRefresh();
    }

    private void dressGold(ItemMeta? item)
    {
        var (background, color) = item switch { { isSkinUnlock: true } => (_blue, "#1e6a82"), { isPremiumCurrency: true } => (_green, "#296c2b"), _ => (_yellow, "#9c4125") };
        foreach (var one in (IZephObject[])[_yellow, _blue, _green])
            one.active = one == background;
        GoldenRewardItemName.color = color;
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        TurningLight.set(_light, false);
    }
}
