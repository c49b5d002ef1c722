using engine.core.gameobject.core;

namespace larkmoor.gameobjects.objects;

/// <summary>A bed: it is planted, grows, is harvested and dug.</summary>
public class GardenBedBase(int typeId) : ObjectBase(typeId)
{
    public const int STATE_WAIT = 0;
    public const int STATE_GROW = 1;
    public const int STATE_COMPLETED = 2;
    public const int STATE_DIRTY = 3;

    public bool isWait => state == STATE_WAIT;
    public bool isDirty => state == STATE_DIRTY;
}
