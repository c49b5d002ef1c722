/*
 * Turns a long press on an allowed object into the move tool, in two waits. onMouseDown starts the
 * timer for the first; onShowHoldTooltip puts up the hold tooltip and hands it onShowMoveTool as
 * the callback for the second. Release, a second finger or a map drag goes through abortHoldState.
 * The steps share the held object, which is null while no hold tooltip is pending.
 */
namespace larkmoor.world.useractions;

/// <summary>A press that lasts lifts the object.</summary>
public partial class LarkmoorUserActionSmart
{
    /// <summary>Seconds until the player sees that holding does something.</summary>
    public const float HOLD_TIME_BEFORE_SHOW_HOLD_TOOLTIP = 0.25f;

    /// <summary>And from then until it is done.</summary>
    public const float HOLD_TIME_BEFORE_ENABLE_MOVE_TOOL = 0.2f;

    private GameFrameTimer? _holdTooltipTimer;
    private bool _isHoldActive;
    /// <summary>
    /// Stays true after a broken or refused hold until the next press clears it.
    /// </summary>
    private bool _isHoldCanceled;

    private ObjectBase? _lastHoldTooltipObjectBase { get => _clicks.held; set => _clicks.held = value; }

    public override void onMouseDown(Vec3? clickPosition, ObjectBase? obj)
    {
        if (_lastObjectBaseWithTooltip is { } last && last != obj && lastGameObjectWithTooltipUI?.isClickTooltipDisplayed == true)
            unSetSelectionFor(last);
        _currentOverObject = obj;
        _isHoldCanceled = false;
        // LarkmoorUserFriendAction allows no object, so a guest's press ends here.
        if (!isAllowedForAction(obj) || uiOf(obj)?.isClickTooltipDisplayed == true || GameContext.gameManager.tutorManager.tutorIsActive)
            return;
        _holdTooltipTimer?.start();
        _isHoldActive = true;
    }

    public override void onMouseUp()
    {
        if (_isHoldActive)
            abortHoldState();
    }

    /// <summary>Two fingers zoom.</summary>
    public override void onMultitouchEnable() => abortHoldState();

    public void abortHoldState()
    {
        _isHoldActive = false;
        _holdTooltipTimer?.reset();
        // Before the tooltip there is nothing to hide, and _isHoldCanceled stays false. After it,
        // the flag and the emptied object both stop a late onShowMoveTool.
        if (_lastHoldTooltipObjectBase is not { } held)
            return;
        _isHoldCanceled = true;
        uiOf(held)?.hideHoldTooltip();
        _lastHoldTooltipObjectBase = null;
    }

    private void onDragStarted()
    {
        // The hand moves the map now, not what lay under it.
        abortHoldState();
        undoPreviousClickObjectSelection();
        _objectPopup.unSubscribe();
    }

    private void onShowHoldTooltip()
    {
        _objectPopup.unSubscribe();
        _holdTooltipTimer?.reset();
        if (lastGameObjectWithTooltipUI is { } overlay)
            hideChoices(overlay);
        uiOf(_currentOverObject)?.showHoldTooltip(this, HOLD_TIME_BEFORE_ENABLE_MOVE_TOOL, onShowMoveTool);
        // _currentOverObject may change during the second wait, so the object that got the tooltip
        // is kept apart.
        _lastHoldTooltipObjectBase = _currentOverObject;
    }

    private void onShowMoveTool()
    {
        if (_isHoldCanceled || _lastHoldTooltipObjectBase is not { } held)
            return;
        uiOf(held)?.hideHoldTooltip();
        // One ability is enough: an object that can only be sold still gets the move tool.
        if (held.canBeMovedByTool || held.canBeRotatedByTool || held.canBeSendToShedByTool || held.canSell)
        {
            unSetSelectionFor(held);
            LarkmoorWorldUserActionManager.instance.setMoveToolAction(held);
        }
        else
        {
            held.refuse("msgCantMoveObject");
            _isHoldCanceled = true;
        }
        _lastHoldTooltipObjectBase = null;
    }
}
