using tamvik;

namespace larkmoor.art.world;

/// <summary>A hill, or with a flat top wider than a point a plateau.</summary>
record struct Hill(float X, float Z, float Radius, float Height);

/// <summary>A model that stands on the land.</summary>
record struct Mark(string Model, float X, float Z, float Turn, float Scale)
{
    public static implicit operator Mark((string Model, float X, float Z, float Turn, float Scale) mark) => new(mark.Model, mark.X, mark.Z, mark.Turn, mark.Scale);
}

/// <summary>
/// The land of one place, made of a map of letters, paths, hills and places worth finding. Where the player builds it is flat lawn.
/// To change a place, change its data; coast, trees and flowers follow by themselves.
/// </summary>
/// <param name="map">A letter for every five tiles, as Landscape reads them.</param>
/// <param name="left">The first tile of its first column.</param>
/// <param name="near">The first tile of its last row.</param>
/// <param name="middle">Where the game puts the middle of the model.</param>
sealed class Terrain(string map, int left, int near, Vector3 middle)
{
    /// <summary>The land of an island: one builds where its ground is, and what lies high becomes a plateau.</summary>
    public Terrain(IslandLand island, string map, int left, int near) : this(map, left, near, new(island.middle.x, island.middle.height, island.middle.y))
    {
        Yards = [.. island.ground.Where(row => row.height == 0).Select(row => (row.x1, row.y1, row.x2, row.y2))];
        Plateaus = [.. island.ground.Where(row => row.height > 0).Select(row => (row.x1, row.y1, row.x2, row.y2, row.height))];
        Open = Walkable(island.ground);
    }

    public static (int Left, int Near, int Right, int Far)[] Walkable(LandRow[] ground) => [.. ground.Where(row => row.passable).Select(row => (row.x1, row.y1, row.x2, row.y2))];

    public Vector3 Middle => middle;

    /// <summary>The colour of the daylight, on all that is there.</summary>
    public Vector3 Daylight { get; init; } = Vector3.One;

    /// <summary>While the game is dressed for winter, snow lies here, and for summer all is in flower.</summary>
    public bool HasSeasons { get; init; }

    const int Block = 20; // tiles; each is seen or left out as a whole

    /// <summary>Where the player may build: column and row of the first tile, and of the first one behind.</summary>
    public (int Left, int Near, int Right, int Far)[] Yards { get; init; } = [];

    /// <summary>Where one can walk, if not just where one can build. All other ground lies in the haze.</summary>
    public (int Left, int Near, int Right, int Far)[] Open { get => field ?? Yards; init; }

    /// <summary>Where one can walk once the way there is built.</summary>
    public (int Left, int Near, int Right, int Far)[] OpensLater { get; init; } = [];

    (int Left, int Near, int Right, int Far)[] EverOpen => field ??= [.. Open, .. OpensLater];

    public (float Width, Vector2[] Way)[] Paths { get; init; } = [];

    /// <summary>What the game itself puts on the land needs room: the middle, and how much.</summary>
    public Vector3[] Sites { get; init; } = [];

    /// <summary>Round islands too small for a letter: x, z and the radius of the beach.</summary>
    public Vector3[] Islets { get; init; } = [];

    public Hill[] Hills { get; init; } = [];

    /// <summary>High ground with a flat top: first tile, the first one behind, and how high.</summary>
    public (int Left, int Near, int Right, int Far, float Height)[] Plateaus { get; init; } = [];

    /// <summary>How far plateaus run out.</summary>
    public float Foot { get; init; } = 5;

    /// <summary>Places worth finding.</summary>
    public Mark[] Landmarks { get; init; } = [];

    /// <summary>What shows where the player's land ends. Woods grow up to it.</summary>
    public Mark[] Border
    {
        get
        {
            lock (making) return field ??= IsHedged ? [.. Hedges()] : [];
        }
        init;
    }

