using engine.core.managers.cheats;
using engine.core.ui.managers;
using engine.core.world.camera3d;
using engine.core.world.display.visualEffects;
using engine.core.world.utils;

namespace engine.core.world.useractions;

/// <summary>A tool for the map: what a press, a click and a hover mean while the player holds it. Each is used once.</summary>
public abstract class UserActionBase
{
    protected const uint HOVER_COLOR = 0xA4A4A4C8;
    protected const uint SELECTION_COLOR = 0x2EC397;
    protected const uint REFUSED_COLOR = 0xFF0000;
    protected const uint ALLOWED_COLOR = 0x00FF00;
    private const float OBSTACLE_ALPHA = 0.35f;
    private const float LEAVING_TIME = 0.3f;

    /// <summary>What one tool leaves to the next.</summary>
    private sealed class Hand
    {
        public ObjectBase? over, obstacle;
        public ObjectCollisionInfo? collisions;
        public uint color = HOVER_COLOR;
        public ObjectClickInfo click;
    }

    private readonly Hand _hand = GameRoot.single<Hand>();
    private ObjectBase? _target;

    /// <summary>The zoom that the player had, the one that shows him the target, and the place on the screen that kept still.</summary>
    private (ZoomInfo before, ZoomInfo near, Vec3 place)? _focus;

    protected World _world = null!;
    protected WorldUserActionManager _manager = null!;

    public bool destroyed { get; private set; }

    /// <summary>What the tool works on.</summary>
    public ObjectBase? target
    {
        get => _target;
        set
        {
            _target?.onPositionChanged -= onTargetPositionChanged;
            _target?.onStateChanged -= onTargetStateChanged;
            _target = value;
            _target?.onPositionChanged += onTargetPositionChanged;
            _target?.onStateChanged += onTargetStateChanged;
        }
    }

    protected ObjectBase? _currentOverObject { get => _hand.over; set => _hand.over = value; }
    protected ObjectCollisionInfo? _lastCollisions { get => _hand.collisions; set => _hand.collisions = value; }
    protected uint _lastSelectionColor { get => _hand.color; set => _hand.color = value; }
    public ObjectClickInfo objClickInfo { get => _hand.click; private set => _hand.click = value; }

    // ---- what tools do in their own way ----

    /// <summary>Most tools only work on the player's own farm.</summary>
    public virtual bool enabled => isOwnFarm;

    /// <summary>The HUD shows a way to put the tool away.</summary>
    public virtual bool needShowCancelMovie => false;

    /// <summary>What stands beside that, by its key.</summary>
    public virtual string helpText => "userActionHelpText";
    public virtual bool isInteractWithTooltip => false;

    /// <summary>The tool may switch the camera's drag off and on.</summary>
    public abstract bool canDragField { get; }
    public virtual bool allowMultiTouch => true;

    public virtual bool isAllowedForAction(ObjectBase? obj) => obj != null && enabled;

    /// <summary>The finger that is still down has seen to it already.</summary>
    public virtual bool hasDone(ObjectBase obj) => false;

    protected abstract bool hasCollisions(bool moveAvatar);

    protected virtual bool canSelectObjectOnOver(ObjectBase? obj) => isAllowedForAction(obj);

    public virtual void onMouseDown(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    public virtual void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
        if (clickPosition != null)
            VisualEffectManager.instance.playEffectAtPosition(VisualEffects.CLICK, clickPosition);
    }

    public virtual void onMouseUp()
    {
    }

    public virtual void onMismatchedMouseUp()
    {
    }

    public virtual void onMultitouchEnable()
    {
    }

    /// <summary>The player calls off what he has begun. False when that is nothing.</summary>
    public virtual bool callOff()
    {
        _manager.setDefaultAction();
        return true;
    }

    /// <summary>An object leaves the map, or is told anew. Without the one that it works on the tool has no use.</summary>
    public virtual void letGo(ObjectBase obj)
    {
        if (obj == target && !destroyed)
            _manager.setDefaultAction();
    }

    protected virtual void onTargetPositionChanged(ObjectBase obj)
    {
        if (target != null)
            checkPositionForPlace();
    }

