/*
 * Moves the camera with the pointer, lets it coast after the release and zooms it with two
 * touches. startSceneDrag subscribes onDragUpdate to the frame listener, which hands each frame to
 * updateMouseDrag while _isMouseDown is set and to updateVelocityDrag when it isn't. The first
 * fills _dragOffsetHistory, calculateResidualDragSpeed turns that into dragSpeed, and the second
 * uses the speed up until stopSceneDrag unsubscribes and resets the state. The speed must
 * therefore be calculated between the last dragged frame and the first coasting one, or the map
 * stops at once. onMultitouchDown ends a drag before it zooms.
 */
using engine.core.input.touches;
using engine.core.world.camera3d;

namespace engine.core.world;

/// <summary>The map follows the hand, coasts when it is let go, and zooms between two fingers.</summary>
public abstract partial class WorldController
{
    /// <summary>
    /// Must not exceed the length of velocityWeights, which is indexed by the position in the
    /// history.
    /// </summary>
    public const int MAXIMUM_SAVED_OFFSETS_COUNT = 4;
    private const float SLOWEST_COASTING = 0.05f;

    /// <summary>The frames that speeds are counted in. Slow machines coast as far as fast ones.</summary>
    private const float FRAMES_PER_SECOND = 60;

    private readonly Queue<Vec3> _dragOffsetHistory = new(MAXIMUM_SAVED_OFFSETS_COUNT);
    private bool _isDragEnabled = true;
    private bool _isInDrag;
    /// <summary>
    /// Set when a movement first reaches the start threshold and kept until stopSceneDrag, whereas
    /// _isInDrag is judged anew in each dragged frame. A hand that pauses leaves the drag, but
    /// needs only minContinueDragThreshold to go on with it.
    /// </summary>
    private bool _wasDrag;
    private IZephTouch? _lastFirstTouch;
    private IZephTouch? _lastSecondTouch;
    /// <summary>
    /// Both anchors are taken when a pair of fingers lands and stay the same for the whole pinch.
    /// </summary>
    private Vec3? _zoomInitialTargetPos;
    private Vec3? _zoomInitialCameraPos;

    protected Vec3? _lastMouseStartDragPoint;

    public Vec3 lastDragOffset { get; set; } = Vec3.zero;

    /// <summary>By how much the map still moves in each frame after it was let go.</summary>
    public Vec3 dragSpeed { get; set; } = Vec3.zero;
    public bool isMultitouchActive { get; set; }
    public bool isUserDragActive => _wasDrag && _isMouseDown;
    public bool isVelocityDragActive => _wasDrag && !_isMouseDown;

    // ---- how it feels ----

    public float mouseMoveThreshold { get => ScreenHelper.getDpiValue(feel.mouseMove); set => feel.mouseMove = value; }
    /// <summary>
    /// Reading converts the stored distance for the screen, writing stores it unconverted.
    /// Assigning a value that was read here back to the property would convert it twice.
    /// </summary>
    public float minContinueDragThreshold { get => ScreenHelper.getDpiValue(feel.continueDrag); set => feel.continueDrag = value; }
    public float minStartDragThreshold { get => ScreenHelper.getDpiValue(feel.startDrag); set => feel.startDrag = value; }
    public float cameraMoveSpeed { get => ScreenHelper.getDpiValue(feel.moveSpeed); set => feel.moveSpeed = value; }
    public float minVisibleDragSpeedDivisor { get; set; } = 1;
    public float dragVelocity { get => feel.velocity; set => feel.velocity = value; }
    public float currentVelocityWeight { get => feel.velocityWeight; set => feel.velocityWeight = value; }

    /// <summary>Distances are those of an ordinary screen.</summary>
    protected abstract DragFeel feel { get; }

    /// <summary>What the latest movements weigh in the speed after letting go, the oldest first.</summary>
    public virtual float[] velocityWeights => [1, 1.33f, 1.66f, 2];
    /// <summary>
    /// A larger divisor lowers the limit, so the map coasts longer: with a converted divisor of 2,
    /// it stops below 0.025 per frame.
    /// </summary>
    public float minVisibleDragSpeed => SLOWEST_COASTING / ScreenHelper.getDpiValue(minVisibleDragSpeedDivisor);

    // ---- what differs between flat and deep worlds ----

    /// <summary>A press holds the map, or it still coasts.</summary>
    public abstract bool isDragStarted { get; }

    /// <summary>By how much the map has to move to be under the pointer again.</summary>
    protected abstract Vec3 getCursorFrameOffset();

    /// <summary>The two directions in which the map moves.</summary>
    protected abstract (float first, float second) alongMap(Vec3 offset);

    protected virtual void saveCurrentDragPosition() => updateLastMousePosition();

    protected virtual void forgetDragPosition() => _lastMouseStartDragPoint = null;

    // ---- dragging ----

