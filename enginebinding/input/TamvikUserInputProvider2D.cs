/*
 * Reads pointer hits in a flat world by taking a point's X and Y as the tile and dropping its Z.
 */
namespace tamvikwrapper.input;

/// <summary>For a flat world, which is seen from straight above.</summary>
public sealed class TamvikUserInputProvider2D(PointerState pointer, Func<float, float, Ray> rayThrough, Func<Node?> worldRoot)
    : TamvikUserInputProvider(pointer, rayThrough, worldRoot)
{
    /// <summary>
    /// A point at (3, 4, 7) gives (3, 4, 0); no point gives the origin.
    /// </summary>
    public override Vec3 lowestMouseCollision => trackingPoint is { } point ? new(point.X, point.Y, 0) : new(0, 0, 0);

    protected override bool countsMore(Vector3 ground, Vector3 best) => false;

    public override bool isObjectUnderMousePointer(IZephObject isiObject) => isiObject is Tamvik2DZephObject view && wasMet(view);

    protected override (float x, float y) tileAt(Vector3 point) => (point.X, point.Y);
}
