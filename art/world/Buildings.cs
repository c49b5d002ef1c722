/*
 * Builds the game's houses, workshops and ruins from simple solids, each in a fresh Shapes that
 * its method returns. Models pairs an output path with a maker, and the makers draw on shared
 * helpers such as MillTower, WellWall, Scaffold and Overgrown, which leave baking to their caller.
 * In every building x runs from back to front and y goes up, with the richest detail on the +x and
 * -z sides. Gable and Shingles take outline points as (z, y) and stretch them along x, while Lathe
 * takes (radius, height). Order matters: fixed shapes come first, then Part and the shapes that
 * move with it, then any Clip.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Houses and workshops. A name ending in "_old" is the ruin that the player finds, "_building" the one at work on.</summary>
static class Buildings
{
    /// <summary>
    /// Nothing is drawn while this list is made: a model comes into being when its Make is called,
    /// and each call builds a new one. Variants of one building share a method and differ in the
    /// arguments of their lambda, so a change in Mill, Dairy, Bakery, OrderBoard or Site shows in
    /// several rows.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("buildings/farmhouse/farmhouse", Farmhouse),
        ("buildings/farmhouse/farmhouse_building1", FarmhouseAsleep),
        ("buildings/lumbermill/lumbermill_building1", Sawmill),
        ("buildings/barn/barn", Barn),
        ("buildings/trade_post/trade_post", TradePost),
        ("buildings/order_board/order_board", () => OrderBoard(false)),
        ("buildings/order_board_garden/order_board_garden", () => OrderBoard(true)),
        ("buildings/order_board_plenty/order_board_plenty", () => OrderBoard(false, true)),
        ("buildings/chicken_coop/chicken_coop", Coop),
        ("factories/mill/mill", () => Mill(Cream, RoofBlue, [Cream])),
        ("factories/mill_mushroom/mill_mushroom", () => Mill(Cream, RoofRed, [Cream], hasDots: true)),
        ("factories/mill_fair/mill_fair", () => Mill(Cornflower.Mix(Cream, .62f), Violet, [Comb, Gold, Bush with { Sway = 0 }, Cornflower])),
        ("factories/mill/mill_old", MillRuin),
        ("buildings/mill/mill_building", MillSite),
        ("factories/bakery/bakery", () => Bakery(false)),
        ("factories/bakery_gingerbread/bakery_gingerbread", () => Bakery(true)),
        ("factories/dairy/dairy", () => Dairy(Cream, RoofBlue, Patch)),
        ("factories/dairy_strawberry/dairy_strawberry", () => Dairy(Petal.Lit(1.04f), Comb, Berry with { Sway = 0, Shine = .3f })),
        ("factories/well/well", Well),
        ("buildings/wishing_well/decor/wishing_well/wishing_well", WishingWell),
        ("factories/lighthouse/lighthouse", Lighthouse),
        ("buildings/building_site/building_site_2", () => Site(2)),
        ("buildings/building_site/building_site_3", () => Site(3)),
        ("buildings/ruin/ruin", Ruin),
    ];

    /// <summary>
    /// The body is 2.2 long in x and 2.1 wide in z, so its walls stand at x = 1.1 and z = -1.05.
    /// Door, porch and windows are set at those numbers by hand and must move with them. A turn of
    /// 90 makes a window that faces +x face -z.
    /// </summary>
    static Shapes Farmhouse()
    {
        var s = House(Peach, RoofRed, 2.2f, 2.1f, 1.3f, 2.25f);
        Chimney(s, -.5f, -.6f, 1.7f, 2.75f);
        Door(s, new(1.1f, .1f, -.3f));
        Porch(s, RoofRed.Lit(1.03f), new(1.1f, 1.38f, -.3f), .45f, 1);
        s.Add(Window(true), new(1.1f, .65f, .55f));
        s.Add(Window(), new(1.1f, 1.48f, 0), 0, .85f);
        s.Add(Window(true, true), new(.55f, .65f, -1.05f), 90);
        s.Add(Window(true, true), new(-.5f, .65f, -1.05f), 90);
        s.Ball(Bush, new(1.35f, .1f, .9f), new Vector3(.2f, .2f, .2f));
        s.Ball(Bush, new(.95f, .08f, -1.3f), new Vector3(.19f, .18f, .17f));
        return s.Bake(.5f);
    }

    /// <summary>The same house eleven years after everybody left: boards before the door, sky between the rafters, and ivy.</summary>
    static Shapes FarmhouseAsleep()
    {
        // Eaves and ridge repeat the heights that Farmhouse gives to House, and the gable below
        // repeats its 2.1 by 2.2, so both stages have the same outline. Change them together.
        const float eaves = 1.3f, ridge = 2.25f;
        var s = new Shapes();
        Paint wall = Peach.Mix(Stone, .3f), roof = RoofRed.Mix(Stone, .25f);
        s.Box(Stone, new(0, -.05f, 0), new(2.48f, .23f, 2.38f), .06f);
        s.Gable(wall, new(0, .1f, 0), [new(-1.05f, 0), new(-1.05f, eaves), new(0, ridge), new(1.05f, eaves), new(1.05f, 0)], 2.2f);
        // The far slope (+z) is covered from eaves to ridge in three rows. The near one gets a
        // single row that starts at z = -.5, just under the ridge, which leaves the rafters below
        // it open to view.
        Shingles(s, roof, new(1.33f, 1.26f), new(0, 2.47f), 2.68f, 3);
        // Towards the player most of the roof is gone.
        Shingles(s, roof, new(-.5f, 2.02f), new(0, 2.47f), 2.68f, 1);
        // One loose piece of roof still lies low on the open slope, tilted nearly like the
        // rafters.
        s.Box(roof.Lit(.96f), new(-.78f, 1.42f, -.95f), new(.9f, .13f, .62f), .05f, new(-36, 0, 0));
        for (int i = 0; i < 4; i++) s.Box(Bark.Lit(1.1f), new(i * .62f - .78f, 1.6f, -.78f), new(.1f, .1f, 1.35f), .03f, new(-42, 0, 0));
        s.Box(Brick.Mix(Stone, .2f), new(-.5f, 1.7f, -.3f), new(.36f, .85f, .36f));
        Door(s, new(1.1f, .1f, -.3f), paint: Bark.Mix(Stone, .2f));
        // Two boards with opposite tilts cross before the door. They sit at x = 1.28, clear of the
        // door at 1.1.
        foreach (float turn in new[] { 24f, -19f }) s.Box(Plank, new(1.28f, .52f, -.3f), new(.06f, .13f, 1), .02f, new(turn, 0, 0));
        s.Add(Window(), new(1.1f, .65f, .55f));
        s.Box(Plank.Lit(.9f), new(1.24f, .85f, .55f), new(.06f, .12f, .72f), .02f, new(16, 0, 0));
        s.Box(Plank.Lit(.92f), new(.55f, .85f, -1.2f), new(.75f, .13f, .06f), .02f, new(0, 0, 14));
        s.Box(Ink, new(.55f, .66f, -1.06f), new(.42f, .45f, .06f), .02f);
        s.Box(Plank.Lit(.85f), new(-.7f, 0, -1.4f), new(1.1f, .08f, .22f), .02f, new(0, 18, 5));
        // The ivy climbs the near wall from y = .25 to 1.21 while it moves towards the middle. Its
        // tufts shrink from .26 to .14 on the way, so it thins out at the top.
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Leaf : Bush, new(-.95f + i * .13f, .25f + i * .24f, -1.08f), new Vector3(.26f - i * .03f, .2f, .1f));
        Overgrown(s, 1.05f);
        return s.Bake(.5f);
    }

    /// <summary>A shed over a saw that nobody has heard for years.</summary>
    static Shapes Sawmill()
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.82f), new(0, -.04f, 0), new(2.7f, .16f, 2.3f), .04f);
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -1.15f, 1.15f }) s.Box(Bark.Lit(1.1f), new(x, .05f, side * .95f), new(.17f, 1.6f, .17f), .04f);
        Paint roof = RoofBlue.Mix(Stone, .25f);
        Shingles(s, roof, new(1.35f, 1.5f), new(0, 2.2f), 2.9f, 3);
        // As on the deserted farmhouse, the near slope keeps one row under the ridge, and the four
        // rafters of the next line fill the gap.
        Shingles(s, roof, new(-.62f, 1.88f), new(0, 2.2f), 2.9f, 1);
        for (int i = 0; i < 4; i++) s.Box(Bark, new(i * .76f - 1.14f, 1.72f, -.65f), new(.1f, .1f, 1.3f), .03f, new(-28, 0, 0));
        s.Box(Plank, new(0, .12f, -.1f), new(1.9f, .5f, .62f), .05f);
        // A cylinder grows along y, so the turn of 90 around x stands the blade upright along the
        // shed. It reaches from y = .26 to 1.10, and the bench, whose top is at .62, hides its
        // lower part.
        s.Cylinder(Metal, new(.15f, .68f, -.14f), .42f, .05f, .01f, turn: new(90, 0, 0), sides: 18);
        s.Cylinder(Bark, new(-1.1f, .78f, -.3f), .15f, 1.1f, .04f, turn: new(0, 0, -90));
        // Whole-number division makes the pile: i / 3 is the layer and i % 3 the place in it. Logs
        // 0 to 2 lie at the bottom, .29 apart; logs 3 and 4 lie .26 higher and .14 further in z,
        // about half a step, so they rest in the hollows.
        for (int i = 0; i < 5; i++) s.Cylinder(i % 2 == 0 ? Bark : Bark.Lit(1.1f), new(-.75f, .16f + i / 3 * .26f, -1.5f + i % 3 * .29f + i / 3 * .14f), .15f, 1.6f, .04f, turn: new(0, 0, -90));
        s.Ball(Straw, new(.85f, .06f, -.75f), new Vector3(.4f, .22f, .32f));
        Overgrown(s, 1.1f);
        return s.Bake(.5f);
    }

    /// <summary>
    /// The roof has a bend on each side, so each side takes two slopes. The loop over side also
    /// makes the mirrored trim of the front, and windows go only into the -z wall.
    /// </summary>
    static Shapes Barn()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(3.1f, .21f, 2.7f));
        s.Gable(BarnRed, new(0, .1f, 0),
            [new(-1.2f, 0), new(-1.2f, 1.2f), new(-.8f, 1.95f), new(0, 2.4f), new(.8f, 1.95f), new(1.2f, 1.2f), new(1.2f, 0)], 2.8f);
        foreach (int side in new[] { -1, 1 })
        {
            Shingles(s, RoofBlue, new(side * 1.42f, 1.1f), new(side * .84f, 2.1f), 3.2f, 3);
            // The upper slope starts at z = .95 and y = 2.05, outside and below the top of the
            // lower one at .84 and 2.1. That overlap covers the bend.
            Shingles(s, RoofBlue, new(side * .95f, 2.05f), new(0, 2.58f), 3.2f, 2);
            s.Box(Cream, new(1.42f, .1f, side * 1.14f), new(.1f, 1.2f, .16f), .03f);
            s.Box(Cream, new(1.46f, .1f, side * .62f), new(.1f, 1.12f, .12f), .03f);
            // Both passes put this board at the same place with opposite tilts, 41 and -41
            // degrees, which gives the cross on the door.
            s.Box(Cream, new(1.48f, .62f, 0), new(.06f, .1f, 1.5f), .03f, new(side * 41, 0, 0));
        }
        s.Tube(RoofBlue.Lit(1.05f), .1f, .1f, [new(-1.58f, 2.62f, 0), new(1.58f, 2.62f, 0)]);
        // The layers of the front differ by a few hundredths in x: door 1.4, trim 1.46, cross
        // 1.48. Equal values would put their faces in one plane.
        s.Box(BarnRed.Lit(.8f), new(1.4f, .1f, 0), new(.1f, 1.1f, 1.2f));
        s.Box(Cream, new(1.46f, 1.15f, 0), new(.1f, .12f, 1.36f), .03f);
        s.Box(Cream, new(1.4f, 1.52f, 0), new(.1f, .52f, .52f));
        s.Box(Ink, new(1.44f, 1.58f, 0), new(.1f, .4f, .4f));
        s.Ball(Straw, new(1.46f, 1.6f, 0), new Vector3(.12f, .13f, .19f));
        s.Add(Window(), new(.75f, .6f, -1.2f), 90);
        s.Add(Window(), new(-.75f, .6f, -1.2f), 90);
        s.Add(HayBale(), new(1.25f, 0, 1.38f), 20, .8f);
        return s.Bake();
    }

    /// <summary>
    /// The cylinders lie along z and start at half their length below zero, so the bale is centred
    /// on its origin. The lighter core is .54 long against .5 and shows at both ends; the bands
    /// have radius .29 against .28 and show around it.
    /// </summary>
    public static Shapes HayBale()
    {
        var s = new Shapes();
        s.Cylinder(Straw, new(0, .26f, -.25f), .28f, .5f, .06f, turn: new(90, 0, 0), sides: 14);
        s.Cylinder(Straw.Lit(1.08f), new(0, .26f, -.27f), .17f, .54f, .03f, turn: new(90, 0, 0));
        foreach (float z in new[] { -.12f, .12f }) s.Cylinder(Bark, new(0, .26f, z - .02f), .29f, .04f, .01f, turn: new(90, 0, 0), sides: 14);
        return s;
    }

    /// <summary>A stall with a striped awning, full of goods.</summary>
    static Shapes TradePost()
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.9f), new(0, -.03f, 0), new(2.5f, .15f, 2.3f), .04f);
        s.Box(Plank, new(-.75f, .1f, 0), new(.5f, 1.5f, 1.9f), .05f);
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -.95f, .95f }) s.Box(Bark.Lit(1.1f), new(x, .05f, side * .95f), new(.14f, x < 0 ? 1.95f : 1.6f, .14f), .04f);
        for (int i = 0; i < 7; i++)
        {
            // Seven stripes centred on z = 0, from -.99 to .99. Each is .34 wide at a step of .33,
            // so neighbours overlap by .01 and no gap opens. The ball below has a half width of
            // .165, half a step, which makes the scalloped edge.
            float z = (i - 3) * .33f;
            s.Box(i % 2 == 0 ? Comb : Cream, new(.1f, 1.68f, z), new(2.3f, .1f, .34f), .04f, new(0, 0, -9));
            s.Ball(i % 2 == 0 ? Comb : Cream, new(1.22f, 1.46f, z), new Vector3(.06f, .16f, .165f));
        }
        s.Box(Plank.Lit(1.05f), new(.55f, .1f, -.1f), new(.5f, .6f, 1.7f), .05f);
        s.Box(Cream, new(.57f, .67f, -.1f), new(.62f, .08f, 1.84f), .035f);
        for (int i = 0; i < 4; i++)
        {
            // Four apples in two by two: i % 2 picks the column and i / 2 the row. The pumpkins
            // share the loop but stop at three.
            s.Ball(Apple with { Sway = 0 }, new(.5f + i % 2 * .17f, .82f, -.72f + i / 2 * .17f), .095f);
            if (i < 3) s.Ball(Paint.PumpkinOrange, new(.56f, .84f, -.2f + i * .19f), new Vector3(.09f, .1f, .11f));
        }
        s.Box(Straw, new(.56f, .73f, .5f), new(.36f, .18f, .36f), .06f, steps: 2);
        s.Ball(Cream, new(.56f, .94f, .5f), new Vector3(.12f, .1f, .12f));
        s.Add(Crate(Carrot with { Sway = 0 }), new(.9f, .1f, 1.12f), 10, .8f);
        s.Add(Barrel(), new(.95f, .1f, -1.12f), 0, .8f);
        return s.Bake(.5f);
    }

    /// <summary>
    /// Without goods the crate stays empty. With a paint, five balls go in by twos: i % 2 gives x =
    /// -.1 or .1 and i / 2 gives z = -.16, 0 or .16, so the fifth lies alone in the last row.
    /// </summary>
    public static Shapes Crate(Paint? goods = null)
    {
        var s = new Shapes();
        s.Box(Plank.Lit(.8f), new(0, .02f, 0), new(.5f, .34f, .5f), .03f);
        foreach (int side in new[] { -1, 1 })
            for (int board = 0; board < 2; board++)
            {
                s.Box(Plank, new(side * .25f, .04f + board * .19f, 0), new(.06f, .16f, .58f), .025f);
                s.Box(Plank, new(0, .04f + board * .19f, side * .25f), new(.58f, .16f, .06f), .025f);
            }
        if (goods is { } paint)
            for (int i = 0; i < 5; i++) s.Ball(paint, new(i % 2 * .2f - .1f, .4f, i / 2 * .16f - .16f), .11f);
        return s;
    }

    /// <summary>
    /// The profile bulges from .2 to .27 at half height and starts and ends at radius 0, which
    /// closes bottom and top. The origin is the middle of the bottom, so the caller places the
    /// barrel by where it stands.
    /// </summary>
    public static Shapes Barrel()
    {
        var s = new Shapes();
        s.Lathe(Plank, default, [new(0, 0), new(.2f, 0), new(.27f, .28f), new(.2f, .56f), new(0, .56f)], .04f, sides: 14);
        foreach (float y in new[] { .09f, .41f }) s.Cylinder(Metal, new(0, y, 0), .25f, .06f, .01f, sides: 14);
        return s;
    }

    /// <summary>
    /// Three boards from two switches, with the same posts, board and notes. If both were set, both
    /// sets of ornaments would be drawn and the roof would take the colour of the grown-over one;
    /// Models never sets both.
    /// </summary>
    static Shapes OrderBoard(bool isGrownOver, bool isOfPlenty = false)
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 }) s.Box(Bark.Lit(1.15f), new(0, -.03f, side * .62f), new(.14f, 1.3f, .14f), .04f);
        s.Box(Plank, new(0, .38f, 0), new(.12f, .8f, 1.2f), .05f);
        s.Box(isGrownOver ? Bush with { Sway = 0 } : isOfPlenty ? Straw : RoofRed, new(0, 1.28f, 0), new(.5f, .1f, 1.6f), .045f, new(0, 0, -14));
        if (isGrownOver)
        {
            // Nine tufts run along the ridge from z = -.76 to .76, while i % 3 - 1 shifts them to
            // -.1, 0 or .1 in x, so the hedge doesn't look like a string of beads.
            for (int i = 0; i < 9; i++) s.Ball(Bush.Lit(.95f + i % 3 * .07f), new(.1f * (i % 3 - 1), 1.36f, i * .19f - .76f), new Vector3(.17f, .12f, .14f), default, 8);
            for (int i = 0; i < 9; i++) s.Ball(i % 3 == 0 ? Petal : i % 3 == 1 ? Comb : Gold, new(.16f - i % 2 * .14f, 1.45f - i % 2 * .02f, i * .18f - .72f), .06f, 8);
            foreach (int side in new[] { -1, 1 })
                for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Bush : Petal, new(.08f, .12f + i * .24f, side * (.62f + i % 2 * .05f)), i % 2 == 0 ? .12f : .06f, 8);
        }
        if (isOfPlenty)
        {
            // Twelve pairs of stalks hang from the ridge to both eaves. The tip is at 1.18 in
            // front and 1.30 behind because the roof under them leans forward by 14 degrees.
            for (int i = 0; i < 12; i++)
                foreach (int side in new[] { -1, 1 }) s.Leaf(Straw.Lit(.94f + i % 3 * .05f), new(0, 1.44f, i * .145f - .8f), new(side * .34f, 1.24f - side * .06f, i * .145f - .8f + i % 2 * .03f), .2f, .03f, 2);
            foreach (int side in new[] { -1, 1 })
            {
                s.Lathe(Straw, new(.1f, -.03f, side * .66f), [new(0, 0), new(.15f, 0), new(.08f, .3f), new(.17f, .56f), new(0, .56f)], .03f, sides: 10);
                s.Lathe(Comb, new(.1f, .24f, side * .66f), [new(.05f, 0), new(.11f, 0), new(.11f, .06f), new(.05f, .06f)], .01f, sides: 10);
                for (int i = 0; i < 8; i++) s.Ball(Ripe with { Sway = 0 }, new Vector3(.1f, .56f + i % 2 * .04f, side * .66f) + Around(i, 8) * .14f, new Vector3(.035f, .08f, .035f), default, 6);
            }
            Thanks.Hourglass(s, new(0, 1.4f, 0), .46f);
        }
        // The tilt is scattered but the same on every build: i * 37 % 19 - 9 stays between -9 and
        // 9 degrees. Notes 0, 1 and 2 get -9, 9 and 8.
        for (int i = 0; i < Notes; i++) s.Box(i % 3 == 0 ? Cream : Straw, Note(i), new(.03f, .17f, .2f), .01f, new(i * 37 % 19 - 9, 0, 0));
        // This has to stay after the last fixed shape and before the first V_ part, unlike in the
        // other makers, where baking comes last.
        s.Bake(.4f);
        // Each of the others says that the order of its place can be filled: a green sheet with a tick, to be seen from afar.
        // They come and go, so they throw no shade on the old ones.
        for (int i = 0; i < Notes; i++)
        {
            // Names count from 01 while places count from 0: place 0 is V_01 and place 11 is V_12.
            // Each part has its own origin at its note, so it can be handled by itself.
            s.Part($"V_{i + 1:00}", Note(i));
            var middle = Note(i) + new Vector3(.06f, .09f, 0);
            // The sheet is .23 by .27 and covers the paper of .17 by .2 behind it, even when that
            // is tilted. It still fits the grid, whose steps are .24 down and .28 across.
            s.Box(Stalk.Lit(1.1f) with { Sway = 0 }, middle - new Vector3(.02f, .115f, 0), new(.04f, .23f, .27f), .02f);
            s.Tube(Cream.Lit(1.1f), .024f, .024f, [middle + new Vector3(0, .005f, -.08f), middle + new Vector3(0, -.055f, -.02f), middle + new Vector3(0, .07f, .08f)], 5);
        }
        return s;
    }

    /// <summary>
    /// Three rows of four, as laid out by Note. With more places a fourth row would hang at y =
    /// .22, below the board, whose lower edge is at .38. The paper notes and the V_ parts both
    /// count up to this number.
    /// </summary>
    const int Notes = 12;

    /// <summary>Where the order of a place hangs. The first ones, which every board has, hang in the middle.</summary>
    static Vector3 Note(int place) => new(.075f, .94f - place / 4 * .24f, (place % 4) switch { 0 => -.14f, 1 => .14f, 2 => -.42f, _ => .42f });

    /// <summary>
    /// The body starts at y = .36 and the legs reach up to .47, so they end inside it. The hole and
    /// the ladder are on the front, the nest with its eggs on the -z side.
    /// </summary>
    static Shapes Coop()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -.5f, .5f }) s.Box(Bark, new(x, -.03f, side * .42f), new(.1f, .5f, .1f), .03f);
        s.Gable(Gold with { Shine = .2f }, new(0, .36f, 0), [new(-.52f, 0), new(-.52f, .52f), new(0, .98f), new(.52f, .52f), new(.52f, 0)], 1.2f);
        foreach (int side in new[] { -1, 1 }) Shingles(s, Comb.Mix(RoofRed, .6f), new(side * .74f, .8f), new(0, 1.46f), 1.5f, 3);
        s.Lathe(Ink, new(.55f, .66f, 0), [new(0, 0), new(.17f, 0), new(.17f, .09f), new(0, .09f)], .02f, new(0, 0, -90));
        s.Box(Plank, new(.76f, -.04f, 0), new(.62f, .06f, .3f), .02f, new(0, 0, -45));
        // Each rung is .12 further out and .12 lower than the last, which follows the 45 degrees
        // of the plank.
        for (int i = 0; i < 3; i++) s.Box(Bark, new(.68f + i * .12f, .3f - i * .12f, 0), new(.04f, .04f, .32f), .01f, new(0, 0, -45));
        s.Box(Straw, new(0, .42f, -.56f), new(.6f, .2f, .24f), .07f, steps: 2);
        for (int i = 0; i < 3; i++) s.Ball(Cream, new(i * .14f - .14f, .63f, -.6f), new Vector3(.06f, .075f, .06f));
        return s.Bake(.5f);
    }

    /// <summary>The sails turn around x; they stand still until the mill works.</summary>
    static Shapes Mill(Paint wall, Paint cap, Paint[] cloth, bool hasDots = false)
    {
        var s = MillTower(1, wall);
        s.Lathe(Plank, new(0, 1.25f, 0), [new(.7f, 0), new(1, .02f), new(1, .13f), new(.7f, .13f)], sides: 18);
        // The posts stand a fourteenth of a turn apart, from -3.5 to 4.5. Nine of the fourteen
        // places are filled, so the railing covers only a part of the circle.
        for (int i = 0; i < 9; i++) s.Box(Plank.Lit(.92f), Around(i - 3.5f, 14) * .95f + new Vector3(0, 1.35f, 0), new(.06f, .22f, .06f), .02f);
        s.Lathe(cap, new(0, 2.3f, 0), [new(.6f, 0), new(.88f, 0), new(.82f, .28f), new(.62f, .66f), new(.32f, .94f), new(0, 1.05f)], .05f, sides: 18);
        // Each dot is a direction in eighths of a turn, a height above the foot of the cap and a
        // distance from the axis. The distance follows the profile of the cap, .84 at height .22
        // but .4 at .88, so a new cap shape needs new numbers here.
        if (hasDots)
            foreach (var (turn, high, far) in new[] { (.4f, .22f, .84f), (1.7f, .26f, .83f), (-.9f, .24f, .84f), (1.05f, .58f, .68f), (-.2f, .6f, .67f), (2.3f, .56f, .69f), (.55f, .88f, .4f), (-1.2f, .62f, .66f) })
                s.Ball(Cream, Around(turn, 8) * far + new Vector3(0, 2.3f + high, 0), .115f, 8);
        s.Ball(Gold, new(0, 3.38f, 0), .08f);
        s.Tube(Bark, .09f, .09f, [new(.4f, 2.75f, 0), new(.95f, 2.75f, 0)]);
        s.Add(Sack(), new(1.05f, 0, .72f), 30);
        s.Add(Sack(), new(.85f, 0, .98f), 80, .9f);

        // What is drawn from here on belongs to the sails and turns with them, so anything fixed
        // must come earlier. The origin is the hub at the end of the shaft; another point would
        // make the sails swing around instead of spin.
        s.Part("sails", new(.98f, 2.75f, 0));
        s.Ball(RoofRed, new(1.03f, 2.75f, 0), .15f);
        for (int i = 0; i < 4; i++)
        {
            // The paints repeat around the cross: one paint serves all four sails, four give each
            // its own. The array must not be empty, since its length is the divisor.
            s.Add(Sail(cloth[i % cloth.Length]), new(.98f, 2.75f, 0), roll: i * 90 + 20);
        }
        // Both clips make one full turn, so the end meets the start. They differ in length, 24
        // against 5, which makes the idle turn nearly five times slower.
        s.Clip("idle", 24, (pose, time) => pose.Turn("sails", x: 360 * time));
        s.Clip("work", 5, (pose, time) => pose.Turn("sails", x: 360 * time));
        return s.Bake();
    }

    /// <summary>
    /// The arm starts at the origin and grows upwards, with the cloth on its +z side. The caller
    /// puts the origin on the hub and rolls the sail to its place; without a cloth it is Cream.
    /// </summary>
    static Shapes Sail(Paint? cloth = null)
    {
        var s = new Shapes();
        s.Box(Bark, default, new(.07f, 1.6f, .08f), .03f);
        s.Box(cloth ?? Cream, new(-.02f, .4f, .24f), new(.05f, 1.14f, .42f), .025f);
        for (int bar = 0; bar < 3; bar++) s.Box(Plank, new(.02f, .5f + .42f * bar, .22f), new(.05f, .06f, .48f), .02f);
        return s;
    }

    /// <summary>
    /// The factor high stretches the wall but not the base or the door. Below 1 it also means a
    /// ruin: the wall gets a lid, and the method returns before the windows, whose heights fit the
    /// full tower.
    /// </summary>
    static Shapes MillTower(float high, Paint? plaster = null)
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.05f, 0), new(1, .35f), new(0, .35f)], .06f, sides: 18);
        // At .85 the extra point closes the wall at radius 0, a little below the rim, so one can't
        // look down into it. At 1 the tower stays open, and the caller has to cover it with a cap
        // or a floor.
        s.Lathe(plaster ?? Cream, new(0, .25f, 0), [new(.92f, 0), new(.86f, .4f * high), new(.8f, .95f * high), new(.74f, 1.5f * high), new(.66f, 2.15f * high), .. high < 1 ? new Vector2[] { new(0, 2.1f * high) } : []], sides: 18);
        Door(s, new(.83f, .1f, 0), .56f, .9f);
        if (high < 1) return s;
        s.Add(Window(), new(.75f, 1.65f, 0), 0, .8f);
        s.Add(Window(), new(0, 1.65f, -.75f), 90, .8f);
        return s;
    }

    /// <summary>Still a mill at first sight: its cap has slipped, one sail is torn, one broken, and one leans at the wall.</summary>
    static Shapes MillRuin()
    {
        var plaster = Cream.Mix(Tan, .3f);
        var cap = RoofBlue.Mix(Stone, .25f);
        var s = MillTower(.85f, plaster);
        // Nine broken blocks stand around the rim. i * 5 % 7 mixes their heights between .14 and
        // .44 without chance: the first three are .14, .39 and .29 high.
        for (int i = 0; i < 9; i++)
            s.Box(plaster.Lit(.95f + i % 3 * .04f), Around(i, 9) * .59f + new Vector3(0, 1.98f, 0), new(.26f, .14f + i * 5 % 7 * .05f, .34f), .05f, new(i * 3, i * 40, 0));
        // The cap is moved off the axis and tilted in two directions, which makes it look slipped.
        // The dark flat ball after it passes for a hole, and the two laths cross that.
        s.Lathe(cap, new(-.12f, 2.12f, .14f), [new(.55f, 0), new(.86f, 0), new(.8f, .26f), new(.6f, .62f), new(.31f, .88f), new(0, .98f)], .05f, new(12, 0, 13), 16);
        s.Ball(Ink, new(.28f, 2.6f, -.36f), new Vector3(.3f, .2f, .2f), new(-50, 35, 0));
        foreach (float x in new[] { .14f, .42f }) s.Tube(Plank, .035f, .035f, [new(x, 2.33f, -.66f), new(x - .1f, 2.86f, -.22f)], 5);

        // Where the plaster came off, the bricks show.
        foreach (var (turn, high) in new[] { (.35f, .78f), (.5f, .92f), (.42f, 1.08f), (1.55f, 1.25f), (1.75f, 1.12f), (1.68f, 1.4f), (2.35f, .62f), (2.5f, .78f) })
            s.Box(Brick, Around(turn, 8) * (.93f - .13f * high) + new Vector3(0, high, 0), new(.1f, .12f, .25f), .03f, new(0, turn * 45, 0));
        s.Box(Ink, new(.74f, 1.38f, 0), new(.1f, .42f, .36f), .03f);
        s.Box(Plank, new(.81f, 1.5f, 0), new(.06f, .1f, .54f), .02f, new(20, 0, 0));
        foreach (var (high, lean) in new[] { (.35f, 16), (.72f, -13) }) s.Box(Plank.Lit(.92f), new(1.02f, high, .03f), new(.07f, .13f, .9f), .02f, new(lean, 0, 0));

        s.Tube(Bark, .09f, .09f, [new(.35f, 2.42f, 0), new(.98f, 2.36f, 0)]);
        s.Ball(RoofRed.Mix(Tan, .4f), new(1.03f, 2.36f, 0), .15f);
        // These three keep the quarter turns of a whole cross: 28, 118 and 208. The place at 298
        // stays empty because its sail is the one that leans at the wall, three lines down.
        s.Add(OldSail(1.45f, 3), new(.99f, 2.36f, 0), roll: 28);
        s.Add(OldSail(1.3f, 1), new(.99f, 2.36f, 0), roll: 118);
        s.Add(OldSail(.55f, 0), new(.99f, 2.36f, 0), roll: 208);
        s.Add(OldSail(1.45f, 2), new(.35f, -.02f, -1.32f), 90, roll: -8, tilt: 14);

        // Ivy has taken the shady side.
        for (int i = 0; i < 8; i++)
        {
            // The ivy rises .2 with each tuft and wavers sideways through i % 3. The distance from
            // the axis shrinks as it climbs because the tower gets narrower.
            var at = Around(1.05f + .13f * (i % 3) + .05f * i, 8) * (.93f - .045f * i) + new Vector3(0, .15f + .2f * i, 0);
            s.Ball(Bush.Lit(.95f + i % 2 * .08f) with { Sway = .2f }, at, new Vector3(.21f, .19f, .21f) * (1.15f - .07f * i), default, 8);
            s.Leaves(Bush.Lit(1.08f) with { Sway = .2f }, at, .2f * (1.15f - .07f * i), 8, .15f);
        }
        Overgrown(s, 1);
        return s.Bake();
    }

    /// <summary>As long as what is left of it, with so many rags of cloth.</summary>
    static Shapes OldSail(float length, int rags)
    {
        var s = new Shapes();
        s.Box(Bark, default, new(.08f, length, .09f), .03f);
        // The bars follow from the length, rounded down: 1.45 gives 3 and .55 gives 1. Rags are
        // not checked against that, so the caller must not ask for more rags than there are bars.
        for (int i = 0; i < (int)(length * 2.4f); i++) s.Box(Plank.Lit(.92f), new(.01f, .32f + .36f * i, .2f - i % 2 * .04f), new(.05f, .06f, .42f - i % 2 * .1f), .02f);
        for (int i = 0; i < rags; i++) s.Box(Cream.Mix(Tan, .2f + .1f * i), new(-.025f, .36f + .36f * i, .2f - .03f * i), new(.04f, .3f, .36f - .07f * i), .02f, new(i * 5 - 4, 0, 0));
        return s;
    }

    /// <summary>The tower is whitewashed, half of the cap is on, and the sails wait on the ground for the last day.</summary>
    static Shapes MillSite()
    {
        var s = MillTower(1);
        s.Lathe(Plank, new(0, 1.25f, 0), [new(.7f, 0), new(1, .02f), new(1, .13f), new(.7f, .13f)], sides: 14);
        s.Lathe(Plank.Lit(1.05f), new(0, 2.32f, 0), [new(.6f, 0), new(.84f, 0), new(.84f, .12f), new(.6f, .12f)], .03f, sides: 14);
        // A full tower is open at the top, so this floor closes it. Its radius of .66 is that of
        // the wall at its upper end.
        s.Cylinder(Plank.Lit(.85f), new(0, 2.3f, 0), .66f, .06f, .01f, sides: 14);
        // The back of the cap is covered, the front still shows its rafters.
        for (int i = 0; i < 10; i++)
        {
            // The rafters bend at the hip as the finished cap in Mill does, but stay a little
            // inside its outline: .56 at y = 2.95, where the cap is about .62 wide.
            var foot = Around(i, 10) * .78f + new Vector3(0, 2.4f, 0);
            var hip = Around(i, 10) * .56f + new Vector3(0, 2.95f, 0);
            var top = new Vector3(0, 3.3f, 0);
            s.Tube(Plank.Lit(.95f), .045f, .04f, [foot, hip, top], 5);
            // Five neighbouring rafters out of ten carry a roof panel. It lies halfway between
            // foot and hip, drawn in slightly so that it sits on the rafter.
            if (i is 3 or 4 or 5 or 6 or 2)
                s.Ball(RoofBlue.Lit(1 + i % 2 * .06f), (foot + hip) / 2 * .99f, new Vector3(.07f, .36f, .27f), new(0, -i * 36, 20), 8);
        }
        s.Ball(RoofBlue, new(-.2f, 3.08f, .08f), new Vector3(.34f, .2f, .36f), new(0, 0, 28), 10);
        s.Tube(Bark, .08f, .08f, [new(.3f, 2.75f, 0), new(.98f, 2.75f, 0)]);
        s.Add(Sail(), new(1.2f, .02f, .62f), 0, .95f, 8, 14);
        s.Add(Sail(), new(.35f, -.02f, -1.3f), 90, .95f, -8, 14);
        Scaffold(s, 1.12f, 2.1f);
        s.Add(Sack(), new(1.25f, 0, -1), 30);
        return s.Bake();
    }

    /// <summary>
    /// Both bakeries share walls, oven and sign and differ in paints and sweets. The sweets are
    /// placed for this very house, so a new size of House means new numbers for them too.
    /// </summary>
    static Shapes Bakery(bool isGingerbread)
    {
        var s = isGingerbread ? House(Caramel.Lit(.95f), Cream, 2.2f, 2.1f, 1.15f, 2, 3) : House(Cream.Mix(Peach, .5f), Caramel, 2.2f, 2.1f, 1.15f, 2, 3);
        if (isGingerbread)
        {
            Paint[] sweets = [Comb, Gold, Bush with { Sway = 0 }, Cornflower, Violet];
            for (int i = 0; i < 9; i++) s.Ball(sweets[i % 5] with { Shine = .9f }, new(i * .3f - 1.2f, 1.2f, -1.37f), .095f, 8);
            // Six sweets follow the gable on the front. The height grows towards the middle: 1.36
            // at both ends, then 1.72, then 2.08 for the two beside the peak.
            for (int i = 0; i < 6; i++) s.Ball(sweets[(i + 2) % 5] with { Shine = .9f }, new(1.4f, 1.36f + (2.5f - MathF.Abs(i - 2.5f)) * .36f, (i - 2.5f) * .42f), .09f, 8);
            for (int i = 0; i < 7; i++) s.Ball(sweets[i % 5] with { Shine = .9f }, new(i * .34f - 1, 1.64f + i % 2 * .16f, -.62f + i % 2 * .24f), .08f, 8);
            // Two sugar sticks flank the door, which is at z = .42. Their pieces are .21 high at a
            // step of .2, so they overlap and leave no slit.
            foreach (float z in new[] { .02f, .84f })
                for (int i = 0; i < 5; i++) s.Cylinder(i % 2 == 0 ? Comb : Cream, new(1.3f, .08f + i * .2f, z), .07f, .21f, .02f, sides: 8);
        }
        Door(s, new(1.1f, .1f, .42f), .6f, .9f, RoofBlue);
        s.Add(Window(true), new(1.1f, .6f, -.45f), 0, 1.1f);
        // The oven is a dome against the -z wall. The dark disc, turned to face -z, is its mouth,
        // the orange ball its fire, and the chimney rises in line with it.
        s.Lathe(Brick, new(-.15f, 0, -1.1f), [new(0, 0), new(.62f, 0), new(.6f, .5f), new(.42f, .88f), new(0, 1)], .06f, sides: 14);
        s.Lathe(Ink, new(-.15f, .4f, -1.68f), [new(0, 0), new(.22f, 0), new(.22f, .1f), new(0, .1f)], .02f, new(90, 0, 0));
        s.Ball(PumpkinOrange, new(-.15f, .33f, -1.7f), new Vector3(.14f, .09f, .07f));
        Chimney(s, -.15f, -.72f, .8f, 2.5f);
        // Sign calls this back with the point where the picture belongs, so the loaf and its three
        // scores are placed relative to at.
        Sign(s, new(1.45f, 1.25f, -.2f), (shapes, at) =>
        {
            shapes.Ball(Caramel, at, new Vector3(.16f, .1f, .07f));
            for (int i = -1; i < 2; i++) shapes.Ball(Straw, at + new Vector3(i * .08f, .045f, -.045f), new Vector3(.02f, .05f, .03f), new(0, 0, 25), 8);
        });
        return s.Bake(.5f);
    }

    /// <summary>
    /// The spots are flat balls on the front wall, just .04 deep in x. The churn stands still
    /// except for its dash, which alone belongs to the clip.
    /// </summary>
    static Shapes Dairy(Paint wall, Paint roof, Paint spots)
    {
        var s = House(wall, roof, 2.2f, 2.1f, 1.2f, 2.05f);
        Door(s, new(1.1f, .1f, -.38f), .6f, .92f, Cornflower);
        s.Add(Window(true), new(1.1f, .62f, .45f));
        s.Add(Window(), new(.45f, .62f, -1.05f), 90);
        s.Add(Window(), new(-.45f, .62f, -1.05f), 90);
        foreach (var (at, wide) in new[] { (new Vector3(1.12f, 1.5f, .1f), .2f), (new(1.12f, 1.22f, .78f), .14f), (new(1.12f, 1.3f, -.6f), .12f) })
            s.Ball(spots, at, new Vector3(.04f, wide * .8f, wide));
        for (int i = 0; i < 2; i++) s.Add(MilkCan(), new(1.4f + i * .05f, 0, .35f + i * .42f));
        // Churn, hoops and dash all hang on this one point, so the whole group can be moved here.
        var churn = new Vector3(.62f, 0, -1.32f);
        s.Lathe(Plank, churn, [new(0, 0), new(.22f, 0), new(.16f, .62f), new(0, .62f)], .03f, sides: 12);
        // The hoops narrow with the tub: .205 at y = .1 and .171 at .44.
        foreach (float y in new[] { .1f, .44f }) s.Cylinder(Metal, churn + new Vector3(0, y, 0), .215f - y * .1f, .06f, .01f, sides: 12);
        s.Part("dash", churn);
        s.Tube(Bark.Lit(1.2f), .045f, .045f, [churn + new Vector3(0, .5f, 0), churn + new Vector3(0, 1.15f, 0)], 6);
        s.Ball(Cornflower, churn + new Vector3(0, 1.18f, 0), .09f, 8);
        // The dash goes down and comes back within one clip. Its rod ends at .5 and the rim is at
        // .62, so even at rest it is in the tub, and after a full stroke of .28 it ends at .22,
        // still above the bottom.
        s.Clip("work", 1.1f, (pose, time) => pose.Move("dash", y: -.28f * Pose.Bump(time, 0, 1)));
        return s.Bake(.5f);
    }

    public static Shapes MilkCan()
    {
        var s = new Shapes();
        s.Lathe(Metal, default, [new(0, 0), new(.17f, 0), new(.18f, .28f), new(.1f, .4f), new(.1f, .46f), new(.14f, .48f), new(.13f, .53f), new(0, .54f)], .02f, sides: 12);
        return s;
    }

    public static Shapes Sack()
    {
        var s = new Shapes();
        s.Ball(Straw.Lit(.95f), new(0, .16f, 0), new Vector3(.18f, .2f, .17f));
        s.Lathe(Straw, new(0, .31f, 0), [new(0, 0), new(.07f, 0), new(.05f, .04f), new(.1f, .11f), new(0, .1f)], .02f, sides: 8);
        s.Ball(Comb, new(0, .345f, 0), new Vector3(.065f, .022f, .065f), default, 8);
        return s;
    }

    /// <summary>
    /// The roof is two boards leaning against each other, on two posts outside the wall. Shaft and
    /// crank stay still during the work; only the bucket and its rope move.
    /// </summary>
    static Shapes Well()
    {
        var s = WellWall();
        s.Cylinder(Glass.Lit(.8f), new(0, .05f, 0), .27f, .4f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Plank, new(0, 0, side * .42f), new(.1f, 1.1f, .1f), .03f);
            s.Box(RoofRed, new(side * .2f, .98f, 0), new(.52f, .09f, 1.14f), .045f, new(0, 0, side * -36));
        }
        s.Tube(Bark, .045f, .045f, [new(0, .85f, -.4f), new(0, .85f, .5f)], 6);
        s.Tube(Bark, .03f, .03f, [new(0, .85f, .5f), new(.12f, .78f, .5f), new(.12f, .78f, .6f)], 6);
        // The rope belongs to the part too, so it goes down with the bucket instead of leaving it
        // behind.
        s.Part("bucket", new(0, .85f, .05f));
        s.Tube(Straw, .016f, .016f, [new(0, .84f, .05f), new(0, .64f, .05f)], 4);
        s.Cylinder(Plank.Lit(.9f), new(0, .46f, .05f), .1f, .18f, .02f, .125f, sides: 10);
        // The first step lowers the bucket by .3, the second takes that back: down until .35,
        // still until .55, up by .95. Start and end are both 0, so the clip repeats without a
        // jump. At the lowest point the bucket is between .16 and .34, under the water at .45.
        s.Clip("work", 3, (pose, time) => pose.Move("bucket", y: -.3f * (Pose.Step(time, 0, .35f) - Pose.Step(time, .55f, .95f))));
        return s.Bake();
    }

    /// <summary>No bucket and no roof, but an arch with flowers, and what others have wished with.</summary>
    static Shapes WishingWell()
    {
        var s = WellWall();
        s.Cylinder(Glass.Lit(.8f), new(0, .05f, 0), .27f, .4f);
        // The coins lie at y = .45, the level of the water, each turned 50 degrees further than
        // the last.
        for (int i = 0; i < 4; i++) s.Cylinder(Gold with { Shine = 1 }, Around(i, 4) * .14f + new Vector3(0, .45f, 0), .045f, .012f, turn: new(12, i * 50, 0), sides: 10);
        s.Tube(Cream, .05f, .05f, [new(0, .3f, -.42f), new(0, .9f, -.4f), new(0, 1.18f, -.2f), new(0, 1.27f, 0), new(0, 1.18f, .2f), new(0, .9f, .4f), new(0, .3f, .42f)], 8);
        for (int i = 0; i < 7; i++)
        {
            // The half step keeps the flowers off both ends of the arch. Flower 3 gets exactly a
            // quarter turn and sits at the top, at y = 1.26 and z = 0, where the arch is at 1.27.
            float angle = MathF.PI * (i + .5f) / 7;
            var at = new Vector3(i % 2 == 0 ? .05f : -.05f, .84f + .42f * MathF.Sin(angle), -.42f * MathF.Cos(angle));
            s.Ball(Bush, at, .085f, 8);
            s.Ball(i % 3 == 0 ? Petal : i % 3 == 1 ? Violet : Gold, at + new Vector3(i % 2 == 0 ? .07f : -.07f, .04f, 0), .05f, 8);
        }
        return s.Bake();
    }

    /// <summary>
    /// The core is solid up to .42, so water has to reach higher to be seen: both wells fill to
    /// .45. The ring of stones goes up to .51 and leaves a round of about .27 free, the radius of
    /// that water.
    /// </summary>
    static Shapes WellWall()
    {
        var s = new Shapes();
        s.Lathe(Stone.Lit(.9f), default, [new(0, 0), new(.4f, 0), new(.4f, .42f), new(0, .42f)], .04f);
        // A ninth of a turn is 40 degrees, so each stone is turned to follow the circle. At .36
        // from the axis they are about .25 apart and .26 long, and therefore touch.
        for (int i = 0; i < 9; i++)
            s.Box(Stone.Lit(i % 2 == 0 ? 1 : .93f), Around(i, 9) * .36f + new Vector3(0, .34f, 0), new(.17f, .17f, .26f), .05f, new(0, i * 40, 0));
        return s;
    }

    static Shapes Lighthouse()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.05f, 0), new(.98f, .4f), new(0, .4f)], .07f, sides: 18);
        // Four rings need five widths, since each ring ends at the width with which the next
        // begins. They are .74 high at a step of .72, so they overlap by .02. Gallery, lamp and
        // roof have fixed heights and don't follow if a ring is added.
        float[] wide = [.82f, .74f, .67f, .6f, .53f];
        for (int i = 0; i < 4; i++)
            s.Lathe(i % 2 == 0 ? Cream : BarnRed, new(0, .3f + i * .72f, 0), [new(wide[i], 0), new(wide[i + 1], .74f)], sides: 18);
        s.Lathe(Plank, new(0, 3.15f, 0), [new(.45f, 0), new(.76f, .03f), new(.76f, .14f), new(.45f, .14f)], .03f, sides: 18);
        for (int i = 0; i < 9; i++) s.Box(Cream, Around(i - 3.5f, 14) * .71f + new Vector3(0, 3.26f, 0), new(.05f, .25f, .05f), .015f);
        s.Cylinder(Glass, new(0, 3.25f, 0), .38f, .62f, .03f, sides: 12);
        s.Ball(Gold with { Shine = 1 }, new(.08f, 3.55f, -.08f), .3f);
        for (int i = 0; i < 6; i++) s.Box(Cream, Around(i + .5f, 6) * .39f + new Vector3(0, 3.25f, 0), new(.06f, .62f, .06f), .015f);
        s.Lathe(RoofRed, new(0, 3.84f, 0), [new(.3f, 0), new(.55f, 0), new(.42f, .22f), new(0, .6f)], .04f, sides: 16);
        s.Ball(Gold, new(0, 4.47f, 0), .075f);
        Door(s, new(.76f, .12f, 0), .55f, .88f);
        s.Add(Window(), new(.62f, 1.75f, 0), 0, .75f);
        s.Add(Window(), new(0, 1.05f, -.74f), 90, .75f);
        s.Add(Window(), new(0, 2.45f, -.58f), 90, .7f);
        return s.Bake();
    }

    /// <summary>
    /// Most measures grow with the plot, while the thickness of walls and boards stays the same.
    /// Size 2 gives a half of .65 and a scaffold of 1.3, size 3 gives 1.15 and 1.65.
    /// </summary>
    static Shapes Site(int size)
    {
        var s = new Shapes();
        // The 2f matters: with whole numbers a size of 3 would be halved to 1.
        float half = size / 2f - .35f;
        s.Box(Soil, new(0, -.08f, 0), new(size - .3f, .13f, size - .3f), .05f);
        s.Box(Stone, new(0, -.03f, 0), new(half * 1.7f, .25f, half * 1.7f), .05f);
        s.Box(Plank, new(-half * .75f, .2f, 0), new(.12f, .65f, half * 1.5f), .03f);
        // Four wall pieces with small gaps, every second one .25 higher, so that the wall looks
        // half done.
        for (int i = 0; i < 4; i++) s.Box(Plank.Lit(.94f), new((i - 1.5f) * half * .48f, .2f, half * .72f), new(half * .44f, .5f + i % 2 * .25f, .12f), .03f);
        Scaffold(s, half, .6f + size * .35f);
        for (int i = 0; i < 3; i++) s.Box(Plank.Lit(1 + i * .03f), new(half * .45f, .22f + i * .09f, -half * .2f), new(half * .9f, .09f, .2f), .02f, new(0, i * 12 - 8, 0));
        return s.Bake(.5f);
    }

    /// <summary>
    /// Draws into the caller's model and doesn't bake, so call it before Bake. Four poles stand at
    /// the corners, but rails go only along -z and +x, and the walkway along -z. They are 2.2 times
    /// half long and stick out beyond the poles.
    /// </summary>
    public static void Scaffold(Shapes s, float half, float high)
    {
        foreach (int side in new[] { -1, 1 })
            foreach (int front in new[] { -1, 1 }) s.Box(Straw, new(front * half, -.03f, side * half), new(.1f, high, .1f), .03f);
        s.Box(Straw, new(0, high * .55f, -half), new(half * 2.2f, .08f, .08f), .025f);
        s.Box(Straw, new(half, high * .62f, 0), new(.08f, .08f, half * 2.2f), .025f);
        s.Box(Plank, new(0, high * .9f, -half), new(half * 2.2f, .07f, .34f), .02f);
    }

    /// <summary>Old walls with a pointed arch, for a headland or a clearing.</summary>
    static Shapes Ruin()
    {
        var s = new Shapes();
        for (int i = 0; i < 11; i++)
        {
            // Eleven steps of 18 degrees make a half circle. Steps 0 and 10 are the pillars, four
            // stones high up to about 1.26, and the nine between them form the arch from there.
            // Step 5 is at the top, at y = 2.05, where the tilt comes to 0 and the stone lies
            // level.
            float angle = i * 18 * MathF.PI / 180;
            var at = new Vector3(-.3f, 0, MathF.Cos(angle) * .85f);
            if (i is 0 or 10)
                for (int row = 0; row < 4; row++) s.Box(Stone.Lit(.93f + (i + row) % 3 * .035f), at + new Vector3(0, row * .32f - .04f, 0), new(.46f, .34f, .44f), .06f, new(0, row * 4 - 5, 0));
            else s.Box(Stone.Lit(.93f + i % 3 * .035f), at + new Vector3(0, 1.2f + MathF.Sin(angle) * .85f, 0), new(.42f, .3f, .34f), .06f, new(-angle * 180 / MathF.PI + 90, 0, 0));
        }
        for (int i = 0; i < 4; i++) s.Box(Stone.Lit(.9f + i % 3 * .04f), new(.5f + i % 2 * .45f, -.05f, i * .5f - .9f), new(.4f, .24f + i % 3 * .12f, .36f), .07f, new(i * 4, i * 37, 3));
        Overgrown(s, .8f);
        return s.Bake();
    }

    /// <summary>Bushes and ivy that took a place over.</summary>
    public static void Overgrown(Shapes s, float wide)
    {
        // Here wide is about half the width of the place, such as 1.05 for a house of 2.1. It
        // moves the plants to the edge but doesn't make them bigger. They grow at the -z and +x
        // sides.
        s.Ball(Bush, new(wide * .6f, .1f, -wide * .95f), new Vector3(.3f, .25f, .28f));
        s.Ball(Leaf, new(wide * 1.05f, .08f, -wide * .55f), new Vector3(.24f, .2f, .24f));
        // The blades fan out: the first leans from .9 to 1.0 of wide, the last from .4 to .3.
        // Their tips repeat the heights .28, .36 and .44.
        for (int i = 0; i < 6; i++) s.Leaf(Leaf, new(wide * .95f, .05f, wide * (.9f - .1f * i)), new(wide * 1.1f + .1f, .28f + i % 3 * .08f, wide * (1 - .14f * i)), .12f, .04f, 2);
    }
}
