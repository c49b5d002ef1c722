/*
 * Builds four sailing ships out of simple shapes and lists them with the paths they belong to.
 * Each ship method begins with Hull, adds deck and cabin, then raises masts with Mast and hangs
 * cloth on them with Sail. Sail leaves the new sail as the part that is being built, so a method
 * returns to "body" before it puts more on deck. Afloat comes last: it adds the wake, turns the
 * ship, gives it the clips "idle" and "move" and bakes it. The sail names handed to Afloat must be
 * those under which the parts were made.
 */
using static larkmoor.art.world.Paint;
using static larkmoor.art.world.Shapes;

namespace larkmoor.art.world;

/// <summary>
/// Ships that come from far away: seven tiles long, so that three of them find room in the bay. Their sails are furled at the pier and
/// set on the way. The fairways were drawn for models that look along -x; only those of the Skerry Folk, which have two bows, and the
/// pirates look along +x.
/// </summary>
static class Ships
{
    /// <summary>
    /// Hull and wake are computed from these two, but masts, cabins and cargo stand at fixed
    /// numbers in the ship methods. Whoever changes the size must move those by hand.
    /// </summary>
    const float Length = 7.2f, Width = 2.6f;

    /// <summary>
    /// Pairs each path with a method, not with a finished ship, so nothing is built before the
    /// caller invokes Make.
    /// </summary>
    public static IEnumerable<(string Path, Func<Shapes> Make)> Models() =>
    [
        ("buildings/lantern_ship/lantern_ship", LanternShip),
        ("buildings/belmare_ship/belmare_ship", BelmareShip),
        ("buildings/skerry_ship/skerry_ship", SkerryShip),
        ("buildings/pirate_ship/pirate_ship", PirateShip),
    ];

    /// <summary>
    /// The ring of a hull with its bow at +x and a flat stern at -x. The stern is given as half its
    /// width in parts of the whole: .3 leaves a transom .6 as wide as the hull.
    /// </summary>
    static Vector2[] Outline(float length, float width, float stern = .3f)
    {
        Vector2[] side = [new(.5f, 0), new(.43f, .19f), new(.3f, .36f), new(.1f, .47f), new(-.16f, .5f), new(-.38f, .43f), new(-.5f, stern)];
        // One side runs from bow to stern and its mirror image runs back. Skip(1) keeps the bow,
        // which lies on the axis, from coming twice, while the stern corner is mirrored and makes
        // the flat end: 7 + 6 = 13 points.
        return [.. side.Concat(side.Skip(1).Reverse().Select(p => p with { Y = -p.Y })).Select(p => new Vector2(p.X * length, p.Y * width))];
    }

    static Vector2[] TwoBows(float length, float width)
    {
        Vector2[] side = [new(.5f, 0), new(.42f, .2f), new(.27f, .38f), new(.08f, .49f), new(-.08f, .49f), new(-.27f, .38f), new(-.42f, .2f), new(-.5f, 0)];
        // Here both ends lie on the axis, so both are left out of the mirrored side: 8 + 6 = 14
        // points.
        return [.. side.Concat(side[1..^1].Reverse().Select(p => p with { Y = -p.Y })).Select(p => new Vector2(p.X * length, p.Y * width))];
    }

    /// <summary>
    /// The outline comes as a function because each layer asks for it at another length and width.
    /// Scaling one finished ring would do as well only if length and width shrank alike, and they
    /// don't.
    /// </summary>
    static void Hull(Shapes s, Func<float, float, Vector2[]> outline, Paint wood, Paint band, Paint rail)
    {
        // Band, rail and deck take their heights from this one, at .43, .59 and .65, and so move
        // along when it changes. What the ship methods put on deck stands at a fixed .62 and does
        // not.
        const float high = 1.05f;
        s.Block(wood, new(0, -.42f, 0), outline(Length * .86f, Width * .8f), high, .1f, top: 1.14f);
        s.Block(band, new(0, high - .62f, 0), outline(Length * .985f, Width * .93f), .16f, .05f);
        s.Block(rail, new(0, high - .46f, 0), outline(Length, Width * .95f), .15f, .05f);
        s.Block(Plank, new(0, high - .4f, 0), outline(Length * .93f, Width * .84f), .12f, .02f);
    }