    protected virtual void onTargetStateChanged(ObjectBase obj)
    {
    }

    protected static bool isOwnFarm => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;

    protected static bool isBaseTutorCompleted => GameContext.gameManager.tutorManager.isCompletedBaseTutor;

    // ---- from the first moment to the last ----

    public virtual void init(ObjectBase? target)
    {
        _world = GameContext.world;
        _manager = _world.actionManager;
        this.target = target;
        var events = GameEventManager.instance;
        events.onGameFieldObjectMouseClick += onObjectClickInternal;
        events.onGameFieldObjectMouseDown += onObjectMouseDownInternal;
        events.onGameFieldObjectMouseOver += onObjectOverInternal;
        events.onGameFieldObjectMouseOut += onObjectOutInternal;
        events.onGameFieldMouseUp += onMouseUp;
        events.onGameFieldMismatchedMouseUp += onMismatchedMouseUp;
        events.onGameFieldMultitouchEnable += onMultitouchEnable;
    }

    public virtual void cleanUp()
    {
        if (destroyed)
            return;
        destroyed = true;
        var events = GameEventManager.instance;
        events.onGameFieldObjectMouseClick -= onObjectClickInternal;
        events.onGameFieldObjectMouseDown -= onObjectMouseDownInternal;
        events.onGameFieldObjectMouseOver -= onObjectOverInternal;
        events.onGameFieldObjectMouseOut -= onObjectOutInternal;
        events.onGameFieldMouseUp -= onMouseUp;
        events.onGameFieldMismatchedMouseUp -= onMismatchedMouseUp;
        events.onGameFieldMultitouchEnable -= onMultitouchEnable;
        unSetSelection();
        removeCursor();
        bool isDragged = target is { isInDrag: true };
        target = null;
        if (isDragged)
            _manager.dragDropManager.stopDrag(false);
        clearLastCollisions();
        leaveFocus();
    }

    private void onObjectMouseDownInternal(ObjectBase? obj)
    {
        if (takeClick(obj))
            onMouseDown(objClickInfo.globalColisPos, obj);
    }

    private void onObjectClickInternal(ObjectBase? obj)
    {
        if (takeClick(obj))
            onSceneClick(objClickInfo.globalColisPos, obj);
    }

    // What is fading away is no longer there for the player.
    private bool takeClick(ObjectBase? obj)
    {
        if (obj is { inProcessRemoving: true })
            return false;
        objClickInfo = new ObjectClickInfo(obj, obj?.mouseInfo?.globalColisPos ?? ObjectMouseInfo.lastGlobalColisPos);
        return true;
    }

    private void onObjectOverInternal(ObjectBase? obj) => onObjectOver(obj);

    private void onObjectOutInternal(ObjectBase? obj) => onObjectOut(obj);

    // ---- hover ----

    public virtual void onObjectOver(ObjectBase? obj)
    {
        if (_currentOverObject == obj)
            return;
        if (_currentOverObject != null)
            onObjectOut(_currentOverObject);
        if (!canSelectObjectOnOver(obj))
            return;
        _currentOverObject = obj;
        _lastSelectionColor = HOVER_COLOR;
        setSelection(true, false);
    }

    public virtual void onObjectOut(ObjectBase? obj) => unSetSelection();

    protected virtual void setSelection(bool highlight, bool selection)
    {
        if (_currentOverObject is not { } over)
            return;
        if (highlight)
            over.highlight(_lastSelectionColor);
        if (selection && isBaseTutorCompleted)
            over.objectUI?.showSelection(SELECTION_COLOR);
        clearObstaclFilters();
        if (over.mouseInfo?.obstacle is not { } obstacle)
            return;
        _hand.obstacle = obstacle;
        obstacle.model?.view.alpha = OBSTACLE_ALPHA;
    }

    protected virtual void unSetSelection()
    {
        if (_currentOverObject is { } over)
        {
            over.clearHighlight(_lastSelectionColor);
            if (isBaseTutorCompleted)
                over.objectUI?.hideSelection();
            _currentOverObject = null;
        }
        clearObstaclFilters();
    }

