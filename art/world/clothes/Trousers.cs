/*
 * Draws lower-body garments through a table from garment name to an action that adds shapes to the
 * Shapes it is handed. Recipes combine imported helpers such as Hips, Legs, Skirt and Belt, while
 * Plain, Dungarees and Kilt bundle the combinations that recur. Here the bool can change the cut
 * as well as the colours, often choosing a skirt over trousers. Extra shapes follow a call to On
 * or Both, which settles the part they belong to.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Tailor;

namespace larkmoor.art.world;

/// <summary>Trousers and skirts. They end above the shoes.</summary>
static class Trousers
{
    public static readonly Dictionary<string, Action<Shapes, bool>> All = new()
    {
        ["dungarees"] = (s, _) => Dungarees(s, Denim),
        ["garden_dungarees"] = (s, _) => Dungarees(s, Bush with { Sway = 0 }),
        ["brown_trousers"] = (s, female) =>
        {
            if (female) Skirt(s, Bark.Lit(1.2f));
            else Plain(s, Bark.Lit(1.2f));
            Belt(s, Felt, Brass);
        },
        ["violet_trousers"] = (s, female) =>
        {
            if (female) Skirt(s, Violet);
            else Plain(s, Violet);
            Belt(s, Felt);
        },
        ["rolled_jeans"] = (s, _) =>
        {
            Hips(s, Denim.Lit(.9f));
            Legs(s, Denim.Lit(.9f), .78f, Cloud);
            Belt(s, Tan, Metal);
        },
        ["shorts"] = (s, female) =>
        {
            var cloth = female ? Sunny : Moss;
            Hips(s, cloth);
            Legs(s, cloth, .35f, cloth.Lit(1.12f), .008f);
            Belt(s, Felt, Brass);
        },
        ["patched_trousers"] = (s, _) =>
        {
            Plain(s, Tan.Lit(.95f));
            Belt(s, Plank);
            // The part name and the sign of z go together: leg_r lies at negative z and leg_l at
            // positive z. Changing one without the other would tie a patch to the opposite leg.
            s.On("leg_r");
            s.Box(Comb, new(.062f, .16f, -.085f), new(.03f, .07f, .075f), .012f);
            s.On("leg_l");
            s.Box(Cornflower, new(.062f, .2f, .085f), new(.03f, .06f, .065f), .012f);
        },
        ["pyjama_trousers"] = (s, female) =>
        {
            var (cloth, stripe) = female ? (Petal, Pink) : (Cloud, Cornflower);
            Plain(s, cloth, .008f);
            Both(s, "leg", side =>
            {
                // The outer stripes are set back to follow the round leg: at .05 from the middle,
                // x falls from .078 to .0605 at the upper end.
                foreach (float around in new[] { -.05f, 0, .05f }) s.Tube(stripe, .012f, .012f, [new(.078f - MathF.Abs(around) * .35f, .27f, side * .085f + around), new(.074f - MathF.Abs(around) * .35f, .115f, side * .085f + around)], 4);
            });
            Belt(s, stripe);
        },
        ["swinging_skirt"] = (s, female) =>
        {
            if (!female)
            {
                // Kilt brings its own belt, so the return keeps the skirt, beads and cream belt
                // below from being added on top.
                Kilt(s, Comb, Night);
                return;
            }
            Skirt(s, Comb, .19f, .265f);
            s.On("hips");
            for (int i = 0; i < 12; i++) s.Ball(Cream, Shapes.Around(i, 12) * .245f + new Vector3(0, .195f, 0), .024f, 4);
            Belt(s, Cream);
        },
        ["clover_kilt"] = (s, _) => Kilt(s, Moss, Sunny),
        ["striped_leggings"] = (s, female) =>
        {
            if (female) Skirt(s, Night, .12f, .21f, Cloud);
            else
            {
                Hips(s, Night);
                Legs(s, Night, .2f, Night.Lit(1.15f));
            }
            Both(s, "leg", side =>
            {
                // Each ring is .037 high but only .036 above the last, so neighbours overlap
                // slightly and no leg shows between them. The four cover heights .1 to .245.
                for (int i = 0; i < 4; i++) s.Cylinder(i % 2 == 0 ? Comb : Cloud, new(0, .1f + i * .036f, side * .085f), .06f, .037f, .006f, sides: 8);
            });
        },
        ["petal_skirt"] = (s, female) =>
        {
            if (female) Skirt(s, Pink, .12f, .19f);
            else
            {
                Hips(s, Moss);
                Legs(s, Moss, .3f);
            }
            s.On("hips");
            for (int ring = 0; ring < 2; ring++)
                for (int i = 0; i < 9; i++)
                {
                    var round = Shapes.Around(i + ring * .5f, 9);
                    // The second ring is turned by half a petal to cover the gaps in the first,
                    // and ends higher and closer in, at height .21 and radius .24 against .16 and
                    // .27. Sway is set to 0 on a copy, leaving the shared paint as it was.
                    s.Leaf((female ? ring == 0 ? Pink : Petal : ring == 0 ? Moss : Moss.Lit(1.2f)) with { Sway = 0 }, round * .13f + new Vector3(0, .35f, 0), round * (.27f - ring * .03f) + new Vector3(0, .16f + ring * .05f, 0), .14f, .04f);
                }
            Belt(s, female ? Moss : Bark);
        },
        ["golden_trousers"] = (s, female) =>
        {
            var cloth = Gold with { Shine = .9f };
            if (female) Skirt(s, cloth, .21f, .25f);
            else Plain(s, cloth, .004f);
            Belt(s, Cloud, Comb with { Shine = 1 });
        },
    };

    /// <summary>
    /// The hem is derived from the cloth, so a caller gives one paint; wide is passed on to Legs
    /// alone.
    /// </summary>
    static void Plain(Shapes s, Paint cloth, float wide = 0)
    {
        Hips(s, cloth);
        Legs(s, cloth, hem: cloth.Lit(1.15f), wide: wide);
    }

    static void Dungarees(Shapes s, Paint cloth)
    {
        Hips(s, cloth);
        Bib(s, cloth, cloth.Lit(1.2f), Gold);
        Legs(s, cloth, hem: cloth.Lit(1.15f));
    }

    static void Kilt(Shapes s, Paint cloth, Paint stripe)
    {
        Skirt(s, cloth, .17f, .225f);
        s.On("hips");
        for (int i = 0; i < 10; i++)
        {
            // Each pleat line narrows from radius .222 at height .19 to .165 at .32, following the
            // flare of the skirt. A change to the Skirt numbers above has to be carried over here.
            var round = Shapes.Around(i, 10);
            s.Tube(stripe, .011f, .011f, [round * .222f + new Vector3(0, .19f, 0), round * .165f + new Vector3(0, .32f, 0)], 4);
        }
        s.Lathe(stripe, new(0, .215f, 0), [new(.19f, 0), new(.222f, 0), new(.216f, .018f), new(.18f, .018f)], .005f, default, 16);
        Belt(s, Felt, Brass);
        s.Ball(Felt, new(.2f, .27f, 0), new Vector3(.03f, .04f, .045f));
    }
}
