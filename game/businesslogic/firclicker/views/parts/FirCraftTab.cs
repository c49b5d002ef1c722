/*
 * Shows the slots of the park's factory queue. onRefresh reads the queue anew from
 * FirClickerManager, while getFreeQueueIcon searches what the panel already holds, so it has to
 * follow a refresh.
 */
using larkmoor.businesslogic.factory.models;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>What is being made.</summary>
public sealed class FirCraftTab : WindowPart
{
    private static readonly Vec2 CELL = new(170, 233);

    [Element("craft_panel_anchor")] private readonly IZephObject panelAnchor = null!;

    private readonly ScrollablePanelBase _craftPanel;

    public FirCraftTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _craftPanel = new ScrollablePanelBase(parent, new Table(2, 5));
        _craftPanel.place<FirQueueIcon>(panelAnchor, CELL);
    }

    protected override bool needSubscribeForParentRefresh => false;

    public override void onRefresh()
    {
        _craftPanel.reloadPanelData(FirClickerManager.instance.firFactory?.factoryQueueItems ?? []);
        _craftPanel.refreshPageContent();
    }

    /// <summary>Shows the page with the first free place.</summary>
    public void getFreeQueueIcon()
    {
        int free = _craftPanel.itemsData.ToList().FindIndex(slot => slot is FactorySlotItem { isEmpty: true }), page = _craftPanel.itemsPerPage;
        // Division drops the remainder: with 10 to a page, a free slot at 13 leads to 13 / 10 * 10
        // = 10. With none free the last item's page is taken, and 0 for an empty queue.
        _craftPanel.scrollAtDataIndex((free < 0 ? Math.Max(_craftPanel.itemsQuantity - 1, 0) : free) / page * page);
    }
}
