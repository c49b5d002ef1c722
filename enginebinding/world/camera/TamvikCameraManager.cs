using System.Numerics;
using engine.core;
using engine.core.gameobject.core;
using engine.core.utils;
using engine.core.utils.animations;
using engine.core.world;
using engine.core.world.camera3d;

namespace tamvikwrapper.world.camera;

/// <summary>
/// The player's view onto the map: its steps of zoom, the polygon that it stays in, and one movement at a time from where
/// it is to where it is wanted. What depends on the kind of camera stands in the classes below.
/// </summary>
public abstract partial class TamvikCameraManager : ICameraManager
{
    public const float ZOOM_DURATION = 0.5f;
    public const int STAGE_WIDTH_DIFF = 10;
    public const float BUILDINGS_VIEW_HEIGHT = 15;
    public const int INITIAL_ZOOM_INDEX = 3;
    public const int FOCUS_ZOOM_INDEX = 2;
    public const float MIN_ZOOM_FACTOR = 1;
    public const float MAX_ZOOM_FACTOR = 2;
    private const int MAX_EDGES = 7;

    /// <summary>The steps of whoever set them last, for all cameras.</summary>
    private sealed class Steps
    {
        public ZoomInfo[] all = [];
    }

    private readonly CameraBorderDisplay _borders = new();
    private Vec2[] _cameraBounds = [];
    private Vec2[]? _boundsOfEdges;
    private ICamera? _camera;

    protected readonly CameraBorderCoof[] _bounds = new CameraBorderCoof[MAX_EDGES];
    protected readonly CameraTransformInfo _cameraTransform = new();
    protected Vector3 _startZoomScreenPos;

    /// <summary>The points of the ground that have to stay inside the bounds.</summary>
    protected Vector3 _leftBottomBounds, _rightBottomBounds;
    protected float _maxHeight;
    protected float _minHeight;

    protected TamvikCameraManager()
    {
        updateCameraZooms(null, minUserAllowedZoomStep, null);
        GameContext.framesListener.onUpdate += onFrameUpdate;
        if (GameContext.renderListener is { } render)
            render.onRender += onRender;
    }

    public static ZoomInfo[] ZOOM_STEPS { get => GameRoot.single<Steps>().all; protected set => GameRoot.single<Steps>().all = value; }

    public CameraInfo curCameraInfo { get; protected set; } = null!;
    public bool zooming { get; private set; }
    public bool smoothing { get; private set; }
    public float cheatZoomDuration { get; set; }

    public ICamera curCamera => _camera ??= makeCamera();
    public float curCameraAngle => curCameraInfo.rotation.x;
    public CameraDragStrategy dragStrategy => curCameraInfo.dragStrategy;

    protected static MainCamera engineCamera => MainCamera.instance;
    protected static WorldController? controller => GameContext.world?.controller;
    protected static Vector2 screenSize => new(GameContext.resolutionProvider.screenWidth, GameContext.resolutionProvider.screenHeight);
    private static bool isTouch => GameContext.userInputProvider?.isTouchSupported == true;

    // ---- steps ----

    public static int minUserAllowedZoomStep => 1;
    public static int maxUserAllowedZoomStep => ZOOM_STEPS.Length - 2;

    /// <summary>Fingers may go a step further than a wheel; the camera comes back when they let go.</summary>
    public static int minZoomStep => isTouch ? 0 : minUserAllowedZoomStep;
    public static int maxZoomStep => isTouch ? ZOOM_STEPS.Length - 1 : maxUserAllowedZoomStep;

    protected int currentStep => curCameraInfo.currentZoomInfo!.stepIndex;
    protected static ZoomInfo clampNewZoom(int step) => ZOOM_STEPS[Math.Clamp(step, minUserAllowedZoomStep, maxUserAllowedZoomStep)];

