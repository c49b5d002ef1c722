/*
 * Builds the island of clay and reeds: pots, bones, a giant kettle and a heron as models shaped in
 * code, and the terrain under them. Models lists each path with a function that fills a Shapes and
 * bakes it when called. The bones come in two stages: Mound draws a find still mostly covered,
 * while Tusks, Ribs, Foot and Skull draw theirs into the roped-off pit that Dig hands them
 * unbaked. Kettle draws one building at several steps. Land names models, clips and places as
 * plain values, which have to be kept in agreement with the builders by hand.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;
using static larkmoor.art.world.Wildlife;

namespace larkmoor.art.world;

/// <summary>Kettle Holm: early morning over reeds and clay. Whoever lived here cooked for guests that were larger than houses.</summary>
static class KettleHolm
{
    static readonly Paint Clay = Of(0x8E4438, 0xE08E5C, .12f), Bone = Of(0xC9AE9C, 0xFFF3DA, .2f), Copper = Of(0x8A3F36, 0xF0955A, .65f), Soup = Of(0xF7A23C, 0xFFD765, .5f);

    /// <summary>
    /// The cast in the last entry is needed because Select has to infer the tuple's type, and a
    /// bare lambda there has none to offer. Each function keeps its own number, since number is a
    /// fresh parameter on every call.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("wild_objects/clay/clay_1", () => ClayHeap(1)), ("wild_objects/clay/clay_2", () => ClayHeap(2)),
        ("wild_objects/pots/pots_1", Pots),
        ("wild_objects/hearth/old_hearth", Hearth),
        ("wild_objects/sea_rock/sea_rock", SeaRock),
        ("wild_objects/mammoth/mammoth_tusks", Tusks), ("wild_objects/mammoth/mammoth_ribs", Ribs), ("wild_objects/mammoth/mammoth_foot", Foot), ("wild_objects/mammoth/mammoth_skull", Skull),
        .. Steps(("great_kettle", Kettle)),
        ("objects/heron/heron", Heron), ("goods/clay_lump", ClayLump),
        .. Enumerable.Range(1, 4).Select(number => ($"wild_objects/mammoth/mammoth_mound{number}", (Func<Shapes>)(() => Mound(number)))),
    ];

    /// <summary>Cut with a spade, so that it shines inside.</summary>
    static Shapes ClayHeap(int size)
    {
        // Size 2 is larger, with r at .39 instead of .33, and also gets a third cut block and the
        // spade.
        var s = new Shapes();
        float r = .27f + .06f * size;
        s.Ball(Clay, new(-.03f, -.02f, .03f), new Vector3(r * 1.3f, r * (.8f + .25f * size), r * 1.25f), default, 14);
        s.Ball(Clay.Lit(1.05f), new(r * .75f, -.02f, r * .5f), new Vector3(r * .7f, r * .6f, r * .7f));
        // Each block sits .13 higher, a little further back in x, 31 degrees further round and a
        // shade lighter than the last, so the cut reads as steps and not as one wall.
        for (int i = 0; i < 1 + size; i++) s.Box(Clay.Lit(1.18f + i * .05f), new(r * (.55f - i * .22f), -.05f + i * .13f, -r * .62f), new(.26f, .2f, .24f), .06f, new(4, 18 + i * 31, -5), 2);
        s.Leaf(Meadow, new(-r * .5f, r * .7f * size, r * .3f), new(-r * .9f, r * .8f * size + .2f, r * .2f), .1f, .04f, 2);
        if (size > 1)
        {
            s.Tube(Plank, .028f, .028f, [new(.1f, .3f, -.05f), new(.27f, .98f, -.17f)], 6);
            s.Box(Plank, new(.27f, .95f, -.17f), new(.06f, .06f, .2f), .02f);
        }
        return s.Bake(.35f);
    }

    /// <summary>Somebody's best pots, up to their necks in the ground.</summary>
    static Shapes Pots()
    {
        var s = new Shapes();
        s.Ball(Soil.Lit(1.1f), new(0, -.06f, 0), new Vector3(.46f, .13f, .44f));
        // Builds the pot upright at the origin and leans it only when adding it to s, so the cream
        // band always follows its belly. Add wants the turn about Y before the scale and the X and
        // Z tilts after it, which is why lean is passed in pieces. A lean of -78 about X lays the
        // third pot nearly flat.
        void Pot(Vector3 at, float size, Vector3 lean, Paint paint)
        {
            var pot = new Shapes();
            // The outline climbs the outside to the lip at .53 and comes back to the axis at .42.
            // The mouth is therefore a shallow dip of .11 and not a hollow pot.
            pot.Lathe(paint, default, [new(0, 0), new(.13f, 0), new(.24f, .2f), new(.2f, .36f), new(.1f, .45f), new(.15f, .53f), new(.1f, .53f), new(.06f, .44f), new(0, .42f)], .02f, sides: 12);
            pot.Lathe(Cream, new(0, .2f, 0), [new(.2f, 0), new(.25f, 0), new(.235f, .08f), new(.2f, .08f)], .01f, sides: 12);
            s.Add(pot, at, lean.Y, size, lean.X, lean.Z);
        }
        Pot(new(-.12f, -.06f, .12f), 1.05f, new(8, 0, -12), Clay.Lit(1.12f));
        Pot(new(.2f, -.1f, -.06f), .85f, new(-20, 0, 22), Clay.Lit(1.25f));
        Pot(new(-.06f, .1f, -.3f), .62f, new(-78, 20, 0), Clay.Lit(1));
        return s.Bake(.35f);
    }

    /// <summary>Cold for a thousand years, and swept.</summary>
    static Shapes Hearth()
    {
        var s = new Shapes { OneShadow = true };
        s.Lathe(Ink, new(0, -.05f, 0), [new(0, 0), new(.36f, 0), new(.3f, .1f), new(0, .12f)], .03f, sides: 12);
        // Nine stones on a radius of .37 have their centres 2 × .37 × sin 20°, about .25, apart,
        // and each is .22 to .26 across, so the ring just closes. Another count needs another
        // radius or size.
        for (int i = 0; i < 9; i++) s.Ball(Stone.Lit(.88f + i % 3 * .05f), Around(i, 9) * .37f + new Vector3(0, .03f, 0), new Vector3(.11f, .1f, .13f), new(0, i * 40, 0), 8);
        // Each stick ends 1.4 of 3 positions further round, 168 degrees from where it starts, and
        // so passes close to the middle, where the three cross.
        for (int i = 0; i < 3; i++) s.Tube(Ink.Lit(1.1f), .05f, .04f, [Around(i, 3) * .24f + new Vector3(0, .07f, 0), Around(i + 1.4f, 3) * .12f + new Vector3(0, .14f, 0)], 6);
        return s.Bake(.3f);
    }

    /// <summary>Stands in shallow water, and reaches to its bottom.</summary>
    static Shapes SeaRock()
    {
        var s = new Shapes();
        Vector2[] wide = [new(.42f, .08f), new(.22f, .35f), new(-.2f, .32f), new(-.42f, 0), new(-.17f, -.34f), new(.28f, -.3f)];
        // The three blocks share a foot at -.62, under water, and differ in height: before tilting
        // they end at about .40, .18 and 0, so the smallest barely reaches the surface.
        s.Block(Stone.Lit(.94f), new(-.04f, -.62f, .06f), wide, 1.02f, .12f, new(-9, 0, 12), 2, .5f);
        s.Block(Stone, new(.2f, -.62f, -.22f), [.. wide.Select(point => point * .72f)], .8f, .09f, new(8, 50, -12), 2, .5f);
        s.Block(Stone.Lit(.9f), new(-.3f, -.62f, -.2f), [.. wide.Select(point => point * .5f)], .62f, .07f, new(-10, 120, 6), 2, .55f);
        s.Ball(Bush with { Sway = 0 }, new(-.12f, .34f, .04f), new Vector3(.16f, .05f, .15f), new(8, 0, -14), 10);
        return s.Bake(.4f, false);
    }

    static Shapes ClayLump()
    {
        var s = new Shapes();
        s.Ball(Clay, new(0, .2f, 0), new Vector3(.36f, .24f, .34f), default, 16);
        s.Ball(Clay.Lit(1.1f), new(.1f, .4f, -.04f), new Vector3(.22f, .16f, .22f), default, 14);
        for (int i = 0; i < 3; i++) s.Ball(Clay.Lit(.82f), new(.3f, .24f + i * .02f, -.2f + i * .13f), new Vector3(.05f, .05f, .04f), default, 8); // where fingers were
        return s.Bake(.4f);
    }

    // ---- The guests. Two tiles by two: at first one sees little more than a mound, then bones as thick as trees ----

    static Shapes Mound(int number)
    {
        var s = new Shapes();
        var sand = Straw.Mix(Clay, .35f);
        s.Ball(sand, new(0, -.16f, 0), new Vector3(1, .62f, .95f), default, 18);
        s.Ball(sand.Lit(1.05f), new(-.25f, -.12f, .3f), new Vector3(.6f, .72f, .55f), default, 14);
        // The numbers follow the order in which Models lists the dug-out bones: tusks, ribs, foot,
        // skull. The skull is the default, so a fifth number would show it again unless it gets a
        // case of its own.
        switch (number)
        {
            // The sand's main ball tops out at .46. The tusks start inside it at .2 and rise to
            // about .6, so only their curve shows; bones that are moved lower vanish.
            case 1: foreach (int side in new[] { -1, 1 }) s.Tube(Bone, .13f, .05f, [new(.15f, .2f, side * .3f), new(.5f, .6f, side * .34f), new(.82f, .58f, side * .16f)], 8); break;
            case 2: for (int i = 0; i < 4; i++) s.Tube(Bone, .07f, .07f, [new(i * .32f - .4f, .1f, -.5f), new(i * .32f - .42f, .62f - i * .05f, -.16f), new(i * .32f - .44f, .5f, .2f)], 7); break;
            case 3: foreach (var at in new Vector3[] { new(.42f, .34f, -.3f), new(.5f, .3f, -.02f), new(.2f, .44f, -.42f) }) s.Ball(Bone, at, .2f, 10); break;
            default:
                s.Ball(Bone, new(.12f, .38f, -.12f), new Vector3(.42f, .32f, .4f), default, 14);
                s.Ball(Ink, new(.42f, .4f, -.36f), new Vector3(.1f, .09f, .1f), default, 8);
                s.Tube(Stalk, .02f, .015f, [new(.05f, .66f, -.1f), new(.08f, .92f, -.12f)], 5);
                for (int i = 0; i < 5; i++) s.Ball(Petal, new Vector3(.08f, .95f, -.12f) + Around(i, 5) * .09f, new Vector3(.07f, .03f, .07f), default, 8);
                s.Ball(Gold, new(.08f, .97f, -.12f), .05f, 8);
                break;
        }
        for (int i = 0; i < 4; i++) s.Leaf(Meadow, Around(i + .3f, 4) * .8f, Around(i + .4f, 4) * .92f + new Vector3(0, .24f, 0), .1f, .04f, 2);
        return s.Bake(.4f);
    }

    /// <summary>
    /// Returns its Shapes without baking it, because the caller still has to draw its bones into
    /// it. Each caller bakes once, at the end.
    /// </summary>
    static Shapes Dig()
    {
        var s = new Shapes();
        s.Ball(Straw.Mix(Clay, .35f), new(0, -.14f, 0), new Vector3(.98f, .26f, .94f), default, 16);
        for (int i = 0; i < 4; i++)
        {
            // The half position puts the posts on the diagonals, at 1.22 × .71 = .86 in x and z,
            // so the fence stays within two tiles by two.
            var at = Around(i + .5f, 4) * 1.22f;
            s.Tube(Bark.Lit(1.2f), .03f, .03f, [at - new Vector3(0, .05f, 0), at + new Vector3(0, .34f, 0)], 6);
            // Each rope runs to the next post. For the last one, position 4.5 of 4 is a full turn
            // past .5, so it ends at the first post and the square closes without a special case.
            s.Tube(Comb, .012f, .012f, [at + new Vector3(0, .29f, 0), Around(i + 1.5f, 4) * 1.22f + new Vector3(0, .29f, 0)], 4);
        }
        return s;
    }

    static Shapes Tusks()
    {
        var s = Dig();
        foreach (int side in new[] { -1, 1 })
        {
            // Only z is mirrored by side. The tusks spread to .52 and come together again to .04,
            // so their tips almost meet in front.
            s.Tube(Bone, .15f, .03f, [new(-.55f, 0, side * .28f), new(-.2f, .55f, side * .52f), new(.28f, .86f, side * .5f), new(.62f, .82f, side * .22f), new(.72f, .62f, side * .04f)], 9);
            // The ring's inner radius of .12 lies inside the tusk and its outer .185 outside, so
            // no gap shows. Its lean of -33 follows the tusk's first stretch, .35 along for .55
            // up, about 32 degrees from upright.
            s.Lathe(Gold, new(-.5f, .05f, side * .31f), [new(.12f, 0), new(.185f, 0), new(.18f, .09f), new(.12f, .09f)], .02f, new(side * 20, 0, -33), 10);
        }
        s.Box(Plank, new(.55f, .06f, -.62f), new(.3f, .04f, .2f), .01f, new(0, 30, 0)); // Opal's notes
        return s.Bake(.4f);
    }

    static Shapes Ribs()
    {
        var s = Dig();
        for (int i = 0; i < 5; i++)
        {
            // The peak lies at 1.6, between two ribs, so the back is not symmetrical: the heights
            // are .65, .78, .81, .68 and .55.
            float x = i * .34f - .7f, high = .86f - MathF.Abs(i - 1.6f) * .13f;
            // Both halves of a rib end at z = 0, just above high, and the ball drawn after them
            // covers the joint as a vertebra.
            foreach (int side in new[] { -1, 1 })
                s.Tube(Bone.Lit(1 - i % 2 * .03f), .055f, .075f, [new(x + .08f, .02f, side * .48f), new(x + .04f, high * .6f, side * .58f), new(x, high, side * .3f), new(x, high + .05f, 0)], 7);
            s.Ball(Bone, new(x, high + .06f, 0), new Vector3(.13f, .12f, .1f), default, 8);
        }
        return s.Bake(.4f);
    }

    static Shapes Foot()
    {
        var s = Dig();
        s.Tube(Bone, .2f, .17f, [new(-.62f, .12f, .35f), new(.2f, .3f, -.05f)], 10);
        // Two knobs for each end of the long bone: the first pair belongs to its start near x =
        // -.62, the second to its end near x = .2. They have to move with it.
        foreach (var at in new Vector3[] { new(-.72f, .16f, .5f), new(-.72f, .2f, .28f), new(.28f, .36f, -.2f), new(.34f, .3f, .06f) }) s.Ball(Bone.Lit(1.02f), at, .18f, 10);
        for (int i = 0; i < 4; i++) s.Ball(Bone, new(.62f + i % 2 * .12f, .1f, -.5f + i * .2f), new Vector3(.15f, .12f, .1f), default, 8);
        s.Lathe(Clay.Lit(1.15f), new(-.2f, .04f, -.55f), [new(0, 0), new(.14f, 0), new(.26f, .16f), new(.22f, .16f), new(.12f, .06f), new(0, .05f)], .02f, new(0, 0, -10), 12); // a bowl beside it
        return s.Bake(.4f);
    }

    static Shapes Skull()
    {
        var s = Dig();
        s.Ball(Bone, new(-.3f, .42f, 0), new Vector3(.5f, .5f, .46f), new(0, 0, -20), 14);
        s.Ball(Bone.Lit(1.03f), new(-.34f, .74f, 0), new Vector3(.33f, .3f, .33f), default, 12);
        s.Box(Bone, new(.2f, .06f, 0), new(.56f, .34f, .52f), .14f, new(0, 0, -12), 2);
        s.Ball(Ink, new(.09f, .6f, 0), new Vector3(.07f, .1f, .17f), new(0, 0, 24), 10);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Ink, new(-.02f, .38f, side * .38f), new Vector3(.12f, .1f, .08f), default, 10);
            // The tusks reach x = 1.18, beyond the rope at .86. Near the rope they are still low,
            // about .14 against the rope's .29, and rise only behind it. Lifting the second point
            // would run them through it.
            s.Tube(Bone.Lit(1.05f), .13f, .03f, [new(.34f, .22f, side * .26f), new(.8f, .1f, side * .5f), new(1.16f, .36f, side * .52f), new(1.18f, .78f, side * .36f), new(1.02f, 1, side * .18f)], 9);
        }
        s.Ball(Petal, new(-.3f, 1.06f, -.1f), new Vector3(.1f, .06f, .1f), default, 8); // a flower has moved in
        s.Leaf(Leaf, new(-.3f, 1.0f, -.1f), new(-.1f, 1.08f, -.28f), .12f, .04f, 2);
        return s.Bake(.4f);
    }

    /// <summary>As large as a house: four tiles by four. It took the hill a thousand years to swallow half of it.</summary>
    static Shapes Kettle(Step step)
    {
        // The pot itself is common to all steps. Ruin and Site each finish and return early, so
        // soup, spoon, logs and fire are left for the finished kettle.
        var s = new Shapes();
        var metal = step == Step.Ruin ? Copper.Mix(Of(0x2F7F74, 0x8FE0BE), .62f) with { Shine = .3f } : Copper;
        // As with the small pots, the outline turns back at the rim, 1.86, and ends on the axis at
        // 1.48. That is a raised floor inside, and the soup needs only a thin disc on it.
        Vector2[] outline = [new(0, .02f), new(.75f, 0), new(1.3f, .38f), new(1.5f, .95f), new(1.42f, 1.5f), new(1.26f, 1.72f), new(1.42f, 1.86f), new(1.24f, 1.86f), new(1.12f, 1.7f), new(1.12f, 1.5f), new(0, 1.48f)];
        var pot = new Shapes();
        pot.Lathe(metal, default, outline, .05f, sides: 22);
        pot.Lathe(step == Step.Ruin ? metal.Lit(1.1f) : Gold, new(0, .9f, 0), [new(1.42f, 0), new(1.55f, 0), new(1.53f, .17f), new(1.4f, .17f)], .03f, sides: 22);
        foreach (int side in new[] { -1, 1 }) pot.Tube(metal.Lit(.9f), .08f, .08f, [new(-.22f, 1.45f, side * 1.42f), new(-.22f, 1.72f, side * 1.66f), new(.22f, 1.72f, side * 1.66f), new(.22f, 1.45f, side * 1.42f)], 7);
        if (step == Step.Ruin)
        {
            pot.Ball(Meadow with { Sway = 0 }, new(0, 1.42f, 0), new Vector3(1.16f, .42f, 1.16f), default, 16); // grass has grown in it up to the rim
            for (int i = 0; i < 5; i++) pot.Ball(i % 2 == 0 ? Cream : Gold, Around(i * 1.7f, 5) * .7f + new Vector3(0, 1.76f, 0), new Vector3(.07f, .05f, .07f), default, 6);
            // What was added to pot before this line, grass and flowers, tilts and sinks with it;
            // what goes into s afterwards, the earth and the young tree, stays upright. The other
            // steps set the same pot .62 above the ground instead of .62 below.
            s.Add(pot, new(.1f, -.62f, 0), 0, 1, -13, -18);
            s.Ball(Meadow with { Sway = 0 }, new(-.95f, -.2f, .6f), new Vector3(1.15f, .95f, 1.2f), default, 14);
            s.Ball(Meadow with { Sway = 0 }, new(.2f, -.2f, 1.2f), new Vector3(1.2f, .6f, .7f), default, 12);
            s.Tube(Cream, .07f, .04f, [new(-.9f, .6f, .55f), new(-.95f, 1.6f, .5f), new(-.85f, 2.3f, .55f)], 7);
            foreach (var (at, size) in new[] { (new Vector3(-.85f, 2.45f, .55f), .42f), (new(-1.15f, 2.05f, .4f), .3f), (new(-.6f, 2, .7f), .32f) }) s.Ball(WheatGreen with { Sway = 1 }, at, size);
            Buildings.Overgrown(s, 1.3f);
            return s.Bake(.5f);
        }
        // A round place of stones, and three feet that hold the fire's room free.
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.82f, 0), new(1.78f, .13f), new(0, .13f)], .04f, sides: 18);
        // The upper end of each foot, 1.02 from the middle at a height of .9, lies inside the
        // pot's wall, which is about 1.15 wide there, so the joint is hidden.
        for (int i = 0; i < 3; i++) s.Tube(metal.Lit(.85f), .15f, .1f, [Around(i + .2f, 3) * 1.02f + new Vector3(0, .9f, 0), Around(i + .2f, 3) * 1.3f + new Vector3(0, .08f, 0)], 8);
        s.Add(pot, new(0, .62f, 0));
        if (step == Step.Site)
        {
            foreach (var (x, z) in new[] { (1.75f, -1.1f), (1.75f, 1.1f), (-1.2f, -1.75f), (1.1f, -1.75f) }) s.Tube(Straw, .06f, .06f, [new(x, 0, z), new(x, 2.75f, z)], 7);
            s.Box(Plank, new(1.75f, 1.5f, 0), new(.36f, .07f, 2.5f), .02f);
            s.Box(Plank.Lit(1.05f), new(0, 1.5f, -1.75f), new(2.7f, .07f, .36f), .02f);
            for (int i = 0; i < 6; i++) s.Box(Plank.Lit(.95f), new(1.98f, .2f + i * .23f, .6f), new(.05f, .05f, .4f), .01f);
            // The rails stand at z = .4 and .8, just where the rungs of length .4 around .6 end.
            // They lean from 2.02 to 1.94 around the rungs' x of 1.98.
            foreach (float z in new[] { .4f, .8f }) s.Tube(Plank, .03f, .03f, [new(2.02f, 0, z), new(1.94f, 1.6f, z)], 5);
            Stacks(s, new(.9f, .08f, -1.3f), 30);
            return s.Bake(.5f);
        }
        // The inner floor is now at .62 + 1.48 = 2.10, so the soup covers it from 2.14 to 2.24,
        // still below the rim at 2.48. Its radius of 1.14 goes .02 into the wall to leave no ring
        // of light, and the pieces are centred at 2.24 so that they float half sunk.
        s.Cylinder(Soup, new(0, 2.14f, 0), 1.14f, .1f, .02f, sides: 20);
        foreach (var (x, z, paint) in new[] { (.5f, -.4f, Carrot), (-.1f, -.7f, Carrot), (.7f, .2f, Stalk with { Sway = 0 }), (.1f, .1f, Cream), (-.6f, -.1f, Comb), (-.3f, .6f, Carrot) }) s.Ball(paint, new(x, 2.24f, z), new Vector3(.16f, .07f, .16f), default, 8);
        s.Tube(Plank, .09f, .09f, [new(-.35f, 2.1f, .2f), new(-1.05f, 3.35f, .75f)], 8); // the spoon, at last
        s.Ball(Plank, new(-1.1f, 3.42f, .79f), .14f, 8);
        for (int i = 0; i < 5; i++) s.Tube(Bark, .11f, .1f, [Around(i, 5) * .95f + new Vector3(0, .14f, 0), Around(i + 2.2f, 5) * .2f + new Vector3(0, .34f, 0)], 7);
        // The shapes that follow go into this part, so anything that should not flicker has to be
        // drawn before it. The pivot lies at the foot of the flames, which lets them stretch
        // upward from there.
        s.Part("fire", new(0, .15f, 0));
        foreach (var (i, size) in new[] { (0, 1f), (1, .8f), (2, .9f), (3, .75f), (4, .85f) })
            s.Lathe((i % 2 == 0 ? PumpkinOrange : Gold) with { Shine = 0 }, Around(i + .4f, 5) * .62f + new Vector3(0, .12f, 0), [new(0, 0), new Vector2(.2f, .06f) * size, new Vector2(.2f, .22f) * size, new Vector2(0, .66f) * size], .03f, sides: 8);
        // Width and depth change in opposite directions, so the fire sways more than it swells,
        // while the height beats twice as fast. One and two whole waves fit the clip, and it
        // repeats without a jump.
        s.Clip("idle", .9f, (pose, time) => pose.Scale("fire", 1 + .05f * Pose.Wave(time), 1 + .15f * Pose.Wave(time, 2), 1 - .05f * Pose.Wave(time)));
        return s.Bake(.5f);
    }

    /// <summary>Stands in the reeds on one leg and has all morning.</summary>
    static Shapes Heron()
    {
        var s = new Shapes { RoundShadow = .2f };
        var grey = Of(0x6E86B0, 0xC6D8EC, .25f);
        // The leg goes down to -.4, below the water, so that the bird stands in it and not on it.
        s.Tube(Beak.Lit(.9f), .025f, .025f, [new(0, -.4f, .03f), new(.02f, .38f, .03f)], 5);
        s.Ball(grey, new(0, .55f, 0), new Vector3(.27f, .17f, .15f), new(0, 0, 16), 12);
        s.Ball(grey.Lit(.85f), new(-.2f, .5f, 0), new Vector3(.18f, .08f, .12f), new(0, 0, 22), 8);
        // The neck starts right beside this pivot and stays joined to the body when it turns.
        // Head, beak and eyes come after this line and so turn along with it.
        s.Part("neck", new(.18f, .62f, 0));
        s.Tube(Cream, .06f, .045f, [new(.18f, .6f, 0), new(.34f, .78f, 0), new(.22f, .98f, 0), new(.28f, 1.14f, 0)], 7);
        s.Ball(Cream, new(.32f, 1.17f, 0), new Vector3(.1f, .075f, .07f), default, 10);
        s.Tube(Beak, .035f, .008f, [new(.38f, 1.16f, 0), new(.64f, 1.11f, 0)], 6);
        s.Tube(Ink, .022f, .01f, [new(.3f, 1.23f, 0), new(.08f, 1.22f, 0)], 5);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.36f, 1.18f, side * .06f), .016f, 4);
        s.Clip("idle", 8, (pose, time) =>
        {
            // Three movements in turn: a look to one side until .46, a dip of the beak from .48 to
            // .58, a look to the other side from .6 to .95. Their times do not overlap, so each
            // starts from rest; if they did, the angles would mix.
            pose.Turn("neck", y: 34 * (Pose.Step(time, .1f, .16f) - Pose.Step(time, .4f, .46f)) - 30 * (Pose.Step(time, .6f, .64f) - Pose.Step(time, .9f, .95f)), z: -46 * Pose.Bump(time, .48f, .58f));
        });
        return s.Bake(.3f, false);
    }

    // ---- The land ----

    const string Map = """
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        ~~~~~~~~~~fff~~~~~~~~~~~~~~~
        ~~~~~~~~fffffff~~~~~ff~~~~~~
        ~~~~~~~ffffffffffff,ffs~~~~~
        ~~~~~~ffffffffffffff,fs~~~~~
        ~~~~~fff,,fffffffff,,,,s~~~~
        ~~~~fff,..,,,,,,,,,,,,,s~~~~
        ~~~fff,..............,,s~~~~
        ~~~ff,...............,,ss~~~
        ~~~f,................,,s~~~~
        ~~~f,................,,s~~~~
        ~~~ff.................,,~~~~
        ~~~~f.................,s~~~~
        ~~~~,................,,s~~~~
        ~~~~,...............,,s~~r~~
        ~~~s,...............ss~~rr~~
        ~~~~s...............s~~~r~~~
        ~~~~s...............s~~~~~~~
        ~~~~~...............s~~~~~~~
        ~~~~s...............,s~~~~~~
        ~~~~~,................,~~~~~
        ~~~~~,,,,.............,s~~~~
        ~~~~~~s,,..,,,,,,,....,s~~~~
        ~~~~~~~~s,,,,s~~~~,...,s~~~~
        ~~~r~~~~~s,s~~~~~~~s,,s~~~~~
        ~~rr~~~~~~~~~~~r~~~~~~~~~~~~
        ~~~~~~~~~~~~~~rr~~~~~~~~~~~~
        ~~~~~~~~~~~~~~~~~~~~~~~~~~~~
        """;

    /// <summary>
    /// Landmarks, Animals and Plants hold names as plain strings: "mammoth_ribs", "pots_1" and
    /// "heron" must match Models, and "idle" the clip in Heron. What stands on an islet is tied to
    /// it only by numbers: (206, 176) carries the ribs, (203, 118) a palm, (98, 102) a stone and a
    /// birch, (150, 98) the pots and a reed. The ring of stones likewise shares its centre, (142,
    /// 211), with the first hill. Move one and the others have to follow.
    /// </summary>
    public static readonly Terrain Land = new(IslandLand.archeology, Map, 85, 90)
    {
        IsHedged = true,
        Climate = new()
        {
            Grass = Rgb(0xA6CF55), Sunny = Rgb(0xC6D662), Lush = Rgb(0x86BE55), Wood = Rgb(0x7FB04A), Dirt = Rgb(0xE8AE7C), Sand = Rgb(0xF9DFB4), WetSand = Rgb(0xDDB083),
            Blossoms = [Cream.High, Petal.High, Rgb(0xFFD27A)],
            Plants = new() { ["bush"] = ["reed_3"], ["fern"] = ["reed_2", "fern_2"], ["grass"] = ["reed_1", "grass_2"], ["tree"] = ["birch_2", "tree_1"], ["palm"] = ["reed_3"] },
        },
        Daylight = Rgb(0xFFF2DC), Paths = Trails.KettleHolm,
        Sites = [new(191, 4, 139)],
        Islets = [new(206, 176, 4.2f), new(203, 118, 3.4f), new(98, 102, 3.8f), new(150, 98, 3)],
        Hills = [new(142, 211, 13, 4), new(120, 206, 9, 3), new(156, 208, 11, 4), new(174, 208, 11, 3), new(107, 184, 7, 2.5f)],
        Stains =
        [
            (178, 141, 6, Rgb(0xE6C58A)), (163, 134, 7.5f, Rgb(0xD9986A)), (150, 130, 5, Rgb(0xDDAE76)), (140, 164, 9, Rgb(0xD8B585)), (164, 150, 4.5f, Rgb(0xDDAE76)),
            (176, 172, 4.5f, Rgb(0xDDAE76)), (122, 148, 4.5f, Rgb(0xDDAE76)), (126, 182, 5, Rgb(0xDDAE76)),
        ],
        Landmarks =
        [
            ("landing_pier_small", 192.5f, 138.5f, 0, 1), ("tent_1", 189.4f, 145, 20, 1), ("crate_1", 188.6f, 142.6f, 20, 1), ("barrel_1", 189.6f, 142, 0, 1), ("signpost_1", 188.2f, 134.6f, 40, 1.2f), ("campfire_1", 190.6f, 133.4f, 0, 1),
            ("mammoth_ribs", 205.5f, 176, 30, 1.25f), ("palm_1", 203.4f, 118.6f, 0, 1.1f), ("stone_3", 98, 102, 40, 2.2f), ("birch_2", 96.6f, 103.4f, 0, 1.2f), ("pots_1", 150, 98, 0, 1.4f), ("reed_3", 151.4f, 97, 0, 1.3f),
            .. Terrain.Ring("stone_2", 142, 211, 3.2f, 7, 1.6f),
        ],
        Animals =
        [
            new("heron", ["idle"], new(196.4f, -.1f, 152), 40, Scale: 1.25f), new("heron", ["idle"], new(202.6f, -.1f, 126.6f), 160, Scale: 1.15f), new("heron", ["idle"], new(109.5f, -.1f, 121), 200, Scale: 1.2f),
            Gull(194, 150, 4.5f, 6, 4), Gull(205, 176, 5, 6, -3), Gull(150, 99, 4.5f, 7, 3, 90), Duck(199, 142, 2), Duck(199, 142, 2, 2), Duck(199, 142, 2, 3.4f), Dolphin(212, 150, 5, 0),
            Butterfly(2, 188, 149, 1.6f, 5), Butterfly(1, 187.5f, 131.8f, 1.3f, -5),
        ],
    };
}
