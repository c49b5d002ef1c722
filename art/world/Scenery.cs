/*
 * Plants a landscape and decorates its ground. Grow walks a coarse grid and yields one ModelPart
 * for each plant or rock that stands upright, while Strokes, Edges, Strewn, Washed and Corals walk
 * the tiles of one square block and write flat triangles into a Shapes. Slow sine waves decide
 * where a kind gathers, and Roll, a hash of place and number, settles the single case. No random
 * state is kept, so a block comes out the same whatever was made before it. The small drawing
 * methods at the end append to Corners and Triangles directly, with indices counted from the first
 * corner they add.
 */
using System.Collections.Concurrent;
using tamvik;

namespace larkmoor.art.world;

/// <summary>What grows by itself on a landscape: woods, bushes, reeds, rocks, flowers. The same map always grows the same.</summary>
static class Scenery
{
    /// <summary>What stands in several places is made once.</summary>
    static readonly ConcurrentDictionary<string, Lazy<ModelFile>> made = new();

    /// <summary>
    /// Several threads may ask for one name at once. GetOrAdd might then create more than one Lazy,
    /// but all callers receive the one that was stored, and that runs make a single time. The name
    /// alone is the key, so a second make under a known name is ignored. If make throws, the Lazy
    /// keeps the exception and throws it again on later calls.
    /// </summary>
    public static ModelFile Model(string name, Func<Shapes> make) => made.GetOrAdd(name, _ => new(() => make().File())).Value;

    /// <summary>How much room each plant needs.</summary>
    static readonly Dictionary<string, float> airs = new()
    {
        ["tree"] = 1.1f, ["pine"] = .9f, ["birch"] = .8f, ["bush"] = .5f, ["stone"] = .6f, ["stump"] = .5f, ["palm"] = .2f, ["grass"] = .2f, ["fern"] = .3f, ["reed"] = .1f,
        ["mushroom"] = .25f, ["log"] = .7f, ["daisy"] = .3f, ["tulip"] = .3f, ["violet"] = .3f,
    };

