/*
 * Drags the map so that the grabbed ground follows the pointer. When a drag position is saved, the
 * screen point is turned into a point of the world and kept; each offset is measured from it until
 * the drag is forgotten. The ground here spans x and z, with y as height, which is why the plane
 * and alongMap differ from those of a flat world.
 */
using engine.core.world.camera3d;

namespace engine.core.world;

/// <summary>Holds the map by the point of the ground that was grabbed.</summary>
public class World3DController : WorldController
{
    private const float PLANE_SIZE = 1500;
    private const float PLANE_DEPTH = -0.01f;

    /// <summary>Where the ground was grabbed.</summary>
    private Vec3? _startCameraDragPoint;

    public World3D world3D => (World3D)_world;

    protected override DragFeel feel { get; } = new()
    {
        mouseMove = 6, startDrag = 0.15f, continueDrag = 0.02f, moveSpeed = 20, velocity = 0.9f, velocityWeight = 2.33f,
    };

    public override bool isDragStarted => _startCameraDragPoint is not null;

    protected override float trackingPlaneSize => PLANE_SIZE;

    protected override ICameraManager makeCamera() => GameContext.classProvider.get3DCameraManager();

    public override IZephObject createMouseTrackingPlane(string name, float width, float height)
    {
        var plane = GameContext.gameObjectProvider.create3DPlane(name);
        plane.setScale(width, 1, height);
        return plane;
    }

    protected override void layMainTrackingPlane(IZephObject plane)
    {
        World3DLayers.world.addChild(plane);
        plane.setPosition(0, PLANE_DEPTH, 0);
    }

    /// <summary>
    /// Grabbed at x 10 with the camera now giving x 8, the offset is 2. Call it only while
    /// isDragStarted is true, because the grabbed point is null otherwise.
    /// </summary>
    protected override Vec3 getCursorFrameOffset() => _startCameraDragPoint! - camera.screenToCameraView();

    protected override (float first, float second) alongMap(Vec3 offset)
    {
        // Height is dropped: an offset of (3, 1, 5) becomes (3, 5).
        var (x, _, z) = offset;
        return (x, z);
    }

    protected override void saveCurrentDragPosition()
    {
        // The base goes first, since the screen point read below is the one it keeps.
        base.saveCurrentDragPosition();
        var (x, y, _) = _lastMouseStartDragPoint!;
        _startCameraDragPoint = camera.screenToCameraView(x, y);
    }

    protected override void forgetDragPosition()
    {
        base.forgetDragPosition();
        _startCameraDragPoint = null;
    }
}
