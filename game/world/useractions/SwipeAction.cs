namespace larkmoor.world.useractions;

/// <summary>
/// Lives for one press: what was chosen over an object is done to it and to everything of its kind that the finger then
/// passes, until the finger is lifted.
/// </summary>
public abstract class SwipeAction : LarkmoorUserActionBase
{
    /// <summary>Canvas units that a finger trembles without meaning to go anywhere.</summary>
    private const float TREMBLE = 12;

    /// <summary>Pixels; no bed is smaller on the screen.</summary>
    private const float STEP = 12;

    protected readonly HashSet<int> _processObjects = [];
    protected ObjectBase? _initialObject { get; private set; }
    private Vec3 _finger = Vec3.zero;
    private bool _isUnderWay;
    private bool _wasExecutedOnce;

    public override bool hasDone(ObjectBase obj) => _processObjects.Contains(obj.objectDBID);

    /// <summary>Does it to an object that is allowed. False when that one couldn't have it after all.</summary>
    protected abstract bool act(ObjectBase obj);

    protected void start(ObjectBase initialObject, string? cursorName)
    {
        _initialObject = initialObject;
        letDragField(false);
        // The bubbles over the field neither catch the finger nor hide from the map that it was lifted.
        UIContext.staticsTooltips.enable = false;
        addActionCursorRelativeScreen(cursorName);
        _world.controller.allowMouseOverOut = true;
        setSelectionFor(initialObject, false, true);
        _finger = ScreenHelper.cursorPosition;
        GameContext.framesListener.onUpdate += followFinger;
    }

    /// <summary>
    /// What lies under the button that was pressed isn't meant, until the finger goes somewhere. Then it may be faster than the
    /// frames: low things on its way are not left out.
    /// </summary>
    private void followFinger(float seconds)
    {
        if (!_isUnderWay)
        {
            if ((ScreenHelper.cursorPosition - _finger).magnitude < TREMBLE * GameContext.resolutionProvider.scaleFactor)
                return;
            _isUnderWay = true;
            pass(_finger);
            onObjectOver(_world.controller.objectUnderCursor);
        }
        foreach (var at in GameContext.userInputProvider.mousePath)
        {
            float way = (at - _finger).magnitude;
            for (float passed = STEP; passed < way; passed += STEP)
                pass(_finger + (at - _finger) * (passed / way));
            _finger = at;
        }
    }

    private void pass(Vec3 place)
    {
        if (_wasStopped)
            return;
        var (x, _, z) = _world.controller.camera.screenToCameraView(place.x, place.y);
        if (_world.map.getTileSafe((int)MathF.Floor(x), (int)MathF.Floor(z))?.firstObject is { isHighObject: false } obj && obj != _currentOverObject && isAllowedForAction(obj))
            onObjectOver(obj);
    }

    private void execute(ObjectBase? obj)
    {
        if (obj == null || _wasStopped || !isAllowedForAction(obj) || !act(obj))
            return;
        if (!_wasExecutedOnce && obj != _initialObject)
            unSetSelectionFor(_initialObject!);
        _wasExecutedOnce = true;
    }

    public override void onObjectOver(ObjectBase? obj)
    {
        base.onObjectOver(obj);
        if (_isUnderWay)
            execute(_currentOverObject);
    }

    public override void onSceneClick(Vec3? clickPosition, ObjectBase? obj)
    {
    }

    // ---- the finger is lifted ----

    public override void onMouseUp()
    {
        if (_initialObject != null)
            followFinger(0); // it may have gone further in its last frame
        finish();
    }

    private void finish()
    {
        if (!_wasExecutedOnce && _initialObject != null)
        {
            base.onObjectOver(_initialObject);
            execute(_currentOverObject);
        }
        stopTool();
    }

    public override void onMismatchedMouseUp() => onMouseUp();

    public override void onMultitouchEnable() => finish();

    protected override void restoreWorldState()
    {
        _processObjects.Clear();
        removeCursor();
        if (_initialObject == null)
            return;
        GameContext.framesListener.onUpdate -= followFinger;
        UIContext.staticsTooltips.enable = true;
        letDragField(true);
    }
}
