/*
 * Builds four costumes as shapes hung on the joints of a body. Models pairs a path with a function
 * that calls Worn, which takes the body, lets one costume method add its pieces and then adds the
 * moves and bakes. The costume methods begin with Coat and go on to the head. On sets the joint
 * for whatever is added after it, so the order of calls decides what a piece follows.
 */
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>What people from far away wear over everything else. Like tools, costumes hang on the joints of whoever puts them on.</summary>
static class Seafarers
{
    /// <summary>
    /// The lambdas put off the work: listing the models builds no shapes, and a costume is made
    /// when its Make is called.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("avatar/tools/costume_lantern", () => Worn(Lantern)),
        ("avatar/tools/costume_belmare", () => Worn(Belmare)),
        ("avatar/tools/costume_skerry", () => Worn(Skerry)),
        ("avatar/tools/costume_pirate", () => Worn(Pirate)),
    ];

    /// <summary>
    /// The costume has to come between Body and WithMoves, since it looks for the joints "torso",
    /// "head", "arm_l" and "arm_r" by name and its pieces must be there before baking.
    /// </summary>
    static Shapes Worn(Action<Shapes> costume)
    {
        var s = PeopleMoves.Body();
        costume(s);
        return s.WithMoves().Bake(.2f, false);
    }

    /// <summary>From the neck to below the belt, with sleeves.</summary>
    static void Coat(Shapes s, Paint cloth, Paint trim, float down = .2f)
    {
        s.On("torso");
        // Raising down lifts the hem but not the neck, because the upper two rings take the
        // difference off again: with .2 the top is at .2 + .42 = .62, with .23 at .23 + .39 = .62.
        s.Lathe(cloth, new(0, down, 0), [new(.14f, 0), new(.225f, .01f), new(.2f, .18f), new(.185f, .36f - (down - .2f)), new(.09f, .42f - (down - .2f))], .04f, sides: 16);
        s.Lathe(trim, new(0, down, 0), [new(.2f, 0), new(.235f, 0), new(.232f, .045f), new(.2f, .05f)], .012f, sides: 16);
        foreach (int side in new[] { -1, 1 })
        {
            s.On(side < 0 ? "arm_r" : "arm_l");
            s.Tube(cloth.Lit(1.05f), .076f, .085f, [new(0, .57f, side * .165f), new(.01f, .43f, side * .197f)]);
            // The cuff begins at .435, a little above the sleeve's end at .43, and is wider than
            // it, so it covers the open edge.
            s.Tube(trim, .088f, .088f, [new(.01f, .435f, side * .196f), new(.012f, .41f, side * .2f)]);
        }
        // Back to the torso, or whatever a costume adds next would hang on "arm_l", the last joint
        // of the loop.
        s.On("torso");
    }

    static void Lantern(Shapes s)
    {
        Paint silk = Of(0x1F6E78, 0x4DB6A8, .35f), lacquer = Of(0x9E1B3C, 0xE0474A, .5f);
        Coat(s, silk, Gold);
        s.Lathe(lacquer, new(0, .36f, 0), [new(.17f, 0), new(.205f, .01f), new(.203f, .085f), new(.17f, .09f)], .015f, sides: 16);
        // Each band starts on its own side and ends .015 past the middle, so the two cross on the
        // chest.
        foreach (int side in new[] { -1, 1 }) s.Tube(Cream, .024f, .024f, [new(.1f, .61f, side * .075f), new(.185f, .47f, side * -.015f)], 6);
        s.On("head");
        s.Lathe(Straw, new(-.01f, .93f, 0), [new(.2f, .02f), new(.38f, -.03f), new(.38f, -.005f), new(.23f, .12f), new(.06f, .24f), new(0, .25f)], .02f, new(0, 0, 4), 20);
        s.Ball(lacquer, new(-.02f, 1.18f, 0), .045f, 8);
    }

    static void Belmare(Shapes s)
    {
        Coat(s, Cornflower, Gold);
        // Each button sits .004 further in than the one below, as the coat narrows upwards: .21,
        // .206, .202.
        for (int i = 0; i < 3; i++) s.Ball(Gold with { Shine = 1 }, new(.21f - i * .004f, .3f + i * .09f, 0), .022f, 8);
        for (int i = -2; i < 3; i++) s.Ball(Cream, new(.135f - MathF.Abs(i) * .028f, .595f, i * .055f), new Vector3(.045f, .04f, .045f));
        s.On("head");
        // A hat that has opinions, and a feather that underlines them.
        s.Lathe(Violet, new(-.03f, .95f, 0), [new(.1f, -.01f), new(.32f, .015f), new(.35f, .07f), new(.24f, .09f), new(.19f, .16f), new(0, .19f)], .025f, new(-9, 0, 7), 18);
        s.Leaf(Petal, new(.02f, 1.06f, -.17f), new(-.36f, 1.3f, -.22f), .16f, .09f);
        s.Ball(Gold with { Shine = 1 }, new(.07f, 1.05f, -.2f), .035f, 8);
    }

    static void Skerry(Shapes s)
    {
        Paint wool = Of(0xD9CDBE, 0xFFF8EA, .08f), sea = Of(0x146D84, 0x35A9AE, .1f);
        Coat(s, wool, sea, .23f);
        for (int i = 0; i < 2; i++) s.Lathe(sea, new(0, .38f + i * .08f, 0), [new(.17f, 0), new(.206f - i * .006f, .004f), new(.204f - i * .006f, .036f), new(.17f, .04f)], .008f, sides: 16);
        s.Lathe(wool.Lit(.97f), new(0, .575f, 0), [new(.06f, 0), new(.125f, .005f), new(.12f, .07f), new(.06f, .08f)], .025f, sides: 14);
        s.On("head");
        s.Ball(sea, new(-.03f, .96f, 0), new Vector3(.205f, .16f, .22f), default, 16);
        s.Lathe(wool, new(-.03f, .915f, 0), [new(.19f, 0), new(.238f, .02f), new(.235f, .07f), new(.19f, .08f)], .02f, new(0, 0, 4), 18);
        s.Ball(Of(0xD9701C, 0xFFC24A, .7f), new(-.04f, 1.14f, 0), .06f);
    }

    static void Pirate(Shapes s)
    {
        Paint cloth = Of(0x4B2E5E, 0x83588F, .2f);
        Coat(s, cloth, Gold);
        // A napkin, for one never knows.
        s.Block(Cream, new(.2f, .42f, 0), [new(.16f, .12f), new(.16f, -.12f), new(-.12f, 0)], .02f, .008f, new(0, 0, -84));
        s.On("head");
        // Turned up before and behind, with a tip over each ear.
        s.Ball(cloth.Lit(.8f), new(-.03f, .95f, 0), new Vector3(.19f, .12f, .2f), default, 14);
        // The two brims lean 6 degrees from upright, away from each other; the sign of x tells
        // front from back.
        foreach (float x in new[] { .06f, -.19f })
            s.Block(cloth.Lit(.85f), new(x, .95f, 0), [new(.03f, -.36f), new(-.06f, -.33f), new(-.17f, -.19f), new(-.22f, 0), new(-.17f, .19f), new(-.06f, .33f), new(.03f, .36f)], .07f, .025f, new(0, 0, x > 0 ? -84 : -96));
        // With the next tube this makes a cross: both pass z = 0 halfway, at a height of 1.105,
        // just behind the gold ball.
        s.Tube(Cream, .014f, .014f, [new(.135f, 1.03f, -.07f), new(.12f, 1.18f, .07f)], 5);
        s.Tube(Cream, .014f, .014f, [new(.135f, 1.03f, .07f), new(.12f, 1.18f, -.07f)], 5);
        s.Ball(Gold, new(.145f, 1.1f, 0), new Vector3(.02f, .04f, .055f), default, 8);
        s.Ball(Ink, new(.178f, .81f, .08f), new Vector3(.016f, .06f, .055f), default, 10);
        s.Tube(Ink, .009f, .009f, [new(.17f, .84f, .06f), new(.13f, .9f, -.14f)], 4);
    }
}