    /// <summary>
    /// Callers hang the sail .03 to .05 below the yard given here, and a little ahead of the mast,
    /// so a mast and its Sail call must be changed together.
    /// </summary>
    static void Mast(Shapes s, float x, float top, float yard, float wide, Paint? wood = null)
    {
        s.On("body");
        s.Tube(wood ?? Bark.Lit(1.15f), .11f, .07f, [new(x, .5f, 0), new(x, top, 0)], 8);
        // The yard passes in front of the mast, and its middle lies .02 further ahead and .03
        // higher than its ends, which gives it a slight bend.
        s.Tube(wood ?? Bark.Lit(1.15f), .05f, .05f, [new(x + .08f, yard, -wide / 2), new(x + .1f, yard + .03f, 0), new(x + .08f, yard, wide / 2)], 6);
        s.Ball(Gold with { Shine = 1 }, new(x, top + .05f, 0), .1f, 8);
    }

    /// <summary>A square sail out of broad strips, full of wind, that hangs from its yard.</summary>
    static void Sail(Shapes s, string name, float x, float yard, float high, float wide, Paint[] stripes, float belly = .42f, float above = .9f, Action<Shapes, float>? emblem = null)
    {
        // The part is set at the yard, so that the small height Afloat gives it at the pier
        // gathers the cloth up there and not at the deck. The positions below are still counted
        // from the ship, not from the yard.
        s.Part(name, new(x + .1f, yard, 0));
        int strips = 6;
        for (int i = 0; i < strips; i++)
        {
            // The bulge follows a sine from .12 to .92 of a half turn, so the cloth is out a
            // little even at the yard. With a belly of .42 the first strip stands .23 ahead, the
            // third .42 and the last .19.
            float down = (i + .5f) / strips, out_ = belly * MathF.Sin(MathF.PI * (.12f + down * .8f));
            // The slope of that same curve, divided by the height of the sail, so each strip lies
            // along the bulge. For a belly of .42 and a height of 2.6 the top strip tilts by about
            // 19 degrees and the lowest by about 20 the other way. Change both lines together, or
            // the strips stand like steps.
            float lean = belly * .8f * MathF.PI * MathF.Cos(MathF.PI * (.12f + down * .8f)) / high;
            // Strips are .05 higher than their share, so they overlap and no gap opens between
            // tilted neighbours. The colours repeat when there are fewer than six; an empty list
            // would divide by zero.
            s.Box(stripes[i % stripes.Length], new(x + .12f + out_, yard - high * (i + 1) / strips, 0), new(.09f, high / strips + .05f, wide * float.Lerp(above, 1.04f, down)), .035f, new(0, 0, MathF.Atan(lean) * 180 / MathF.PI));
        }
        // The emblem is drawn while the sail is still the current part, so it furls and swells
        // with it. It is told an x just ahead of the fullest cloth, but must choose its own
        // height.
        emblem?.Invoke(s, x + .2f + belly);
    }

    /// <summary>
    /// Offsets grow with size, so cord, light and both lids keep together at any size. It goes into
    /// whichever part is current; callers choose "body" first.
    /// </summary>
    static void Lantern(Shapes s, Vector3 at, float size = .17f)
    {
        s.Tube(Bark, .018f, .018f, [at + new Vector3(0, size * 1.6f, 0), at], 4);
        s.Ball(Gold with { Shine = 1 }, at, new Vector3(size, size * 1.15f, size), default, 10);
        s.Cylinder(Comb, at + new Vector3(0, size * .9f, 0), size * .55f, .05f, .01f, sides: 8);
        s.Cylinder(Comb, at - new Vector3(0, size * 1.15f, 0), size * .5f, .05f, .01f, sides: 8);
    }

