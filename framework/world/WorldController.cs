using engine.core.world.camera3d;
using engine.core.world.useractions;

namespace engine.core.world;

/// <summary>
/// Turns pointer, fingers and wheel into what happens on the map: hover, press, click, drag, zoom. What a click does is
/// the tool's business; the controller only tells it, one frame after the input.
/// </summary>
public abstract partial class WorldController
{
    public const string MOUSE_TRACKING_PLANE_NAME = "mouseTrack";

    /// <summary>Milliseconds in which clicks after scrolling the page around the game are taken for part of it.</summary>
    private const long WHEEL_ECHO = 300;

    /// <summary>Pixels. A mouse that jumps further is looked at once it rests.</summary>
    private const float JUMP = 90;
    private const float JUMP_DELAY = 0.05f;

    /// <summary>What comes under a pointer that rests over nothing is noticed within this time. To look takes longer than all else in a quiet frame.</summary>
    private const float REST = 0.1f;

    /// <summary>With the tool that they were meant for: one that ends in a press leaves nothing of it to the next.</summary>
    private readonly Queue<(ObjectBase? obj, UserActionBase? tool)> _savedObjectMouseDown = [], _savedObjectClicks = [];
    private readonly Dictionary<string, int> _disables = [];
    private List<ObjectBase>? _clicksAcceptableObjects;
    private ObjectBase? _currentObjectUnderPoint;
    private (int x, int y) _currentMousePos;
    private (float x, float y, float z) _checkedFrom;
    private float _sinceCheck;
    private string? _checkForMouseObjectTimeoutId;
    private string? _lastDisables;
    private int _disabledWorldCounter;
    private bool _enabledWheel;
    private bool _allowMouseOverOut;
    private bool _enableMouseOverOut;
    private bool _isMouseDown;

    protected World _world = null!;

    public ICameraManager camera { get; private set; } = null!;
    public bool enabledWorld { get; private set; } = true;

    /// <summary>Who switched the input off, for the log.</summary>
    public string? lastDisabledBy => _lastDisables;

    protected static IUserInputProvider input => GameContext.userInputProvider;
    private static GameEventManager events => GameEventManager.instance;
    private static bool isCameraFixed => GameContext.gameManager?.cheatManager?.fixCameraMode == true;

    // ---- what differs between flat and deep worlds ----

    protected abstract ICameraManager makeCamera();
    public abstract IZephObject createMouseTrackingPlane(string name, float width, float height);
    protected abstract void layMainTrackingPlane(IZephObject plane);

    // ---- from the first moment ----

    public void init(World world)
    {
        _world = world;
        camera = makeCamera();
        layMainTrackingPlane(createMouseTrackingPlane(MOUSE_TRACKING_PLANE_NAME, trackingPlaneSize, trackingPlaneSize));
        enabledWheel = true;
        setEnabledWorld(false, "defaultInit");
        GameContext.framesListener.onUpdate += dispatchSavedMouseClicks;
    }

    protected abstract float trackingPlaneSize { get; }

    /// <summary>Input runs when it was switched on as often as off, by whomever.</summary>
    public virtual void setEnabledWorld(bool value, string key)
    {
        _disables[key] = _disables.GetValueOrDefault(key) + (value ? -1 : 1);
        _disabledWorldCounter += value ? -1 : 1;
        if (value)
        {
            if (_disabledWorldCounter <= 0 && !enabledWorld)
                switchOn();
            return;
        }
        _lastDisables = key;
        if (_disabledWorldCounter <= 1 && enabledWorld)
            switchOff();
    }

    private void switchOn()
    {
        enabledWorld = true;
        _currentMousePos = (input.mousePositionX, input.mousePositionY);
        if (allowMouseOverOut)
            checkCurrentMouseOverObject();
        GameContext.framesListener.onUpdate += onUserInputListener;
        enableMouseOverOut = true;
        // A quick click on a button over the map was over before the map could hear of it. What it started ends with it.
        if (!input.isLeftMouseButtonHold)
            events.dispatchOnGameFieldMismatchedMouseUp();
    }

    private void switchOff()
    {
        GameContext.framesListener.onUpdate -= onUserInputListener;
        clearDelayedCheck();
        objectUnderCursor = null;
        if (isDragStarted)
            stopSceneDrag();
        isInDrag = false;
        _isMouseDown = false;
        enableMouseOverOut = false;
        enabledWorld = false;
    }

