using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.utils;
using larkmoor.gameobjects.objects;

namespace larkmoor.world.useractions;

/// <summary>Seed from the shop in the player's hand, until he taps something else or runs out of money.</summary>
public class LarkmoorUserActionSeedBuy : PlantingAction
{
    /// <summary>The press goes over the field and plants wherever it comes.</summary>
    private bool multyToolEnabled;

    protected override ItemMeta? crop => target?.meta;
    public override bool needShowCancelMovie => true;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (this.target == null)
            _manager.setDefaultAction();
        else
            addActionCursor(crop!.pickCursor);
    }

    public override bool isAllowedForAction(ObjectBase? obj) => isOwnFarm && isPlantable(obj);

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        if (multyToolEnabled && _currentOverObject != null)
            processSeedObject();
    }

    public override void onMouseDown(Vec3? clickPosition, ObjectBase? obj)
    {
        _processObjects.Clear();
        if (!GameSettings.instance.multibuyEnabled || _currentOverObject == null)
            return;
        _world.controller.stopSceneDrag();
        multyToolEnabled = true;
        processSeedObject();
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        bool wasSwipe = multyToolEnabled;
        multyToolEnabled = false;
        if (!wasSwipe || _currentOverObject == null)
            processSeedObject();
    }

    private void processSeedObject()
    {
        if (_currentOverObject is GardenBedBase bed && canBuyCrop)
        {
            if (isPlantable(bed))
                plant(bed);
        }
        else
        {
            _manager.setDefaultAction();
        }
    }
}
