namespace larkmoor.world.useractions;

/// <summary>The crop that was chosen over an empty bed goes into every bed that the finger passes.</summary>
public class LarkmoorUserActionCropBuyTool(int cropId) : SwipeAction
{
    private readonly Sowing _sowing = new(ObjectManager.getMetaById(cropId));

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (target == null)
        {
            _manager.setDefaultAction();
            return;
        }
        if (!_sowing.isAffordable)
        {
            stopTool();
            return;
        }
        start(target, _sowing.crop.pickCursor ?? _sowing.crop.itemName);
    }

    public override bool isAllowedForAction(ObjectBase? obj) => isWithinReach(obj) && Sowing.isPossibleOn(obj) && !_processObjects.Contains(obj!.objectDBID);

    protected override void setSelection(bool highlight, bool selection) => base.setSelection(false, true);

    protected override bool act(ObjectBase obj)
    {
        if (!_sowing.isAffordable)
        {
            stopTool();
            return false;
        }
        obj.playClickAnimation(true, true, true); // first, or its sound would take the place of the seed's
        if (!_sowing.sow((GardenBedBase)obj))
            return false;
        _processObjects.Add(obj.objectDBID);
        setSelection(false, true);
        return true;
    }
}
