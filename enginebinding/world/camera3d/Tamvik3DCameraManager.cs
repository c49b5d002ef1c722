using System.Numerics;
using engine.core;
using engine.core.utils;
using engine.core.utils.animations;
using engine.core.world.camera3d;
using tamvikwrapper.world.camera;

namespace tamvikwrapper.world.camera3d;

/// <summary>Looks down on the farm with perspective. Zooming is flying higher or lower.</summary>
public class Tamvik3DCameraManager : TamvikCameraManager
{
    private const float CAMERA_ANGLE = 30;
    private const int FIELD_OF_VIEW = 30;
    private const int MAX_PUSHES = 12;

    private static readonly ZoomInfo[] STANDARD_ZOOMS =
        [.. new[] { 3.2f, 8.2f, 13.4f, 19.5f, 24.5f, 29f, 40f }.Select((height, step) => new ZoomInfo(step, CAMERA_ANGLE, height))];

    public static float nearestViewHeight => STANDARD_ZOOMS[1].y;
    public static float birdViewHeight => STANDARD_ZOOMS[5].y;
    public static float rotationY => 315;

    public override float baseTouchZoomSpeed { get; set; } = 0.03f;

    private float height => curCameraInfo.position.y;

    public override bool isCameraOnBirdViewHeight => height >= birdViewHeight;
    public override bool isCameraOnBuildingsViewHeight => height <= BUILDINGS_VIEW_HEIGHT;
    public override bool isNeedRescale => height < ZOOM_STEPS[minUserAllowedZoomStep].y || height > ZOOM_STEPS[maxUserAllowedZoomStep].y;

    public override float zoomFactor
    {
        get
        {
            float at = Math.Clamp(curCameraInfo.currentZoomInfo!.y, nearestViewHeight, birdViewHeight);
            return MIN_ZOOM_FACTOR + ((birdViewHeight - at) / (birdViewHeight - nearestViewHeight) * (MAX_ZOOM_FACTOR - MIN_ZOOM_FACTOR));
        }
    }

    protected override ICamera makeCamera() => new TamvikCamera(engineCamera);

    // ---- steps ----

    public override void updateCameraZooms(ZoomInfo[]? zooms, int initZoomIndex, Vec3? initialCameraPos)
    {
        ZOOM_STEPS = zooms ?? STANDARD_ZOOMS;
        _minHeight = ZOOM_STEPS[minZoomStep].y;
        _maxHeight = ZOOM_STEPS[maxZoomStep].y;
        if (curCameraInfo == null)
            applyDefaults();
        var start = engineCamera.toScreen((initialCameraPos ?? new Vec3(1, 0, 1)).toTamvikVector3());
        setZoom(ZOOM_STEPS[initZoomIndex], start, 0, false, whenDrag: CameraDragStrategy.AllowDrag);
    }

    private void applyDefaults()
    {
        curCameraInfo = new CameraInfo
        {
            fieldOfView = FIELD_OF_VIEW, position = new Vec3(75, 40, 42), rotation = new Vec3(40, rotationY, 0), dragStrategy = CameraDragStrategy.AllowDrag,
        };
        engineCamera.fieldOfView = FIELD_OF_VIEW;
        updateCameraPosition();
    }