    // ---- what the player can hover and click ----

    /// <summary>Only the listed objects can be hovered, pressed and clicked; none lifts the restriction.</summary>
    public virtual void addAcceptableObjects(List<ObjectBase>? objects)
    {
        resetAcceptableObjects();
        if (objects != null && _currentObjectUnderPoint is { } hovered && !objects.Contains(hovered))
            events.dispatchOnGameFieldObjectMouseOut(hovered);
        _clicksAcceptableObjects = objects;
    }

    public virtual void resetAcceptableObjects() => _clicksAcceptableObjects = null;

    public bool isAcceptable(ObjectBase? obj) => _clicksAcceptableObjects == null || (obj != null && _clicksAcceptableObjects.Contains(obj));

    // ---- hover ----

    public ObjectBase? objectUnderCursor
    {
        get => _currentObjectUnderPoint;
        set
        {
            if (_currentObjectUnderPoint == value)
                return;
            if (_currentObjectUnderPoint is { } former && isAcceptable(former))
                events.dispatchOnGameFieldObjectMouseOut(former);
            _currentObjectUnderPoint = value;
            if (value != null && isAcceptable(value))
                events.dispatchOnGameFieldObjectMouseOver(value);
        }
    }

    /// <summary>A finger hovers only while it touches.</summary>
    public bool allowMouseOverOut { get => !input.isTouchSupported || _allowMouseOverOut; set => _allowMouseOverOut = value; }

    public bool enableMouseOverOut
    {
        set
        {
            if (_enableMouseOverOut == value)
                return;
            _enableMouseOverOut = value;
            if (value)
                GameContext.framesListener.onUpdate += handleMouseMove;
            else
                GameContext.framesListener.onUpdate -= handleMouseMove;
        }
    }

