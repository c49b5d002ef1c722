using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>
/// What all clothes are cut by, so that any piece goes with any other: shirts lie under dungarees, coats over both, hair under hats, and
/// everything above the shoes ends where these begin.
/// </summary>
static class Tailor
{
    /// <summary>Where the brim of a hat rests.</summary>
    public static readonly Vector3 Crown = new(-.03f, .935f, 0);

    public static readonly Paint Brown = Of(0x6B3A2E, 0xA8653C, .45f), Blond = Of(0xD98A24, 0xFFD45E, .45f), Black = Of(0x3A2A38, 0x6A4C58, .5f), Ginger = Of(0xB8401E, 0xF07C38, .45f),
        Silver = Of(0x9A90B0, 0xEDE8F2, .4f), Teal = Of(0x1E8A8A, 0x5EDCC8, .3f), Moss = Of(0x3F7A3A, 0x8CC152, .2f), Sunny = Of(0xF2A91C, 0xFFE25A, .35f), Lilac = Of(0xA77BD8, 0xE3C8FF, .2f),
        Brass = Of(0xC07A1C, 0xFFD45E, .8f), Night = Of(0x2C2F6E, 0x5A66B8, .25f), Cloud = Of(0xD9CFE6, 0xFFFDF8, .2f);

    /// <summary>Both arms or legs, on the joints that move them; the side is that of the z axis.</summary>
    public static void Both(Shapes s, string limb, Action<int> put)
    {
        foreach (int side in new[] { -1, 1 })
        {
            s.On(side < 0 ? limb + "_r" : limb + "_l");
            put(side);
        }
    }

    // ---- above the belt ----

    /// <param name="wide">How much it stands out from a shirt.</param>
    public static void Torso(Shapes s, Paint cloth, float wide = 0)
    {
        s.On("torso");
        s.Box(cloth, new(0, .35f - wide / 2, 0), new(.26f + wide, .27f + wide / 2, .33f + wide), .11f, steps: 2);
    }

    public static void Collar(Shapes s, Paint paint, float wide = .11f) =>
        s.Lathe(paint, new(0, .585f, 0), [new(.06f, 0), new(wide, .005f), new(wide - .02f, .04f), new(.06f, .045f)], .01f, sides: 12);

    public static void Sleeves(Shapes s, Paint cloth, bool areShort = false, Paint? cuff = null, float wide = 0) => Both(s, "arm", side =>
    {
        s.Tube(cloth.Lit(1.04f), .066f + wide, (areShort ? .068f : .06f) + wide, [new(0, .565f, side * .165f), new(.01f, areShort ? .5f : .43f, side * .195f)]);
        if (areShort) s.Tube(Skin, .047f, .045f, [new(.005f, .5f, side * .185f), new(.012f, .41f, side * .2f)]);
        if (cuff is { } hem) s.Tube(hem, .068f + wide, .068f + wide, [new(.009f, .445f, side * .192f), new(.01f, .425f, side * .196f)]);
    });

    /// <summary>A belt or stripe around a body with round corners.</summary>
    public static void Band(Shapes s, Paint paint, float y, float depth, float width, float height) =>
        s.Block(paint, new(0, y, 0), [.. Enumerable.Range(0, 12).Select(i =>
        {
            float x = MathF.Cos((i + .5f) * MathF.Tau / 12), z = MathF.Sin((i + .5f) * MathF.Tau / 12);
            return new Vector2(MathF.Sign(x) * MathF.Sqrt(MathF.Abs(x)) * depth, MathF.Sign(z) * MathF.Sqrt(MathF.Abs(z)) * width) / 2;
        })], height, .012f);

    public static void Buttons(Shapes s, Paint paint, float x, int count, float z = 0, float from = .41f)
    {
        for (int i = 0; i < count; i++) s.Ball(paint, new(x, from + i * .065f, z), .018f, 8);
    }

    // ---- below ----

    public static void Hips(Shapes s, Paint cloth)
    {
        s.On("hips");
        s.Box(cloth, new(0, .24f, 0), new(.265f, .14f, .325f), .065f, steps: 2);
    }

