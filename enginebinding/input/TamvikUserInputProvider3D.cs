/*
 * Reads pointer hits in a world where Y is height, so tiles come from X and Z and the full tracked
 * point is kept.
 */
namespace tamvikwrapper.input;

/// <summary>For a world with depth, whose grounds may lie at several heights.</summary>
public sealed class TamvikUserInputProvider3D(PointerState pointer, Func<float, float, Ray> rayThrough, Func<Node?> worldRoot)
    : TamvikUserInputProvider(pointer, rayThrough, worldRoot)
{
    /// <summary>
    /// Without a tracked point each axis is -1.
    /// </summary>
    public override Vec3 lowestMouseCollision => trackingPoint is { } point ? point.toVec3() : new(-1, -1, -1);

    protected override bool countsMore(Vector3 ground, Vector3 best) => MathF.Abs(ground.Y) > best.Y;

    public override bool isObjectUnderMousePointer(IZephObject isiObject) => isiObject is Tamvik3DZephObject view && wasMet(view);

    /// <summary>
    /// A point at (5, 2, 7) lies on tile (5, 7).
    /// </summary>
    protected override (float x, float y) tileAt(Vector3 point) => (point.X, point.Z);
}
