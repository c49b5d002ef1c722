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
        var models = new List<Shapes>();
        foreach (var method in typeof(Models).GetMethods().Where(method => args[2..].Contains(method.Name)))
        {
            object[][] calls = method.GetParameters().Length switch
            {
                0 => [[]],
                1 => [[true], [false]],
                _ => [.. from crop in Enum.GetValues<Crop>() from stage in Enumerable.Range(0, 4) select new object[] { crop, stage }],
            };
            foreach (var call in calls)
            {
                var model = (Shapes)method.Invoke(null, call)!;
                models.AddRange([model, model.Simple!]);
                Console.WriteLine($"{method.Name} {string.Join(' ', call)}: {model.Triangles.Count / 3} triangles, simple {model.Simple!.Triangles.Count / 3}");
            }
        }
        File.WriteAllBytes(args[0], Lawn(models, height));
        return 0;
    }

    static byte[] Lawn(List<Shapes> models, float height)
    {
        float widest = models.Max(model => model.Corners.Max(corner => MathF.Max(MathF.Abs(corner.Position.X), MathF.Abs(corner.Position.Z))));
        int step = (int)MathF.Ceiling(widest * 1.25f + .1f), columns = models.Count > 6 ? 4 : 2;
        var places = models.Select((_, i) => new Vector3((i / columns + i % columns) * step + .5f, 0, (i % columns - i / columns) * step + .5f)).ToArray();
        var middle = places.Aggregate(Vector3.Add) / places.Length + Vector3.UnitY * height * .05f;
        var picture = new Snapshot(1280, 720, View(middle, height), 3);
        var lawn = new Shapes();
        for (int x = -40; x < 60; x++)
            for (int z = -40; z < 60; z++)
                Ground.Square(lawn, x, z, 1, 1, (left, near) => new(new(left, 0, near), Vector3.UnitY, ((x + z) % 2 == 0 ? Paint.Grass : Paint.GrassDark).High, 0, 0));
        picture.Add(lawn, surface: Surface.Ground);
        for (int i = 0; i < models.Count; i++) picture.Add(models[i], places[i]).Add(Shadows.Cast(models[i], 0, 1), places[i], surface: Surface.Shadow);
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