    protected void setSelectionFor(ObjectBase obj, bool highlight, bool selection) => instead(obj, () => setSelection(highlight, selection));

    protected void unSetSelectionFor(ObjectBase obj) => instead(obj, unSetSelection);

    private void instead(ObjectBase obj, Action action)
    {
        var over = _currentOverObject;
        _currentOverObject = obj;
        action();
        _currentOverObject = over;
    }

    /// <summary>What stood before the hovered object is solid again.</summary>
    protected void clearObstaclFilters()
    {
        var obstacle = _hand.obstacle;
        _hand.obstacle = null;
        obstacle?.clearFilters();
    }

    // ---- placing ----

    /// <summary>Whether the target may stay where it is; the colours tell the player.</summary>
    public virtual bool checkPositionForPlace()
    {
        if (hasCollisions(true))
            return false;
        if (_world.map.canPlaceObject(target))
            return true;
        if (target != null)
            paintRefused(target);
        return false;
    }

    /// <summary>Its red takes the place of what the hand had coloured it with.</summary>
    protected static void paintRefused(ObjectBase obj)
    {
        obj.clearHighlight(HOVER_COLOR);
        obj.highlight(REFUSED_COLOR);
        obj.objectUI?.showSelection(REFUSED_COLOR);
    }

    protected void clearLastCollisions()
    {
        foreach (var obj in _lastCollisions?.collisions ?? [])
        {
            obj.clearFilters();
            obj.objectUI?.hideSelection();
        }
        _lastCollisions = null;
    }

    // ---- the camera ----

    /// <summary>Turns the camera to the target. A camera that is busy, and one that must not move, counts as arrived.</summary>
    protected void focusCameraOnTarget(Action onCompleted, Action? onCanceled, float focusTime)
    {
        var controller = _world.controller;
        var camera = controller.camera;
        controller.stopSceneDrag();
        if (!isBaseTutorCompleted || CheatManager.isMakingMaps || camera.zooming)
        {
            onCompleted();
            return;
        }
        var (before, place) = (camera.curCameraInfo.currentZoomInfo!, target?.view?.getScreenCoords() ?? camera.getScreenCenterPosition());
        camera.focusCameraOnObject(target, focusTime, onCompleted, onCanceled, CameraDragStrategy.IgnoreDrag);
        _focus = (before, camera.curCameraInfo.currentZoomInfo!, place);
    }

    /// <summary>What the player had before the tool brought the camera near; none when it didn't, or when he has chosen another one since.</summary>
    public ZoomInfo? zoomBefore => _focus is { } focus && focus.near == _world.controller.camera.curCameraInfo.currentZoomInfo ? focus.before : null;

    /// <summary>Gives the player back the view that he had, unless he has chosen another one since, or a scene holds the camera.</summary>
    private void leaveFocus()
    {
        var camera = _world.controller.camera;
        if (_focus is { } focus && focus.near == camera.curCameraInfo.currentZoomInfo && focus.before != focus.near && canDragField)
        {
            _world.controller.haltCamera();
            camera.zoomTo(focus.before, focus.place, LEAVING_TIME, CameraDragStrategy.AllowDrag);
        }
        _focus = null;
    }

    // ---- cursor ----

    protected static void addActionCursor(string? name, float offsetX = 0, float offsetY = 0) =>
        CursorManager.instance.setActionCursor(name, offsetX, offsetY);

    /// <summary>Beside the finger, where the hand doesn't hide it.</summary>
    protected static void addActionCursorRelativeScreen(string? name)
    {
        const float BESIDE = 25;
        if (!GameContext.userInputProvider.isTouchSupported)
        {
            addActionCursor(name);
            return;
        }
        var at = ScreenHelper.cursorPosition;
        bool toTheRight = !ScreenHelper.isOnScreen(at) || ScreenHelper.isInLeftScreenPart(at.x);
        addActionCursor(name, toTheRight ? BESIDE : -BESIDE, BESIDE);
    }

    protected static void removeCursor() => addActionCursor(null);
}