    static Shapes Afloat(Shapes ship, float turn, params string[] sails)
    {
        // The wake is a part of its own, so that the clips can hide or stretch it without touching
        // the ship. It is laid out before the turn, with the bow still at +x.
        ship.Part(Wake, default);
        // White at the bow, then shorter and paler, as waves run out.
        Paint pale = Of(0x7CCBF2, 0xB4E4F8, 0);
        foreach (int side in new[] { -1, 1 })
        {
            ship.Leaf(Foam, new(Length * .53f, .03f, side * .12f), new(Length * .2f, .03f, side * Width * .62f), .36f, 0);
            // Four strokes on each side, each .24 of the length further back and .26 further out
            // than the one before. The first runs from x = 1.15 to -.14, the last from -4.03 to
            // -5.33, and their width falls from .26 to .155.
            for (int i = 0; i < 4; i++)
                ship.Leaf(i < 2 ? Foam : pale, new(Length * (.16f - i * .24f), .03f, side * (Width * .56f + i * .26f)), new(Length * (-.02f - i * .24f), .03f, side * (Width * .56f + i * .26f + .3f)), .26f - i * .035f, 0);
        }
        for (int i = 0; i < 3; i++) ship.Leaf(i < 1 ? Foam : pale, new(-Length * .56f - i * .85f, .03f, -.62f + i * .12f), new(-Length * .56f - i * .85f, .03f, .62f - i * .12f), .3f - i * .06f, 0);
        // The ships are all built with the bow at +x. Those whose fairways expect -x pass 180, the
        // others 0. Clips and baking go to the turned result, so nothing may be added to the old
        // shapes from here on.
        var s = ship.Turned(turn);
        s.Clip("idle", 6, (pose, time) =>
        {
            pose.Turn("body", x: 1.6f * Pose.Wave(time), z: .7f * Pose.Wave(time, 2));
            pose.Move("body", y: .04f * Pose.Wave(time, 1, .2f));
            // A thousandth of its size makes the wake vanish at the pier, and the next line draws
            // the sails up to .16 of their height.
            pose.Scale(Wake, .001f);
            foreach (string sail in sails) pose.Scale(sail, .8f, .16f, 1);
        });
        s.Clip("move", 4, (pose, time) =>
        {
            pose.Turn("body", x: 2 * Pose.Wave(time), z: .9f * Pose.Wave(time, 2));
            pose.Move("body", y: .05f * Pose.Wave(time, 2));
            // On the way the wake keeps its full size and only breathes around it. The sails swell
            // along x alone, since a change in height would pull them off their yards.
            pose.Scale(Wake, 1 + .06f * Pose.Wave(time, 4), 1, 1 + .1f * Pose.Wave(time, 2));
            foreach (string sail in sails) pose.Scale(sail, 1 + .18f * Pose.Wave(time, 2, .1f), 1, 1);
        });
        return s.Bake(.45f, false);
    }

    /// <summary>Red lacquer and a curved roof; at dusk one counts the lanterns.</summary>
    static Shapes LanternShip()
    {
        var s = new Shapes();
        Paint lacquer = Of(0x9E1B3C, 0xE0474A, .75f), roof = Of(0x1F6E78, 0x4DB6A8, .4f), paper = Of(0xF2C9A0, 0xFFF3D6, .15f);
        Hull(s, (length, width) => Outline(length, width, .34f), lacquer, Gold, Bark);
        // The bow bends up like a shoe.
        s.Block(lacquer, new(Length * .43f, .45f, 0), [new(.55f, 0), new(0, .42f), new(-.35f, .5f), new(-.35f, -.5f), new(0, -.42f)], .42f, .08f, new(0, 0, 12), top: 1.15f);
        // Where one takes one's shoes off.
        s.Box(paper, new(-2.15f, .62f, 0), new(1.7f, .95f, 1.55f), .05f);
        // The cabin wall lies at z = -.775, so posts and rails at -.79 stand out from it instead
        // of sinking in.
        foreach (float x in new[] { -2.75f, -2.15f, -1.55f }) s.Box(lacquer, new(x, .62f, -.79f), new(.09f, .95f, .07f), .02f);
        foreach (float y in new[] { .95f, 1.28f }) s.Box(lacquer, new(-2.15f, y, -.79f), new(1.7f, .05f, .06f), .01f);
        s.Box(lacquer, new(-1.29f, .62f, 0), new(.07f, .85f, .5f), .02f);
        // Two roofs, the upper .62 as large. Outline and golden knobs share the size, so the knobs
        // stay at the corners: 1.28 against 1.3.
        foreach (var (y, size, lean) in new[] { (1.55f, 1f, 0), (1.98f, .62f, 0) })
        {
            s.Block(roof, new(-2.15f, y, 0), [new(1.3f * size, 1.12f * size), new(1.3f * size, -1.12f * size), new(-1.3f * size, -1.12f * size), new(-1.3f * size, 1.12f * size)], .34f, .06f, default, 1, .55f);
            foreach (int side in new[] { -1, 1 }) foreach (int end in new[] { -1, 1 }) s.Ball(Gold, new(-2.15f + end * 1.28f * size, y + .1f, side * 1.1f * size), .09f, 8);
        }
        Mast(s, .55f, 4.5f, 4.15f, 2.3f);
        Mast(s, 2.3f, 3.5f, 3.2f, 1.7f);
        // The sail hangs from 4.12 down to 1.37, so the disc at 2.75 sits in its middle. The x it
        // gets is .55 + .2 + .4 = 1.15.
        Sail(s, "main", .55f, 4.12f, 2.75f, 2.5f, [paper, paper.Lit(.94f)], .4f, .72f, (sail, x) => sail.Ball(Comb with { Sway = 0 }, new(x, 2.75f, 0), new Vector3(.05f, .42f, .42f)));
        Sail(s, "fore", 2.3f, 3.17f, 2, 1.85f, [Rose, Rose.Lit(.95f)], .3f, .72f);
        // Without this the lanterns and crates would belong to the fore sail and be squeezed with
        // it at the pier.
        s.On("body");
        // The hull narrows toward its ends, so the lanterns move in: z is 1.12 at x = .3 and 1.0
        // at x = 2.4.
        foreach (float x in new[] { -.6f, .3f, 1.3f, 2.4f }) foreach (int side in new[] { -1, 1 }) Lantern(s, new(x, .98f, side * (1.14f - Math.Abs(x) * .06f)));
        Lantern(s, new(3.35f, 1.45f, 0), .22f);
        s.Add(Buildings.Crate(Apple with { Sway = 0 }), new(-.55f, .62f, .45f), 20, 1.1f);
        s.Add(Buildings.Crate(), new(-.6f, .62f, -.45f), -8, 1.05f);
        return Afloat(s, 180, "main", "fore");
    }

