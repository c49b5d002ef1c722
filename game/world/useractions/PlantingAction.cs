using engine.core;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using larkmoor.gameobjects.objects;

namespace larkmoor.world.useractions;

/// <summary>Puts one crop into bed after bed.</summary>
public abstract class PlantingAction : LarkmoorUserActionBase
{
    protected readonly HashSet<int> _processObjects = [];

    protected abstract ItemMeta? crop { get; }

    protected bool canBuyCrop => crop is { } meta && shop.isEnoughToBuy(meta, "create", true, 0, 1);

    /// <summary>An empty bed, or one that only needs digging, that this tool hasn't had yet.</summary>
    protected bool isPlantable(ObjectBase? obj) =>
        obj is GardenBedBase { isGhost: false } bed && (bed.isWait || bed.isDirty) && !_processObjects.Contains(bed.objectDBID);

    /// <summary>True when the crop is in the earth.</summary>
    protected bool plant(GardenBedBase bed)
    {
        if (bed.isDirty)
        {
            refuse(bed, "msgNeedToDig");
            return false;
        }
        _processObjects.Add(bed.objectDBID);
        bed.seedPlant(crop!);
        return true;
    }

    /// <summary>Beds get an outline; a tint would hide what grows.</summary>
    protected override void setSelection(bool highlight, bool selection) => base.setSelection(false, true);
}
