/*
 * Builds the tables from which IslandLand makes its own islands: open ground for walking and
 * building, and walls for the fog. IslandLand.isOpen reads only the ground, while fogPaths takes
 * the walls first and then one rectangle around all the ground. FogFlood blocks the tiles of a
 * wall, and they stay blocked when that rectangle is laid over them, so a wall beats open ground.
 * All ground rows here are passable, so their order begins to matter only with a closed one.
 */
namespace engine.core.rules;

/// <summary>The ground of the islands, and the walls that hold their fog. Later rows overrule earlier ones.</summary>
internal static class IslandRows
{
    /// <summary>
    /// The outermost rows also set the rectangle in which fog can clear: here columns 111 to 194
    /// and rows 113 to 198. A row beyond them widens it for the whole island.
    /// </summary>
    public static LandRow[] archeology() =>
    [
        new("game_zone_base", 114, 123, 186, 195),
        new("game_zone_right", 186, 160, 190, 190),
        new("game_zone_right_bottom", 180, 113, 190, 130),
        new("game_zone_left_bottom1", 133, 121, 136, 123),
        new("game_zone_left_bottom2", 136, 120, 180, 123),
        new("game_zone_left_bottom3_ship", 132, 113, 139, 120),
        new("game_zone_right_ship", 190, 160, 195, 175),
        new("game_zone_right_mine_right", 125, 195, 135, 199),
        new("game_zone_right_mine_top", 111, 163, 114, 173),
    ];

    /// <summary>
    /// The walls cut the strips between the ground's edge and the fog's rectangle, so that fog
    /// can't run around the shore. Most columns at the top end at row 120, where the ground begins;
    /// column 117 goes on to 123, because the ground begins later there.
    /// </summary>
    public static LandRow[] archeologyWalls() =>
    [
        .. across("wall_region_1", 103, 114, 127, 136, 159, 179),
        .. across("wall_region_1", 186, 195, 130),
        .. along("wall_region_3", 111, 123, 117),
        .. along("wall_region_3", 111, 120, 144),
        .. along("wall_region_4", 111, 120, 153),
        .. along("wall_region_5", 111, 120, 161),
        .. along("wall_region_6", 111, 120, 168),
        .. along("wall_region_7", 111, 120, 177),
        .. along("wall_region_8", 195, 206, 122, 136, 154, 159, 167, 171),
    ];

    /// <summary>
    /// Two islands are made from these rows and their walls, lost_island and nameless_island, so a
    /// change here moves the ground of both.
    /// </summary>
    public static LandRow[] lostIsland() =>
    [
        new("game_zone_base", 14, 12, 50, 64),
        new("game_zone_base", 22, 7, 42, 12),
        new("game_zone_right1", 50, 32, 57, 52),
        new("game_zone_right2", 50, 16, 54, 28),
        new("game_zone_top1", 20, 64, 44, 72),
        new("game_zone_left1", 8, 20, 14, 40),
        new("game_zone_left2", 10, 46, 14, 58),
    ];

    /// <summary>
    /// The labels run on through all five groups, from wall_region_1 to wall_region_19. In the last
    /// group 7 and 8 are two rows, not a span: two walls over columns 42 to 49.
    /// </summary>
    public static LandRow[] lostIslandWalls() => numbered("wall_region_",
    [
        .. along("", 6, 12, 14, 21, 42, 48), .. across("", 50, 63, 15, 28, 31, 52), .. along("", 64, 74, 14, 19, 44, 49),
        .. across("", 6, 14, 19, 40, 45, 58, 61), .. across("", 42, 50, 7, 8),
    ]);

    public static LandRow[] lostShips() =>
    [
        new("game_zone_base", 20, 20, 84, 92),
        new("game_zone_top1", 24, 92, 36, 96),
        new("game_zone_top2", 36, 92, 50, 99),
        new("game_zone_top3", 50, 92, 58, 95),
        new("game_zone_top4", 58, 92, 68, 98),
        new("game_zone_top5", 68, 92, 76, 94),
        new("game_zone_top6_ship", 40, 99, 48, 102),
        new("game_zone_right_ship1", 84, 40, 96, 54),
        new("game_zone_right_ship2", 84, 66, 92, 76),
        new("game_zone_left1", 11, 44, 20, 62),
        new("game_zone_bottom1", 24, 15, 40, 20),
        new("game_zone_bottom4", 44, 12, 56, 20),
        new("game_zone_bottom5", 56, 16, 66, 20),
        new("game_zone_bottom6", 66, 10, 78, 20),
        new("game_zone_base", 16, 30, 20, 40),
        new("game_zone_base", 17, 66, 20, 80),
        new("game_zone_base", 84, 26, 88, 36),
    ];

