/*
 * Moves or turns objects one after another by clicks. The inherited target is the state: null
 * means the hand is empty and a click lifts, otherwise a click tries to put down what is held.
 * liftUp saves the position and starts the drag, putDown enqueues a move only if something
 * changed, and cleanUp puts back whatever is still held.
 */
using engine.core.world.display.visualEffects;

namespace larkmoor.world.useractions;

/// <summary>A tap lifts an object, the next tap puts it down. The other kind turns it as well.</summary>
public class LarkmoorUserActionMove(bool rotate) : LarkmoorUserActionBase
{
    private readonly bool _rotateAction = rotate;
    private VisualEffectBase? _liftEffect;

    public override bool needShowCancelMovie => true;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        // A null target passes: the tool then starts with an empty hand.
        if (this.target is { canMove: false })
        {
            _manager.setDefaultAction();
            return;
        }
        addActionCursor(_rotateAction ? "rotate" : "move");
        if (this.target is { } obj)
            liftUp(obj);
    }

    public override bool isAllowedForAction(ObjectBase? obj) => obj != null && (_rotateAction ? obj.canBeRotatedByTool : obj.canBeMovedByTool);

    protected override void setSelection(bool highlight, bool selection) => base.setSelection(true, true);

    public override void onObjectOver(ObjectBase? obj)
    {
        // While something is held, what the pointer crosses isn't marked.
        if (target == null)
            base.onObjectOver(obj);
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        if (target is { } held)
            putDown(held);
        else if (isAllowedForAction(obj))
            liftUp(obj!);
        else if (obj != null)
            obj.refuse(_rotateAction ? "msgCantRotateObject" : "msgCantMoveObject");
    }

    private void liftUp(ObjectBase obj)
    {
        target = obj;
        // Saved before the turn below, so that resetObject goes back to how it stood before.
        obj.savePositionState();
        if (_rotateAction)
            obj.rotate("");
        obj.highlight(HOVER_COLOR);
        _manager.dragDropManager.startDrag(obj, 0, true, true, true, true);
        if (obj is not AnimalBase)
            _liftEffect = VisualEffects.FALLING_DIRT;
        VisualEffectManager.instance.playEffectAtObject(_liftEffect, obj, null, true);
        UIContext.tooltips.active = false;
    }

    private void putDown(ObjectBase obj)
    {
        // On a refusal target stays set, so the object remains in hand and the next click tries
        // again.
        if (!checkPositionForPlace())
        {
            obj.refuse("msgCanNotPutObjectHere");
            return;
        }
        VisualEffectManager.instance.removeEffectFromObject(_liftEffect, obj);
        if (obj.hasPositionChanged)
        {
            obj.clearHighlight(HOVER_COLOR);
            MoveCommand.enqueue(obj);
            _manager.dragDropManager.stopDrag(true, () =>
            {
                // Runs as stopDrag's callback rather than here, as the move command is enqueued
                // without waiting for it.
                GameContext.sound?.playSound(obj.soundPut);
                obj.updateStatus();
            });
        }
        else
        {
            _manager.dragDropManager.stopDrag(false);
            resetObject(obj);
        }
        // The tool stays on; with the hand empty, the next click lifts again and cleanUp has
        // nothing to put back.
        target = null;
        UIContext.tooltips.active = true;
    }

    private void resetObject(ObjectBase obj)
    {
        obj.restorePositionState();
        obj.clearHighlight(HOVER_COLOR);
        obj.clearFilters();
        obj.moved = false;
        _world.updateLayers(false, obj);
        UIContext.tooltips.active = true;
    }

    public override void cleanUp()
    {
        if (destroyed)
            return;
        // Kept aside so that putting it back doesn't depend on what the base class does with
        // target.
        var held = target;
        base.cleanUp();
        if (held == null)
            return;
        VisualEffectManager.instance.removeEffectFromObject(_liftEffect, held);
        resetObject(held);
    }
}