    /// <param name="models">All that the climate grows.</param>
    /// <param name="height">Of the ground at a place.</param>
    /// <param name="away">How far a place is from where the player builds: far away, fewer and larger trees make the same wood.</param>
    /// <param name="isFree">Whether something may stand at a place that needs so much air around it.</param>
    public static IEnumerable<ModelPart> Grow(Landscape land, Climate climate, Func<string, ModelFile> models, Func<float, float, float> height, Func<float, float, float> away, Func<float, float, float, bool> isFree)
    {
        // Asks for every model in parallel before the walk needs them one by one. The results are
        // dropped, so this only pays if models remembers them, and models has to bear calls from
        // several threads. As this is an iterator, the work starts when the result is enumerated
        // and repeats with each enumeration.
        climate.AllModels.AsParallel().ForAll(name => models(name));
        const float Step = 2.2f;
        for (int row = 0; row * Step < land.Far - land.Near; row++)
            for (int column = 0; column * Step < land.Right - land.Left; column++)
            {
                // One candidate per cell, kept between .15 and .85 of it. Neighbours are therefore
                // irregular but at least .3 of a cell, or .66, apart along the axis on which their
                // cells adjoin.
                float x = land.Left + (column + .15f + .7f * Roll(column, row, 1)) * Step, z = land.Near + (row + .15f + .7f * Roll(column, row, 2)) * Step;
                float wood = land.Share(x, z, "f"), rough = land.Share(x, z, ","), chance = Roll(column, row, 3), pick = Roll(column, row, 4);
                // A slow wave between -2 and 2 that depends on the place only. It lets birches,
                // pines and flowers of one kind stand together, where a roll for each plant would
                // mix them evenly.
                float patch = MathF.Sin(x * .09f + 2 * MathF.Sin(z * .06f)) + MathF.Sin(z * .11f - x * .04f);
                float drift = MathF.Max(0, Drift(x, z));
                float shore = land.Shore(x, z);
                // The first case that fits wins, so the order matters: shallow water, other water,
                // sand, wood, undergrowth, flowers, grass. Chance decides whether a group applies
                // and pick which plant it is. In full wood the limit is .83, so 83 of 100 cells
                // get a tree; with a share below about .13 it is negative and none do. Null leaves
                // the cell empty.
                string? name =
                    shore is > .15f and < .9f ? chance < .1f ? "stone" : chance < .25f && z > 8 ? "reed" : null
                    : shore > 0 ? null
                    : land.Grass(x, z) < 0 ? land.Share(x, z, "s") > .45f && chance < .09f ? "palm" : chance < .12f ? "stone" : null
                    : chance < wood * .95f - .12f ? patch > .7f ? "birch" : patch < -.3f ? "pine" : pick < .12f ? "pine" : "tree"
                    : chance < wood * .5f + rough * .42f + .05f ? pick switch { < .18f => patch > 0 ? "tree" : "pine", < .36f => "bush", < .44f => "stone", < .5f => "stump", < .54f => "log", < .62f => "mushroom", < .76f => "fern", _ => "grass" }
                    : pick < .16f + .6f * drift ? patch switch { > .8f => "violet", > .2f => "tulip", _ => "daisy" }
                    : pick > .84f ? "grass" : null;
                bool remote = away(x, z) > 32;
                // Far away about 38 of 100 candidates remain, and small plants are left out
                // altogether. Those that stay are made 1.5 times as large further down.
                if (remote && (Roll(column, row, 9) > .38f || name is "grass" or "fern" or "daisy" or "tulip" or "violet" or "stump" or "mushroom" or "log")) continue;
                // The test for null has to come first, as the dictionary does not take null as a
                // key. A new kind that grows on land needs an entry in airs, or the lookup throws.
                // In water no air is asked for.
                if (name == null || !isFree(x, z, shore > 0 ? 0 : airs[name])) continue;

                var builds = climate.Models(name);
                if (builds.Length == 0) continue;
                // Roll stays below 1, so the index stays below the length. The empty array has
                // been skipped above.
                var model = models(builds[(int)(Roll(column, row, 10) * builds.Length)]);
                var (part, shadow) = (model.Parts[0], model.Shadow);
                // In water the plant is sunk deeper the further it is from land: at a shore of .5
                // its foot is at -.2. On land it never goes below 0.
                float y = shore > 0 ? -.12f - .16f * shore : MathF.Max(0, height(x, z));
                yield return new(name)
                {
                    Position = new(x, y, z), Rotation = Quaternion.CreateFromYawPitchRoll(pick * 37, 0, 0), Scale = new((.85f + .45f * Roll(column, row, 5)) * (remote ? 1.5f : 1)),
                    Mesh = part.Mesh, Simple = part.Simple, Shadow = MathF.Max(height(x, z), height(x + 2, z - 2)) > .1f ? null : shadow, // it would shine through the slope before it
                };
            }
    }

    /// <summary>Where the grass is lush (up to 1) or thin and sunny (down to -1). Places are a few tiles wide.</summary>
    public static float Lush(float x, float z)
    {
        // Two waves of about a dozen tiles and more, and one of finer detail. The result is not
        // clamped: the weights allow up to 1.34 either way.
        float wide = MathF.Sin(x * .17f + 1.6f * MathF.Sin(z * .13f)) + MathF.Sin(z * .2f + 1.3f * MathF.Sin(x * .11f + 1));
        float small = MathF.Sin(x * .52f + 1.7f * MathF.Sin(z * .37f)) * MathF.Sin(z * .47f + 1.5f * MathF.Sin(x * .33f));
        return wide * .42f + small * .5f;
    }

