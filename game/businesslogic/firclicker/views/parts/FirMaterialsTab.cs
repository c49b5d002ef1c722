/*
 * Shows the factory's materials in a grid, and the chosen one again in a panel with a single
 * place. A choice runs from the grid's selectedIconHandlerCallback to select, which hands the
 * icon's materialData to the small panel. onRefresh reloads the grid from FirClickerManager and
 * marks the icon chosen before, or else the first one.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>Of what all of it is made.</summary>
public sealed class FirMaterialsTab : WindowPart
{
    private static readonly Vec2 CELL = new(148, 156);

    [Element("panel_back/materials_panel_anchor")] private readonly IZephObject panelAnchor = null!;
    [Element("select_back")] private readonly IZephObject leftBack = null!;

    private readonly ScrollablePanelBase _materialsPanel;
    private readonly ScrollablePanelBase _materialCraftIcon;
    /// <summary>
    /// Outlives a refresh, so that the player's choice stays marked; null until something is
    /// chosen.
    /// </summary>
    private FirMaterialcon? _selectedIcon;

    public FirMaterialsTab(UIWindow parent, IZephObject view) : base(parent, view)
    {
        _materialCraftIcon = new ScrollablePanelBase(this, new Table(1, 1));
        _materialCraftIcon.place<FirMaterialCraftIcon>(leftBack, new Vec2(0, 0));
        _materialsPanel = new ScrollablePanelBase(this, new Table(3, 4));
        _materialsPanel.selectedIconHandlerCallback += select;
        _materialsPanel.place<FirMaterialcon>(panelAnchor, CELL);
    }

    protected override bool needSubscribeForParentRefresh => false;

    private void select(GameItemIconBase icon)
    {
        _selectedIcon = (FirMaterialcon)icon;
        _materialCraftIcon.reloadPanelData([_selectedIcon.materialData]);
        _materialCraftIcon.refreshPageContent();
    }

    public override void onRefresh()
    {
        _materialsPanel.reloadPanelData([.. FirClickerManager.instance.firFactory?.firFactoryMaterialsData.Select(item => new FirMaterialData(item, true)) ?? []]);
        _materialsPanel.refreshPageContent();
        // An empty grid has no first icon to fall back on, and without a factory the list is
        // empty, too.
        if (_materialsPanel.itemsQuantity == 0)
            return;
        _selectedIcon ??= (FirMaterialcon)_materialsPanel.objectsIcons![0];
        _selectedIcon.setSelected(true);
    }
}
