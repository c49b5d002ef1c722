namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>What a whole set brings.</summary>
public sealed class DailyDeedsRewardIcon : GameItemIconBase
{
    public const float ITEM_ICON_WIDTH = 55;
    public const float ITEM_ICON_HEIGHT = 55;

    [Element("ItemIconAnchor")] private readonly IZephObject _itemIconAnchor = null!;
    [Element("ItemQuantityLabel")] private readonly ITextFieldZephObject _itemQuantityLabel = null!;

    private RewardItem? _rewardItem;

    public override IZephObject imageHolder => _itemIconAnchor;
    public bool hasData => _rewardItem != null;

    public override void setup(object? data)
    {
        if (data is not RewardItem reward)
        {
            Log.w("Invalid data passed to DailyDeedsRewardIcon.", LogTag.UI);
            return;
        }
        _rewardItem = reward;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_rewardItem is not { meta: { } item } reward)
        {
            Log.w("No data passed to DailyDeedsRewardIcon.", LogTag.UI);
            return;
        }
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        _itemQuantityLabel.text = "+" + NumberHelper.formatToShortForm((long)reward.requiredQuantity);
        setTooltip(_itemIconAnchor, $"{item.description}\n{item.descriptionText}", 1, align: Align.LowerLeft);
        base.onRefresh();
    }
}
