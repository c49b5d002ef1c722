/*
 * Turns zoom steps, pinches and drags into a height, tilt and ground position for a perspective
 * camera above the plane Y = 0. The overrides give the base class the zoom table, the map's axes
 * and the way from screen pixels to ground points. setCameraZoomOffset works out where a zoom must
 * end; with smoothing on, it also stores the ground point that adjustCameraPosition then holds
 * under the pointer. Both write curCameraInfo and call updateCameraPosition before ground() casts
 * a ray.
 */
using engine.core.world.camera3d;
using tamvikwrapper.world.camera;

namespace tamvikwrapper.world.camera3d;

/// <summary>Looks down on the farm with perspective. Zooming is flying higher or lower.</summary>
public class Tamvik3DCameraManager() : TamvikCameraManager(isFlat: false)
{
    private const float CAMERA_ANGLE = 30;

    /// <summary>
    /// The position in the list becomes the step number, so a height put in between shifts the
    /// indexes 1 and 5 used below, which now pick 8.2 and 29.
    /// </summary>
    private static readonly ZoomInfo[] STANDARD_ZOOMS =
        [.. new[] { 3.2f, 8.2f, 13.4f, 19.5f, 24.5f, 29f, 40f }.Select((height, step) => new ZoomInfo(step, CAMERA_ANGLE, height))];

    public static float rotationY => 315;
    public override float nearestViewHeight => STANDARD_ZOOMS[1].y;
    public override float birdViewHeight => STANDARD_ZOOMS[5].y;
    public override float baseTouchZoomSpeed { get; set; } = 0.03f;

    protected override ZoomInfo[] standardZooms => STANDARD_ZOOMS;
    protected override float height => curCameraInfo.position.y;
    protected override float heightOf(ZoomInfo zoom) => zoom.y;

    protected override CameraInfo makeDefaults() => new()
    {
        fieldOfView = 30, position = new Vec3(75, 40, 42), rotation = new Vec3(40, rotationY, 0), dragStrategy = CameraDragStrategy.AllowDrag,
    };

    protected override Vector3 firstLookedAt(Vec3? wanted) => wanted is null ? new Vector3(1, 0, 1) : wanted.toTamvikVector3();

    protected override ZoomInfo stepBetween(int step, float to, ZoomInfo reference)
    {
        // How far the wanted height lies on the way to the reference: from 20 towards 30, a height
        // of 25 gives 0.5, and a tilt of 40 against 30 becomes 35. With both heights equal the
        // division isn't finite, and the present tilt stays.
        float share = (to - height) / (reference.y - height);
        return new ZoomInfo(step, float.Lerp(curCameraInfo.rotation.x, reference.angleX, float.IsFinite(share) ? Math.Clamp(share, 0, 1) : 0), to);
    }

    protected override Vector3 pinchFocus(Vector3 fingers, Vector3 centre, float nearer) => fingers;

    // ---- the map lies on the ground ----

    protected override Vector3 ground(Vector3 pixel, Vector3 offset = default)
    {
        var way = engineCamera.rayThrough(pixel.X, pixel.Y).Way;
        var from = engineCamera.WorldPosition + offset;
        // Length along the ray until its height is zero: from 20 up, with way.Y at -0.5, it is 40.
        // A level ray never gets there, so the point right below its start is taken.
        float far = way.Y == 0 ? 0 : -from.Y / way.Y;
        return (from + (way * far)) with { Y = 0 };
    }

    protected override Vector2 onMap(Vector3 place) => new(place.X, place.Z);
    protected override Vector3 alongMap(Vector2 way) => new(way.X, 0, way.Y);

    protected override void moveBy(Vector3 way)
    {
        curCameraInfo.position.y = Math.Clamp(height, _minHeight, _maxHeight);
        base.moveBy(way);
    }

    // ---- flying there ----

    protected override void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset)
    {
        base.setCameraZoomOffset(newZoom, cameraPosOffset);
        var way = _cameraTransform;
        way.newY = newZoom.y;
        var focus = ground(_startZoomScreenPos, cameraPosOffset);
        if (focus != Vector3.Zero)
        {
            // Where the middle of the screen would look from there.
            place(way.newY, way.newAngleX);
            var centre = ground(new Vector3(screenSize * 0.5f, 0), cameraPosOffset);
            place(way.y, way.angleX);
            // Shifts the target by the gap between the two points: x 50, centre 48 and focus 60
            // give 62, from where the middle of the screen meets the focus.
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
    protected override void adjustCameraPosition(float newCameraX, float newCameraZ, bool needClampCamera)
    {
        if (_cameraTransform.smoothZoomVector3D is { } kept)
        {
            updateCameraPosition();
            // Needs the update above, or the ray would still start from the former height and
            // tilt. A kept X of 10 against 12 now puts the camera 2 below newCameraX.
            var now = ground(_startZoomScreenPos);
            curCameraInfo.position.x = kept.X - now.X + newCameraX;
            curCameraInfo.position.z = kept.Z - now.Z + newCameraZ;
        }
        base.adjustCameraPosition(newCameraX, newCameraZ, needClampCamera);
    }
}
