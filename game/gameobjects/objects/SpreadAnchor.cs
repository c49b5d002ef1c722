/*
 * Counts what is left of the objects in its spread pool, and from that number decides whether the
 * anchor can be moved and whether its click tooltip shows a timer or a counter.
 */
using engine.core.ui.controls.objectbasetooltips;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.gameobjects.objects;

/// <summary>Something around which other things come by themselves. As long as one of them is there, it stays where it is.</summary>
public class SpreadAnchor(int typeId) : BuildingBase(typeId)
{
    private int[] pool => Array.ConvertAll(SpreadRecord.listOf(meta.relatedSpreadObjectsPool), NumberHelper.IntParse);

    /// <summary>
    /// Objects already being removed don't count, so the anchor is released as soon as the last one
    /// starts to go.
    /// </summary>
    private int count => pool.Sum(id => world.objects.getAllByTypeID(id).Count(obj => !obj.inProcessRemoving));

    public override bool canMove => count == 0 && base.canMove;

    public override ObjectBaseTooltipType clickTooltipType => ObjectBaseTooltipType.ClickTooltip;

    public override ObjectBaseClickTooltipDescriptor? getClickTooltipDescriptor(UserActionBase? userAction)
    {
        if (LarkmoorGameManager.instance.spreadManager.getItemWithAnchor(itemName) is not { } spread || pool is not [var first, ..])
            return null;
        var thing = ObjectManager.getMetaById(first);
        string? icon = ResourcePaths.getItemBundleSpecificUrl(thing.iconName);
        // With a limit of 3, five objects show 3 of 3; two show the timer, or 2 of 3 when less
        // than a second remains.
        int limit = meta.relatedSpreadCount, found = Math.Min(count, limit);
        return new([], found < limit && spread.secondsToFinish >= 1
            ? ObjectBaseClickTooltipIndicatorDescriptor.forTimer(spread.secondsToFinish, spread.intervalInSeconds, thing.description, icon)
            : ObjectBaseClickTooltipIndicatorDescriptor.forCounter(found, limit, description, icon));
    }
}