    /// <summary>Near 1 in the middle of places where flowers stand close together.</summary>
    static float Drift(float x, float z) => MathF.Sin(x * .19f + 1.4f * MathF.Sin(z * .13f)) * MathF.Sin(z * .23f + 1.1f * MathF.Sin(x * .17f));

    /// <summary>
    /// What lies flat on the lawn, so that whatever is built there covers it: tufts that stand together, clover where it is lush, tiny flowers,
    /// and where people walk, worn spots and pebbles.
    /// </summary>
    /// <param name="path">Above 0 on a path; beside it, how far the path is away.</param>
    /// <param name="isCliff">Where it would hang down.</param>
    public static void Strokes(Shapes s, int left, int near, int size, Landscape land, Climate climate, Func<float, float, int, int, Vector3> tone, Func<float, float, float> path, Func<float, float, bool> isCliff)
    {
        for (int x = left; x < left + size; x++)
            for (int z = near; z < near + size; z++)
            {
                // The middle of the tile stands for the whole of it. What is drawn is moved by up
                // to .3 from there, so thin grass is cut off at .2 and not at 0.
                if (land.Grass(x + .5f, z + .5f) < .2f || isCliff(x + .5f, z + .5f)) continue;
                var at = new Vector3(x + .2f + .6f * Roll(x, z, 7), .008f, z + .2f + .6f * Roll(x, z, 8));
                var color = tone(at.X, at.Z, x, z);
                // One chance serves all cases of a tile, so the limits below share a single scale,
                // and a tile takes only the first case that fits.
                float chance = Roll(x, z, 6), lush = Lush(at.X, at.Z), way = path(at.X, at.Z);
                if (way > 0)
                {
                    if (chance < .16f) Pebbles(s, at with { Y = .038f }, chance * 40, climate.Dirt * .86f);
                }
                else if (way > -.75f)
                {
                    // Beside a path half of the tiles get a worn spot, and pebbles below .12 lie
                    // on top of it, hence their greater height of .014. Above .6 a tuft grows, and
                    // between .5 and .6 the tile stays bare.
                    if (chance < .5f) Spot(s, at, .16f + .2f * Roll(x, z, 11), Vector3.Lerp(color, climate.Dirt, .28f));
                    if (chance < .12f) Pebbles(s, at with { Y = .014f }, chance * 90, Paint.Stone.High * .95f);
                    else if (chance > .6f) Tuft(s, at, color * Light);
                }
                else if (Drift(at.X, at.Z) > .42f && chance < .75f && climate.Blossoms is { Length: > 0 } blossoms)
                {
                    // The wave picks the first, second or third colour, so that a whole patch
                    // blooms alike. The remainder keeps this valid for climates with fewer
                    // colours: with two, the third choice falls back to the first.
                    var petals = blossoms[MathF.Sin(x * .07f + z * .05f + 1) switch { > .35f => 0, > -.2f => 1, _ => 2 } % blossoms.Length];
                    // With Tau as the count, Around takes its first number in radians. Turns of
                    // 2.4 and a distance that grows with the root of i spread the blossoms at 0,
                    // .17 and .24 without overlap in one direction.
                    for (int i = 0; i < 3; i++) Flat(s, at + Shapes.Around(i * 2.4f + chance * 60, MathF.Tau) * (.17f * MathF.Sqrt(i)), .055f + .035f * Roll(x, z, 9 + i), petals);
                    if (petals != Paint.Gold.High) Flat(s, at + Vector3.UnitY * .003f, .025f, Paint.Gold.High, 4);
                }
                else if (lush > .45f && chance < .62f && climate.Blossoms.Length > 0)
                    for (int i = 0; i < (chance < .25f ? 2 : 1); i++) Clover(s, at + Shapes.Around(i + chance * 30, 2.3f) * (.26f * i), color * (i == 0 ? Dark : Deep), chance < .1f && i == 0);
                else if (chance < .05f && climate.Blossoms is { Length: > 0 } few)
                    for (int i = 0; i < 3; i++)
                        Flat(s, at + Shapes.Around(i + chance * 60, 3) * .14f, .062f, few[(chance < .015f ? 1 : chance < .03f ? 0 : 2) % few.Length]);
                else if (chance < .18f + .4f * MathF.Max(0, MathF.Sin(x * .8f + 2 * MathF.Sin(z * .5f)) * MathF.Sin(z * .9f)))
                {
                    // The tuft contrasts with its ground, light on sunny grass and dark on lush. A
                    // second one beside it takes the opposite tint.
                    Tuft(s, at, color * (lush < 0 ? Light : Dark));
                    if (chance < .2f) Tuft(s, at + new Vector3(.2f, 0, -.06f), color * (lush < 0 ? Dark : Light));
                }
            }
    }