    /// <summary>White and blue and gold, with an awning for the cheese.</summary>
    static Shapes BelmareShip()
    {
        var s = new Shapes();
        Paint white = Of(0xD6C9E6, 0xFFFBF2, .5f), lilac = Of(0xB59AE0, 0xEBDCFF, .2f);
        Hull(s, (length, width) => Outline(length, width, .3f), Cornflower with { Shine = .5f }, Gold, white);
        s.Block(white, new(-2.5f, .55f, 0), [new(1, 1.02f), new(1, -1.02f), new(-1, -.82f), new(-1, .82f)], .75f, .08f, top: 1.1f);
        s.Block(Gold, new(-2.52f, 1.26f, 0), [new(1.12f, 1.14f), new(1.12f, -1.14f), new(-1.12f, -.92f), new(-1.12f, .92f)], .1f, .04f);
        for (int i = 0; i < 4; i++) s.Box(Glass, new(-3.62f, .85f, i * .42f - .63f), new(.06f, .3f, .28f), .03f);
        for (int i = 0; i < 3; i++) s.Ball(Glass, new(-3.1f + i * .62f, .92f, -1.02f - i * .035f), new Vector3(.14f, .14f, .04f), default, 10);
        // Someone golden looks ahead, and is never satisfied.
        s.Tube(Gold, .12f, .05f, [new(3.15f, .45f, 0), new(3.75f, .95f, 0)], 8);
        s.Ball(Gold with { Shine = 1 }, new(3.86f, 1.06f, 0), .16f);
        s.Tube(Bark.Lit(1.2f), .07f, .04f, [new(2.8f, .7f, 0), new(4.1f, 1.5f, 0)], 8);
        Mast(s, -1.15f, 4.1f, 3.8f, 2.1f, white);
        Mast(s, .95f, 4.7f, 4.35f, 2.4f, white);
        // Six colours for six strips, counted from the top: the fifth is lilac here, the fourth on
        // the aft sail.
        Sail(s, "main", .95f, 4.32f, 2.7f, 2.5f, [Cream, Cream, Cream, Cream, lilac, Cream], .46f, .8f, (sail, x) =>
        {
            for (int i = 0; i < 3; i++) sail.Ball(Gold, new(x, 3 + (i == 1 ? .2f : 0), i * .34f - .34f), new Vector3(.05f, i == 1 ? .28f : .18f, .13f), default, 8);
        });
        Sail(s, "aft", -1.15f, 3.77f, 2.1f, 2.1f, [Cream, Cream, Cream, lilac, Cream, Cream], .38f, .8f);
        // A triangle of cloth that Sail can't make, so its part is opened by hand. It is set at
        // its lower front corner, near the tip of the bowsprit, and furls toward it. Afloat must
        // be told its name too.
        s.Part("jib", new(4.05f, 1.5f, 0));
        s.Cloth(lilac, new(1.1f, 4.1f, 0), new(4.05f, 1.5f, 0), new(1.35f, 1.35f, 0), new(0, 0, -.35f));
        s.On("body");
        // Under the awning it ripens.
        for (int i = 0; i < 5; i++) s.Box(i % 2 == 0 ? Comb with { Sway = 0 } : Cream, new(2.15f, 1.52f - MathF.Abs(i - 2) * .07f, i * .34f - .68f), new(1.15f, .07f, .35f), .02f, new((i - 2) * 12, 0, 0));
        // The awning falls from 1.52 in the middle to 1.38 at its sides, so posts that end at 1.42
        // reach into the outer strips.
        foreach (int side in new[] { -1, 1 }) foreach (float x in new[] { 1.65f, 2.65f }) s.Tube(white, .035f, .035f, [new(x, .6f, side * .76f), new(x, 1.42f, side * .76f)], 6);
        foreach (var (x, z, size) in new[] { (1.9f, -.3f, .3f), (2.3f, .3f, .34f), (2.4f, -.35f, .24f) }) s.Cylinder(Gold with { Shine = .3f }, new(x, .62f, z), size, .24f, .06f, sides: 14);
        s.Add(Buildings.Barrel(), new(0, .62f, .6f));
        s.Add(Buildings.Crate(Violet), new(-.05f, .62f, -.55f), 10, 1.05f);
        return Afloat(s, 180, "main", "aft", "jib");
    }

