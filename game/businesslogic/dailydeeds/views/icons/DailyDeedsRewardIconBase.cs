/*
 * Holds the typed reward and the drawing that the reward icons share. setup stores the reward, and
 * a subclass's onRefresh then reads it and calls show with the picture, count and tooltip.
 */
namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>A picture of what is won, how many of it, and what it is good for.</summary>
public abstract class DailyDeedsRewardIconBase<TReward> : GameItemIconBase where TReward : class
{
    public const float ITEM_ICON_WIDTH = 55;
    public const float ITEM_ICON_HEIGHT = 55;

    [Element("ItemIconAnchor")] private readonly IZephObject _itemIconAnchor = null!;
    [Element("ItemQuantityLabel")] private readonly ITextFieldZephObject _itemQuantityLabel = null!;

    protected TReward? reward { get; private set; }

    public override IZephObject imageHolder => _itemIconAnchor;
    public bool hasData => reward != null;

    public override void setup(object? data)
    {
        // Data of another type leaves the former reward in place, so hasData stays true once any
        // setup has succeeded.
        if (data is not TReward given)
        {
            Log.w($"Invalid data passed to {GetType().Name}.", LogTag.UI);
            return;
        }
        reward = given;
        base.setup(data);
    }

    /// <summary>
    /// The caller passes null as the tooltip for a reward that can be taken already.
    /// </summary>
    protected void show(string? iconName, long count, Func<string>? tooltip)
    {
        loadImage(ResourcePaths.getItemBundleSpecificUrl(iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        _itemQuantityLabel.text = "+" + NumberHelper.formatToShortForm(count);
        setTooltip(_itemIconAnchor, tooltip, 1, align: Align.LowerLeft);
    }
}
