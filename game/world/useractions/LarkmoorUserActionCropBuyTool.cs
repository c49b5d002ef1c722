using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.utils;
using larkmoor.gameobjects.objects;

namespace larkmoor.world.useractions;

/// <summary>The crop that was chosen over an empty bed. It lives for one press, and plants wherever the finger passes.</summary>
public class LarkmoorUserActionCropBuyTool(int cropId) : PlantingAction
{
    private readonly ItemMeta _cropMeta = ObjectManager.getMetaById(cropId);
    private ObjectBase? _initialObject;
    private bool _wasExecutedOnce;
    private bool _wasStopped;

    protected override ItemMeta? crop => _cropMeta;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (this.target is not { } bed)
        {
            _manager.setDefaultAction();
            return;
        }
        _initialObject = bed;
        if (!canBuyCrop)
        {
            stopTool();
            return;
        }
        _world.controller.isDragEnabled = false;
        addActionCursorRelativeScreen(_cropMeta.pickCursor ?? _cropMeta.itemName);
        _world.controller.allowMouseOverOut = true;
        setSelectionFor(bed, false, true);
        processSeedObject(_currentOverObject);
    }

    public override bool isAllowedForAction(ObjectBase? obj) => isWithinReach(obj) && isPlantable(obj);

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        processSeedObject(_currentOverObject);
    }

    private void processSeedObject(ObjectBase? obj)
    {
        if (_wasStopped || obj is not GardenBedBase bed || !isAllowedForAction(bed))
            return;
        if (!canBuyCrop)
        {
            stopTool();
            return;
        }
        if (!plant(bed))
            return;
        if (!_wasExecutedOnce && bed != _initialObject)
            unSetSelectionFor(_initialObject!);
        setSelection(false, true);
        bed.playClickAnimation(true, true, true);
        _wasExecutedOnce = true;
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    public override void onMouseUp()
    {
        if (!_wasExecutedOnce && _initialObject != null)
            onObjectOver(_initialObject);
        stopTool();
    }

    public override void onMismatchedMouseUp() => onMouseUp();

    public override void onMultitouchEnable() => onMouseUp();

    private void stopTool()
    {
        if (_wasStopped || destroyed)
            return;
        _wasStopped = true;
        restoreWorldState();
        _manager.setDefaultAction();
    }

    private void restoreWorldState()
    {
        _processObjects.Clear();
        removeCursor();
        _world.controller.isDragEnabled = true;
    }

    public override void cleanUp()
    {
        if (destroyed)
            return;
        if (!_wasStopped)
            restoreWorldState();
        base.cleanUp();
    }
}
