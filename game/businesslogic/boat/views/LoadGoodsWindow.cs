/*
 * Shows the hold and the barn's goods that may travel in two scrolling panels, each with a button
 * that moves as much as possible across. initWindowResources builds the panels and the bar, which
 * onRefreshWindow then fills from the current stocks. The buttons hand the request to BoatManager,
 * which checks it and queues a command, so this class changes no stock itself.
 */
using larkmoor.businesslogic.boat.controllers;
using larkmoor.businesslogic.boat.models;
using larkmoor.businesslogic.boat.views.icons;

namespace larkmoor.businesslogic.boat.views;

/// <summary>The hold on one side, the pier on the other, and goods that go across.</summary>
public sealed class LoadGoodsWindow : UIWindow
{
    private static readonly Vec2 CELL = new(230, 188);

    [Element] private readonly IZephObject CloseButton = null!;
    [Element("Hold/HoldTitle")] private readonly ITextFieldZephObject _holdTitle = null!;
    [Element("Hold/ArrowHoldUp")] private readonly IZephObject _holdUp = null!;
    [Element("Hold/ArrowHoldDown")] private readonly IZephObject _holdDown = null!;
    [Element("Hold/HoldGoodsAnchor")] private readonly IZephObject _holdAnchor = null!;
    [Element("Hold/ProgressBarHold")] private readonly IZephObject _holdBar = null!;
    [Element("Hold/HoldUnloadButton")] private readonly IZephObject _unloadButton = null!;
    [Element("Pier/PierTitle")] private readonly ITextFieldZephObject _pierTitle = null!;
    [Element("Pier/ArrowPierUp")] private readonly IZephObject _pierUp = null!;
    [Element("Pier/ArrowPierDown")] private readonly IZephObject _pierDown = null!;
    [Element("Pier/PierGoodsAnchor")] private readonly IZephObject _pierAnchor = null!;
    [Element("Pier/PierLoadButton")] private readonly IZephObject _loadButton = null!;

    private ProgressBarBase _holdProgressBar = null!;
    private InfiniteScrollablePanelBase _holdItemsPanel = null!;
    private InfiniteScrollablePanelBase _pierItemsPanel = null!;

    private static BoatManager boat => BoatManager.instance;

    protected override void initWindowResources()
    {
        _holdTitle.text = GameContext.text["landingPierCargoHoldTitle"];
        _pierTitle.text = GameContext.text["pierTitle"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_unloadButton, onOutHold, GameContext.text["lplw_buttonUnloadText"]);
        ButtonHelper.setupButton(_loadButton, onOutPier, GameContext.text["lplw_buttonLoadText"]);
        setTooltip(_unloadButton, GameContext.text["lplw_buttonUnloadText"]);
        setTooltip(_loadButton, GameContext.text["lplw_buttonLoadText"]);
        _holdProgressBar = new ProgressBarBase(_holdBar);
        setTooltip(_holdBar, GameContext.text["lw_progressCargoTip"], Align.UpperLeft);
        _holdItemsPanel = list(_holdAnchor, _holdUp, _holdDown);
        _pierItemsPanel = list(_pierAnchor, _pierUp, _pierDown);
    }

    private InfiniteScrollablePanelBase list(IZephObject anchor, IZephObject up, IZephObject down)
    {
        // One icon class serves both sides, so it has to cope with two kinds of row:
        // LoadedProductItemData from the hold and StorageItemData from the barn.
        var made = new InfiniteScrollablePanelBase(this, typeof(LoadGoodIcon), Orientation.Vertical, new Table(2, 2), 2, new Vec2(0, 0), CELL);
        made.attachPanel(anchor);
        made.attachArrows(up, down);
        return made;
    }

    /// <summary>
    /// Both lists are made anew, because goods that go across change the set of rows on either
    /// side.
    /// </summary>
    protected override void onRefreshWindow()
    {
        show(_holdItemsPanel, LoadedProductItemData.all);
        show(_pierItemsPanel, getStorageItemsData());
        // Shows only what is really aboard. Planned changes in the stash are not counted here,
        // unlike in LoadedProductsBoatWindow.
        _holdProgressBar.updateProgress((int)boat.storageCurrentWeight, boat.storageMaxCapacity);
    }

    private static void show(InfiniteScrollablePanelBase list, IReadOnlyList<object?> goods)
    {
        // The new rows have to be in place before the page is refreshed, or it would be drawn from
        // the old ones.
        list.reloadPanelData(goods);
        list.refreshPageContent();
    }

    /// <summary>What may travel.</summary>
    private static List<StorageItemData> getStorageItemsData() => [.. GameContext.gameManager.storageManager.itemsStored.Values.Where(entry => entry.itemMeta is { canTrip: true })];

    /// <summary>
    /// removeAllItems is handed over and not called here, so nothing is sent before the player has
    /// answered.
    /// </summary>
    private static void onOutHold() => GameContext.uiContext.askAreYouSure(GameContext.text["msgUnloadBoatAllLoc"], boat.removeAllItems);

    /// <summary>
    /// Needs no question, since load packs only what fits and the rest stays in the barn. Goods in
    /// the shed are not in this list.
    /// </summary>
    private static void onOutPier() => boat.load(getStorageItemsData());
}
