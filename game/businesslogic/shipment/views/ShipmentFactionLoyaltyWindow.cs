/*
 * Shows the player's standing with the trading factions in a panel of one faction a page, turned
 * by arrows and a paginator. initWindowResources builds the panel once, initBeforeShow loads the
 * factions and scrolls to the one named in the parameters, and onRefreshWindow loads them again
 * from ShipmentManager so that changed points are seen.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.businesslogic.shipment.views.icons;

namespace larkmoor.businesslogic.shipment.views;

/// <summary>What each people of traders thinks of the farm, one a page.</summary>
public sealed class ShipmentFactionLoyaltyWindow : UIWindow
{
    private const int PAGE_DOTS = 5;

    private static readonly Vec2 CELL = new(779, 254);

    [Element] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly IZephObject FactionsAnchor = null!;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject ArrowBigLeft = null!;
    [Element] private readonly IZephObject ArrowBigRight = null!;
    [Element] private readonly IZephObject ButtonReturn = null!;

    private ScrollablePanelBase factionsPanel = null!;

    public override string windowName => LarkmoorWindowProvider.ShipmentLoyaltyWindow;
    public override string resourcePath => "windows/ShipmentFactionLoyaltyWindow.json";

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(ButtonClose, closeWindowHandler);
        TextTitle.text = GameContext.text["loyaltyWindowTitle"];
        ButtonHelper.setupButton(ButtonReturn, closeWindowHandler, GameContext.text["btnReturn"]);
        factionsPanel = new ScrollablePanelBase(this, new Table(1, 1), 1);
        factionsPanel.place<FactionItemIcon>(FactionsAnchor, CELL);
        factionsPanel.attachArrows(ArrowBigLeft, ArrowBigRight);
        // The step of 1 has to agree with the one-cell table and the panel's own step, or the dots
        // would not match the pages.
        factionsPanel.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), factionsPanel, 1, PAGE_DOTS));
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        var factions = ShipmentManager.instance.factionsData;
        factionsPanel.reloadPanelData(factions);
        // The caller gives the faction's name, not its place. The place is searched in the very
        // list loaded above, so the loading has to come first.
        factionsPanel.scrollAtDataIndex(factions.FindIndex(faction => faction.name == parameters?.GetValueOrDefault("faction") as string));
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // No scrolling is asked for here: the opening faction is chosen at showing only, and a
        // refresh should not pull the player back to it.
        factionsPanel.reloadPanelData(ShipmentManager.instance.factionsData);
        factionsPanel.refreshPageContent();
    }
}
