using engine.core.world.display.render;
using engine.core.world.display.visualEffects;

namespace engine.core.gameobject.objects;

/// <summary>
/// A map object that walks, tile by tile: it stands on the next tile at once, and its view glides there. Its turns and the
/// ends of a walk are in the file beside this one.
/// </summary>
public partial class MobileObjectBase(int typeId) : ObjectBase(typeId)
{
    private const float FADE_TIME = 0.5f;
    private const float FADE_TIME_NEAR_WATER = 0.1f;
    private const int LAST_STEPS = 4;
    private const int SHORTEST_JUMP = 5;

    // What the tweens of a step, of a turn and of a jump are found by. Those of the object itself, which may be leaving the map, go on.
    private readonly object _glide = new();
    private readonly object _turn = new();
    private readonly object _blink = new();

    private List<Point> _path = [];
    private int _currentStep;
    private ZephTween? _step;
    private string? _teleportTimeout;
    private OnMoveCompleteDelegate? _onMoveCompleteHandler;

    /// <summary>The last step of a walk begins.</summary>
    public event Action? onAboutToStop;

    /// <summary>Seconds per tile.</summary>
    public virtual float speed { get; set; } = 0.2f;

    /// <summary>Above 0 it takes time to start, to stop and to turn.</summary>
    public float inertia { get; set; }

    /// <summary>It drives backwards.</summary>
    public bool reverseSpeed { get; set; }
    public bool isCollisionMoving { get; private set; }
    public bool isMoving { get; private set; }

    /// <summary>The tile that was asked for last.</summary>
    public Point destination { get; private set; } = new(-1, -1);

    /// <summary>The tile on which it stands when its walk is over.</summary>
    public Point restingPlace => isMoving && _path.Count > 0 ? _path[^1] : new(x, y);

    /// <summary>It cares for no obstacle.</summary>
    protected bool simplePathFinding { get; set; }

    /// <summary>A way with more tiles is cut short by a jump.</summary>
    public virtual int teleportThreshold => 0;

    public override int merge => MergeType.NONE;
    public override bool hasGrass => false;
    public override bool hasDirt => false;
    public override bool hasShadow => false;

    // It takes the same tiles whichever way it looks.
    public override int fieldWidth => baseWidth;
    public override int fieldHeight => baseHeight;

    private static WorldMap map => GameContext.world.map;

    /// <summary>Who comes from far away is in full colour all the way.</summary>
    public override void showReach()
    {
    }

    // ---- going somewhere ----

    /// <summary>Walks to a tile, or to what stands there. Without a way the callback hears of it at once.</summary>
    public virtual bool moveToPosition(
        int x, int y, OnMoveCompleteDelegate? onComplete = null, bool ignoreObjectAtPosition = false, bool isCollision = false)
    {
        destination = new(x, y);
        isCollisionMoving = isCollision;
        if (!ignoreObjectAtPosition && GameContext.world.getObjectMainAtPosition(x, y) is { } obj && obj != this)
            return moveToTarget(obj, onComplete);
        if (walk(map.pathfinder?.getPath(new(this.x, this.y), destination, simplePathFinding), onComplete, map.isWaterPassable(x, y) ? 0 : FADE_TIME))
            return true;
        onComplete?.Invoke(false, x, y);
        return false;
    }

    /// <summary>Walks to a tile beside an object. Without a way the callback is never called.</summary>
    public virtual bool moveToTarget(ObjectBase target, OnMoveCompleteDelegate? onComplete = null, bool isCollision = false)
    {
        isCollisionMoving = isCollision;
        return walk(map.pathfinder?.getPathToObject(new(x, y), target), onComplete, map.isWaterPassable(x, y) ? FADE_TIME_NEAR_WATER : FADE_TIME);
    }

    private bool walk(List<Point>? path, OnMoveCompleteDelegate? onComplete, float fadeTime)
    {
        if (path is not { Count: > 0 })
        {
            interrupt();
            return false;
        }
        _path = path;
        _onMoveCompleteHandler = onComplete;
        teleport(fadeTime);
        startMoving();
        return true;
    }

    /// <summary>Of a long way it walks the first steps while it fades out, and the last ones while it comes back.</summary>
    private void teleport(float fadeTime)
    {
        TimerHelper.clearTimeout(_teleportTimeout);
        _teleportTimeout = null;
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor || teleportThreshold < SHORTEST_JUMP || _path.Count <= teleportThreshold)
            return;
        ZephTween.killAllOf(_blink);
        ZephTween.to(_blink, tween => alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.linear), fadeTime, appear);
        var ending = _path[^LAST_STEPS..];
        _teleportTimeout = TimerHelper.setTimeout(() => jump(ending), fadeTime, 1);

        void appear() => ZephTween.to(_blink, tween => alpha = tween.getTweenValue(0, 1, ZephTween.EaseType.linear), fadeTime);
    }

    private void jump(List<Point> ending)
    {
        _teleportTimeout = null;
        _path = ending;
        setPosition(ending[0].x, ending[0].y, map.getTotalElevation(ending[0].x, ending[0].y));
        endGlide();
        startMoving();
    }

    // ---- step by step ----

    public virtual void startMoving()
    {
        if (_path.Count == 0 || _path[^1] == new Point(x, y))
        {
            stopMove(true);
            return;
        }
        isMoving = true;
        _currentStep = 0;
        // A step that is under way is ended first.
        if (_step == null)
            moveOneStep();
        animateMove();
        playObjectEffect(VisualEffectNames.MOVE);
    }

    public virtual void moveOneStep()
    {
        // What a frame was longer than the last step belongs to this one, so that steps join without a halt.
        float late = _step == null ? 0 : _step.runningTime - _step.time;
        _step = null;
        if (++_currentStep >= _path.Count)
        {
            stopMove(true);
            return;
        }
        float fromX = view == null ? x : view.x - baseWidth * 0.5f, fromY = view == null ? y : view.z - baseHeight * 0.5f;
        var next = _path[_currentStep];
        map.removeObject(this);
        (x, y, z) = (next.x, next.y, map.getTotalElevation(next.x, next.y));
        float time = speed;
        correctRotation(x, y);
        map.placeObject(this);

        var ease = ZephTween.EaseType.linear;
        if (inertia > 0 && _currentStep <= 1)
        {
            ease = ZephTween.EaseType.easeInQuad;
            time *= inertia * 2;
        }
        else if (inertia > 0 && _currentStep >= _path.Count - 1)
        {
            ease = ZephTween.EaseType.easeOutQuad;
            time *= inertia * 2.3f;
            playSound(model?.meta["sounds"].getTextOrNull("stop"));
            onAboutToStop?.Invoke();
            GameEventManager.instance.dispatchOnMobileObjectStopEvent(this);
        }
        _step = ZephTween.to(
            _glide, tween => putViewBetween(tween.getTweenValue(fromX, next.x, ease), tween.getTweenValue(fromY, next.y, ease)), time, moveOneStep);
        if (late > 0)
            _step.update(late);
    }

    private void putViewBetween(float x, float y)
    {
        view?.setPosition(x + baseWidth * 0.5f, map.getTotalElevation((int)x, (int)y), y + baseHeight * 0.5f);
        objectUI?.updateSelection();
        if (!GameContext.world.controller.camera.zooming) // nothing hangs over the map then
            objectUIMade?.removeThisIfNoUpdates();
    }

    private void endGlide()
    {
        ZephTween.killAllOf(_glide);
        _step = null;
    }

    public virtual void animateStand()
    {
    }

    public virtual void animateMove()
    {
    }
}
