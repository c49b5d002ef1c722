using System.Numerics;
using tamvik;

namespace larkmoor.art.world;

/// <summary>
/// The land around the home farm. The farm itself is flat lawn; around it lie a harbour bay, a river with its mouth, a lake, beaches,
/// woods, hills, islets and a headland. To change it, change the map, the paths or the hills; trees and flowers follow by themselves.
/// </summary>
static class Home
{
    /// <summary>Where the game puts the middle of the model.</summary>
    public static readonly Vector3 Middle = new(29.15f, -.01f, 40.63f);

    const int Block = 20; // tiles; each is seen or left out as a whole

    const string Map = """
        ff,,ffffffffffffffffffff,,,,fffffffffffffffffff,,,,,ff~~~~
        fffffffffffffff,,,,fffffffffffffffffffff,fffffff,,,,ff~~~~
        fffffffffffffff,,,,,fffffffffffffffffff,,,,ffffffffffff~~~
        ffffffffffffffff,,,,fffffffffffffffffff,,,,,fffffffffff~~~
        fffffff,,,,fffffffffffffffffffffffffffff,,,,fffffffffff~~~
        fffffff,,,,,ffffffffffffffffff,,,,,fffffffffffffffffff,~~~
        fffffff,,,,fffffffffffffffffff,,,,,ffffffffffffffffff,,~~~
        ~fffff,,,,fffffffffffffffffff,,,,,ffff~fffffffffffff,,,~~~
        ~~fffff,,ffffffffffffffffffff,,,,fffff~ffffffffffff,,,~~~~
        ~~~ffffffffffffffff,,fffffff,,,ffffff~~fffffffffff,,,,~~~~
        ~~~~fffffffffffff,,,,ffffffffffffffff~ffffffffffff,,,~~~~~
        ~~~~~ffffffffff,,,,fffffffffffffffff~~f,,,fffffff,,f~~~~~~
        ~~~~~ffffffff,,,,,ffffffffffffffffff~,,,,ffffffffff~~~~~~~
        ~~~~~~ffffff,,,,,ffffffffffffffffff~~,,,fffffffffff~~~~~~~
        ~~~~~~fffff,,,,,ffffffffffffffffff,~,,,ffffffffffff~~~~~~~
        ~~~~~~fffff,,..,,ffffff,,,,,,,,,,.~~...,fffffffffff~~~~~~~
        ~~~~~~fffffff..,fffffff,..~~,,,,,.~...,,fffffffffff~~~~~~~
        ~~~~~~~ffffff,,,ffffff~~~~~~~.,,,,~...,,ffffffff,,,f~~~~~~
        ~~~~~~~~fffff,,,,,fff~~~~~~~..,,f~~,,,,,ffffffff,,,,~~~~~~
        ~~~~~~~~~fffff,,...,,,~~~~~...,fff~ff,,,ffffffff,,,,~~~~~~
        ~~~~~~~~~~ffff,,......,,,,,...,,ff~fff,.,,ffffffff,,~~~~~~
        ~~~~~~~~~~~fff,,......,,fff,,,,,ff~~ff,.,,,,,ffffff~~~~~~~
        ~~~~~~~~~~~~f,,,................,,,~f,,.,,,,,ffffff~~~~~~~
        ~~~~~~~~~~~~~,,,,,.................~,,,,f,,,ffffff~~~~~~~~
        ~~~~~~~~~~~~~~,,,,,,...............~,,,,,...,,fff~~~~~~~~~
        ~~~~~~~~~~~~~~~fff,,...............~~,f,,,,,,ffff~~~~~~~~~
        ~~~~~~~~~~~~~~~~ff.................~fff.......,,~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~,...............,f~fff.........~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~,..............,ff~fff........~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~................fff~f,,.........~~~~~~~~~~
        ~~~~~~~~~~~~~~~~................fff~,,..........~~~~~~~~~~
        ~~~~~~~~~~~~~~~.................ff,~.............~~~~~~~~~
        ~~~~~~~~~~~~~~~..,..............f,,~.............~~~,,,~~~
        ~~~~~~~~~~~~~~~..,..............,,.~.............~~~,,,~~~
        ~~~~~~~~~~~rr~~.,f,,............,..~..............~~,,.~~~
        ~~~~~~ffffrrr..,,f,,............,..~.............~~~...~~~
        ~~~~~,,fffrr~,,,,f,,,,..........,,,~..,..,,,,,...~~~~~~~~~
        ~~~~~rsssr~~~~,,,,~.............,~~~~~,.sssss,...~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~.~~sssssss..,~~~~~fs~~~~~...~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~rrr~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~rr~~~~~~~~~~~~~~~~~~~~~rr....~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~rrrr~~~~~~~~~~~~~~~~~~~~rs.....~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~rr~~~~~~~~~~~~rrr~~~~~~~rsss.~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~rrrr~~~r~~~~~~~rrr~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~rrr,~~~rrr~~~~r~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~rr....srrr~~~~r~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~rr.sssrr~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~rrr~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>Where the player may build: column and row of the first tile, and of the first one behind.</summary>
    static readonly (int Left, int Near, int Right, int Far)[] Yards = [(0, 10, 60, 80), (95, 10, 120, 60), (120, 10, 134, 35), (120, 35, 127, 40)];

    static readonly (float Width, Vector2[] Way)[] Paths =
    [
        (1.7f, [new(-19.5f, 8.8f), new(-13, 9.6f), new(-6, 7), new(12, 6.6f), new(40, 6.4f), new(62.5f, 7.5f), new(64, 18), new(65, 27), new(70, 30.5f), new(75, 30.5f)]),
        (1.7f, [new(83, 30.5f), new(88, 30.5f), new(93.5f, 30)]),
        (1.5f, [new(65, 27), new(63, 42), new(64, 60), new(62, 80), new(52, 86), new(42.5f, 91), new(40.5f, 96.4f)]),
        (1.5f, [new(93, 30), new(92.5f, 50), new(98, 64), new(108, 72), new(112, 82)]),
        (1.4f, [new(30, 6.4f), new(30, -2)]), // down to the beach
        (2.3f, [new(31, 6.8f), new(31, 9.6f)]), // to the farm's street
        (1.3f, [new(59.8f, 26.5f), new(65, 27)]), // from its back gate to the bridge
    ];

    /// <summary>Where the bridge and the piers will stand: the middle, and how much room they need.</summary>
    static readonly Vector3[] Sites = [new(79, 5.5f, 30.5f), new(30.5f, 4.5f, -7), new(48.5f, 3.5f, -8)];

    /// <summary>Small islands and skerries, with palms, gulls and boats around them: the sea is worth a look, too.</summary>
    static readonly Vector3[] Islets =
    [
        new(62, -33, 4.2f), new(-9, -32, 3.4f), new(-37, 39, 4), new(88, -45, 2.6f),
        new(1, -19, .5f), new(5, -22, .4f), new(73, -18, .5f), new(78, -21, .4f), new(74, -24, .3f), new(94, -41, .4f), new(43, -40, .4f), new(20, -19, .3f),
        new(-35, 0, .5f), new(-39, -3, .4f), new(-34, -6, .3f), new(-35, 21, .5f), new(-39, 24, .3f), new(-46, 48, .4f), new(-50, 45, .3f), new(-27, -22, .5f), new(-31, -25, .4f),
    ];

    record Hill(float X, float Z, float Radius, float Height);

    static readonly Hill[] Hills =
    [
        new(-20, 104, 16, 5.5f), new(-4, 122, 19, 7), new(-32, 126, 20, 8), new(24, 128, 16, 5.5f), new(50, 120, 12, 4.5f), new(50, 146, 20, 8.5f),
        new(8, 152, 24, 9), new(100, 104, 13, 6), new(118, 100, 16, 8.5f), new(134, 84, 12, 5.5f), new(116, 130, 20, 9.5f), new(146, 112, 18, 8), new(-52, 122, 13, 5), new(-60, 150, 22, 8),
        new(-26, 162, 24, 10), new(124, 164, 24, 9), new(-20, 82, 9, 2.8f),
    ];

    /// <summary>Places worth finding.</summary>
    static readonly (string Model, float X, float Z, float Turn, float Scale)[] Landmarks =
    [
        ("ruin", 117, -24, 20, 1.3f), ("palm_1", 109, -20, 0, 1.1f), ("palm_1", 122, -27, 200, 1), ("palm_1", 113, -28, 80, .9f),
        ("palm_1", 18, -42, 0, 1.2f), ("palm_1", 22, -46, 120, 1), ("palm_1", 26, -41, 230, 1.1f), ("campfire_1", 21, -42.5f, 0, 1), ("barrel_1", 28, -45, 40, 1),
        ("lighthouse", -22, 9, 0, 1.15f), ("bench_1", -18.6f, 8.4f, -40, 1), ("stone_3", -25.5f, 5.5f, 40, 1.8f), ("stone_2", -19, 4.6f, 90, 1.5f),
        ("landing_pier_small", 40.5f, 98.6f, -90, 1), ("boat", 36.8f, 100.2f, 35, 1), ("bench_1", 45, 90.6f, 60, 1),
        ("tent_1", 72.5f, 66, 0, .85f), ("campfire_1", 70.6f, 63.6f, 0, 1), ("log_2", 69.3f, 64.6f, 70, 1), ("log_1", 71.4f, 62.3f, 0, 1),
        ("signpost_1", 63.4f, 25.6f, 0, 1.2f), ("signpost_1", 91.4f, 31.6f, 60, 1.2f), ("buoy", 56, -9, 0, 1), ("buoy", 12, -14, 0, 1), ("sail_boat", 94, -14, 10, 1.3f),
        // Out at sea: wherever an islet is too small for a beach, a rock stands on it.
        .. Islets.Where(islet => islet.Z < 2).Select((islet, i) => (i % 3 == 2 ? "stone_2" : "stone_3", islet.X, islet.Y, i * 73f, islet.Z + 2)),
        ("palm_1", 61.2f, -32.2f, 0, 1.3f), ("palm_1", 63.6f, -33.6f, 130, 1.1f), ("palm_1", 61.6f, -35, 220, 1), ("stone_3", 64.6f, -31, 20, 1.5f), ("barrel_1", 60, -35.4f, 30, 1),
        ("palm_1", -9.4f, -31.2f, 40, 1.25f), ("stone_2", -7.6f, -33.6f, 70, 1.3f), ("wreck", -4.6f, -36.2f, -35, 1.3f), ("crate_1", -10, -34, 20, 1),
        ("pine_2", -37.6f, 39.6f, 0, 1.3f), ("pine_2", -35.8f, 38.6f, 80, 1.1f), ("stone_3", -38.6f, 37.6f, 140, 1.9f), ("palm_1", 87.6f, -44.6f, 90, 1.2f), ("boat", 41, -35, 20, 1.1f),
        // The first that the player sees: a beach to lie on, and a little shade above it.
        ("parasol_1", 24.5f, -.6f, 0, 1.1f), ("deck_chair_1", 23.4f, -1.4f, 60, 1), ("deck_chair_1", 25.2f, -2, 35, 1), ("sand_castle_1", 28.6f, -2.4f, 0, 1),
        ("palm_1", 19.5f, .4f, 150, 1.15f), ("palm_1", 35.5f, -1.5f, 80, 1), ("barrel_1", 36.6f, -.7f, 0, 1), ("crate_1", 37.4f, -1.3f, 20, 1), ("boat", 15.5f, -5.2f, 15, 1),
        ("signpost_1", 28.3f, 4.7f, 30, 1.2f), ("birch_2", 43.5f, 2.8f, 0, 1.1f), ("birch_1", 45, 1.9f, 90, 1), ("bush_2", 44.4f, 3.9f, 0, 1.2f), ("birch_3", 46.6f, 3.1f, 0, 1.05f),
        ("tree_2", 52.5f, 3.3f, 0, 1.2f), ("bench_1", 50.6f, 4.6f, -45, 1), ("stone_2", 40.2f, 2.5f, 40, 1.3f), ("flowers_2", 41.5f, 3.6f, 0, 1.2f), ("flowers_1", 39, 4.2f, 60, 1.2f),
        ("flowers_3", 34.5f, 3.4f, 0, 1.2f), ("flowers_1", 24.8f, 3.8f, 0, 1.2f), ("flowers_2", 20.8f, 3.9f, 200, 1.2f), ("bush_1", 17.2f, 3.6f, 0, 1.3f), ("tree_1", 9.8f, 3.2f, 0, 1.1f),
        .. Ring("mushrooms_1", 103.5f, 77.5f, 1.9f, 9), ("stump_1", 103.5f, 77.5f, 0, 1.2f), ("beehive_1", 67.5f, 11.5f, 20, 1.2f), ("beehive_1", 69, 13, -30, 1.1f), .. Ring("flowers_3", 68.2f, 12.2f, 2.3f, 7),
        ("stone_3", 108, 85, 10, 3.2f), ("stone_3", 115, 84, 170, 3.6f), ("stone_2", 111.6f, 87, 80, 4.4f), ("stone_3", 66, 100, 60, 2.4f), ("stone_2", 78, 104, 0, 2.2f),
    ];

    /// <summary>Where the farm ends: hedgerows all around it, with a gate to the beach and one to the bridge.</summary>
    static readonly (string Model, float X, float Z, float Turn, float Scale)[] Border =
        [.. Hedge(-.4f, 9.5f, 29.3f, 9.5f), .. Hedge(32.7f, 9.5f, 60.4f, 9.5f), .. Hedge(60.5f, 10, 60.5f, 25.2f), .. Hedge(60.5f, 27.8f, 60.5f, 80), .. Hedge(60, 80.5f, 0, 80.5f), .. Hedge(-.5f, 80, -.5f, 10)];

    static IEnumerable<(string, float, float, float, float)> Hedge(float x, float z, float toX, float toZ)
    {
        Vector2 from = new(x, z), to = new(toX, toZ);
        int count = (int)MathF.Round(Vector2.Distance(from, to) / 4.9f);
        for (int i = 0; i < count; i++)
        {
            var at = Vector2.Lerp(from, to, (i + .5f) / count);
            yield return ("hedgerow_1", at.X, at.Y, MathF.Atan2(from.Y - to.Y, to.X - from.X) * 180 / MathF.PI, Vector2.Distance(from, to) / count / 4.9f);
        }
    }

    static IEnumerable<(string, float, float, float, float)> Ring(string model, float x, float z, float radius, int count) =>
        from i in Enumerable.Range(0, count) let way = Shapes.Around(i, count) * radius select (model, x + way.X, z + way.Z, i * 70f, 1f);

    public static readonly Landscape Land = new(Map, -100, -75, Islets);

    public static ModelFile File()
    {
        var file = new ModelFile();
        var life = new Clip("idle", Wildlife.Seconds);
        life.Tracks.AddRange(Swaying());
        file.Clips.Add(life);
        file.Parts.AddRange(Wildlife.Settle(life).Select(Placed));
        var blocks = (from x in Enumerable.Range(0, (Land.Right - Land.Left) / Block + 1) from z in Enumerable.Range(0, (Land.Far - Land.Near) / Block + 1) select (X: Land.Left + x * Block, Z: Land.Near + z * Block)).ToArray();
        var parts = new List<ModelPart>[blocks.Length];
        ModelPart[] woods = [.. Scenery.Grow(Land, Height, Away, IsFree)];
        Parallel.For(0, blocks.Length, i => parts[i] = [.. Parts(blocks[i].X, blocks[i].Z, woods)]);
        file.Parts.AddRange(parts.SelectMany(part => part).Where(part => part.Mesh != null));
        file.Parts.Add(Ocean());
        file.Parts.AddRange(woods.Select(Placed));
        file.Parts.AddRange(Landmarks.Concat(Border).AsParallel().AsOrdered().Select(Landmark).Select(Placed));
        return file;
    }

    static ModelPart Placed(ModelPart part)
    {
        part.Position -= Middle;
        return part;
    }

    static ModelPart Landmark((string Model, float X, float Z, float Turn, float Scale) mark, int number)
    {
        var model = Scenery.Model(mark.Model);
        float shore = Land.Shore(mark.X, mark.Z);
        var part = new ModelPart($"{mark.Model}_{number}")
        {
            Position = new(mark.X, shore > 1.3f ? mark.Model.Contains("pier") ? 0 : -.3f : Land.Grass(mark.X, mark.Z) < 0 ? -.12f : MathF.Max(0, Height(mark.X, mark.Z)), mark.Z),
            Rotation = Quaternion.CreateFromYawPitchRoll(mark.Turn * MathF.PI / 180, 0, 0), Scale = new(mark.Scale), Shadow = model.Shadow,
        };
        part.Children.AddRange(model.Parts);
        return part;
    }

    /// <summary>What floats rocks gently, each a little after the other.</summary>
    static IEnumerable<ClipTrack> Swaying()
    {
        const int Rounds = 12, Steps = 8;
        foreach (var (number, mark) in Landmarks.Index().Where(mark => mark.Item.Model.Contains("boat") || mark.Item.Model == "buoy"))
            yield return new($"{mark.Model}_{number}", [.. Enumerable.Range(0, Rounds * Steps + 1).Select(i =>
            {
                float at = i / (float)Steps;
                return new ClipKey(at * Wildlife.Seconds / Rounds, new(0, .03f * Pose.Wave(at, 1, number * .3f), 0), new(3 * Pose.Wave(at, 1, number * .3f + .2f), 0, 2 * Pose.Wave(at, 1, number * .3f)));
            })], true);
    }

    static bool InYard(int x, int z) => Array.Exists(Yards, yard => x >= yard.Left && x < yard.Right && z >= yard.Near && z < yard.Far);

    static float Away(float x, float z) =>
        Yards.Min(yard => Vector2.Distance(new(x, z), Vector2.Clamp(new(x, z), new(yard.Left, yard.Near), new(yard.Right, yard.Far))));

    static float Path(float x, float z)
    {
        float best = float.MinValue;
        foreach (var (width, way) in Paths)
            for (int i = 1; i < way.Length; i++)
            {
                Vector2 p = new(x, z), along = way[i] - way[i - 1];
                float at = Math.Clamp(Vector2.Dot(p - way[i - 1], along) / along.LengthSquared(), 0, 1);
                best = MathF.Max(best, width / 2 - Vector2.Distance(p, way[i - 1] + along * at));
            }
        return best + .09f * MathF.Sin(x * 1.1f + MathF.Sin(z * .9f)) + .07f * MathF.Sin(z * 1.3f);
    }

    /// <summary>Whether something may grow at a place, with some air around it.</summary>
    static bool IsFree(float x, float z, float air) =>
        MathF.Abs(Land.Grass(x, z)) > .04f + air * .05f && Path(x, z) < -air
        && !Array.Exists(Yards, yard => x > yard.Left - air && x < yard.Right + air && z > yard.Near - air && z < yard.Far + air)
        && !Array.Exists(Landmarks, mark => Vector2.Distance(new(x, z), new(mark.X, mark.Z)) < mark.Scale + air)
        && !Array.Exists(Sites, site => Vector2.Distance(new(x, z), new(site.X, site.Z)) < site.Y);

    /// <summary>Hills flow into each other, and run out softly towards meadows and shores.</summary>
    static float Height(float x, float z)
    {
        float cubes = 0;
        foreach (var hill in Hills)
        {
            float way = Math.Clamp(1.35f * (1 - Vector2.Distance(new(x, z), new(hill.X, hill.Z)) / hill.Radius), 0, 1);
            cubes += MathF.Pow(hill.Height * way * way * (3 - 2 * way), 3);
        }
        return cubes == 0 ? 0 : MathF.Cbrt(cubes) * Math.Clamp(Land.Grass(x, z) * 3, 0, 1);
    }

    /// <summary>Sunny and lush places flow into each other all over the land; where one may build, tiles just tell the distances.</summary>
    static Vector3 Tone(float x, float z, int column, int row)
    {
        float lush = Scenery.Lush(x, z);
        var color = Vector3.Lerp(Paint.Grass.High, lush > 0 ? Paint.GrassLush.High : Paint.GrassSunny.High, MathF.Min(MathF.Abs(lush), 1) * .8f);
        if (InYard(column, row)) return color * ((column + row) % 2 == 0 ? 1.025f : .975f);
        return Vector3.Lerp(color, new(.42f, .72f, .3f), Land.Share(x, z, "f") * .7f * MathF.Min(Away(x, z) / 6, 1));
    }

    static readonly Sheet Meadow = new(Land.Grass, 0, .35f, Tone, InYard);
    static readonly Sheet Way = new((x, z) => MathF.Min(Path(x, z), Land.Grass(x, z) * 4), .03f, .06f, (x, z, column, row) => Paint.Dirt.High * (1 + .03f * MathF.Sin(column * 1.3f + row * 2.1f)), (_, _) => true);

    static IEnumerable<ModelPart> Parts(int left, int near, ModelPart[] woods)
    {
        var sand = new Shapes();
        var sea = new Shapes();
        for (int x = left; x < left + Block; x++)
            for (int z = near; z < near + Block; z++)
                if (Land.Grass(x + .5f, z + .5f) < .12f && (Land.Shore(x + .5f, z + .5f) < 5 || HasReef(x, z, 1))) Square(sand, x, z, 1, Beach);
        for (int x = left; x < left + Block; x += 4)
            for (int z = near; z < near + Block; z += 4)
                if (Land.Shore(x + 2, z + 2) > 11 && !HasReef(x, z, 4)) Square(sea, x, z, 4, Surface);
                else
                    for (int i = 0; i < 16; i++)
                        if (Land.Land(x + i % 4 + .5f, z + i / 4 + .5f) < .12f) Square(sea, x + i % 4, z + i / 4, 1, Surface);
        Scenery.Washed(sand, left, near, Block, Land, (x, z) => Beach(x, z).Position.Y);
        Scenery.Corals(sand, left, near, Block, Land, (x, z) => Beach(x, z).Position.Y);
        yield return Part("sand", sand, left, near, Ground);
        yield return Part("water", sea, left, near, Sea);

        var grass = new Shapes();
        Meadow.Lay(grass, left, near, Block);
        for (int x = left; x < left + Block; x += 2)
            for (int z = near; z < near + Block; z += 2)
                if (Height(x, z) + Height(x + 2, z) + Height(x, z + 2) + Height(x + 2, z + 2) > 0) Square(grass, x, z, 2, Slope);
        foreach (var tree in woods)
            if (tree.Shadow == null && tree.Mesh != null && tree.Position.X >= left && tree.Position.X < left + Block && tree.Position.Z >= near && tree.Position.Z < near + Block) Shade(grass, tree);
        Way.Lay(grass, left, near, Block);
        int lying = grass.Corners.Count;
        Scenery.Strokes(grass, left, near, Block, Land, Tone, Path);
        for (int i = lying; i < grass.Corners.Count; i++)
        {
            var at = grass.Corners[i].Position;
            float height = Height(at.X, at.Z);
            if (height > 0) grass.Corners[i] = grass.Corners[i] with { Position = at with { Y = at.Y + height + .04f } };
        }
        yield return Part("land", grass, left, near, Ground);
    }

    /// <summary>Whatever lies flat takes the shadows of what stands on it.</summary>
    public static readonly ModelMaterial Ground = new("ground") { Values = { ["_Ground"] = Vector4.One } };

    static readonly ModelMaterial Sea = new("water", "Quellmark/Unlit/OceanWater");

    /// <summary>Its foot begins just below the meadow, so that no edge shows.</summary>
    static Corner Slope(float x, float z)
    {
        const float Step = .5f;
        float height = Height(x, z);
        var normal = Vector3.Normalize(new(Height(x - Step, z) - Height(x + Step, z), 2 * Step, Height(x, z - Step) - Height(x, z + Step)));
        return new(new(x, height - .03f, z), normal, Vector3.Lerp(Tone(x, z, (int)x, (int)z), Paint.GrassSunny.High, MathF.Min(height * .06f, .4f)), 0, 0);
    }

    /// <summary>The engine's shadows lie flat; on a slope, the ground itself is painted dark under a tree.</summary>
    static void Shade(Shapes s, ModelPart tree)
    {
        const int Sides = 8;
        var size = tree.Mesh!.Bounds.Size * tree.Scale.X;
        if (size.Y < 1) return;
        var middle = tree.Position - new Vector3(Renderer.ToSun.X, 0, Renderer.ToSun.Z) * (size.Y * .55f);
        int first = s.Corners.Count;
        for (int i = 0; i <= 2 * Sides; i++)
        {
            var at = middle + (i == 0 ? default : Shapes.Around(i, Sides) * size.X * (i <= Sides ? .42f : .64f));
            var ground = Slope(at.X, at.Z);
            s.Corners.Add(ground with { Position = ground.Position + new Vector3(0, .08f, 0), Color = i <= Sides ? Vector3.Lerp(new(.07f, .26f, .26f), ground.Color, .62f) : ground.Color });
        }
        for (int i = 1; i <= Sides; i++)
        {
            int next = i % Sides + 1;
            s.Triangles.AddRange([first, first + i, first + next, first + i, first + i + Sides, first + next + Sides, first + i, first + next + Sides, first + next]);
        }
    }

    static bool HasReef(int x, int z, int size)
    {
        for (int i = 0; i <= size; i++)
            for (int j = 0; j <= size; j++)
                if (Land.Reef(x + i, z + j) > 0) return true;
        return false;
    }

    static Corner Beach(float x, float z)
    {
        float shore = Land.Shore(x, z);
        var color = Vector3.Lerp(Vector3.Lerp(Paint.Sand.High, Paint.Sand.Low, Math.Clamp(shore - .6f, 0, 1)), new(.66f, .97f, .86f), Math.Clamp(shore - 1.5f, 0, 1)) * (1 + .02f * MathF.Sin(x * 1.7f + z * .8f));
        return new(new(x, MathF.Max(-.12f - .16f * shore - .02f * shore * shore, -.8f), z), Vector3.UnitY, color, 0, 0);
    }

    /// <summary>Shine holds the distance to the shore, by which the sea finds its colours and its foam, Sway how close a reef lies under it: where that ends, one sees nothing of the bottom any more.</summary>
    static Corner Surface(float x, float z) => new(new(x, -.3f, z), Vector3.UnitY, Vector3.One, Land.Shore(x, z), Math.Clamp(Land.Reef(x, z) * 1.4f - .4f, 0, 1));

    /// <summary>Open sea to the horizon.</summary>
    static ModelPart Ocean()
    {
        var s = new Shapes();
        const int Wide = 240;
        static Corner Deep(float x, float z) => new(new(x, -.3f, z), Vector3.UnitY, Vector3.One, 12, 0);
        Square(s, Land.Left - Wide, Land.Near - Wide, Land.Right - Land.Left + 2 * Wide, Wide, Deep);
        Square(s, Land.Left - Wide, Land.Near, Wide, Land.Far - Land.Near + Wide, Deep);
        Square(s, Land.Right, Land.Near, Wide, Land.Far - Land.Near + Wide, Deep);
        return Part("ocean", s, 0, 0, Sea);
    }

    static void Square(Shapes s, int x, int z, int size, Func<float, float, Corner> corner) => Square(s, x, z, size, size, corner);

    static void Square(Shapes s, int x, int z, int width, int length, Func<float, float, Corner> corner)
    {
        int first = s.Corners.Count;
        s.Corners.AddRange([corner(x, z), corner(x, z + length), corner(x + width, z + length), corner(x + width, z)]);
        s.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    static ModelPart Part(string name, Shapes shapes, float x, float z, ModelMaterial material)
    {
        shapes.Weld();
        var origin = new Vector3(x, 0, z);
        bool sea = material == Sea;
        return new(name)
        {
            Position = origin - Middle, Material = material,
            Mesh = shapes.Triangles.Count == 0 ? null : new(
                [.. shapes.Corners.Select(corner => new Vertex(corner.Position - origin, corner.Normal, corner.Color, 0, 0, sea ? new(corner.Shine, corner.Sway) : default))], [.. shapes.Triangles]),
        };
    }
}
