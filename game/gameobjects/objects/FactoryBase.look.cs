/*
 * Shows the state of the line on the map: work in progress decides how busy the building looks,
 * and finished products become icons. Each icon carries its place in the line, so that
 * executeTooltipAction can find the slot again and hand it to collectProduct.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;

namespace larkmoor.gameobjects.objects;

// From afar one sees whether it rests, works, or has something ready.
public partial class FactoryBase
{
    private static readonly Vec3 DROP_SIZE = new(50, 50, 0);

    protected override bool isAtWork => hasSlotInProgress;

    /// <summary>At a friend's everybody is always busy.</summary>
    protected override bool looksBusy => isAtWork || !isOwnFarm;

    // ---- what is ready hangs over the roof ----

    public override void updateUI()
    {
        if (items.Count > 0)
            objectUI?.showIconsTooltip();
    }

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction)
    {
        if (!isOwnFarm)
            return null;
        List<TooltipItemInfo> ready = [];
        for (int i = 0; i < items.Count; i++)
        {
            // The index is the place in the line, not among the icons: with one product in work
            // and a finished one behind it, the only icon carries 1.
            if (items[i].isFinished)
                ready.Add(new(items[i].itemMeta, items[i].quantity >= 2 ? $"{items[i].quantity}" : "", this, i));
        }
        return ready.Count == 0 ? null : new(ready, true, ObjectBaseIconsTooltipType.Reward);
    }

    public override void executeTooltipAction(TooltipItemInfo item)
    {
        // An icon without a product means the last slot; a place beyond the line gives null, and
        // nothing is collected.
        if ((item.itemMeta == null ? items.LastOrDefault() : items.ElementAtOrDefault(item.index)) is { } slot)
            collectProduct(slot, null);
    }

    public DropParams getTooltipVisualParams(bool income) => flight(income, DROP_SIZE, DROP_SIZE);
}
