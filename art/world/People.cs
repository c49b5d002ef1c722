using System.Numerics;
using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>Farmers, in parts that can be exchanged: head, hair, hat, top, legs. Everything hangs on the joints of <see cref="PeopleMoves"/>.</summary>
static class People
{
    static readonly Paint[] Hair = [Of(0x6B3A2E, 0xA8653C, .45f), Of(0xD98A24, 0xFFD45E, .45f), Of(0x3A2A38, 0x6A4C58, .5f), Of(0xB8401E, 0xF07C38, .45f)];
    static readonly Paint[] Cloth = [Shirt, BarnRed, Cornflower, Gold with { Shine = .2f }];

    public static IEnumerable<(string Path, Func<Shapes> Make)> Models()
    {
        yield return ("avatar/avatar_sh", () => new Shapes()); // the engine throws the shadow of people by itself
        foreach (bool female in new[] { false, true })
        {
            string folder = female ? "avatar/female/female" : "avatar/male/male";
            yield return ($"{folder}_head", () => Head(female));
            for (int i = 0; i < 4; i++)
            {
                int number = i;
                yield return ($"{folder}_hair_{i + 1}", () => HairOf(female, number));
                yield return ($"{folder}_hat_{i + 1}", () => Hat(female, number));
                yield return ($"{folder}_top_{i + 1}", () => Top(female, number));
                yield return ($"{folder}_legs_{i + 1}", () => Legs(female, number));
            }
        }
    }

    /// <summary>The parts that a new player wears.</summary>
    public static string[] Default(bool female) => female
        ? ["female_head", "female_hair_1", "female_hat_1", "female_top_1", "female_legs_1"]
        : ["male_head", "male_hair_1", "male_hat_1", "male_top_1", "male_legs_1"];