    /// <summary>Where the meadow goes on behind the player's land, a hedge shows that this isn't his any more.</summary>
    public bool IsHedged { get; init; }

    /// <summary>Ground of another colour: round places with soft edges.</summary>
    public (float X, float Z, float Radius, Vector3 Color)[] Stains { get; init; } = [];

    public Wildlife.Animal[] Animals { get; init; } = [];

    public Climate Climate { get; init; } = new();

    readonly Lock making = new();

    public Landscape Land
    {
        get
        {
            lock (making) return field ??= new(map, left, near, Islets);
        }
    }

    /// <summary>All that stands, grows and lives here.</summary>
    public IEnumerable<string> Models => [.. Climate.AllModels, .. Landmarks.Concat(Border).Select(mark => mark.Model), .. Animals.Select(animal => animal.Model), .. HasSeasons ? SeasonDress.All.SelectMany(dress => dress.Models) : []];

    /// <summary>From the farm. What lies further away is too small to see what it wears.</summary>
    const float Far = 32;

    /// <param name="models">Each of those that are named above.</param>
    public ModelFile File(Dictionary<string, Func<Shapes>> models)
    {
        ModelFile Model(string name) => Scenery.Model(name, models[name]);
        var file = new ModelFile();
        var life = new Clip("idle", Wildlife.Seconds);
        life.Tracks.AddRange(Swaying());
        file.Clips.Add(life);
        file.Parts.AddRange(Wildlife.Settle(Animals, Model, life).Select(Placed));
        var blocks = (from x in Enumerable.Range(0, (Land.Right - Land.Left) / Block + 1) from z in Enumerable.Range(0, (Land.Far - Land.Near) / Block + 1) select (X: Land.Left + x * Block, Z: Land.Near + z * Block)).ToArray();
        var parts = new List<ModelPart>[blocks.Length];
        ModelPart[] woods = [.. Scenery.Grow(Land, Climate, Model, Height, Away, IsFree).Where(plant => !IsHedged || !IsFind(plant)), .. Landmarks.Where(IsPlanted).Select(mark => Planted(mark, Model(mark.Model).Parts[0]))];
        foreach (var plant in woods.Where(plant => IsAmongPlateaus(plant.Position.X, plant.Position.Z))) plant.Shadow = null;
        Parallel.For(0, blocks.Length, i => parts[i] = [.. Parts(blocks[i].X, blocks[i].Z, woods)]);
        file.Parts.AddRange(parts.SelectMany(part => part).Where(part => part.Mesh != null));
        file.Parts.Add(Ocean());
        if (HasSeasons) file.Parts.AddRange([Sky("SkyWinterSeason", new(.95f, .98f, 1.04f, 2)), Sky("SkySummerSeason", new(1.06f, 1.02f, .9f, 1)), Sky("SkyAutumnSeason", new(1.1f, .95f, .8f, 1)), .. SeasonDress.All.Select(dress => Dressed(dress, blocks, woods, Model))]);
        file.Parts.AddRange(woods.Select(Placed));
        file.Parts.AddRange(Landmarks.Concat(Border).Index().Where(it => !IsPlanted(it.Item)).AsParallel().AsOrdered().Select(it => Landmark(it.Item, it.Index, Model(it.Item.Model))).Select(Placed));
        return file;
    }

    ModelPart Placed(ModelPart part)
    {
        part.Position -= middle;
        return part;
    }

    /// <summary>The engine's shadows lie on the lowest ground: a plateau that hides their trees would show them all the same.</summary>
    bool IsAmongPlateaus(float x, float z) => Plateaus.Length > 0 && Land.Grass(x, z) > 0;

    /// <summary>On a slope or among plateaus, and of a kind that grows there anyway: it throws its shadow as the woods do.</summary>
    bool IsPlanted(Mark mark) => (Height(mark.X, mark.Z) > .3f || IsAmongPlateaus(mark.X, mark.Z)) && Climate.AllModels.Contains(mark.Model);

