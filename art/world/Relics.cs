/*
 * Builds five restored relics and the roofed workbench, and lists them with their paths in Models.
 * Each relic starts from Plinth, which returns an unbaked stone, adds its own pieces and bakes the
 * whole at the end. What moves is built between Part, which names it and sets the point it turns
 * about, and On("body"); a Clip then turns it by that same name, so the two names have to agree.
 * The angles in the clips are written for a time that runs from 0 to 1.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>Old things that were put together again, each on a stone of its own, and the bench at which it is done.</summary>
static class Relics
{
    /// <summary>
    /// A copy with more shine; the Gold that other models use stays as it is.
    /// </summary>
    static readonly Paint OldGold = Gold with { Shine = 1 };
    static readonly Paint Patina = Of(0x3E8C7A, 0x8ED0B4, .5f);

    /// <summary>
    /// The list is put together at once, but the shapes are made only when their functions are
    /// called. Each name in the inner table serves as folder and file, so "long_spoon" becomes
    /// decor/long_spoon/long_spoon_1.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. new (string Name, Func<Shapes> Make)[]
        {
            ("supper_bell", Bell), ("long_spoon", Spoon), ("old_weathercock", Weathercock), ("ships_compass", Compass), ("mammoth_ring", Ring),
        }.Select(model => ($"decor/{model.Name}/{model.Name}_1", model.Make)),
        ("factories/farmhouse_factory/farmhouse_factory", Bench),
    ];

    /// <summary>A low stone with moss at its foot.</summary>
    static Shapes Plinth(float radius = .42f, float high = .16f)
    {
        var s = new Shapes();
        // The stone is sunk by .02, so its top lies at high - .02, which is .14 by default. What
        // stands on it starts a little lower, at .1 or .12, and leaves no gap.
        s.Lathe(Stone, new(0, -.02f, 0), [new(0, 0), new(radius + .06f, 0), new(radius + .04f, .07f), new(radius - .02f, high), new(0, high)], .04f, sides: 14);
        for (int i = 0; i < 5; i++) s.Ball(Bush with { Sway = 0 }, Around(i, 5) * (radius + .03f) + new Vector3(0, .02f, 0), new Vector3(.09f, .05f, .08f), new(0, i * 72, 0), 7);
        return s;
    }

    /// <summary>It called everybody to the first supper.</summary>
    static Shapes Bell()
    {
        // The posts stand .48 from the middle, so the stone has to be wider than usual to carry
        // them.
        var s = Plinth(.5f);
        foreach (int side in new[] { -1, 1 })
        {
            // Two posts at each end lean together and meet at x = 0, just where the beam lies on
            // them.
            s.Tube(Plank, .06f, .05f, [new(.2f, .1f, side * .44f), new(0, 1.28f, side * .38f)], 8);
            s.Tube(Plank, .06f, .05f, [new(-.2f, .1f, side * .44f), new(0, 1.28f, side * .38f)], 8);
        }
        s.Tube(Bark, .065f, .065f, [new(0, 1.27f, -.5f), new(0, 1.27f, .5f)], 8);
        // The turning point is in the lower part of the beam, so the bell swings from where it
        // hangs. Band, clapper and rope are added before On and swing with it.
        s.Part("bell", new(0, 1.22f, 0));
        s.Lathe(OldGold, new(0, .52f, 0), [new(.05f, .08f), new(.34f, 0), new(.36f, .05f), new(.27f, .2f), new(.2f, .46f), new(.13f, .6f), new(0, .64f)], .03f, sides: 18);
        s.Lathe(Patina, new(0, .6f, 0), [new(.28f, 0), new(.335f, 0), new(.3f, .07f), new(.25f, .07f)], .012f, sides: 18);
        s.Ball(Ink, new(0, .53f, 0), .08f, 10);
        s.Tube(Straw, .018f, .018f, [new(0, .5f, 0), new(.02f, .26f, .02f)], 6);
        s.On("body");
        // Three full swings that die away: about 20 degrees at a time of 1/12, -16.5 at 1/4 and 0
        // at the end, so the bell comes to rest without a jump.
        s.Clip("click", 1.6f, (pose, time) => pose.Turn("bell", x: 22 * MathF.Sin(time * 6 * MathF.PI) * (1 - time)));
        return s.Bake(.5f);
    }

    /// <summary>As long as an arm, and for a very large soup.</summary>
    static Shapes Spoon()
    {
        var s = Plinth(.34f);
        s.Tube(Plank, .05f, .035f, [new(-.05f, .12f, 0), new(0, .7f, .02f), new(.07f, 1.25f, 0)], 9);
        s.Ball(Plank, new(.1f, 1.45f, 0), new Vector3(.08f, .27f, .19f), new(0, 0, -8), 14);
        // The darker ball is smaller but sits further towards +x, where it comes out .02 beyond
        // the wood and looks like the hollow of the spoon. Both have the same tilt and have to
        // keep it.
        s.Ball(Bark, new(.155f, 1.45f, 0), new Vector3(.045f, .21f, .135f), new(0, 0, -8), 12);
        // Three rings mend the handle, at .42, .57 and .72. Each is moved by .02 in x, as the
        // handle leans.
        for (int i = 0; i < 3; i++) s.Lathe(i == 1 ? OldGold : Patina, new(-.02f + i * .02f, .42f + i * .15f, .01f), [new(.04f, 0), new(.065f, 0), new(.06f, .05f), new(.04f, .05f)], .01f, sides: 10);
        return s.Bake(.4f);
    }

    /// <summary>He knows the wind, and looks the other way.</summary>
    static Shapes Weathercock()
    {
        var s = Plinth(.34f);
        s.Tube(Ink, .035f, .025f, [new(0, .12f, 0), new(0, 1.02f, 0)], 8);
        // One rod along x and one along z; the four balls below sit on their ends.
        foreach (var (x, z) in new[] { (.3f, 0f), (0f, .3f) }) s.Tube(Metal, .014f, .014f, [new(-x, .78f, -z), new(x, .78f, z)], 6);
        foreach (int i in new[] { 0, 1, 2, 3 }) s.Ball(OldGold, Around(i, 4) * .31f + new Vector3(0, .78f, 0), .035f, 7);
        // Turns about the top of the pole. Pole, rods and balls were added before this and stand
        // still.
        s.Part("cock", new(0, 1.02f, 0));
        s.Ball(OldGold, new(0, 1.22f, 0), new Vector3(.22f, .16f, .07f), new(0, 0, 12), 12);
        s.Ball(OldGold, new(.19f, 1.4f, 0), new Vector3(.08f, .11f, .055f), default, 10);
        s.Ball(Comb, new(.2f, 1.52f, 0), new Vector3(.08f, .045f, .025f), default, 8);
        s.Ball(Comb, new(.25f, 1.33f, 0), new Vector3(.025f, .045f, .02f), default, 7);
        s.Ball(Carrot, new(.29f, 1.41f, 0), new Vector3(.05f, .02f, .02f), default, 7);
        for (int i = 0; i < 3; i++) s.Tube(Patina, .05f, .015f, [new(-.16f, 1.25f, 0), new(-.3f - i * .02f, 1.38f + i * .1f, 0), new(-.42f + i * .05f, 1.3f + i * .15f, 0)], 6);
        s.On("body");
        // Whole numbers of waves, one and three, so the end meets the beginning. The fast wave
        // works against the slow one at its height: the cock gets to about 33 degrees, falls back
        // to 23 at a time of 1/4, and turns out again.
        s.Clip("idle", 9, (pose, time) => pose.Turn("cock", y: 35 * MathF.Sin(time * MathF.Tau) + 12 * MathF.Sin(time * 3 * MathF.Tau)));
        return s.Bake(.4f);
    }

    /// <summary>From the Patience. It points home, which is why nobody used it.</summary>
    static Shapes Compass()
    {
        // A stone of .3 has its top at .28, so the bowl at .27 sits slightly in it.
        var s = Plinth(.4f, .3f);
        s.Lathe(Bark, new(0, .27f, 0), [new(0, 0), new(.34f, 0), new(.36f, .2f), new(.3f, .22f), new(0, .16f)], .03f, sides: 18);
        s.Lathe(OldGold, new(0, .45f, 0), [new(.29f, 0), new(.38f, 0), new(.38f, .06f), new(.29f, .06f)], .015f, sides: 20);
        // The layers lie close together: the dial ends at .47, the marks at .482, and the needle
        // starts at .485. Raise one and those above have to follow, or the needle will cut into
        // the marks.
        s.Cylinder(Cream, new(0, .42f, 0), .3f, .05f, .01f, sides: 18);
        // The turn of -i * 45 goes along with the step round the circle, so each mark points
        // outwards with its long side.
        for (int i = 0; i < 8; i++) s.Box(Ink, Around(i, 8) * .24f + new Vector3(0, .47f, 0), new(.05f, .012f, .018f), 0, new(0, -i * 45, 0));
        s.Part("needle", new(0, .49f, 0));
        s.Box(Comb, new(.1f, .485f, 0), new(.2f, .02f, .045f), .008f);
        s.Box(Cornflower, new(-.1f, .485f, 0), new(.2f, .02f, .045f), .008f);
        s.Ball(OldGold, new(0, .5f, 0), .035f, 8);
        s.On("body");
        // Swings around 40 degrees and never leaves 21 to 59. The 40 is only in the clip; the
        // needle itself is built along x.
        s.Clip("idle", 6, (pose, time) => pose.Turn("needle", y: 40 + 14 * MathF.Sin(time * MathF.Tau) + 5 * MathF.Sin(time * 4 * MathF.Tau)));
        return s.Bake(.4f);
    }

    /// <summary>A tusk with the ring that somebody gave to a guest.</summary>
    static Shapes Ring()
    {
        var s = Plinth(.44f);
        s.Tube(Cream, .13f, .02f, [new(-.26f, .1f, 0), new(-.3f, .55f, 0), new(-.12f, .98f, 0), new(.24f, 1.12f, 0)], 12);
        // Sits where the tusk passes x = -.3, with its middle at .53. The hole of .11 leaves room
        // for the tusk, which grows thinner from .13 at the foot.
        s.Lathe(OldGold, new(-.3f, .46f, 0), [new(.11f, 0), new(.18f, .01f), new(.18f, .13f), new(.11f, .14f)], .02f, sides: 16);
        // At .178, almost the ring's outer radius of .18, half of each stone stands out of the
        // gold.
        for (int i = 0; i < 6; i++) s.Ball(i % 2 == 0 ? Patina : Berry with { Sway = 0 }, Around(i, 6) * .178f + new Vector3(-.3f, .53f, 0), .028f, 7);
        return s.Bake(.4f);
    }

    /// <summary>Under a small roof Opal's lamp burns over a table full of pieces.</summary>
    static Shapes Bench()
    {
        var s = new Shapes();
        s.Box(Stone, new(0, -.05f, 0), new(1.75f, .16f, 1.85f), .05f);
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 }) s.Box(Bark, new(x * .74f, .08f, z * .8f), new(.11f, 1.2f, .11f), .03f);
        // The same slope twice, mirrored by side, from the eaves at .98 up to the ridge at x = 0,
        // which the tube below covers.
        foreach (int side in new[] { -1, 1 }) Shingles(s, Patina with { Shine = .2f }, new(side * .98f, 1.22f), new(0, 1.72f), 1.8f, 3);
        s.Tube(Patina.Lit(.9f), .08f, .08f, [new(-.92f, 1.74f, 0), new(.92f, 1.74f, 0)], 8);
        // The table top ends at .71. The pieces on it start at that height or within .02 of it;
        // move them along if the table changes.
        s.Box(Plank, new(0, .62f, .1f), new(1.2f, .09f, .72f), .03f);
        foreach (int side in new[] { -1, 1 }) s.Box(Plank.Lit(.9f), new(side * .5f, .1f, .1f), new(.09f, .54f, .6f), .02f);
        s.Ball(Cream, new(-.36f, .78f, .02f), new Vector3(.13f, .09f, .13f), new(20, 0, 8), 10);
        s.Lathe(Tomato with { Sway = 0, Shine = .3f }, new(.02f, .7f, .2f), [new(0, 0), new(.09f, 0), new(.15f, .14f), new(.09f, .26f), new(.11f, .31f), new(0, .28f)], .02f, sides: 14);
        s.Box(OldGold, new(.36f, .72f, -.06f), new(.16f, .03f, .11f), .01f, new(0, 30, 0));
        s.Box(Cream, new(.38f, .71f, .26f), new(.24f, .015f, .18f), 0, new(0, -18, 0));
        s.Box(Plank, new(-.45f, .1f, -.58f), new(.42f, .3f, .34f), .03f);
        s.Box(Straw, new(.35f, .1f, -.6f), new(.5f, .22f, .3f), .04f);
        // The lamp turns about the upper end of its cord, so cord and shade swing as one.
        s.Part("lamp", new(0, 1.5f, .1f));
        s.Tube(Ink, .012f, .012f, [new(0, 1.5f, .1f), new(0, 1.24f, .1f)], 5);
        s.Lathe(OldGold, new(0, 1.08f, .1f), [new(0, .17f), new(.05f, .16f), new(.14f, 0), new(.11f, 0), new(.03f, .12f)], .01f, sides: 12);
        s.On("body");
        // The two turns are a quarter of a wave apart, so the lamp circles instead of swinging to
        // and fro: 9 degrees about z at the start, 16 about x at a time of 1/4. After one whole
        // wave it is back where it began.
        s.Clip("work", 2, (pose, time) => pose.Turn("lamp", x: 16 * MathF.Sin(time * MathF.Tau), z: 9 * MathF.Cos(time * MathF.Tau)));
        return s.Bake(.5f);
    }
}