    /// <summary>What only one season strews on the lawn: flowers or leaves, each kind in places of its own. They lie flat as well.</summary>
    /// <param name="path">As in Strokes.</param>
    /// <param name="most">How many may grow on a tile.</param>
    public static Shapes Strewn(SeasonDress dress, int left, int near, int size, Landscape land, Func<float, float, float> path, Func<float, float, float> height, int most)
    {
        var s = new Shapes();
        for (int x = left; x < left + size; x++)
            for (int z = near; z < near + size; z++)
            {
                float place = MathF.Sin(x * .31f + 1.7f * MathF.Sin(z * .19f)) * MathF.Sin(z * .37f + 1.3f * MathF.Sin(x * .23f)), chance = Roll(x, z, 40);
                // In the heart of a patch, where place is 1, the limit rises by 1.1 and every tile
                // with grass passes unless a path is near. Outside the patches only dress.Share is
                // left.
                if (chance > dress.Share + 1.1f * MathF.Max(place, 0) || land.Grass(x + .5f, z + .5f) < .2f || path(x + .5f, z + .5f) > -.4f) continue;
                // The two sines plus 2 lie between 0 and 4, which gives 0 to 6, and chance adds up
                // to 2 more, so neighbouring kinds mix at their borders. The index cannot be
                // negative, but Strewn needs at least one entry, as the remainder by 0 throws.
                var (petals, heart) = dress.Strewn[(int)((MathF.Sin(x * .11f + z * .07f) + MathF.Sin(z * .13f - x * .05f) + 2) * 1.5f + chance * 2) % dress.Strewn.Length];
                // The limit is a fraction, so a chance of .3 gives 3.2 and thus four rounds,
                // unless most is smaller.
                for (int i = 0; i < MathF.Min(most, 2 + chance * 4); i++)
                {
                    float radius = (.11f + .055f * Roll(x, z, 44 + i)) * dress.Size;
                    var at = new Vector3(x + Roll(x, z, 41 + 7 * i), .018f, z + Roll(x, z, 42 + 7 * i));
                    // The height is taken at the flower itself, not at the tile, so that it
                    // follows a slope. Hollows below 0 count as 0.
                    at.Y += MathF.Max(0, height(at.X, at.Z)) * 1.02f;
                    Flat(s, at, radius, petals);
                    if (heart is { } inner) Flat(s, at + Vector3.UnitY * .004f, radius * .36f, inner, 4);
                }
            }
        return s;
    }

