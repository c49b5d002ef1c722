using engine.core.ui.controls.pointarrow;
using larkmoor.businesslogic.building.views.icons;

namespace larkmoor.businesslogic.building.views;

// Whoever leads the player points at a material, or at the button.
public partial class BuildingWindow
{
    private PointArrow? _pointArrow;

    /// <summary>The material that the arrow points at.</summary>
    public BuildingWindowItemIcon? accentedIcon { get; set; }

    /// <summary>Every material in view has been drawn.</summary>
    public bool allIconsAreInited => _itemsPanel.objectsIcons.Count > 0 && _itemsPanel.allIconsLoaded;

    public BuildingWindowItemIcon? getItemWithMeta(ItemMeta item) =>
        _itemsPanel.objectsIcons.OfType<BuildingWindowItemIcon>().FirstOrDefault(icon => icon.itemID == item.id);

    public void accentOnItem(ItemMeta item)
    {
        if (getItemWithMeta(item) is not { } icon)
            return;
        accentedIcon = icon;
        pointAt(icon.imageHolder);
    }

    public void resetAccentOnItem()
    {
        accentedIcon = null;
        _pointArrow?.hide();
    }

    public void accentOnCompleteButton() => pointAt(ButtonComplete);

    public void resetAccentOnCompleteButton() => _pointArrow?.hide();

    private void pointAt(IZephObject element)
    {
        _pointArrow ??= new PointArrow();
        _pointArrow.hide();
        _pointArrow.showOnToDisplayElement(element, AlignPointArrow.Left);
    }

    protected override void onWindowRemoveFromScene()
    {
        resetAccentOnItem();
        base.onWindowRemoveFromScene();
    }
}
