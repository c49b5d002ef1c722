using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>Something that comes with the golden pass.</summary>
public sealed class GoldSeasonPassRewardItemIcon : GameItemIconBase
{
    private const float REWARD_IMAGE_SIZE = 125;

    [Element] private readonly IZephObject RewardItemAnchor = null!;
    [Element] private readonly ITextFieldZephObject RewardItemNameText = null!;

    private GoldSeasonPassRewardItemData? _reward;

    public override IZephObject imageHolder => RewardItemAnchor;

    public override void setup(object? data)
    {
        _reward = data as GoldSeasonPassRewardItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_reward is not { } reward)
            return;
        RewardItemNameText.setWrapAndFitText(reward.description);
        loadImage(reward.iconBundleUrl(), REWARD_IMAGE_SIZE, REWARD_IMAGE_SIZE);
        base.onRefresh();
    }
}
