/*
 * Draws upper-body garments: a table maps each garment name to an action that adds shapes to the
 * Shapes it is handed. A recipe begins with Torso, then adds trimmings and sleeves through
 * statically imported helpers, calling the Shapes directly for special pieces. The bool chooses
 * colours, and work_shirt also hands it to Sleeves. On names the part that the shapes after it
 * belong to, so its place in a recipe matters.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Tailor;

namespace larkmoor.art.world;

/// <summary>Shirts, jumpers and coats.</summary>
static class Tops
{
    /// <summary>
    /// With indexer entries a repeated key silently replaces the earlier recipe instead of
    /// throwing. Nothing is drawn until an action is invoked, and the recipes that name their bool
    /// _ look the same either way.
    /// </summary>
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["work_shirt"] = (s, female) =>
        {
            var cloth = female ? BarnRed : Shirt;
            Torso(s, cloth);
            Collar(s, Cream);
            Sleeves(s, cloth, female);
        },
        ["striped_shirt"] = (s, female) =>
        {
            var cloth = female ? Cornflower : BarnRed;
            Torso(s, cloth);
            Collar(s, cloth.Lit(1.15f));
            // i runs from 0 to 2, which puts the bands at heights .385, .455 and .525.
            for (int i = 0; i < 3; i++) Band(s, Cream, .385f + i * .07f, .27f, .34f, .032f);
            Sleeves(s, cloth, cuff: Cream);
        },
        ["sunday_shirt"] = (s, female) =>
        {
            var cloth = female ? Gold with { Shine = .2f } : Cornflower;
            Torso(s, cloth);
            Collar(s, Cream, .12f);
            Buttons(s, Cream, .132f, 3);
            Sleeves(s, cloth, cuff: Cream);
        },
        ["patched_jumper"] = (s, female) =>
        {
            var cloth = female ? Shirt : Gold with { Shine = .2f };
            Torso(s, cloth, .012f);
            Collar(s, cloth.Lit(1.12f), .115f);
            s.Ball(female ? Comb : Cornflower, new(.13f, .5f, 0), new Vector3(.03f, .05f, .07f));
            Sleeves(s, cloth, cuff: cloth.Lit(1.12f), wide: .004f);
        },
        ["checked_shirt"] = (s, female) =>
        {
            var (cloth, stripe) = female ? (Violet, Cloud) : (Comb, Night);
            Torso(s, cloth);
            Collar(s, cloth.Lit(1.15f));
            for (int i = 0; i < 3; i++) Band(s, stripe.Lit(.95f), .39f + i * .07f, .268f, .338f, .018f);
            // These stripes run upward across the bands. Their x drops from .13 to .105 at the top
            // so that they bend in with the chest instead of standing off it.
            foreach (float z in new[] { -.09f, 0, .09f }) s.Tube(stripe, .011f, .011f, [new(.128f, .38f, z), new(.13f, .48f, z), new(.105f, .585f, z)], 5);
            Sleeves(s, cloth, cuff: stripe);
        },
        ["star_jumper"] = (s, female) =>
        {
            var cloth = female ? Pink.Lit(.95f) : Night;
            Torso(s, cloth, .012f);
            Collar(s, Cream, .12f);
            // The half step in the second row sets its stars between those of the first, 20
            // degrees on with nine to a row. The rows lie at heights .42 and .51.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 9; i++) Star(s, Shapes.Around(i + row * .5f, 9), .42f + row * .09f);
            Sleeves(s, cloth, cuff: Cream, wide: .004f);
        },
        ["waistcoat"] = (s, female) =>
        {
            Torso(s, Cloud);
            Collar(s, Cloud, .12f);
            var cloth = female ? Teal : Felt;
            // side mirrors both the place and the small turn, giving two matching front panels;
            // the box after them closes the back.
            foreach (int side in new[] { -1, 1 }) s.Box(cloth, new(.01f, .352f, side * .1f), new(.275f, .235f, .15f), .06f, new(side * -3, 0, 0), 2);
            s.Box(cloth, new(-.07f, .352f, 0), new(.14f, .24f, .34f), .06f, steps: 2);
            Buttons(s, Brass, .152f, 3, -.045f, .4f);
            Sleeves(s, Cloud, cuff: Cloud.Lit(.94f));
        },
        ["apron"] = (s, female) =>
        {
            Torso(s, female ? Cornflower : Moss);
            Collar(s, Cream);
            s.Box(Cloud, new(.12f, .35f, 0), new(.07f, .2f, .235f), .03f);
            s.Ball(female ? Pink : Gold, new(.158f, .45f, 0), new Vector3(.012f, .03f, .032f), default, 8);
            foreach (int side in new[] { -1, 1 }) s.Tube(Cloud, .018f, .018f, [new(.14f, .54f, side * .09f), new(.09f, .607f, side * .08f), new(-.08f, .607f, side * .075f)], 5);
            Sleeves(s, female ? Cornflower : Moss, areShort: true);
            // The lower apron must follow this call, so that it belongs to the hips while the bib
            // and straps above stay with the upper body.
            s.On("hips");
            s.Box(Cloud, new(.13f, .17f, 0), new(.05f, .2f, .27f), .022f, new(0, 0, -7));
            s.Box(Cloud.Lit(.93f), new(.162f, .25f, 0), new(.02f, .06f, .12f), .008f);
        },
        ["bee_jumper"] = (s, _) =>
        {
            Torso(s, Sunny, .012f);
            Collar(s, Ink, .115f);
            foreach (float y in new[] { .385f, .475f }) Band(s, Ink, y, .285f, .355f, .042f);
            foreach (int side in new[] { -1, 1 }) s.Ball(Cloud, new(-.16f, .53f, side * .1f), new Vector3(.02f, .1f, .07f), new(side * 24, 0, 14));
            Sleeves(s, Sunny, cuff: Ink, wide: .004f);
        },
        ["rain_coat"] = (s, female) =>
        {
            var cloth = female ? Comb : Sunny;
            Torso(s, cloth, .035f);
            Collar(s, cloth.Lit(.88f), .13f);
            Buttons(s, Cream, .152f, 3);
            Sleeves(s, cloth, cuff: cloth.Lit(.88f), wide: .01f);
            Tail(s, cloth, .13f);
            s.On("hips");
            Buttons(s, Cream, .205f, 1, from: .29f);
        },
        ["poncho"] = (s, female) =>
        {
            Torso(s, Cloud);
            s.On("torso");
            var wool = female ? Teal : BarnRed;
            s.Lathe(wool, new(0, .375f, 0), [new(.2f, .01f), new(.265f, 0), new(.26f, .03f), new(.16f, .21f), new(.07f, .24f)], .03f, default, 18);
            // Each ring's radius follows the wool's slope at its height. At .455, which is .08
            // above the wool's base, the wool's profile is about .232 wide and the ring reaches
            // .234, so it just shows. Reshape the wool and these radii must change too.
            foreach (var (y, radius, paint) in new[] { (.405f, .256f, Sunny), (.455f, .226f, Cloud) }) s.Lathe(paint, new(0, y, 0), [new(radius - .03f, 0), new(radius + .008f, 0), new(radius - .004f, .022f), new(radius - .04f, .022f)], .006f, default, 18);
            for (int i = 0; i < 14; i++) s.Ball(Sunny, Shapes.Around(i, 14) * .26f + new Vector3(0, .37f, 0), .02f, 4);
            Sleeves(s, Cloud, areShort: true);
        },
        ["tail_coat"] = (s, female) =>
        {
            var cloth = female ? Plum with { Sway = 0, Shine = .4f } : Night;
            Torso(s, cloth, .03f);
            s.Box(Cloud, new(.1f, .4f, 0), new(.1f, .2f, .13f), .04f);
            Collar(s, Gold with { Shine = .8f }, .125f);
            foreach (int side in new[] { -1, 1 }) Buttons(s, Brass, .15f, 3, side * .09f);
            Sleeves(s, cloth, cuff: Gold with { Shine = .8f }, wide: .008f);
            s.On("hips");
            foreach (int side in new[] { -1, 1 }) s.Box(cloth, new(-.13f, .13f, side * .08f), new(.05f, .24f, .14f), .024f, new(0, 0, -8));
        },
        ["royal_cloak"] = (s, _) =>
        {
            Torso(s, Cloud);
            s.Lathe(Cloud, new(0, .52f, 0), [new(.1f, 0), new(.215f, .005f), new(.2f, .05f), new(.1f, .09f)], .03f, default, 16);
            // The spots sit on the collar's slope: its profile is about .207 wide at height .55,
            // and they are placed at .205.
            for (int i = 0; i < 9; i++) s.Ball(Ink, Shapes.Around(i, 9) * .205f + new Vector3(0, .55f, 0), new Vector3(.014f, .022f, .014f), default, 4);
            s.Ball(Gold with { Shine = 1 }, new(.205f, .55f, 0), .034f, 8);
            Sleeves(s, Comb, cuff: Gold with { Shine = .9f }, wide: .006f);
            s.On("torso");
            // i - 2 centres the five strips on z 0. They fan out from .065 apart at the top to
            // .095 at the bottom, still less than twice their thickness, so no gap opens between
            // them.
            for (int i = 0; i < 5; i++) s.Tube(Comb.Lit(i % 2 == 0 ? 1 : .9f), .05f, .06f, [new(-.13f, .56f, (i - 2) * .065f), new(-.18f, .36f, (i - 2) * .08f), new(-.22f, .12f, (i - 2) * .095f)], 6);
        },
    };

    /// <summary>What hangs below the belt, over trousers and skirts alike.</summary>
    static void Tail(Shapes s, Paint cloth, float length)
    {
        s.On("hips");
        // Profile points are radius and height above the base. Since the base drops by length and
        // the upper points rise by it, the top stays at .37 and .39 for any length; .13 puts the
        // hem at .24.
        s.Lathe(cloth, new(0, .37f - length, 0), [new(.17f, .01f), new(.25f, 0), new(.245f, .03f), new(.175f, length), new(.1f, length + .02f)], .03f, default, 16);
    }

    /// <summary>
    /// The square roots push a round direction out towards the corners, matching a boxy chest. At
    /// 45 degrees .707 becomes .841, giving x .116 and z .145 instead of .098 and .122. Sign
    /// restores the side that Abs removed, and a zero stays zero.
    /// </summary>
    static void Star(Shapes s, Vector3 round, float y) =>
        s.Ball(Sunny, new(MathF.Sign(round.X) * MathF.Sqrt(MathF.Abs(round.X)) * .138f, y, MathF.Sign(round.Z) * MathF.Sqrt(MathF.Abs(round.Z)) * .172f), .018f, 4);
}
