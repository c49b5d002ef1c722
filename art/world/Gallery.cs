using System.Globalization;
using larkmoor.art.content;
using tamvik;

namespace larkmoor.art.world;

/// <summary>Pictures of models on a meadow, as the game's camera sees them.</summary>
static class Gallery
{
    /// <summary>Pictures of all models, family by family, from near and from where one usually looks; and of the land.</summary>
    static int All(string folder)
    {
        Directory.CreateDirectory(folder);
        var families = World.Models().Where(model => !model.Path.StartsWith("avatar/")).GroupBy(model => model.Path.Split('/')[0]);
        foreach (var family in families)
        {
            Shapes[] models = [.. family.AsParallel().AsOrdered().Select(model => model.Make())];
            foreach (float height in new[] { 4f, 13 })
                foreach (var (page, some) in Pages(models, height).Index()) File.WriteAllBytes(Path.Combine(folder, $"{family.Key}-{height}-{page + 1}.png"), Lawn(some, height));
        }
        File.WriteAllBytes(Path.Combine(folder, "people-4.png"), Lawn([.. Everybody(["male", "female"])], 4));
        return Land(folder);
    }

    /// <summary>Pictures of the land around the farm, and of what one sees from where the camera may not go further.</summary>
    static int Land(string folder)
    {
        Directory.CreateDirectory(folder);
        var home = Home.Land.File(World.Find(Home.Land.Models));
        (string Name, float X, float Z)[] places =
        [
            ("farm", 30, 45), ("bay", 62, 4), ("bridge", 80, 30), ("lake", 38, 96), ("headland", -18, 10), ("mountain", 108, 86), ("beach", 28, -2),
            ("south-west", -27, -14), ("south", 28, -24), ("south-east", 76, -32), ("west", -29, 30), ("north-west", -28, 102),
        ];
        foreach (var (name, x, z) in places) File.WriteAllBytes(Path.Combine(folder, $"land-{name}.png"), new Snapshot(1280, 720, View(new(x, 0, z), 24), 2).Add(home, Home.Land.Middle).Png());
        return 0;
    }

    /// <summary>As many models as fit on one lawn.</summary>
    static IEnumerable<List<Shapes>> Pages(IEnumerable<Shapes> models, float height)
    {
        var page = new List<Shapes>();
        float used = 0;
        foreach (var model in models)
        {
            float wide = model.Corners.Max(corner => MathF.Max(MathF.Abs(corner.Position.X), MathF.Abs(corner.Position.Z))) * 2.4f + .24f;
            if (page.Count > 0 && used + wide * wide * 1.35f > height * height * 1.9f)
            {
                yield return page;
                (page, used) = ([], 0);
            }
            page.Add(model);
            used += wide * wide * 1.35f;
        }
        yield return page;
    }

    /// <summary>
    /// FILE HEIGHT WORD...: a picture of all models whose path holds one of the words. "simple" shows them as from far away,
    /// "clip/moment" at a moment of a clip, and "male" or "female" whole people with the tools that are named. GUIDE.md has the rest.
    /// </summary>
    public static int Run(string[] args)
    {
        if (args is ["world", var folder]) return All(folder);
        if (args is ["land", var place]) return Land(place);
        float height = Number(args[1]);
        if (args[2] == "portrait")
        {
            File.WriteAllBytes(args[0], Portrait.Of(args[3], (int)height));
            return 0;
        }
        if (World.Lands.TryGetValue(args[2], out var land))
        {
            var picture = new Snapshot(1280, 720, View(new(Number(args[3]), 0, Number(args[4])), height), 2).Add(land().File(World.Find(land().Models)), land().Middle);
            if (!args.Contains("bare")) Furnish(picture, args[2]);
            File.WriteAllBytes(args[0], picture.Png());
            return 0;
        }
        var words = args[2..];
        string[] moment = words.FirstOrDefault(word => word.Contains('/') && float.TryParse(word.Split('/')[1], out _))?.Split('/') ?? ["", "0"];
        Shapes[] models;
        if (words.Contains("male") || words.Contains("female")) models = Everybody(words).ToArray();
        else
        {
            var found = World.Models().Where(model => words.Any(word => model.Path.Contains(word))).ToArray();
            models = new Shapes[found.Length];
            Parallel.For(0, found.Length, i => models[i] = found[i].Make());
            for (int i = 0; i < found.Length; i++) Console.WriteLine($"{found[i].Path}: {models[i].Triangles.Count / 3} triangles, simple {models[i].Simple!.Triangles.Count / 3}");
            if (words.Contains("simple")) models = [.. models.Select(model => model.Simple!)];
        }
        File.WriteAllBytes(args[0], Lawn([.. models.Select(model => moment[0] == "" ? model : model.At(moment[0], Number(moment[1])))], height));
        return 0;
    }

