/*
 * Builds the park's outdoor ornaments from simple solids. A table pairs each name with a recipe
 * that draws into the Shapes it is handed, and Decorations turns the table into asset paths with
 * makers that build a model only when called. Recipes mix direct calls on Shapes with the helpers
 * below, which add their pieces to the same Shapes and return nothing. Plinth, Gallows, Arch and
 * Seat lay their own snow heap, so recipes using them do not call Heap, while Line, Post, Tree,
 * Parcel and Deer leave the ground to the caller. The only state shared between recipes is the
 * read-only paints and the table.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

// What people set up between the houses: large enough to be seen from the other bank, and each with snow on it.
static partial class ParkBuildings
{
    /// <summary>
    /// The with expression makes a changed copy, so Comb keeps its own Shine and things painted
    /// plain Comb, such as the socks and the striped pole, look different from those painted Berry.
    /// </summary>
    static readonly Paint Glow = Lamp, Berry = Comb with { Shine = 1 };

    /// <summary>
    /// Names must be unique, since the asset path is made from the name alone. In a recipe y is up,
    /// the ground is near y = 0, and fronts look along +x: eyes, doors and stamps sit at positive
    /// x, while pairs are mirrored across z. Boxes and cylinders are placed by their base and balls
    /// by their centre, so the blocks of .4 stack at .05, .46 and .87. Closed rings repeat their
    /// first point: the snow globe takes 13 points at twelfths of a turn, and point 12 lands on
    /// point 0 to shut the loop.
    /// </summary>
    static readonly (string Name, Action<Shapes> Make)[] decorations =
    [
        // tea on the ice
        ("park_teacup", s => { Plinth(s, Stone); Mug(s, new(0, .36f, 0)); }),
        ("park_samovar", s => { Plinth(s, Night); s.Lathe(Glow, new(0, .34f, 0), [new(0, 0), new(.2f, 0), new(.34f, .3f), new(.3f, .62f), new(.12f, .74f), new(.16f, .9f), new(0, .98f)], .04f, sides: 14); s.Tube(Gold, .05f, .04f, [new(.28f, .66f, 0), new(.48f, .66f, 0), new(.5f, .54f, 0)], 6); }),
        ("park_sugar", s => { Heap(s, .62f); for (int i = 0; i < 3; i++) s.Box(i == 1 ? Ice : Snow, new(0, .1f + i * .34f, 0), new(.52f - i * .1f, .34f, .52f - i * .1f), .05f, new(0, 20 + i * 32, 0)); }),
        ("park_biscuits", s => { Heap(s, .62f); for (int i = 0; i < 5; i++) { s.Cylinder(Caramel, new(.04f * (i % 2), .08f + i * .17f, 0), .36f - i * .02f, .12f, .04f, sides: 14); s.Cylinder(Cream, new(.04f * (i % 2), .19f + i * .17f, 0), .28f, .04f, .01f, sides: 12); } }),
        // the orchestra
        ("park_great_bell", s => { Gallows(s, BarnRed, 1.35f); s.Lathe(Glow, new(0, .42f, 0), [new(0, .04f), new(.38f, 0), new(.3f, .2f), new(.2f, .5f), new(0, .62f)], .04f, sides: 14); s.Ball(Bark, new(0, .42f, 0), .09f, 8); }),
        ("park_drum", s => { Heap(s, .62f); s.Cylinder(BarnRed, new(0, .06f, 0), .46f, .5f, .03f, sides: 18); s.Cylinder(Cream, new(0, .53f, 0), .48f, .08f, .03f, sides: 18); for (int i = 0; i < 8; i++) s.Tube(Gold, .025f, .025f, [Around(i, 8) * .47f + new Vector3(0, .1f, 0), Around(i + .5f, 8) * .47f + new Vector3(0, .52f, 0)], 5); s.Tube(Plank, .035f, .03f, [new(-.1f, .66f, -.3f), new(.3f, .74f, .25f)], 6); s.Ball(Snow, new(.3f, .74f, .25f), .08f, 8); }),
        ("park_harp", s => { Heap(s, .55f); s.Tube(Cornflower, .08f, .08f, [new(0, 0, -.42f), new(0, .8f, -.4f), new(0, 1.35f, -.1f), new(0, 1.3f, .3f), new(0, 1.05f, .48f)], 8); s.Tube(Cornflower, .08f, .08f, [new(0, 0, -.42f), new(0, 1.05f, .48f)], 8); for (int i = 1; i < 6; i++) s.Tube(Ice, .022f, .022f, [new(0, .15f * i + .02f, -.42f + i * .15f), new(0, .78f + .13f * i - (i > 3 ? .1f * (i - 3) : 0), -.38f + i * .12f)], 5); }),
        ("park_horn", s => { Plinth(s, Night); s.Tube(Glow, .07f, .16f, [new(-.3f, .5f, -.3f), new(-.1f, .95f, -.25f), new(.15f, .9f, .1f), new(.3f, 1.15f, .35f)], 10); s.Lathe(Glow, new(.28f, 1.12f, .33f), [new(.12f, 0), new(.3f, .26f), new(.26f, .27f), new(.08f, .04f)], .02f, new(30, 0, -30), 14); }),
        // lamps
        ("park_lamp_post", s => { Heap(s, .4f); Post(s, Night, 1.45f); s.Box(Glow, new(0, 1.42f, 0), new(.28f, .34f, .28f), .05f); Cap(s, new(0, 1.8f, 0), .24f); }),
        ("park_lantern_tree", s => { Heap(s, .5f); Post(s, Bark, 1.5f); for (int i = 0; i < 5; i++) { var at = Around(i, 5) * .42f + new Vector3(0, .85f + i * .13f, 0); s.Tube(Bark, .035f, .025f, [new(0, at.Y + .2f, 0), at + new Vector3(0, .2f, 0)], 5); Lantern(s, at, i); } Cap(s, new(0, 1.55f, 0), .14f); }),
        ("park_candles", s => { Plinth(s, Gold); Candle(s, new(0, .36f, 0), .8f); Candle(s, new(.16f, .36f, -.24f), .5f); Candle(s, new(.12f, .36f, .25f), .36f); }),
        ("park_star_pole", s => { Heap(s, .45f); Post(s, RoofBlue, 1.3f); Star(s, new(0, 1.5f, 0), .36f); }),
        // snow people
        ("park_snow_teacher", s => { Heap(s, .6f); Snowman(s, default, 1.15f); }),
        ("park_snow_family", s => { Heap(s, .75f); Snowman(s, new(-.1f, 0, -.34f), .85f); Snowman(s, new(.1f, 0, .18f), .62f); Snowman(s, new(.2f, 0, .56f), .42f); }),
        ("park_snow_owl", s => { Heap(s, .6f); var owl = new Shapes(); Owl(owl, default); s.Add(owl, new(0, .1f, 0), 0, 2.1f); }),
        ("park_snow_rabbit", s => { Heap(s, .6f); s.Ball(Snow, new(-.08f, .32f, 0), new Vector3(.42f, .34f, .33f), default, 12); s.Ball(Snow, new(.22f, .68f, 0), .24f, 12); foreach (int side in new[] { -1, 1 }) { s.Ball(Snow, new(.14f, 1.02f, side * .12f), new Vector3(.07f, .26f, .07f), new(side * 10, 0, 0), 8); s.Ball(Eye, new(.42f, .74f, side * .1f), .035f, 5); } s.Ball(Petal, new(.46f, .66f, 0), .035f, 5); s.Ball(Snow, new(-.48f, .34f, 0), .13f, 8); }),
        // the sledge club
        ("park_red_sledge", s => { Heap(s, .68f); Sledge(s, new(-.05f, .1f, 0)); s.Box(Mint, new(-.1f, .36f, 0), new(.34f, .28f, .3f), .05f); s.Box(Cream, new(-.1f, .365f, 0), new(.36f, .29f, .07f), .02f); }),
        ("park_skates", s => { Plinth(s, RoofBlue); foreach (int side in new[] { -1, 1 }) Skate(s, new(0, .42f, side * .16f)); }),
        ("park_mittens", s => { Heap(s, .45f); Line(s); for (int i = 0; i < 3; i++) Mitten(s, new(.02f, .78f, -.32f + i * .32f), i switch { 0 => BarnRed, 1 => Mint, _ => Violet }); }),
        ("park_skis", s => { Heap(s, .5f); foreach (var (z, paint) in new[] { (-.3f, BarnRed), (-.1f, BarnRed), (.14f, Cornflower), (.34f, Cornflower) }) { s.Box(paint, new(0, -.02f, z), new(.06f, 1.35f, .12f), .03f, new(0, 0, z * 8)); s.Ball(paint, new(.03f, 1.35f, z), new Vector3(.06f, .1f, .06f), default, 6); } s.Box(Plank, new(0, .55f, .02f), new(.16f, .1f, .95f), .03f); }),
        // sweets
        ("park_candy_gate", s => { Heap(s, .4f); var cane = new Shapes(); Cane(cane, default); s.Add(cane, new(0, 0, .1f), 0, 2.6f); s.Add(cane, new(0, 0, -.1f), 180, 2.6f); s.Ball(Berry, new(0, 1.12f, 0), .13f, 8); }),
        ("park_gingerbread_man", s => { Heap(s, .55f); s.Ball(Caramel, new(0, 1.06f, 0), new Vector3(.12f, .26f, .27f), default, 12); s.Ball(Caramel, new(0, .58f, 0), new Vector3(.12f, .34f, .24f), default, 12); foreach (int side in new[] { -1, 1 }) { s.Ball(Caramel, new(0, .68f, side * .32f), new Vector3(.1f, .1f, .2f), new(side * -24, 0, 0), 10); s.Ball(Caramel, new(0, .2f, side * .17f), new Vector3(.11f, .24f, .12f), default, 10); s.Ball(Eye, new(.12f, 1.12f, side * .09f), .035f, 5); } for (int i = 0; i < 3; i++) s.Ball(i == 1 ? Mint : Berry, new(.12f, .44f + i * .15f, 0), .045f, 6); }),
        ("park_lollipops", s => { Heap(s, .6f); foreach (var (x, z, high, paint) in new[] { (0f, -.32f, .85f, Berry), (.05f, .02f, 1.2f, Gold), (0f, .36f, .7f, Mint) }) { s.Tube(Cream, .035f, .035f, [new(x, 0, z), new(x, high, z)], 6); s.Lathe(paint, new(x, high, z), [new(0, 0), new(.2f, 0), new(.2f, .1f), new(0, .1f)], .04f, new(0, 0, -90), 14); s.Lathe(Cream, new(x + .1f, high, z), [new(.08f, 0), new(.12f, 0), new(.12f, .02f), new(.08f, .02f)], .005f, new(0, 0, -90), 12); } }),
        ("park_cocoa_fountain", s => { Plinth(s, Stone); s.Lathe(Rust, new(0, .32f, 0), [new(0, 0), new(.44f, .08f), new(.4f, .18f), new(.1f, .16f), new(.1f, .4f), new(.28f, .46f), new(.25f, .54f), new(.07f, .52f), new(.07f, .74f), new(0, .8f)], .03f, sides: 16); s.Ball(Snow, new(0, 1.14f, 0), .1f, 8); }),
        // the snow post
        ("park_mailbox", s => { Heap(s, .4f); Post(s, Plank, .8f); s.Box(BarnRed, new(0, .78f, 0), new(.4f, .42f, .56f), .1f); s.Box(Ink, new(.2f, 1, 0), new(.03f, .06f, .34f), .01f); Cap(s, new(0, 1.22f, 0), .3f); Letter(s, new(.2f, .98f, .06f)); }),
        ("park_giant_letter", s => { Plinth(s, RoofRed); var letter = new Shapes(); Letter(letter, default); s.Add(letter, new(0, .34f, 0), 0, 1.7f); }),
        ("park_parcels", s => { Heap(s, .7f); Parcel(s, new(-.1f, .06f, -.18f), .5f, Mint, 10); Parcel(s, new(.05f, .06f, .34f), .38f, BarnRed, -20); Parcel(s, new(-.06f, .56f, -.12f), .34f, Violet, 35); }),
        ("park_stamp", s => { Plinth(s, Cornflower); s.Box(Cream, new(0, .36f, 0), new(.09f, .82f, .68f), .03f); for (int i = 0; i < 6; i++) foreach (int side in new[] { -1, 1 }) s.Ball(Cream, new(0, .44f + i * .13f, side * .35f), .05f, 5); s.Box(RoofBlue, new(.03f, .45f, 0), new(.07f, .64f, .5f), .02f); var fir = new Shapes(); Tree(fir, default, .42f, Fir); s.Add(fir, new(.08f, .46f, 0)); }),
        // toys
        ("park_bear", s => { Plinth(s, BarnRed); Bear(s, new(0, .3f, 0)); }),
        ("park_top", s => { Heap(s, .5f); s.Lathe(Cornflower, new(0, .06f, 0), [new(0, 0), new(.06f, .06f), new(.5f, .48f), new(.5f, .58f), new(.14f, .82f), new(0, .84f)], .04f, new(0, 0, 8), 18); s.Lathe(Gold, new(-.06f, .52f, 0), [new(.47f, 0), new(.52f, .02f), new(.52f, .08f), new(.47f, .1f)], .01f, new(0, 0, 8), 18); s.Tube(BarnRed, .05f, .07f, [new(-.12f, .88f, 0), new(-.16f, 1.15f, 0)], 7); }),
        ("park_rocking_deer", s => { foreach (int side in new[] { -1, 1 }) s.Tube(BarnRed, .05f, .05f, [new(-.55f, .2f, side * .2f), new(-.25f, .04f, side * .2f), new(.25f, .04f, side * .2f), new(.55f, .2f, side * .2f)], 6); Deer(s, new(0, .02f, 0), Caramel); }),
        ("park_blocks", s => { Heap(s, .7f); foreach (var (at, paint, turn) in new[] { (new Vector3(0, .05f, -.3f), BarnRed, 12), (new(.02f, .05f, .2f), Cornflower, -8), (new(0, .46f, -.06f), Gold, 28), (new(-.02f, .87f, -.04f), Mint, -15) }) s.Box(paint, at, new(.4f, .4f, .4f), .05f, new(0, turn, 0)); }),
        // something to read
        ("park_book", s => { Plinth(s, Plank); var book = new Shapes(); Book(book, default); s.Add(book, new(0, .52f, 0), 0, 1.1f, 18); }),
        ("park_reading_bench", s => { Seat(s, Fir); Post(s, Night, 1.3f, new(-.18f, 0, .58f)); s.Ball(Glow, new(-.1f, 1.35f, .5f), .14f, 10); s.Box(BarnRed, new(.05f, .44f, -.15f), new(.24f, .08f, .18f), .02f, new(0, 25, 0)); }),
        ("park_snow_globe", s => { s.Lathe(BarnRed, new(0, -.04f, 0), [new(0, 0), new(.52f, 0), new(.42f, .26f), new(0, .26f)], .04f, sides: 16); Tree(s, new(0, .24f, 0), .62f, Fir); s.Ball(Snow, new(0, .28f, 0), new Vector3(.4f, .12f, .4f), default, 12); for (int i = 0; i < 9; i++) s.Ball(Snow, Around(i * 2, 9) * .38f + new Vector3(0, .45f + i * .08f, 0), .045f, 5); s.Tube(Ice, .03f, .03f, [.. Enumerable.Range(0, 13).Select(i => new Vector3(0, .68f + .5f * MathF.Sin(i * MathF.Tau / 12), .5f * MathF.Cos(i * MathF.Tau / 12)))], 6); s.Tube(Ice, .03f, .03f, [.. Enumerable.Range(0, 13).Select(i => new Vector3(.5f * MathF.Cos(i * MathF.Tau / 12), .68f + .5f * MathF.Sin(i * MathF.Tau / 12), 0))], 6); }),
        ("park_ink_pot", s => { Plinth(s, Cream); s.Lathe(Night, new(0, .34f, 0), [new(0, 0), new(.34f, .02f), new(.32f, .3f), new(.14f, .4f), new(.18f, .48f), new(0, .46f)], .04f, sides: 14); s.Leaf(Snow, new(0, .78f, 0), new(-.2f, 1.55f, .3f), .16f); s.Tube(Cream, .02f, .02f, [new(.02f, .7f, -.02f), new(-.18f, 1.5f, .28f)], 5); }),
        // the sky
        ("park_star_arch", s => { Arch(s, Night); for (int i = 0; i < 5; i++) { float turn = (i + .5f) * MathF.PI / 5; Star(s, new(.08f, .62f + MathF.Sin(turn) * .78f, MathF.Cos(turn) * .56f), .13f); } }),
        ("park_moon_bench", s => { Heap(s, .6f); s.Tube(Glow, .06f, .2f, [new(0, .22f, -.62f), new(0, .12f, -.3f), new(0, .14f, .05f), new(0, .4f, .36f)], 10); s.Tube(Glow, .2f, .05f, [new(0, .4f, .36f), new(0, .8f, .44f), new(0, 1.2f, .28f)], 10); Star(s, new(.02f, 1.02f, -.12f), .15f); }),
        ("park_comet", s => { Heap(s, .45f); Post(s, Night, 1); Star(s, new(0, 1.22f, .22f), .3f); foreach (float rise in new[] { -.1f, .08f, .26f }) s.Tube(rise > 0 ? Cornflower : Ice, .055f, .015f, [new(0, 1.22f + rise * .4f, .1f), new(0, 1.32f + rise, -.7f)], 6); }),
        ("park_telescope", s => { for (int i = 0; i < 3; i++) s.Tube(Plank, .05f, .04f, [Around(i, 3) * .42f, new(0, .82f, 0)], 6); s.Tube(BarnRed, .13f, .17f, [new(-.4f, .72f, -.12f), new(.42f, 1.25f, .12f)], 12); s.Tube(Gold, .19f, .19f, [new(.36f, 1.21f, .1f), new(.48f, 1.29f, .14f)], 12); s.Tube(Gold, .09f, .09f, [new(-.5f, .66f, -.15f), new(-.38f, .73f, -.12f)], 10); }),
        // for candies
        ("park_little_fir", s => { Heap(s, .45f); Tree(s, default, 1.25f, Fir); }),
        ("park_twin_firs", s => { Heap(s, .65f); Tree(s, new(-.1f, 0, -.26f), 1.2f, Fir); Tree(s, new(.12f, 0, .3f), .85f, Mint); }),
        ("park_baubles", s => { s.Lathe(Stone, new(0, -.04f, 0), [new(0, 0), new(.28f, 0), new(.12f, .2f), new(.5f, .44f), new(.46f, .5f), new(0, .4f)], .04f, sides: 16); for (int i = 0; i < 6; i++) s.Ball((i % 3) switch { 0 => Berry, 1 => Glow, _ => Cornflower with { Shine = 1 } }, Around(i, 6) * .26f + new Vector3(0, .55f, 0), .17f, 10); s.Ball(Mint with { Shine = 1 }, new(0, .74f, 0), .18f, 10); }),
        ("park_striped_pole", s => { Heap(s, .4f); for (int i = 0; i < 7; i++) s.Cylinder(i % 2 == 0 ? Comb : Cream, new(0, i * .19f, 0), .13f, .2f, .02f, sides: 12); s.Ball(Glow, new(0, 1.42f, 0), .17f, 10); Cap(s, new(0, 1.56f, 0), .11f); }),
        ("park_snow_bench", s => { Seat(s, BarnRed); s.Ball(Snow, new(.04f, .5f, .25f), new Vector3(.24f, .09f, .32f), default, 10); }),
        ("park_socks", s => { Heap(s, .45f); Line(s); for (int i = 0; i < 3; i++) { var paint = i switch { 0 => Comb, 1 => Fir, _ => Cornflower }; s.Box(paint, new(.02f, .56f, -.32f + i * .32f), new(.1f, .38f, .15f), .05f); s.Ball(paint, new(.1f, .56f, -.32f + i * .32f), new Vector3(.14f, .08f, .08f), default, 8); s.Box(Cream, new(.02f, .88f, -.32f + i * .32f), new(.13f, .09f, .18f), .03f); } }),
        ("park_berry_bush", s => { Heap(s, .6f); s.Ball(Fir, new(0, .42f, 0), new Vector3(.48f, .44f, .48f), default, 12); s.Ball(Snow, new(0, .8f, 0), new Vector3(.34f, .12f, .34f), default, 12); for (int i = 0; i < 14; i++) s.Ball(Berry, Around(i, 7) * (.48f - .06f * (i % 2)) + new Vector3(0, .32f + .26f * (i % 2), 0), .065f, 6); }),
        ("park_hat_stand", s => { Heap(s, .4f); Post(s, Bark, 1.2f); var hat = new Shapes(); Hat(hat, default); s.Add(hat, new(0, 1.15f, 0), 0, .7f); foreach (int side in new[] { -1, 1 }) { s.Tube(Bark, .035f, .03f, [new(0, .8f, 0), new(0, .95f, side * .34f)], 5); s.Add(hat, new(0, .9f, side * .36f), side * 40, .5f); } }),
        ("park_pennants", s => { Heap(s, .4f); Line(s); for (int i = 0; i < 6; i++) s.Block((i % 3) switch { 0 => Comb, 1 => Gold, _ => Mint }, new(.03f, .97f, -.5f + i * .2f), [new(0, -.08f), new(.3f, 0), new(0, .08f)], .03f, .005f); }),
        ("park_pine_cone", s => { Heap(s, .55f); for (int ring = 0; ring < 6; ring++) for (int i = 0; i < 8; i++) s.Ball(ring % 2 == 0 ? Rust : Caramel, Around(i + ring * .5f, 8) * (.36f - MathF.Abs(ring - 1.8f) * .07f) + new Vector3(0, .14f + ring * .17f, 0), new Vector3(.13f, .08f, .13f), default, 6); Cap(s, new(0, 1.1f, 0), .14f); }),
        // for gems
        ("park_ice_swan", s => { Plinth(s, Cornflower); s.Ball(Ice, new(-.05f, .55f, 0), new Vector3(.42f, .24f, .28f), default, 14); s.Tube(Ice, .1f, .07f, [new(.26f, .62f, 0), new(.44f, .88f, 0), new(.32f, 1.15f, 0), new(.4f, 1.3f, 0)], 9); s.Ball(Ice, new(.44f, 1.3f, 0), new Vector3(.13f, .1f, .1f), default, 10); s.Tube(Gold, .04f, .01f, [new(.54f, 1.29f, 0), new(.68f, 1.24f, 0)], 6); foreach (int side in new[] { -1, 1 }) s.Leaf(Ice, new(.15f, .6f, side * .22f), new(-.5f, .95f, side * .3f), .3f); }),
        ("park_ice_spire", s => { Heap(s, .7f); Spire(s, new(0, 0, 0), 1.7f); Spire(s, new(.2f, 0, -.42f), 1.15f); Spire(s, new(.1f, 0, .44f), .95f); }),
        ("park_golden_bells", s => { Gallows(s, Night, 1.3f); foreach (var (z, size) in new[] { (-.28f, .75f), (.02f, 1.05f), (.32f, .65f) }) s.Lathe(Glow, new(0, 1.02f - size * .42f, z), [new(0, .02f), new(.17f * size, 0), new(.13f * size, .12f * size), new(.07f * size, .3f * size), new(0, .36f * size)], .02f, sides: 12); }),
        ("park_crystal_fir", s => { Heap(s, .5f); Tree(s, default, 1.35f, Ice); Star(s, new(0, 1.52f, 0), .16f); }),
        ("park_frozen_fountain", s => { Plinth(s, Stone); s.Lathe(Stone, new(0, .3f, 0), [new(0, 0), new(.52f, .06f), new(.54f, .18f), new(.46f, .18f), new(.42f, .1f), new(0, .1f)], .03f, sides: 16); for (int i = 0; i < 7; i++) s.Tube(Ice, .05f, .02f, [new(0, .42f, 0), new Vector3(0, 1.25f, 0) + Around(i, 7) * .12f, new Vector3(0, 1.05f, 0) + Around(i, 7) * .32f, new Vector3(0, .5f, 0) + Around(i, 7) * .42f], 6); }),
        ("park_wreath", s => { Heap(s, .45f); Post(s, Bark, .4f); for (int i = 0; i < 18; i++) { float turn = i * MathF.Tau / 18; s.Ball(i % 2 == 0 ? Fir : Mint, new(0, .92f + MathF.Sin(turn) * .5f, MathF.Cos(turn) * .5f), .16f, 8); if (i % 3 == 0) s.Ball(Berry, new(.15f, .92f + MathF.Sin(turn) * .5f, MathF.Cos(turn) * .5f), .07f, 6); } s.Box(Comb, new(.14f, .36f, 0), new(.06f, .2f, .3f), .03f); s.Ball(Comb, new(.18f, .46f, 0), .08f, 8); }),
        ("park_ice_throne", s => { Heap(s, .7f); s.Box(Ice, new(0, 0, 0), new(.62f, .42f, .62f), .06f); s.Box(Ice, new(-.26f, .3f, 0), new(.16f, 1.05f, .62f), .06f); foreach (int side in new[] { -1, 1 }) { s.Box(Cornflower, new(.02f, .36f, side * .3f), new(.55f, .22f, .1f), .04f); s.Ball(Glow, new(-.26f, 1.4f, side * .24f), .08f, 8); } Star(s, new(-.24f, 1.5f, 0), .15f); s.Ball(BarnRed, new(.06f, .44f, 0), new Vector3(.24f, .08f, .22f), default, 10); }),
        ("park_northern_arch", s => { Arch(s, Ice); for (int i = 0; i < 4; i++) s.Tube((i switch { 0 => Mint, 1 => Cornflower, 2 => Violet, _ => Petal }) with { Shine = 1 }, .045f, .045f, [.. Enumerable.Range(0, 11).Select(j => new Vector3(.08f, .55f + MathF.Sin(j * MathF.PI / 10) * (.92f - i * .13f), MathF.Cos(j * MathF.PI / 10) * (.64f - i * .1f)))], 6); }),
        ("park_sugar_castle", s => { Heap(s, .75f); s.Box(Cream, new(0, 0, 0), new(.6f, .5f, .7f), .05f); foreach (var (x, z) in new[] { (.28f, -.34f), (.28f, .34f), (-.28f, -.34f), (-.28f, .34f) }) { s.Cylinder(Snow, new(x, 0, z), .15f, .82f, .03f, sides: 10); s.Lathe(Petal, new(x, .8f, z), [new(0, 0), new(.2f, 0), new(0, .36f)], .02f, sides: 10); } Door(s, new(.3f, 0, 0), .26f, .36f, RoofRed); s.Ball(Berry, new(0, .56f, 0), .14f, 8); }),
        ("park_golden_deer", s => { Plinth(s, BarnRed); Deer(s, new(0, .3f, 0), Glow); }),
    ];

    /// <summary>
    /// Select is lazy and the inner lambda is lazier still: walking the sequence makes only paths
    /// and delegates, and geometry appears when a delegate is invoked. The name is used for both
    /// folder and file, so park_drum gives decor/park_drum/park_drum.
    /// </summary>
    static IEnumerable<(string Path, Func<Shapes> Make)> Decorations() => decorations.Select(it => ($"decor/{it.Name}/{it.Name}", (Func<Shapes>)(() =>
    {
        // A fresh Shapes for each call keeps models apart; invoking the same maker twice draws the
        // recipe twice into separate objects instead of piling it up in one.
        var s = new Shapes();
        it.Make(s);
        // Scaling happens while one Shapes is added to another, so the finished ornament needs a
        // second, empty one to go into. The recipes for the owl, the letter and the hat use the
        // same trick to resize a single piece.
        var large = new Shapes();
        // No offset, no turn, 1.3 times the size. Measures in the table and the helpers are
        // therefore all before enlargement: a post of 1.45 ends up 1.885 high, and a heap of .4
        // reaches .52 from the middle. Change this factor to resize all the ornaments together and
        // keep their proportions.
        large.Add(s, default, 0, 1.3f);
        // Baking comes last, once the enlarged copy holds everything, and its result is what the
        // maker hands back.
        return large.Bake(.4f);
    })));

    // ---- on what they stand ----

    static void Heap(Shapes s, float wide) => s.Ball(Snow, new(0, -.06f, 0), new Vector3(wide, .18f, wide), default, 12);

    /// <summary>
    /// Here wide is a radius and the height radius is .45 of it. The ball is centred on at, so its
    /// lower half sinks into whatever it covers: the lamp post's cap at 1.8 with .24 reaches down
    /// to 1.692, below the lamp's top at 1.76, and leaves no gap.
    /// </summary>
    static void Cap(Shapes s, Vector3 at, float wide) => s.Ball(Snow, at, new Vector3(wide, wide * .45f, wide), default, 10);

    /// <summary>
    /// The snow on top ends at y = .37. Recipes set their pieces a little lower, the cup at .36 and
    /// the samovar at .34, so that they look pressed into the snow. Those heights are written out
    /// in each recipe, so a change of height here must be carried through to them.
    /// </summary>
    static void Plinth(Shapes s, Paint paint)
    {
        // Wider than the drum's .46, so that snow banks up against its side, to about y = .07, and
        // hides the lower edge.
        Heap(s, .66f);
        // Starts under the ground and ends at -.04 + .38 = .34.
        s.Cylinder(paint, new(0, -.04f, 0), .46f, .38f, .04f, sides: 14);
        // Begins .04 below the drum's top and is .02 wider in radius, so it overlaps the rim like
        // settled snow and shares no face with the drum.
        s.Cylinder(Snow, new(0, .3f, 0), .48f, .07f, .03f, sides: 14);
    }

    /// <summary>
    /// The foot goes .05 below at, so no gap shows on uneven snow, while high is counted from at
    /// itself: the top is at at.Y + high. The post narrows slightly, from .065 to .055. Leaving out
    /// at puts it in the middle.
    /// </summary>
    static void Post(Shapes s, Paint paint, float high, Vector3 at = default) => s.Tube(paint, .065f, .055f, [at - new Vector3(0, .05f, 0), at + new Vector3(0, high, 0)], 8);

    /// <summary>
    /// Only the frame is drawn. Recipes place their bells at heights of their own, so another value
    /// for high moves the beam but not what hangs under it.
    /// </summary>
    static void Gallows(Shapes s, Paint paint, float high)
    {
        Heap(s, .6f);
        // The posts stand apart along z, which leaves the open side facing +x, the way the
        // ornament is seen.
        foreach (int side in new[] { -1, 1 }) Post(s, paint, high, new(0, 0, side * .52f));
        // The beam runs from high - .05 to high + .07, so the post tops end inside it. Its length
        // of 1.3 carries it .13 past the centre of each post.
        s.Box(paint, new(0, high - .05f, 0), new(.14f, .12f, 1.3f), .04f);
        // Centred just above the beam's top face, with its underside sunk into the wood. The half
        // length of .62 stops short of the beam's end at .65.
        s.Ball(Snow, new(0, high + .1f, 0), new Vector3(.12f, .07f, .62f), default, 10);
    }

    /// <summary>A rope between two posts.</summary>
    static void Line(Shapes s)
    {
        // No heap is laid here, so the recipes for mittens, socks and pennants each call Heap
        // first. What they hang must stay between the posts at z = -.58 and .58; the pennants run
        // from -.5 to .5.
        foreach (int side in new[] { -1, 1 })
        {
            Post(s, Plank, 1.1f, new(0, 0, side * .58f));
            // Centred .02 above the post's top, so the snow wraps the end instead of floating over
            // it.
            Cap(s, new(0, 1.12f, side * .58f), .1f);
        }
        // The ends lie on the centre lines of the posts and are hidden in the wood. The middle
        // point is .07 lower, which makes the rope sag; the hanging things have fixed heights near
        // .95, so they must be moved if the rope is.
        s.Tube(Cream, .02f, .02f, [new(0, 1.02f, -.58f), new(0, .95f, 0), new(0, 1.02f, .58f)], 5);
    }

    /// <summary>
    /// The star arch and the northern arch lay their stars and bands along curves of their own, set
    /// slightly forward in x. They do not read these numbers, so a new span or height here has to
    /// be matched there.
    /// </summary>
    static void Arch(Shapes s, Paint paint)
    {
        Heap(s, .5f);
        // Eleven points: a foot in the ground, nine along a half turn, and the other foot. The
        // minus before Cos makes the curve start at z = -.66, right above the first foot; without
        // it the tube would cross to the far side and back. At i = 4 the sine is 1, so the crown
        // is at .6 + .72 = 1.32.
        s.Tube(paint, .09f, .09f, [new(0, -.05f, -.66f), .. Enumerable.Range(0, 9).Select(i => new Vector3(0, .6f + MathF.Sin(i * MathF.PI / 8) * .72f, -MathF.Cos(i * MathF.PI / 8) * .66f)), new(0, -.05f, .66f)], 9);
    }

    /// <summary>
    /// The back is at negative x, so whoever sits here looks along +x. The seat's top is at .34 +
    /// .08 = .42, and the book on the reading bench is placed at .44 to lie on it.
    /// </summary>
    static void Seat(Shapes s, Paint paint)
    {
        Heap(s, .6f);
        // These are .34 high, exactly the height at which the seat planks begin.
        foreach (int side in new[] { -1, 1 }) s.Box(Stone, new(0, 0, side * .42f), new(.36f, .34f, .12f), .04f);
        // Planks .17 deep at x = .1 and -.1 leave a slit of .03 between them.
        for (int i = 0; i < 2; i++) s.Box(paint, new(.1f - i * .2f, .34f, 0), new(.17f, .08f, 1.1f), .03f);
        // Two rails for the back, from .54 to .68 and from .72 to .86.
        for (int i = 0; i < 2; i++) s.Box(paint, new(-.24f, .54f + i * .18f, 0), new(.07f, .14f, 1.1f), .03f);
    }

    /// <summary>
    /// Sizes follow high, but the tree ends a little above it: the last tier starts at .72, its
    /// snow .07 higher, and that snow is .33 tall, together 1.12 times high. With 1.35 the tip is
    /// at about 1.51, which is why the crystal fir has its star at 1.52. Pass a positive high, as
    /// the square root below needs it.
    /// </summary>
    static void Tree(Shapes s, Vector3 at, float high, Paint paint)
    {
        // Reaches .3 of high while the lowest tier begins at .2, so the trunk's top is hidden
        // inside the branches.
        s.Tube(Bark, .09f * high, .07f * high, [at - new Vector3(0, .04f, 0), at + new Vector3(0, .3f * high, 0)], 6);
        for (int i = 0; i < 3; i++)
        {
            // For a high of 1 the tiers are .42, .32 and .22 wide and start at .2, .46 and .72.
            // Each is .38 tall but only .26 above the last, so neighbours overlap by .12 and no
            // trunk shows between them.
            float wide = (.42f - i * .1f) * high, y = (.2f + i * .26f) * high;
            s.Lathe(paint.Lit(1 + i * .05f), at + new Vector3(0, y, 0), [new(0, 0), new(wide, 0), new(wide * .45f, .2f * high), new(0, .38f * high)], .03f, sides: 10);
            // The snow's lower rim lies about level with the green cone and its upper part stands
            // slightly outside, so it reads as a layer resting on the branches while the green
            // edge stays visible below.
            s.Lathe(Snow, at + new Vector3(0, y + .07f * high, 0), [new(wide * .6f, 0), new(wide * .76f, .01f), new(wide * .4f, .16f * high), new(0, .33f * high)], .03f, sides: 10);
            // Five baubles on the rim of each tier, turned by half a step from one tier to the
            // next so they do not line up. Adding i swaps the colour that starts the tier. The
            // square root keeps them visible on small trees: at a high of .42 the radius is about
            // .029, where plain scaling would give .019.
            for (int j = 0; j < 5; j++) s.Ball((i + j) % 2 == 0 ? Glow : Berry, at + Around(j + i * .5f, 5) * wide + new Vector3(0, y + .02f, 0), .045f * MathF.Sqrt(high), 5);
        }
    }

    /// <summary>
    /// The centre of the base is at, so parcels stack by adding size: the violet one stands at .06
    /// + .5 = .56, on top of the mint one. Only turn is free; the ribbon is always Cream.
    /// </summary>
    static void Parcel(Shapes s, Vector3 at, float size, Paint paint, float turn)
    {
        s.Box(paint, at, new(size, size, size), .04f, new(0, turn, 0));
        // Each ribbon is a thin slab through the whole parcel, standing .01 out at the sides and
        // .015 at the top, so its faces never coincide with the paper and flicker. It must get the
        // same turn as the box. The second slab is the same with x and z exchanged.
        s.Box(Cream, at + new Vector3(0, .005f, 0), new(size + .02f, size + .01f, size * .18f), .02f, new(0, turn, 0));
        s.Box(Cream, at + new Vector3(0, .005f, 0), new(size * .18f, size + .01f, size + .02f), .02f, new(0, turn, 0));
    }

    /// <summary>
    /// The size is fixed and at is the ground between the hooves. Only body, legs, neck and head
    /// take the paint; nose, eyes and antlers keep their own, so the golden deer still has brown
    /// antlers.
    /// </summary>
    static void Deer(Shapes s, Vector3 at, Paint paint)
    {
        s.Ball(paint, at + new Vector3(-.05f, .55f, 0), new Vector3(.34f, .2f, .18f), default, 12);
        // Legs start at .5, inside the body, whose underside is at .35, and end .03 further
        // forward and outward. The hooves reach z = .175, enough to meet the rocking deer's
        // runners, which begin at .15.
        foreach (var (x, side) in new[] { (-.26f, -1), (-.26f, 1), (.16f, -1), (.16f, 1) }) s.Tube(paint, .055f, .045f, [at + new Vector3(x, .5f, side * .1f), at + new Vector3(x + .03f, .04f, side * .13f)], 7);
        // Both ends are buried, one in the body and one in the head, so the joints need no extra
        // pieces.
        s.Tube(paint, .11f, .08f, [at + new Vector3(.2f, .6f, 0), at + new Vector3(.36f, .92f, 0)], 8);
        s.Ball(paint, at + new Vector3(.44f, .98f, 0), new Vector3(.17f, .12f, .11f), default, 10);
        // The head's centre at .44 plus its radius of .17 gives .61, the very tip. Move or resize
        // the head and this has to follow, as do the eyes.
        s.Ball(Berry, at + new Vector3(.61f, .97f, 0), .05f, 6);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Eye, at + new Vector3(.48f, 1.03f, side * .09f), .025f, 4);
            // The main branch leans back and outward, then bends forward again to its tip at 1.46,
            // the highest point of the deer.
            s.Tube(Plank, .03f, .02f, [at + new Vector3(.36f, 1.06f, side * .06f), at + new Vector3(.28f, 1.32f, side * .2f), at + new Vector3(.36f, 1.46f, side * .24f)], 5);
            // The side branch starts on the main one: at a height of 1.24 that passes x = .305, z
            // = .157, so the start at .3 and .16 lies within its thickness.
            s.Tube(Plank, .025f, .015f, [at + new Vector3(.3f, 1.24f, side * .16f), at + new Vector3(.44f, 1.34f, side * .2f)], 5);
        }
    }
}