    /// <summary>Two bows, since nobody on the skerries likes to turn. It smells of smoke and weather.</summary>
    static Shapes SkerryShip()
    {
        var s = new Shapes();
        Paint sea = Of(0x146D84, 0x35A9AE, .25f), rope = Of(0xB98A5A, 0xF0D3A0, .1f);
        Hull(s, TwoBows, Plank.Lit(.9f), sea, Bark);
        foreach (int end in new[] { -1, 1 })
        {
            s.Tube(Bark.Lit(1.1f), .17f, .1f, [new(end * 3.1f, .2f, 0), new(end * 3.6f, .95f, 0), new(end * 3.72f, 1.75f, 0), new(end * 3.45f, 2.05f, 0)], 8);
            s.Ball(Of(0xD9701C, 0xFFC24A, 1), new(end * 3.38f, 2.06f, 0), .17f); // amber
        }
        // Seven shields on each side follow the curve of the hull: z is 1.18 in the middle and .88
        // at both ends. The turn by side * 90 lays each one flat against its side.
        for (int i = 0; i < 7; i++) foreach (int side in new[] { -1, 1 })
            s.Cylinder(i % 2 == 0 ? sea : Cream, new(i * .78f - 2.34f, .62f, side * (1.18f - MathF.Abs(i - 3) * .1f)), .3f, .09f, .03f, turn: new(side * 90, 0, 0), sides: 14);
        Mast(s, 0, 4.3f, 3.95f, 2.7f);
        Sail(s, "main", 0, 3.92f, 2.6f, 2.9f, [Cream, sea], .42f, .94f);
        s.On("body");
        // Nets dry between the mast and the smoke-house.
        s.Tube(rope, .025f, .025f, [new(0, 3.4f, 0), new(-2.4f, 1.35f, 0)], 4);
        // The floats follow the rope by numbers of their own, .36 down for .42 back. If the ends
        // of the rope move, these must move too.
        for (int i = 0; i < 5; i++) s.Ball(i % 2 == 0 ? Comb : Gold, new(-.5f - i * .42f, 2.95f - i * .36f, 0), .08f, 8);
        s.Box(Plank.Lit(.82f), new(-2.05f, .6f, 0), new(.95f, .7f, .95f), .05f);
        s.Gable(Bark, new(-2.05f, 1.28f, 0), [new(-.62f, 0), new(0, .42f), new(.62f, 0)], 1.15f);
        s.Cylinder(Metal, new(-2.2f, 1.45f, 0), .09f, .55f, .02f, sides: 8);
        s.Add(Buildings.Barrel(), new(1.3f, .62f, .5f), 0, 1.15f);
        s.Add(Buildings.Barrel(), new(1.75f, .62f, .1f), 0, 1.05f);
        s.Add(Buildings.Crate(Gold), new(1.35f, .62f, -.5f), 14, 1.05f);
        for (int i = 0; i < 3; i++) s.Lathe(rope, new(2.3f, .64f + i * .08f, 0), [new(.12f, 0), new(.3f - i * .03f, 0), new(.3f - i * .03f, .09f), new(.12f, .09f)], .03f, sides: 12);
        return Afloat(s, 0, "main");
    }

