using System.Collections.Concurrent;
using System.Numerics;
using tamvik;

namespace larkmoor.art.world;

/// <summary>What grows by itself on a landscape: woods, bushes, reeds, rocks, flowers. The same map always grows the same.</summary>
static class Scenery
{
    /// <summary>What stands in several places is made once.</summary>
    static readonly ConcurrentDictionary<string, Lazy<ModelFile>> made = new();

    public static ModelFile Model(string name) => made.GetOrAdd(name, _ => new(() => World.Make(name).File())).Value;

    static readonly Dictionary<string, (string Model, float Air)> kinds = new()
    {
        ["tree"] = ("tree_2", 1.1f), ["pine"] = ("pine_2", .9f), ["birch"] = ("birch_2", .8f),
        ["bush"] = ("bush_1", .5f), ["stone"] = ("stone_2", .6f), ["stump"] = ("stump_1", .5f),
        ["palm"] = ("palm_1", .2f), ["grass"] = ("grass_1", .2f), ["fern"] = ("fern_1", .3f), ["reed"] = ("reed_2", .1f),
        ["daisy"] = ("flowers_1", .3f), ["tulip"] = ("flowers_2", .3f), ["violet"] = ("flowers_3", .3f),
    };

    /// <param name="height">Of the ground at a place.</param>
    /// <param name="away">How far a place is from where the player builds: far away, fewer and larger trees make the same wood.</param>
    /// <param name="isFree">Whether something may stand at a place that needs so much air around it.</param>
    public static IEnumerable<ModelPart> Grow(Landscape land, Func<float, float, float> height, Func<float, float, float> away, Func<float, float, float, bool> isFree)
    {
        var models = kinds.AsParallel().ToDictionary(kind => kind.Key, kind => Model(kind.Value.Model));
        const float Step = 2.2f;
        for (int row = 0; row * Step < land.Far - land.Near; row++)
            for (int column = 0; column * Step < land.Right - land.Left; column++)
            {
                float x = land.Left + (column + .15f + .7f * Roll(column, row, 1)) * Step, z = land.Near + (row + .15f + .7f * Roll(column, row, 2)) * Step;
                float wood = land.Share(x, z, "f"), rough = land.Share(x, z, ","), chance = Roll(column, row, 3), pick = Roll(column, row, 4);
                float patch = MathF.Sin(x * .09f + 2 * MathF.Sin(z * .06f)) + MathF.Sin(z * .11f - x * .04f);
                float drift = MathF.Max(0, MathF.Sin(x * .19f + 1.4f * MathF.Sin(z * .13f)) * MathF.Sin(z * .23f + 1.1f * MathF.Sin(x * .17f))); // where flowers stand close together
                float shore = land.Shore(x, z);
                string? name =
                    shore is > .15f and < .9f ? chance < .1f ? "stone" : chance < .25f && z > 8 ? "reed" : null
                    : shore > 0 ? null
                    : land.Share(x, z, "s") > .45f ? chance < .09f ? "palm" : chance < .12f ? "stone" : null
                    : chance < wood * .95f - .12f ? patch > .7f ? "birch" : patch < -.3f ? "pine" : pick < .12f ? "pine" : "tree"
                    : chance < wood * .5f + rough * .42f + .05f ? pick switch { < .18f => patch > 0 ? "tree" : "pine", < .4f => "bush", < .5f => "stone", < .56f => "stump", < .72f => "fern", _ => "grass" }
                    : pick < .16f + .6f * drift ? patch switch { > .8f => "violet", > .2f => "tulip", _ => "daisy" }
                    : pick > .84f ? "grass" : null;
                bool remote = away(x, z) > 32;
                if (remote && (Roll(column, row, 9) > .38f || name is "grass" or "fern" or "daisy" or "tulip" or "violet" or "stump")) continue;
                if (name == null || !isFree(x, z, shore > 0 ? 0 : kinds[name].Air)) continue;

                var (part, shadow) = (models[name].Parts[0], models[name].Shadow);
                float y = shore > 0 ? -.12f - .16f * shore : MathF.Max(0, height(x, z));
                yield return new(name)
                {
                    Position = new(x, y, z), Rotation = Quaternion.CreateFromYawPitchRoll(pick * 37, 0, 0), Scale = new((.85f + .45f * Roll(column, row, 5)) * (remote ? 1.5f : 1)),
                    Mesh = part.Mesh, Simple = part.Simple, Shadow = y > .3f ? null : shadow,
                };
            }
    }

    /// <summary>Marks of grass and tiny flowers, flat on the lawn, so that whatever is built there covers them.</summary>
    public static void Strokes(Shapes s, int left, int near, int size, Landscape land, Func<float, float, int, int, Vector3> tone)
    {
        for (int x = left; x < left + size; x++)
            for (int z = near; z < near + size; z++)
            {
                float chance = Roll(x, z, 6);
                if (chance > .3f || land.Grass(x + .5f, z + .5f) < .2f) continue;
                var at = new Vector3(x + .25f + .5f * Roll(x, z, 7), .008f, z + .25f + .5f * Roll(x, z, 8));
                var color = tone(at.X, at.Z, x, z);
                if (chance < .045f)
                    for (int i = 0; i < 3; i++)
                        Flat(s, at + Shapes.Around(i + chance * 60, 3) * .14f, .062f, chance < .015f ? Paint.Gold.High : chance < .03f ? Paint.Cream.High : Paint.Petal.High);
                else
                    for (int i = -1; i <= 1; i++)
                    {
                        // Short strokes that lean apart, upright for the camera.
                        var foot = at + new Vector3(.07f, 0, .07f) * i;
                        var tip = foot + new Vector3(-.13f + .06f * i, 0, .13f + .06f * i) * (i == 0 ? 1.3f : 1);
                        int first = s.Corners.Count;
                        foreach (var point in new[] { foot - new Vector3(.034f, 0, .034f), tip, foot + new Vector3(.034f, 0, .034f) })
                            s.Corners.Add(new(point, Vector3.UnitY, color * (chance < .17f ? new Vector3(.84f, .9f, .8f) : new(1.1f, 1.08f, 1.1f)), 0, 0));
                        s.Triangles.AddRange([first, first + 1, first + 2]);
                    }
            }
    }

    static void Flat(Shapes s, Vector3 at, float radius, Vector3 color)
    {
        int first = s.Corners.Count;
        for (int i = 0; i < 5; i++) s.Corners.Add(new(at + Shapes.Around(-i, 5) * radius, Vector3.UnitY, color, 0, 0));
        for (int i = 2; i < 5; i++) s.Triangles.AddRange([first, first + i - 1, first + i]);
    }

    /// <summary>An even number between 0 and 1 that only depends on the place.</summary>
    static float Roll(int x, int z, int number)
    {
        uint mixed = (uint)(x * 374761393 + z * 668265263 + number * 1274126177);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        return (mixed >> 8) / (float)(1 << 24);
    }
}
