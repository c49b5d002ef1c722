/*
 * Handles a single object with a panel of buttons over it. init saves the position and moves the
 * camera, and setupTool then starts the drag and shows the panel. Moving or turning sets
 * _isPositionUnsaved, and accepting a changed position enqueues the move and clears it. When the
 * tool ends, restoreWorldState undoes what is still unsaved, so cancelling needs no code of its
 * own.
 */
using engine.core.world.display.visualEffects;

namespace larkmoor.world.useractions;

/// <summary>An object that was held: the player carries it elsewhere, turns it, sells it or puts it into the shed.</summary>
public class LarkmoorUserActionMoveTool : PlacingAction
{
    private const float FOCUS_TIME = 0.1f;

    private VisualEffectBase? _liftEffect;
    private bool _isPositionUnsaved;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (this.target is not { } obj)
            return;
        prepareWorld(obj);
        obj.savePositionState();
        _liftEffect = obj is AnimalBase ? null : VisualEffects.FALLING_DIRT;
        _isMoveCursorSupported = !GameContext.userInputProvider.isTouchSupported && obj.canBeMovedByTool;
        focusCameraOnTarget(setupTool, stopTool, FOCUS_TIME);
    }

    private void setupTool()
    {
        // Called back from the camera move, by which time the tool may have ended or lost its
        // object.
        if (target is not { } obj || destroyed)
            return;
        onObjectOver(obj);
        obj.highlight(HOVER_COLOR);
        bool isMovable = obj.canBeMovedByTool;
        if (isMovable)
        {
            VisualEffectManager.instance.playEffectAtObject(_liftEffect, obj, null, true);
            _manager.dragDropManager.startDrag(obj, 0, true, false, true, true);
        }
        showTooltip();
        // Comes after showTooltip; an object that can't be moved gets the panel alone, and can
        // still be turned, sold or stored if those allow it.
        if (isMovable)
            startMove();
    }

    protected override bool mayStartMove()
    {
        // The drag is only started for movable objects, so for the others this comparison fails
        // and the player is told why.
        if (_manager.dragDropManager.dragObject == target)
            return true;
        target!.refuse("msgCantMoveObject");
        return false;
    }

    protected override void onMoved()
    {
        base.onMoved();
        _isPositionUnsaved = true;
    }

    protected override void showTooltip()
    {
        showPlace();
        uiOf(target)?.showMoveTooltip(this, trySendToShed, rotateObject, onAcceptAction, stopTool, trySellObject);
    }

    protected override void hideTooltip() => uiOf(target)?.hideMoveTooltip();

    // ---- what the buttons over it do ----

    private void rotateObject()
    {
        if (target is not { } obj)
            return;
        obj.rotate("");
        // Without this, undoMove would return early and leave a cancelled turn in place.
        _isPositionUnsaved = true;
    }

    private void onAcceptAction()
    {
        if (target is not { } obj)
            return;
        // An unchanged object skips the place check and the command, and the tool just ends.
        if (obj.hasPositionChanged)
        {
            if (!checkPositionForPlace())
            {
                refusePlace();
                return;
            }
            _manager.dragDropManager.stopDrag(true, () =>
            {
                GameContext.sound?.playSound(obj.soundPut);
                obj.updateStatus();
            });
            obj.clearHighlight(HOVER_COLOR);
            unSetSelectionFor(obj);
            removeLiftEffect(obj);
            MoveCommand.enqueue(obj);
            // Has to be cleared before stopTool, or undoMove would take the accepted move back.
            _isPositionUnsaved = false;
        }
        stopTool();
    }

    private void trySellObject()
    {
        if (target is { } obj)
            askToSell(obj);
    }

    private void trySendToShed()
    {
        if (target is { } obj)
            askToStore(obj);
    }

    // ---- as before ----

    protected override void restoreWorldState()
    {
        if (target is not { } obj)
            return;
        stopMove();
        undoMove(obj);
        hideTooltip();
        uiOf(obj)?.endShowingThrough();
        releaseWorld();
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }

    private void undoMove(ObjectBase obj)
    {
        // The drag may have been stopped by accepting, or never begun.
        if (obj.isInDrag)
            _manager.dragDropManager.stopDrag(false);
        removeLiftEffect(obj);
        obj.clearHighlight(HOVER_COLOR);
        // From here on only a move or turn that wasn't accepted is undone; the effect and
        // highlight above go in either case.
        if (!_isPositionUnsaved)
            return;
        if (obj.hasPositionChanged)
            obj.restorePositionState();
        unSetSelectionFor(obj);
        obj.moved = false;
        obj.clearFilters();
        _world.updateLayers(false, obj);
    }

    private void removeLiftEffect(ObjectBase obj) => VisualEffectManager.instance.removeEffectFromObject(_liftEffect, obj);
}
