/*
 * Builds the models of a winter park. A table of places holds name, paints, measures and a Mark
 * delegate that draws the distinguishing piece; Models crosses it with the stages 1 to 3 and
 * defers the building to delegates. Build then picks a plot, a frame or a house, adds the mark,
 * enlarges the whole and bakes it. A Depth of 0 means there is no house and Mark draws everything.
 * The Mark helpers add to the Shapes they are handed, in unscaled coordinates with the front
 * towards +x, and leave scaling and baking to the caller.
 */
using static larkmoor.art.world.BuildingKit;
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Restored;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// What rises in the winter park, each in three stages: a place under the snow, a frame, and a house with lights. The houses are one
/// family; each has something on or beside it by which one knows it from across the river.
/// </summary>
static partial class ParkBuildings
{
    /// <summary>
    /// Lamp is shared by the lights, so they change together.
    /// </summary>
    static readonly Paint Snow = Of(0xA9BCEB, 0xFFFFFF, .25f), Ice = Of(0x5FA8EE, 0xDDF8FF, 1), Lamp = Gold with { Shine = 1 };
    /// <summary>
    /// These paints must stay above the table of places. Static fields are initialised in the order
    /// they are written, and the table copies paints by value, so one declared further down would
    /// still be all zeros when copied.
    /// </summary>
    static readonly Paint Mint = Of(0x4FA89A, 0xBFF0DC, .2f), Night = Of(0x3B3F86, 0x7C8BE0, .3f), Rust = Of(0x9C5230, 0xD98A4C, .3f), Fir = Of(0x1F5F5C, 0x5FAE7A, .2f);

    /// <summary>They are seen from afar.</summary>
    const float Large = 1.6f;

    /// <summary>
    /// Depth runs along x and Width along z, while Eaves and Ridge are heights. When Depth is 0 the
    /// other measures and both paints go unread, because neither Frame nor Mark receives them.
    /// </summary>
    sealed record Place(string Name, Paint Wall, Paint Roof, Action<Shapes> Mark, float Depth = 1.7f, float Width = 1.5f, float Eaves = 1, float Ridge = 1.75f);

    /// <summary>
    /// The positions inside the marks are written for the measures of their own row, so a new Ridge
    /// or Depth does not carry the mark along. In gingerbread_kitchen the term 3 - |i - 3| runs 0,
    /// 1, 2, 3, 2, 1, 0, which lifts the sweets from 1.08 at the sides to 1.512 in the middle, like
    /// a gable. In icicle_organ the pipes do the opposite: they end at 2.15 outside and 1.1 in the
    /// centre.
    /// </summary>
    static readonly Place[] places =
    [
        new("ticket_booth", BarnRed, Night, s => { Board(s, Cream); s.Ball(Lamp, new(1.05f, 1.15f, -.1f), .13f, 8); }, 1.2f, 1.2f),
        new("cocoa_house", Rust, Cream, s => Mug(s, new(.2f, 2.05f, 0))),
        new("skate_hire", Mint, RoofBlue, s => { foreach (int side in new[] { -1, 1 }) Skate(s, new(.15f, 2.05f, side * .28f)); }),
        new("mitten_office", Peach, BarnRed, s => { for (int i = 0; i < 4; i++) Mitten(s, new(1.02f, .95f, -.62f + i * .4f), i % 2 == 0 ? BarnRed : Mint); }),
        new("gingerbread_kitchen", Caramel, Cream, s => { for (int i = 0; i < 7; i++) s.Ball(i % 2 == 0 ? Comb : Mint, new(.95f, 1.08f + .09f * (3 - Math.Abs(i - 3)) * 1.6f, -.72f + i * .24f), .1f, 8); Chimney(s, -.4f, .4f, 1.4f, 2.45f); }),
        new("bell_tower", Stone, RoofRed, s => Bell(s, new(.1f, 1.2f, 0)), 1.1f, 1.1f, 2.1f, 2.8f),
        new("star_polisher", Night, Gold, s => Star(s, new(0, 2.35f, 0), .5f)),
        new("sledge_stable", Plank, BarnRed, s => Sledge(s, new(1.3f, 0, -.5f)), 1.7f, 1.9f),
        new("candle_house", Cream, Violet, s => { for (int i = 0; i < 3; i++) Candle(s, new(.45f - i * .45f, 1.95f, 0), .55f + i % 2 * .2f); }),
        new("snow_post", Cornflower, RoofRed, s => Letter(s, new(.1f, 2.2f, 0))),
        new("roundabout", Peach, BarnRed, Roundabout, 0),
        new("elf_dormitory", Mint, Fir, s => { for (int i = 0; i < 3; i++) s.Add(Window(), new(-.55f + i * .5f, .5f, -.8f), 90, .8f); Hat(s, new(0, 2.05f, 0)); }, 2.1f),
        new("reading_room", Brick, Night, s => { Book(s, new(.1f, 2.05f, 0)); Chimney(s, -.5f, .4f, 1.4f, 2.5f); }),
        new("toy_hospital", Cream, Cornflower, s => Bear(s, new(1.25f, 0, -.55f))),
        new("icicle_organ", Stone, RoofBlue, s => { for (int i = 0; i < 7; i++) s.Tube(Ice, .09f, .07f, [new(1.05f, .1f, -.72f + i * .24f), new(1.05f, 1.1f + .35f * MathF.Abs(i - 3), -.72f + i * .24f)], 7); }),
        new("orange_house", Carrot, Fir, s => { s.Ball(Carrot, new(0, 2.25f, 0), .48f, 14); s.Leaf(Fir, new(0, 2.7f, 0), new(.35f, 2.9f, -.2f), .2f); }),
        new("snowmen_school", Cream, RoofRed, s => { foreach (int i in new[] { 0, 1, 2 }) Snowman(s, new(1.35f, 0, -.75f + i * .62f), .52f + i * .08f); }),
        new("lantern_loft", Violet, Night, s => { for (int i = 0; i < 5; i++) Lantern(s, new(.98f, 1.1f - .1f * (i % 2), -.64f + i * .32f), i); }),
        new("steam_bath", Plank, Stone, s => { s.Cylinder(Plank, new(1.3f, 0, -.55f), .42f, .42f, .04f, sides: 12); s.Cylinder(Ice, new(1.3f, .37f, -.55f), .35f, .05f, 0, sides: 12); Chimney(s, -.3f, .35f, 1.4f, 2.4f); }),
        new("owl_lookout", Bark, Fir, s => Owl(s, new(.15f, 2.85f, 0)), 1.1f, 1.1f, 2.1f, 2.7f),
        new("wish_office", Rose, Violet, s => { Star(s, new(0, 2.2f, 0), .3f); Letter(s, new(1.1f, .95f, -.3f)); }),
        new("puppet_theatre", BarnRed, Gold, s => { s.Box(Night, new(.9f, .2f, 0), new(.1f, .85f, 1), .02f); foreach (int side in new[] { -1, 1 }) s.Box(Comb, new(.98f, .2f, side * .42f), new(.09f, .9f, .26f), .04f); Hat(s, new(0, 2, 0)); }),
        new("slow_wheel", Stone, RoofBlue, Wheel, 0),
        new("ice_palace", Ice, Cornflower, s => { foreach (var (x, z, high) in new[] { (.85f, -.8f, 2.1f), (.85f, .8f, 1.8f), (-.85f, -.8f, 2.5f), (-.85f, .8f, 2.9f) }) Spire(s, new(x, 0, z), high); }, 1.7f, 1.6f, 1.2f, 2),
        new("great_fir", Fir, Gold, GreatFir, 0),
    ];

