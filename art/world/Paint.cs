/*
 * Defines a material as a small immutable value, and the palette of named materials that model
 * builders draw from. Palette entries go through Of, which turns two hexadecimal colours into
 * vectors from 0 to 1 by way of Rgb. Lit, Mix and "with" return changed copies, so a palette entry
 * itself stays as it is. Lit caps every channel at 1, and both Lit and Mix leave Shine and Sway
 * untouched. In Mix a part of 0 keeps this material's colours and 1 takes the other's.
 */
namespace larkmoor.art.world;

/// <summary>
/// A material: its colour at the lowest and at the highest point of a shape, how glossy it is,
/// and how much the wind moves it. Shade is never grey: the low colour leans to red, blue or violet.
/// </summary>
public readonly record struct Paint(Vector3 Low, Vector3 High, float Shine, float Sway)
{
    /// <summary>
    /// The third number is the gloss and the fourth the sway. A lone 0, as in Grass, therefore
    /// means no gloss, while leaving both out gives a gloss of .25 and no sway.
    /// </summary>
    public static Paint Of(int low, int high, float shine = .25f, float sway = 0) => new(Rgb(low), Rgb(high), shine, sway);

    /// <summary>The same material a little lighter (above 1) or darker (below 1), to tell neighbouring boards apart.</summary>
    public Paint Lit(float factor) => this with { Low = Vector3.Min(Low * factor, Vector3.One), High = Vector3.Min(High * factor, Vector3.One) };

    /// <summary>Some of another material's colours in this one.</summary>
    public Paint Mix(Paint other, float part) => this with { Low = Vector3.Lerp(Low, other.Low, part), High = Vector3.Lerp(High, other.High, part) };

    /// <summary>
    /// Shifts bind tighter than &amp;, so each term is one byte of 0xRRGGBB, and bits above the
    /// lowest 24 are dropped. The division happens on the vector, in floating point: 0xFFDA45 is
    /// 255, 218, 69 and becomes about (1, .855, .271).
    /// </summary>
    public static Vector3 Rgb(int hex) => new Vector3(hex >> 16 & 255, hex >> 8 & 255, hex & 255) / 255;

    // Ground
    public static readonly Paint Grass = Of(0x86C440, 0x9AD24C, 0);
    public static readonly Paint GrassDark = Of(0x78B93C, 0x8CC945, 0);
    public static readonly Paint GrassSunny = Of(0x9CCB42, 0xB2DA50, 0);
    public static readonly Paint GrassLush = Of(0x62AE40, 0x7AC248, 0);
    public static readonly Paint Dirt = Of(0xC99768, 0xF1D09A, 0);
    public static readonly Paint Sand = Of(0xE8C48C, 0xFDE7B2, 0);
    public static readonly Paint Foam = Of(0xB8E8FC, 0xF4FDFF, 0);
    public static readonly Paint Soil = Of(0x6A3B38, 0xA2694D, 0);
    /// <summary>
    /// The strongest channel of the high colour is 0xEF, or 239, so Lit can brighten it by up to
    /// about 1.067 (255 / 239). Beyond that this channel stops at 1 while the others go on rising,
    /// and the tint fades.
    /// </summary>
    public static readonly Paint Stone = Of(0xA79CBE, 0xEAE6EF, .15f);

    // Buildings and things
    public static readonly Paint Plank = Of(0xB87450, 0xEFBB80, .2f);
    public static readonly Paint Bark = Of(0x5B3E48, 0x8F6659, .1f);
    public static readonly Paint Cream = Of(0xE2CFDC, 0xFFF8EA, .25f);
    public static readonly Paint Peach = Of(0xF4B69A, 0xFFE6BC, .15f);
    public static readonly Paint RoofRed = Of(0xD8342F, 0xFF7043, .35f);
    public static readonly Paint BarnRed = Of(0xCC2F45, 0xF8604C, .25f);
    public static readonly Paint RoofBlue = Of(0x4A5CB4, 0x7FA6EE, .35f);
    /// <summary>
    /// There is no alpha in a Paint, so the look of glass rests on colour and gloss.
    /// </summary>
    public static readonly Paint Glass = Of(0x2C86E6, 0x8ADFFF, .9f);
    public static readonly Paint Brick = Of(0xB4505A, 0xE8896A, .15f);
    /// <summary>
    /// Lights are made from this with Shine raised to 1. A change of colour here reaches them too.
    /// </summary>
    public static readonly Paint Gold = Of(0xF28A1C, 0xFFDA45, .6f);
    public static readonly Paint Metal = Of(0x8C86A8, 0xD9D6E8, .7f);

    // Plants
    public static readonly Paint Leaf = Of(0x2C8068, 0x97DB52, .2f, 1);
    public static readonly Paint Pine = Of(0x23716E, 0x74C052, .2f, .6f);
    /// <summary>
    /// Sways by .6. Where it colours something solid, clear the Sway with "with", or the wind will
    /// bend that too.
    /// </summary>
    public static readonly Paint Bush = Of(0x17946E, 0x6EDB6C, .25f, .6f);
    public static readonly Paint Stalk = Of(0x229158, 0x92E04C, .3f, 1.5f);
    /// <summary>
    /// The same two colours as Gold, written out again, but with less gloss and a strong sway.
    /// Changing one does not change the other.
    /// </summary>
    public static readonly Paint Ripe = Of(0xF28A1C, 0xFFDA45, .4f, 1.5f);
    public static readonly Paint Straw = Of(0xD9933C, 0xFCE08A, 0);
    public static readonly Paint Carrot = Of(0xEE5A22, 0xFFA63C, .45f);
    public static readonly Paint Tomato = Of(0xCF1650, 0xFF5340, .8f, 1.5f);
    public static readonly Paint CherryGreen = Of(0x2A7A50, 0x7CC94E, .2f, 1);
    public static readonly Paint OrangeGreen = Of(0x1E7458, 0x63B84A, .3f, 1);
    public static readonly Paint Meadow = Of(0x5CA83A, 0xA9DF58, .1f, 1.2f);
    public static readonly Paint Petal = Of(0xF7A6C6, 0xFFE3EC, .2f);
    public static readonly Paint Violet = Of(0x8A4FD0, 0xC89BFF, .2f);
    public static readonly Paint Cornflower = Of(0x3E62DC, 0x8FB4FF, .2f);
    /// <summary>
    /// The tree fruits (Cherry, Pear, Plum and Apple) have the same Sway as Leaf. With a different
    /// value, fruit and foliage would drift apart in the wind.
    /// </summary>
    public static readonly Paint Cherry = Of(0xA80F3C, 0xF0344A, .9f, 1);
    public static readonly Paint Pear = Of(0xC9B52A, 0xF8F07A, .6f, 1);
    public static readonly Paint Plum = Of(0x5A2C9A, 0xA06BE0, .7f, 1);
    public static readonly Paint Apple = Of(0xC81E3C, 0xFF5A4A, .8f, 1);

    public static readonly Paint Dry = Of(0xA8743C, 0xE3C46A, .1f, 1);
    public static readonly Paint WheatGreen = Of(0x4E9A3A, 0xC4E255, .25f, 1.5f);
    /// <summary>
    /// Shares its sway of 1.5 with Ripe and WheatGreen, so a change of colour between them leaves
    /// the movement alone.
    /// </summary>
    public static readonly Paint Unripe = Of(0x9CB73A, 0xE9E86A, .35f, 1.5f);
    public static readonly Paint CarrotGreen = Of(0x1F9A4E, 0x8FEA58, .25f, 1.3f);
    public static readonly Paint CornGreen = Of(0x2C9152, 0x86D64A, .3f, 1.5f);
    public static readonly Paint TomatoGreen = Of(0x1B6E5C, 0x5DB556, .2f, 1);
    public static readonly Paint BerryGreen = Of(0x127A58, 0x4FC766, .25f, .8f);
    /// <summary>
    /// Sways by .8 like BerryGreen, so that berries and bush move as one.
    /// </summary>
    public static readonly Paint Berry = Of(0xC4103E, 0xFF4A55, .8f, .8f);
    public static readonly Paint PumpkinGreen = Of(0x2E8440, 0x9AD655, .2f, .6f);
    /// <summary>
    /// No sway, unlike PumpkinGreen with .6: the fruit lies still while the leaves stir.
    /// </summary>
    public static readonly Paint PumpkinOrange = Of(0xE4581E, 0xFFAB3A, .5f);

    // Animals and people
    public static readonly Paint Wool = Of(0xCFC2EA, 0xFFFDFA, .1f);
    /// <summary>
    /// None of the materials in this group has a sway, so the wind leaves them still unless a
    /// builder adds one.
    /// </summary>
    public static readonly Paint Patch = Of(0x4A4358, 0x726B7C, .25f);
    public static readonly Paint Pink = Of(0xE8608A, 0xFFA2AE, .4f);
    public static readonly Paint Tan = Of(0xB5683F, 0xE9A765, .25f);
    public static readonly Paint Caramel = Of(0xB56A34, 0xF0B25E, .25f);
    public static readonly Paint Rose = Of(0xEE7F92, 0xFFC0BC, .3f);
    public static readonly Paint Ink = Of(0x4A3A55, 0x7C6476, .25f);
    public static readonly Paint Beak = Of(0xF08A1C, 0xFFD040, .5f);
    public static readonly Paint Comb = Of(0xC81E5A, 0xFF3F62, .5f);
    public static readonly Paint Dolphins = Of(0x3A62B0, 0x86BCEE, .6f);
    /// <summary>
    /// The one palette entry with full gloss.
    /// </summary>
    public static readonly Paint Eye = Of(0x2A2230, 0x4A3C48, 1);
    public static readonly Paint Skin = Of(0xF2A070, 0xFFD2A4, .3f);
    public static readonly Paint Blush = Of(0xF57F70, 0xFB9A88, .1f);
    public static readonly Paint Denim = Of(0x1F5FD2, 0x4BA8FF, .25f);
    public static readonly Paint Shirt = Of(0x2A7D66, 0x52BC8C, .2f);
    public static readonly Paint Felt = Of(0x5C3F42, 0x94695C, .15f);
}