    /// <summary>Mended with whatever was at hand. On the sail it says what they have come for.</summary>
    static Shapes PirateShip()
    {
        var s = new Shapes();
        Paint wood = Of(0x4B2E5E, 0x83588F, .2f), patch = Of(0xC98A4A, 0xF3C988, .15f), dark = Of(0x3D3350, 0x6B5D86, .2f);
        Hull(s, (length, width) => Outline(length, width, .36f), wood, patch, Bark);
        foreach (var (x, y, turn) in new[] { (1.4f, .12f, 8), (-.4f, .2f, -12), (-2.1f, .06f, 5) })
        {
            s.Box(patch, new(x, y, -1.13f), new(.62f, .3f, .09f), .03f, new(0, 0, turn));
            // The face of the patch lies at z = -1.175, so nails at -1.19 stick out of it.
            foreach (int side in new[] { -1, 1 }) s.Ball(Ink, new(x + side * .2f, y + .15f, -1.19f), .035f, 6);
        }
        s.Block(wood.Lit(1.1f), new(-2.5f, .55f, 0), [new(.95f, 1.05f), new(.95f, -1.05f), new(-1, -.9f), new(-1, .9f)], .8f, .08f, top: 1.12f);
        s.Box(Cream, new(-2.1f, 1.33f, 0), new(1.1f, .08f, .9f), .02f); // the table is laid
        foreach (int side in new[] { -1, 1 }) s.Cylinder(Cornflower, new(-2.1f, 1.4f, side * .25f), .17f, .035f, .01f, sides: 12);
        s.Ball(Gold, new(-2.1f, 1.5f, 0), new Vector3(.2f, .1f, .14f)); // bread, not theirs
        Mast(s, -.9f, 3.7f, 3.4f, 2, dark);
        Mast(s, 1.15f, 4.4f, 4, 2.5f, dark);
        s.Cylinder(patch, new(1.15f, 4.12f, 0), .34f, .3f, .03f, sides: 12);
        Sail(s, "main", 1.15f, 3.95f, 2.5f, 2.6f, [dark, dark.Lit(1.07f)], .45f, .86f, (sail, x) =>
        {
            // The two signs of side draw the two diagonals. They cross at 2.7, the middle of a
            // sail that reaches from 3.95 to 1.45, and bend forward there with the cloth.
            foreach (int side in new[] { -1, 1 }) sail.Tube(Cream, .07f, .07f, [new(x - .12f, 2.05f, side * .52f), new(x + .02f, 2.7f, 0), new(x - .1f, 3.35f, side * -.52f)], 6);
            // This sits on the upper end of one diagonal, at z = -.52; the three thin tubes below
            // go on the end of the other, at .52.
            sail.Ball(Cream, new(x - .06f, 3.38f, -.55f), new Vector3(.06f, .2f, .15f), new(-35, 0, 0), 10);
            for (int i = -1; i < 2; i++) sail.Tube(Cream, .032f, .03f, [new(x - .08f, 3.25f, .47f + i * .08f), new(x - .09f, 3.52f, .66f + i * .08f)], 5);
            sail.Ball(Gold, new(x + .06f, 2.68f, 0), new Vector3(.08f, .22f, .3f)); // a bun
        });
        // Three colours run twice over six strips, so two dark ones meet in the middle.
        Sail(s, "aft", -.9f, 3.37f, 1.8f, 2, [dark, patch, dark], .35f, .86f);
        s.On("body");
        s.Tube(Metal, .15f, .13f, [new(2.3f, .85f, -.3f), new(2.95f, 1.02f, -.3f)], 10); // a pepper mill
        s.Ball(Comb, new(3.02f, 1.04f, -.3f), .13f);
        s.Add(Buildings.Barrel(), new(2, .62f, .55f), 0, 1.1f);
        for (int i = 0; i < 3; i++) s.Add(Buildings.Sack(), new(.1f - i * .35f, .62f, .6f - i * .1f), i * 40, 1.05f);
        return Afloat(s, 0, "main", "aft");
    }
}
