using System.Numerics;
using engine.core;
using engine.core.utils;
using engine.core.utils.animations;
using engine.core.world.camera3d;
using tamvikwrapper.world.camera;

namespace tamvikwrapper.world.camera2d;

/// <summary>Looks straight at a flat world, without perspective. Zooming shows more or less of it.</summary>
public sealed class Tamvik2DCameraManager : TamvikCameraManager
{
    private const int FIELD_OF_VIEW = 30;
    private const float TOWARDS_CURSOR = 0.2f;

    private static readonly ZoomInfo[] STANDARD_ZOOMS = [.. Enumerable.Range(0, 8).Select(step => new ZoomInfo(step, step + 4))];

    private float _baseTouchZoomSpeed = 0.0035f;

    public static float nearestViewHeight => 5;
    public static float birdViewHeight => 10;

    public override float baseTouchZoomSpeed { get => ScreenHelper.getDpiValue(_baseTouchZoomSpeed); set => _baseTouchZoomSpeed = value; }

    private float size => curCameraInfo.orthographicSize;

    public override bool isCameraOnBirdViewHeight => size >= birdViewHeight;
    public override bool isCameraOnBuildingsViewHeight => size <= BUILDINGS_VIEW_HEIGHT;
    public override bool isNeedRescale => size < ZOOM_STEPS[minUserAllowedZoomStep].orthographicSize || size > ZOOM_STEPS[maxUserAllowedZoomStep].orthographicSize;

    public override float zoomFactor =>
        MIN_ZOOM_FACTOR + (birdViewHeight - Math.Clamp(curCameraInfo.currentZoomInfo!.orthographicSize, nearestViewHeight, birdViewHeight)) / (birdViewHeight - nearestViewHeight);

    protected override ICamera makeCamera() => new TamvikCamera(engineCamera);

    // ---- steps ----

    public override void updateCameraZooms(ZoomInfo[]? zooms, int initZoomIndex, Vec3? initialCameraPos)
    {
        ZOOM_STEPS = zooms ?? STANDARD_ZOOMS;
        _minHeight = ZOOM_STEPS[minZoomStep].orthographicSize;
        _maxHeight = ZOOM_STEPS[maxZoomStep].orthographicSize;
        if (curCameraInfo == null)
            applyDefaults();
        setZoom(ZOOM_STEPS[initZoomIndex], engineCamera.toScreen(new Vector3(1, 1, 0)), 0, false, whenDrag: CameraDragStrategy.AllowDrag);
    }

    private void applyDefaults()
    {
        curCameraInfo = new CameraInfo
        {
            fieldOfView = FIELD_OF_VIEW, position = new Vec3(16.6f, 1.92f, -1), rotation = new Vec3(0, 0, 0), dragStrategy = CameraDragStrategy.AllowDrag,
            orthographicSize = STANDARD_ZOOMS[INITIAL_ZOOM_INDEX].orthographicSize,
        };
        engineCamera.fieldOfView = FIELD_OF_VIEW;
        updateCameraPosition();
    }