    private void handleMouseMove(float seconds)
    {
        if (!enabledWorld || isDragStarted || !allowMouseOverOut)
            return;
        float moved = Math.Max(Math.Abs(_currentMousePos.x - input.mousePositionX), Math.Abs(_currentMousePos.y - input.mousePositionY));
        _sinceCheck += seconds;
        if (moved <= mouseMoveThreshold && !hasMapMoved && (_currentObjectUnderPoint != null || _sinceCheck < REST))
            return;
        if (moved <= JUMP || input.isTouchSupported)
        {
            checkCurrentMouseOverObject();
        }
        else
        {
            clearDelayedCheck();
            _checkForMouseObjectTimeoutId = TimerHelper.setTimeout(checkCurrentMouseOverObject, JUMP_DELAY, 1);
        }
        _currentMousePos = (input.mousePositionX, input.mousePositionY);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    /// <summary>A map that moves by itself brings something else under a resting pointer.</summary>
    private bool hasMapMoved => cameraPlace != _checkedFrom;

    private (float x, float y, float z) cameraPlace
    {
        get
        {
            var (x, y, z) = camera.getPosition();
            return (x, y, z);
        }
    }

    private void checkCurrentMouseOverObject()
    {
        clearDelayedCheck();
        _checkedFrom = cameraPlace;
        _sinceCheck = 0;
        objectUnderCursor = input.getObjectUnderMousePointer(_world, true, _clicksAcceptableObjects);
    }

    private void clearDelayedCheck()
    {
        TimerHelper.clearTimeout(_checkForMouseObjectTimeoutId);
        _checkForMouseObjectTimeoutId = null;
    }

    // ---- press and click ----

    private void onUserInputListener(float seconds)
    {
        if (!enabledWorld)
            return;
        if (input.touchesCount >= 2)
        {
            if (_world.actionManager.currentAction?.allowMultiTouch == true)
                onMultitouchDown();
            return;
        }
        if (isMultitouchActive)
        {
            onMultitouchUp();
            return;
        }
        if (input.isLeftMouseButtonDown)
        {
            if (input.isTouchSupported)
                allowMouseOverOut = true;
            // Who presses at the end of a quick movement means what is there now, not what was hovered a frame ago.
            checkCurrentMouseOverObject();
            onMouseDown();
        }
        if (input.isLeftMouseButtonUp)
        {
            if (input.isTouchSupported)
                allowMouseOverOut = false;
            onMouseUp();
        }
    }

    private void onMouseDown()
    {
        if (_isMouseDown)
            return;
        _isMouseDown = true;
        GameContext.popupsController?.hideActive();
        startSceneDrag();
        if (!isInDrag && isAcceptable(_currentObjectUnderPoint))
            _savedObjectMouseDown.Enqueue((_currentObjectUnderPoint, _world.actionManager.currentAction));
    }

    private void onMouseUp()
    {
        if (!_isMouseDown)
        {
            events.dispatchOnGameFieldMismatchedMouseUp();
            return;
        }
        _isMouseDown = false;
        calculateResidualDragSpeed();
        if (!_wasDrag && isAcceptable(_currentObjectUnderPoint))
            _savedObjectClicks.Enqueue((_currentObjectUnderPoint, _world.actionManager.currentAction));
        events.dispatchOnGameFieldMouseUp();
    }

    private void dispatchSavedMouseClicks(float seconds)
    {
        if (_savedObjectMouseDown.Count + _savedObjectClicks.Count == 0)
            return;
        if (GameRoot.current.clock.milliseconds - GameContext.scene.lastSceneWheelEventTime < WHEEL_ECHO)
        {
            _savedObjectMouseDown.Clear();
            _savedObjectClicks.Clear();
        }
        while (_savedObjectMouseDown.TryDequeue(out var pressed))
        {
            if (pressed.tool == _world.actionManager.currentAction)
                events.dispatchOnGameFieldObjectMouseDown(pressed.obj);
        }
        while (_savedObjectClicks.TryDequeue(out var clicked))
        {
            if (clicked.tool == _world.actionManager.currentAction)
                events.dispatchOnGameFieldObjectMouseClick(clicked.obj);
        }
    }

    // ---- zoom on demand ----

    public bool enabledWheel
    {
        get => _enabledWheel && !isCameraFixed;
        set
        {
            if (_enabledWheel == value)
                return;
            _enabledWheel = value;
            if (value)
                events.onMouseWheel += onMouseWheel;
            else
                events.onMouseWheel -= onMouseWheel;
        }
    }

    protected virtual void onMouseWheel(float delta)
    {
        if (!enabledWheel || !enabledWorld || delta.isRoundEqual(0) || camera.zooming)
            return;
        if (isDragStarted)
            stopSceneDrag();
        float speed = GameContext.apiManager.platform.zoomSpeedFactor;
        if (delta > 0)
            camera.zoomInToCursorPosition(speed, CameraDragStrategy.AllowDrag);
        else
            camera.zoomOutToScreenCenter(speed, CameraDragStrategy.AllowDrag);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    public void zoomIn(CameraDragStrategy dragStrategy = CameraDragStrategy.IgnoreDrag)
    {
        camera.zoomInToCursorPosition(1, dragStrategy);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    public void zoomOut(CameraDragStrategy dragStrategy = CameraDragStrategy.IgnoreDrag)
    {
        camera.zoomOutToScreenCenter(1, dragStrategy);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    public void zoomInToObject(ObjectBase obj, CameraDragStrategy dragStrategy = CameraDragStrategy.IgnoreDrag)
    {
        camera.zoomInToPosition(obj.view!.getScreenCoords(), false, 1, dragStrategy);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    public void zoomInMaxToObject(ObjectBase? obj, CameraDragStrategy dragStrategy = CameraDragStrategy.IgnoreDrag)
    {
        if (obj?.view is not { } view)
            return;
        camera.zoomInMaxToPosition(view.getScreenCoords(), 1, dragStrategy);
        events.dispatchOnGameFieldMouseMouseMove();
    }

    public void zoom(int zoom, ObjectBase? obj, CameraDragStrategy dragStrategy = CameraDragStrategy.IgnoreDrag)
    {
        if (zoom < 1)
            zoomOut(dragStrategy);
        else if (obj?.view != null)
            zoomInToObject(obj, dragStrategy);
        else
            zoomIn(dragStrategy);
    }

    // ---- planes that catch the pointer where no object is ----

    public Vec3 getFieldMouseCollision() => input.lowestMouseCollision;

    public void enableMouseTrackingPlane(IZephObject plane) => _world.world.addChild(plane);

    public void removeMouseTrackingPlane(IZephObject plane) => _world.world.removeChild(plane);
}
