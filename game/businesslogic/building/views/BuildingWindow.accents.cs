/*
 * Points an arrow at a material or at the complete button, and tells callers when the window is
 * ready for that. Both ways go through pointAt, which removes the former arrow first, so that
 * these methods keep no more than one.
 */
using larkmoor.businesslogic.building.views.icons;

namespace larkmoor.businesslogic.building.views;

// Pointing at what is to be tapped in the window.
public partial class BuildingWindow
{
    private PointArrow? _pointArrow;

    /// <summary>The material at which the arrow points.</summary>
    public BuildingWindowItemIcon? accentedIcon { get; set; }

    /// <summary>
    /// An empty panel counts as not ready, so that nobody looks for an icon before there is one.
    /// </summary>
    public bool allIconsAreInited => _itemsPanel.objectsIcons.Count > 0 && _itemsPanel.allIconsLoaded;

    /// <summary>It shows this building, and one can point at what is in it.</summary>
    public bool isReadyFor(ObjectBase? building) => building != null && openedForBuilding == building.meta && isAnimationsCompleted && allIconsAreInited;

    public BuildingWindowItemIcon? getItemWithMeta(ItemMeta? material) =>
        _itemsPanel.objectsIcons.OfType<BuildingWindowItemIcon>().FirstOrDefault(icon => icon.itemID == material?.id);

    public void accentOnItem(ItemMeta? material)
    {
        // An unknown material leaves the present arrow alone.
        if (material == null || getItemWithMeta(material) is not { } icon)
            return;
        pointAt(icon.imageHolder, AlignPointArrow.Left);
        // Set after pointAt, which clears this property on its way.
        accentedIcon = icon;
    }

    public void resetAccentOnItem()
    {
        // Acts just when a material is accented; an arrow at the complete button has no
        // accentedIcon and stays.
        if (accentedIcon != null)
            resetAccentOnCompleteButton();
    }

    public void accentOnCompleteButton() => pointAt(ButtonComplete, AlignPointArrow.Left);

    public void resetAccentOnCompleteButton()
    {
        _pointArrow?.destroy();
        (_pointArrow, accentedIcon) = (null, null);
    }

    private void pointAt(IZephObject element, AlignPointArrow side)
    {
        resetAccentOnCompleteButton();
        _pointArrow = new PointArrow();
        _pointArrow.showOnToDisplayElement(element, side);
    }
}