    /// <summary>Where grass ends at a path or a beach, tufts lean over the line and stones lie along it.</summary>
    /// <param name="path">As in Strokes.</param>
    public static void Edges(Shapes s, int left, int near, int size, Landscape land, Func<float, float, int, int, Vector3> tone, Func<float, float, float> path)
    {
        foreach (var (edge, isBeach) in new[] { (path, false), (land.Grass, true) })
            for (int x = left; x < left + size; x++)
                for (int z = near; z < near + size; z++)
                    for (int i = 0; i < 3; i++)
                    {
                        // Three points per tile slide to the line, and one that leaves its tile is
                        // dropped. Each tile thus draws only what lies on it, and adjoining blocks
                        // do not draw into one another. Floor is needed because a plain cast would
                        // round negative places towards 0.
                        if (Foot(edge, new(x + Roll(x, z, 20 + i), z + Roll(x, z, 24 + i))) is not { } at || (int)MathF.Floor(at.X) != x || (int)MathF.Floor(at.Y) != z) continue;
                        if (isBeach ? land.Shore(at.X, at.Y) > .5f : land.Grass(at.X, at.Y) < .15f) continue;
                        float chance = Roll(x, z, 28 + i);
                        var place = new Vector3(at.X + .05f, .034f, at.Y - .05f);
                        if (chance < .16f) Cobble(s, place, .07f + .35f * chance, chance * 90);
                        else Tuft(s, place, tone(at.X, at.Y, x, z) * (i == 0 ? Dark : i == 1 ? Vector3.One : Light), .9f + chance * .8f);
                    }
    }

    /// <summary>The nearest place where a field is 0, if it lies close by.</summary>
    static Vector2? Foot(Func<float, float, float> field, Vector2 from)
    {
        const float Step = .1f;
        // The field is taken as roughly a distance, so a value beyond 1 means that the line is too
        // far away to be worth the search.
        if (MathF.Abs(field(from.X, from.Y)) > 1) return null;
        var at = from;
        for (int i = 0; i < 2; i++)
        {
            float here = field(at.X, at.Y);
            // The slope of the field, measured over a tenth of a tile in both directions. Where it
            // is almost flat there is no way to the line, and the division below would throw the
            // point far off.
            var up = new Vector2(field(at.X + Step, at.Y) - here, field(at.X, at.Y + Step) - here) / Step;
            if (up.LengthSquared() < 1e-4f) return null;
            // Steps along the slope by value over steepness. With a field of x - 3 and a start at
            // 3.6, the value is .6 and the slope (1, 0), so the point lands on 3 at once. The
            // second round corrects for curved lines.
            at -= up * (here / up.LengthSquared());
            if (Vector2.Distance(at, from) > 1) return null;
        }
        return at;
    }

    /// <summary>A stone with its shaded side towards the camera.</summary>
    static void Cobble(Shapes s, Vector3 at, float radius, float turn)
    {
        // The dark disc is larger and pushed towards the camera, and the light one lies .004
        // higher and pushed away, so a dark rim remains on the near side.
        Flat(s, at + new Vector3(.03f, 0, -.03f), radius * 1.1f, Paint.Stone.Low * new Vector3(.9f, .86f, .82f), 7);
        Flat(s, at + new Vector3(-.012f, .004f, .012f), radius, Vector3.Lerp(Paint.Stone.Low, Paint.Stone.High, .75f + turn % 1 * .25f), 7);
    }

    /// <summary>What the sea leaves on a beach: shells, starfish, pebbles.</summary>
    public static void Washed(Shapes s, int left, int near, int size, Landscape land, Func<float, float, float> height)
    {
        for (int x = left; x < left + size; x++)
            for (int z = near; z < near + size; z++)
            {
                float chance = Roll(x, z, 6);
                // Leaves out grass, the strip next to it and water that is more than .25 from
                // land. The same chance then chooses: starfish below .03, shells below .07,
                // pebbles up to .16.
                if (chance > .16f || land.Grass(x + .5f, z + .5f) > -.06f || land.Shore(x + .5f, z + .5f) > .25f) continue;
                var at = new Vector3(x + .5f, height(x + .5f, z + .5f) + .015f, z + .5f);
                if (chance < .03f) Star(s, at, chance * 90);
                else if (chance < .07f) Shell(s, at, chance * 200, chance < .05f ? Paint.Petal : Paint.Cream);
                else Pebbles(s, at, chance * 90, Paint.Sand.Low * .94f);
            }
    }

