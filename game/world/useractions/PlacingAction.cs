namespace larkmoor.world.useractions;

/// <summary>Holds one object over the map: the player drags it by hand and then says what becomes of it.</summary>
public abstract class PlacingAction : LarkmoorUserActionBase
{
    private bool _isRefusedHere;
    private (int x, int y) _seenThroughFor;

    protected bool _isInMove { get; private set; }

    /// <summary>A mouse shows that it can move things.</summary>
    protected bool _isMoveCursorSupported;

    public override bool isInteractWithTooltip => true;

    protected abstract void showTooltip();
    protected abstract void hideTooltip();

    /// <summary>Whether a press on the object takes it along.</summary>
    protected virtual bool mayStartMove() => true;

    /// <summary>The object shows that it is held; where it can't stand, its red says more.</summary>
    protected virtual void onMoved()
    {
        if (!_isRefusedHere)
            target!.highlight(HOVER_COLOR);
        if (_seenThroughFor != (target!.x, target.y))
            showPlace();
    }

    /// <summary>Whoever holds something sees where it will stand, also behind a house.</summary>
    protected void showPlace()
    {
        if (target is not { } obj)
            return;
        _seenThroughFor = (obj.x, obj.y);
        uiOf(obj)?.showThrough();
    }

    public override bool checkPositionForPlace()
    {
        _isRefusedHere = !base.checkPositionForPlace();
        return !_isRefusedHere;
    }

    // ---- only this object counts ----

    protected void prepareWorld(ObjectBase obj)
    {
        _world.controller.addAcceptableObjects([obj]);
        UIContext.staticsTooltips.active = false;
    }

    protected void releaseWorld()
    {
        UIContext.staticsTooltips.active = true;
        _world.controller.resetAcceptableObjects();
    }

    // ---- dragging ----

    protected void startMove()
    {
        if (_isInMove || target is not { } obj || !mayStartMove())
            return;
        _isInMove = true;
        _world.controller.stopSceneDrag();
        letDragField(false);
        onObjectOver(obj);
        hideTooltip();
        _manager.dragDropManager.grab();
        GameContext.framesListener.onUpdate += onMouseMove;
    }

    private void onMouseMove(float seconds)
    {
        if (target == null)
            return;
        if (!GameContext.userInputProvider.isLeftMouseButtonHold)
        {
            stopMove();
            return;
        }
        _manager.dragDropManager.updateDragPosition();
        onMoved();
    }

    protected void stopMove()
    {
        if (!_isInMove)
            return;
        _isInMove = false;
        GameContext.framesListener.onUpdate -= onMouseMove;
        if (_isMoveCursorSupported && (!_world.controller.enabledWorld || _world.controller.objectUnderCursor != target))
            removeCursor();
        showTooltip();
        letDragField(true);
    }

    public override void onMouseDown(Vec3? clickPosition, ObjectBase? obj)
    {
        if (obj != null && obj == target)
            startMove();
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    public override void onMouseUp() => stopMove();

    public override void onMismatchedMouseUp() => stopMove();

    public override void onObjectOver(ObjectBase? obj)
    {
        if (_isMoveCursorSupported && obj == target)
            addActionCursor("move");
    }

    public override void onObjectOut(ObjectBase? obj)
    {
        if (_isMoveCursorSupported && !_isInMove)
            removeCursor();
    }

    protected void refusePlace()
    {
        if (target is { } obj)
            obj.refuse("msgCanNotPutObjectHere");
    }
}