    public bool canZoomIn => currentStep - 1 >= minZoomStep;
    public bool canZoomOut => maxZoomStep >= currentStep + 1;
    public bool canUserZoomIn => currentStep - 1 >= minUserAllowedZoomStep;
    public bool canUserZoomOut => maxUserAllowedZoomStep >= currentStep + 1;

    // ---- what the kinds of cameras do in their own way ----

    protected abstract ICamera makeCamera();
    public abstract bool isCameraOnBirdViewHeight { get; }
    public abstract bool isCameraOnBuildingsViewHeight { get; }
    public abstract bool isNeedRescale { get; }
    public abstract float baseTouchZoomSpeed { get; set; }
    public abstract float zoomFactor { get; }
    public abstract Vec3 screenToCameraView(Vec3 pos, Vec3? cameraPosOffset);
    public abstract Vec3 clampCameraPosition();
    public abstract void updateCameraZooms(ZoomInfo[]? zooms, int initZoomIndex, Vec3? initialCameraPos);
    public abstract void zoomInToCursorPosition(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    public abstract void zoomOutToCursorPosition(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    public abstract void touchZoom(float delta, Vec3 screenZoomPoint, Vec3 initialCameraPoint);
    protected abstract bool isNeedCameraClamp { get; }
    protected abstract void zoomToNearAllowedStep();
    protected abstract void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset);
    protected abstract void onTransformUpdate(ZephTween tween);
    protected abstract void onTransformComplete(ZoomInfo newZoom);

    // ---- places and pixels ----

    public Vec3 getScreenPointDir(float x, float y) => engineCamera.rayThrough(x, y).Way.toVec3();

    public Vec3 getScreenCenterPosition() => (screenSize * 0.5f).toVec3();

    public Vec3 worldToScreenPoint(Vec3 worldPos, Vec3? outParam = null) => answer(engineCamera.toScreen(worldPos.toTamvikVector3()), outParam);

    public Vec3 screenToWorldPoint(Vec3 screenPos, Vec3? outParam = null) => answer(engineCamera.toWorld(screenPos.toTamvikVector3()), outParam);

    public Vec3 worldToUiPoint(Vec3 worldPos, Vec3? outParam = null) =>
        answer(engineCamera.toScreen(worldPos.toTamvikVector3()) - new Vector3(screenSize * 0.5f, 0), outParam);

    public Vec3 screenToCameraView() => screenToCameraView(ScreenHelper.cursorPosition, null);

    public Vec3 screenToCameraView(float posX, float posY) => screenToCameraView(new Vec3(posX, posY, 0), null);

    public Vec3 getCurrentWorldCenterPosition() => screenToCameraView(getScreenCenterPosition(), null);

    private static Vec3 answer(Vector3 value, Vec3? outParam)
    {
        if (outParam == null)
            return value.toVec3();
        (outParam.x, outParam.y, outParam.z) = (value.X, value.Y, value.Z);
        return outParam;
    }

    // ---- moving ----

    public Vec3 getPosition() => curCameraInfo.position;

    public void translate(Vec3 translate)
    {
        var (x, y, z) = translate;
        var position = curCameraInfo.position;
        (position.x, position.y, position.z) = (position.x + x, position.y + y, position.z + z);
        updateCameraPosition();
    }

    public void addCameraAngle(float angleValue)
    {
        curCameraInfo.rotation.x += angleValue;
        updateCameraPosition();
    }

    protected void updateCameraPosition()
    {
        var (pitch, yaw, roll) = curCameraInfo.rotation;
        engineCamera.Position = curCameraInfo.position.toTamvikVector3();
        engineCamera.Rotation = Extensions.toRotation(pitch, yaw, roll);
        engineCamera.orthographicSize = curCameraInfo.orthographicSize;
        takeLocationBounds();
    }

    private void takeLocationBounds()
    {
        if (controller?.camera == this && GameContext.gameManager?.locationManager?.currentLocation?.locationBounds is { } bounds)
            updateCameraBounds(bounds);
    }

    /// <summary>The same polygon comes again with every movement, and costs nothing then.</summary>
    public void updateCameraBounds(Vec2[] bounds)
    {
        _cameraBounds = bounds;
        if (ReferenceEquals(bounds, _boundsOfEdges))
            return;
        _boundsOfEdges = bounds;
        Array.Clear(_bounds);
        if (bounds.Length == 0)
            return;
        var middle = new Vector2(bounds.Min(p => p.x) + bounds.Max(p => p.x), bounds.Min(p => p.y) + bounds.Max(p => p.y)) * 0.5f;
        for (int i = 0; i < Math.Min(bounds.Length, MAX_EDGES); i++)
            _bounds[i] = CameraBorderCoof.between(bounds[i], bounds[(i + 1) % bounds.Length], middle);
    }

    public Vec2[] cameraBounds => _cameraBounds;

    /// <summary>The one way in which the camera moves by itself. While it does, other wishes are passed over.</summary>
    protected void setZoom(
        ZoomInfo newZoom, Vector3 initialScreenPos, float duration, bool smoothing, Action? onComplete = null, Action? onCancel = null,
        CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag, Vector3 cameraPosOffset = default)
    {
        if (zooming)
            return;
        if (GameContext.gameManager?.cheatManager?.fixCameraMode == true)
        {
            onComplete?.Invoke();
            return;
        }
        _startZoomScreenPos = initialScreenPos;
        curCameraInfo.currentZoomInfo = newZoom;
        curCameraInfo.dragStrategy = whenDrag;
        zooming = true;
        this.smoothing = smoothing;
        setCameraZoomOffset(newZoom, cameraPosOffset);
        controller?.stopSceneDrag();
        if (cheatZoomDuration != 0)
            duration = cheatZoomDuration;
        if (duration <= 0)
        {
            onTransformComplete(newZoom);
            onComplete?.Invoke();
            return;
        }
        GameContext.gameObjectUIController?.hideAllForUpdate();
        ZephTween.to(_cameraTransform, onTransformUpdate, duration, finish, onCancel: cancel);

        void finish()
        {
            onTransformComplete(newZoom);
            onComplete?.Invoke();
        }

        void cancel()
        {
            var position = curCameraInfo.position;
            (position.x, position.y, position.z) = (_cameraTransform.x, _cameraTransform.y, _cameraTransform.z);
            setStoppedState();
            onCancel?.Invoke();
        }
    }

    public void stopZooming()
    {
        if (ZephTween.isTweening(_cameraTransform))
            ZephTween.killAllOf(_cameraTransform);
    }

    protected virtual void setStoppedState()
    {
        _cameraTransform.forgetTargets();
        zooming = false;
        smoothing = false;
        takeLocationBounds();
        curCameraInfo.dragStrategy = CameraDragStrategy.AllowDrag;
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }

    // ---- every frame ----

    protected virtual void onFrameUpdate(float seconds)
    {
        if (!zooming && controller is { isMultitouchActive: false } && isNeedRescale)
            zoomToNearAllowedStep();
    }

    protected virtual void onRender()
    {
        if (CameraBorderDisplay.isWanted)
            _borders.show(_cameraBounds, _leftBottomBounds, _rightBottomBounds);
        else
            _borders.hide();
        followObject();
    }

    private void followObject()
    {
        if (zooming || curCameraInfo.snapToObject is not { view: { } view } followed || controller?.isDragStarted != false)
            return;
        var away = view.getScreenCoords().toTamvikVector3() + snapShift - new Vector3(screenSize * 0.5f, 0);
        if (Math.Abs(away.X) > 1 || Math.Abs(away.Y) > 1)
            centerCameraOnObject(followed, ZOOM_DURATION);
    }

    private Vector3 snapShift => curCameraInfo is { snapToObject: not null, snapShift: { } shift } ? new Vector3(shift.x, shift.y, 0) : Vector3.Zero;
}
