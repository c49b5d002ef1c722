namespace engine.core.gameobject.objects;

/// <summary>Which way it looks, and how a walk ends.</summary>
public partial class MobileObjectBase
{
    private const float TURN_TIME = 0.3f;
    private const float FOLLOW_TIME = 0.12f;

    private readonly object _follow = new();

    /// <summary>At no angle models look along the map's x axis.</summary>
    protected virtual float rotationCorrection => -90;

    public override int selectionRotation => (int)getRotationY();

    public override void setRotation(int degrees) => setRotationUnsafe(degrees);

    public virtual void correctRotation(float x, float y)
    {
        ZephTween.killAllOf(_turn);
        if (view == null)
            return;
        float heading = MathF.Atan2(x - (view.x - baseWidth * 0.5f), y - (view.z - baseHeight * 0.5f)) * 180 / MathF.PI
            + rotationCorrection - (reverseSpeed ? 180 : 0);
        if (inertia <= 0)
        {
            turnWithBody(() => setRotationUnsafe((int)heading));
            return;
        }
        float start = getRotationY(), end = start + shortest(heading - start);
        ZephTween.to(_turn, tween => setRotationUnsafe((int)tween.getTweenValue(start, end, ZephTween.EaseType.linear)), TURN_TIME);
    }

    /// <summary>The object looks there at once, and the body that one sees comes after.</summary>
    private void turnWithBody(Action turn)
    {
        float before = view!.rotationY;
        turn();
        if (model?.view is not { } body)
            return;
        float behind = shortest(before + body.rotationY - view.rotationY);
        body.rotationY = behind;
        ZephTween.killAllOf(_follow);
        ZephTween.to(_follow, tween =>
        {
            if (!body.destroyed) // by now it may have another one
                body.rotationY = tween.getTweenValue(behind, 0, ZephTween.EaseType.easeOutQuad);
        }, FOLLOW_TIME);
    }

    /// <summary>The same turn, by half a circle at most.</summary>
    private static float shortest(float degrees) => MathF.IEEERemainder(degrees, 360);

    /// <summary>Turns the view alone; on the map it stands as before.</summary>
    public void lookAtTarget(ObjectBase? target)
    {
        if (target?.view != null)
            lookAt(target.view.getWorldPosition());
    }

    protected void lookAt(Vec3 point)
    {
        var (x, _, z) = point;
        var (centerX, _, centerZ) = center3d;
        if (view == null || (x.isRoundEqual(centerX) && z.isRoundEqual(centerZ)))
            return;
        // Upright, however high the other one stands.
        turnWithBody(() =>
        {
            view.lookAt(new Vec3(x, view.getWorldPosition().y, z));
            var (pitch, heading, roll) = view.getEulerRotation();
            view.setRotation(pitch, heading + rotationCorrection, roll);
        });
    }

    public void lookAtPosition(float x, float y)
    {
        var (centerX, _, centerZ) = center3d;
        if (!x.isRoundEqual(centerX) || !y.isRoundEqual(centerZ))
            correctRotation(x, y);
    }

    // ---- the end of a walk ----

    /// <summary>Ends the walk here and now.</summary>
    public virtual void stopMove(bool success = false)
    {
        clearJump();
        objectUI?.updateSelection();
        isMoving = false;
        endGlide();
        ZephTween.killAllOf(_turn);
        animateStand();
        onMoveComplete(success);
    }

    /// <summary>Ends the walk after the step in progress.</summary>
    public virtual void stop()
    {
        if (isMoving)
            interrupt();
        else
            animateStand();
    }

    private void interrupt()
    {
        if (!isMoving)
            return;
        isMoving = false;
        _path = [];
        clearJump();
        onMoveComplete(false);
    }

    /// <summary>Ends the walk at once, on the tile that was being entered.</summary>
    public virtual void forceStop()
    {
        endGlide();
        ZephTween.killAllOf(_turn);
        clearJump();
        _path = [];
        isMoving = false;
        if (destroyed)
            return;
        setPosition(x, y, map.getTotalElevation(x, y), true);
        onMoveComplete(false);
        animateStand();
    }

    private void clearJump()
    {
        TimerHelper.clearTimeout(_teleportTimeout);
        _teleportTimeout = null;
    }

    private void onMoveComplete(bool success)
    {
        var handler = _onMoveCompleteHandler;
        _onMoveCompleteHandler = null;
        handler?.Invoke(success, x, y);
    }
}