    static Shapes Head(bool female)
    {
        var s = PeopleMoves.Body();
        s.On("head");
        s.Box(Skin, new(0, .625f, 0), new(.36f, .345f, .39f), .165f, steps: 3);
        s.Ball(Skin.Lit(.96f), new(.187f, .765f, 0), new Vector3(.026f, .024f, .03f));
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Skin.Lit(.95f), new(-.01f, .785f, side * .192f), new Vector3(.042f, .052f, .03f));
            var eye = new Vector3(.166f, .812f, side * .08f);
            s.Ball(Eye, eye, new Vector3(.02f, .055f, .034f), new(0, side * -18, 0), 12);
            s.Ball(Cream, eye + new Vector3(.019f, .021f, -.012f), .0145f, 8);
            s.Ball(Cream, eye + new Vector3(.018f, -.026f, .01f), .0075f, 6);
            s.Ball(Blush, new(.152f, .742f, side * .128f), new Vector3(.016f, .024f, .036f), new(0, side * -36, 0), 12);
            float brow = female ? .007f : .009f;
            s.Tube(Hair[0], brow, brow * .7f, [new(.176f, .896f, side * .05f), new(.17f, .909f, side * .08f), new(.15f, .89f, side * .114f)], 5);
        }
        Smile(s, Comb.Lit(.75f), .056f, .045f, 0);
        Smile(s, Cream, .043f, .015f, .004f);
        return s.WithMoves().Bake(.2f, false);
    }

    /// <summary>A half-moon on the round chin, open at the top: the mouth, and above it the teeth.</summary>
    static void Smile(Shapes s, Paint paint, float wide, float deep, float above) =>
        s.Block(paint, new Vector3(.146f, .717f, 0) + new Vector3(.88f, -.47f, 0) * above,
            [.. Enumerable.Range(0, 9).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 8) * deep, MathF.Cos(i * MathF.PI / 8) * wide))], .014f, .004f, new(0, 0, -118));

    static Shapes HairOf(bool female, int number)
    {
        var s = PeopleMoves.Body();
        var paint = Hair[number];
        s.On("head");
        s.Ball(paint, new(-.035f, .855f, 0), new Vector3(.185f, .165f, .215f), new(0, 0, 14), 16);
        for (int i = -1; i < 2; i++) s.Ball(paint.Lit(1.05f), new(.12f, .94f - MathF.Abs(i) * .018f, i * .085f + (female ? .02f : -.02f)), new Vector3(.075f, .05f, .07f), new(i * 20, 0, -25));
        if (!female)
        {
            if (number == 1) s.Ball(paint, new(-.02f, 1.02f, 0), new Vector3(.11f, .06f, .05f), new(0, 0, 10));
            if (number == 3) for (int i = -1; i < 2; i++) s.Ball(paint, new(.165f - MathF.Abs(i) * .018f, .733f - MathF.Abs(i) * .012f, i * .06f), new Vector3(.04f, .03f, .05f), new(i * 20, 0, 0));
            return s.WithMoves().Bake(.2f, false);
        }

        foreach (int side in new[] { -1, 1 })
            if (number == 1)
            {
                s.Ball(Comb, new(-.06f, .83f, side * .215f), .036f, 8);
                s.Ball(paint, new(-.08f, .75f, side * .265f), new Vector3(.07f, .1f, .07f), new(side * 18, 0, 0));
                s.Ball(paint, new(-.08f, .64f, side * .285f), new Vector3(.05f, .075f, .05f), new(side * 8, 0, 0));
            }
            else s.Ball(paint, new(-.05f, .74f, side * .17f), new Vector3(.1f, number == 2 ? .13f : .17f, .06f), new(side * 6, 0, 8));
        if (number is 0 or 3)
        {
            s.Ball(paint, new(-.16f, .68f, 0), new Vector3(.085f, .2f, .16f), new(0, 0, -8));
            s.Ball(paint, new(-.19f, .53f, 0), new Vector3(.065f, .12f, .11f), new(0, 0, -16));
        }
        if (number == 2) s.Ball(paint, new(-.15f, .99f, 0), .1f);
        return s.WithMoves().Bake(.2f, false);
    }

    static Shapes Hat(bool female, int number)
    {
        var s = PeopleMoves.Body();
        s.On("head");
        var at = new Vector3(-.03f, .935f, 0);
        var band = female ? Pink : number == 0 ? Comb : RoofBlue;
        if (number is 0 or 2)
        {
            var straw = number == 0 ? Straw : female ? Violet : Felt;
            s.Lathe(straw, at, [new(.1f, -.01f), new(.23f, .01f), new(.31f, -.004f), new(.315f, .018f), new(.23f, .045f), new(.2f, .06f), new(.18f, .15f), new(.11f, .19f), new(0, .195f)], .03f, new(0, 0, 6), 20);
            s.Lathe(band, at + new Vector3(0, .045f, 0), [new(.19f, 0), new(.214f, 0), new(.205f, .05f), new(.18f, .05f)], .01f, new(0, 0, 6), 20);
            if (female)
            {
                s.Ball(Cream, new(.14f, 1, -.13f), new Vector3(.05f, .05f, .05f));
                s.Ball(Gold, new(.17f, 1.01f, -.155f), .026f, 8);
            }
        }
        else if (number == 1)
        {
            s.Ball(female ? Comb : RoofBlue, at + new Vector3(0, .02f, 0), new Vector3(.21f, .15f, .22f), default, 16);
            s.Ball(female ? Comb : RoofBlue, at + new Vector3(.21f, .005f, 0), new Vector3(.13f, .025f, .14f), new(0, 0, -8));
            s.Ball(Gold, at + new Vector3(0, .17f, 0), .03f, 8);
        }
        else
        {
            s.Ball(female ? Petal : Bush with { Sway = 0 }, at + new Vector3(0, .03f, 0), new Vector3(.2f, .17f, .215f), default, 16);
            s.Lathe(Cream, at + new Vector3(0, -.02f, 0), [new(.19f, 0), new(.235f, .02f), new(.235f, .07f), new(.19f, .08f)], .02f, default, 18);
            s.Ball(Cream, at + new Vector3(0, .215f, 0), .07f);
        }
        return s.WithMoves().Bake(.2f, false);
    }

    static Shapes Top(bool female, int number)
    {
        var s = PeopleMoves.Body();
        var shirt = (female ? Cloth[(number + 1) % 4] : Cloth[number]) with { Sway = 0 };
        s.On("torso");
        s.Box(shirt, new(0, .35f, 0), new(.26f, .27f, .33f), .11f, steps: 2);
        s.Tube(Skin, .065f, .065f, [new(0, .58f, 0), new(0, .65f, 0)], 8);
        s.Lathe(number % 2 == 0 ? Cream : shirt.Lit(1.15f), new(0, .585f, 0), [new(.06f, 0), new(.11f, .005f), new(.09f, .04f), new(.06f, .045f)], .01f, sides: 12);
        if (number == 1) for (int i = 0; i < 3; i++) Band(s, Cream, .385f + i * .07f, .27f, .34f, .032f);
        if (number == 3) s.Ball(female ? Comb : Cornflower, new(.125f, .5f, 0), new Vector3(.03f, .05f, .07f));
        foreach (int side in new[] { -1, 1 })
        {
            s.On(side < 0 ? "arm_r" : "arm_l");
            bool bare = female && number is 0 or 3;
            s.Tube(shirt.Lit(1.04f), .066f, bare ? .068f : .06f, [new(0, .565f, side * .165f), new(.01f, bare ? .5f : .43f, side * .195f)]);
            if (bare) s.Tube(Skin, .047f, .045f, [new(.005f, .5f, side * .185f), new(.012f, .41f, side * .2f)]);
            s.Ball(Skin, new(.015f, .365f, side * .203f), new Vector3(.058f, .06f, .055f));
        }
        return s.WithMoves().Bake(.2f, false);
    }

    /// <summary>A belt or stripe around a body with round corners.</summary>
    static void Band(Shapes s, Paint paint, float y, float depth, float width, float height) =>
        s.Block(paint, new(0, y, 0), [.. Enumerable.Range(0, 12).Select(i =>
        {
            float x = MathF.Cos((i + .5f) * MathF.Tau / 12), z = MathF.Sin((i + .5f) * MathF.Tau / 12);
            return new Vector2(MathF.Sign(x) * MathF.Sqrt(MathF.Abs(x)) * depth, MathF.Sign(z) * MathF.Sqrt(MathF.Abs(z)) * width) / 2;
        })], height, .012f);

    static Shapes Legs(bool female, int number)
    {
        var s = PeopleMoves.Body();
        Paint[] all = [Denim, Bark.Lit(1.2f), Bush with { Sway = 0 }, Violet];
        var cloth = all[number];
        bool skirt = female && number is 1 or 3;
        s.On("hips");
        if (skirt) s.Lathe(cloth, new(0, .17f, 0), [new(.12f, .01f), new(.235f, 0), new(.225f, .04f), new(.15f, .2f), new(.1f, .21f)], .03f, default, 16);
        else s.Box(cloth, new(0, .24f, 0), new(.265f, .14f, .325f), .065f, steps: 2);
        s.On(number is 0 or 2 ? "torso" : "hips");
        if (number is 0 or 2)
        {
            s.Box(cloth, new(.02f, .335f, 0), new(.275f, .1f, .345f), .05f);
            s.Box(cloth, new(.115f, .38f, 0), new(.065f, .15f, .22f), .03f);
            s.Box(cloth.Lit(1.2f), new(.145f, .4f, 0), new(.03f, .075f, .12f), .012f);
            foreach (int side in new[] { -1, 1 })
            {
                s.Tube(cloth, .022f, .022f, [new(.135f, .5f, side * .085f), new(.09f, .605f, side * .095f), new(-.08f, .605f, side * .095f), new(-.13f, .42f, side * .06f)], 5);
                s.Ball(Gold, new(.148f, .505f, side * .083f), .02f, 8);
            }
        }
        else Band(s, Felt, .33f, .285f, .35f, .05f);
        foreach (int side in new[] { -1, 1 })
        {
            s.On(side < 0 ? "leg_r" : "leg_l");
            s.Tube(skirt ? Skin : cloth, skirt ? .052f : .077f, skirt ? .05f : .07f, [new(0, .29f, side * .085f), new(0, .13f, side * .085f)]);
            if (!skirt) s.Cylinder(cloth.Lit(1.15f), new(0, .1f, side * .085f), .08f, .05f, .02f, sides: 10);
            s.Box(number % 2 == 0 ? Felt : Comb, new(.025f, 0, side * .085f), new(.2f, .115f, .14f), .055f, steps: 2);
        }
        return s.WithMoves().Bake(.2f, false);
    }
}