    public virtual bool isDragEnabled
    {
        get => _isDragEnabled && !isCameraFixed;
        set
        {
            _isDragEnabled = value;
            if (!value && isDragStarted)
                stopSceneDrag();
        }
    }

    public bool isInDrag
    {
        get => _isInDrag;
        set
        {
            _isInDrag = value;
            enableMouseOverOut = !value;
        }
    }

    public void updateLastMousePosition() => _lastMouseStartDragPoint = ScreenHelper.cursorPosition;

    public void moveCamera(Vec3 offset) => camera.translate(offset);

    /// <summary>For whoever sends the camera elsewhere while it is on its way: it sets out from where it is, and doesn't jump back to where it came from.</summary>
    public void haltCamera()
    {
        if (!camera.zooming)
            return;
        // Stopping may change the position, so it is read before and after, and the camera is
        // moved by the difference. If it was at 30 and stopping puts it at 10, it moves by 20.
        var (x, y, z) = camera.getPosition();
        camera.stopZooming();
        var (startX, startY, startZ) = camera.getPosition();
        moveCamera(new Vec3(x - startX, y - startY, z - startZ));
        updateWorldObjectsPositions();
    }

    public void startSceneDrag()
    {
        if (!isDragEnabled || !tryPrepareCameraToDrag())
            return;
        // A press on a map that still coasts ends the old drag first. That resets _wasDrag, so the
        // new press has to reach the start threshold again.
        if (isDragStarted && isDragHasResidualSpeed)
            stopSceneDrag();
        dragSpeed = Vec3.zero;
        // Removing the handler first keeps it subscribed once, however often a drag is started;
        // twice would move the map double in each frame.
        GameContext.framesListener.onUpdate -= onDragUpdate;
        GameContext.framesListener.onUpdate += onDragUpdate;
        saveCurrentDragPosition();
    }

    /// <summary>While the camera moves by itself, whoever moves it has said what a drag does.</summary>
    private bool tryPrepareCameraToDrag()
    {
        if (!camera.zooming)
            return true;
        switch (camera.dragStrategy)
        {
            case CameraDragStrategy.IgnoreDrag:
                return false;
            // This press only stops the camera. The map can be dragged with the next one.
            case CameraDragStrategy.StopCamera:
                camera.stopZooming();
                return false;
            case CameraDragStrategy.AllowDrag:
                return true;
            default:
                Log.w($"Unknown drag strategy specified for camera: '{camera.dragStrategy}'.", LogTag._);
                return true;
        }
    }

    private void onDragUpdate(float seconds)
    {
        if (!isDragStarted || isMultitouchActive)
            return;
        // A frame that took 1/30 of a second counts as 2.
        float frames = seconds * FRAMES_PER_SECOND;
        if (_isMouseDown)
            updateMouseDrag(frames);
        else
            updateVelocityDrag(frames);
        updateWorldObjectsPositions();
    }

    public void updateWorldObjectsPositions()
    {
        GameContext.gameManager?.dropManager?.updateIconsPosition();
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }

    private void updateMouseDrag(float frames)
    {
        // A pointer at rest is skipped only outside a drag. Within one, the still frame has to go
        // through, as its small offset ends isInDrag and empties the history: a hand that pauses
        // before it lets go doesn't fling the map.
        if (!_isInDrag && ScreenHelper.cursorPosition.isRoundEqual(_lastMouseStartDragPoint))
            return;
        var offset = getCursorFrameOffset();
        lastDragOffset = offset;
        if (_dragOffsetHistory.Count == MAXIMUM_SAVED_OFFSETS_COUNT)
            _dragOffsetHistory.Dequeue();
        // Stored per counted frame, so a move of 12 over 2 frames is kept as 6. A frame without
        // duration would divide by zero and counts as no movement.
        _dragOffsetHistory.Enqueue(frames > 0 ? offset / frames : Vec3.zero);
        updateLastMousePosition();
        isInDrag = reaches(offset, _wasDrag ? minContinueDragThreshold : minStartDragThreshold);
        if (!_isInDrag)
        {
            _dragOffsetHistory.Clear();
            return;
        }
        if (!_wasDrag)
        {
            _wasDrag = true;
            // The object under the pointer gets its mouse-out before the drag is announced, and is
            // then forgotten so that it isn't told twice.
            if (isAcceptable(_currentObjectUnderPoint))
                GameEventManager.instance.dispatchOnGameFieldObjectMouseOut(_currentObjectUnderPoint);
            _currentObjectUnderPoint = null;
            GameEventManager.instance.dispatchOnGameFieldDragStarted();
        }
        camera.translate(offset);
        var (pushX, pushY, pushZ) = camera.clampCameraPosition();
        // The clamp has moved the camera once more, so the place where the map is held is saved
        // again from the new position.
        if (pushX != 0 || pushY != 0 || pushZ != 0)
            saveCurrentDragPosition();
    }

