using System.Numerics;

namespace larkmoor.art.world;

/// <summary>The light of the world, as its shaders reckon it, for the pictures that are drawn without a graphics card.</summary>
static class Light
{
    public static readonly Vector3 ToSun = Vector3.Normalize(new(.14f, .72f, -.68f));

    static readonly Vector3 Sun = new(.74f, .62f, .42f), Sky = new(.45f, .51f, .64f), Ground = new(.50f, .44f, .48f), Shade = new(.07f, .26f, .26f);

    /// <summary>The colour of a point on a model, with its gloss and the bright rim against the sky.</summary>
    public static Vector3 OnModel(Vector3 paint, Vector3 normal, Vector3 toEye, float shine)
    {
        float edge = 1 - MathF.Max(Vector3.Dot(normal, toEye), 0);
        float rim = edge * edge * edge * (normal.Y * .4f + .6f) * MathF.Min(shine * 5, 1);
        float gloss = MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(ToSun + toEye)), 0), 24);
        return Vector3.SquareRoot(paint * paint * On(normal) + Sky * rim * .35f + Sun * gloss * shine * .5f);
    }

    public static Vector3 OnGround(Vector3 paint, Vector3 normal, float sunlight) => Vector3.Lerp(Shade, paint * Vector3.SquareRoot(On(normal)), sunlight);

    static Vector3 On(Vector3 normal) =>
        Vector3.Lerp(Ground, Sky, normal.Y * .5f + .5f) + Sun * MathF.Max(Vector3.Dot(normal, ToSun) * .62f + .38f, 0);
}
