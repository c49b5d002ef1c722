using engine.core.world.camera3d;

namespace tamvikwrapper.world.camera;

/// <summary>How near one looks. One kind of camera flies higher or lower for it, the other shows more or less at once; both call it height.</summary>
public abstract partial class TamvikCameraManager
{
    protected float _maxHeight;
    protected float _minHeight;

    protected abstract ZoomInfo[] standardZooms { get; }
    protected abstract CameraInfo makeDefaults();

    protected abstract float height { get; }
    protected abstract float heightOf(ZoomInfo zoom);
    public abstract float nearestViewHeight { get; }
    public abstract float birdViewHeight { get; }

    public bool isCameraOnBirdViewHeight => height >= birdViewHeight;
    public bool isCameraOnBuildingsViewHeight => height <= BUILDINGS_VIEW_HEIGHT;
    public bool isNeedRescale => height < heightOf(ZOOM_STEPS[minUserAllowedZoomStep]) || height > heightOf(ZOOM_STEPS[maxUserAllowedZoomStep]);

    public float zoomFactor
    {
        get
        {
            float at = Math.Clamp(heightOf(curCameraInfo.currentZoomInfo!), nearestViewHeight, birdViewHeight);
            return MIN_ZOOM_FACTOR + ((birdViewHeight - at) / (birdViewHeight - nearestViewHeight) * (MAX_ZOOM_FACTOR - MIN_ZOOM_FACTOR));
        }
    }

    public void updateCameraZooms(ZoomInfo[]? zooms, int initZoomIndex, Vec3? initialCameraPos)
    {
        ZOOM_STEPS = zooms ?? standardZooms;
        (_minHeight, _maxHeight) = (heightOf(ZOOM_STEPS[minZoomStep]), heightOf(ZOOM_STEPS[maxZoomStep]));
        if (curCameraInfo == null)
        {
            curCameraInfo = makeDefaults();
            engineCamera.fieldOfView = curCameraInfo.fieldOfView;
            updateCameraPosition();
        }
        setZoom(ZOOM_STEPS[initZoomIndex], engineCamera.toScreen(firstLookedAt(initialCameraPos)), 0, false, whenDrag: CameraDragStrategy.AllowDrag);
    }

    /// <summary>The place in the middle of the screen when the steps are new.</summary>
    protected abstract Vector3 firstLookedAt(Vec3? wanted);

    private void zoomToNearAllowedStep()
    {
        if (height < heightOf(ZOOM_STEPS[minUserAllowedZoomStep]))
            zoomOutToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
        else
            zoomInToPosition(null, false, 1, CameraDragStrategy.AllowDrag);
    }

    // ---- two fingers ----

    /// <summary>The height that changes with each pixel between them.</summary>
    public abstract float baseTouchZoomSpeed { get; set; }

    public void touchZoom(float delta, Vec3 screenZoomPoint, Vec3 initialCameraPoint)
    {
        float from = height;
        if (delta.isRoundEqual(0) || from < _minHeight || from > _maxHeight)
            return;
        bool outwards = delta > 0;
        var reference = clampNewZoom(currentStep + (outwards ? 1 : -1));
        float to = Math.Clamp(from + (touchZoomSpeed(outwards ? ZoomDirection.ZoomOut : ZoomDirection.ZoomIn) * delta), _minHeight + 1, _maxHeight - 1);
        int step = currentStep;
        if (outwards && to > heightOf(reference))
            step = Math.Min(step + 1, ZOOM_STEPS.Length - 1);
        else if (!outwards && to < heightOf(reference))
            step = Math.Max(step - 1, 0);
        var focus = pinchFocus(screenZoomPoint.toTamvikVector3(), initialCameraPoint.toTamvikVector3(), from - to);
        setZoom(stepBetween(step, to, reference), focus, 0, true, whenDrag: CameraDragStrategy.AllowDrag);
    }

    /// <summary>A step of its own, on the way to one of the table.</summary>
    protected abstract ZoomInfo stepBetween(int step, float to, ZoomInfo reference);

    /// <param name="fingers">Their middle.</param>
    /// <param name="centre">The middle of the screen when they touched it.</param>
    /// <param name="nearer">By how much one comes nearer.</param>
    protected abstract Vector3 pinchFocus(Vector3 fingers, Vector3 centre, float nearer);

    /// <summary>The last step at either end gives way less and less.</summary>
    private float touchZoomSpeed(ZoomDirection direction)
    {
        bool outwards = direction == ZoomDirection.ZoomOut;
        float low = heightOf(ZOOM_STEPS[outwards ? maxZoomStep - 1 : minZoomStep + 1]), high = heightOf(ZOOM_STEPS[outwards ? maxZoomStep : minZoomStep]);
        if (outwards ? height <= low : height >= low)
            return baseTouchZoomSpeed;
        return baseTouchZoomSpeed * MathF.Pow(2, -10 * (height - low) / (high - low));
    }
}