    /// <param name="length">1 reaches the shoes, less shows the knees.</param>
    public static void Legs(Shapes s, Paint cloth, float length = 1, Paint? hem = null, float wide = 0) => Both(s, "leg", side =>
    {
        float end = float.Lerp(.26f, .1f, length), thick = .077f + wide;
        s.Tube(cloth, thick, thick - .007f, [new(0, .29f, side * .085f), new(0, end + .03f, side * .085f)]);
        if (hem is { } turned) s.Cylinder(turned, new(0, end, side * .085f), thick + .003f, .05f, .02f, sides: 10);
        if (length < .9f) s.Tube(Skin, .052f, .05f, [new(0, end + .05f, side * .085f), new(0, .1f, side * .085f)]);
    });

    /// <summary>From the belt down, with bare legs under it.</summary>
    public static void Skirt(Shapes s, Paint cloth, float length = .17f, float wide = .235f, Paint? legs = null)
    {
        s.On("hips");
        float hem = .34f - length;
        s.Lathe(cloth, new(0, hem, 0), [new(.12f, .01f), new(wide, 0), new(wide - .01f, .04f), new(.16f, length * .85f), new(.12f, length + .03f)], .03f, default, 16);
        Both(s, "leg", side => s.Tube(legs ?? Skin, .052f, .05f, [new(0, .29f, side * .085f), new(0, .1f, side * .085f)]));
    }

    public static void Belt(Shapes s, Paint leather, Paint? buckle = null)
    {
        s.On("hips");
        Band(s, leather, .33f, .285f, .35f, .05f);
        if (buckle is { } shine) s.Box(shine, new(.142f, .333f, 0), new(.02f, .045f, .055f), .008f);
    }

    public static void Bib(Shapes s, Paint cloth, Paint pocket, Paint buttons)
    {
        s.On("torso");
        s.Box(cloth, new(.02f, .335f, 0), new(.275f, .1f, .345f), .05f);
        s.Box(cloth, new(.115f, .38f, 0), new(.065f, .15f, .22f), .03f);
        s.Box(pocket, new(.145f, .4f, 0), new(.03f, .075f, .12f), .012f);
        foreach (int side in new[] { -1, 1 })
        {
            s.Tube(cloth, .022f, .022f, [new(.135f, .5f, side * .085f), new(.09f, .605f, side * .095f), new(-.08f, .605f, side * .095f), new(-.13f, .42f, side * .06f)], 5);
            s.Ball(buttons, new(.148f, .505f, side * .083f), .02f, 8);
        }
    }

    // ---- on the head ----

    /// <summary>A turned hat, tilted a little as all of them are.</summary>
    public static void Turned(Shapes s, Paint paint, Vector2[] profile, float up = 0, float tilt = 6, int sides = 20) =>
        s.Lathe(paint, Crown + new Vector3(0, up, 0), profile, .03f, new(0, 0, tilt), sides);

    public static void HatBand(Shapes s, Paint paint, float radius = .2f, float up = .045f) =>
        Turned(s, paint, [new(radius - .01f, 0), new(radius + .014f, 0), new(radius + .005f, .05f), new(radius - .02f, .05f)], up);

    public static void Flower(Shapes s, Paint petals, Vector3 at, float size = .05f)
    {
        s.Ball(petals, at, size);
        s.Ball(petals.Lit(.88f), at + new Vector3(size * .35f, size * .1f, -size * .35f), size * .62f, 8);
        s.Ball(Gold, at + new Vector3(size * .7f, size * .25f, -size * .6f), size * .5f, 8);
    }

    /// <summary>A ring that looks along +x.</summary>
    public static Vector3[] Ring(Vector3 middle, float radius, float wide = 1) =>
        [.. Enumerable.Range(0, 11).Select(i => middle + new Vector3(0, MathF.Sin(i * MathF.Tau / 10) * radius, MathF.Cos(i * MathF.Tau / 10) * radius * wide))];
}
