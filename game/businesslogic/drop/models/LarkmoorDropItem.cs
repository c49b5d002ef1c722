/*
 * Chooses where a flying reward ends, unless the caller has already set an end point.
 */
using engine.core.managers.drop;

namespace larkmoor.businesslogic.drop.models;

/// <summary>Flies to where the HUD counts such things.</summary>
public sealed class LarkmoorDropItem(IDropIcon icon, DropParams dropParams, ItemMeta item, int quantity, bool isQuantityPositive)
    : DropItem(icon, dropParams, item, quantity, isQuantityPositive)
{
    public override void processTargetUIObjectPosition(DropParams dropParams)
    {
        if (dropParams.endPoint != null)
            return;
        // Only a counter in the top HUD sets the end size and turns the notification off; the
        // other targets leave both as they were.
        var counter = UIContext.currentTopHUD?.dropTarget(item.itemName);
        if (counter != null)
        {
            // The counter itself tells how much it has become.
            dropParams.endSize = new Vec3(counter.width, counter.height, 0);
            dropParams.needDropNotification = false;
        }
        // Next come a counter in the bottom HUD, then the top HUD as a whole. With no HUD at all
        // the drop flies to the zero point.
        counter ??= UIContext.currentBottomHUD?.dropTarget(item.itemName) ?? UIContext.currentTopHUD?.view;
        dropParams.endPoint = counter?.getWorldPosition() ?? Vec3.zero;
    }
}