    /// <summary>What grows on a reef: corals and weeds, large enough to be seen through the water.</summary>
    public static void Corals(Shapes s, int left, int near, int size, Landscape land, Func<float, float, float> height)
    {
        Paint[] paints = [Paint.Comb, Paint.PumpkinOrange, Paint.Violet, Paint.Pink, Paint.Gold];
        for (int x = left; x < left + size; x++)
            for (int z = near; z < near + size; z++)
            {
                float chance = Roll(x, z, 6);
                var at = new Vector3(x + Roll(x, z, 7), 0, z + Roll(x, z, 8));
                // Place first, height afterwards: the ground is only asked for on the tiles that
                // remain, which need a strong reef and water well away from the shore.
                if (chance > .4f || land.Reef(at.X, at.Z) < .75f || land.Shore(at.X, at.Z) < 1.8f) continue;
                at.Y = height(at.X, at.Z) + .05f;
                var paint = paints[(int)(chance * 90) % paints.Length];
                // Five discs in a spiral, smaller towards the outside. A chance above .2 makes
                // flat weeds, close together, and one below makes corals of three layers: a dark
                // base, the colour, and a light spot moved away from the camera.
                for (int i = 0; i < 5; i++)
                {
                    float radius = .34f - .05f * i + .1f * Roll(x, z, 9 + i);
                    var place = at + Shapes.Around(i * 2.4f + chance * 40, MathF.Tau) * ((chance > .2f ? .27f : .36f) * MathF.Sqrt(i));
                    if (chance > .2f) Flat(s, place, radius * 1.3f, new(.2f, .72f, .62f), 9);
                    else
                    {
                        Flat(s, place, radius * 1.25f, new(.1f, .45f, .5f), 9);
                        Flat(s, place + new Vector3(-.05f, .02f, .05f), radius, paint.High, 9);
                        Flat(s, place + new Vector3(-.12f, .04f, .12f) * (radius * 3), radius * .42f, Vector3.Lerp(paint.High, Vector3.One, .5f), 6); // round, not cut out
                    }
                }
            }
    }

    static void Star(Shapes s, Vector3 at, float turn)
    {
        // Corners alternate between tips at .17 and notches at .075. Five triangles each join a
        // tip to the notches beside it, the last one wrapping round to corner 0, and three more
        // fill the pentagon between the notches.
        int first = s.Corners.Count;
        for (int i = 0; i < 10; i++) s.Corners.Add(new(at + Shapes.Around(i + turn, 10) * (i % 2 == 0 ? .17f : .075f), Vector3.UnitY, i % 2 == 0 ? new(1, .55f, .36f) : new(1, .68f, .42f), 0, 0));
        for (int i = 1; i < 10; i += 2) s.Triangles.AddRange([first + i, first + (i + 1) % 10, first + (i + 2) % 10]);
        for (int i = 3; i < 9; i += 2) s.Triangles.AddRange([first + 1, first + i, first + i + 2]);
    }

    static void Shell(Shapes s, Vector3 at, float turn, Paint paint)
    {
        // A fan around one point with seven corners over 162 degrees. Radius and colour change
        // from corner to corner, which gives the shell its ribs.
        int first = s.Corners.Count;
        s.Corners.Add(new(at, Vector3.UnitY, paint.Low, 0, 0));
        for (int i = 0; i < 7; i++) s.Corners.Add(new(at + Shapes.Around(turn + i * .9f, 12) * (i % 2 == 0 ? .15f : .13f), Vector3.UnitY, i % 2 == 0 ? paint.High : Vector3.Lerp(paint.Low, paint.High, .5f), 0, 0));
        for (int i = 1; i < 7; i++) s.Triangles.AddRange([first, first + i, first + i + 1]);
    }

    /// <summary>
    /// Factors for each colour channel, not colours. Light goes above 1 to brighten.
    /// </summary>
    static readonly Vector3 Dark = new(.84f, .9f, .8f), Deep = new(.76f, .86f, .76f), Light = new(1.1f, 1.08f, 1.1f);

