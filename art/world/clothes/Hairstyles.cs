/*
 * Models hair as overlapping balls, one action for each key, with the bool choosing between a
 * woman's and a man's cut. Crop chooses the head joint and lays the cap and fringe; Sides, Long,
 * Pigtails, Moustache and Beard choose no joint and add to what Crop began, so they have to come
 * after it. Whatever hangs down the back is therefore still on the head and turns with it, not
 * with the torso.
 */
using static larkmoor.art.world.Tailor;
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Hair. What is long hangs below the brim of a hat, and nothing stands higher than one.</summary>
static class Hairstyles
{
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["brown_hair"] = (s, female) =>
        {
            Crop(s, Brown, female);
            if (female) Long(s, Brown);
        },
        ["blond_hair"] = (s, female) =>
        {
            Crop(s, Blond, female);
            // A man's tuft ends at 1.01 + .05 = 1.06. The headscarf reaches only about 1.09, so
            // much taller hair would poke through it.
            if (female) Pigtails(s, Blond, Comb);
            else s.Ball(Blond, new(-.02f, 1.01f, 0), new Vector3(.11f, .05f, .05f), new(0, 0, 10));
        },
        ["black_hair"] = (s, female) =>
        {
            Crop(s, Black, female);
            if (!female) return;
            Sides(s, Black, .13f);
            s.Ball(Black, new(-.2f, .9f, 0), .085f);
        },
        ["ginger_hair"] = (s, female) =>
        {
            Crop(s, Ginger, female);
            if (female) Long(s, Ginger);
            else Moustache(s, Ginger);
        },
        ["silver_hair"] = (s, female) =>
        {
            Crop(s, Silver, female);
            if (female)
            {
                Sides(s, Silver, .11f);
                s.Ball(Silver, new(-.2f, .87f, 0), .1f);
                // The pin is longer than the bun is wide: its ends lie about .155 and .13 from the
                // middle of a ball of radius .1, so both show.
                s.Tube(Comb, .01f, .01f, [new(-.24f, .96f, -.12f), new(-.2f, .86f, .13f)], 5);
            }
            else Beard(s, Silver);
        },
        ["curls"] = (s, _) =>
        {
            var paint = Tailor.Black.Mix(Brown, .5f);
            s.Ball(paint, new(-.05f, .85f, 0), new Vector3(.19f, .165f, .215f), new(0, 0, 14), 16);
            for (int i = 0; i < 11; i++)
            {
                var round = Shapes.Around(i, 11);
                // Curls that point within about 44 degrees of straight ahead are left out, which
                // keeps the face free. The rest alternate between two heights and run through
                // three shades.
                if (round.X < .72f) s.Ball(paint.Lit(1 + i % 3 * .05f), new(-.05f + round.X * .17f, .82f - i % 2 * .05f, round.Z * .215f), .075f);
            }
            for (int i = -2; i < 3; i++) s.Ball(paint.Lit(1.08f), new(.11f, .945f - MathF.Abs(i) * .02f, i * .07f), .055f);
        },
        ["braid"] = (s, female) =>
        {
            var paint = Blond.Mix(Ginger, .4f);
            Crop(s, paint, female);
            Sides(s, paint, .1f);
            // The balls shrink from .062 to .042 while their middles stay about .076 apart. Even
            // the last two, .047 and .042, still overlap, so a wider step would break the braid
            // into beads.
            for (int i = 0; i < 5; i++) s.Ball(paint.Lit(i % 2 == 0 ? 1 : .9f), new(-.19f - i * .012f, .74f - i * .075f, 0), .062f - i * .005f);
            s.Ball(Cornflower, new(-.25f, .395f, 0), .036f, 8);
        },
        ["bob"] = (s, _) =>
        {
            var paint = Of(0x7A1E3C, 0xC8405E, .5f);
            // Always the woman's fringe, as this cut is the same for both; windswept passes false
            // for the same reason.
            Crop(s, paint, true);
            foreach (int side in new[] { -1, 1 }) s.Ball(paint, new(-.03f, .755f, side * .18f), new Vector3(.13f, .14f, .055f), new(side * 4, 0, 4));
            s.Ball(paint, new(-.14f, .75f, 0), new Vector3(.085f, .14f, .17f));
        },
        ["windswept"] = (s, _) =>
        {
            var paint = Blond.Mix(Brown, .45f);
            Crop(s, paint, false);
            for (int i = 0; i < 6; i++)
            {
                float z = (i - 2.5f) * .075f;
                // Subtracting 2.5 centres the six strands, so z runs from -.1875 to .1875. The
                // outer ones lie lower and turn by up to 22.5 degrees, which fans them out.
                s.Ball(paint.Lit(1 + i % 2 * .07f), new(-.17f, .88f - MathF.Abs(z) * .35f, z), new Vector3(.1f, .05f, .055f), new(0, z * 120, -24));
            }
        },
        ["ponytail"] = (s, female) =>
        {
            var paint = Brown.Mix(Black, .35f);
            Crop(s, paint, female);
            s.Ball(Teal, new(-.215f, .87f, 0), .045f, 8);
            s.Ball(paint, new(-.28f, .8f, 0), new Vector3(.07f, .1f, .08f), new(0, 0, -22));
            s.Ball(paint.Lit(.95f), new(-.3f, .67f, 0), new Vector3(.05f, .11f, .06f), new(0, 0, 6));
        },
        ["sea_hair"] = (s, female) =>
        {
            Crop(s, Teal, female);
            if (female) Long(s, Teal);
            else for (int i = -2; i < 3; i++) s.Ball(Teal.Lit(1.1f), new(-.16f, .78f - MathF.Abs(i) * .01f, i * .07f), new Vector3(.06f, .075f, .045f));
        },
        ["candy_hair"] = (s, female) =>
        {
            Crop(s, Pink, female);
            if (female) Pigtails(s, Pink, Sunny);
            else s.Ball(Pink.Lit(1.06f), new(.03f, .985f, 0), new Vector3(.14f, .06f, .11f), new(0, 0, 6));
        },
    };

    /// <summary>What all of them begin with: a cap of hair and its fringe.</summary>
    static void Crop(Shapes s, Paint paint, bool female)
    {
        s.On("head");
        s.Ball(paint, new(-.035f, .855f, 0), new Vector3(.185f, .165f, .215f), new(0, 0, 14), 16);
        // The outer tufts sit .018 lower than the middle one. The whole fringe shifts by .02, to
        // the left for a woman and to the right for a man.
        for (int i = -1; i < 2; i++) s.Ball(paint.Lit(1.05f), new(.12f, .94f - MathF.Abs(i) * .018f, i * .085f + (female ? .02f : -.02f)), new Vector3(.075f, .05f, .07f), new(i * 20, 0, -25));
    }

    static void Sides(Shapes s, Paint paint, float length)
    {
        // The length is a radius, so a strand is twice as long: .17 reaches from .91 down to .57,
        // .1 only to .64.
        foreach (int side in new[] { -1, 1 }) s.Ball(paint, new(-.05f, .74f, side * .17f), new Vector3(.1f, length, .06f), new(side * 6, 0, 8));
    }

    static void Long(Shapes s, Paint paint)
    {
        Sides(s, paint, .17f);
        s.Ball(paint, new(-.16f, .68f, 0), new Vector3(.085f, .2f, .16f), new(0, 0, -8));
        // Carries the hair on to .53 - .12 = .41, well below the shoulders. The stronger tilt
        // swings the lower end away from the back.
        s.Ball(paint, new(-.19f, .53f, 0), new Vector3(.065f, .12f, .11f), new(0, 0, -16));
    }

    static void Pigtails(Shapes s, Paint paint, Paint ribbon)
    {
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(ribbon, new(-.06f, .83f, side * .215f), .036f, 8);
            // The two balls of a tail share the heights from .65 to .715, which joins them.
            s.Ball(paint, new(-.08f, .75f, side * .265f), new Vector3(.07f, .1f, .07f), new(side * 18, 0, 0));
            s.Ball(paint, new(-.08f, .64f, side * .285f), new Vector3(.05f, .075f, .05f), new(side * 8, 0, 0));
        }
    }

    static void Moustache(Shapes s, Paint paint)
    {
        for (int i = -1; i < 2; i++) s.Ball(paint, new(.165f - MathF.Abs(i) * .018f, .733f - MathF.Abs(i) * .012f, i * .06f), new Vector3(.04f, .03f, .05f), new(i * 20, 0, 0));
    }

    static void Beard(Shapes s, Paint paint)
    {
        Moustache(s, paint);
        // Follows the jaw: from the chin outwards the balls rise from .655 to .705, move back and
        // darken slightly.
        for (int i = -2; i < 3; i++) s.Ball(paint.Lit(1 - MathF.Abs(i) * .03f), new(.115f - MathF.Abs(i) * .022f, .655f + MathF.Abs(i) * .025f, i * .062f), new Vector3(.05f, .065f, .045f));
    }
}
