/*
 * Holds the routes for four kinds of ship and picks the right one. In each table the outer index
 * is pierID and the inner list runs in sailing order, so a docking route ends at the pier and a
 * leaving one begins there. route chooses the table, and the movement code walks through the
 * points.
 */
using static engine.core.utils.animations.ZephTween.EaseType;

namespace larkmoor.gameobjects.objects;

// The fairways of the bay, one for each pier. The land leaves room for them.
public partial class ShipObjectBase
{
    public const int JAPANESE_SHIP = 30125;
    public const int FRENCH_SHIP = 30126;
    public const int FISHERMAN_SHIP = 30127;

    /// <summary>
    /// The ease belongs to the step that leads to a point. The first point is where the ship is
    /// put, so it needs none.
    /// </summary>
    public static readonly List<List<TraderBoatMovePoint>> piratesDockPoints =
    [
        [at(36, -65, 105), at(14, -28, 105, easeOutQuad)],
        [at(12, -48, 180), at(26, -35, 180, easeOutQuad)],
        [at(50, -60, 70), at(42, -31, 70, easeOutQuad)],
    ];

    public static readonly List<List<TraderBoatMovePoint>> japaneseDockPoints =
    [
        [at(-80, -28, 180), at(13, -25, 180, easeOutQuad)],
        [at(-2, -53, 140), at(18, -37, 140), at(25, -29, 180, easeOutQuad)],
        [at(0, -60, 137), at(39, -27, 137, easeOutQuad)],
    ];

    public static readonly List<List<TraderBoatMovePoint>> frenchDockPoints =
    [
        [at(-80, -25, 180), at(16, -25, 180, easeOutQuad)],
        [at(-2, -53, 140), at(22, -33, 140), at(28, -29, 180, easeOutQuad)],
        [at(10, -60, 136), at(42, -23, 136, easeOutQuad)],
    ];

    public static readonly List<List<TraderBoatMovePoint>> fishermanDockPoints =
    [
        [at(-80, -24, 0), at(14, -24, 0, easeOutQuad)],
        [at(-2, -53, -50), at(18, -32, -50), at(23, -30, 0, easeOutQuad)],
        [at(0, -60, 325), at(38, -27, 325, easeOutQuad)],
    ];

    /// <summary>
    /// At pier 0 it starts where docking ended, at the same 105, so nothing turns. At piers 1 and 2
    /// it starts on another tile, and startMoving sets the ship there.
    /// </summary>
    public static readonly List<List<TraderBoatMovePoint>> piratesAwayPoints =
    [
        [at(14, -28, 105), at(8, -65, 105, easeInQuad)],
        [at(20, -32, 130), at(-2, -53, 130, easeInQuad)],
        [at(41, -29, 70), at(50, -60, 70, easeInQuad)],
    ];

    public static readonly List<List<TraderBoatMovePoint>> japaneseSailAwayPoints =
    [
        [at(13, -25, 0), at(-80, -25, 0, easeInQuad)],
        [at(25, -29, 0), at(19, -37, -40, easeInQuad), at(-2, -53, -40)],
        [at(39, -27, 324), at(0, -60, 324, easeInQuad)],
    ];

    public static readonly List<List<TraderBoatMovePoint>> frenchSailAwayPoints =
    [
        [at(16, -25, 0), at(-80, -25, 0, easeInQuad)],
        [at(28, -29, 0), at(22, -34, -40, easeInQuad), at(-2, -53, -40)],
        [at(42, -23, 324), at(10, -60, 324, easeInQuad)],
    ];

    /// <summary>
    /// The first angles are those at which this ship docked, so it needs no turn on the spot; a
    /// Japanese one at pier 0 goes from 180 to 0.
    /// </summary>
    public static readonly List<List<TraderBoatMovePoint>> fishermanSailAwayPoints =
    [
        [at(14, -24, 0), at(-80, -24, 0, easeInQuad)],
        [at(23, -30, 0), at(16, -36, -50, easeInQuad), at(-2, -53, -50)],
        [at(38, -27, 325), at(0, -60, 325, easeInQuad)],
    ];

    private static TraderBoatMovePoint at(int x, int y, int rotation, ZephTween.EaseType ease = linear) => new(x, y, rotation, (int)ease);

    /// <summary>
    /// Gives out the list of the table itself, which ships share, so callers mustn't change it.
    /// </summary>
    public List<TraderBoatMovePoint> getDockPoints() => route(piratesDockPoints, japaneseDockPoints, frenchDockPoints, fishermanDockPoints);
    public List<TraderBoatMovePoint> getSailAwayPoints() => route(piratesAwayPoints, japaneseSailAwayPoints, frenchSailAwayPoints, fishermanSailAwayPoints);

    /// <summary>
    /// The order of the arguments must match the numbers below. Capture wins over typeId; an
    /// unknown type throws, and so does a pierID outside 0 to 2.
    /// </summary>
    private List<TraderBoatMovePoint> route(params ReadOnlySpan<List<List<TraderBoatMovePoint>>> kinds) => kinds[(capturedByPirates, typeId) switch
    {
        (true, _) => 0,
        (_, JAPANESE_SHIP) => 1,
        (_, FRENCH_SHIP) => 2,
        (_, FISHERMAN_SHIP) => 3,
        _ => throw new InvalidOperationException("ShipObjectBase -> dont know this boat"),
    }][pierID];
}
