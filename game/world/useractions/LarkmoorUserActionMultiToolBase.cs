using engine.core;
using engine.core.gameobject.core;
using engine.core.utils;

namespace larkmoor.world.useractions;

/// <summary>Does one thing to every object of a kind that the finger passes, from the choice of the action until the finger is lifted.</summary>
public class LarkmoorUserActionMultiToolBase(string cursorName, Action<ObjectBase> onObjectOverAction) : LarkmoorUserActionBase
{
    private readonly HashSet<int> _processObjects = [];
    private readonly Action<ObjectBase> _onObjectOverAction = onObjectOverAction;
    private readonly string _cursorName = cursorName;
    private ObjectBase _initialObject = null!;
    private int _initialObjectState;
    private string? _initialObjectSuperClass;
    private bool _allowApplyToSimilarObjects;
    private bool _allowMultiSelectSameObject;
    private bool _wasExecutedOnce;
    private bool _wasStopped;

    public override bool isInteractWithTooltip => true;

    /// <summary>A second finger would take the map along.</summary>
    public override bool allowMultiTouch => false;

    public override void init(ObjectBase? target)
    {
        base.init(null);
        if (target == null)
        {
            _manager.setDefaultAction();
            return;
        }
        _initialObject = target;
        (_initialObjectState, _initialObjectSuperClass) = (target.state, target.meta.superClass);
        _allowApplyToSimilarObjects = target.allowMultiToolApplyToSimilarObjects;
        _allowMultiSelectSameObject = target.allowMultiToolApplyToMeMultipleTimes;
        letDragField(false);
        addActionCursorRelativeScreen(_cursorName);
        _world.controller.allowMouseOverOut = true;
        setSelectionFor(target, false, true);
        if (target.useSingleModeMultiTool)
        {
            uiOf(target)?.showIconsTooltip(this);
            if (canDragField)
                _world.controller.addAcceptableObjects([target]);
        }
        executeMultiToolAction(_currentOverObject);
    }

    public override bool isAllowedForAction(ObjectBase? obj) =>
        isWithinReach(obj) && obj!.meta.superClass == _initialObjectSuperClass && obj.state == _initialObjectState
        && GameSettings.instance.multibuyEnabled && !_processObjects.Contains(obj.objectDBID)
        && (_allowApplyToSimilarObjects || obj == _initialObject);

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        executeMultiToolAction(_currentOverObject);
    }

    public void executeMultiToolAction(ObjectBase? obj)
    {
        if (obj == null || _wasStopped || !isAllowedForAction(obj))
            return;
        if (!_allowMultiSelectSameObject)
            _processObjects.Add(obj.objectDBID);
        if (!_wasExecutedOnce && obj != _initialObject)
            unSetSelectionFor(_initialObject);
        setSelection(true, true);
        obj.playClickAnimation(true, true, true);
        _onObjectOverAction(obj);
        _wasExecutedOnce = true;
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    public override void onMouseUp()
    {
        if (!_wasExecutedOnce)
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
        if (_initialObject == null)
            return;
        if (_initialObject.useSingleModeMultiTool)
        {
            uiOf(_initialObject)?.hideIconsTooltip();
            if (canDragField)
                _world.controller.resetAcceptableObjects();
        }
        if (_allowMultiSelectSameObject && !_allowApplyToSimilarObjects)
            _initialObject.clearFilters();
        letDragField(true);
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
