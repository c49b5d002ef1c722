using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>What a deed brings. A click takes it.</summary>
public sealed class DailyDeedsItemRewardIcon : GameItemIconBase
{
    public const float ITEM_ICON_WIDTH = 55;
    public const float ITEM_ICON_HEIGHT = 55;

    [Element("ItemIconAnchor")] private readonly IZephObject _itemIconAnchor = null!;
    [Element("ItemQuantityLabel")] private readonly ITextFieldZephObject _itemQuantityLabel = null!;

    private DailyDeedRewardData? _rewardData;

    public override IZephObject imageHolder => _itemIconAnchor;
    public override IZephObject onMouseOverObject => view;
    public bool hasData => _rewardData != null;

    public override void setup(object? data)
    {
        if (data is not DailyDeedRewardData reward)
        {
            Log.w("Invalid data passed to DailyDeedsItemRewardIcon.", LogTag.UI);
            return;
        }
        _rewardData = reward;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_rewardData is not { } reward)
        {
            Log.w("No data passed to DailyDeedsItemRewardIcon.", LogTag.UI);
            return;
        }
        loadImage(ResourcePaths.getItemBundleSpecificUrl(reward.itemMeta?.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        _itemQuantityLabel.text = "+" + NumberHelper.formatToShortForm(reward.count);
        setTooltip(_itemIconAnchor, reward.canBeTaken ? null : () => $"{reward.description}\n{reward.descriptionText}", 1, align: Align.LowerLeft);
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => _rewardData?.onClickCallback?.Invoke(null);
}
