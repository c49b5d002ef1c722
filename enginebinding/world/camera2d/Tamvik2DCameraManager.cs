/*
 * Supplies the base class with a map in the plane Z = 0 and takes orthographicSize as the height.
 * To look at a pixel, the camera itself moves over the place behind it, so that this place comes
 * to the middle of the screen. Only X and Y get a goal, and Z stays as it was.
 */
using engine.core.world.camera3d;
using tamvikwrapper.world.camera;

namespace tamvikwrapper.world.camera2d;

/// <summary>Looks straight at a flat world, without perspective. Its height is how much of that one sees.</summary>
public sealed class Tamvik2DCameraManager() : TamvikCameraManager(isFlat: true)
{
    private const float TOWARDS_CURSOR = 0.2f;

    /// <summary>
    /// Steps 0 to 7 show sizes 4 to 11. The user's steps 1 to 6 thus run from 5 to 10, matching
    /// nearestViewHeight and birdViewHeight.
    /// </summary>
    private static readonly ZoomInfo[] STANDARD_ZOOMS = [.. Enumerable.Range(0, 8).Select(step => new ZoomInfo(step, step + 4))];

    private float _baseTouchZoomSpeed = 0.0035f;

    public override float nearestViewHeight => 5;
    public override float birdViewHeight => 10;
    /// <summary>
    /// Reading converts by getDpiValue but setting stores the bare value, so writing back what was
    /// read would convert it twice.
    /// </summary>
    public override float baseTouchZoomSpeed { get => ScreenHelper.getDpiValue(_baseTouchZoomSpeed); set => _baseTouchZoomSpeed = value; }

    protected override ZoomInfo[] standardZooms => STANDARD_ZOOMS;
    protected override float height => curCameraInfo.orthographicSize;
    protected override float heightOf(ZoomInfo zoom) => zoom.orthographicSize;

    protected override CameraInfo makeDefaults() => new()
    {
        fieldOfView = 30, position = new Vec3(16.6f, 1.92f, -1), rotation = new Vec3(0, 0, 0), dragStrategy = CameraDragStrategy.AllowDrag,
        orthographicSize = STANDARD_ZOOMS[INITIAL_ZOOM_INDEX].orthographicSize,
    };

    /// <summary>
    /// updateCameraZooms turns this place into a pixel and setCameraZoomOffset turns it back, so
    /// the camera comes over (1, 1) before the clamp.
    /// </summary>
    protected override Vector3 firstLookedAt(Vec3? wanted) => new(1, 1, 0);

    protected override ZoomInfo stepBetween(int step, float to, ZoomInfo reference) => new(step, to);

    protected override Vector3 pinchFocus(Vector3 fingers, Vector3 centre, float nearer)
    {
        // Fingers 100 pixels right of the centre and a size smaller by 0.5 move the focus 10
        // pixels right. Going outwards, nearer is negative and the focus moves the other way.
        var aside = (fingers - centre) / 5 * nearer;
        return new Vector3(screenSize * 0.5f, 0) + aside with { Z = 0 };
    }

    /// <summary>A little of the way from the middle of the screen to the cursor.</summary>
    protected override Vec3 cursorFocus
    {
        get
        {
            var (x, y, _) = ScreenHelper.cursorPosition;
            var middle = screenSize * 0.5f;
            float share = ScreenHelper.getDpiValue(TOWARDS_CURSOR);
            // With a share of 0.2, a cursor 500 pixels right of the middle gives a focus 100
            // pixels right of it.
            return new Vec3(float.Lerp(middle.X, x, share), float.Lerp(middle.Y, y, share), 0);
        }
    }

    // ---- the map stands upright ----

    protected override Vector3 ground(Vector3 pixel, Vector3 offset = default)
    {
        var ray = engineCamera.rayThrough(pixel.X, pixel.Y);
        // Follows the ray to Z = 0: from Z = -1 with Way.Z = 1 the factor is 1. A ray along the
        // map never meets it, so its start is taken, which also avoids dividing by zero.
        return (ray.Start + ray.Way * (ray.Way.Z == 0 ? 0 : -ray.Start.Z / ray.Way.Z)) with { Z = 0 };
    }

    protected override Vector2 onMap(Vector3 place) => new(place.X, place.Y);
    protected override Vector3 alongMap(Vector2 way) => new(way, 0);

    // ---- flying there ----

    protected override void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset)
    {
        base.setCameraZoomOffset(newZoom, cameraPosOffset);
        var focus = engineCamera.toWorld(_startZoomScreenPos);
        // A focus of exactly zero sets no goal, so the camera keeps its X and Y.
        if (focus != Vector3.Zero)
            (_cameraTransform.newX, _cameraTransform.newY) = (focus.X, focus.Y);
        if (smoothing)
            _cameraTransform.smoothZoomVector3D = focus;
    }

    /// <summary>What hangs over the things comes along.</summary>
    protected override void adjustCameraPosition(float newCameraX, float newCameraZ, bool needClampCamera)
    {
        base.adjustCameraPosition(newCameraX, newCameraZ, needClampCamera);
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }
}
