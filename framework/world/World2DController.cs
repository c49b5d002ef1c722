/*
 * Gives the shared controller what a flat world needs: a 2D camera, a tracking plane stretched
 * over x and y, and drag offsets taken straight from the screen. The base init makes the camera
 * and then lays the plane, so World2DLayers has to be initialised by then.
 */
using engine.core.world.camera3d;

namespace engine.core.world;

/// <summary>Moves a flat map by as much as the pointer moved.</summary>
public class World2DController : WorldController
{
    private const float PLANE_SIZE = 100;
    private const float PLANE_DEPTH = 0.01f;

    public World2D world2D => (World2D)_world;

    protected override DragFeel feel { get; } = new()
    {
        mouseMove = 0.1f, startDrag = 0.03f, continueDrag = 0.01f, moveSpeed = 0.002f, velocity = 0.95f, velocityWeight = 2,
    };

    public override bool isDragStarted => _lastMouseStartDragPoint is not null;

    protected override float trackingPlaneSize => PLANE_SIZE;

    protected override ICameraManager makeCamera() => GameContext.classProvider.get2DCameraManager();

    public override IZephObject createMouseTrackingPlane(string name, float width, float height)
    {
        var plane = GameContext.gameObjectProvider.create2DPlane(name);
        plane.setScale(width, height, 1);
        return plane;
    }

    protected override void layMainTrackingPlane(IZephObject plane)
    {
        World2DLayers.world.addChild(plane);
        plane.setPosition(0, 0, PLANE_DEPTH);
    }

    /// <summary>
    /// Start point minus pointer, so it runs against the movement: from x 100 to x 90 it gives 10
    /// times cameraMoveSpeed. It needs a started drag, or the start point is null.
    /// </summary>
    protected override Vec3 getCursorFrameOffset() => (_lastMouseStartDragPoint! - ScreenHelper.cursorPosition) * cameraMoveSpeed;

    protected override (float first, float second) alongMap(Vec3 offset)
    {
        var (x, y, _) = offset;
        return (x, y);
    }
}
