/*
 * Builds small decorative models from coloured primitives such as balls, tubes, boxes and lathed
 * profiles. Models pairs a path with a delegate for each of them, so no geometry exists until a
 * caller invokes the delegate. Each builder starts from a fresh Shapes, adds pieces in model
 * coordinates and returns the result of Bake. The flag and the little lamp also put pieces into a
 * named part, which an idle clip then moves by that name. The builders share just two read-only
 * fields, Sands and Clear, so they can run in any order.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>What one can have only at its time, or once something else is there.</summary>
static class Occasions
{
    /// <summary>
    /// SandShelf reads this by jar number, 0 to 10, so a shorter list would throw and a twelfth
    /// entry would not be shown. The order is the order on the shelves, from the lowest up. Bush
    /// has its Sway of .6 cleared, because sand in a jar must not move in the wind.
    /// </summary>
    static readonly Paint[] Sands = [Sand, Peach, Caramel, Cream, Rose, Straw, Cornflower, Violet, Gold, Stone, Bush with { Sway = 0 }];
    /// <summary>
    /// A Paint holds no transparency, so this is merely a very pale colour with a high gloss.
    /// </summary>
    static readonly Paint Clear = Of(0xBFE4F4, 0xF0FBFF, .9f);

    /// <summary>
    /// The spread names follow one pattern, so "little_lamp" becomes
    /// "decor/little_lamp/little_lamp_1". The pile lives under "buildings" and has no "_1", which
    /// is why it is listed apart with its full path.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. new (string Name, Func<Shapes> Make)[]
        {
            ("first_year_flag", () => Flagpole(true)), ("bare_pole", () => Flagpole(false)), ("settled_suitcase", SettledSuitcase), ("little_lamp", LittleLamp),
            ("roped_hole", RopedHole), ("lamp_ladder", LampLadder), ("used_sunset", UsedSunset), ("sand_shelf", SandShelf),
        }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make)),
        ("buildings/fair_pile/fair_pile", FairPile),
    ];

    /// <summary>
    /// Both variants share the stones, the pole and the knob. Without a flag the method returns
    /// early, with a loose cord and no part or clip.
    /// </summary>
    static Shapes Flagpole(bool hasFlag)
    {
        var s = new Shapes();
        // The remainder makes the stones .94, .97 and 1.00 as bright and then starts over, so
        // neighbours differ.
        for (int i = 0; i < 6; i++) s.Ball(Stone.Lit(.94f + i % 3 * .03f), Around(i, 6) * .2f + new Vector3(0, .02f, 0), new Vector3(.12f, .1f, .12f), new(0, i * 60, 0), 8);
        s.Tube(Cream, .045f, .03f, [new(0, -.03f, 0), new(0, 1.75f, 0)], 8);
        s.Ball(Gold, new(0, 1.8f, 0), .07f);
        if (!hasFlag)
        {
            // This cord ends at (.04, .5, 0), where the next tube begins. Move both points
            // together or the knot comes off.
            s.Tube(Straw, .014f, .014f, [new(.03f, 1.68f, 0), new(.09f, 1.1f, 0), new(.04f, .5f, 0)], 4);
            s.Tube(Straw, .02f, .02f, [new(.04f, .5f, 0), new(.1f, .42f, .05f), new(.04f, .38f, -.03f)], 4);
            return s.Bake(.3f);
        }
        // Pieces added from here on belong to "flag". The point given lies on the pole's axis,
        // with x and z at 0.
        s.Part("flag", new(0, 1.4f, 0));
        // Bush would bring its own Sway of .6, and the wind would then pull that stripe away from
        // the other two, which have none.
        Paint[] stripes = [Comb, Cream, Bush with { Sway = 0 }];
        for (int i = 0; i < 3; i++)
            for (int wave = 0; wave < 5; wave++)
                s.Box(stripes[i], new(MathF.Sin(wave * 1.3f) * .05f, 1.52f - i * .16f, .12f + wave * .17f), new(.035f, .165f, .19f), .012f, new(0, MathF.Cos(wave * 1.3f) * 20, 0));
        s.Lathe(Gold, new(.09f, 1.44f, .4f), [new(0, 0), new(.13f, 0), new(.13f, .02f), new(0, .02f)], .01f, new(0, 0, -90), 12); // a bun, or the sun
        // Ends the flag part, so the golden disc above still swings with the cloth.
        s.On("body");
        s.Clip("idle", 3, (pose, time) => pose.Turn("flag", y: 9 * Pose.Wave(time), x: 3 * Pose.Wave(time, 2, .3f)));
        return s.Bake(.3f);
    }

    /// <summary>It has unpacked.</summary>
    static Shapes SettledSuitcase()
    {
        var s = new Shapes();
        s.Box(BarnRed, new(0, -.02f, 0), new(.5f, .3f, .78f), .06f);
        // The straps are .03 wider and .01 higher than the case, so they stand out from its faces
        // instead of coinciding with them.
        foreach (float z in new[] { -.24f, .24f }) s.Box(Tan, new(0, -.025f, z), new(.53f, .31f, .07f), .015f);
        s.Box(BarnRed.Lit(.92f), new(-.3f, .2f, 0), new(.12f, .5f, .78f), .05f, new(0, 0, 14));
        // The lining has the same tilt of 14 as the lid behind it. Change both angles together.
        s.Box(Petal, new(-.23f, .25f, 0), new(.05f, .38f, .64f), .02f, new(0, 0, 14));
        s.Box(Soil, new(0, .24f, 0), new(.42f, .07f, .68f), .03f);
        for (int i = 0; i < 6; i++)
        {
            // Two columns and three rows: i % 2 gives x of -.1 or .1, and the whole-number
            // division i / 2 gives z of -.22, 0 or .22. For i = 5 that is x .1, z .22.
            var at = new Vector3((i % 2 - .5f) * .2f, .28f, (i / 2 - 1) * .22f);
            s.Tube(Stalk, .018f, .014f, [at, at + new Vector3(.01f, .2f + i % 3 * .06f, 0)], 4);
            // Height and colour both follow i % 3, so gold is the shortest and violet the tallest.
            // The three paints do not sway by themselves, hence the Sway set here.
            s.Ball(((Paint[])[Gold, Petal, Violet])[i % 3] with { Sway = 1 }, at + new Vector3(.01f, .24f + i % 3 * .06f, 0), new Vector3(.075f, .06f, .075f), default, 8);
            s.Leaf(Meadow, at, at + Around(i, 6) * .17f + new Vector3(0, .08f, 0), .08f, .04f, 2);
        }
        s.Box(Cream, new(.27f, .08f, 0), new(.02f, .1f, .14f), .01f);
        return s.Bake(.4f);
    }

    /// <summary>The great lamp's grandchild.</summary>
    static Shapes LittleLamp()
    {
        var s = new Shapes();
        for (int i = 0; i < 7; i++) s.Ball(Stone.Lit(.93f + i % 3 * .04f), Around(i, 7) * .3f + new Vector3(0, .02f, 0), new Vector3(.14f, .1f, .13f), new(0, i * 51, 0), 8);
        // The upper radius of a ring is the lower radius of the next: .27, .24, .21, .18, .15.
        // Rings are .21 high at steps of .2, so no seam opens.
        for (int i = 0; i < 4; i++) s.Cylinder(i % 2 == 0 ? Cream : Cornflower, new(0, .02f + i * .2f, 0), .27f - i * .03f, .21f, .012f, .27f - (i + 1) * .03f, sides: 14);
        s.Box(Plank, new(.235f, .04f, 0), new(.06f, .22f, .14f), .03f);
        s.Cylinder(Stone, new(0, .82f, 0), .22f, .05f, .015f, sides: 14);
        for (int i = 0; i < 6; i++) s.Tube(Ink, .012f, .012f, [Around(i, 6) * .14f + new Vector3(0, .86f, 0), Around(i, 6) * .14f + new Vector3(0, 1.08f, 0)], 4);
        // The light alone goes into this part, and the roof follows after the return to "body" so
        // that it does not pulse along. A scale of 1.3 takes the ball from .11 to .143, about
        // where the bars stand (.14), so a stronger pulse would push through them.
        s.Part("light", new(0, .97f, 0));
        s.Ball(Gold with { Shine = 1 }, new(0, .97f, 0), .11f);
        s.On("body");
        s.Lathe(Cornflower, new(0, 1.07f, 0), [new(0, 0), new(.19f, 0), new(.13f, .1f), new(0, .17f)], .02f, sides: 12);
        s.Ball(Gold, new(0, 1.26f, 0), .035f);
        s.Clip("idle", 4, (pose, time) => pose.Scale("light", 1 + .3f * Pose.Bump(time, .1f, .5f)));
        return s.Bake(.4f);
    }

    /// <summary>Whoever wants to look in has to bend over the rope.</summary>
    static Shapes RopedHole()
    {
        var s = new Shapes();
        s.Lathe(Dirt, new(0, -.03f, 0), [new(.2f, .04f), new(.42f, 0), new(.36f, .11f), new(.24f, .1f)], .03f, sides: 14);
        // Nothing is cut out: a disc of darkened soil inside the raised rim gives the look of
        // depth.
        s.Cylinder(Soil.Lit(.6f), new(0, -.02f, 0), .32f, .06f, .01f, sides: 14);
        for (int i = 0; i < 4; i++)
        {
            var at = Around(i + .5f, 4) * .6f;
            // The same formula as for this post, one step further, so a rope ends exactly at the
            // post that follows.
            var next = Around(i + 1.5f, 4) * .6f;
            s.Tube(i % 2 == 0 ? Comb : Cream, .035f, .03f, [at - new Vector3(0, .03f, 0), at + new Vector3(0, .46f, 0)], 6);
            s.Ball(Gold, at + new Vector3(0, .48f, 0), .045f, 8);
            // The middle point hangs .1 below the ends. Skipping the last post leaves one side
            // open.
            if (i != 3) s.Tube(Straw, .018f, .018f, [at + new Vector3(0, .4f, 0), (at + next) / 2 + new Vector3(0, .3f, 0), next + new Vector3(0, .4f, 0)], 5);
        }
        s.Tube(Metal, .02f, .02f, [new(.04f, .02f, -.05f), new(-.12f, .62f, -.16f)], 5); // a spoon as long as an arm
        s.Ball(Metal, new(-.14f, .7f, -.175f), new Vector3(.03f, .11f, .075f), new(0, 0, 14), 8);
        s.Ball(Cream, new(.3f, .14f, .1f), new Vector3(.1f, .07f, .1f), default, 8);
        return s.Bake(.3f);
    }

    static Shapes LampLadder()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(Plank, .035f, .03f, [new(.34f, -.03f, side * .2f), new(0, 1.3f, side * .12f)], 6);
            s.Tube(Plank.Lit(.88f), .03f, .026f, [new(-.34f, -.03f, side * .2f), new(0, 1.28f, side * .12f)], 6);
        }
        // The rungs follow the front legs by numbers of their own: from x .28 at height .2 to x
        // .052 at height 1.08, growing narrower on the way. If the legs move, these have to be
        // worked out again.
        for (int i = 0; i < 5; i++) s.Tube(Plank.Lit(1.05f), .025f, .025f, [new(.28f - i * .057f, .2f + i * .22f, -.19f + i * .013f), new(.28f - i * .057f, .2f + i * .22f, .19f - i * .013f)], 5);
        s.Box(Comb, new(0, 1.27f, 0), new(.2f, .05f, .34f), .015f);
        s.Lathe(Metal, new(0, 1.32f, .04f), [new(0, 0), new(.08f, 0), new(.05f, .1f), new(.02f, .14f), new(0, .14f)], .01f, sides: 10); // the oil
        s.Tube(Metal, .012f, .008f, [new(.06f, 1.36f, .04f), new(.17f, 1.46f, .04f)], 4);
        s.Ball(Cream with { Sway = 1 }, new(.1f, 1.62f, -.16f), new Vector3(.05f, .02f, .07f), new(20, 0, 30), 6); // moths
        s.Ball(Cream with { Sway = 1 }, new(-.12f, 1.5f, .2f), new Vector3(.04f, .02f, .06f), new(-20, 40, 0), 6);
        return s.Bake(.3f);
    }

    /// <summary>Free of duty.</summary>
    static Shapes UsedSunset()
    {
        var s = new Shapes();
        s.Cylinder(Plank, new(0, -.03f, 0), .42f, .14f, .03f, sides: 16);
        Paint[] sky = [Of(0x3E4AA0, 0x6A5CC0, .9f), Of(0x9A4FC0, 0xD070C8, .9f), Of(0xE8608A, 0xFF8A7A, .9f), Of(0xF58A3C, 0xFFB84A, .9f), Of(0xFFC94A, 0xFFE88A, .9f)];
        float[] wide = [.3f, .36f, .37f, .35f, .27f];
        // Reads sky and wide side by side from the bottom up, so both need five entries. A band
        // closes at the radius where the next one opens. The last has no successor, and wide[i +
        // 1] would run past the end, so it takes .22, the radius of the neck.
        for (int i = 0; i < 5; i++) s.Cylinder(sky[i], new(0, .1f + i * .17f, 0), wide[i], .175f, .01f, i == 4 ? .22f : wide[i + 1], sides: 18);
        // The bottle is about .36 wide in radius at this height and the centre lies at .3, so a
        // shallow cap shows outside.
        s.Ball(Gold with { Shine = 1 }, new(.3f, .52f, 0), new Vector3(.1f, .15f, .15f), default, 14);
        for (int i = 0; i < 3; i++) s.Box(sky[1], new(.385f, .39f + i * .05f, 0), new(.02f, .016f, .34f - i * .07f), .006f);
        s.Cylinder(Clear, new(0, .95f, 0), .22f, .08f, .02f, sides: 16);
        s.Cylinder(Tan, new(0, 1.01f, 0), .2f, .13f, .03f, sides: 14);
        s.Box(Cream, new(.44f, .02f, 0), new(.03f, .1f, .26f), .012f);
        s.Ball(Comb, new(.46f, .07f, .06f), new Vector3(.012f, .03f, .03f), default, 8); // Mr Quill's stamp
        return s.Bake(.5f);
    }

    /// <summary>Eleven kinds, and none of them from here.</summary>
    static Shapes SandShelf()
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 }) s.Box(Plank, new(0, -.03f, side * .46f), new(.3f, 1.3f, .06f), .02f);
        s.Box(Plank.Lit(.75f), new(-.13f, 0, 0), new(.04f, 1.24f, .9f), .01f);
        // A board's upper face lies at .09 + shelf * .4, which is where the jars below begin. The
        // step of .4 appears in both places.
        for (int shelf = 0; shelf < 3; shelf++) s.Box(Plank.Lit(1.05f), new(0, .04f + shelf * .4f, 0), new(.3f, .05f, .9f), .012f);
        s.Gable(RoofBlue, new(0, 1.24f, 0), [new(-.56f, 0), new(0, .2f), new(.56f, 0)], .36f, .03f);
        for (int i = 0; i < 11; i++)
        {
            int shelf = i / 4, place = i % 4;
            // Whole-number division puts four jars on each of the lower shelves and three on the
            // top one. Four are centred on 1.5, giving z from -.315 to .315; three are centred on
            // 1 and spaced wider, at -.27, 0 and .27.
            float z = shelf == 2 ? (place - 1) * .27f : (place - 1.5f) * .21f;
            s.Cylinder(Sands[i], new(.03f, .09f + shelf * .4f, z), .085f, .17f, .015f, sides: 10);
            s.Cylinder(Clear, new(.03f, .255f + shelf * .4f, z), .085f, .04f, .01f, .06f, sides: 10);
            s.Cylinder(Tan, new(.03f, .29f + shelf * .4f, z), .05f, .045f, .01f, sides: 8);
        }
        return s.Bake(.4f);
    }

    /// <summary>Boxes that nobody has opened yet, and those who sit on them.</summary>
    static Shapes FairPile()
    {
        var s = new Shapes();
        s.Add(Buildings.Crate(), new(-.12f, 0, -.26f), 8, .95f);
        s.Add(Buildings.Crate(), new(.1f, 0, .3f), -12, .9f);
        // Raised by .36 to rest across the two lower crates, with a turn of its own so that the
        // edges do not line up.
        s.Add(Buildings.Crate(), new(-.06f, .36f, 0), 24, .85f);
        s.Ball(Straw, new(.2f, .35f, .32f), new Vector3(.19f, .06f, .19f), default, 10);
        foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(.24f, .41f, .32f + side * .07f), new Vector3(.06f, .08f, .06f), default, 8);
        // From here to the eyes one bird is put together, looking along +x. Its pieces have
        // absolute positions, so they must be moved together, and with the crate beneath.
        s.Ball(Cream, new(-.04f, .84f, 0), new Vector3(.2f, .17f, .15f), default, 14);
        s.Ball(Cream, new(.12f, 1.02f, 0), .1f, 12);
        s.Ball(Cream.Lit(.95f), new(-.22f, .93f, 0), new Vector3(.1f, .12f, .06f), new(0, 0, 40), 8);
        for (int i = 0; i < 3; i++) s.Ball(Comb, new(.06f + i * .05f, 1.12f, 0), .035f, 6);
        s.Ball(Beak, new(.23f, 1.01f, 0), new Vector3(.05f, .022f, .028f), default, 6);
        foreach (int side in new[] { -1, 1 }) s.Ball(Eye, new(.2f, 1.05f, side * .05f), .016f, 6);
        for (int i = 0; i < 4; i++) s.Box(((Paint[])[Comb, Gold, Cornflower, Petal])[i], new(.28f, .2f - i % 2 * .03f, -.48f + i * .13f), new(.015f, .1f, .09f), .008f, new(0, 0, 6)); // flags that look out
        return s.Bake(.4f);
    }
}
