/*
 * Places copies of one prototype, the ghost, until no further copy may follow. init shows the
 * ghost and starts dragging it, each click checks first the means and then the position before a
 * copy is dropped and enqueued, and cleanUp takes the ghost out of the scene. Returning to the
 * default action ends the tool.
 */
namespace larkmoor.world.useractions;

/// <summary>The prototype follows the pointer, and every tap places a copy.</summary>
public class LarkmoorUserActionBuy : LarkmoorUserActionBase
{
    public override bool needShowCancelMovie => isBaseTutorCompleted;

    public override void init(ObjectBase? target)
    {
        base.init(target);
        if (this.target is not { isPseudo: false } ghost)
        {
            _manager.setDefaultAction();
            return;
        }
        ghost.objectDBID = 0;
        if (ghost.view is { } view)
            _world.addViewToField(view);
        ghost.active = true;
        ghost.load3dModel();
        ghost.setRotation(0);
        ghost.setPosition(-1, -1, -1, true);
        _manager.dragDropManager.startDrag(ghost, 0, true, true, true, true);
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        if (target is not { } ghost)
            return;
        if (!shop.isEnoughToBuy(ghost.meta, Command.CREATE, true, 0, 1))
        {
            _manager.setDefaultAction();
            return;
        }
        if (!checkPositionForPlace())
        {
            ghost.refuse("msgCanNotPutObjectHere");
            return;
        }
        var meta = ghost.meta;
        // Asked before the copy is enqueued, because it decides which command is sent.
        bool isInShed = shop.isFreeAfford(meta);
        // Without multiBuy one copy is the end. A bought copy is also the last when it reaches the
        // limit, when the price wouldn't hold, or when a dependency is unmet; a copy from the shed
        // skips these checks.
        bool isLast = !meta.multiBuy
            || (!isInShed && (PurchaseLimits.isReachedWithNext(meta) || !PurchaseLimits.keepsItsPrice(meta, Command.CREATE)
                || (meta.dependencyObjectType != 0 && !shop.getDependencyObjectStatus(meta))));
        var copy = ObjectCopies.drop(ghost, static _ => { });
        ObjectCopies.enqueue(isInShed ? Command.RECEIVE_ITEM_FROM_SHED : Command.CREATE, copy);
        // The shed is asked again after enqueuing: once it has no more, the next copy would have
        // to be paid for, so the tool ends.
        if (isLast || (isInShed && !shop.isFreeAfford(meta)))
            _manager.setDefaultAction();
    }

    public override void cleanUp()
    {
        if (destroyed)
            return;
        // Held here so that the steps after base.cleanUp don't depend on target still being set.
        var ghost = target;
        base.cleanUp();
        if (ghost == null)
            return;
        ghost.setPosition(-1, -1, -1, true);
        if (ghost.view is { } view)
            _world.removeViewFromField(view);
        ghost.active = false;
    }
}
