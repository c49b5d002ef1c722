/*
 * Puts one accessory on a figure: a key in the table leads to an action that adds shapes to the
 * Shapes it is given. x points forward, y up and z sideways with the right side negative, so what
 * hangs on the back has negative x. Shapes go onto the joint that On chose last, so each piece
 * chooses one before it draws, itself or through Straps, Belt or Glasses. Positions are absolute
 * and fit the body that Tailor cuts clothes for.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Tailor;

namespace larkmoor.art.world;

/// <summary>What nobody needs, and makes a look one's own. On the back, around the neck or on the nose, above all else that is worn.</summary>
static class Extras
{
    /// <summary>
    /// The bool is true for a woman and only picks paints here; pieces that look alike on both
    /// discard it. With this index syntax a repeated key silently replaces the earlier entry.
    /// </summary>
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["no_extra"] = (_, _) => { },
        ["neckerchief"] = (s, female) =>
        {
            var cloth = female ? Sunny : Comb;
            s.On("torso");
            // Starts at .585 like Tailor.Collar and swells to .135, against a collar's usual .11,
            // so the cloth lies over a collar instead of vanishing in it.
            s.Lathe(cloth, new(0, .585f, 0), [new(.08f, 0), new(.135f, .005f), new(.12f, .05f), new(.08f, .055f)], .015f, sides: 12);
            s.Leaf(cloth.Lit(.94f), new(.12f, .6f, 0), new(.165f, .44f, 0), .16f, .02f);
            s.Ball(cloth.Lit(.9f), new(.135f, .595f, 0), .032f, 8);
        },
        ["round_glasses"] = (s, _) => Glasses(s, Brass, null),
        ["sun_glasses"] = (s, female) => Glasses(s, female ? Comb : Ink, Ink with { Shine = 1 }),
        ["winter_scarf"] = (s, female) =>
        {
            var (wool, stripe) = female ? (Lilac, Cloud) : (Moss, Sunny);
            s.On("torso");
            s.Lathe(wool, new(0, .575f, 0), [new(.08f, 0), new(.15f, .01f), new(.155f, .05f), new(.09f, .08f)], .025f, sides: 14);
            // The patches are .055 high but only .05 apart, so they overlap by .005 and leave no
            // gap between the colours.
            for (int i = 0; i < 4; i++) s.Box(i % 2 == 0 ? wool : stripe, new(.155f - i * .002f, .565f - i * .05f, -.075f), new(.045f, .055f, .085f), .014f);
            for (int i = -1; i < 2; i++) s.Tube(stripe, .009f, .007f, [new(.15f, .417f, -.075f + i * .026f), new(.15f, .385f, -.075f + i * .028f)], 4);
        },
        ["ear_flower"] = (s, _) =>
        {
            s.On("head");
            // Tailor.Flower builds its heart towards +x and -z. On the right ear that is outwards;
            // at the left one the heart would sink towards the head.
            Flower(s, Petal, new(.07f, .9f, -.205f), .065f);
            s.Leaf(Moss, new(.06f, .89f, -.2f), new(-.05f, .85f, -.255f), .06f, .02f);
        },
        ["backpack"] = (s, _) =>
        {
            Straps(s, Tan);
            s.Box(Comb, new(-.205f, .34f, 0), new(.14f, .24f, .25f), .05f, steps: 2);
            s.Box(Comb.Lit(1.12f), new(-.215f, .5f, 0), new(.16f, .075f, .27f), .035f);
            s.Box(Comb.Lit(.9f), new(-.275f, .36f, 0), new(.05f, .11f, .15f), .02f);
            s.Tube(Cloud, .045f, .045f, [new(-.2f, .61f, -.13f), new(-.2f, .61f, .13f)], 8);
        },
        ["harvest_basket"] = (s, _) =>
        {
            Straps(s, Felt);
            s.Lathe(Straw, new(-.22f, .32f, 0), [new(0, 0), new(.105f, 0), new(.135f, .2f), new(0, .2f)], .02f, sides: 12);
            // The hoops widen with the basket: at i = 1 its side has a radius of about .119 and
            // the hoop .13, so each stands out by about .011.
            for (int i = 0; i < 3; i++) s.Lathe(Straw.Lit(.86f), new(-.22f, .36f + i * .055f, 0), [new(.1f, 0), new(.122f + i * .008f, 0), new(.122f + i * .008f, .016f), new(.1f, .016f)], .004f, sides: 12);
            foreach (var (x, z, paint) in new[] { (-.19f, -.05f, Apple with { Sway = 0 }), (-.25f, .04f, Carrot), (-.19f, .06f, Sunny), (-.26f, -.05f, Bush with { Sway = 0 }) }) s.Ball(paint, new(x, .535f, z), .058f, 8);
        },
        ["butterfly"] = (s, _) =>
        {
            var friend = new Shapes();
            friend.Tube(Ink, .014f, .02f, [new(-.07f, 0, 0), new(.07f, .01f, 0)], 5);
            // Each wing is drawn twice. The ink one is wider by .014 but half as thick, so the red
            // one covers its middle on both faces and leaves only a dark rim.
            foreach (int side in new[] { -1, 1 })
                foreach (var (rim, thick, paint) in new[] { (.014f, .006f, Ink), (0, .012f, RoofRed) })
                {
                    friend.Ball(paint, new(.045f, .035f, side * .08f), new Vector3(.06f + rim, thick, .075f + rim), new(side * -24, side * -30, 0), 8);
                    friend.Ball(paint, new(-.05f, .025f, side * .06f), new Vector3(.04f + rim, thick, .05f + rim), new(side * -24, side * 30, 0), 8);
                }
            s.On("torso"); // beside the cheek, with its back to who looks from the front or the side
            // Turned and tilted as one piece, which is why it was built around the origin in its
            // own Shapes.
            s.Add(friend, new(0, .635f, -.25f), -108, tilt: 46);
        },
        ["tool_belt"] = (s, _) =>
        {
            Belt(s, Tan, Brass);
            Band(s, Tan.Lit(.9f), .318f, .3f, .365f, .035f);
            foreach (int side in new[] { -1, 1 }) s.Box(Felt, new(.07f, .235f, side * .185f), new(.085f, .1f, .04f), .015f);
            s.Tube(Plank, .014f, .014f, [new(.06f, .26f, -.195f), new(.06f, .38f, -.2f)], 5);
            s.Box(Metal, new(.06f, .375f, -.2f), new(.075f, .03f, .03f), .01f);
            s.Leaf(Moss, new(.08f, .32f, .195f), new(.1f, .41f, .2f), .05f, .01f);
        },
        ["fiddle"] = (s, _) =>
        {
            Straps(s, Ink);
            s.Ball(Brown with { Shine = .8f }, new(-.18f, .37f, .02f), new Vector3(.035f, .1f, .1f));
            s.Ball(Brown with { Shine = .8f }, new(-.18f, .5f, -.03f), new Vector3(.035f, .08f, .08f));
            s.Tube(Ink, .016f, .016f, [new(-.2f, .5f, -.03f), new(-.19f, .73f, -.13f)], 5);
            s.Ball(Brown, new(-.19f, .75f, -.14f), .03f, 8);
            // The fiddle's face looks backwards: its body ends at x -.215, so strings that start
            // at -.22 lie just outside it.
            s.Tube(Cloud, .006f, .006f, [new(-.22f, .36f, .02f), new(-.212f, .7f, -.115f)], 4);
        },
        ["bee_wings"] = (s, _) =>
        {
            s.On("torso");
            foreach (int side in new[] { -1, 1 })
            {
                // To mirror a wing across z, its turn about x changes sign with the side, while
                // the 12 about z stays the same for both.
                s.Ball(Cloud with { Shine = .9f }, new(-.19f, .6f, side * .17f), new Vector3(.014f, .15f, .1f), new(side * 42, 0, 12));
                s.Ball(Glass.Mix(Cloud, .7f), new(-.185f, .43f, side * .13f), new Vector3(.014f, .095f, .07f), new(side * 74, 0, 12));
            }
            s.Ball(Gold, new(-.16f, .52f, 0), .034f, 8);
        },
        ["medal"] = (s, _) =>
        {
            s.On("torso");
            foreach (int side in new[] { -1, 1 }) s.Tube(side < 0 ? Comb : Cornflower, .018f, .018f, [new(.07f, .61f, side * .085f), new(.15f, .5f, side * .015f)], 5);
            s.Ball(Gold with { Shine = 1 }, new(.168f, .465f, 0), new Vector3(.022f, .055f, .055f), default, 12);
            s.Ball(Comb with { Shine = 1 }, new(.186f, .465f, 0), new Vector3(.012f, .025f, .025f), default, 8);
        },
    };

    static void Glasses(Shapes s, Paint frame, Paint? lenses)
    {
        s.On("head");
        foreach (int side in new[] { -1, 1 })
        {
            var eye = new Vector3(.2f, .81f, side * .082f);
            s.Tube(frame, .011f, .011f, Ring(eye, .062f), 5);
            // Null lenses leave the frame empty, as the round glasses have it.
            if (lenses is { } dark) s.Ball(dark, eye, new Vector3(.012f, .062f, .06f), default, 12);
            s.Tube(frame, .01f, .01f, [eye + new Vector3(0, .01f, side * .06f), new(.12f, .83f, side * .2f), new(0, .83f, side * .205f)], 5);
        }
        s.Tube(frame, .01f, .01f, [new(.2f, .82f, -.026f), new(.208f, .828f, 0), new(.2f, .82f, .026f)], 5);
    }

    static void Straps(Shapes s, Paint leather)
    {
        s.On("torso");
        // Runs from the back over the shoulder, down the chest and under the arm. A plain shirt
        // ends at x .13, so a strap of radius .02 at .15 just rests on it.
        foreach (int side in new[] { -1, 1 }) s.Tube(leather, .02f, .02f, [new(-.15f, .56f, side * .1f), new(0, .635f, side * .11f), new(.15f, .54f, side * .12f), new(.155f, .42f, side * .14f), new(-.1f, .37f, side * .185f)], 5);
    }
}
