namespace larkmoor.world.useractions;

/// <summary>Seed from the shop in the player's hand, until he taps something else or runs out of money.</summary>
public class LarkmoorUserActionSeedBuy : LarkmoorUserActionBase
{
    private readonly HashSet<int> _processObjects = [];
    private Sowing _sowing = null!;

    /// <summary>The press goes over the field and plants wherever it comes.</summary>
    private bool multyToolEnabled;

    public override bool needShowCancelMovie => true;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (target == null)
        {
            _manager.setDefaultAction();
            return;
        }
        _sowing = new(target.meta);
        addActionCursor(target.meta.pickCursor);
    }

    public override bool isAllowedForAction(ObjectBase? obj) => isOwnFarm && Sowing.isPossibleOn(obj) && !_processObjects.Contains(obj!.objectDBID);

    protected override void setSelection(bool highlight, bool selection) => base.setSelection(false, true);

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
        // A swipe that ends beside the beds is no tap there.
        if (!multyToolEnabled)
            processSeedObject();
        multyToolEnabled = false;
    }

    private void processSeedObject()
    {
        if (_currentOverObject is not GardenBedBase bed || !_sowing.isAffordable)
            _manager.setDefaultAction();
        else if (isAllowedForAction(bed) && _sowing.sow(bed))
            _processObjects.Add(bed.objectDBID);
    }
}
