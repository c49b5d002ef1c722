using System.Globalization;

namespace engine.core.rules;

/// <summary>
/// An island as its land is made, as the game shows it, and as the server checks it: where one may walk and build, and how far the fog goes.
/// </summary>
public sealed class IslandLand
{
    public required int id { get; init; }

    /// <summary>Also the stem of its files and texts.</summary>
    public required string name { get; init; }

    /// <summary>Columns and rows of its map.</summary>
    public int size { get; init; } = 300;

    /// <summary>Where the middle of its model stands: x, height, y.</summary>
    public required (float x, float height, float y) middle { get; init; }

    /// <summary>The tile from which the fog clears.</summary>
    public required (int x, int y) fogStart { get; init; }

    /// <summary>Where one comes ashore.</summary>
    public required (int x, int y) arrival { get; init; }

    /// <summary>Food for the way.</summary>
    public required int calories { get; init; }

    /// <summary>Where one may walk and build. Later rows overrule earlier ones.</summary>
    public required LandRow[] ground { get; init; }

    /// <summary>Walls that no fog passes.</summary>
    public LandRow[] walls { get; init; } = [];

    public static readonly IslandLand archeology = new()
    {
        id = 1, name = "archeology", middle = (144.16f, -.01f, 190.37f), fogStart = (186, 139), arrival = (188, 138), calories = 15,
        ground = IslandRows.archeology(), walls = IslandRows.archeologyWalls(),
    };

    public static readonly IslandLand lostIsland = new()
    {
        id = 2, name = "lost_island", middle = (106.3f, -.01f, 67.5f), fogStart = (56, 43), arrival = (56, 43), calories = 20,
        ground = IslandRows.lostIsland(), walls = IslandRows.lostIslandWalls(),
    };

    public static readonly IslandLand lostShips = new()
    {
        id = 4, name = "island_lost_ships", size = 150, middle = (13, -.01f, 68), fogStart = (91, 47), arrival = (90, 47), calories = 20,
        ground = IslandRows.lostShips(), walls = IslandRows.lostShipsWalls(),
    };

    public static readonly IslandLand snowIsland = new()
    {
        id = 11, name = "snow_island", middle = (100, -.1f, 90.63f), fogStart = (137, 79), arrival = (135, 80), calories = 15,
        ground = IslandRows.snowIsland(), walls = IslandRows.snowIslandWalls(),
    };

    public static readonly IslandLand namelessIsland = new()
    {
        id = 21, name = "nameless_island", middle = (105, -.01f, 65.5f), fogStart = (57, 43), arrival = (55, 43), calories = 20,
        ground = IslandRows.lostIsland(), walls = IslandRows.lostIslandWalls(),
    };

    public static readonly IslandLand patrickIsland = new()
    {
        id = 27, name = "patrick_island", middle = (161.4f, -.01f, 197.7f), fogStart = (110, 176), arrival = (111, 176), calories = 5,
        ground = IslandRows.patrickIsland(), walls = IslandRows.patrickIslandWalls(),
    };

    public static readonly IslandLand[] all = [archeology, lostIsland, lostShips, snowIsland, namelessIsland, patrickIsland];

    /// <summary>The land of a place; null for one that is no island. Those that the game doesn't have of its own stand in the settings.</summary>
    public static IslandLand? of(int id, Json settings)
    {
        if (Array.Find(all, island => island.id == id) is { } own)
            return own;
        var place = settings["kelvarn_locations_config"]["location"][id.ToString(CultureInfo.InvariantCulture)];
        if (!place.has("regions"))
            return null;
        float[] numbers(string key, int count)
        {
            float[] found = [.. place.getText(key).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            Array.Resize(ref found, count);
            return found;
        }
        float[] middle = numbers("back_model_shift", 3), fog = numbers("spawn_fog_point", 2), arrival = numbers("default_avatar_position", 3);
        return new()
        {
            id = id, name = place.getText("name"), size = Math.Max(place.getInt("size_x"), place.getInt("size_y")), middle = (middle[0], middle[1], middle[2]),
            fogStart = ((int)fog[0], (int)fog[1]), arrival = ((int)arrival[0], (int)arrival[1]), calories = place.getInt("need_calories"),
            ground = [.. place["regions"].Select(row => LandRow.read(row.asText(), false))],
            walls = [.. place["fog_wall_regions"].Select(row => LandRow.read(row.asText(), true))],
        };
    }

    /// <summary>Where fog clears: the walls, and all that lies around the open ground.</summary>
    public (Footprint area, bool passable)[] fogPaths => _fogPaths ??=
        [.. walls.Select(wall => (new Footprint(wall.x1, wall.y1, wall.x2 - wall.x1, wall.y2 - wall.y1), wall.passable)), (around(ground), true)];

    private (Footprint area, bool passable)[]? _fogPaths;

    private Footprint around(LandRow[] rows)
    {
        int left = Math.Max(0, rows.Min(row => row.x1)), top = Math.Max(0, rows.Min(row => row.y1));
        return new(left, top, Math.Min(size, rows.Max(row => row.x2)) - left, Math.Min(size, rows.Max(row => row.y2)) - top);
    }

    /// <summary>The last row that covers a tile decides.</summary>
    public bool isOpen(int x, int y) => LandRow.isOpen(ground, x, y);
}