    /// <summary>
    /// Three entries for a place, such as "buildings/park_cocoa_house_2/park_cocoa_house_2", so a
    /// change of Name also changes the paths. The lambda captures its own place and stage, and
    /// builds when it is called.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        .. from place in places
           from stage in new[] { 1, 2, 3 }
           let name = $"park_{place.Name}_{stage}"
           select ($"buildings/{name}/{name}", (Func<Shapes>)(() => Build(place, stage))),
        .. Decorations(),
        ("buildings/park_garland/park_garland", Garland), ("decor_reward_objects/frozen_chest/frozen_chest", FrozenChest), ("buildings/park_dog_house/park_dog_house", DogHouse), ("factories/park_factory/park_factory", Factory),
        ("buildings/ice_slide/decor/ice_slide/ice_slide", IceSlide), ("buildings/park_sign_candy/park_sign_candy", () => Signpost(RoofRed, s => Cane(s, new(.12f, .95f, 0)))),
        ("buildings/park_sign_gems/park_sign_gems", () => Signpost(RoofBlue, s => s.Ball(Ice, new(.12f, 1.22f, 0), new Vector3(.08f, .19f, .16f), default, 6))),
    ];

    static Shapes Build(Place place, int stage)
    {
        // The guarded arm for stage 2 has to precede the plain one, or places without a house
        // would reach House with a depth of 0. At stage 3 those places start empty, and Mark fills
        // them in.
        var s = stage switch
        {
            1 => Plot(place),
            2 when place.Depth == 0 => Frame(),
            2 => House(Step.Site, place.Wall, place.Roof, place.Depth, place.Width, place.Eaves, place.Ridge),
            _ => place.Depth == 0 ? new Shapes() : Finished(place),
        };
        // Stage 1 shows the mark as well, but there it comes in through Plot, as part of the small
        // model.
        if (stage == 3) place.Mark(s);
        if (stage == 2)
        {
            Stacks(s, new(1.25f, 0, -.5f), 60);
            s.Ball(Snow, new(-.9f, -.05f, -.95f), new Vector3(.45f, .24f, .35f), default, 10);
        }
        // Scaling comes last, by adding the finished shapes to a new set, so positions and sizes
        // grow together. A mark at height 2.05 ends up at 3.28.
        var large = new Shapes();
        large.Add(s, default, 0, Large);
        return large.Bake(.45f);
    }

    /// <summary>Somebody has staked out where it is going to stand, and set up a model, by which one tells the plots apart. Then it snowed.</summary>
    static Shapes Plot(Place place)
    {
        var s = new Shapes();
        s.Ball(Snow, new(0, -.08f, 0), new Vector3(1.15f, .32f, 1.1f), default, 14);
        s.Ball(Snow.Lit(.98f), new(.55f, -.05f, -.5f), new Vector3(.5f, .38f, .45f), default, 10);
        // The corners go round in order, and the cord below repeats three of them by hand. It runs
        // along two sides and leaves the other two open.
        foreach (var (x, z) in new[] { (-.95f, -.9f), (.95f, -.9f), (.95f, .9f), (-.95f, .9f) })
        {
            s.Tube(Plank, .05f, .05f, [new(x, -.05f, z), new(x, .75f, z)], 6);
            s.Ball(BarnRed, new(x, .78f, z), .08f, 6);
        }
        s.Tube(Cream, .025f, .025f, [new(-.95f, .62f, -.9f), new(.95f, .62f, -.9f), new(.95f, .62f, .9f)], 5);
        s.Cylinder(Plank, new(.1f, .15f, -.05f), .4f, .16f, .04f, sides: 10);
        // Stands on the plinth, at its x and z and just above its upper face. With the enlargement
        // in Build the model comes to .38 * 1.6, about .61 of its written size.
        s.Add(Model(place), new(.1f, .32f, -.05f), 0, .38f);
        return s;
    }

    /// <summary>
    /// The mark and a simple house in one, unbaked because Plot still has to shrink it. Where there
    /// is no house the mark is already complete, and the early return keeps House from getting a
    /// depth of 0.
    /// </summary>
    static Shapes Model(Place place)
    {
        var s = new Shapes();
        place.Mark(s);
        if (place.Depth == 0) return s;
        s.Add(House(place.Wall, place.Roof, place.Depth, place.Width, place.Eaves, place.Ridge, rows: 1), default);
        // Sits by the ridge and reaches .28 past the house at either end, whatever the depth.
        s.Ball(Snow, new(-.05f, place.Ridge + .26f, 0), new Vector3(place.Depth / 2 + .28f, .16f, .3f), default, 10);
        return s;
    }

    /// <summary>What is going to stand there waits under a cloth, so that one can also point at the middle.</summary>
    static Shapes Frame()
    {
        var s = new Shapes();
        s.Cylinder(Stone, new(0, -.05f, 0), 1.05f, .2f, .05f, sides: 14);
        for (int i = 0; i < 6; i++) s.Tube(Straw, .06f, .05f, [Around(i, 6) * .85f, Around(i, 6) * .85f + new Vector3(0, 1.5f, 0)], 6);
        // The ring spans radii .78 to .92, with the poles at .85 in its middle, and begins at
        // 1.45, just below their ends.
        s.Lathe(Straw, new(0, 1.45f, 0), [new(.78f, 0), new(.92f, 0), new(.92f, .1f), new(.78f, .1f)], .02f, sides: 12);
        // The profile is given as radius and height. The cloth ends at 1.4, below the ring.
        s.Lathe(Cream, new(0, .1f, 0), [new(0, 0), new(.62f, 0), new(.54f, .4f), new(.34f, .88f), new(.3f, .98f), new(.2f, 1.25f), new(0, 1.3f)], .05f, sides: 12);
        // At this height the cloth has a radius of about .32, between the band's inner .26 and
        // outer .37, so the band encloses it. A new cloth profile needs a new band.
        s.Lathe(BarnRed, new(0, 1.03f, 0), [new(.26f, 0), new(.37f, 0), new(.35f, .07f), new(.26f, .07f)], .015f, sides: 12);
        return s;
    }

    /// <summary>Snow on the roof, a wreath on the door, lights along the eaves.</summary>
    static Shapes Finished(Place place)
    {
        var (depth, width, eaves, ridge) = (place.Depth, place.Width, place.Eaves, place.Ridge);
        var s = House(Step.Done, place.Wall, place.Roof, depth, width, eaves, ridge);
        // The slope of the roof in degrees, and its length from eaves to ridge. With the default
        // measures the rise and half the width are both .75, so lean is 45 and along about 1.06.
        float lean = MathF.Atan2(ridge - eaves, width / 2) * 180 / MathF.PI, along = MathF.Sqrt(MathF.Pow(ridge - eaves, 2) + width * width / 4);
        // One slab for each half of the roof. Multiplying by side mirrors both the place and the
        // tilt. The slab covers .8 of the slope, about .85 by the default measures, so the roof
        // shows at its edges.
        foreach (int side in new[] { -1, 1 }) s.Box(Snow, new(-.05f, (eaves + ridge) / 2 + .3f, side * width * .23f), new(depth + .4f, .15f, along * .8f), .07f, new(side * lean, 0, 0), 2);
        s.Ball(Snow, new(0, ridge + .3f, 0), new Vector3(depth / 2 + .2f, .13f, .2f), default, 10);
        // The door is at +.2 of the width and the front window at -.24, so they keep to their own
        // halves when a house is wider.
        Door(s, new(depth / 2, .1f, width * .2f), .46f, .72f, RoofRed);
        // The turn of -90 lays the lathe's axis along x, so the wreath faces forward. It shares
        // the door's z and must move with it.
        s.Lathe(Fir, new(depth / 2 + .16f, .62f, width * .2f), [new(.07f, 0), new(.14f, .02f), new(.14f, .06f), new(.07f, .08f)], .02f, new(0, 0, -90), 10);
        s.Add(Window(), new(depth / 2, .4f, -width * .24f), 0, .85f);
        s.Add(Window(), new(0, .4f, -width / 2), 90, .85f);
        // Dividing by 6f spreads seven lights from one end of the house to the other, both ends
        // included. Every second one hangs .05 lower, and i = 1 and 4 are red. They run along the
        // -z side.
        for (int i = 0; i < 7; i++) s.Ball(i % 3 == 1 ? Comb with { Shine = 1 } : Lamp, new(-depth / 2 + depth * i / 6f, eaves + .02f - .05f * (i % 2), -width / 2 - .3f), .06f, 6);
        s.Ball(Snow, new(depth / 2 + .35f, -.06f, -width / 2), new Vector3(.42f, .2f, .36f), default, 10);
        return s;
    }

    /// <summary>Lights on a string, from lamp to lamp along the street. It begins at the first one.</summary>
    static Shapes Garland()
    {
        // The sag, Slack * way * (1 - way), is greatest halfway: 2.4 * .25 = .6, so the cord drops
        // from 2.45 to 1.85.
        const float High = 2.45f, Slack = 2.4f;
        var s = new Shapes { Flat = true }; // too thin for a shadow
        // Pairs every lamp with the next, so n lamps give n - 1 spans, and a street with fewer
        // than two gives none.
        foreach (var (from, to) in FirPark.Street.Zip(FirPark.Street.Skip(1)))
        {
            // The cast drops the fraction. A span of 4.2 gives 5, and the loop starting at 1 hangs
            // four bulbs at the fifths, leaving the lamps themselves free. Spans shorter than 1.6
            // get a cord without bulbs.
            int bulbs = (int)(Vector2.Distance(from, to) / .8f);
            s.Tube(Ink, .02f, .02f, [.. Enumerable.Range(0, 9).Select(i => At(i / 8f))], 4);
            for (int i = 1; i < bulbs; i++) s.Ball(Lamp, At((float)i / bulbs) - new Vector3(0, .1f, 0), new Vector3(.09f, .12f, .09f), default, 6);

            Vector3 At(float way)
            {
                // Subtracting the first lamp makes it the model's origin, so the garland has to be
                // placed there. The street's second coordinate becomes z. At both ends of a span
                // the sag is 0, so spans meet at the same height.
                var on = Vector2.Lerp(from, to, way) - FirPark.Street[0];
                return new(on.X, High - Slack * way * (1 - way), on.Y);
            }
        }
        return s.Bake();
    }

    // ---- by which one knows them ----

    static void Board(Shapes s, Paint paint) => s.Box(paint, new(.72f, 1.02f, 0), new(.1f, .3f, 1.05f), .04f);

    static void Mug(Shapes s, Vector3 at)
    {
        // The profile climbs the outside, crosses the rim and goes down again to .4, which leaves
        // a hollow .1 deep for the snow.
        s.Lathe(BarnRed, at, [new(0, 0), new(.34f, 0), new(.38f, .5f), new(.3f, .5f), new(.28f, .4f), new(0, .4f)], .04f, sides: 14);
        s.Ball(Snow, at + new Vector3(0, .47f, 0), new Vector3(.28f, .14f, .28f), default, 10);
        // Both ends start just inside the wall, so the handle shows no gap.
        s.Tube(BarnRed, .06f, .06f, [at + new Vector3(0, .4f, -.35f), at + new Vector3(0, .36f, -.58f), at + new Vector3(0, .14f, -.52f), at + new Vector3(0, .1f, -.34f)], 7);
    }

    /// <summary>
    /// The given point is that of the blade, and the boot is built up from it. The shaft sits back
    /// by .14, so the toe points to +x.
    /// </summary>
    static void Skate(Shapes s, Vector3 at)
    {
        s.Box(BarnRed, at + new Vector3(0, .12f, 0), new(.5f, .2f, .17f), .07f);
        s.Box(BarnRed, at + new Vector3(-.14f, .22f, 0), new(.2f, .3f, .17f), .06f);
        s.Box(Metal, at, new(.62f, .1f, .05f), .02f);
    }

    static void Mitten(Shapes s, Vector3 at, Paint wool)
    {
        s.Ball(wool, at, new Vector3(.08f, .17f, .13f), default, 8);
        // The thumb is on the +z side, whichever mitten it is, so a row of them points the same
        // way.
        s.Ball(wool, at + new Vector3(0, .02f, .13f), new Vector3(.06f, .08f, .07f), default, 6);
        s.Box(Cream, at + new Vector3(0, .12f, 0), new(.14f, .09f, .22f), .03f);
    }

    static void Bell(Shapes s, Vector3 at)
    {
        var bell = new Shapes();
        bell.Lathe(Lamp, default, [new(0, .02f), new(.3f, 0), new(.24f, .14f), new(.16f, .38f), new(0, .46f)], .03f, sides: 12);
        bell.Ball(Bark, default, .08f, 6);
        // Moves the bell forward from the point given. In the bell tower its centre comes to x
        // .72, in front of the wall at .55.
        s.Add(bell, at + new Vector3(.62f, .3f, 0), 0, 1.15f);
    }

    static void Star(Shapes s, Vector3 at, float size)
    {
        var star = new Shapes();
        // Ten corners on a circle, with radii of 1 and .48 in turn, make five points. The outer
        // radius is 1, so size in the next call is the finished star's radius, and the thickness
        // scales with it.
        star.Block(Lamp, new(0, -.06f, 0), [.. Enumerable.Range(0, 10).Select(i => new Vector2(MathF.Cos(i * MathF.Tau / 10), MathF.Sin(i * MathF.Tau / 10)) * (i % 2 == 0 ? 1 : .48f))], .22f, .04f);
        s.Add(star, at, -45, size, 90);
    }

    static void Sledge(Shapes s, Vector3 at)
    {
        foreach (int side in new[] { -1, 1 }) s.Tube(BarnRed, .05f, .05f, [at + new Vector3(-.4f, .06f, side * .2f), at + new Vector3(.35f, .06f, side * .2f), at + new Vector3(.52f, .28f, side * .2f)], 6);
        // Slats .13 wide at steps of .15 leave gaps of .02.
        for (int i = 0; i < 3; i++) s.Box(Plank, at + new Vector3(0, .2f, i * .15f - .15f), new(.85f, .07f, .13f), .02f);
    }

    static void Candle(Shapes s, Vector3 at, float high)
    {
        s.Cylinder(Cream, at, .13f, high, .03f, sides: 10);
        // The flame's centre is .1 above the candle but it reaches .14 down, so the two touch at
        // any height.
        s.Ball(Lamp, at + new Vector3(0, high + .1f, 0), new Vector3(.07f, .14f, .07f), default, 8);
    }

    static void Letter(Shapes s, Vector3 at)
    {
        s.Box(Cream, at, new(.1f, .42f, .66f), .03f, new(0, 0, 0));
        s.Ball(Comb, at + new Vector3(.06f, .22f, 0), new Vector3(.05f, .09f, .09f), default, 8);
    }

    static void Hat(Shapes s, Vector3 at)
    {
        s.Lathe(BarnRed, at, [new(0, 0), new(.38f, 0), new(.22f, .32f), new(.1f, .62f), new(0, .72f)], .04f, new(0, 0, -8), 12);
        s.Lathe(Snow, at - new Vector3(0, .03f, 0), [new(.3f, 0), new(.43f, .02f), new(.42f, .14f), new(.3f, .15f)], .04f, new(0, 0, -8), 12);
        // The bobble sits at the tip as the tilt of -8 leaves it, about .1 forward at a height of
        // .71. With another tilt it would hang beside the hat.
        s.Ball(Snow, at + new Vector3(.12f, .74f, 0), .11f, 8);
    }

    static void Book(Shapes s, Vector3 at)
    {
        foreach (int side in new[] { -1, 1 })
        {
            s.Box(BarnRed, at + new Vector3(0, 0, side * .26f), new(.62f, .07f, .5f), .02f, new(side * -14, 0, 0));
            // The pages have the tilt of their cover but are smaller, so that a red edge stays
            // visible. Both angles change together.
            s.Box(Cream, at + new Vector3(0, .07f, side * .25f), new(.54f, .08f, .45f), .03f, new(side * -14, 0, 0));
        }
    }

    static void Bear(Shapes s, Vector3 at)
    {
        s.Ball(Caramel, at + new Vector3(0, .28f, 0), new Vector3(.25f, .28f, .25f), default, 12);
        s.Ball(Caramel, at + new Vector3(.02f, .66f, 0), .2f, 12);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Caramel, at + new Vector3(0, .83f, side * .15f), .075f, 6);
            s.Ball(Eye, at + new Vector3(.19f, .7f, side * .07f), .03f, 4);
            s.Ball(Caramel, at + new Vector3(.2f, .08f, side * .15f), new Vector3(.15f, .1f, .1f), default, 8);
        }
        s.Box(Cream, at + new Vector3(.02f, .74f, 0), new(.44f, .08f, .44f), .04f, new(8, 0, 0)); // a bandage
        s.Ball(Cream, at + new Vector3(.18f, .62f, 0), .07f, 6);
    }

    /// <summary>
    /// Size scales the offsets and the balls but not the given point, so snowmen of different sizes
    /// stand on the same ground. The lowest ball reaches .1 * size below it.
    /// </summary>
    static void Snowman(Shapes s, Vector3 at, float size)
    {
        s.Ball(Snow, at + new Vector3(0, .3f * size, 0), .4f * size, 10);
        s.Ball(Snow, at + new Vector3(0, .85f * size, 0), .28f * size, 10);
        s.Tube(Carrot, .05f * size, .01f, [at + new Vector3(.2f, .86f, 0) * size, at + new Vector3(.5f, .84f, 0) * size], 5);
        s.Box(Night, at + new Vector3(0, 1.08f * size, 0), new Vector3(.5f, .05f, .5f) * size, .02f); // a mortarboard
    }

    static void Lantern(Shapes s, Vector3 at, int i)
    {
        // The number chooses nothing but the colour, in a cycle of three.
        s.Ball((i % 3) switch { 0 => Lamp, 1 => Comb with { Shine = 1 }, _ => Mint with { Shine = 1 } }, at, new Vector3(.13f, .15f, .13f), default, 8);
        s.Cylinder(Bark, at + new Vector3(0, .12f, 0), .06f, .05f, .01f, sides: 6);
    }

    static void Owl(Shapes s, Vector3 at)
    {
        s.Ball(Plank, at + new Vector3(0, .2f, 0), new Vector3(.2f, .27f, .22f), default, 12);
        foreach (int side in new[] { -1, 1 })
        {
            s.Ball(Cream, at + new Vector3(.15f, .32f, side * .09f), .085f, 8);
            // The dark ball reaches to x .26 and the pale one behind it to .235, so the pupil
            // shows in front.
            s.Ball(Eye, at + new Vector3(.22f, .32f, side * .09f), .04f, 5);
        }
        s.Tube(Beak, .035f, .01f, [at + new Vector3(.19f, .24f, 0), at + new Vector3(.26f, .19f, 0)], 5);
    }

    /// <summary>
    /// Here high is the height of the roof's tip. The roof begins .02 below the top of the column,
    /// which hides the joint. Values up to .7 would leave the column no height.
    /// </summary>
    static void Spire(Shapes s, Vector3 at, float high)
    {
        s.Cylinder(Ice, at, .27f, high - .7f, .04f, sides: 8);
        s.Lathe(Cornflower, at + new Vector3(0, high - .72f, 0), [new(0, 0), new(.38f, 0), new(.08f, .6f), new(0, .72f)], .02f, sides: 8);
        s.Ball(Lamp, at + new Vector3(0, high + .05f, 0), .08f, 6);
    }

    static void Cane(Shapes s, Vector3 at)
    {
        Vector3[] way = [at, at + new Vector3(0, .34f, 0), at + new Vector3(0, .47f, -.08f), at + new Vector3(0, .47f, -.2f), at + new Vector3(0, .38f, -.27f)];
        // Five points give four tubes, red and cream in turn. They are separate because a tube
        // takes one paint.
        for (int i = 1; i < way.Length; i++) s.Tube(i % 2 == 0 ? Cream : Comb, .055f, .055f, [way[i - 1], way[i]], 7);
    }

    static void Roundabout(Shapes s)
    {
        s.Cylinder(BarnRed, new(0, -.05f, 0), 1.25f, .26f, .05f, sides: 18);
        s.Cylinder(Lamp, new(0, .2f, 0), .16f, 1.5f, .02f, sides: 8);
        for (int i = 0; i < 6; i++)
        {
            var at = Around(i, 6) * .85f;
            s.Tube(Gold, .03f, .03f, [at + new Vector3(0, .2f, 0), at + new Vector3(0, 1.7f, 0)], 5);
            var deer = i % 2 == 0 ? Caramel : Cream;
            // Colour repeats after two and height after three, so all six animals differ.
            float high = .6f + i % 3 * .1f;
            s.Ball(deer, at + new Vector3(0, high, 0), new Vector3(.24f, .15f, .15f), new(0, i * 60 + 90, 0), 8);
            // One and a half steps of six are a quarter turn, so the head lies ahead along the
            // circle and not outwards. The body's extra 90 degrees matches that.
            s.Ball(deer, at + Around(i + 1.5f, 6) * .24f + new Vector3(0, high + .17f, 0), .11f, 6);
        }
        for (int i = 0; i < 12; i++) s.Ball(i % 2 == 0 ? Lamp : Comb with { Shine = 1 }, Around(i, 12) * 1.28f + new Vector3(0, 1.68f, 0), .075f, 6);
        s.Lathe(Cream, new(0, 1.68f, 0), [new(0, 0), new(1.32f, 0), new(.6f, .42f), new(0, .75f)], .03f, sides: 18);
        s.Lathe(Snow, new(0, 1.95f, 0), [new(0, 0), new(.85f, 0), new(.45f, .25f), new(0, .55f)], .05f, sides: 14);
        Star(s, new(0, 2.65f, 0), .24f);
    }

    static void Wheel(Shapes s)
    {
        foreach (int side in new[] { -1, 1 })
            foreach (int leg in new[] { -1, 1 }) s.Tube(RoofBlue, .08f, .07f, [new(leg * .6f, -.05f, side * .35f), new(0, 1.75f, side * .28f)], 7);
        s.Lathe(Stone, new(0, -.05f, 0), [new(0, 0), new(1.1f, 0), new(1, .16f), new(0, .16f)], .04f, sides: 12);
        const int Cabins = 8;
        // Colours go by i % 3. With eight cabins the last gets Mint beside the first one's
        // BarnRed; with seven, two equal cabins would meet there.
        for (int i = 0; i < Cabins; i++)
        {
            float turn = i * MathF.Tau / Cabins, next = (i + 1) * MathF.Tau / Cabins;
            // A point in the wheel's plane, at an angle and a distance from the hub, which is at
            // height 1.75. A distance of 0 gives the hub itself, where the spokes begin.
            Vector3 At(float angle, float far) => new(MathF.Cos(angle) * far, 1.75f + MathF.Sin(angle) * far, 0);
            s.Tube(Lamp, .04f, .04f, [At(turn, 1.35f), At(next, 1.35f)], 5);
            s.Tube(Cream, .03f, .03f, [At(turn, 0), At(turn, 1.35f)], 5);
            // The offset goes straight down and not along the spoke, so the cabins hang upright
            // all the way round.
            var cabin = At(turn, 1.35f) - new Vector3(0, .34f, 0);
            s.Box((i % 3) switch { 0 => BarnRed, 1 => Mint, _ => Violet }, cabin, new(.32f, .22f, .34f), .06f);
            s.Ball(Snow, cabin + new Vector3(0, .34f, 0), new Vector3(.2f, .07f, .2f), default, 8);
        }
    }

    /// <summary>The tallest thing in the park, and everybody's favourite.</summary>
    static void GreatFir(Shapes s)
    {
        s.Tube(Bark, .22f, .16f, [new(0, -.05f, 0), new(0, .7f, 0)], 8);
        for (int i = 0; i < 5; i++)
        {
            // Tiers narrow from 1.3 to .38 and start .58 apart. They are .85 high, so each reaches
            // .27 into the one above and no trunk shows between them.
            float wide = 1.3f - i * .23f, y = .5f + i * .58f;
            s.Lathe(Fir.Lit(1 + i * .05f), new(0, y, 0), [new(0, 0), new(wide, 0), new(wide * .5f, .45f), new(0, .85f)], .06f, sides: 12);
            // The snow ends at .86 of the tier's width, so a green edge stays visible beneath it.
            s.Lathe(Snow, new(0, y + .1f, 0), [new(wide * .72f, 0), new(wide * .86f, .02f), new(wide * .45f, .42f), new(0, .78f)], .05f, sides: 12);
            for (int j = 0; j < 9 - i; j++)
            {
                // Nine baubles on the lowest tier, down to five on the highest. The shift of i *
                // .4 steps keeps them from standing in straight columns.
                var at = Around(j + i * .4f, 9 - i) * (wide + .02f) + new Vector3(0, y + .06f, 0);
                s.Ball((i + j) % 3 == 0 ? Lamp : ((i + j) % 3 == 1 ? Comb : Cornflower) with { Shine = 1 }, at, .095f, 6);
            }
        }
        Star(s, new(0, 3.95f, 0), .42f);
        // Box and ribbon both take their turn from x, so they stay aligned: at .95 that is 57
        // degrees. Moving a parcel along x also turns it.
        foreach (var (x, z, paint) in new[] { (.95f, -.75f, BarnRed), (1.2f, -.3f, Mint), (.55f, -1.1f, Gold) })
        {
            s.Box(paint, new(x, 0, z), new(.34f, .3f, .34f), .03f, new(0, x * 60, 0));
            s.Box(Cream, new(x, .01f, z), new(.36f, .31f, .08f), .02f, new(0, x * 60, 0));
        }
    }

    /// <summary>The river has brought it, with the ice that it came in.</summary>
    static Shapes FrozenChest()
    {
        var s = TradeQuay.Coffer(2);
        foreach (int side in new[] { -1, 0, 1 }) s.Ball(Lamp, new(.02f, .4f, side * .2f), new Vector3(.2f, .1f, .16f), default, 10); // only whoever lifts the lid sees it
        // Enlarges the chest and the lights within it. Snow and ice come afterwards and are
        // written in final sizes, so moving this call would enlarge them too.
        s.Scale(1.45f);
        // Snow added to this part moves with the lid when a clip turns it. The heap and the ice
        // below go to "body" and stay where they are.
        s.On("lid");
        s.Ball(Snow, new(-.02f, .98f, .08f), new Vector3(.4f, .12f, .52f), default, 12);
        s.On("body");
        s.Ball(Snow, new(0, -.06f, 0), new Vector3(.82f, .18f, .92f), default, 14);
        foreach (var (x, z, size, turn) in new[] { (.5f, -.55f, .34f, 20), (.62f, -.2f, .22f, 50), (.42f, .62f, .3f, -15), (-.5f, .6f, .4f, 35), (-.45f, -.62f, .28f, 10) })
            s.Box(Ice, new(x, -.04f, z), new(size, size * 1.25f, size), .04f, new(0, turn, 8));
        // Taking the absolute value folds the wave, so its negative half lifts the lid as well
        // instead of pressing it into the chest.
        s.Clip("idle", 6, (pose, time) => pose.Turn("lid", z: 6 * MathF.Abs(Pose.Wave(time, 8)) * Pose.Bump(time, .75f, .95f)));
        // Three movements added up: a rattle, the swing of 112, and a dip of 8 near its end. Their
        // windows overlap (.32 comes before .35, and .5 before .52), so one runs into the next
        // without a pause.
        s.Clip("open", 1.5f, (pose, time) => pose.Turn("lid", z: 10 * MathF.Abs(Pose.Wave(time, 3)) * Pose.Bump(time, 0, .35f) + 112 * Pose.Step(time, .32f, .52f) - 8 * Pose.Bump(time, .5f, .7f)));
        return s.Bake(.45f);
    }

    /// <summary>Up the steps at the back, and down towards the lamps.</summary>
    static Shapes IceSlide()
    {
        const int Pieces = 9;
        var s = new Shapes();
        // The steps are full columns from the ground, from .35 to 1.67 high. Each is .28 deep at
        // intervals of .24, so they overlap.
        for (int i = 0; i < 5; i++) s.Box(Snow, new(-1.75f + i * .24f, -.05f, 0), new(.28f, .35f + i * .33f, .8f), .05f);
        s.Box(Ice, new(-.35f, -.05f, 0), new(.62f, 1.75f, 1), .06f);
        // The line of the slide, with way from 0 at the top to 1 at the foot. The power makes it
        // steep at first and level at the end: heights are 1.72 at 0, about .61 at .5 and .12 at
        // 1. Beyond 1 the base would be negative and the power not a number.
        Vector3 At(float way, float side) => new(-.1f + way * 2.3f, .12f + 1.6f * MathF.Pow(1 - way, 1.7f), side);
        for (int i = 0; i < Pieces; i++)
        {
            var (from, to) = (At((float)i / Pieces, 0), At((i + 1f) / Pieces, 0));
            // The outline is drawn lying down, with heights negated, and the turn of 90 about x
            // sets it upright and makes them positive. It also turns the thickness of .76 towards
            // z, so starting at -.38 centres the slide. Neighbouring pieces share an edge, because
            // one's end is the next one's start.
            s.Block(Ice, new(0, -.05f, -.38f), [new(from.X, 0), new(from.X, -from.Y), new(to.X, -to.Y), new(to.X, 0)], .76f, .005f, new(90, 0, 0));
        }
        foreach (int side in new[] { -1, 1 })
        {
            // One point more than there are pieces, from the same curve, so the rails bend exactly
            // where the ice does.
            s.Tube(Snow, .11f, .09f, [.. Enumerable.Range(0, Pieces + 1).Select(i => At((float)i / Pieces, side * .42f) + new Vector3(0, .06f, 0))], 8);
            s.Tube(Bark, .05f, .05f, [new(-.55f, 1.6f, side * .46f), new(-.55f, 2.5f, side * .46f)], 7);
            s.Ball(Lamp, new(-.55f, 2.56f, side * .46f), .1f, 8);
        }
        s.Tube(Comb, .04f, .04f, [new(-.55f, 2.42f, -.46f), new(-.55f, 2.3f, 0), new(-.55f, 2.42f, .46f)], 6);
        foreach (var (x, z, size) in new[] { (-.2f, .75f, .42f), (.5f, -.68f, .4f), (1.3f, .62f, .3f), (2.45f, 0, .34f), (-1.2f, -.62f, .36f) })
            s.Ball(Snow, new(x, -.04f, z), new Vector3(size, size * .6f, size), default, 10);
        var large = new Shapes();
        large.Add(s, new(-.3f, 0, 0), 0, 1.25f);
        return large.Bake(.45f);
    }

    static Shapes DogHouse()
    {
        var s = new Shapes();
        s.Add(BuildingKit.House(BarnRed, RoofBlue, 1.3f, 1.2f, .75f, 1.25f, 2), default);
        // A dark disc just in front of the wall, which stands at .65, serves as the doorway; no
        // opening is cut.
        s.Lathe(Ink, new(.66f, .12f, 0), [new(0, 0), new(.34f, 0), new(.34f, .04f), new(0, .04f)], .01f, new(0, 0, -90), 14);
        // The tilt of 40 fits this roof, which rises .5 over half a width of .6. It is not
        // computed, so it must follow any change to the house.
        foreach (int side in new[] { -1, 1 }) s.Box(Snow, new(0, 1.24f, side * .32f), new(1.7f, .12f, .6f), .06f, new(side * 40, 0, 0), 2);
        var dog = new Shapes(); // he looks out, and has been waiting
        dog.Ball(Caramel, new(0, .3f, 0), new Vector3(.2f, .3f, .2f), default, 12);
        dog.Ball(Caramel, new(.1f, .68f, 0), .2f, 12);
        dog.Ball(Cream, new(.26f, .64f, 0), new Vector3(.12f, .09f, .11f), default, 8);
        dog.Ball(Eye, new(.38f, .67f, 0), .045f, 6);
        foreach (int side in new[] { -1, 1 })
        {
            dog.Ball(Bark, new(.04f, .68f, side * .2f), new Vector3(.08f, .17f, .06f), new(side * 14, 0, 0), 8);
            dog.Ball(Eye, new(.27f, .74f, side * .08f), .03f, 5);
            dog.Tube(Caramel, .07f, .07f, [new(.14f, .3f, side * .09f), new(.18f, 0, side * .09f)], 7);
        }
        dog.Lathe(Comb, new(.03f, .47f, 0), [new(.12f, 0), new(.2f, .01f), new(.2f, .08f), new(.12f, .08f)], .02f, sides: 10);
        // The dog was built around its own origin, looking along +x, so this one call turns and
        // places all of it.
        s.Add(dog, new(.95f, 0, -.15f), -30, 1.05f);
        s.Lathe(Metal, new(1.25f, 0, .5f), [new(0, 0), new(.2f, 0), new(.16f, .12f), new(0, .1f)], .02f, sides: 10);
        var large = new Shapes();
        large.Add(s, default, 0, 1.35f);
        return large.Bake(.45f);
    }

    static Shapes Factory()
    {
        // Finished reads just the paints and measures of a place, so Name and Mark have no effect
        // here. It neither enlarges nor bakes, which is why both happen at the end of this method,
        // with the same factor as for the other houses.
        var s = Finished(new("", Brick, Fir, _ => { }, 2.3f, 1.8f, 1.15f, 1.95f));
        foreach (float x in new[] { -.7f, -.15f }) Chimney(s, x, .5f, 1.5f, 2.9f);
        for (int i = 0; i < 3; i++) s.Ball(i == 1 ? Lamp : Comb with { Shine = 1 }, new(1.45f, .2f, -.75f + i * .42f), .2f, 10); // baubles, still warm
        var large = new Shapes();
        large.Add(s, default, 0, Large);
        return large.Bake(.45f);
    }

    /// <summary>
    /// The picture is drawn before the enlargement and grows with the sign. Its callers place it at
    /// x .12, just in front of the cream panel, whose face is at about .11.
    /// </summary>
    static Shapes Signpost(Paint paint, Action<Shapes> picture)
    {
        var s = new Shapes();
        foreach (int side in new[] { -1, 1 }) s.Tube(Bark, .06f, .06f, [new(0, -.05f, side * .4f), new(0, 1.65f, side * .4f)], 7);
        s.Box(paint, new(.02f, .85f, 0), new(.12f, .7f, 1.05f), .05f);
        s.Box(Cream, new(.06f, .93f, 0), new(.1f, .54f, .86f), .04f);
        picture(s);
        s.Ball(Snow, new(0, 1.6f, 0), new Vector3(.14f, .09f, .6f), default, 10);
        foreach (int side in new[] { -1, 1 }) s.Ball(Lamp, new(0, 1.72f, side * .4f), .09f, 8);
        var large = new Shapes();
        large.Add(s, default, 0, 1.4f);
        return large.Bake(.4f);
    }
}
