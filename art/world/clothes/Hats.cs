/*
 * Builds headgear around Tailor.Crown, the point where a brim rests, mostly from profiles turned
 * about it and from balls. The table maps a key to an action; Brimmed, Cap and Knitted hold the
 * forms that can be had in several paints, and HatBand adds a ribbon. No hat chooses a joint, so
 * the head has to be the current one when an action runs. A hat must also be wide and high enough
 * to hide the cap of hair from Hairstyles.Crop, which reaches up to about 1.02.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Tailor;

namespace larkmoor.art.world;

/// <summary>Everything that sits on a head. Each covers the crown of all hair.</summary>
static class Hats
{
    /// <summary>
    /// The bool is true for a woman and changes paints or adds trimmings. The entry no_hat draws
    /// nothing, so a bare head needs no special case.
    /// </summary>
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["no_hat"] = (_, _) => { },
        ["straw_hat"] = (s, female) =>
        {
            Brimmed(s, Straw, female ? Pink : Comb);
            if (female) Flower(s, Cream, new(.14f, 1, -.13f));
        },
        ["felt_hat"] = (s, female) =>
        {
            Brimmed(s, female ? Violet : Felt, female ? Pink : RoofBlue);
            // The feather has absolute positions, as do some other trimmings here, so it would
            // stay behind if Tailor.Crown were moved.
            s.Leaf(Comb, new(.1f, .99f, -.16f), new(-.04f, 1.2f, -.22f), .07f, .03f);
        },
        ["cap"] = (s, female) => Cap(s, female ? Comb : RoofBlue, Gold),
        ["bobble_hat"] = (s, female) => Knitted(s, female ? Petal : Bush with { Sway = 0 }, Cream),
        ["headscarf"] = (s, female) =>
        {
            var cloth = female ? Cornflower : Comb;
            s.Ball(cloth, Crown + new Vector3(0, .005f, 0), new Vector3(.205f, .15f, .225f), new(0, 0, 10), 16);
            // The dots zigzag: odd ones sit .05 higher and .06 further back, because the cloth
            // curves inwards there.
            for (int i = 0; i < 5; i++) s.Ball(Cream, Crown + new Vector3(.15f - i % 2 * .06f, .06f + i % 2 * .05f, (i - 2) * .08f), .022f, 8);
            foreach (int side in new[] { -1, 1 }) s.Leaf(cloth.Lit(.92f), new(-.2f, .87f, 0), new(-.33f, .76f, side * .09f), .09f, .02f);
            s.Ball(cloth.Lit(.9f), new(-.215f, .875f, 0), .045f, 8);
        },
        ["rain_hat"] = (s, _) =>
        {
            // Profile points are a radius and a height above Crown. They start under the brim, go
            // round its edge and climb to radius 0, which closes the top.
            Turned(s, Sunny, [new(.1f, -.03f), new(.25f, -.05f), new(.335f, -.085f), new(.34f, -.06f), new(.235f, .02f), new(.205f, .1f), new(.13f, .17f), new(0, .185f)], .01f, 10);
            HatBand(s, Sunny.Lit(.86f), .205f, .03f);
        },
        ["chef_hat"] = (s, _) =>
        {
            Turned(s, Cloud, [new(.17f, -.02f), new(.212f, -.02f), new(.205f, .1f), new(.17f, .1f)], 0, 4);
            // The band's profile stops at radius .17 and leaves the top open. This ball closes it,
            // as it starts at .065, below the band's upper edge at .1.
            s.Ball(Cloud, Crown + new Vector3(-.01f, .18f, 0), new Vector3(.24f, .115f, .25f), new(0, 0, 4), 16);
            for (int i = 0; i < 6; i++) s.Ball(Cloud.Lit(1.02f), Crown + new Vector3(-.01f, .2f, 0) + Shapes.Around(i, 6) * .15f, .095f);
        },
        ["flower_crown"] = (s, _) =>
        {
            Turned(s, Moss, [new(.18f, -.01f), new(.215f, -.01f), new(.215f, .035f), new(.18f, .035f)], .02f, 10);
            Paint[] petals = [Petal, Gold, Cream, Cornflower, Pink];
            for (int i = 0; i < 9; i++)
            {
                var round = Shapes.Around(i, 9);
                // The height follows the wreath's tilt of 10 degrees, about .035 up in front and
                // as much down behind. Nine flowers in five colours end on Cornflower beside the
                // first Petal; with eleven, two of Petal would meet.
                Flower(s, petals[i % 5], Crown + new Vector3(round.X * .21f, .045f + round.X * .035f, round.Z * .22f), i % 3 == 0 ? .055f : .045f);
            }
        },
        ["acorn_cap"] = (s, _) =>
        {
            Turned(s, Bark.Lit(1.25f), [new(.16f, -.03f), new(.235f, -.02f), new(.24f, .03f), new(.19f, .12f), new(.09f, .175f), new(0, .18f)]);
            // The second row is turned by half a step, so its scales sit over the gaps of the
            // first, on a ring of .17 instead of .225.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 9; i++) s.Ball(Bark.Lit(1.4f), Crown + Shapes.Around(i + row * .5f, 9) * (.225f - row * .055f) + new Vector3(0, .035f + row * .07f, 0), .04f, 8);
            s.Tube(Felt, .022f, .03f, [Crown + new Vector3(0, .17f, 0), Crown + new Vector3(-.04f, .25f, .01f)], 6);
        },
        ["frog_hat"] = (s, _) =>
        {
            Knitted(s, Bush with { Sway = 0 }, (Bush with { Sway = 0 }).Lit(.88f), bobble: false);
            foreach (int side in new[] { -1, 1 })
            {
                // Ball, white and pupil end at x .145, .155 and .168. Each must reach further
                // forward than the last, or it would be hidden inside it.
                s.Ball(Bush with { Sway = 0 }, new(.07f, 1.1f, side * .1f), .075f);
                s.Ball(Cream, new(.105f, 1.115f, side * .1f), .05f);
                s.Ball(Eye, new(.14f, 1.12f, side * .1f), .028f, 8);
                s.Ball(Pink, new(.155f, 1.02f, side * .13f), new Vector3(.015f, .02f, .03f), default, 8);
            }
        },
        ["captain_hat"] = (s, _) =>
        {
            Turned(s, Night, [new(.16f, -.02f), new(.21f, -.02f), new(.21f, .05f), new(.16f, .05f)], 0, 4);
            s.Ball(Cloud, Crown + new Vector3(-.01f, .09f, 0), new Vector3(.25f, .08f, .26f), new(0, 0, 8), 16);
            s.Ball(Ink, Crown + new Vector3(.2f, -.005f, 0), new Vector3(.1f, .022f, .15f), new(0, 0, -14));
            s.Ball(Gold with { Shine = 1 }, Crown + new Vector3(.205f, .05f, 0), new Vector3(.02f, .04f, .035f), default, 8);
            s.Tube(Gold, .012f, .012f, [new(.175f, .95f, -.12f), new(.195f, .95f, 0), new(.175f, .95f, .12f)], 5);
        },
        ["top_hat"] = (s, female) =>
        {
            Turned(s, female ? Plum with { Sway = 0, Shine = .5f } : Night, [new(.1f, -.015f), new(.24f, .005f), new(.29f, .012f), new(.28f, .035f), new(.19f, .04f), new(.185f, .2f), new(.205f, .29f), new(0, .295f)], 0, 9);
            // The band's outer radius is .188 + .014 = .202, just outside the wall of about .19,
            // and it starts at .045, right above the brim.
            HatBand(s, female ? Gold : Comb, .188f, .045f);
            if (female) s.Leaf(Petal, new(.06f, 1.02f, -.19f), new(-.05f, 1.26f, -.2f), .09f, .04f);
        },
        ["pumpkin_hat"] = (s, _) =>
        {
            // An even number of ribs lets the two shades alternate all the way round.
            for (int i = 0; i < 8; i++) s.Ball(PumpkinOrange.Lit(i % 2 == 0 ? 1 : .94f), Crown + new Vector3(0, .055f, 0) + Shapes.Around(i, 8) * .085f, new Vector3(.13f, .125f, .13f));
            s.Tube(PumpkinGreen with { Sway = 0 }, .035f, .028f, [Crown + new Vector3(0, .15f, 0), Crown + new Vector3(-.03f, .24f, 0), Crown + new Vector3(-.08f, .265f, 0)], 6);
            s.Leaf(PumpkinGreen with { Sway = 0 }, Crown + new Vector3(0, .17f, 0), Crown + new Vector3(.15f, .2f, -.12f), .1f, .04f);
        },
        ["crown"] = (s, _) =>
        {
            Turned(s, Gold with { Shine = 1 }, [new(.165f, 0), new(.2f, 0), new(.205f, .07f), new(.17f, .07f)], .05f, 8);
            for (int i = 0; i < 7; i++)
            {
                // The points start at .1 while the gold ring ends at .12, so their feet are sunk
                // into it.
                var at = Crown + Shapes.Around(i, 7) * .19f + new Vector3(0, .1f, 0);
                s.Cylinder(Gold with { Shine = 1 }, at, .04f, .1f, .01f, .008f, sides: 6);
                s.Ball((i % 2 == 0 ? Comb : Cornflower) with { Shine = 1 }, at + new Vector3(0, .115f, 0), .026f, 8);
                // Half a step places these stones between the points, each in the other colour
                // than the stone on point i.
                s.Ball((i % 2 == 0 ? Cornflower : Comb) with { Shine = 1 }, Crown + Shapes.Around(i + .5f, 7) * .208f + new Vector3(0, .085f, 0), .022f, 8);
            }
            // A cloth lining that fills the open ring and hides the hair inside it.
            s.Ball(Comb, Crown + new Vector3(0, .075f, 0), new Vector3(.165f, .09f, .165f));
        },
    };

    static void Brimmed(Shapes s, Paint straw, Paint band)
    {
        Turned(s, straw, [new(.1f, -.01f), new(.23f, .01f), new(.31f, -.004f), new(.315f, .018f), new(.23f, .045f), new(.2f, .06f), new(.18f, .15f), new(.11f, .19f), new(0, .195f)]);
        HatBand(s, band);
    }

    static void Cap(Shapes s, Paint cloth, Paint button)
    {
        s.Ball(cloth, Crown + new Vector3(0, .02f, 0), new Vector3(.21f, .15f, .22f), default, 16);
        s.Ball(cloth, Crown + new Vector3(.21f, .005f, 0), new Vector3(.13f, .025f, .14f), new(0, 0, -8));
        // The dome ends at .02 + .15 = .17, so half of the button stands out.
        s.Ball(button, Crown + new Vector3(0, .17f, 0), .03f, 8);
    }

    static void Knitted(Shapes s, Paint wool, Paint hem, bool bobble = true)
    {
        s.Ball(wool, Crown + new Vector3(0, .03f, 0), new Vector3(.2f, .17f, .215f), default, 16);
        // The hem bulges to .235, outside the dome's .2 and .215, and so reads as a fold turned up
        // over it.
        s.Lathe(hem, Crown + new Vector3(0, -.02f, 0), [new(.19f, 0), new(.235f, .02f), new(.235f, .07f), new(.19f, .08f)], .02f, default, 18);
        if (bobble) s.Ball(hem, Crown + new Vector3(0, .215f, 0), .07f);
    }
}
