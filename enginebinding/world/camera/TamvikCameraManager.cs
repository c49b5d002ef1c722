/*
 * Keeps the state of the view in curCameraInfo and copies it to the shared engine camera through
 * updateCameraPosition, so a change to curCameraInfo shows only after that call. The constructor
 * sets up the steps and a first look, then hooks into the frame and render events. Each frame a
 * height outside the user's steps is led back, and each render draws the borders and may start a
 * flight after the snapped object. Conversions between pixels and world go through the engine
 * camera and so use what was last copied there.
 */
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

    /// <summary>The steps of whoever set them last, for all cameras.</summary>
    private sealed class Steps
    {
        public ZoomInfo[] all = [];
    }

    /// <summary>
    /// Made before updateCameraZooms and the event hooks in the constructor, as onRender uses it
    /// without a null check.
    /// </summary>
    private readonly CameraBorderDisplay _borders;
    private ICamera? _camera;

    protected readonly CameraTransformInfo _cameraTransform = new();
    protected Vector3 _startZoomScreenPos;

    protected TamvikCameraManager(bool isFlat)
    {
        _borders = new CameraBorderDisplay(isFlat);
        // curCameraInfo is still null here, so this call fills it from makeDefaults and then takes
        // its step with duration 0. It runs overrides before the body of a derived constructor, so
        // they can rely on field initialisers only.
        updateCameraZooms(null, minUserAllowedZoomStep, null);
        GameContext.framesListener.onUpdate += onFrameUpdate;
        if (GameContext.renderListener is { } render)
            render.onRender += onRender;
    }

    /// <summary>
    /// Setting this changes the steps for each camera manager at once, while _minHeight and
    /// _maxHeight are refreshed only in the one whose updateCameraZooms runs.
    /// </summary>
    public static ZoomInfo[] ZOOM_STEPS { get => GameRoot.single<Steps>().all; protected set => GameRoot.single<Steps>().all = value; }

    public CameraInfo curCameraInfo { get; protected set; } = null!;
    public bool zooming { get; private set; }
    public bool smoothing { get; private set; }
    /// <summary>
    /// Any value but 0 replaces the duration of each movement in setZoom, even of those asked for
    /// with 0.
    /// </summary>
    public float cheatZoomDuration { get; set; }

    public ICamera curCamera => _camera ??= new TamvikCamera(engineCamera);
    public float curCameraAngle => curCameraInfo.rotation.x;
    public CameraDragStrategy dragStrategy => curCameraInfo.dragStrategy;

    protected static MainCamera engineCamera => MainCamera.instance;
    protected static WorldController? controller => GameContext.world?.controller;
    protected static Vector2 screenSize => new(GameContext.resolutionProvider.screenWidth, GameContext.resolutionProvider.screenHeight);
    private static bool isTouch => GameContext.userInputProvider?.isTouchSupported == true;

    // ---- steps ----

    public static int minUserAllowedZoomStep => 1;
    /// <summary>
    /// A smaller index looks nearer. The first and last step are kept from the user: with eight
    /// steps the range is 1 to 6, and with touch 0 to 7.
    /// </summary>
    public static int maxUserAllowedZoomStep => ZOOM_STEPS.Length - 2;

    /// <summary>Fingers may go a step further than a wheel; the camera comes back when they let go.</summary>
    public static int minZoomStep => isTouch ? 0 : minUserAllowedZoomStep;
    public static int maxZoomStep => isTouch ? ZOOM_STEPS.Length - 1 : maxUserAllowedZoomStep;

    protected int currentStep => curCameraInfo.currentZoomInfo!.stepIndex;
    /// <summary>
    /// Math.Clamp throws when its lower limit exceeds the upper one, so ZOOM_STEPS needs at least
    /// three entries. With eight, a wish for step 7 gives step 6, even where touch would allow 7.
    /// </summary>
    protected static ZoomInfo clampNewZoom(int step) => ZOOM_STEPS[Math.Clamp(step, minUserAllowedZoomStep, maxUserAllowedZoomStep)];

    public bool canZoomIn => currentStep - 1 >= minZoomStep;
    public bool canZoomOut => maxZoomStep >= currentStep + 1;
    public bool canUserZoomIn => currentStep - 1 >= minUserAllowedZoomStep;
    public bool canUserZoomOut => maxUserAllowedZoomStep >= currentStep + 1;

    // ---- places and pixels ----

    public Vec3 getScreenPointDir(float x, float y) => engineCamera.rayThrough(x, y).Way.toVec3();

    public Vec3 getScreenCenterPosition() => (screenSize * 0.5f).toVec3();

    public Vec3 worldToScreenPoint(Vec3 worldPos, Vec3? outParam = null) => answer(engineCamera.toScreen(worldPos.toTamvikVector3()), outParam);

    public Vec3 screenToWorldPoint(Vec3 screenPos, Vec3? outParam = null) => answer(engineCamera.toWorld(screenPos.toTamvikVector3()), outParam);

    /// <summary>
    /// Counts from the middle of the screen: on 1280 by 720 the pixel (700, 360) becomes (60, 0). Z
    /// keeps the distance ahead of the camera.
    /// </summary>
    public Vec3 worldToUiPoint(Vec3 worldPos, Vec3? outParam = null) =>
        answer(engineCamera.toScreen(worldPos.toTamvikVector3()) - new Vector3(screenSize * 0.5f, 0), outParam);

    public Vec3 screenToCameraView(Vec3 pos, Vec3? cameraPosOffset) =>
        ground(pos.toTamvikVector3(), cameraPosOffset is null ? Vector3.Zero : cameraPosOffset.toTamvikVector3()).toVec3();

    public Vec3 screenToCameraView() => screenToCameraView(ScreenHelper.cursorPosition, null);

    public Vec3 screenToCameraView(float posX, float posY) => screenToCameraView(new Vec3(posX, posY, 0), null);

    public Vec3 getCurrentWorldCenterPosition() => screenToCameraView(getScreenCenterPosition(), null);

    /// <summary>
    /// With an outParam the caller gets that same object back, overwritten, and no new Vec3 is
    /// made; so it must not be one whose old value is still needed.
    /// </summary>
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
        // position was changed in place, and only this call carries it to the engine camera.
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
        // The polygon is taken anew after each change, but only if the controller uses this very
        // camera.
        takeLocationBounds();
    }

    // ---- every frame ----

    protected virtual void onFrameUpdate(float seconds)
    {
        // What a lesson looks at it may see from as near as it likes.
        if (!zooming && controller is { isMultitouchActive: false, enabledWheel: true } && isNeedRescale)
            zoomToNearAllowedStep();
    }

    protected virtual void onRender()
    {
        _borders.show(_cameraBounds, _leftBottomBounds, _rightBottomBounds);
        followObject();
    }

    /// <summary>
    /// Without a controller nothing is followed, since null also differs from false. During a drag
    /// or another movement the object may drift; the next render after it catches up.
    /// </summary>
    private void followObject()
    {
        if (zooming || curCameraInfo.snapToObject is not { view: { } view } followed || controller?.isDragStarted != false)
            return;
        // How far the object, with its shift, lies from the middle in pixels. Up to 1 pixel on
        // either axis is let pass, so rounding doesn't start flight after flight; 60 pixels to the
        // right starts one.
        var away = view.getScreenCoords().toTamvikVector3() + snapShift - new Vector3(screenSize * 0.5f, 0);
        if (Math.Abs(away.X) > 1 || Math.Abs(away.Y) > 1)
            centerCameraOnObject(followed, ZOOM_DURATION);
    }

    private Vector3 snapShift => curCameraInfo is { snapToObject: not null, snapShift: { } shift } ? new Vector3(shift.x, shift.y, 0) : Vector3.Zero;
}
