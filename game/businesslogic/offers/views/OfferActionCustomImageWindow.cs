namespace larkmoor.businesslogic.offers.views;

/// <summary>A pack with a large picture, or with what it brings day by day.</summary>
public class OfferActionCustomImageWindow : OfferActionWindowBase
{
    [Element("reward_icon_old")] private readonly Plate _daily = null!;
    [Element("reward_icon_new")] private readonly Plate _total = null!;
    [Element("arrow_01")] private readonly Plate _days = null!;
    [Element] private readonly IZephObject? PackTopImageAnchor = null;

    private ImageItem? _packTopImage;

    public override string windowName => LarkmoorWindowProvider.OfferActionCustomImageWindow;
    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionCustomImageWindow();

    protected virtual float topImageWidth => 120;
    protected virtual float topImageHeight => 120;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (_shopItem?.meta is not { } item)
            return;
        if (!string.IsNullOrEmpty(item.topOfferIcon) && PackTopImageAnchor is not null)
            ImageItem.show(ref _packTopImage, ResourcePaths.getItemBundleSpecificUrl(item.topOfferIcon), topImageWidth, topImageHeight, PackTopImageAnchor);
        _daily.show(item.dailyProfit > 0 ? $"{item.dailyProfit}" : null);
        _total.show(item.totalProfit > 0 ? $"{item.totalProfit}" : null);
        _days.show(item.totalProfit > 0 ? GameContext.text[item.timeHelpKey ?? ""] : null);
        goodsAnchor.active = item.totalProfit <= 0;
    }
}

/// <summary>The same with a picture as wide as the window.</summary>
public sealed class OfferActionLionWindow : OfferActionCustomImageWindow
{
    public override string windowName => LarkmoorWindowProvider.OfferActionLionWindow;
    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionLionWindow();
    protected override float topImageWidth => 847.2f;
    protected override float topImageHeight => 265.3f;
}
