/*
 * Lists the goods aboard and offers buttons to load, to unload everything and to upgrade the boat.
 * The constructor wires the buttons and the panel once; onSetup then chooses the text for an empty
 * hold, and onRefresh reads the hold and fills the panel.
 */
using larkmoor.businesslogic.boat.controllers;
using larkmoor.businesslogic.boat.models;
using larkmoor.businesslogic.boat.views.icons;

namespace larkmoor.businesslogic.boat.views;

/// <summary>All that the boat carries.</summary>
public sealed class LoadedProductsAllTab : WindowPart
{
    private static readonly Vec2 CELL = new(184, 181);

    [Element] private readonly IZephObject LoadUnloadContainerView = null!;
    [Element] private readonly ITextFieldZephObject TextLoadProductsView = null!;
    [Element] private readonly ITextFieldZephObject TextUnloadProductsView = null!;
    [Element] private readonly IZephObject IconLoadProductView = null!;
    [Element] private readonly IZephObject IconUnloadProductView = null!;
    [Element] private readonly IZephObject ButtonUpgradeView = null!;
    [Element] private readonly IZephObject ItemsPanelAnchorView = null!;
    [Element] private readonly ITextFieldZephObject TextEmpty = null!;
    [Element] private readonly IZephObject ArrowTopView = null!;
    [Element] private readonly IZephObject ArrowDownView = null!;

    private readonly InfiniteScrollablePanelBase _items;

    public LoadedProductsAllTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        TextLoadProductsView.text = GameContext.text["lplw_buttonLoadText"];
        TextUnloadProductsView.text = GameContext.text["lplw_buttonUnloadText"];
        ButtonHelper.setupButton(IconLoadProductView, () => LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.LoadGoodsWindow));
        ButtonHelper.setupButton(
            IconUnloadProductView, () => GameContext.uiContext.askAreYouSure(GameContext.text["msgUnloadBoatAllLoc"], BoatManager.instance.removeAllItems));
        // Looks for the boat at each click; when there is none in the world, the click does
        // nothing.
        ButtonHelper.setupButton(ButtonUpgradeView, () => BoatManager.instance.boatBuilding?.openBuildWindow(), GameContext.text["btnImprove"]);
        // One value for both: with common storage there is no separate hold to fill or enlarge, so
        // these controls are hidden.
        LoadUnloadContainerView.active = ButtonUpgradeView.active = !GameContext.gameManager.storageManager.commonStorageEnabled;
        _items = new(this, typeof(LoadedProductIcon), Orientation.Vertical, new Table(2, 3), 3, new Vec2(0, 0), CELL);
        _items.attachPanel(ItemsPanelAnchorView);
        _items.attachArrows(ArrowTopView, ArrowDownView);
    }

    /// <summary>
    /// The data is the location's id, handed on by LoadedProductsBoatWindow. The second line points
    /// to the needs when that place has buildings to show; otherwise, or when the data is no int,
    /// it gives the reason why the materials tab is locked.
    /// </summary>
    protected override void onSetup(object? data) => TextEmpty.text = GameContext.text["hold_is_empty"] + "\n"
        + (data is int place && LoadedProductsBoatWindow.hasMaterials(place) ? GameContext.text["hold_shows_needs"] : LoadedProductsBoatWindow.getMeterialsTabLockedText());

    public override void onRefresh()
    {
        // A row reads its own quantity live, but which kinds are aboard is fixed when the list is
        // made, so it is made again at each refresh.
        var aboard = LoadedProductItemData.all;
        TextEmpty.active = !aboard.Any();
        _items.reloadPanelData(aboard);
        _items.refreshPageContent();
    }
}
