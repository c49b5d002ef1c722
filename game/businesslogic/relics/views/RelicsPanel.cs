/*
 * Puts each icon at the anchor with its own index, icon 0 at anchors[0], instead of in a grid;
 * there must be an anchor for each index used.
 */
using larkmoor.businesslogic.relics.views.icons;

namespace larkmoor.businesslogic.relics.views;

/// <summary>Icons that stand where the layout has places for them.</summary>
public sealed class RelicsPanel(IParentPanel parent, Table tableSize, IZephObject[] anchors) : ScrollablePanelBase(parent, tableSize)
{
    protected override void addItemToPanel(int index, GameItemIconBase icon)
    {
        (icon as RelicWindowItemIcon)?.attachToAnchor(this, index, itemsCellSize, anchors[index]);
        icon.view.setPosition(0, 0, 0);
    }

    /// <summary>
    /// Empty so that the base class's alignment can't move icons away from their anchors.
    /// </summary>
    public override void alignIcons()
    {
    }
}
