/*
 * Applies one given action to objects that match the first in class and state. init copies from
 * the first object what counts as a match and whether the tool may spread to others or repeat on
 * one, and start sets the swipe going. isAllowedForAction then filters by these, and act runs the
 * action and notes the object in _processObjects.
 */
namespace larkmoor.world.useractions;

/// <summary>Does one thing to every object of a kind that the finger passes.</summary>
public class LarkmoorUserActionMultiToolBase(string cursorName, Action<ObjectBase> onObjectOverAction) : SwipeAction
{
    private readonly Action<ObjectBase> _onObjectOverAction = onObjectOverAction;
    private readonly string _cursorName = cursorName;
    /// <summary>
    /// Read once from the first object, so when the action changes an object's state, that object
    /// no longer matches.
    /// </summary>
    private int _initialObjectState;
    private string? _initialObjectSuperClass;
    private bool _allowApplyToSimilarObjects;
    private bool _allowMultiSelectSameObject;

    public override bool isInteractWithTooltip => true;

    /// <summary>A second finger would take the map along.</summary>
    public override bool allowMultiTouch => false;

    public override void init(ObjectBase? target)
    {
        // The base gets null even when there is a target; the object goes to start below instead.
        base.init(null);
        if (target == null)
        {
            _manager.setDefaultAction();
            return;
        }
        (_initialObjectState, _initialObjectSuperClass) = (target.state, target.meta.superClass);
        _allowApplyToSimilarObjects = target.allowMultiToolApplyToSimilarObjects;
        _allowMultiSelectSameObject = target.allowMultiToolApplyToMeMultipleTimes;
        start(target, _cursorName);
        if (target.useSingleModeMultiTool)
        {
            uiOf(target)?.showIconsTooltip(this);
            if (canDragField)
                _world.controller.addAcceptableObjects([target]);
        }
    }

    /// <summary>It passes over what a helper is at, unless it began there.</summary>
    public override bool isAllowedForAction(ObjectBase? obj) =>
        isWithinReach(obj) && obj!.meta.superClass == _initialObjectSuperClass && obj.state == _initialObjectState
        && GameSettings.instance.multibuyEnabled && !_processObjects.Contains(obj.objectDBID)
        && (obj == _initialObject || (_allowApplyToSimilarObjects && obj is not WildObjectBase { isBeingRemovedByFactory: not null }));

    protected override bool act(ObjectBase obj)
    {
        // Noted before the action runs, so the object is already refused if the action leads back
        // to isAllowedForAction.
        if (!_allowMultiSelectSameObject)
            _processObjects.Add(obj.objectDBID);
        setSelection(true, true);
        obj.playClickAnimation(true, true, true);
        _onObjectOverAction(obj);
        return true;
    }

    protected override void restoreWorldState()
    {
        base.restoreWorldState();
        if (_initialObject is not { } first)
            return;
        if (first.useSingleModeMultiTool)
        {
            uiOf(first)?.hideIconsTooltip();
            // Counterpart of addAcceptableObjects in init, under the same two conditions.
            if (canDragField)
                _world.controller.resetAcceptableObjects();
        }
        if (_allowMultiSelectSameObject && !_allowApplyToSimilarObjects)
            first.clearFilters();
    }
}
