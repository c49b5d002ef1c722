/*
 * Draws a faction with its picture, its texts, a loyalty progress bar and a scrolling row of
 * loyalty levels. initResourcesIcon builds the row and the bar once the elements are there, and
 * onRefresh then fills both from the FactionItem that the icon holds. The row draws each level
 * with a LoyaltyLevelItemIcon, which in turn lists the advantages of that level.
 */
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A people of traders: how much it likes the farm, and what comes of that.</summary>
public sealed class FactionItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;

    /// <summary>The caption is a short word there, and ends where the bar below it does.</summary>
    private static readonly Vec2 CAPTION_IN_PERSIAN = new(-43, 0);
    private static readonly Vec2 LEVEL_IN_PERSIAN = new(60, 0);

    private static readonly Vec2 LEVEL_SPACING = new(-6, 0);
    private static readonly Vec2 LEVEL_CELL = new(358, 252);

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextFactionName = null!;
    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element] private readonly ITextFieldZephObject TextLoyaltyLevelDesc = null!;
    [Element] private readonly ITextFieldZephObject TextLoyaltyLevel = null!;
    [Element] private readonly IZephObject LoyaltyProgress = null!;
    [Element] private readonly IZephObject PanelAdvantagesAnchor = null!;
    [Element] private readonly IZephObject ArrowAdvantagesLeft = null!;
    [Element] private readonly IZephObject ArrowAdvantagesRight = null!;

    /// <summary>
    /// Both of these are null until initResourcesIcon has run, and onRefresh uses them without a
    /// check, so a refresh must not come before it.
    /// </summary>
    private InfiniteScrollablePanelBase _levels = null!;
    private ProgressBarBase _progress = null!;

    public override string resourceClass => "ShipmentFactionItemIcon";
    public override IZephObject imageHolder => ImageAnchor;
    private FactionItem? faction => IconDataEntity as FactionItem;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TextLoyaltyLevelDesc, TextLoyaltyLevel, LEVEL_IN_PERSIAN, CAPTION_IN_PERSIAN);
        UIAlignHelper.changeTextAlignForPersianLanguage(TextFactionName, Align.MiddleRight);
        TextLoyaltyLevelDesc.text = GameContext.text["loyaltyWindowLevelDesc"];
        // One row of two levels is visible, and the scroll step is one level, so a press on an
        // arrow keeps one of the two in view.
        _levels = new(parentWindow, typeof(LoyaltyLevelItemIcon), Orientation.Horizontal, new Table(1, 2), 1, LEVEL_SPACING, LEVEL_CELL, maskViewPortShift: new Vec2(0, 0));
        _levels.attachArrows(ArrowAdvantagesLeft, ArrowAdvantagesRight);
        _levels.attachPanel(PanelAdvantagesAnchor);
        setTooltip(LoyaltyProgress, GameContext.text["loyaltyOrderWindowDesc"], align: Align.LowerLeft);
        _progress = new ProgressBarBase(LoyaltyProgress, true);
    }

    public override void onRefresh()
    {
        if (faction is { itemMeta: { } item } shown)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            TextFactionName.text = item.description ?? "";
            TextDescription.text = StringHelper.TryFormat(GameContext.text["loyaltyWindowDesc"], item.description ?? "");
            TextLoyaltyLevel.text = $"{shown.currentLevel}";
            // The levels are handed over first and the page is redrawn after that; the faction's
            // meta goes along with them as the second argument.
            _levels.reloadPanelData(shown.levelsData, item);
            _levels.refreshPageContent();
            // A negative need means that there is no next target, so the bar gets the points
            // alone. With 40 points and a need of 100 it gets both numbers, with a need of -1 just
            // the 40; a need of 0 still counts as a target.
            if (shown.needPointsToLevelUp < 0)
                _progress.init(shown.currentPoints);
            else
                _progress.init(shown.currentPoints, shown.needPointsToLevelUp);
            if (shown.pointsMeta is { } points)
                _progress.tryUpdateImage(points, 40, 40);
        }
        base.onRefresh();
    }
}