    ModelPart Planted(Mark mark, ModelPart plant) => new(mark.Model)
    {
        Position = new(mark.X, Height(mark.X, mark.Z), mark.Z), Rotation = Quaternion.CreateFromYawPitchRoll(mark.Turn * MathF.PI / 180, 0, 0), Scale = new(mark.Scale),
        Mesh = plant.Mesh, Simple = plant.Simple,
    };

    ModelPart Landmark(Mark mark, int number, ModelFile model)
    {
        float shore = Land.Shore(mark.X, mark.Z);
        var part = new ModelPart($"{mark.Model}_{number}")
        {
            Position = new(mark.X, shore > 1.3f ? mark.Model.Contains("pier") ? 0 : -.3f : Land.Grass(mark.X, mark.Z) < 0 ? -.12f : MathF.Max(0, Height(mark.X, mark.Z)), mark.Z),
            Rotation = Quaternion.CreateFromYawPitchRoll(mark.Turn * MathF.PI / 180, 0, 0), Scale = mark.Model.StartsWith("hedgerow") ? new(mark.Scale, 1, 1) : new(mark.Scale), // a short hedge is as tall as a long one
            Shadow = Height(mark.X, mark.Z) > .3f ? null : model.Shadow,
        };
        part.Children.AddRange(model.Parts);
        return part;
    }

    /// <summary>What floats rocks gently, each a little after the other.</summary>
    IEnumerable<ClipTrack> Swaying()
    {
        const int Rounds = 12, Steps = 8;
        foreach (var (number, mark) in Landmarks.Index().Where(mark => mark.Item.Model.Contains("boat") || mark.Item.Model == "buoy"))
            yield return new($"{mark.Model}_{number}", [.. Enumerable.Range(0, Rounds * Steps + 1).Select(i =>
            {
                float at = i / (float)Steps;
                return new ClipKey(at * Wildlife.Seconds / Rounds, new(0, .03f * Pose.Wave(at, 1, number * .3f), 0), new(3 * Pose.Wave(at, 1, number * .3f + .2f), 0, 2 * Pose.Wave(at, 1, number * .3f)));
            })], true);
    }

    bool InYard(int x, int z) => Array.Exists(Yards, yard => x >= yard.Left && x < yard.Right && z >= yard.Near && z < yard.Far);

    float Away(float x, float z) => Away(x, z, Yards);

    static float Away(float x, float z, (int Left, int Near, int Right, int Far)[] areas)
    {
        float nearest = float.MaxValue;
        foreach (var (left, near, right, far) in areas) nearest = MathF.Min(nearest, Vector2.Distance(new(x, z), Vector2.Clamp(new(x, z), new(left, near), new(right, far))));
        return nearest;
    }

    /// <summary>Tiles on which the haze gets as thick as it is further out.</summary>
    const float Rim = 3;

    /// <summary>How thick the haze lies on a point of the ground when all ways are open, and how thick until then. None lies on what is steep or under water.</summary>
    Vector2 Haze(Corner corner)
    {
        var at = corner.Position;
        float most = Math.Clamp((at.Y + .36f) * 8, 0, 1) * (at.Y > .3f ? Math.Clamp(corner.Normal.Y * 5 - 3, 0, 1) : 1);
        return new Vector2(Thick(Away(at.X, at.Z, EverOpen)), Thick(Away(at.X, at.Z, Open))) * most;

        static float Thick(float away)
        {
            float way = MathF.Min(away / Rim, 1);
            return way * way * (3 - 2 * way);
        }
    }

