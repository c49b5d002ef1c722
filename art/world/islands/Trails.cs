/*
 * Holds the footpaths of five islands, each as a width and the points it runs through in order.
 * Where one way branches off another, both contain the very same point, and whoever moves it in
 * one must move it in the other. Widths never rise down a list, so the main way comes first.
 */
namespace larkmoor.art.world;

/// <summary>Where feet have worn the ground of the islands. What grows there by the settings leaves them free.</summary>
static class Trails
{
    /// <summary>
    /// The second way leaves the first at (178, 141). The third touches neither.
    /// </summary>
    public static readonly (float Width, Vector2[] Way)[] KettleHolm =
    [
        (1.6f, [new(193, 138.5f), new(186, 139.5f), new(178, 141), new(170, 137), new(163, 134), new(156, 131), new(150, 130), new(146, 138), new(146, 146), new(142, 154), new(140, 158)]),
        (1.4f, [new(178, 141), new(181, 149), new(180, 157), new(177, 165), new(176, 172), new(168, 171), new(160, 168), new(150, 167), new(146, 165)]),
        (1.3f, [new(134, 168), new(130, 175), new(126, 182)]),
    ];

    /// <summary>
    /// The first entry must stay first, for Passing takes it alone with [..1]. The second leaves it
    /// at (48, 43), the third at (42, 46), and the fourth goes on from the second's end at (20,
    /// 20).
    /// </summary>
    public static readonly (float Width, Vector2[] Way)[] LostOrchard =
    [
        (1.6f, [new(64, 43.5f), new(56, 43.5f), new(48, 43), new(42, 46), new(37, 45)]),
        (1.4f, [new(48, 43), new(47, 34), new(46, 25), new(38, 19), new(29, 17), new(20, 20)]),
        (1.4f, [new(42, 46), new(42, 53), new(37, 60), new(28, 62), new(20, 56)]),
        (1.2f, [new(20, 20), new(17, 28), new(18, 36), new(22, 41)]),
    ];

    /// <summary>
    /// Branches leave the first way at (78, 45) and (62, 38), and another goes on from its end at
    /// (50, 50).
    /// </summary>
    public static readonly (float Width, Vector2[] Way)[] LostShips =
    [
        (1.6f, [new(97, 47), new(88, 47), new(78, 45), new(70, 40), new(62, 38), new(54, 42), new(50, 50)]),
        (1.4f, [new(78, 45), new(78, 54), new(75, 63), new(66, 68), new(60, 77), new(51, 84), new(44, 90)]),
        (1.3f, [new(50, 50), new(42, 57), new(32, 58), new(21, 54)]), (1.3f, [new(62, 38), new(58, 28), new(50, 20)]),
    ];

    /// <summary>
    /// The last way goes on from the end of the second, at (96, 114).
    /// </summary>
    public static readonly (float Width, Vector2[] Way)[] Frostholm =
    [
        (1.6f, [new(142, 80), new(134, 80), new(126, 79), new(118, 84), new(110, 83), new(102, 88), new(101, 90.5f), new(102.5f, 94), new(101, 98)]),
        (1.4f, [new(118, 84), new(117, 93), new(121, 102), new(117, 111), new(107, 115), new(96, 114)]),
        (1.3f, [new(110, 83), new(108, 74), new(100, 66), new(88, 62), new(78, 68), new(76, 78)]), (1.2f, [new(96, 114), new(86, 112), new(76, 106), new(72, 98), new(62, 96)]),
    ];

    /// <summary>
    /// The last way stands alone, 12 short of the first one's end.
    /// </summary>
    public static readonly (float Width, Vector2[] Way)[] CloverIsle =
    [
        (1.6f, [new(118, 176), new(110, 176), new(103, 174), new(98, 170), new(92, 170)]),
        (1.4f, [new(103, 174), new(102, 183), new(98, 190), new(90, 195), new(83, 198), new(83, 206)]),
        (1.3f, [new(98, 170), new(100, 161), new(98, 152), new(91, 147), new(82, 147), new(76, 154)]), (1.2f, [new(80, 170), new(73, 172), new(71, 180)]),
    ];
}
