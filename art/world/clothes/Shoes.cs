/*
 * Shapes footwear for both feet, by key. Tailor.Both calls each drawing once with side -1 on the
 * right leg's joint and once with 1 on the left, and side * .085 is the middle of the leg that
 * trousers and skirts use too. Pair and Boots give the basic forms; an entry may then call Both
 * again to add details to the same joints. Long trousers and bare legs end at a height of .1, so
 * whatever is worn here has to reach above that.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Tailor;

namespace larkmoor.art.world;

/// <summary>What one walks in.</summary>
static class Shoes
{
    /// <summary>
    /// There is no empty entry as among the hats: without shoes the legs would end in the air, so
    /// bare_feet draws ankles and feet itself.
    /// </summary>
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["work_boots"] = (s, _) => Pair(s, Felt),
        ["red_boots"] = (s, _) => Pair(s, Comb),
        ["rubber_boots"] = (s, female) => Boots(s, female ? Pink with { Shine = .7f } : Sunny with { Shine = .7f }, Cream),
        ["bare_feet"] = (s, _) => Both(s, "leg", side =>
        {
            s.Tube(Skin, .05f, .05f, [new(0, .13f, side * .085f), new(0, .05f, side * .085f)], 8);
            s.Box(Skin, new(.03f, 0, side * .085f), new(.17f, .07f, .115f), .033f, steps: 2);
        }),
        ["clogs"] = (s, _) =>
        {
            Pair(s, Plank.Lit(1.1f));
            Both(s, "leg", side =>
            {
                // Reaches to about .165, past the shoe's front at .125, and its tilt of 30 turns
                // the toe up.
                s.Ball(Plank.Lit(1.1f), new(.12f, .07f, side * .085f), new Vector3(.05f, .035f, .045f), new(0, 0, 30));
                s.Ball(Comb, new(.085f, .112f, side * .085f), .022f, 8);
            });
        },
        ["sandals"] = (s, _) => Both(s, "leg", side =>
        {
            s.Tube(Skin, .05f, .05f, [new(0, .13f, side * .085f), new(0, .06f, side * .085f)], 8);
            s.Box(Skin, new(.03f, .02f, side * .085f), new(.16f, .06f, .11f), .028f);
            // The sole is .035 high and the foot starts at .02, so the foot is sunk into it and no
            // gap shows.
            s.Box(Tan.Lit(.85f), new(.03f, 0, side * .085f), new(.2f, .035f, .14f), .015f);
            s.Box(Felt, new(.06f, .045f, side * .085f), new(.035f, .045f, .122f), .014f);
            s.Cylinder(Felt, new(0, .085f, side * .085f), .057f, .025f, .008f, sides: 8);
        }),
        ["running_shoes"] = (s, female) =>
        {
            var cloth = female ? Teal : Cornflower;
            Pair(s, cloth);
            Both(s, "leg", side =>
            {
                // Larger than the shoe from Pair by .015 in length and .01 in width, so a white
                // edge shows all round.
                s.Box(Cloud, new(.025f, 0, side * .085f), new(.215f, .035f, .15f), .016f);
                for (int i = 0; i < 2; i++) s.Tube(Cloud, .009f, .009f, [new(.07f - i * .035f, .1f + i * .012f, side * .085f - .045f), new(.075f - i * .035f, .116f + i * .01f, side * .085f), new(.07f - i * .035f, .1f + i * .012f, side * .085f + .045f)], 4);
            });
        },
        ["fur_boots"] = (s, female) => Boots(s, female ? Cloud : Tan, Wool, fluffy: true),
        ["bunny_slippers"] = (s, _) =>
        {
            Pair(s, Petal);
            Both(s, "leg", side =>
            {
                // Ears and eyes have a sign of their own besides side, because each slipper
                // carries a whole face.
                foreach (int ear in new[] { -1, 1 }) s.Ball(Petal, new(.045f, .145f, side * .085f + ear * .03f), new Vector3(.016f, .05f, .018f), new(ear * 14, 0, 20), 8);
                foreach (int eye in new[] { -1, 1 }) s.Ball(Eye, new(.118f, .075f, side * .085f + eye * .032f), .012f, 4);
                s.Ball(Pink, new(.13f, .055f, side * .085f), .014f, 4);
            });
        },
        ["frog_boots"] = (s, _) =>
        {
            Boots(s, Bush with { Sway = 0, Shine = .7f }, Sunny);
            Both(s, "leg", side =>
            {
                foreach (int eye in new[] { -1, 1 })
                {
                    s.Ball(Cream, new(.09f, .118f, side * .085f + eye * .035f), .027f, 8);
                    // Ends at x .126, while the white ends at .117; further back the pupil would
                    // be swallowed.
                    s.Ball(Eye, new(.112f, .122f, side * .085f + eye * .035f), .014f, 4);
                }
            });
        },
        ["dancing_shoes"] = (s, female) => Both(s, "leg", side =>
        {
            // A sock of .053 around a leg of .052 at most, just enough to cover the skin.
            s.Tube(Cloud, .053f, .052f, [new(0, .13f, side * .085f), new(0, .06f, side * .085f)], 8);
            s.Box((female ? Comb : Ink) with { Shine = 1 }, new(.03f, 0, side * .085f), new(.19f, .085f, .125f), .04f, steps: 2);
            s.Ball(Gold with { Shine = 1 }, new(.08f, .082f, side * .085f), new Vector3(.02f, .014f, .026f), default, 8);
        }),
        ["golden_boots"] = (s, _) =>
        {
            Boots(s, Gold with { Shine = 1 }, Cloud);
            Both(s, "leg", side =>
            {
                // Two feathers on the outer side of each ankle, pointing backwards; the second
                // ends .045 higher, which spreads the wing.
                foreach (int wing in new[] { 0, 1 }) s.Leaf(Cloud, new(-.04f, .08f, side * .145f), new(-.14f, .13f + wing * .045f, side * .17f), .055f, .015f);
            });
        },
    };

    static void Pair(Shapes s, Paint paint) => Both(s, "leg", side =>
    {
        s.Box(paint, new(.025f, 0, side * .085f), new(.2f, .115f, .14f), .055f, steps: 2);
        // The collar ends at .08 + .045 = .125, above the .1 where a leg stops, and closes the
        // shoe around it.
        s.Cylinder(paint.Lit(1.08f), new(0, .08f, side * .085f), .062f, .045f, .012f, sides: 8);
    });

    static void Boots(Shapes s, Paint paint, Paint hem, bool fluffy = false) => Both(s, "leg", side =>
    {
        s.Box(paint, new(.025f, 0, side * .085f), new(.2f, .115f, .145f), .055f, steps: 2);
        // At .088 the shaft is wider than a plain trouser leg of .07 and its hem of .08, so
        // trousers vanish into the boot instead of cutting through it.
        s.Cylinder(paint, new(0, .06f, side * .085f), .088f, .1f, .02f, sides: 10);
        // Six tufts on a ring of .068 reach out to .104 and so cover the shaft's edge; the else
        // belongs to the if, not to the loop.
        if (fluffy) for (int i = 0; i < 6; i++) s.Ball(hem, Shapes.Around(i, 6) * .068f + new Vector3(0, .165f, side * .085f), .036f, 4);
        else s.Cylinder(hem, new(0, .145f, side * .085f), .094f, .025f, .01f, sides: 10);
    });
}