    public override void zoomInToCursorPosition(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomInToPosition(ScreenHelper.cursorPosition, true, speedFactor, whenDrag);

    public override void zoomOutToCursorPosition(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomOutToPosition(ScreenHelper.cursorPosition, true, 1, whenDrag);

    protected override void zoomToNearAllowedStep()
    {
        if (height < ZOOM_STEPS[minUserAllowedZoomStep].y)
            zoomOutToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
        else
            zoomInToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
    }

    // ---- the ground under a pixel ----

    public override Vec3 screenToCameraView(Vec3 pos, Vec3? cameraPosOffset) =>
        ground(pos.toTamvikVector3(), cameraPosOffset is null ? Vector3.Zero : cameraPosOffset.toTamvikVector3()).toVec3();

    private static Vector3 ground(Vector3 pixel, Vector3 offset = default)
    {
        var way = engineCamera.rayThrough(pixel.X, pixel.Y).Way;
        var from = engineCamera.WorldPosition + offset;
        float far = way.Y == 0 ? 0 : -from.Y / way.Y;
        return (from + (way * far)) with { Y = 0 };
    }

    // ---- the border of the map ----

    protected override bool isNeedCameraClamp => neededPush() != Vector2.Zero;

    /// <summary>
    /// Two points at the lower edge of the view stay inside the polygon. The lower the camera flies, the further below the
    /// edge they lie, so that it may come nearer to the border.
    /// </summary>
    private Vector2 neededPush()
    {
        var (width, high) = (screenSize.X, screenSize.Y);
        float low = MathF.Pow((_maxHeight - height) / _maxHeight, 3) * 5;
        _leftBottomBounds = ground(new Vector3((low * width) + STAGE_WIDTH_DIFF, -low * high, 0));
        _rightBottomBounds = ground(new Vector3(width - STAGE_WIDTH_DIFF - (low * width), -low * high, 0));
        var push = Vector2.Zero;
        foreach (var edge in _bounds)
        {
            var tested = edge.a + edge.b > 0 ? _leftBottomBounds : _rightBottomBounds;
            push += edge.push(tested.X, tested.Z);
        }
        return push.X.isRoundEqual(0) && push.Y.isRoundEqual(0) ? Vector2.Zero : push;
    }

    /// <summary>Where two borders meet, getting inside one may lead out of the other again.</summary>
    public override Vec3 clampCameraPosition()
    {
        var position = curCameraInfo.position;
        var sum = Vector2.Zero;
        for (int i = 0; i < MAX_PUSHES && neededPush() is var push && push != Vector2.Zero; i++)
        {
            sum += push;
            (position.x, position.y, position.z) = (position.x + push.X, Math.Clamp(position.y, _minHeight, _maxHeight), position.z + push.Y);
            updateCameraPosition();
        }
        return sum == Vector2.Zero ? Vec3.zero : new Vec3(sum.X, 0, sum.Y);
    }

    // ---- flying there ----

    protected override void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset)
    {
        var (position, rotation, way) = (curCameraInfo.position, curCameraInfo.rotation, _cameraTransform);
        (way.x, way.y, way.z, way.angleX) = (position.x, position.y, position.z, rotation.x);
        (way.newY, way.newAngleX) = (newZoom.y, newZoom.angleX);
        var focus = ground(_startZoomScreenPos, cameraPosOffset);
        if (focus != Vector3.Zero)
        {
            // Where the middle of the screen would look from there.
            place(way.newY, way.newAngleX);
            var centre = ground(new Vector3(screenSize * 0.5f, 0), cameraPosOffset);
            place(way.y, way.angleX);
            way.newX = way.x - centre.X + focus.X;
            way.newZ = way.z - centre.Z + focus.Z;
        }
        if (smoothing)
            way.smoothZoomVector3D = focus == Vector3.Zero ? null : focus;
    }

    private void place(float height, float angle)
    {
        (curCameraInfo.position.y, curCameraInfo.rotation.x) = (height, angle);
        updateCameraPosition();
    }

    /// <summary>Keeps the place under the pointer there, whatever the height.</summary>
    private void adjustCameraPosition(float newCameraX, float newCameraZ, bool needClampCamera)
    {
        updateCameraPosition();
        if (_cameraTransform.smoothZoomVector3D is { } kept)
        {
            var now = ground(_startZoomScreenPos);
            curCameraInfo.position.x = kept.X - now.X + newCameraX;
            curCameraInfo.position.z = kept.Z - now.Z + newCameraZ;
            updateCameraPosition();
        }
        if (needClampCamera)
            clampCameraPosition();
    }

    private void followDrag()
    {
        if (controller?.isDragStarted == true)
            setCameraZoomOffset(curCameraInfo.currentZoomInfo!, Vector3.Zero);
    }

    protected override void onTransformUpdate(ZephTween tween)
    {
        followDrag();
        var (position, way) = (curCameraInfo.position, _cameraTransform);
        curCameraInfo.rotation.x = at(way.angleX, way.newAngleX);
        position.y = at(way.y, way.newY);
        if (!float.IsNaN(way.newX))
            position.x = at(way.x, way.newX);
        if (!float.IsNaN(way.newZ))
            position.z = at(way.z, way.newZ);
        adjustCameraPosition(position.x, position.z, true);

        float at(float from, float to) => tween.getTweenValue(from, to, ZephTween.EaseType.linear);
    }

    protected override void onTransformComplete(ZoomInfo newZoom)
    {
        followDrag();
        var (position, way) = (curCameraInfo.position, _cameraTransform);
        (way.angleX, way.y) = (newZoom.angleX, newZoom.y);
        (curCameraInfo.rotation.x, position.y) = (way.newAngleX, way.newY);
        if (!float.IsNaN(way.newX))
            way.x = position.x = way.newX;
        if (!float.IsNaN(way.newZ))
            way.z = position.z = way.newZ;
        setStoppedState();
    }

    protected override void setStoppedState()
    {
        adjustCameraPosition(_cameraTransform.x, _cameraTransform.z, controller?.isMultitouchActive != true);
        base.setStoppedState();
    }

    // ---- two fingers ----

    public override void touchZoom(float delta, Vec3 screenZoomPoint, Vec3 initialCameraPoint)
    {
        float from = height;
        if (delta.isRoundEqual(0) || from < _minHeight || from > _maxHeight)
            return;
        bool outwards = delta > 0;
        float speed = touchZoomSpeed(outwards ? ZoomDirection.ZoomOut : ZoomDirection.ZoomIn);
        var reference = clampNewZoom(currentStep + (outwards ? 1 : -1));
        float to = Math.Clamp(from + (speed * delta), _minHeight + 1, _maxHeight - 1);
        float share = outwards ? (to - from) / (reference.y - from) : 1 - ((to - reference.y) / (from - reference.y));
        float angle = float.Lerp(curCameraInfo.rotation.x, reference.angleX, float.IsFinite(share) ? Math.Clamp(share, 0, 1) : 0);
        int step = currentStep;
        if (outwards && to > reference.y)
            step = Math.Min(step + 1, ZOOM_STEPS.Length - 1);
        else if (!outwards && to < reference.y)
            step = Math.Max(step - 1, 0);
        setZoom(new ZoomInfo(step, angle, to), screenZoomPoint.toTamvikVector3(), 0, true, whenDrag: CameraDragStrategy.AllowDrag);
    }

    /// <summary>The last step at either end gives way less and less.</summary>
    private float touchZoomSpeed(ZoomDirection direction)
    {
        bool outwards = direction == ZoomDirection.ZoomOut;
        float low = ZOOM_STEPS[outwards ? maxZoomStep - 1 : minZoomStep + 1].y, high = ZOOM_STEPS[outwards ? maxZoomStep : minZoomStep].y;
        if (outwards ? height <= low : height >= low)
            return baseTouchZoomSpeed;
        return baseTouchZoomSpeed * MathF.Pow(2, -10 * (height - low) / (high - low));
    }
}