    /// <summary>
    /// Walls stand between neighbouring juts of the ground: rows 42 and 64 hold the fog on both
    /// sides of game_zone_left1, which covers rows 44 to 61.
    /// </summary>
    public static LandRow[] lostShipsWalls() =>
    [
        .. numbered("wall_region_right", [.. across("", 84, 98, 38, 56, 64, 78)]),
        .. numbered("wall_region_top", [.. along("", 92, 110, 18, 20, 22, 77, 79, 80, 81, 83)]),
        .. numbered("wall_region_left", [.. across("", 1, 20, 28, 42, 64, 82)], 5),
        new("wall_region_bottom3", 42, 5, 43, 20, false, 0),
        .. numbered("wall_region_bottom", [.. along("", 5, 20, 22, 80)], 5),
        new("wall_region_right4", 88, 38, 98, 39, false, 0),
    ];

    /// <summary>
    /// The rows with a height count as open ground like the others, and they stretch the fog's
    /// rectangle from columns 58 to 137 out to columns 21 to 143, and down to row 178.
    /// </summary>
    public static LandRow[] snowIsland() =>
    [
        new("game_zone_base", 64, 52, 135, 124),
        new("game_zone_base", 22, 124, 61, 164, color: 0, height: 6),
        new("game_zone_base", 21, 68, 40, 118, color: 0, height: 8),
        new("game_zone_base", 75, 148, 144, 179, color: 0, height: 11),
        new("game_zone_base", 68, 155, 71, 165, color: 0, height: 10),
        new("game_zone_base", 71, 155, 75, 164, color: 0, height: 11),
        new("game_zone_bottom", 135, 68, 138, 83),
        new("game_zone_bottom", 135, 114, 137, 124),
        new("game_zone_bottom", 58, 92, 64, 101),
        new("game_zone_right", 67, 126, 71, 130),
        new("game_zone_right", 64, 124, 87, 126),
        new("game_zone_right", 81, 126, 85, 130),
        new("game_zone_right", 71, 126, 81, 135),
        new("game_zone_right", 125, 124, 136, 128),
    ];

    /// <summary>
    /// The pieces at the foot have to join without a gap, since fog passes through a single free
    /// tile. Column 57 is closed from row 50 to 146: six pieces of 12 end at 122, where the next
    /// begins. Row 136 is closed from column 57 to 144 by eleven pieces of 8.
    /// </summary>
    public static LandRow[] snowIslandWalls() =>
    [
        .. along("wall_region", 0, 52, 64, 74, 84, 94, 104, 112, 120, 128, 134),
        .. across("wall_region", 135, 182, 52, 60, 66, 84, 90, 98, 106, 112),
        .. across("wall_region", 48, 64, 90, 102),
        // Nobody climbs from the shore to the heights: their foot is a wall.
        new("wall_region", 57, 122, 58, 130, false, 0, 6), new("wall_region", 57, 130, 58, 147, false, 0, 6),
        .. Enumerable.Range(0, 6).Select(i => new LandRow("wall_region", 57, 50 + 12 * i, 58, 62 + 12 * i, false, 0, 8)),
        .. Enumerable.Range(0, 11).Select(i => new LandRow("wall_region", 57 + 8 * i, 136, 65 + 8 * i, 137, false, 0, 11)),
    ];

    public static LandRow[] patrickIsland() =>
    [
        new("game_zone_base", 69, 140, 114, 199),
        new("game_zone_base", 74, 135, 92, 140),
        new("game_zone_base", 98, 137, 108, 140),
        new("game_zone_base", 66, 150, 69, 166),
        new("game_zone_base", 67, 172, 69, 188),
        new("game_zone_base", 74, 199, 90, 204),
        new("game_zone_base", 80, 204, 88, 210),
        new("game_zone_base", 94, 199, 104, 203),
        new("game_zone_base", 106, 199, 112, 201),
        new("game_zone_base", 71, 138, 74, 140),
    ];

    public static LandRow[] patrickIslandWalls() =>
    [
        .. along("wall_region_bottom", 140, 146, 114, 116, 118, 120, 122, 124, 126, 128),
        new("wall_region_left", 89, 204, 90, 220, false, 0), // up to there the ground is open
        .. along("wall_region_left", 202, 220, 90, 91, 92, 93, 104, 105),
        .. across("wall_region_right", 114, 129, 150, 156, 162, 168, 182, 188, 194, 198),
        .. along("wall_region_top", 203, 220, 94, 96, 98, 100, 102, 106, 110, 113),
    ];

    // ---- walls are one tile thick ----

    private static IEnumerable<LandRow> across(string name, int fromX, int toX, params IEnumerable<int> rows) =>
        rows.Select(y => new LandRow(name, fromX, y, toX, y + 1, false, 0));

    /// <summary>
    /// The first two numbers are the span, without its end, and each one after them is a wall of
    /// its own: 6, 12, 14, 21 gives columns 14 and 21, both over rows 6 to 11.
    /// </summary>
    private static IEnumerable<LandRow> along(string name, int fromY, int toY, params IEnumerable<int> columns) =>
        columns.Select(x => new LandRow(name, x, fromY, x + 1, toY, false, 0));

    /// <summary>
    /// Labels follow the position in the list, so a wall put in between renames those behind it.
    /// With from = 5 the first becomes 5, the second 6.
    /// </summary>
    private static LandRow[] numbered(string name, LandRow[] walls, int from = 1) =>
        [.. walls.Select((wall, i) => wall with { name = name + (from + i) })];
}