    private bool reaches(Vec3 offset, float threshold)
    {
        var (first, second) = alongMap(offset);
        return Math.Abs(first) >= threshold || Math.Abs(second) >= threshold;
    }

    private void calculateResidualDragSpeed()
    {
        if (!isDragStarted)
            return;
        var sum = Vec3.zero;
        // This weight enters only the divisor and so damps the result. Four equal moves of 6 give
        // 6 × 5.99 / 5.99 = 6 with a weight of 0, but 35.94 / 6.99, about 5.1, with a weight of 1.
        float total = currentVelocityWeight;
        float[] weights = velocityWeights;
        // The oldest entry comes first and takes the first weight. After only two moves, the
        // weights used are 1 and 1.33.
        foreach (var (i, offset) in _dragOffsetHistory.Index())
        {
            sum += offset * weights[i];
            total += weights[i];
        }
        dragSpeed = sum / total;
        _dragOffsetHistory.Clear();
    }

    private bool isDragHasResidualSpeed => _wasDrag && reaches(dragSpeed, minVisibleDragSpeed);

    private void updateVelocityDrag(float frames)
    {
        if (!isDragHasResidualSpeed)
        {
            stopSceneDrag();
            return;
        }
        float left = MathF.Pow(dragVelocity, frames);
        // The sum of the shrinking steps of all counted frames, so that one long frame goes as far
        // as several short ones. At a velocity of 0.9, 2 frames give (1 - 0.81) / 0.1 = 1.9, which
        // is 1 + 0.9. A velocity of 1 would divide zero by zero, and each frame then counts in
        // full.
        camera.translate(dragSpeed * (dragVelocity == 1 ? frames : (1 - left) / (1 - dragVelocity)));
        dragSpeed *= left;
        var (first, second) = alongMap(camera.clampCameraPosition());
        if (first > 0 && second > 0)
            stopSceneDrag();
    }

    public virtual void stopSceneDrag()
    {
        if (!isDragStarted)
            return;
        GameContext.framesListener.onUpdate -= onDragUpdate;
        isInDrag = false;
        _wasDrag = false;
        // No more frames will come from onDragUpdate, so the interface items are put in their
        // final places here.
        if (!camera.zooming)
            GameContext.gameObjectUIController?.updateUIItemsPositions();
        dragSpeed = Vec3.zero;
        _dragOffsetHistory.Clear();
        forgetDragPosition();
    }

    // ---- two fingers ----

    private void onMultitouchDown()
    {
        // Comes before the touches are read, so that one finger's drag doesn't go on under the
        // pinch. At least two touches must be present, as both are taken by index.
        stopSceneDrag();
        objectUnderCursor = null;
        allowMouseOverOut = false;
        UIContext.gui.enable = false;
        var touches = input.getTouches();
        var (first, second) = (touches[0], touches[1]);
        if (!ScreenHelper.isOnScreen(first.position) || !ScreenHelper.isOnScreen(second.position))
        {
            onMultitouchUp();
            return;
        }
        // A new pair, or a finger that was exchanged, only sets the anchors. Zooming starts with
        // the next call, since distances between different fingers would make the map jump.
        if (!isMultitouchActive || first.fingerId != _lastFirstTouch?.fingerId || second.fingerId != _lastSecondTouch?.fingerId)
        {
            _zoomInitialTargetPos = input.touchesCenterPosition;
            _zoomInitialCameraPos = camera.getScreenCenterPosition();
            isMultitouchActive = true;
            GameEventManager.instance.dispatchOnGameFieldMultitouchEnable();
        }
        else if (enabledWheel)
        {
            // Positive when the fingers approach: from 200 apart to 180 gives 20. It is measured
            // from the previous call, not from the start of the pinch.
            float closer = distance(_lastFirstTouch, _lastSecondTouch) - distance(first, second);
            camera.touchZoom(closer, _zoomInitialTargetPos!, _zoomInitialCameraPos!);
        }
        (_lastFirstTouch, _lastSecondTouch) = (first, second);
    }

    private static float distance(IZephTouch first, IZephTouch second) => (first.position + -second.position).magnitude;

    private void onMultitouchUp()
    {
        _lastFirstTouch = _lastSecondTouch = null;
        _zoomInitialTargetPos = _zoomInitialCameraPos = null;
        isMultitouchActive = false;
        // AllowDrag is the strategy with which tryPrepareCameraToDrag lets a press take the map
        // while the camera still zooms.
        if (!camera.isNeedRescale)
            camera.adjustCurrentZoom(CameraDragStrategy.AllowDrag);
        UIContext.gui.enable = true;
        _isMouseDown = false;
        GameEventManager.instance.dispatchOnGameFieldMouseUp();
        GameEventManager.instance.dispatchOnGameFieldMultitouchDisable();
    }
}
