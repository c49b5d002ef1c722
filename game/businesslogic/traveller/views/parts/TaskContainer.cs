/*
 * Holds the order for the card's faces: onSetup stores it, or null for data of another type, and
 * quest reads its task anew each time.
 */
using larkmoor.businesslogic.traveller.models;

namespace larkmoor.businesslogic.traveller.views.parts;

/// <summary>A face of the card of an order.</summary>
public abstract class TaskContainer(UIWindow parent, IZephObject view) : WindowPart(parent, view)
{
    protected ExpeditionOrderWindowData? _data { get; private set; }
    protected LarkmoorDynamicTaskBase? quest => _data?.task;

    protected override void onSetup(object? data) => _data = data as ExpeditionOrderWindowData;
}