    /// <summary>What stands on an island by the settings, as if no fog had ever been there.</summary>
    static void Furnish(Snapshot place, string name)
    {
        if (Array.Find(IslandLand.all, island => island.name == name) is not { } island) return;
        var content = new Content().Configuration;
        var settings = content.Document["game_settings"]["lands"][$"{island.id}"];
        foreach (var start in StartingFarm.objects(settings))
        {
            var item = new ItemRecord(content.Items[start.getText("item")]);
            place.Add(Scenery.Model(item.modelName!, World.Find(item.modelName!)), new(start.getInt("x") + Math.Max(item.width, 1) / 2f, 0, start.getInt("y") + Math.Max(item.height, 1) / 2f), start.getInt("rotation"));
        }
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>People in all that there is to wear, with the tools that are named; "hatless" shows their hair.</summary>
    static IEnumerable<Shapes> Everybody(string[] words)
    {
        var parts = World.Models().ToDictionary(model => Path.GetFileName(model.Path), model => model.Make);
        int looks = People.Wardrobe.Max(tab => tab.Pieces.Count);
        foreach (bool female in new[] { false, true }.Where(female => words.Contains(female ? "female" : "male")))
            for (int number = 0; number < looks; number++)
            {
                var person = PeopleMoves.Body();
                string[] names = [.. People.Look(female, number).Where(name => !words.Contains("hatless") || !People.Wardrobe[1].Pieces.Keys.Any(name.EndsWith)).Concat(words.Where(parts.ContainsKey))];
                foreach (string name in names) person.Join(parts[name]());
                Console.WriteLine($"{person.Triangles.Count / 3} triangles: {string.Join(' ', names)}");
                yield return person.WithMoves();
            }
    }

    static byte[] Lawn(List<Shapes> models, float height)
    {
        // In rows from the left to the right, as they are seen; the picture is two and a half times as wide as the camera is high.
        var places = new Vector3[models.Count];
        float right = 0, down = 0, row = 0;
        for (int i = 0; i < places.Length; i++)
        {
            float half = models[i].Corners.Max(corner => MathF.Max(MathF.Abs(corner.Position.X), MathF.Abs(corner.Position.Z))) * 1.2f + .12f;
            if (right + 2 * half > height * 1.75f && right > 0) (right, down, row) = (0, down + row, 0);
            places[i] = new Vector3(1, 0, 1) * (.707f * (right + half)) + new Vector3(1, 0, -1) * (.707f * (down + half * 1.2f));
            (right, row) = (right + 2 * half, MathF.Max(row, half * 2.6f));
        }
        var middle = new Vector3(1, 0, 1) * (.707f * height * .87f) + new Vector3(1, 0, -1) * (.707f * (down + row) / 2) + Vector3.UnitY * height * .03f;
        var picture = new Snapshot(1280, 720, View(middle, height), 3);
        var lawn = new Shapes();
        for (int x = -40; x < 60; x++)
            for (int z = -40; z < 60; z++)
            {
                int first = lawn.Corners.Count;
                foreach (var (i, j) in new[] { (0, 0), (0, 1), (1, 1), (1, 0) }) lawn.Corners.Add(new(new(x + i, 0, z + j), Vector3.UnitY, ((x + z) % 2 == 0 ? Paint.Grass : Paint.GrassDark).High, 0, 0));
                lawn.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
            }
        picture.Ground(lawn);
        var bed = Crops.Bed();
        for (int i = 0; i < models.Count; i++)
        {
            if (models[i].Joints.Exists(part => part.Name == "plants")) picture.Add(bed, places[i]);
            picture.Add(models[i], places[i]);
        }
        return picture.Png();
    }

    /// <summary>The camera of the game: it looks along (-x, +z), so that tiles are diamonds.</summary>
    public static Camera View(Vector3 target, float height)
    {
        const float Yaw = 315, Pitch = 30, FieldOfView = 30, Aspect = 16 / 9f;
        var forward = new Camera(default, Yaw, Pitch, FieldOfView, Aspect).Forward;
        return new(target + forward * height / forward.Y, Yaw, Pitch, FieldOfView, Aspect);
    }
}
