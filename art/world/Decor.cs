/*
 * Builds small decoration models out of simple solids and lists them for whoever turns them into
 * assets. Models() hands out pairs of a path and a maker, and nothing is built until a maker is
 * called. A maker fills a fresh Shapes with balls, boxes, tubes and lathed forms, measured on a
 * tile that runs from -.5 to .5, and then finishes it, as a rule with Bake. Where something moves,
 * Part opens a named piece, the solids added next belong to it, and Clip turns or scales that
 * piece by name. Plinth and OpenParasol return unbaked shapes so that their callers can build on.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// Decorations in families that look good together: a flower garden, a wooden yard, white stone, a beach, a feast. Fences and hedges
/// stand on the edge of their tile, so that two on one tile make a corner; paths reach to all edges of theirs.
/// </summary>
static class Decor
{
    /// <summary>
    /// The order matters, as makers pick flowers, balloons and flags by index. Several of them take
    /// the index modulo 6, so a shorter list would throw, and a seventh colour would not be reached
    /// there.
    /// </summary>
    static readonly Paint[] Petals = [Comb, Gold, Violet, Petal, Cream, Cornflower];

    /// <summary>
    /// An iterator: each step yields one path and a function, and the caller decides when to run
    /// it. The paths repeat the family's name as folder and file, for example decor/fence/fence_2.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        for (int i = 1; i <= 3; i++)
        {
            // A for loop has one variable for all its rounds, and the makers capture variables,
            // not values. Without this copy a maker run after the loop would see 4, and
            // FlowerPot(4) would then reach beyond its three pots.
            int now = i;
            yield return ($"decor/flower_bed/flower_bed_{i}", () => FlowerBed(now));
            yield return ($"decor/flower_pot/flower_pot_{i}", () => FlowerPot(now));
            yield return ($"decor/topiary/topiary_{i}", () => Topiary(now));
            yield return ($"decor/fence/fence_{i}", () => Fence(now));
            yield return ($"decor/gate/gate_{i}", () => Gate(now));
        }
        // Roads have a loop of their own because they come in four kinds. The copy inside it is
        // needed for the same reason as above.
        for (int i = 1; i <= 4; i++)
        {
            int now = i;
            yield return ($"decor/road/road_{i}", () => Road(now));
        }
        // Single models are listed as name and maker, and all get the number 1. A foreach variable
        // is new in each round, so make can be handed on without a copy.
        foreach (var (name, make) in new (string, Func<Shapes>)[]
        {
            ("hedge", Hedge), ("flower_arch", FlowerArch), ("wheelbarrow", Wheelbarrow), ("beehive", Beehive), ("bird_house", BirdHouse),
            ("bench", Bench), ("picnic_table", PicnicTable), ("lamp", Lamp), ("signpost", Signpost), ("mailbox", Mailbox), ("swing", Swing),
            ("scarecrow", Scarecrow), ("hay_bale", () => Alone(Buildings.HayBale())), ("barrel", () => Alone(Buildings.Barrel())), ("crate", () => Alone(Buildings.Crate(Apple with { Sway = 0 }))),
            ("milk_can", () => Alone(Buildings.MilkCan())), ("firewood", Firewood), ("campfire", Campfire),
            ("fountain", Fountain), ("pond", Pond), ("chicken_statue", Statue), ("bird_bath", BirdBath), ("stone_lamp", StoneLamp), ("sundial", Sundial), ("stone_bench", StoneBench),
            ("parasol", Parasol), ("deck_chair", DeckChair), ("sand_castle", SandCastle), ("palm", Palm),
            ("balloons", Balloons), ("flags", Flags), ("tent", Tent), ("orrery", Orrery),
        })
            yield return ($"decor/{name}/{name}_1", make);
        // The dressed-up variants lie in the folder of the plain model, with the occasion in the
        // file name.
        yield return ("decor/lamp/lamp_winter_1", () => Lamp(isWinter: true));
        yield return ("decor/bird_house/bird_house_spring_1", () => BirdHouse(isSpring: true));
        yield return ("decor/mailbox/mailbox_hearts_1", () => Mailbox(hasHearts: true));
        // Its path lies under buildings and has no number, unlike the decorations, though the
        // table is built here with the beach's parasol.
        yield return ("buildings/games_table/games_table", GamesTable);
        // Concat is lazy, so the lists of the four other classes are walked only when the caller
        // gets this far.
        foreach (var wonder in Wonders.Models().Concat(Monuments.Models()).Concat(Landmarks.Models()).Concat(Follies.Models())) yield return wonder;
    }

    /// <summary>
    /// Gives shapes that come from Buildings the closing Bake which the makers here call for
    /// themselves.
    /// </summary>
    static Shapes Alone(Shapes shapes) => shapes.Bake(.4f);

    // ---- The flower garden ----

    static void Blossom(Shapes s, Vector3 at, Paint paint, float size)
    {
        // The petals are one ball pressed to half its height and tilted, so that the flower does
        // not lie flat. Sway is set here, whatever the paint brought with it.
        s.Ball(paint with { Sway = 1 }, at, new Vector3(size, size * .5f, size), new(10, 0, -18), 8);
        // A golden flower gets an orange heart, since gold on gold would not show. The test sees
        // the paint as it was passed in, so hand over a plain colour. With size .1 the heart has
        // radius .042 and sits .045 above the middle of the petals.
        s.Ball(paint == Gold ? PumpkinOrange : Gold, at + new Vector3(.012f, size * .45f, -.008f), size * .42f, 4);
    }

    static Shapes FlowerBed(int kind)
    {
        var s = new Shapes { OneShadow = true };
        // Twelve stones, one every 30 degrees. The position uses i + .5 and the turn adds 15,
        // which is the same half step, so each stone keeps facing the middle. Change the number of
        // stones and both must follow.
        for (int i = 0; i < 12; i++) s.Box(kind == 2 ? Brick : Stone.Lit(.94f + i % 3 * .03f), Around(i + .5f, 12) * .4f + new Vector3(0, -.03f, 0), new(.13f, .17f, .2f), .05f, new(0, i * 30 + 15, 0));
        s.Cylinder(Soil, new(0, -.03f, 0), .38f, .14f);
        for (int i = 0; i < 11; i++)
        {
            // A sunflower spiral: each flower stands 2.4 radians, about 137.5 degrees, further on,
            // and the square root keeps them evenly dense. The first stands in the middle and the
            // last, i = 10, at .105 * 3.16 = .33, still inside the soil's radius of .38.
            var at = Around(i * 2.4f, 6.28f) * .105f * MathF.Sqrt(i);
            // The bed is highest in the middle and falls outwards, with odd flowers .04 higher:
            // .36 for i = 0, .385 for i = 1, .21 for i = 10.
            float high = .36f - .015f * i + i % 2 * .04f;
            s.Leaf(Stalk, at + new Vector3(0, .08f, 0), at * 1.35f + new Vector3(.05f, high * .8f, -.04f), .12f, .03f, 2);
            // The three inner flowers are larger and share a colour; those outside alternate
            // between two others. For kind 1 the indices are 3 inside, then 4 and 2 in turn; for
            // kind 3 they wrap round to 1, 2 and 0.
            Blossom(s, at * 1.05f + new Vector3(0, high, 0), Petals[(kind * 2 + (i < 3 ? 1 : i % 2 * 2)) % 6], i < 3 ? .105f : .088f);
        }
        return s.Bake(.3f);
    }

    static Shapes FlowerPot(int kind)
    {
        var s = new Shapes { OneShadow = true };
        Paint[] pots = [Brick, Cornflower, WheatGreen with { Sway = 0 }];
        // Kinds count from 1, the array from 0, so a kind outside 1 to 3 throws. The profile runs
        // from the axis at the foot, out over the rim and back to the axis a little lower, which
        // leaves a hollow for the plant.
        s.Lathe(pots[kind - 1], default, [new(0, 0), new(.17f, 0), new(.235f, .27f), new(.265f, .28f), new(.265f, .35f), new(.2f, .36f), new(0, .33f)], .03f, sides: 14);
        s.Ball(Bush with { Sway = .5f }, new(0, .42f, 0), new Vector3(.23f, .14f, .23f));
        // One flower stands on top and six go round it. The colours are three places apart in
        // Petals: kind 1 takes 1 and 4, kind 3 takes 3 and, wrapped round, 0.
        for (int i = 0; i < 7; i++) Blossom(s, (i == 0 ? default : Around(i, 6) * .17f) + new Vector3(0, i == 0 ? .57f : .49f + i % 2 * .03f, 0), Petals[(kind + i % 2 * 3) % 6], .078f);
        return s.Bake(.3f);
    }

    static Shapes Topiary(int kind)
    {
        var s = new Shapes();
        s.Box(Cream, default, new(.46f, .32f, .46f), .05f);
        s.Box(RoofBlue, new(0, .12f, 0), new(.48f, .07f, .48f), .02f);
        s.Cylinder(Soil, new(0, .25f, 0), .19f, .09f);
        var green = TomatoGreen with { Sway = .2f };
        // For kind 2 the stem must be longer, because its only ball begins at .65 and should hide
        // the end.
        s.Tube(Bark, .04f, .035f, [new(0, .3f, 0), new(0, kind == 2 ? 1 : .7f, 0)], 6);
        // Kind 1 is a stack of three balls, kind 2 one large ball, any other a cone. The stem of
        // the stack ends inside the lowest ball; the upper two hold because they overlap, the
        // second beginning at .835 where the first reaches .88. Smaller radii would leave them
        // hanging in the air.
        if (kind == 1) foreach (var (y, r) in new[] { (.62f, .26f), (1.02f, .185f), (1.3f, .115f) }) s.Ball(green, new(0, y, 0), r);
        else if (kind == 2) s.Ball(green, new(0, .98f, 0), .33f);
        else s.Lathe(green, new(0, .36f, 0), [new(0, 0), new(.28f, .02f), new(.27f, .12f), new(.1f, .85f), new(0, .95f)], .06f, sides: 14);
        return s.Bake();
    }

    /// <summary>
    /// The box is a full tile long, so hedges in a row close up without a gap. Its depth runs from
    /// -.49 to -.15, which keeps it on one edge and leaves room for a second, turned hedge on the
    /// same tile.
    /// </summary>
    static Shapes Hedge()
    {
        var s = new Shapes();
        s.Box(TomatoGreen with { Sway = .1f }, new(0, -.05f, -.32f), new(1, .6f, .34f), .12f, steps: 2);
        // Low balls along the top, at x = -.375, -.125, .125 and .375, break the straight line of
        // the box.
        for (int i = 0; i < 4; i++) s.Ball(TomatoGreen.Lit(1.08f) with { Sway = .1f }, new(i * .25f - .375f, .48f + i % 2 * .02f, -.32f + i % 2 * .04f), new Vector3(.16f, .1f, .17f));
        for (int i = 0; i < 3; i++) Blossom(s, new(i * .3f - .28f, .3f + i % 2 * .14f, -.5f), Petal, .05f);
        return s.Bake(.4f);
    }

    static Shapes FlowerArch()
    {
        var s = new Shapes();
        // Two posts stand at each side, at z = -.42 and .42, so one walks through along x.
        foreach (int side in new[] { -1, 1 })
            foreach (float x in new[] { -.16f, .16f }) s.Box(Cream, new(x, -.03f, side * .42f), new(.07f, 1.3f, .07f), .025f);
        for (int i = 0; i <= 12; i++)
        {
            float angle = i * MathF.PI / 12;
            // Half a circle in thirteen steps, pressed a little in width. It begins and ends at
            // 1.22, just below the tops of the posts at 1.27, so the leaves cover the joint; the
            // crown is at 1.72.
            var at = new Vector3(0, 1.22f + MathF.Sin(angle) * .5f, MathF.Cos(angle) * .43f);
            s.Ball(Leaf with { Sway = .2f }, at, new Vector3(.21f, .12f, .12f));
            if (i % 2 == 0) Blossom(s, at + new Vector3(.18f, .06f, -.02f), Petals[i / 2 % 2 == 0 ? 3 : 0], .075f);
        }
        for (int i = 0; i < 6; i++)
        {
            // Leaves climb both sides in turn, even ones at -z, odd ones at +z. i / 2 is a whole
            // division, so each pair shares a height: .2, .54, .88.
            var at = new Vector3(i % 2 * .1f + .05f, .2f + i / 2 * .34f, i % 2 == 0 ? -.44f : .44f);
            s.Ball(Leaf with { Sway = .2f }, at, new Vector3(.15f, .15f, .1f));
            Blossom(s, at + new Vector3(.12f, .06f, -.06f), Petals[i % 2 == 0 ? 0 : 3], .065f);
        }
        return s.Bake(.4f);
    }

    // ---- The wooden yard ----

    static Shapes Wheelbarrow()
    {
        var s = new Shapes();
        // The outline is the floor of the tray; top widens it by 1.45 towards the rim, so the
        // sides slope outwards.
        s.Block(Comb, new(-.02f, .2f, 0), [new(.22f, .14f), new(.22f, -.14f), new(-.2f, -.16f), new(-.2f, .16f)], .22f, .04f, top: 1.45f);
        s.Cylinder(Felt, new(.36f, .15f, -.04f), .15f, .08f, .03f, turn: new(90, 0, 0));
        s.Cylinder(Gold, new(.36f, .15f, -.05f), .06f, .1f, .01f, turn: new(90, 0, 0), sides: 8);
        foreach (int side in new[] { -1, 1 })
        {
            // Each pole runs in one piece from the axle of the wheel, beneath the tray, to the
            // grip. Its first point has the wheel's x and height, so move them together.
            s.Tube(Plank, .026f, .026f, [new(.36f, .15f, side * .07f), new(-.1f, .22f, side * .15f), new(-.5f, .36f, side * .17f)], 6);
            s.Tube(Plank, .026f, .026f, [new(-.2f, .24f, side * .15f), new(-.24f, .02f, side * .16f)], 6);
        }
        s.Ball(Soil, new(0, .4f, 0), new Vector3(.25f, .08f, .18f));
        // Two rows of four: i % 4 is the column and i / 4, a whole division, the row. The colours
        // are picked from indices 1, 3 and 2, leaving out 0, which is the red of the tray.
        for (int i = 0; i < 8; i++) Blossom(s, new(-.19f + i % 4 * .13f, .52f + i % 2 * .04f, i / 4 * .17f - .09f), Petals[i % 3 == 0 ? 1 : i % 3 == 1 ? 3 : 2], .08f);
        return s.Bake(.3f);
    }

    static Shapes Beehive()
    {
        var s = new Shapes();
        s.Box(Plank, default, new(.5f, .12f, .5f), .03f);
        float[] wide = [.27f, .285f, .265f, .215f, .13f]; // a dome of straw rope: a cone would look like a traffic sign
        // The rings are .12 high but only .105 apart, so each sinks .015 into the next and no gap
        // shows. Light and dark rings take turns to look like coils.
        for (int i = 0; i < wide.Length; i++) s.Lathe(Straw.Lit(i % 2 == 0 ? 1 : .86f), new(0, .09f + i * .105f, 0), [new(0, 0), new(wide[i] - .04f, 0), new(wide[i], .055f), new(wide[i] - .04f, .12f), new(0, .12f)], .05f, sides: 12);
        s.Ball(Ink, new(.245f, .19f, -.06f), new Vector3(.05f, .07f, .08f), default, 8);
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(.3f + i % 2 * .06f, .4f + i * .13f, -.2f + i * .16f);
            s.Ball(Gold, at, new Vector3(.045f, .032f, .032f), default, 8);
            // The stripe is a little larger across than the body, .035 against .032, so it comes
            // through as a band.
            s.Ball(Ink, at - new Vector3(.02f, 0, 0), new Vector3(.015f, .035f, .035f), default, 8);
            s.Ball(Cream, at + new Vector3(0, .035f, 0), new Vector3(.02f, .012f, .045f), default, 4);
        }
        return s.Bake(.3f);
    }

    /// <summary>
    /// The list in Models() needs a method without parameters; one with an optional parameter would
    /// not convert to Func&lt;Shapes&gt;. Lamp and Mailbox have such a pair for the same reason.
    /// </summary>
    static Shapes BirdHouse() => BirdHouse(isSpring: false);

    /// <summary>In spring somebody sings on the roof.</summary>
    static Shapes BirdHouse(bool isSpring)
    {
        var s = new Shapes();
        s.Box(Bark.Lit(1.15f), new(0, -.03f, 0), new(.09f, .85f, .09f), .03f);
        s.Gable(Cornflower, new(0, .78f, 0), [new(-.15f, 0), new(-.15f, .2f), new(0, .36f), new(.15f, .2f), new(.15f, 0)], .28f, .025f);
        // The roof boards are turned by 46 degrees to lie on the gable, which falls .16 over a
        // width of .15. Change the gable's outline and this angle has to follow.
        foreach (int side in new[] { -1, 1 }) s.Box(Comb, new(0, 1.02f, side * .11f), new(.38f, .05f, .28f), .02f, new(side * 46, 0, 0));
        s.Ball(Ink, new(.135f, .95f, 0), new Vector3(.02f, .05f, .05f), default, 8);
        s.Tube(Plank, .014f, .014f, [new(.13f, .86f, 0), new(.22f, .86f, 0)], 5);
        s.Ball(Gold, new(.2f, .91f, 0), new Vector3(.05f, .045f, .04f));
        s.Ball(PumpkinOrange, new(.255f, .92f, 0), .016f, 4);
        s.Ball(Bush, new(.03f, .03f, .12f), new Vector3(.13f, .1f, .12f));
        // The plain house ends here, without a moving part and without a clip.
        if (!isSpring) return s.Bake(.3f);
        // Index (i * 3 + 1) % 6 gives 1, 4, 1, 4, 1, so two colours take turns. The flowers must
        // come before the Part below, or they would turn with the singer.
        for (int i = 0; i < 5; i++) s.Ball(Petals[(i * 3 + 1) % 6] with { Sway = 1 }, Around(i, 5) * .14f + new Vector3(.04f, .13f, .1f), new Vector3(.05f, .035f, .05f), default, 7);
        s.Part("singer", new(0, 1.22f, 0));
        s.Ball(Cornflower, new(-.02f, 1.25f, 0), new Vector3(.09f, .065f, .06f), new(0, 0, 18), 9);
        s.Ball(Comb, new(.03f, 1.24f, 0), new Vector3(.05f, .045f, .045f), default, 8);
        s.Ball(Cornflower, new(.06f, 1.32f, 0), .05f, 9);
        s.Ball(Gold, new(.12f, 1.33f, 0), new Vector3(.03f, .012f, .014f), new(0, 0, 14), 6);
        // Time runs from 0 to 1 over the clip, here five seconds. The bird looks from side to side
        // all the while, and tips only between .6 and .8, that is from the third to the fourth
        // second.
        s.Clip("idle", 5, (pose, time) => pose.Turn("singer", y: 40 * Pose.Wave(time), z: 12 * Pose.Bump(time, .6f, .8f)));
        return s.Bake(.3f);
    }

    static Shapes Bench()
    {
        var s = new Shapes();
        for (int i = 0; i < 2; i++) s.Box(Plank.Lit(1 + i * .04f), new(i * .17f - .06f, .26f, 0), new(.15f, .065f, .94f), .025f);
        // The upper board lies .035 further back and .16 higher, which is a slope of about 12
        // degrees, the same as the turn of each board. So the two form one leaning back.
        for (int i = 0; i < 2; i++) s.Box(Plank.Lit(1 + i * .04f), new(-.2f - i * .035f, .38f + i * .16f, 0), new(.06f, .13f, .94f), .025f, new(0, 0, 12));
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Ink, new(.1f, -.02f, side * .36f), new(.07f, .3f, .08f), .025f);
            s.Box(Ink, new(-.17f, -.02f, side * .36f), new(.07f, .68f, .08f), .025f, new(0, 0, 8));
            s.Box(Ink, new(-.02f, .4f, side * .42f), new(.34f, .05f, .07f), .02f);
        }
        return s.Bake(.4f);
    }

    static Shapes PicnicTable()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, .44f, 0), new(.6f, .08f, 1.3f), .03f);
        // The cloth and its runner are each a little narrower than what lies below, but a little
        // longer: 1.3, 1.32, 1.33. Equal lengths would put their ends in one plane, where the
        // colours would fight.
        s.Box(Comb, new(0, .5f, 0), new(.42f, .035f, 1.32f), .012f);
        s.Box(Cream, new(0, .505f, 0), new(.14f, .04f, 1.33f), .012f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(Plank.Lit(.95f), new(side * .55f, .24f, 0), new(.24f, .07f, 1.3f), .03f);
            // The legs take their lean from the side they are on, so each pair spreads towards the
            // ground.
            foreach (float z in new[] { -.45f, .45f }) s.Box(Bark.Lit(1.2f), new(side * .3f, -.03f, z), new(.09f, .52f, .09f), .03f, new(0, 0, side * 28));
        }
        s.Lathe(Cornflower, new(-.05f, .53f, .28f), [new(0, 0), new(.07f, 0), new(.09f, .1f), new(.05f, .15f), new(.06f, .18f), new(0, .17f)], .01f, sides: 10);
        for (int i = 0; i < 3; i++) Blossom(s, new Vector3(-.05f, .76f, .28f) + Around(i, 3) * .055f, Petals[i], .055f);
        s.Cylinder(Straw, new(.04f, .53f, -.24f), .16f, .05f, .02f);
        s.Ball(Berry with { Sway = 0 }, new(.04f, .59f, -.24f), new Vector3(.14f, .045f, .14f));
        return s.Bake(.4f);
    }

    static Shapes Lamp() => Lamp(isWinter: false);

    /// <summary>In winter it wears a wreath.</summary>
    static Shapes Lamp(bool isWinter)
    {
        var s = new Shapes();
        s.Lathe(Ink, new(0, -.02f, 0), [new(0, 0), new(.15f, 0), new(.13f, .07f), new(.05f, .13f), new(.035f, 1.2f), new(0, 1.2f)], .02f, sides: 10);
        s.Lathe(Gold with { Shine = 1 }, new(0, 1.17f, 0), [new(0, 0), new(.085f, 0), new(.125f, .25f), new(0, .25f)], .02f, sides: 8);
        // The four bars follow the glass, which widens from .085 to .125 on the way up; they go
        // from .09 to .13 and so stay just outside it.
        for (int i = 0; i < 4; i++) s.Tube(Ink, .014f, .014f, [Around(i + .5f, 4) * .09f + new Vector3(0, 1.17f, 0), Around(i + .5f, 4) * .13f + new Vector3(0, 1.42f, 0)], 4);
        s.Lathe(Ink, new(0, 1.4f, 0), [new(0, 0), new(.17f, 0), new(.09f, .1f), new(0, .16f)], .015f, sides: 8);
        s.Ball(Ink, new(0, 1.58f, 0), .03f, 8);
        if (!isWinter) return s.Bake(.4f);
        // Nine tufts alternate in shade and height. As nine is odd, the last and the first are
        // alike where the ring closes.
        for (int i = 0; i < 9; i++) s.Ball(Paint.Pine.Lit(.95f + i % 2 * .12f) with { Sway = 0 }, Around(i, 9) * .13f + new Vector3(0, 1.12f + i % 2 * .02f, 0), new Vector3(.08f, .06f, .08f), default, 7);
        for (int i = 0; i < 4; i++) s.Ball(Comb, Around(i + .2f, 4) * .2f + new Vector3(0, 1.13f, 0), .035f, 7);
        foreach (int side in new[] { -1, 1 }) s.Ball(Comb, new(.06f, .97f, side * .06f), new Vector3(.03f, .05f, .07f), new(side * 24, 0, 0), 7);
        return s.Bake(.4f);
    }

    static Shapes Signpost()
    {
        var s = new Shapes();
        s.Tube(Bark, .06f, .05f, [new(0, -.03f, 0), new(.01f, 1, 0)]);
        Paint[] boards = [Plank, Straw, Plank.Lit(.94f)];
        for (int i = 0; i < 3; i++)
        {
            // Makes -1, 1, -1 out of 0, 1, 2, so the boards point to either side in turn.
            int side = i % 2 * 2 - 1;
            // Each board reaches .4 to its own side and only .14 past the middle to the other. The
            // small turns, -4, 0 and 4 degrees of tilt, keep the three from lying parallel.
            s.Block(boards[i], new(.06f, .42f + i * .19f, side * .1f), [new(.03f, side * .3f), new(-.03f, side * .3f), new(-.03f, side * -.24f), new(.03f, side * -.24f)], .15f, .022f, new(i * 4 - 4, i * 16 - 14, 0));
        }
        s.Ball(Bush, new(.06f, .04f, .1f), new Vector3(.16f, .13f, .15f));
        Blossom(s, new(.2f, .14f, -.03f), Cream, .05f);
        return s.Bake(.3f);
    }

    static Shapes Mailbox() => Mailbox(hasHearts: false);

    /// <summary>For some days it gets letters with hearts on them.</summary>
    static Shapes Mailbox(bool hasHearts)
    {
        var s = new Shapes();
        s.Box(Cream, new(0, -.03f, 0), new(.09f, .62f, .09f), .03f);
        s.Gable(Comb, new(0, .55f, 0), [new(-.11f, 0), new(-.11f, .13f), new(-.07f, .22f), new(0, .25f), new(.07f, .22f), new(.11f, .13f), new(.11f, 0)], .4f, .025f);
        s.Box(Cream, new(.2f, .6f, 0), new(.03f, .13f, .16f), .01f);
        // Solids added from here on belong to the flag, which turns about this point near its
        // foot.
        s.Part("flag", new(.05f, .68f, -.12f));
        s.Box(Gold, new(.05f, .66f, -.13f), new(.035f, .2f, .025f), .01f);
        s.Box(Gold, new(.09f, .8f, -.13f), new(.12f, .08f, .028f), .012f);
        // The bump spans the whole clip, so the flag starts upright, tips by up to 80 degrees and
        // is upright again at the end.
        s.Clip("click", .8f, (pose, time) => pose.Turn("flag", z: -80 * Pose.Bump(time, 0, 1)));
        if (!hasHearts) return s.Bake(.3f);
        // Goes back to the fixed part. Without it the hearts and their strings would belong to the
        // flag and tip over at each click.
        s.On("body");
        Heart(new(.225f, .665f, 0), .035f);
        s.Tube(Cream, .008f, .008f, [new(-.1f, .78f, 0), new(-.12f, 1.1f, .02f)], 4);
        s.Tube(Cream, .008f, .008f, [new(-.1f, .78f, 0), new(-.04f, 1.24f, -.08f)], 4);
        Heart(new(-.12f, 1.16f, .02f), .09f);
        Heart(new(-.04f, 1.3f, -.08f), .075f);
        return s.Bake(.3f);

        void Heart(Vector3 at, float size)
        {
            // Two long balls side by side, leaning against each other by 38 degrees, so that they
            // spread above and meet below. All offsets are shares of size, so a heart of any size
            // keeps its form.
            foreach (int side in new[] { -1, 1 })
                s.Ball(Pink, at + new Vector3(0, size * .15f, side * size * .42f), new Vector3(size * .5f, size * .95f, size * .62f), new(side * -38, 0, 0), 10);
        }
    }

    static Shapes Swing()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
            foreach (int front in new[] { -1, 1 }) s.Tube(Bark, .055f, .045f, [new(front * .4f, -.03f, side * .68f), new(0, 1.42f, side * .6f)], 6);
        s.Tube(Bark, .055f, .055f, [new(0, 1.42f, -.72f), new(0, 1.42f, .72f)], 8);
        // The pivot lies at the height of the beam, 1.42, so ropes and seat swing from there. The
        // frame is added before this line and stays still.
        s.Part("seat", new(0, 1.42f, 0));
        foreach (int side in new[] { -1, 1 }) s.Tube(Straw, .018f, .018f, [new(0, 1.42f, side * .24f), new(0, .44f, side * .24f)], 4);
        s.Box(Comb, new(0, .4f, 0), new(.26f, .06f, .6f), .025f);
        // One movement serves both clips, with 8 degrees at rest and 32 after a click. A whole
        // wave in each clip lets it repeat without a jump.
        foreach (var (clip, angle) in new[] { ("idle", 8f), ("click", 32f) }) s.Clip(clip, 2, (pose, time) => pose.Turn("seat", z: angle * Pose.Wave(time)));
        return s.Bake(.4f);
    }

    static Shapes Scarecrow()
    {
        var s = new Shapes();
        s.Tube(Bark, .045f, .04f, [new(0, -.03f, 0), new(0, 1, 0)], 6);
        s.Tube(Bark, .035f, .035f, [new(0, .78f, -.5f), new(0, .78f, .5f)], 6);
        s.Box(BarnRed, new(0, .45f, 0), new(.2f, .4f, .3f), .08f, steps: 2);
        // The trousers are .01 larger than the shirt, so they cover it where the two overlap, from
        // .45 to .5.
        s.Box(Denim, new(0, .32f, 0), new(.21f, .18f, .31f), .07f, steps: 2);
        s.Ball(Gold, new(.1f, .56f, 0), .03f, 8);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(BarnRed, .075f, .07f, [new(0, .78f, side * .13f), new(0, .78f, side * .38f)]);
            // The arm runs along z, so the straws must spread in the plane of x and y. Around
            // gives a flat ring, and Upright raises it.
            for (int i = 0; i < 4; i++) s.Leaf(Straw, new(0, .78f, side * .4f), new Vector3(0, .78f, side * .57f) + Around(i, 4).Upright() * .08f, .05f, 0, 2);
            s.Ball(Eye, new(.155f, 1.08f, side * .06f), new Vector3(.016f, .035f, .024f), default, 8);
        }
        s.Ball(Straw, new(0, 1.04f, 0), new Vector3(.165f, .17f, .17f));
        s.Ball(Carrot, new(.18f, 1.03f, 0), new Vector3(.06f, .025f, .025f), default, 8);
        s.Lathe(Felt, new(0, 1.13f, 0), [new(0, 0), new(.26f, -.01f), new(.27f, .015f), new(.16f, .05f), new(.12f, .2f), new(0, .22f)], .02f, new(0, 0, 4), 14);
        s.Ball(Ink, new(0, .86f, .4f), new Vector3(.075f, .06f, .055f));
        s.Ball(Ink, new(.06f, .93f, .4f), .045f);
        s.Ball(Gold, new(.11f, .925f, .4f), new Vector3(.03f, .014f, .014f), default, 4);
        return s.Bake(.35f);
    }

    /// <summary>
    /// Stands a flat ring up: what was Z becomes the height and depth becomes 0. A height in the
    /// input is lost, so it is meant for directions such as those from Around.
    /// </summary>
    static Vector3 Upright(this Vector3 flat) => new(flat.X, flat.Z, 0);

    static Shapes Firewood()
    {
        var s = new Shapes();
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 - row; i++)
            {
                // Rows of 4, 3 and 2 logs, each centred on z = 0. Row 0 lies at -.3, -.1, .1, .3
                // and row 1 at -.2, 0, .2, in the hollows between. The 2f matters: a whole
                // division would drop the half step.
                float z = (i - (3 - row) / 2f) * .2f, y = .09f + row * .165f;
                s.Cylinder(Bark, new(-.3f, y, z), .1f, .56f, .02f, turn: new(0, 0, -90), sides: 10);
                // The pale cut face. The log ends at x = .26 and this disc reaches .275, so it
                // stands out a little, with a ring of bark left round it.
                s.Cylinder(Plank, new(.24f, y, z), .08f, .035f, .01f, turn: new(0, 0, -90), sides: 10);
            }
        return s.Bake(.4f);
    }

    static Shapes Campfire()
    {
        var s = new Shapes();
        for (int i = 0; i < 8; i++) s.Ball(Stone.Lit(.92f + i % 3 * .04f), Around(i, 8) * .34f + new Vector3(0, .04f, 0), new Vector3(.1f, .09f, .12f), new(0, i * 45, 0), 8);
        // The tip of each log lies half a turn from its foot, i + 1.5 of 3, so the three lean
        // across the middle and cross there.
        for (int i = 0; i < 3; i++) s.Tube(Bark, .05f, .045f, [Around(i, 3) * .24f + new Vector3(0, .05f, 0), Around(i + 1.5f, 3) * .08f + new Vector3(0, .22f, 0)], 6);
        s.Part("fire", new(0, .1f, 0));
        // The inner flame is smaller and moved towards +x and -z. Without the shift the larger one
        // would hide more of it.
        foreach (var (paint, size) in new[] { (PumpkinOrange, 1f), (Gold, .62f) })
            s.Lathe(paint with { Shine = 0 }, new(size < 1 ? .06f : 0, .08f, size < 1 ? -.06f : 0), [new(0, 0), new Vector2(.13f, .04f) * size, new Vector2(.15f, .14f) * size, new Vector2(.07f, .32f) * size, new Vector2(0, .46f) * size], .02f, sides: 10);
        // Width and depth move against each other and the height twice as fast, so the flame
        // flickers instead of breathing. Both speeds are whole numbers of waves, which closes the
        // loop.
        s.Clip("idle", .8f, (pose, time) => pose.Scale("fire", 1 + .07f * Pose.Wave(time), 1 + .14f * Pose.Wave(time, 2), 1 - .07f * Pose.Wave(time)));
        return s.Bake(.3f);
    }

    // ---- White stone ----

    static Shapes Fountain()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.88f, 0), new(.92f, .3f), new(.82f, .36f), new(.74f, .34f), new(.72f, .2f), new(0, .2f)], .04f, sides: 20);
        // The water is .75 wide from the middle while the wall begins at .72 to .74, so its edge
        // is hidden in the stone. It ends at .25, below the rim at .32.
        s.Cylinder(Glass, new(0, .05f, 0), .75f, .2f, .01f, sides: 20);
        s.Lathe(Stone.Lit(1.02f), new(0, .1f, 0), [new(0, 0), new(.2f, 0), new(.12f, .12f), new(.1f, .45f), new(.42f, .6f), new(.44f, .67f), new(0, .63f)], .04f, sides: 16);
        s.Cylinder(Glass, new(0, .7f, 0), .36f, .055f, .01f, sides: 16);
        s.Lathe(Stone.Lit(1.02f), new(0, .7f, 0), [new(.07f, 0), new(.06f, .22f), new(.11f, .27f), new(0, .33f)], .02f, sides: 10);
        // The jet is added last, so that the clip scales only the water in the air and not the
        // basins.
        s.Part("jet", new(0, 1, 0));
        s.Ball(Glass.Mix(Cream, .55f), new(0, 1.06f, 0), new Vector3(.09f, .1f, .09f));
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8);
            // Each jet rises from 1.08 to 1.15 and falls to .76 at a distance of .35. That is just
            // on the upper bowl's water, which ends at .755 and reaches .36; change the bowl and
            // these points must follow.
            s.Tube(Glass.Mix(Cream, .45f), .026f, .016f, [new(0, 1.08f, 0), way * .16f + new Vector3(0, 1.15f, 0), way * .3f + new Vector3(0, .98f, 0), way * .35f + new Vector3(0, .76f, 0)], 5);
        }
        s.Clip("idle", 1, (pose, time) => pose.Scale("jet", 1 + .06f * Pose.Wave(time), 1 + .08f * Pose.Wave(time, 2), 1 + .06f * Pose.Wave(time)));
        return s.Bake();
    }

    static Shapes Pond()
    {
        var s = new Shapes { OneShadow = true };
        s.Cylinder(Glass, new(0, -.04f, 0), .74f, .1f, .01f, sides: 20);
        // Fifteen stones, 24 degrees apart and turned by the same angle, so they follow the bank.
        // They cover the edge of the water at .74.
        for (int i = 0; i < 15; i++) s.Ball(Stone.Lit(.92f + i % 4 * .03f), Around(i, 15) * (.8f + i % 2 * .03f) + new Vector3(0, .02f, 0), new Vector3(.14f, .09f + i % 3 * .02f, .18f), new(0, i * 24, 0));
        // The pads lie on the water, whose surface is at .06. The flower below stands at the x and
        // z of the first one.
        foreach (var at in new[] { new Vector3(.3f, .07f, -.25f), new(.12f, .07f, -.42f), new(-.3f, .07f, .2f) }) s.Ball(Stalk with { Sway = 0 }, at, new Vector3(.14f, .015f, .13f), default, 12);
        Blossom(s, new(.3f, .11f, -.25f), Petal, .075f);
        for (int i = 0; i < 4; i++) s.Leaf(Stalk, new(-.55f, .05f, .35f), new(-.6f + i * .06f, .65f + i % 2 * .15f, .3f + i * .06f), .07f, .02f);
        s.Ball(Bark with { Sway = 1.5f }, new(-.56f, .74f, .36f), new Vector3(.04f, .1f, .04f), default, 8);
        return s.Bake(.3f);
    }

    static Shapes Statue()
    {
        // The plinth ends at .55, and the lowest ball, at .72 with half height .17, just touches
        // it. Another height needs all the figure's heights moved.
        var s = Plinth(.5f);
        foreach (var (at, size) in new (Vector3, Vector3)[] { (new(-.02f, .72f, 0), new(.2f, .17f, .16f)), (new(.1f, .86f, 0), new(.11f, .15f, .11f)), (new(.13f, .98f, 0), new(.1f, .1f, .1f)), (new(-.2f, .84f, 0), new(.08f, .13f, .06f)) })
            s.Ball(Gold with { Shine = .8f }, at, size);
        for (int i = 0; i < 3; i++) s.Ball(Gold, new(.18f - i * .055f, 1.09f, 0), new Vector3(.035f, .045f, .025f), default, 8);
        s.Cylinder(Gold, new(.21f, .97f, 0), .035f, .08f, .01f, .01f, new(0, 0, -90), 6);
        return s.Bake();
    }

    /// <summary>
    /// Returns the stone unbaked; the caller puts something on it and bakes the whole. The upper
    /// face is at high + .05. The middle block is high - .14 tall, so high has to be more than
    /// that.
    /// </summary>
    static Shapes Plinth(float high)
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.03f, 0), new(.68f, .16f, .68f), .05f);
        s.Box(Stone.Lit(1.03f), new(0, .1f, 0), new(.5f, high - .14f, .5f), .04f);
        s.Box(Stone, new(0, high - .06f, 0), new(.62f, .11f, .62f), .04f);
        return s;
    }

    static Shapes BirdBath()
    {
        var s = new Shapes();
        s.Lathe(Stone, new(0, -.03f, 0), [new(0, 0), new(.2f, 0), new(.16f, .08f), new(.075f, .14f), new(.075f, .45f), new(.28f, .56f), new(.32f, .64f), new(.27f, .65f), new(0, .6f)], .03f, sides: 14);
        s.Cylinder(Glass, new(0, .57f, 0), .25f, .045f, .01f, sides: 14);
        s.Ball(Cornflower, new(.2f, .69f, -.14f), new Vector3(.075f, .06f, .055f), new(0, 30, 15));
        s.Ball(Cornflower, new(.25f, .75f, -.16f), .045f);
        s.Ball(Gold, new(.295f, .745f, -.175f), new Vector3(.024f, .012f, .012f), default, 4);
        return s.Bake(.3f);
    }

    static Shapes StoneLamp()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.03f, 0), new(.42f, .13f, .42f), .04f);
        s.Box(Stone.Lit(1.03f), new(0, .08f, 0), new(.2f, .42f, .2f), .04f);
        s.Box(Stone, new(0, .47f, 0), new(.42f, .09f, .42f), .035f);
        s.Box(Gold with { Shine = 1 }, new(0, .54f, 0), new(.24f, .2f, .24f), .02f);
        // Corner posts at .13 round a light that reaches .12, so the light shows between them on
        // all four sides.
        foreach (int x in new[] { -1, 1 }) foreach (int z in new[] { -1, 1 }) s.Box(Stone, new(x * .13f, .54f, z * .13f), new(.07f, .2f, .07f), .02f);
        s.Block(Stone, new(0, .73f, 0), [new(.27f, .27f), new(.27f, -.27f), new(-.27f, -.27f), new(-.27f, .27f)], .16f, .03f, top: .3f);
        s.Ball(Stone, new(0, .92f, 0), .05f);
        return s.Bake(.4f);
    }

    static Shapes Sundial()
    {
        var s = Plinth(.42f);
        // Begins at .44, a little inside the plinth, whose face is at .42 + .05 = .47, so no gap
        // can open between them.
        s.Cylinder(Straw, new(0, .44f, 0), .24f, .06f, .02f, sides: 16);
        s.Block(Gold, new(0, .49f, 0), [new(.14f, .015f), new(.14f, -.015f), new(-.14f, -.015f), new(-.14f, .015f)], .17f, .006f, new(0, -40, 0), top: .3f);
        for (int i = 0; i < 8; i++) s.Ball(Ink, Around(i, 8) * .19f + new Vector3(0, .5f, 0), .014f, 4);
        return s.Bake(.4f);
    }

    static Shapes StoneBench()
    {
        var s = new Shapes();
        s.Box(Stone.Lit(1.03f), new(0, .26f, 0), new(.36f, .11f, .96f), .045f);
        foreach (int side in new[] { -1, 1 }) s.Box(Stone.Lit(.95f), new(0, -.03f, side * .3f), new(.26f, .32f, .14f), .045f);
        s.Ball(Pink, new(-.02f, .41f, .28f), new Vector3(.12f, .08f, .13f), new(25, 0, 0));
        return s.Bake(.4f);
    }

    // ---- The beach ----

    static Shapes Parasol() => OpenParasol().Bake();

    /// <summary>Where the village plays when it rains, and argues when it doesn't. The rain has left the tiles as they were.</summary>
    static Shapes GamesTable()
    {
        var s = new Shapes();
        s.Cylinder(Bark.Lit(1.2f), new(0, -.03f, 0), .1f, .46f, .02f, top: .07f);
        s.Cylinder(Plank, new(0, .42f, 0), .62f, .07f, .03f, sides: 18);
        s.Cylinder(Cream, new(0, .485f, 0), .5f, .02f, .008f, sides: 18);
        Paint[] pictures = [Comb, Gold, Cornflower, Apple with { Sway = 0 }];
        for (int i = 0; i < 12; i++)
        {
            // The two middle places of the second row stay empty, to make room for the red piece
            // that is laid across them below.
            if (i is 5 or 6) continue;
            var at = new Vector3(i % 4 * .19f - .285f, .515f, i / 4 * .2f - .2f);
            s.Box(Cream.Lit(1.1f), at, new(.15f, .045f, .16f), .015f);
            // i * 5 leaves the same rest as i when divided by 4, so the picture follows the
            // column, and i / 4 shifts it by one for each row. The rows start with 0, 1 and 2, so
            // a column does not repeat a picture.
            s.Ball(pictures[(i * 5 + i / 4) % 4], at + new Vector3(0, .045f, 0), new Vector3(.045f, .02f, .045f), default, 5);
        }
        s.Tube(Comb, .012f, .012f, [new(-.1f, .56f, 0), new(0, .575f, .01f), new(.1f, .56f, 0)], 5);
        foreach (var (turn, colour) in new[] { (20f, Comb), (150f, Cornflower), (265f, Gold) })
        {
            // Around counts in shares of a turn, so degrees become eighths here: 20 degrees are
            // .44 of 8. The seats are 130 and 115 degrees apart rather than even.
            var seat = Around(turn / 360 * 8, 8) * .98f;
            s.Cylinder(Bark.Lit(1.15f), seat with { Y = -.04f }, .2f, .3f, .03f, sides: 10);
            s.Ball(colour, seat with { Y = .28f }, new Vector3(.19f, .05f, .19f));
        }
        // Takes the unbaked parasol in, turned by 25 degrees and 1.25 times as large, so its pole
        // is nearly 1.9 high beside the table.
        s.Add(OpenParasol(), new(.1f, .1f, .62f), 25, 1.25f);
        return s.Bake(.4f);
    }

    /// <summary>
    /// Leaves out the Bake, so that it can stand alone through Parasol() or become a piece of the
    /// games table.
    /// </summary>
    static Shapes OpenParasol()
    {
        var s = new Shapes();
        s.Tube(Cream, .035f, .035f, [new(0, -.03f, 0), new(.05f, 1.5f, 0)], 6);
        for (int i = 0; i < 8; i++)
        {
            // Each panel is made in its own Shapes, pointing along x and sloping down by 20
            // degrees, and then turned as a whole round the pole. This way the slope needs to be
            // given only once.
            var wedge = new Shapes();
            wedge.Ball(i % 2 == 0 ? Comb : Cream, new(.36f, 0, 0), new Vector3(.42f, .06f, .28f), new(0, 0, -20));
            s.Add(wedge, new(.04f, 1.36f, 0), i * 45);
        }
        s.Ball(Gold, new(.05f, 1.56f, 0), .05f);
        s.Ball(Sand, new(0, -.02f, 0), new Vector3(.2f, .08f, .2f));
        return s;
    }

    static Shapes DeckChair()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Plank, .028f, .028f, [new(.38f, .02f, side * .24f), new(-.36f, .78f, side * .24f)], 6);
            s.Tube(Plank, .028f, .028f, [new(-.3f, .02f, side * .2f), new(.22f, .4f, side * .2f)], 6);
        }
        // Five strips side by side, .092 wide at steps of .09, so they overlap by a hair and show
        // no slits. The angle is close to that of the long rails, which rise .76 over .74.
        for (int i = 0; i < 5; i++) s.Box(i % 2 == 0 ? Cornflower : Cream, new(-.01f, .4f, (i - 2) * .09f), new(.92f, .035f, .092f), .012f, new(0, 0, -44));
        return s.Bake(.4f);
    }

    static Shapes SandCastle()
    {
        var s = new Shapes();
        s.Ball(Sand, new(0, -.03f, 0), new Vector3(.42f, .13f, .4f));
        foreach (var (x, z, high) in new[] { (.17f, -.17f, .34f), (-.17f, -.17f, .4f), (.17f, .17f, .3f), (-.15f, .16f, .36f) })
        {
            s.Cylinder(Sand, new(x, .04f, z), .115f, high, .03f, .09f);
            // The crown starts at high, while the tower, which begins at .04, ends at high + .04.
            // So the crown sits over the tower's end and looks wider.
            s.Cylinder(Sand.Lit(.96f), new(x, high, z), .115f, .07f, .02f, .1f);
        }
        s.Box(Sand.Lit(.97f), new(0, .04f, 0), new(.32f, .24f, .32f), .04f);
        // The pole stands on the second tower, the tallest, with its x and z, and starts inside
        // the crown.
        s.Tube(Plank, .01f, .01f, [new(-.17f, .4f, -.17f), new(-.17f, .66f, -.17f)], 4);
        s.Box(Comb, new(-.1f, .57f, -.17f), new(.13f, .08f, .02f), .008f);
        s.Ball(Petal, new(.3f, .06f, -.05f), new Vector3(.06f, .04f, .05f), default, 8);
        return s.Bake(.3f);
    }

    static Shapes Palm()
    {
        var s = new Shapes();
        s.Tube(Plank.Mix(Bark, .4f), .13f, .075f, [new(0, -.05f, 0), new(.1f, .6f, .03f), new(.02f, 1.25f, 0), new(-.1f, 1.75f, -.05f)]);
        for (int i = 0; i < 8; i++)
        {
            var way = Around(i, 8) * (.78f + i % 2 * .12f);
            // The leaves spring from the end of the trunk, just below (-.1, 1.75, -.05). Bend the
            // trunk and the leaves and nuts have to move with it. Long leaves end higher than
            // short ones, at 1.67 against 1.45.
            s.Leaf(Leaf, new(-.1f, 1.74f, -.05f), new Vector3(-.1f, 1.45f + i % 2 * .22f, -.05f) + way, .34f, .34f, 5);
        }
        foreach (var at in new[] { new Vector3(.03f, 1.66f, -.1f), new(-.03f, 1.62f, -.17f), new(.02f, 1.63f, .05f) }) s.Ball(Bark.Lit(1.2f), at, .085f);
        return s.Bake(.5f);
    }

    // ---- The feast ----

    static Shapes Balloons()
    {
        var s = new Shapes();
        s.Box(Gold, default, new(.2f, .14f, .2f), .04f);
        // The pivot is at the weight, where the strings begin, so the whole bunch sways from there
        // while the box stays.
        s.Part("balloons", new(0, .1f, 0));
        for (int i = 0; i < 5; i++)
        {
            // The first balloon is the highest and floats in the middle, at 1.25; four go round
            // it, the odd ones at 1.1 and the even ones at 1.
            var at = (i == 0 ? default : Around(i, 4) * .22f) + new Vector3(0, i == 0 ? 1.25f : 1 + i % 2 * .1f, 0);
            s.Tube(Cream, .007f, .007f, [new(0, .12f, 0), at], 3);
            s.Ball(Petals[(i * 2 + 5) % 6] with { Shine = .9f }, at + new Vector3(0, .14f, 0), new Vector3(.15f, .18f, .15f));
        }
        // One wave to one side and two to the other draw a lying eight, not a line. Whole waves
        // bring the bunch back to where it began.
        s.Clip("idle", 3.4f, (pose, time) => pose.Turn("balloons", x: 5 * Pose.Wave(time), z: 4 * Pose.Wave(time, 2)));
        return s.Bake(.3f);
    }

    static Shapes Flags()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Cream, .035f, .03f, [new(0, -.03f, side * .95f), new(0, 1.25f, side * .95f)], 6);
            s.Ball(Gold, new(0, 1.29f, side * .95f), .055f);
        }
        for (int i = 0; i < 8; i++)
        {
            // The flags hang on a parabola that reaches 1.2 at the poles, as .95 squared is about
            // .9, and sinks to 1.03 for the pair in the middle.
            float z = (i - 3.5f) * .24f, y = 1.2f - .17f * (1 - z * z / .9f);
            s.Block(Petals[i % 6] with { Sway = .3f }, new(0, y - .15f, z), [new(.014f, .09f), new(-.014f, .09f), new(-.014f, -.09f), new(.014f, -.09f)], .17f, .008f, top: 1);
        }
        // The cord follows the same sag through five points set by hand. Change the formula above
        // and these have to be changed too.
        s.Tube(Cream, .012f, .012f, [new(0, 1.2f, -.95f), new(0, 1.09f, -.5f), new(0, 1.05f, 0), new(0, 1.09f, .5f), new(0, 1.2f, .95f)], 4);
        return s.Bake(.3f);
    }

    static Shapes Tent()
    {
        var s = new Shapes();
        s.Box(Plank, new(0, -.04f, 0), new(1.7f, .1f, 1.7f), .04f);
        // The half step puts the poles on the diagonals, about .74 from the middle each way, and
        // so within the floor, which reaches .85.
        for (int i = 0; i < 4; i++) s.Tube(Cream, .045f, .045f, [Around(i + .5f, 4) * 1.05f, Around(i + .5f, 4) * 1.05f + new Vector3(0, 1.25f, 0)], 6);
        for (int i = 0; i < 12; i++)
        {
            var paint = i % 2 == 0 ? Violet : Cream;
            Vector2 a = Flat(Around(i, 12)), b = Flat(Around(i + 1, 12));
            // Twelve wedges, each with two points on the rim and one in the middle. Neighbours use
            // the same rim point, so no slit is left, and top shrinks them towards the middle,
            // where they meet in a peak at 1.22 + .78 = 2.
            s.Block(paint, new(0, 1.22f, 0), [a * 1.12f, b * 1.12f, default], .78f, .02f, top: .04f);
            s.Ball(paint, Around(i + .5f, 12) * 1.07f + new Vector3(0, 1.22f, 0), new Vector3(.06f, .13f, .26f), new(0, (i + .5f) * 30, 0));
        }
        s.Ball(Gold, new(0, 2.02f, 0), .08f);
        // All measures above are before this shrinking: the roof's 1.12 becomes about .99. It
        // comes after the last solid so that nothing is left at the old size.
        s.Scale(.88f);
        return s.Bake();
    }

    /// <summary>
    /// Drops the height, since the outline of a Block is given in X and Z.
    /// </summary>
    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    // ---- What joins ----

    static Shapes Fence(int kind)
    {
        var s = new Shapes();
        const float Edge = -.42f;
        // Posts of .12 at .44 end exactly at .5, the side of the tile, so the posts of two fences
        // in a row touch. The stone ones are wider and reach .02 over.
        foreach (float x in new[] { -.44f, .44f })
            if (kind == 3) s.Box(Stone, new(x, -.03f, Edge), new(.16f, .46f, .18f), .05f);
            else s.Box(kind == 1 ? Cream : Bark.Lit(1.2f), new(x, -.03f, Edge), new(.12f, .56f, .12f), .04f);
        // Kind 1 has rails and pales, kind 2 two rails that sink slightly to one side. Any other
        // kind gets a wall of two rows with three stones each, a little turned to look laid by
        // hand.
        if (kind == 1)
        {
            foreach (float y in new[] { .14f, .34f }) s.Box(Cream.Lit(.97f), new(0, y, Edge + .02f), new(.96f, .075f, .05f), .025f);
            for (int i = 0; i < 3; i++) s.Block(Cream, new(i * .22f - .22f, .03f, Edge - .04f), [new(.065f, .02f), new(.065f, -.02f), new(-.065f, -.02f), new(-.065f, .02f)], .48f, .02f, top: 1);
        }
        else if (kind == 2) foreach (float y in new[] { .14f, .36f }) s.Tube(Plank, .042f, .038f, [new(-.48f, y + .02f, Edge), new(.48f, y - .02f, Edge)], 6);
        else
            for (int i = 0; i < 6; i++) s.Box(Stone.Lit(.92f + i % 4 * .035f), new(i % 3 * .28f - .28f, i / 3 * .17f - .03f, Edge), new(.29f, .19f, .16f), .055f, new(0, i * 3 - 6, 0));
        return s.Bake(.4f);
    }

    static Shapes Gate(int kind)
    {
        var s = new Shapes();
        const float Edge = -.42f;
        var wood = kind == 1 ? Cream : kind == 2 ? Plank : Cornflower;
        foreach (float x in new[] { -.44f, .44f })
        {
            s.Box(kind == 3 ? Stone : wood.Lit(.95f), new(x, -.03f, Edge), new(.15f, .72f, .15f), .045f);
            s.Ball(Gold, new(x, .73f, Edge), .065f);
        }
        // The hinge is at -.36, at the inner side of the left post. The posts are added before it,
        // so they stand still when the wing turns.
        s.Part("wing", new(-.36f, 0, Edge));
        // The wing stands on the same edge as a fence, so a gate fits into a row of them. The two
        // pales in the middle are .05 higher.
        for (int i = 0; i < 4; i++) s.Box(wood, new(i * .18f - .27f, .06f, Edge), new(.1f, .42f + .05f * (i is 1 or 2 ? 1 : 0), .05f), .02f);
        foreach (float y in new[] { .14f, .36f }) s.Box(wood.Lit(.94f), new(0, y, Edge + .03f), new(.7f, .07f, .04f), .015f);
        // The first step opens the wing in .3 of the clip, the second takes the turn back from .65
        // on. The difference is 0 at both ends, so the gate starts and ends closed; in between it
        // stands open at 75 degrees.
        s.Clip("click", 1.6f, (pose, time) => pose.Turn("wing", y: -75 * (Pose.Step(time, 0, .3f) - Pose.Step(time, .65f, 1))));
        return s.Bake(.4f);
    }

    static Shapes Road(int kind)
    {
        var s = new Shapes { Flat = true, Shaded = true };
        if (kind == 1)
        {
            // Without shade of its own, so that a row of them is one path.
            // Its edges run unevenly, and what lies beside it hides under the next tile where there is one.
            float[] trodden = [0, .06f, .03f, .07f];
            // Gives a point on one side of the tile and turns it by quarter circles to the others.
            // Side 0, along .25, beyond .06 is (.56, -.25); side 1 makes it (.25, .56). Along 0 is
            // a corner, and the first entry of trodden is 0 there, so the corners stay exactly
            // where four tiles meet.
            Vector2 Edge(int side, float along, float beyond) => Vector2.Transform(new(.5f + beyond, along - .5f), Matrix3x2.CreateRotation(side * MathF.PI / 2));
            var outline = Enumerable.Range(0, 4 * trodden.Length).Select(i => Edge(i / trodden.Length, i % trodden.Length / (float)trodden.Length, trodden[i % trodden.Length])).ToArray();
            s.Block(Dirt, new(0, -.06f, 0), outline, .09f, 0);
            for (int side = 0; side < 4; side++)
                for (int i = 0; i < 3; i++)
                {
                    // The spots lie .07 outside the tile and shift by .04 from side to side. The
                    // path's surface is at .03 and nothing here rises above .026, so a
                    // neighbouring path covers it; higher things would come through.
                    var at = Edge(side, .2f + .3f * i + side * .04f, .07f);
                    // Of the three spots on each side exactly one is a stone and two are grass,
                    // and the stone's place moves on with the side.
                    if ((i + side) % 3 == 0) s.Ball(Stone, new(at.X, .004f, at.Y), new Vector3(.07f, .022f, .06f), new(0, i * 50, 0), 4);
                    else s.Ball(GrassSunny, new(at.X - .03f, .01f, at.Y + .03f), new Vector3(.03f, .01f, .11f), new(0, i * 30 - 70, 0), 4);
                }
            // Dark patches that rise less than .01 out of the path, so they read as colour and not
            // as lumps.
            foreach (var (x, z, r) in new[] { (.22f, -.27f, .055f), (-.28f, .16f, .045f) }) s.Ball(Dirt.Lit(.9f), new(x, .022f, z), new Vector3(r, r * .3f, r * .8f), default, 4);
            // From a distance only the path itself is left, with the same outline, so the edge
            // does not jump when the model changes.
            return s.FromAfar(far => far.Block(Dirt, new(0, -.06f, 0), outline, .09f, 0));
        }
        if (kind == 2)
        {
            // The earth reaches .02 and the stones .06, so it shows as joints in the narrow gaps
            // between them.
            s.Box(Dirt.Lit(.86f), new(0, -.06f, 0), new(1, .08f, 1), .01f);
            // Each entry is a middle and a size. The six fill the tile with gaps of about .03 to
            // .04, so a change to one needs its neighbours checked. The shade comes from the
            // place, lighter towards +x and +z.
            foreach (var (x, z, wide, deep) in new[] { (-.25f, -.26f, .46f, .44f), (.25f, -.34f, .46f, .28f), (.25f, 0, .46f, .34f), (-.25f, .13f, .46f, .28f), (-.17f, .39f, .62f, .2f), (.33f, .34f, .3f, .28f) })
                s.Box(Stone.Lit(.95f + (x + z) * .08f), new(x, -.03f, z), new(wide, .09f, deep), .045f);
        }
        else if (kind == 3) for (int i = 0; i < 5; i++) s.Box(Plank.Lit(.95f + i % 3 * .035f), new((i - 2) * .2f, -.05f, 0), new(.185f, .1f, .99f), .025f);
        else
            for (int i = 0; i < 8; i++)
            {
                int row = i / 2;
                // Four rows of two bricks. They are .015 smaller than their step both ways, which
                // makes the joints; the product only mixes the shades, so that no pattern stands
                // out.
                s.Box(Brick.Lit(.95f + (i * 7 + row) % 4 * .04f), new((row - 1.5f) * .25f, -.04f, i % 2 * .5f - .25f), new(.235f, .08f, .485f), .025f);
            }
        return s.Bake(.2f);
    }

    // ---- What Ted has found out ----

    /// <summary>A sun as large as a cow, and worlds that go round it, each in its own time.</summary>
    static Shapes Orrery()
    {
        var s = new Shapes();
        var brass = Gold with { Shine = .9f };
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(.62f, 0), new(.56f, .2f), new(0, .2f)], .05f, sides: 16);
        s.Lathe(brass, new(0, .12f, 0), [new(.13f, 0), new(.08f, .2f), new(.06f, .75f), new(0, .75f)], .02f, sides: 10);
        s.Ball(Ripe with { Sway = 0, Shine = 1 }, new(0, 1.12f, 0), .3f, 16);
        for (int i = 0; i < 8; i++) s.Box(brass, new Vector3(0, 1.09f, 0) + Around(i, 8) * .36f, new(.14f, .06f, .06f), .02f, new(0, i * 45, 0));
        foreach (var (name, paint, far, high, size) in new[] { ("first", Comb, .52f, .86f, .09f), ("second", Cornflower, .72f, .72f, .13f), ("third", Bush with { Sway = 0 }, .93f, .6f, .11f) })
        {
            // Each world is a part of its own, turning about the column, so that the clip can give
            // each its own speed. Later solids in this round belong to it.
            s.Part(name, new(0, high, 0));
            s.Cylinder(brass, new(0, high - .03f, 0), .11f, .06f, .01f, sides: 10);
            // The direction (.82, -.57) is about 1 long, so far is the real distance from the
            // column. Longer arms lie lower, at .86, .72 and .6, which lets them pass under the
            // shorter ones.
            var there = new Vector3(far * .82f, 0, -far * .57f);
            s.Tube(brass, .025f, .025f, [new(0, high, 0), there with { Y = high }, there with { Y = high + .2f }], 6);
            // The middle lies one radius above the upright's end, so the ball rests on its tip
            // whatever its size.
            s.Ball(paint with { Shine = .7f }, there with { Y = high + .2f + size }, size, 12);
            if (name == "second") s.Lathe(Cream, there with { Y = high + .2f + size - .02f }, [new(size + .04f, 0), new(size + .1f, 0), new(size + .1f, .03f), new(size + .04f, .03f)], .01f, new(16, 0, 12), 14);
        }
        s.Clip("idle", 24, (pose, time) =>
        {
            // Four, two and one turns in 24 seconds, so 6, 12 and 24 seconds each. The factors
            // have to be whole, or a world would jump when the clip starts again; the 130 and 250
            // degrees below only spread them out at the start.
            pose.Turn("first", y: 360 * 4 * time);
            pose.Turn("second", y: 360 * 2 * time + 130);
            pose.Turn("third", y: 360 * time + 250);
        });
        return s.Bake(.4f);
    }
}
