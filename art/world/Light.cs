using tamvik;

namespace larkmoor.art.world;

/// <summary>The light of the world, as its shaders reckon it, for the pictures that are drawn without a graphics card.</summary>
static class Light
{
    static readonly Vector3 Sun = new(.74f, .62f, .42f), Sky = new(.45f, .51f, .64f), Ground = new(.50f, .44f, .48f), Shade = new(.07f, .26f, .26f);

    /// <summary>The colour of a point on a model, with its gloss and the bright rim against the sky.</summary>
    public static Vector3 OnModel(Vector3 paint, Vector3 normal, Vector3 toEye, float shine)
    {
        float edge = 1 - MathF.Max(Vector3.Dot(normal, toEye), 0);
        float rim = edge * edge * edge * (normal.Y * .4f + .6f) * MathF.Min(shine * 5, 1);
        float gloss = MathF.Pow(MathF.Max(Vector3.Dot(normal, Vector3.Normalize(Renderer.ToSun + toEye)), 0), 24);
        return Vector3.SquareRoot(paint * paint * On(normal) + Sky * rim * .35f + Sun * gloss * shine * .5f);
    }

    public static Vector3 OnGround(Vector3 paint, Vector3 normal, float sunlight) => Vector3.Lerp(Shade, paint * Vector3.SquareRoot(On(normal)), sunlight);

    /// <summary>The colour of the sea, and how little of the bottom it lets through.</summary>
    /// <param name="shore">How many tiles the land is away.</param>
    /// <param name="reef">How close a reef lies under the water, up to 1.</param>
    public static Vector4 OnWater(Vector3 at, float shore, float reef, float sunlight)
    {
        float swell = MathF.Sin(at.X * .9f + at.Z * .5f) + MathF.Sin(at.Z * 1.3f - at.X * .4f);
        Vector3 shallow = new(.45f, .92f, .87f);
        var color = Vector3.Lerp(shallow, new(.22f, .73f, .96f), Smooth(.8f, 3, shore));
        color = Vector3.Lerp(color, new(.17f, .55f, .93f), Smooth(2.5f, 9, shore + swell * .3f));
        color = Vector3.Lerp(color, shallow, reef * .8f);
        float surf = Smooth(.12f, .04f, MathF.Abs(shore - 1.15f - .1f * MathF.Sin(swell))), ring = Smooth(.1f, .03f, MathF.Abs(shore - 1.9f - .25f * MathF.Sin(swell * .8f))) * .45f;
        float deep = float.Lerp(.455f, 1, Math.Clamp(shore * .6f - .54f, 0, 1) * (1 - .8f * reef));
        return new(Vector3.Lerp(Shade, Vector3.Lerp(color, Vector3.One, MathF.Max(surf, ring)), sunlight), MathF.Max(deep, surf));
    }

    static float Smooth(float from, float to, float value)
    {
        float way = Math.Clamp((value - from) / (to - from), 0, 1);
        return way * way * (3 - 2 * way);
    }

    static Vector3 On(Vector3 normal) =>
        Vector3.Lerp(Ground, Sky, normal.Y * .5f + .5f) + Sun * MathF.Max(Vector3.Dot(normal, Renderer.ToSun) * .62f + .38f, 0);
}
