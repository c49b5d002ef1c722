/*
 * Shows a figure's text, picture and the list of what its unlocking costs, and buys it if all of
 * that is there. initBeforeShow takes the figure from the "target" parameter and fills the list
 * from UnlockPrice, while onRefreshWindow only renews the icons. The button asks UnlockPrice again
 * when pressed, so the decision does not rest on what the list showed.
 */
using larkmoor.businesslogic.building.views.icons;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>What somebody wants to see before he tells how a figure goes.</summary>
public sealed class BubblesBuildingUnlockWindow : UIWindow
{
    private const int MATERIALS = 4;

    private static readonly Vec2 MATERIAL = new(157, 270), MATERIAL_SPACING = new(0, 9), MATERIAL_MASK = new(-30, -30);

    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("ObjectTextTitle")] private readonly ITextFieldZephObject _objectTextTitle = null!;
    [Element("TextMessage")] private readonly ITextFieldZephObject _textMessage = null!;
    [Element("TextItemTitle")] private readonly ITextFieldZephObject _textItemTitle = null!;
    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("BuildingImageAnchor")] private readonly PictureSlot buildingImageAnchor = null!;
    [Element("ButtonComplete")] private readonly IZephObject buttonComplete = null!;
    [Element("AnchorItem")] private readonly IZephObject _anchorItem = null!;
    [Element("ArrowLeftItems")] private readonly IZephObject _arrowLeftItems = null!;
    [Element("ArrowRightItems")] private readonly IZephObject _arrowRightItems = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject? _arrowLeftItemsBackground = null;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject? _arrowRightItemsBackground = null;

    /// <summary>
    /// The figure on show; initBeforeShow compares against it, and complete buys it.
    /// </summary>
    private ItemMeta? _targetMeta;
    private InfiniteScrollablePanelBase _itemsPanel = null!;

    /// <summary>
    /// False without a figure; otherwise the price is checked anew at each call, and one error is
    /// enough to refuse.
    /// </summary>
    private bool isReadyToBuild => _targetMeta is { } target && UnlockPrice.of(target).errors.Count == 0;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _textTitle.text = GameContext.text["BubblesCombBtnText"];
        _textItemTitle.text = GameContext.text["requiredText"];
        ButtonHelper.setupSilentButton(_buttonClose, closeWindowHandler);
        ButtonHelper.setupButton(buttonComplete, complete, GameContext.text["btnGood"]);
        _itemsPanel = new InfiniteScrollablePanelBase(
            this, typeof(BuildingWindowItemIcon), Orientation.Horizontal, new Table(1, MATERIALS), MATERIALS - 1, MATERIAL_SPACING, MATERIAL,
            centerByOrientation: true, maskViewPortShift: MATERIAL_MASK);
        _itemsPanel.attachArrows(_arrowLeftItems, _arrowRightItems);
        _itemsPanel.attachArrowsBackgrounds(_arrowLeftItemsBackground, _arrowRightItemsBackground);
        _itemsPanel.attachPanel(_anchorItem);
        screenFrame.dress();
    }

    /// <summary>Shown again for the same figure, the list stays where the player left it.</summary>
    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a figure in the parameters the window also keeps what it showed before.
        if (parameters?.GetValueOrDefault("target") is not ItemMeta target || target == _targetMeta)
            return;
        // Set only after the comparison above, which would otherwise find every figure unchanged.
        _targetMeta = target;
        _textMessage.setWrapAndFitText(target.descriptionText ?? "");
        _objectTextTitle.text = target.description ?? "";
        buildingImageAnchor.show(target);
        var costs = UnlockPrice.costs(target);
        _itemsPanel.reloadPanelData(costs);
        // The first cost that the player cannot meet yet, or -1 when he can meet them all.
        int missing = costs.FindIndex(static cost => !cost.isEnoughForApply);
        // Scrolls so that the missing cost is the last on its page: for index 5 and four to a
        // page, 5 + 1 - 4 = 2, and costs 2 to 5 are seen. With nothing missing the list starts at
        // 0.
        _itemsPanel.scrollAtDataIndex(missing < 0 ? 0 : missing + 1 - _itemsPanel.itemsPerPage);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The costs stay the same while the window is open, so the icons are renewed without
        // loading the list again or moving it.
        _itemsPanel.refreshPageContent();
    }

    private void complete()
    {
        // The window closes in either case; the purchase is tried only when no cost is missing.
        if (isReadyToBuild)
            UnlockPrice.tryBuy(_targetMeta!);
        closeWindow();
    }
}