    float Path(float x, float z)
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
    bool IsFree(float x, float z, float air) =>
        MathF.Abs(Land.Grass(x, z)) > .04f + air * .05f && Path(x, z) < -air
        && !Array.Exists(Yards, yard => x > yard.Left - air && x < yard.Right + air && z > yard.Near - air && z < yard.Far + air)
        && !Array.Exists(Landmarks, mark => Vector2.Distance(new(x, z), new(mark.X, mark.Z)) < mark.Scale + air)
        && !Array.Exists(Sites, site => Vector2.Distance(new(x, z), new(site.X, site.Z)) < site.Y);

    /// <summary>Hills flow into each other, and run out softly towards meadows and shores.</summary>
    internal float Height(float x, float z)
    {
        float cubes = 0;
        foreach (var hill in Hills)
        {
            float way = Math.Clamp(1.35f * (1 - Vector2.Distance(new(x, z), new(hill.X, hill.Z)) / hill.Radius), 0, 1);
            cubes += MathF.Pow(hill.Height * way * way * (3 - 2 * way), 3);
        }
        foreach (var (left, near, right, far, height) in Plateaus)
        {
            float way = Math.Clamp(1 - Vector2.Distance(new(x, z), Vector2.Clamp(new(x, z), new(left, near), new(right, far))) / Foot, 0, 1);
            cubes += MathF.Pow(height * way * way * (3 - 2 * way), 3);
        }
        return cubes == 0 ? 0 : MathF.Cbrt(cubes) * Math.Clamp(Land.Grass(x, z) * 5 - 1.3f, 0, 1);
    }

    /// <summary>Sunny and lush places flow into each other all over the land; where one may build, tiles just tell the distances.</summary>
    Vector3 Tone(float x, float z, int column, int row)
    {
        float lush = Scenery.Lush(x, z);
        var color = Vector3.Lerp(Climate.Grass, lush > 0 ? Climate.Lush : Climate.Sunny, MathF.Min(MathF.Abs(lush), 1) * .8f);
        foreach (var stain in Stains)
            color = Vector3.Lerp(color, stain.Color, Math.Clamp((stain.Radius - Vector2.Distance(new(x, z), new(stain.X, stain.Z))) / 1.5f + .12f * MathF.Sin(x * 1.9f) + .12f * MathF.Sin(z * 2.3f), 0, 1));
        if (InYard(column, row)) return color * ((column + row) % 2 == 0 ? 1.025f : .975f);
        return Vector3.Lerp(color, Climate.Wood, Land.Share(x, z, "f") * .7f * MathF.Min(Away(x, z) / 6, 1));
    }

    Sheet Meadow => field ??= new(Land.Grass, 0, .35f, Tone, (column, row) => InYard(column, row) || Away(column, row, EverOpen) < Rim + 3); // large squares have no room for the haze's soft rim
    Sheet Way => field ??= new((x, z) => MathF.Min(Path(x, z), Land.Grass(x, z) * 4), .03f, .06f, (x, z, column, row) => Climate.Dirt * (1 + .03f * MathF.Sin(column * 1.3f + row * 2.1f)), (_, _) => true);

    IEnumerable<ModelPart> Parts(int left, int near, ModelPart[] woods)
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
        yield return Part("sand", sand, left, near, Lit);
        yield return Part("water", sea, left, near, Sea);

