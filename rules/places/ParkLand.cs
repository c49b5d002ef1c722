namespace engine.core.rules;

/// <summary>The ground of the Christmas park.</summary>
public static class ParkLand
{
    /// <summary>Where the middle of its model stands.</summary>
    public static readonly (float x, float height, float y) middle = (100, -.1f, 90.8f);

    /// <summary>High ground. What stands there has to be put up there.</summary>
    public static readonly LandRow[] terraces =
    [
        new("back", 40, 81, 79, 154, height: 3), new("right", 101, 107, 121, 130, height: 3), new("top", 87, 112, 101, 121, height: 4),
        new("left", 78, 91, 89, 104, height: 3), new("middle", 91, 106, 103, 110, height: 3), new("front", 80, 85, 86, 93, height: 3),
    ];

    public static readonly LandRow[] ground =
    [
        new("game_zone_base", 67, 68, 88, 75),
        new("game_zone_base", 88, 68, 134, 90),
        new("game_zone_base", 91, 90, 134, 101),
        new("game_zone_base", 123, 101, 134, 123),
        new("game_zone_top_left", 79, 92, 90, 103, false, 0, height: 3),
        new("game_zone_top_left", 65, 81, 79, 94, color: 0, height: 3),
        new("game_zone_top_left", 79, 86, 88, 91, false, 0, height: 3),
        new("game_zone_top_right1", 92, 105, 102, 109, false, 0, height: 3),
        new("game_zone_top_right2", 106, 112, 116, 125, color: 0, height: 3),
        new("game_zone_top_high", 88, 113, 100, 120, false, 0x800080, height: 4),
    ];

    /// <summary>The last row that covers a tile decides.</summary>
    public static bool isOpen(int x, int y) => LandRow.isOpen(ground, x, y);
}