    public override void zoomInToCursorPosition(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomInToPosition(cursorFocus, true, speedFactor, whenDrag);

    public override void zoomOutToCursorPosition(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) => zoomOutToPosition(cursorFocus, true, 1, whenDrag);

    /// <summary>A little of the way from the middle of the screen to the cursor.</summary>
    private static Vec3 cursorFocus
    {
        get
        {
            var (x, y, _) = ScreenHelper.cursorPosition;
            var middle = screenSize * 0.5f;
            float share = ScreenHelper.getDpiValue(TOWARDS_CURSOR);
            return new Vec3(float.Lerp(middle.X, x, share), float.Lerp(middle.Y, y, share), 0);
        }
    }

    protected override void zoomToNearAllowedStep()
    {
        if (size < ZOOM_STEPS[minUserAllowedZoomStep].orthographicSize)
            zoomOutToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
        else
            zoomInToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
    }

    // ---- the place behind a pixel ----

    public override Vec3 screenToCameraView(Vec3 pos, Vec3? cameraPosOffset) => plane(pos.x, pos.y).toVec3();

    private static Vector3 plane(float x, float y)
    {
        var ray = engineCamera.rayThrough(x, y);
        return (ray.Start + ray.Way * (ray.Way.Z == 0 ? 0 : -ray.Start.Z / ray.Way.Z)) with { Z = 0 };
    }

    // ---- the border of the map ----

    protected override bool isNeedCameraClamp => neededPush() != Vector2.Zero;

    private Vector2 neededPush()
    {
        var (width, high) = (screenSize.X, screenSize.Y);
        float near = MathF.Pow((_maxHeight - size) / _maxHeight, 3) * 5;
        _leftBottomBounds = plane((near * width) + STAGE_WIDTH_DIFF, -near * high);
        _rightBottomBounds = plane(width - STAGE_WIDTH_DIFF - (near * width), -near * high);
        var push = Vector2.Zero;
        foreach (var edge in _bounds)
        {
            var tested = edge.a + edge.b > 0 ? _leftBottomBounds : _rightBottomBounds;
            push += edge.push(tested.X, tested.Y);
        }
        return push.X.isRoundEqual(0) && push.Y.isRoundEqual(0) ? Vector2.Zero : push;
    }

    public override Vec3 clampCameraPosition()
    {
        var push = neededPush();
        if (push == Vector2.Zero)
            return Vec3.zero;
        var position = curCameraInfo.position;
        (position.x, position.y) = (position.x + push.X, position.y + push.Y);
        updateCameraPosition();
        return new Vec3(push.X, push.Y, 0);
    }

    // ---- flying there ----

    protected override void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset)
    {
        var (position, way) = (curCameraInfo.position, _cameraTransform);
        (way.x, way.y, way.z, way.orthographicSize) = (position.x, position.y, position.z, size);
        way.newOrthographicSize = newZoom.orthographicSize;
        var focus = engineCamera.toWorld(_startZoomScreenPos);
        if (focus != Vector3.Zero)
            (way.newX, way.newY) = (focus.X, focus.Y);
        if (smoothing)
            way.smoothZoomVector3D = focus;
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
        curCameraInfo.orthographicSize = at(way.orthographicSize, way.newOrthographicSize);
        if (!float.IsNaN(way.newX))
            position.x = at(way.x, way.newX);
        if (!float.IsNaN(way.newY))
            position.y = at(way.y, way.newY);
        updateCameraPosition();
        clampCameraPosition();
        GameContext.gameObjectUIController?.updateUIItemsPositions();

        float at(float from, float to) => tween.getTweenValue(from, to, ZephTween.EaseType.linear);
    }

    protected override void onTransformComplete(ZoomInfo newZoom)
    {
        followDrag();
        var (position, way) = (curCameraInfo.position, _cameraTransform);
        way.orthographicSize = curCameraInfo.orthographicSize = newZoom.orthographicSize;
        if (!float.IsNaN(way.newX))
            way.x = position.x = way.newX;
        if (!float.IsNaN(way.newY))
            way.y = position.y = way.newY;
        setStoppedState();
    }

    protected override void setStoppedState()
    {
        updateCameraPosition();
        if (controller?.isMultitouchActive != true)
            clampCameraPosition();
        _cameraTransform.newY = float.NaN;
        base.setStoppedState();
    }

    // ---- two fingers ----

    public override void touchZoom(float delta, Vec3 screenZoomPoint, Vec3 initialCameraPoint)
    {
        float from = size;
        if (delta.isRoundEqual(0) || from < _minHeight || from > _maxHeight)
            return;
        bool outwards = delta > 0;
        var reference = clampNewZoom(currentStep + (outwards ? -1 : 1));
        float to = Math.Clamp(from + (touchZoomSpeed(outwards) * delta), _minHeight + 1, _maxHeight - 1);
        int step = currentStep;
        if (outwards && to > reference.orthographicSize)
            step = Math.Min(step + 1, ZOOM_STEPS.Length - 1);
        else if (!outwards && to < reference.orthographicSize)
            step = Math.Max(step - 1, 0);
        var moved = (screenZoomPoint.toTamvikVector3() - initialCameraPoint.toTamvikVector3()) / 5 * (from - to);
        setZoom(new ZoomInfo(step, to), new Vector3(screenSize * 0.5f + new Vector2(moved.X, moved.Y), 0), 0, true, whenDrag: CameraDragStrategy.AllowDrag);
    }

    /// <summary>The last step at either end gives way less and less.</summary>
    private float touchZoomSpeed(bool outwards)
    {
        float low = ZOOM_STEPS[outwards ? maxZoomStep - 1 : minZoomStep + 1].orthographicSize, high = ZOOM_STEPS[outwards ? maxZoomStep : minZoomStep].orthographicSize;
        return outwards ? size <= low ? baseTouchZoomSpeed : slowed() : size >= low ? baseTouchZoomSpeed : slowed();

        float slowed() => baseTouchZoomSpeed * MathF.Pow(2, -10 * (size - low) / (high - low));
    }
}