        var grass = new Shapes();
        Meadow.Lay(grass, left, near, Block);
        for (int x = left; x < left + Block; x += 2)
            for (int z = near; z < near + Block; z += 2)
                if (!Rises(x, z, 2)) continue;
                else if (IsDry(x, z, 2)) Square(grass, x, z, 2, Slope);
                else
                    for (int i = 0; i < 4; i++)
                        if (IsDry(x + i % 2, z + i / 2, 1)) Square(grass, x + i % 2, z + i / 2, 1, Slope);
        foreach (var tree in woods)
            if (tree.Shadow == null && tree.Mesh != null && tree.Position.X >= left && tree.Position.X < left + Block && tree.Position.Z >= near && tree.Position.Z < near + Block) Shade(grass, tree);
        Way.Lay(grass, left, near, Block);
        int lying = grass.Corners.Count;
        Scenery.Strokes(grass, left, near, Block, Land, Climate, Tone, Path, (x, z) => IsCliff(Upwards(x, z)));
        Scenery.Edges(grass, left, near, Block, Land, Tone, Path);
        for (int i = lying; i < grass.Corners.Count; i++)
        {
            var at = grass.Corners[i].Position;
            float height = Height(at.X, at.Z);
            if (height > 0) grass.Corners[i] = grass.Corners[i] with { Position = at with { Y = at.Y + height + .04f } };
        }
        yield return Part("land", grass, left, near, Lit);
    }

    /// <summary>Whatever lies flat takes the shadows of what stands on it.</summary>
    public static readonly ModelMaterial Ground = new("ground") { Values = { ["_Ground"] = Vector4.One } };

    ModelMaterial Lit => field ??= new("land") { Values = { ["_Ground"] = Vector4.One, ["_Daylight"] = new(Daylight, 1) } };

    /// <summary>Nothing to see, wherever one looks: only its light counts, and it comes after that of the land. The game shows it in the season of its name.</summary>
    static ModelPart Sky(string name, Vector4 daylight)
    {
        const float Wide = 400;
        Vertex one = new(new(-Wide, 0, -Wide), Vector3.UnitY, Vector3.One), other = new(new(Wide, 0, Wide), Vector3.UnitY, Vector3.One);
        return new(name)
        {
            Mesh = new([one, other, one], [0, 1, 2]),
            Material = new(name) { Values = { ["_Ground"] = Vector4.One, ["_Daylight"] = daylight } },
        };
    }

    ModelPart Dressed(SeasonDress dress, (int X, int Z)[] blocks, ModelPart[] woods, Func<string, ModelFile> models)
    {
        var dressed = new ModelPart("Meadow" + dress.Season);
        foreach (var (x, z) in blocks)
        {
            if (Away(x + Block / 2, z + Block / 2) > Far) continue;
            ModelPart Strewn(int most) => Part("flowers", Scenery.Strewn(dress, x, z, Block, Land, Path, Height, most), x, z, Ground);
            var many = Strewn((int)(3 / dress.Size)); // large ones cover the lawn sooner, and each costs time at the start
            if (many.Mesh == null) continue;
            many.Simple = Strewn(1).Mesh;
            dressed.Children.Add(many);
        }
        foreach (var (model, over) in dress.Over)
        {
            if (Climate.AllModels.Contains(model))
            {
                var (plain, crown) = (models(model).Parts[0].Mesh, models(over).Parts[0]);
                dressed.Children.AddRange(woods.Where(tree => tree.Mesh == plain && Away(tree.Position.X, tree.Position.Z) <= Far)
                    .Select(tree => new ModelPart(over) { Position = tree.Position, Rotation = tree.Rotation, Scale = tree.Scale, Mesh = crown.Mesh, Simple = crown.Simple }).Select(Placed));
            }
            foreach (var mark in Border.Where(mark => mark.Model == model))
            {
                var outside = Vector3.Transform(-Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(mark.Turn * MathF.PI / 180, 0, 0));
                Mark[] marks = [mark with { Model = over }, .. dress.Behind is { } behind ? [new Mark(behind, mark.X + outside.X, mark.Z + outside.Z, 0, 1)] : Array.Empty<Mark>()];
                dressed.Children.AddRange(marks.Select((one, number) => Landmark(one, number, models(one.Model))).Select(Placed));
            }
        }
        return dressed;
    }

    static readonly ModelMaterial Sea = new("water", "Quellmark/Unlit/OceanWater");

    /// <summary>Its foot begins just below the meadow, so that no edge shows.</summary>
    Corner Slope(float x, float z)
    {
        float height = Height(x, z);
        return new(new(x, height - .03f, z), Upwards(x, z), Vector3.Lerp(Tone(x, z, (int)x, (int)z), Climate.Sunny, MathF.Min(height * .06f, .4f)), 0, 0);
    }

    Vector3 Upwards(float x, float z)
    {
        const float Step = .5f;
        return Vector3.Normalize(new(Height(x - Step, z) - Height(x + Step, z), 2 * Step, Height(x, z - Step) - Height(x, z + Step)));
    }

    /// <summary>So steep that nothing lies flat on it.</summary>
    static bool IsCliff(Vector3 upwards) => upwards.Y < .6f;

    /// <summary>The engine's shadows lie flat; on a slope, the ground itself is painted dark under a tree.</summary>
    void Shade(Shapes s, ModelPart tree)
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
        if (s.Corners.Skip(first).Any(corner => IsCliff(corner.Normal))) // so few corners can't follow one
        {
            s.Corners.RemoveRange(first, s.Corners.Count - first);
            return;
        }
        for (int i = 1; i <= Sides; i++)
        {
            int next = i % Sides + 1;
            s.Triangles.AddRange([first, first + i, first + next, first + i, first + i + Sides, first + next + Sides, first + i, first + next + Sides, first + next]);
        }
    }

    bool Rises(int x, int z, int size) => Height(x, z) + Height(x + size, z) + Height(x, z + size) + Height(x + size, z + size) > 0;

    /// <summary>Slopes end before the shore does, or their squares would hang over it.</summary>
    bool IsDry(int x, int z, int size) => MathF.Min(MathF.Min(Land.Grass(x, z), Land.Grass(x + size, z)), MathF.Min(Land.Grass(x, z + size), Land.Grass(x + size, z + size))) > 0;

    bool HasReef(int x, int z, int size)
    {
        for (int i = 0; i <= size; i++)
            for (int j = 0; j <= size; j++)
                if (Land.Reef(x + i, z + j) > 0) return true;
        return false;
    }

    Corner Beach(float x, float z)
    {
        float shore = Land.Shore(x, z);
        var color = Vector3.Lerp(Vector3.Lerp(Climate.Sand, Climate.WetSand, Math.Clamp(shore - .6f, 0, 1)), new(.66f, .97f, .86f), Math.Clamp(shore - 1.5f, 0, 1)) * (1 + .02f * MathF.Sin(x * 1.7f + z * .8f));
        return new(new(x, MathF.Max(-.12f - .16f * shore - .02f * shore * shore, -.8f), z), Vector3.UnitY, color, 0, 0);
    }

    /// <summary>Shine holds the distance to the shore, by which the sea finds its colours and its foam, Sway how close a reef lies under it: where that ends, one sees nothing of the bottom any more.</summary>
    Corner Surface(float x, float z) => new(new(x, -.3f, z), Vector3.UnitY, Vector3.One, Land.Shore(x, z), Math.Clamp(Land.Reef(x, z) * 1.4f - .4f, 0, 1));

    /// <summary>Open sea to the horizon.</summary>
    ModelPart Ocean()
    {
        var s = new Shapes();
        const int Wide = 240;
        static Corner Deep(float x, float z) => new(new(x, -.3f, z), Vector3.UnitY, Vector3.One, 12, 0);
        Square(s, Land.Left - Wide, Land.Near - Wide, Land.Right - Land.Left + 2 * Wide, Wide, Deep);
        Square(s, Land.Left - Wide, Land.Near, Wide, Land.Far - Land.Near + Wide, Deep);
        Square(s, Land.Right, Land.Near, Wide, Land.Far - Land.Near + Wide, Deep);
        Square(s, Land.Left, Land.Far, Land.Right - Land.Left, Wide, Deep);
        return Part("ocean", s, 0, 0, Sea);
    }

    static void Square(Shapes s, int x, int z, int size, Func<float, float, Corner> corner) => Square(s, x, z, size, size, corner);

    static void Square(Shapes s, int x, int z, int width, int length, Func<float, float, Corner> corner)
    {
        int first = s.Corners.Count;
        s.Corners.AddRange([corner(x, z), corner(x, z + length), corner(x + width, z + length), corner(x + width, z)]);
        s.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }

    ModelPart Part(string name, Shapes shapes, float x, float z, ModelMaterial material)
    {
        shapes.Weld();
        var origin = new Vector3(x, 0, z);
        bool sea = material == Sea;
        return new(name)
        {
            Position = origin - middle, Material = material,
            Mesh = shapes.Triangles.Count == 0 ? null : new(
                [.. shapes.Corners.Select(corner => new Vertex(corner.Position - origin, corner.Normal, corner.Color, 0, 0, sea ? new(corner.Shine, corner.Sway) : Haze(corner)))], [.. shapes.Triangles]),
        };
    }

    /// <summary>Fruit, brambles, wood and stones on dry land call for a hand, and none reaches them behind a hedge.</summary>
    bool IsFind(ModelPart plant) => plant.Name is "bush" or "stone" or "stump" or "log" or "mushroom" && Land.Shore(plant.Position.X, plant.Position.Z) <= .15f;

    /// <summary>Along all edges of the yards behind which grass grows, and closed at the corners. Paths lead through.</summary>
    IEnumerable<Mark> Hedges()
    {
        const int Shortest = 2, ShortestAtSand = 3;
        bool IsYard(Vector2 at) => InYard((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y));
        foreach (var (left, near, right, far) in Yards)
            foreach (var (from, to, outside) in new[]
            {
                (new Vector2(left, near), new Vector2(right, near), -Vector2.UnitY), (new(right, near), new(right, far), Vector2.UnitX),
                (new(right, far), new(left, far), Vector2.UnitY), (new(left, far), new(left, near), -Vector2.UnitX),
            })
            {
                var along = Vector2.Normalize(to - from);
                int length = (int)Vector2.Distance(from, to), begun = 0;
                for (int i = 0; i <= length; i++)
                {
                    var behind = from + along * (i + .5f) + outside * .5f;
                    bool isAtSand = i < length && Land.Grass(behind.X, behind.Y) <= .15f;
                    if (i < length && !IsYard(behind) && !isAtSand && Path(behind.X, behind.Y) < -.4f) continue;
                    if (i - begun >= (isAtSand ? ShortestAtSand : Shortest))
                    {
                        float Corner(Vector2 beyond) => IsYard(beyond + outside * .5f) || IsYard(beyond - outside * .5f) ? 0 : .5f;
                        float start = begun == 0 ? -Corner(from - along * .5f) : begun, end = i == length ? length + Corner(to + along * .5f) : i;
                        Vector2 first = from + along * start + outside * .5f, last = from + along * end + outside * .5f;
                        foreach (var piece in Hedge(first.X, first.Y, last.X, last.Y)) yield return piece with { Model = Climate.Hedge };
                    }
                    begun = i + 1;
                }
            }
    }

    // ---- Rows and rings for those who furnish a place ----

    public static IEnumerable<Mark> Hedge(float x, float z, float toX, float toZ)
    {
        Vector2 from = new(x, z), to = new(toX, toZ);
        int count = Math.Max(1, (int)MathF.Round(Vector2.Distance(from, to) / 4.9f));
        for (int i = 0; i < count; i++)
        {
            var at = Vector2.Lerp(from, to, (i + .5f) / count);
            yield return new("hedgerow_1", at.X, at.Y, MathF.Atan2(from.Y - to.Y, to.X - from.X) * 180 / MathF.PI, Vector2.Distance(from, to) / count / 4.9f);
        }
    }

    public static IEnumerable<Mark> Ring(string model, float x, float z, float radius, int count, float scale = 1) =>
        from i in Enumerable.Range(0, count) let way = Shapes.Around(i, count) * radius select new Mark(model, x + way.X, z + way.Z, i * 70f, scale);
}