    /// <summary>Short strokes that lean apart, upright for the camera.</summary>
    static void Tuft(Shapes s, Vector3 at, Vector3 color, float size = 1)
    {
        for (int i = -1; i <= 1; i++)
        {
            var foot = at + new Vector3(.07f, 0, .07f) * i * size;
            // The tips spread from -x to +z as i grows, and the middle stroke is 1.3 times as
            // long. The height stays that of the foot, so the strokes lie flat and only their
            // direction makes them seem upright.
            var tip = foot + new Vector3(-.13f + .06f * i, 0, .13f + .06f * i) * (i == 0 ? 1.3f : 1) * size;
            var side = new Vector3(.034f, 0, .034f) * size;
            int first = s.Corners.Count;
            foreach (var point in new[] { foot - side, tip, foot + side }) s.Corners.Add(new(point, Vector3.UnitY, color, 0, 0));
            s.Triangles.AddRange([first, first + 1, first + 2]);
        }
    }

    /// <summary>Three leaves from one point, broad towards their ends.</summary>
    static void Clover(Shapes s, Vector3 at, Vector3 color, bool blossom)
    {
        for (int i = 0; i < 3; i++)
        {
            var way = Shapes.Around(i + at.X, 3) * .17f;
            // The leaf's direction turned by a right angle on the ground. It makes the leaf widest
            // at two thirds of its length.
            var aside = new Vector3(way.Z, 0, -way.X) * .46f;
            int first = s.Corners.Count;
            foreach (var (point, tint) in new[] { (at, .9f), (at + way * .66f + aside, 1), (at + way, 1.08f), (at + way * .66f - aside, 1) }) s.Corners.Add(new(point, Vector3.UnitY, color * tint, 0, 0));
            // The first triangle takes its corners in reverse so that both halves of the leaf face
            // upwards.
            s.Triangles.AddRange([first, first + 2, first + 1, first, first + 3, first + 2]);
        }
        if (blossom) Flat(s, at + new Vector3(-.1f, .003f, .1f), .05f, Paint.Cream.High, 4);
    }

    static void Pebbles(Shapes s, Vector3 at, float turn, Vector3 color)
    {
        for (int i = 0; i < 3; i++) Flat(s, at + Shapes.Around(i + turn, 3) * .13f, .035f + .015f * i, color, 4);
    }

    /// <summary>A bare place with an uneven edge.</summary>
    static void Spot(Shapes s, Vector3 at, float radius, Vector3 color)
    {
        Flat(s, at + new Vector3(.3f, 0, .1f) * radius, radius, color, 8);
        Flat(s, at - new Vector3(.5f, -.003f, .4f) * radius, radius * .7f, color, 6);
    }

    static void Flat(Shapes s, Vector3 at, float radius, Vector3 color, int sides = 5)
    {
        // The start has to be read before corners are added, as all indices count from it. The fan
        // needs two triangles fewer than there are sides, so the usual five corners make three.
        int first = s.Corners.Count;
        for (int i = 0; i < sides; i++) s.Corners.Add(new(at + Shapes.Around(i, sides) * radius, Vector3.UnitY, color, 0, 0));
        for (int i = 2; i < sides; i++) s.Triangles.AddRange([first, first + i - 1, first + i]);
    }

    /// <summary>An even number between 0 and 1 that only depends on the place.</summary>
    static float Roll(int x, int z, int number)
    {
        // The products are meant to overflow and wrap around, so this has to stay in an unchecked
        // context. A different number gives an independent value for the same tile, and the same
        // number gives the same value again.
        uint mixed = (uint)(x * 374761393 + z * 668265263 + number * 1274126177);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        // Only the upper 24 bits are used, as many as a float holds exactly. The result can be 0
        // but not 1, and the callers that turn it into an index rely on that.
        return (mixed >> 8) / (float)(1 << 24);
    }
}
