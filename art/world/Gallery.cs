using System.Globalization;
using System.Numerics;
using tamvik;

namespace larkmoor.art.world;

/// <summary>Pictures of models on a meadow, as the game's camera sees them.</summary>
static class Gallery
{
    public static int Run(string[] args)
    {
        float height = float.Parse(args[1], CultureInfo.InvariantCulture);
        var found = World.Models().Where(model => args[2..].Any(word => model.Path.Contains(word))).ToArray();
        var shapes = new Shapes[found.Length];
        Parallel.For(0, found.Length, i => shapes[i] = found[i].Make());
        for (int i = 0; i < found.Length; i++) Console.WriteLine($"{found[i].Path}: {shapes[i].Triangles.Count / 3} triangles, simple {shapes[i].Simple!.Triangles.Count / 3}");
        var models = args.Contains("simple") ? shapes.Select(model => model.Simple!).ToList() : [.. shapes];
        File.WriteAllBytes(args[0], Lawn(models, height));
        return 0;
    }

    static byte[] Lawn(List<Shapes> models, float height)
    {
        float widest = models.Max(model => model.Corners.Max(corner => MathF.Max(MathF.Abs(corner.Position.X), MathF.Abs(corner.Position.Z))));
        float step = MathF.Ceiling(widest * 2.5f + .2f) / 2;
        int columns = Math.Max(1, (int)(1.25f * height / step));
        var places = models.Select((_, i) => new Vector3((i / columns * 1.3f + i % columns) * step + .5f, 0, (i % columns - i / columns * 1.3f) * step + .5f)).ToArray();
        var middle = places.Aggregate(Vector3.Add) / places.Length + Vector3.UnitY * height * .05f;
        var picture = new Snapshot(1280, 720, View(middle, height), 3);
        var lawn = new Shapes();
        for (int x = -40; x < 60; x++)
            for (int z = -40; z < 60; z++)
                Ground.Square(lawn, x, z, 1, 1, (left, near) => new(new(left, 0, near), Vector3.UnitY, ((x + z) % 2 == 0 ? Paint.Grass : Paint.GrassDark).High, 0, 0));
        picture.Add(lawn, surface: Surface.Ground);
        var bed = Crops.Bed();
        for (int i = 0; i < models.Count; i++)
        {
            if (models[i].Joints.Exists(part => part.Name == "plants")) picture.Add(bed, places[i]);
            picture.Add(models[i], places[i]).Add(Shadows.Cast(models[i], 0, 1), places[i], surface: Surface.Shadow);
        }
        return picture.Png();
    }

    /// <summary>The camera of the game: it looks along (-x, +z), so that tiles are diamonds.</summary>
    public static Camera View(Vector3 target, float height, float aspect = 16 / 9f)
    {
        const float Yaw = 315, Pitch = 30, FieldOfView = 30;
        var forward = new Camera(default, Yaw, Pitch, FieldOfView, aspect).Forward;
        return new(target + forward * height / forward.Y, Yaw, Pitch, FieldOfView, aspect);
    }
}
