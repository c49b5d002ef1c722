/*
 * Makes a simple model from an island's ground data. File lays flat rectangles with Lay into three
 * sets of shapes, sand, grass and sea, and turns each into one part with its own material.
 */
using System.Numerics;
using engine.core.rules;
using tamvik;

namespace larkmoor.art.world;

/// <summary>An island that nobody has made yet: a lawn as large as its ground, with a beach, in an even sea.</summary>
static class PlainIsland
{
    const int Sea = 200, Beach = 3;

    public static ModelFile File(IslandLand land)
    {
        var middle = new Vector3(land.middle.x, land.middle.height, land.middle.y);
        Shapes sand = new(), grass = new(), sea = new();
        foreach (var row in land.ground.Where(row => row.passable))
        {
            // Sand reaches 3 further on each side and lies .1 lower, so it shows only as a rim
            // around the grass.
            Lay(sand, row.x1 - Beach, row.y1 - Beach, row.x2 + Beach, row.y2 + Beach, row.height - .1f, Paint.Sand.High, 0);
            Lay(grass, row.x1, row.y1, row.x2, row.y2, row.height, Paint.Grass.High, 0);
        }
        // Takes the last fog path, so the list must not be empty.
        var (area, _) = land.fogPaths[^1];
        Lay(sea, area.x - Sea, area.y - Sea, area.x + area.width + Sea, area.y + area.height + Sea, -.3f, Vector3.One, 12);
        var file = new ModelFile();
        file.Parts.AddRange([Part("sand", sand, Home.Ground), Part("land", grass, Home.Ground), Part("water", sea, new("water", "Quellmark/Unlit/OceanWater"))]);
        return file;

        ModelPart Part(string name, Shapes shapes, ModelMaterial material) => new(name)
        {
            Position = -middle, Material = material,
            Mesh = new([.. shapes.Corners.Select(corner => new Vertex(corner.Position, corner.Normal, corner.Color, 0, 0, new(corner.Shine, 0)))], [.. shapes.Triangles]),
        };
    }

    static void Lay(Shapes s, float x1, float z1, float x2, float z2, float height, Vector3 color, float shore)
    {
        // Read before the corners are added, since the triangles count from it.
        int first = s.Corners.Count;
        Corner At(float x, float z) => new(new(x, height, z), Vector3.UnitY, color, shore, 0);
        s.Corners.AddRange([At(x1, z1), At(x1, z2), At(x2, z2), At(x2, z1)]);
        // Faces up as long as x1 < x2 and z1 < z2.
        s.Triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
    }
}
