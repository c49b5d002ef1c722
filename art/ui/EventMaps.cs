using larkmoor.art.world;
using SkiaSharp;
using tamvik;

namespace larkmoor.art.ui;

/// <summary>
/// The pictures under the maps of campaigns: a valley with one path, seen from above, in the dress of its season. Everything is placed by
/// where it stands in the window, so that a step of the layout lies on the path.
/// </summary>
static partial class EventMaps
{
    /// <summary>In units of the layouts, and half as many pixels more.</summary>
    const int Wide = 913, High = 629;
    const float Sharpness = 1.5f;

    const float Yaw = 315, Pitch = 40, FieldOfView = 26, Distance = 34;

    static readonly Vector2 size = new(Wide, High);
    static readonly Camera camera = new(-new Camera(default, Yaw, Pitch, FieldOfView, 1).Forward * Distance, Yaw, Pitch, FieldOfView, (float)Wide / High);

    /// <summary>Where the steps of "SeasonMap" lie, and those of "TaskEventMapWindow"; the last one is the end of the way. In between it only bends.</summary>
    static readonly (float X, float Y, bool IsStep)[]
        seasonWay = [(-470, -120, false), (-365, -165, true), (-160, -215, true), (55, -150, true), (-90, -20, true), (-200, 105, true), (-20, 165, false), (160, 120, true)],
        fairWay = [(-470, -110, false), (-365, -160, true), (-225, -215, true), (-55, -200, true), (85, -120, true), (-50, -35, true), (-225, 30, true), (-190, 130, false), (-30, 165, false), (160, 120, true)];

    static IEnumerable<(string Name, Func<SKImage> Paint)> Pictures =>
    [
        ("events/events-winter", Winter()), ("events/events-spring", Spring()), ("events/events-summer", Summer()), ("events/events-autumn", Autumn()),
        ("events/events-fair", Fair()), ("events/events-digs", Digs()), ("events/events-shore", Shore()), ("events/events-lamp", Lamp()), ("events/events-passing", PassingIsland()),
        ("routes/glowing_south", GlowingSouth()), ("routes/high_country", HighCountry()), ("routes/town_of_bridges", TownOfBridges()),
        // What offers stand in front of.
        ("background_Spring", Spring()), ("window_bg_03", Winter()), ("background_DSV", Valentines()), ("offers/fair", Strip(Fair(), 847, 265)), ("offers/fair_card", Poster(Fair(), 270)),
        .. SeasonScenes,
    ];

    public static IEnumerable<Asset> Assets() =>
    [
        .. Pictures.Select(map => Map($"kelvarn/items/{map.Name}.png", map.Paint) with { Alone = true }),
        Map("kelvarn/gui/gui_fair/evening.png", Softly(FairAtNight())),
    ];

    /// <summary>The painter is there already and knows its models, so that only these remake it.</summary>
    static Asset Map(string file, Func<SKImage> paint) => new(file, () => Encode(paint));

    /// <summary>All of them as files, to look at.</summary>
    public static int Save(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var map in Assets()) File.WriteAllBytes(Path.Combine(folder, Path.ChangeExtension(map.File, ".webp")), map.Make());
        return 0;
    }

    static byte[] Encode(Func<SKImage> paint)
    {
        using var picture = paint();
        return picture.Encode(SKEncodedImageFormat.Webp, 90).ToArray();
    }

    // ---- each of them ----

    /// <param name="isEvening">Lamps are lit. What shines through paper looks better by day.</param>
    static Func<SKImage> Winter(bool isEvening = true)
    {
        var land = new Land(seasonWay, new(.80f, .87f, .99f), new(.97f, .985f, 1), new(.70f, .74f, .88f), Snowed);
        land.Stand(
            ("farmhouse", 300, 40, 0, 1.25f), ("pine_3", 215, 235, 0, 1.7f), ("hat_snowman_1", 190, 30, 15, 2.1f), ("lamp_1", -300, -130, 0, 1.7f), ("lamp_1", -90, -150, 0, 1.7f), ("lamp_1", 125, -110, 0, 1.7f),
            ("campfire_1", 20, 45, 0, 1.9f), ("lamp_1", -265, 60, 0, 1.7f), ("lamp_1", -105, 205, 0, 1.7f), ("lamp_1", 70, 195, 0, 1.7f), ("firewood_1", 205, -140, 20, 1.7f), ("gate_2", 245, -60, 0, 1.6f), ("fence_2", 275, -75, 0, 1.6f), ("fence_2", 215, -45, 0, 1.6f));
        land.Wood(["pine_3", "pine_2", "pine_3", "pine_1", "tree_2"], 5);
        return !isEvening ? land.Picture(null, []) : land.Picture(new(0xFF5A6CC8), [(-300, -88, 80), (-90, -108, 80), (125, -68, 80), (20, 55, 110), (-265, 102, 80), (-105, 247, 70), (70, 237, 70), (237, 45, 60), (300, 28, 60)]);
    }

    static Func<SKImage> Valentines()
    {
        var land = new Land(seasonWay, new(.86f, .70f, .74f), new(.96f, .83f, .86f), Paint.Dirt.High, Blossoming);
        land.Stand(
            ("pavilion_1", 290, 30, 0, 1.4f), ("flower_arch_1", -90, -120, 20, 1.9f), ("bench_1", 20, 45, 30, 1.9f), ("flower_bed_1", -265, 55, 0, 1.7f), ("flower_bed_3", 140, -95, 0, 1.7f),
            ("lamp_1", -295, -110, 0, 1.7f), ("swing_1", 235, -150, 40, 1.7f), ("flower_pot_1", 95, 185, 0, 1.8f), ("flower_pot_2", -85, 215, 0, 1.8f));
        land.Wood(["birch_2", "tree_3", "birch_3", "tree_1"], 7);
        land.Sprinkle(["flowers_1", "flowers_2", "flowers_3"], 30, 5);
        return land.Picture(null, []);
    }

    /// <summary>As much of the middle as has this shape.</summary>
    static Func<SKImage> Strip(Func<SKImage> paint, int wide, int high) => () =>
    {
        using var picture = paint();
        int height = picture.Width * high / wide;
        return picture.Subset(SKRectI.Create(0, (picture.Height - height) / 2, picture.Width, height));
    };

    /// <summary>For a card of the shop: its name and its price stand on paper at both ends.</summary>
    /// <param name="middle">Where in the window it is taken from.</param>
    static Func<SKImage> Poster(Func<SKImage> paint, int middle) => () =>
    {
        const int Width = 420, Height = 660;
        using var picture = paint();
        float wide = picture.Height * (float)Width / Height, left = Math.Clamp((middle + Wide / 2f) * Sharpness - wide / 2, 0, picture.Width - wide);
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        surface.Canvas.ClipRoundRect(new(SKRect.Create(Width, Height), 28), antialias: true);
        surface.Canvas.DrawImage(picture, SKRect.Create(left, 0, wide, picture.Height), SKRect.Create(Width, Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        var paper = new SKColor(0xFFFFF6E2);
        using var ends = new SKPaint();
        ends.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [paper, paper, paper.WithAlpha(0), paper.WithAlpha(0), paper], [0, .16f, .3f, .68f, .88f], SKShaderTileMode.Clamp);
        surface.Canvas.DrawRect(SKRect.Create(Width, Height), ends);
        return surface.Snapshot();
    };

    static Func<SKImage> Spring()
    {
        var land = new Land(seasonWay, new(.50f, .78f, .30f), new(.66f, .87f, .40f), Paint.Dirt.High, Blossoming);
        land.Stand(
            ("barn", 300, 20, 0, 1.15f), ("swallow_vane_1", 200, 25, 0, 2.1f), ("bird_house_1", -295, -110, 0, 1.9f), ("bird_house_1", 140, -95, 0, 1.9f), ("flower_bed_1", -90, -130, 0, 1.7f), ("flower_bed_2", 20, 45, 0, 1.7f),
            ("flower_bed_3", -265, 55, 0, 1.7f), ("sheep", 235, -150, 40, 1.6f), ("sheep", 290, -165, 200, 1.5f), ("pond_1", -330, 190, 0, 1.7f), ("duck", -310, 180, 30, 1.4f), ("flower_pot_1", 95, 185, 0, 1.8f), ("flower_pot_2", -85, 215, 0, 1.8f));
        land.Wood(["tree_2", "birch_2", "tree_3", "tree_1", "birch_3"], 11);
        land.Sprinkle(["flowers_1", "flowers_2", "flowers_3", "flowers_2"], 26, 3);
        return land.Picture(null, []);
    }

    static Func<SKImage> Summer()
    {
        var land = new Land(seasonWay, new(.42f, .70f, .22f), new(.62f, .82f, .30f), Paint.Sand.High, null);
        land.Stand(
            ("ribbon_pole_1", 215, 40, 0, 2.3f), ("picnic_table_1", 300, -10, 20, 1.6f), ("picnic_table_1", 355, 60, 20, 1.6f), ("flags_1", 290, 115, 45, 1.9f), ("parasol_1", -300, -100, 0, 1.7f), ("deck_chair_1", -265, -115, 20, 1.6f), ("well", 20, 50, 0, 1.3f),
            ("goat", -95, -125, 60, 1.6f), ("wheat_2", 230, -150, 45, 1.6f), ("wheat_2", 275, -172, 45, 1.6f), ("wheat_2", 262, -122, 45, 1.6f), ("wheat_2", 307, -144, 45, 1.6f), ("beehive_1", -275, 50, 0, 1.8f), ("swing_1", -100, 225, 20, 1.6f));
        land.Wood(["tree_3", "tree_2", "apple_tree_03", "tree_3", "birch_3"], 7);
        land.Sprinkle(["flowers_1", "grass_1", "flowers_3"], 14, 9);
        return land.Picture(new(0xFFFFE9B8), []);
    }

    static Func<SKImage> Autumn()
    {
        var land = new Land(seasonWay, new(.66f, .66f, .26f), new(.82f, .76f, .34f), Paint.Dirt.High, Turned);
        land.Stand(
            ("barn", 305, 30, 0, 1.15f), ("straw_goat_1", 205, 30, 10, 2.1f), ("hay_bale_1", 240, -85, 20, 1.6f), ("hay_bale_1", 285, -70, 70, 1.6f), ("scarecrow_1", -280, -105, 0, 1.9f), ("pumpkin_2", -90, -125, 45, 1.6f), ("pumpkin_2", -50, -143, 45, 1.6f),
            ("firewood_1", 20, 50, 10, 1.7f), ("wheelbarrow_1", -275, 50, 200, 1.7f), ("pumpkin_2", 215, -165, 45, 1.6f), ("pumpkin_2", 258, -186, 45, 1.6f), ("crate_1", 90, 190, 0, 1.7f), ("campfire_1", -105, 220, 0, 1.7f));
        land.Wood(["tree_3", "birch_3", "tree_2", "tree_3", "birch_2", "pine_2"], 3);
        return land.Picture(new(0xFFFFD9A0), []);
    }

    static Func<SKImage> Fair()
    {
        var land = new Land(fairWay, new(.38f, .66f, .26f), new(.54f, .78f, .34f), Paint.Sand.High, null);
        land.Stand(
            ("merry_go_round_1", 275, 15, 0, 1.35f), ("balloons_1", 190, 30, 0, 1.9f), ("crate_1", -300, -110, 0, 1.7f), ("crate_1", -275, -125, 20, 1.7f), ("crate_1", -288, -95, 60, 1.5f), ("barrel_1", -140, -135, 0, 1.7f),
            ("tent_1", 205, -135, 45, 1.25f), ("flags_1", 20, -55, 45, 1.9f), ("swing_1", -140, 55, 20, 1.8f), ("lamp_1", -310, 60, 0, 1.8f), ("lamp_1", -110, 215, 0, 1.8f), ("lamp_1", 75, 205, 0, 1.8f), ("lamp_1", 165, -50, 0, 1.8f), ("flower_pot_3", -150, -35, 0, 1.7f), ("pig", -35, 60, 40, 1.5f));
        land.Wood(["tree_3", "birch_3", "tree_2", "pine_3", "tree_3"], 13);
        return land.Picture(new(0xFFD9A6D8), [(-310, 106, 80), (-110, 261, 80), (75, 251, 80), (165, -4, 80), (275, 50, 190), (205, -95, 90)]);
    }

    /// <summary>Behind the shooting range. Whoever aims sees only lights of it.</summary>
    static Func<SKImage> FairAtNight()
    {
        var land = new Land([(-480, -60, false), (-300, -40, true), (-120, -70, true), (60, -40, true), (250, -70, true), (480, -40, false)], new(.36f, .58f, .32f), new(.50f, .70f, .38f), Paint.Sand.High, null);
        land.Stand(
            ("merry_go_round_1", -255, 60, 0, 1.5f), ("tent_1", -85, 75, 30, 1.7f), ("tent_1", 95, 70, 45, 1.6f), ("balloons_1", -165, 45, 0, 2), ("tent_1", 275, 65, 20, 1.6f), ("flags_1", 10, 40, 45, 2), ("flags_1", 190, 45, 45, 2),
            ("lamp_1", -330, 0, 0, 2), ("lamp_1", -190, -15, 0, 2), ("lamp_1", -30, -5, 0, 2), ("lamp_1", 130, -5, 0, 2), ("lamp_1", 300, -10, 0, 2), ("lamp_1", -250, -125, 0, 2), ("lamp_1", -60, -130, 0, 2), ("lamp_1", 160, -125, 0, 2),
            ("campfire_1", -150, -165, 0, 2), ("barrel_1", -215, -175, 0, 1.8f), ("crate_1", 40, -150, 20, 1.8f), ("picnic_table_1", 250, -170, 20, 1.8f));
        land.Wood(["tree_3", "pine_3", "tree_2", "birch_3"], 19);
        return land.Picture(
            new(0xFF0C1478),
            [(-330, 50, 90), (-190, 35, 90), (-30, 45, 90), (130, 45, 90), (300, 40, 90), (-250, -75, 90), (-60, -80, 90), (160, -75, 90), (-150, -120, 130), (-255, 110, 210), (-85, 115, 110), (95, 110, 110), (275, 105, 110)]);
    }

    static Func<SKImage> Softly(Func<SKImage> paint) => () =>
    {
        const float Blur = 2.5f;
        using var picture = paint();
        using var surface = SKSurface.Create(picture.Info);
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp) };
        surface.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, soft);
        return surface.Snapshot();
    };

    static Func<SKImage> Digs()
    {
        var land = new Land(fairWay, new(.52f, .64f, .26f), new(.72f, .76f, .40f), Paint.Dirt.High, null);
        land.Stand(
            ("great_kettle", 290, 20, 20, .95f), ("pots_1", -290, -100, 0, 1.8f), ("stone_3", -415, -85, 0, 1.6f), ("crate_1", -320, -90, 20, 1.6f), ("pig", -140, -130, 60, 1.7f), ("menhir_1", -20, -110, 0, 1.5f),
            ("campfire_1", 175, -75, 0, 1.8f), ("tent_1", 205, -165, 45, 1.25f), ("dovecote", 25, 45, 0, 1.2f), ("stone_2", -330, 20, 40, 1.7f), ("menhir_2", -310, 110, 0, 1.5f), ("wheelbarrow_1", -120, 40, 200, 1.7f),
            ("old_hearth", -115, 215, 0, 1.5f), ("signpost_1", 80, 205, 0, 1.8f), ("barrel_1", 250, -195, 0, 1.6f));
        land.Wood(["tree_3", "pine_2", "birch_2", "tree_2", "pine_3"], 17);
        land.Sprinkle(["stone_1", "grass_1", "flowers_2", "stone_1"], 18, 5);
        return land.Picture(new(0xFFFFE3B0), [(175, -30, 90)]);
    }

    /// <summary>Where the boat lies, and something steams behind the trees. The way is water here.</summary>
    static Func<SKImage> Shore()
    {
        var land = new Land([.. Enumerable.Range(0, 120).Select(i => (-480f + i * 8, 5 + 35 * MathF.Sin(i * .0714f), true))], new(.90f, .80f, .54f), new(.97f, .90f, .68f), new(.36f, .74f, .86f), null);
        land.Stand(
            ("sail_boat", 40, -5, 100, 1.6f), ("great_kettle", 235, 130, 20, 1.2f), ("palm_1", -190, 90, 0, 1.8f), ("palm_1", 350, 70, 60, 1.8f), ("anchor_1", -90, 100, 20, 1.7f),
            ("nets_1", -40, 165, 0, 1.7f), ("barrel_1", 130, 80, 0, 1.7f), ("crate_1", 105, 70, 20, 1.7f), ("campfire_1", 90, 180, 0, 1.9f), ("pots_1", 160, 225, 0, 1.8f), ("driftwood_1", -60, -100, 40, 1.7f));
        land.Wood(["palm_1", "tree_2", "birch_2", "palm_1"], 21);
        land.Sprinkle(["stone_1", "grass_1", "reed_1"], 14, 8);
        return land.Picture(new(0xFFFFDDB0), [(90, 225, 110), (235, 200, 190)]);
    }

    /// <summary>Something of every coast, packed and tied to a tree.</summary>
    static Func<SKImage> PassingIsland()
    {
        var land = new Land(seasonWay, new(.56f, .74f, .36f), new(.86f, .86f, .50f), Paint.Sand.High, null);
        land.Stand(
            ("beech_1", 235, 150, 0, 1.9f), ("lone_door", -330, 40, 20, 1.8f), ("luggage_2", -290, -75, 30, 1.9f), ("luggage_1", -245, -60, 80, 1.8f), ("luggage_2", 170, -60, 0, 1.8f), ("sail_boat", 330, -170, 60, 1.4f),
            ("blowball_1", -50, -90, 0, 1.9f), ("blowball_2", 40, 30, 0, 1.9f), ("blowball_1", -110, 210, 60, 1.7f), ("blowball_2", -420, 150, 0, 1.9f), ("signpost_1", -250, -205, 0, 1.8f), ("snowpine_2", 60, 240, 0, 1.5f));
        land.Wood(["palm_1", "birch_3", "tree_2", "pine_2"], 27);
        land.Sprinkle(["flowers_1", "grass_1", "stone_1"], 18, 6);
        return land.Picture(new(0xFFFFE0B4), [(-330, 70, 110)]);
    }

    /// <summary>A lighthouse that is lit for those who come home.</summary>
    static Func<SKImage> Lamp()
    {
        var land = new Land([(-470, -230, false), (-250, -190, true), (-60, -90, true), (110, 10, true), (190, 60, false)], new(.34f, .58f, .30f), new(.48f, .70f, .36f), Paint.Sand.High, null);
        land.Stand(
            ("garden_lighthouse_1", 210, 60, 0, 2.3f), ("farmhouse", -260, 60, 0, 1.2f), ("lamp_1", -310, -140, 0, 1.8f), ("lamp_1", -150, -70, 0, 1.8f), ("lamp_1", 10, 30, 0, 1.8f), ("picnic_table_1", -30, 130, 20, 1.7f),
            ("flags_1", -120, 190, 45, 1.9f), ("campfire_1", 70, 150, 0, 1.9f), ("bench_1", 140, -80, 30, 1.7f), ("flower_bed_1", 60, -120, 0, 1.7f));
        land.Wood(["pine_3", "tree_3", "birch_3", "pine_2"], 9);
        return land.Picture(new(0xFF4C5CB8), [(-310, -94, 90), (-150, -24, 90), (10, 76, 90), (70, 195, 120), (210, 230, 260), (-260, 90, 110)]);
    }

    // ---- the traveller's routes ----

    /// <summary>Where her expeditions lie, as the settings have them; the great one is the sixth, and what comes after it lies beyond.</summary>
    static readonly (float X, float Y, bool IsStep)[] route =
        [(-470, -230, false), (-347, -182, true), (-164, -208, true), (18, -126, true), (-110, 0, true), (-292, 57, true), (-150, 170, false), (128, 132, true), (301, 25, true), (337, -126, true), (460, -170, false)];

    /// <summary>Oranges that glow, red roofs, and dunes that hum.</summary>
    static Func<SKImage> GlowingSouth()
    {
        var land = new Land(route, new(.86f, .72f, .38f), new(.97f, .88f, .56f), Paint.Sand.High, null);
        land.Stand(
            ("lamp_orange", 232, 128, 0, 1.9f), ("landing_pier_small", -390, -90, 20, 1.2f), ("boat", -340, -70, 60, 1.5f), ("palm_1", -420, -140, 0, 1.8f), ("farmhouse", -60, -240, 20, 1), ("farmhouse", -240, -110, 60, .85f),
            ("fountain_1", 95, -50, 0, 1.5f), ("orange_tree_03", 60, -200, 0, 1.5f), ("orange_tree_03", 120, -170, 40, 1.4f), ("stone_2", -20, 70, 0, 1.8f), ("palm_1", -60, 95, 60, 1.7f),
            ("tent_1", -370, 140, 30, 1.4f), ("campfire_1", -300, 140, 0, 1.8f), ("parasol_1", 400, 60, 0, 1.8f), ("deck_chair_1", 370, 30, 40, 1.7f), ("picnic_table_1", 250, -190, 20, 1.6f));
        land.Wood(["palm_1", "orange_tree_03", "palm_1", "tree_3"], 31);
        land.Sprinkle(["flowers_3", "stone_1", "grass_1"], 18, 4);
        return land.Picture(new(0xFFFFC68A), [(232, 195, 170), (-300, 170, 100), (60, -160, 80), (120, -130, 80)]);
    }

    /// <summary>Clouds with legs, and some without.</summary>
    static Func<SKImage> HighCountry()
    {
        var land = new Land(route, new(.52f, .70f, .50f), new(.76f, .86f, .66f), new(.82f, .80f, .84f), null);
        land.Stand(
            ("tame_cloud", 232, 120, 0, 1.8f), ("sheep", -400, -110, 30, 1.7f), ("sheep", -350, -90, 200, 1.6f), ("sheep", -390, -60, 100, 1.5f), ("stone_3", -60, -250, 0, 2.6f), ("stone_3", -235, -110, 80, 2.2f), ("bandstand", 100, -50, 0, .9f),
            ("supper_bell_1", 70, -210, 0, 1.9f), ("menhir_1", -20, 70, 0, 1.3f), ("menhir_2", -55, 95, 30, 1.2f), ("campfire_1", -360, 140, 0, 1.8f), ("tea_house", -400, 200, 30, 1), ("goat", 400, 60, 40, 1.7f), ("snowrock_1", 240, -200, 0, 1.5f), ("stone_3", 380, 190, 0, 3));
        land.Wood(["pine_3", "snowpine_2", "pine_2", "stone_3"], 37);
        land.Sprinkle(["stone_1", "flowers_2", "flowers_1", "stone_1"], 22, 6);
        return land.Picture(new(0xFFB9CCF4), [(-360, 170, 110), (-400, 230, 90)]);
    }

    /// <summary>Water everywhere, a loom in each house, and letters that fly.</summary>
    static Func<SKImage> TownOfBridges()
    {
        var land = new Land(route, new(.34f, .62f, .34f), new(.54f, .78f, .40f), new(.40f, .74f, .88f), null);
        land.Stand(
            ("kite_tree", 232, 85, 0, 1.25f), ("boat", -340, -182, 70, 1.5f), ("bridge", -250, -200, 80, .75f), ("farmhouse", -60, -265, 0, .95f), ("weaving_room", 110, -45, 0, .9f), ("reed_2", -60, 70, 0, 1.7f), ("reed_3", -25, 80, 40, 1.8f), ("reed_2", -190, 40, 90, 1.6f),
            ("sail_boat", -110, 0, 20, 1.3f), ("kite_tree", -390, 90, 60, .95f), ("duck", 20, -126, 30, 1.5f), ("barn", -400, -80, 0, .85f), ("landing_pier_small", 395, 50, 0, 1.1f), ("lamp_1", 70, -190, 0, 1.8f), ("lamp_1", -210, -130, 0, 1.8f), ("pavilion_1", 250, -210, 0, 1.3f));
        land.Wood(["tree_3", "birch_3", "tree_2", "birch_2"], 41);
        land.Sprinkle(["reed_1", "flowers_1", "flowers_2"], 20, 8);
        return land.Picture(new(0xFFE3D2F4), [(70, -146, 90), (-210, -86, 90)]);
    }

    // ---- seasons on models ----

    static Vector3 Snowed(Vector3 color, Vector3 normal, int _) =>
        Vector3.Lerp(Vector3.Lerp(color, new(.42f, .58f, .66f), Green(color) * .45f), new(.96f, .98f, 1), Math.Clamp((normal.Y - .25f) * 2.2f, 0, 1) * (Green(color) > 0 ? .92f : .75f));

    static Vector3 Blossoming(Vector3 color, Vector3 normal, int number) =>
        Vector3.Lerp(color, Vector3.Lerp(new(.98f, .66f, .80f), new(1, .93f, .95f), number % 3 * .4f + normal.Y * .2f), number % 2 == 0 ? Green(color) * .9f : 0);

    static Vector3 Turned(Vector3 color, Vector3 normal, int number) =>
        Vector3.Lerp(color, ((number % 4) switch { 0 => new(.94f, .44f, .16f), 1 => new(.99f, .74f, .20f), 2 => new(.83f, .25f, .17f), _ => new Vector3(.90f, .62f, .20f) }) * (.8f + normal.Y * .2f), Green(color));

    /// <summary>How much a colour is that of leaves.</summary>
    static float Green(Vector3 color) => Math.Clamp((color.Y - MathF.Max(color.X, color.Z)) * 7, 0, 1);

    // ---- the valley ----

    /// <param name="dress">Colours what stands there: by its own colour, its slope, and a number that each thing has.</param>
    sealed class Land((float X, float Y, bool IsStep)[] stops, Vector3 dark, Vector3 light, Vector3 path, Func<Vector3, Vector3, int, Vector3>? dress)
    {
        readonly List<Vector2> way = Curve([.. stops.Select(stop => new Vector2(stop.X, stop.Y))]);
        readonly List<(Func<Shapes> Model, Vector2 At, float Turn, float Size)> placed = [];

        /// <summary>Trees around the edges, thinner towards the path.</summary>
        public void Wood(string[] kinds, int seed)
        {
            for (int row = 0; row < 15; row++)
                for (int column = 0; column < 19; column++)
                {
                    var at = new Vector2(-500 + column * 56 + 44 * Roll(column, row, seed), 360 - row * 46 - 34 * Roll(column, row, seed + 1));
                    float edge = MathF.Max(MathF.Abs(at.X) / 470, MathF.Abs(at.Y + 10) / 320), free = MathF.Min(Free(at), Free(at + new Vector2(0, 70))); // with its crown
                    if (free < 58 || Roll(column, row, seed + 2) > (edge - .42f) * 1.9f || (at.X > 120 && edge < .86f)) continue;
                    Put(kinds[(int)(Roll(column, row, seed + 3) * kinds.Length)], at, 360 * Roll(column, row, seed + 4), 1.25f + .5f * Roll(column, row, seed + 5));
                }
        }

        public void Sprinkle(string[] kinds, int count, int seed)
        {
            for (int i = 0; i < count * 3 && count > 0; i++)
            {
                var at = new Vector2(-440 + 880 * Roll(i, 1, seed), -300 + 560 * Roll(i, 2, seed));
                if (Free(at) < 40) continue;
                Put(kinds[i % kinds.Length], at, i * 37, 1.3f);
                count--;
            }
        }

        public void Stand(params ReadOnlySpan<(string Model, float X, float Y, float Turn, float Size)> things)
        {
            foreach (var (model, x, y, turn, size) in things)
            {
                if (model is "wheat_2" or "pumpkin_2") placed.Add((Crops.Bed, new(x, y), turn, size));
                Put(model, new(x, y), turn, size);
            }
        }

        void Put(string model, Vector2 at, float turn, float size) => placed.Add((World.Find(model), at, turn, size));

        Shapes Dressed(Shapes shapes, int number)
        {
            for (int i = 0; i < shapes.Corners.Count && dress != null; i++)
                shapes.Corners[i] = shapes.Corners[i] with { Color = dress(shapes.Corners[i].Color, shapes.Corners[i].Normal, number) };
            return shapes.FromAfar(far =>
            {
                far.Corners.AddRange(shapes.Corners);
                far.Triangles.AddRange(shapes.Triangles);
            });
        }

        /// <summary>How far the next thing is, or the path.</summary>
        float Free(Vector2 at) => MathF.Min(way.Min(point => Vector2.Distance(point, at)), placed.Count == 0 ? 1000 : placed.Min(other => Vector2.Distance(other.At, at) * 1.3f));

        /// <param name="air">Colours everything, as the light of an evening does.</param>
        /// <param name="lights">Where lamps and fires glow, and how far.</param>
        public Func<SKImage> Picture(SKColor? air, (float X, float Y, float Radius)[] lights) => () =>
        {
            var picture = new Snapshot((int)(Wide * Sharpness), (int)(High * Sharpness), camera, 2);
            picture.Ground(Ground([.. stops.Where(stop => stop.IsStep).Select(stop => OnGround(new(stop.X, stop.Y)))]));
            foreach (var (number, (model, at, turn, size)) in placed.Index()) picture.Add(Dressed(Shapes.Finely(model), number + 1), OnGround(at), turn, size);
            var info = new SKImageInfo((int)(Wide * Sharpness), (int)(High * Sharpness), SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info);
            using (var land = SKImage.FromPixelCopy(info, picture.Pixels())) surface.Canvas.DrawImage(land, 0, 0, SKSamplingOptions.Default);
            surface.Canvas.Scale(Sharpness);
            surface.Canvas.Translate(Wide / 2f, High / 2f);
            if (air is { } color)
                using (var evening = new SKPaint { Color = color.Mix(SKColors.White, .38f), BlendMode = SKBlendMode.Multiply }) surface.Canvas.DrawRect(-Wide, -High, 2 * Wide, 2 * High, evening);
            foreach (var (x, y, radius) in lights)
                foreach (var (size, strength) in new[] { (1f, .34f), (.35f, .55f) })
                {
                    using var glow = new SKPaint
                    {
                        BlendMode = SKBlendMode.Plus,
                        Shader = SKShader.CreateRadialGradient(new(x, -y), radius * size, [new SKColor(0xFFFFB648).Fade(strength), new SKColor(0xFFFF9A30).Fade(strength * .3f), SKColors.Transparent], [0, .45f, 1], SKShaderTileMode.Clamp),
                    };
                    surface.Canvas.DrawCircle(x, -y, radius * size, glow);
                }
            return surface.Snapshot();
        };

        Shapes Ground(Vector3[] steps)
        {
            const int Across = 260, Deep = 230;
            var ground = new Shapes();
            var line = way.Select(OnGround).ToArray();
            for (int row = 0; row <= Deep; row++)
                for (int column = 0; column <= Across; column++)
                {
                    var at = OnGround(new((column / (float)Across - .5f) * Wide * 1.12f, (row / (float)Deep - .5f) * High * 1.16f));
                    float lush = MathF.Sin(at.X * .5f + 1.6f * MathF.Sin(at.Z * .4f)) * MathF.Sin(at.Z * .6f + 1.3f * MathF.Sin(at.X * .3f)), small = MathF.Sin(at.X * 2.3f + at.Z) * MathF.Sin(at.Z * 2.7f - at.X * .6f);
                    float near = line.Min(point => Vector3.Distance(point, at)) - .42f - .09f * MathF.Sin(at.X * 3 + at.Z * 2), stop = steps.Min(point => Vector3.Distance(point, at)) - 1.02f;
                    var color = Vector3.Lerp(dark, light, Math.Clamp(.5f + .38f * lush + .14f * small, 0, 1));
                    color = Vector3.Lerp(path * (1 + .03f * small), color, Math.Clamp(MathF.Min(near, stop) * 7 + .5f, 0, 1));
                    ground.Corners.Add(new(at, Vector3.UnitY, color, 0, 0));
                }
            for (int row = 0; row < Deep; row++)
                for (int column = 0; column < Across; column++)
                {
                    int here = row * (Across + 1) + column, above = here + Across + 1;
                    ground.Triangles.AddRange([here, above, above + 1, here, above + 1, here + 1]);
                }
            return ground;
        }
    }

    /// <summary>A soft line through all stops.</summary>
    static List<Vector2> Curve(Vector2[] stops)
    {
        List<Vector2> line = [];
        for (int i = 0; i + 1 < stops.Length; i++)
            for (int step = 0; step < 14; step++)
            {
                Vector2 a = stops[Math.Max(i - 1, 0)], b = stops[i], c = stops[i + 1], d = stops[Math.Min(i + 2, stops.Length - 1)];
                float t = step / 14f;
                line.Add(.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        return line;
    }

    static Vector3 OnGround(Vector2 at)
    {
        var ray = camera.Through(at + size / 2, size);
        return ray.At(ray.Start.Y / -ray.Way.Y);
    }

    static float Roll(int x, int y, int number)
    {
        uint mixed = (uint)(x * 374761393 + y * 668265263 + number * 1274126177);
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        mixed = (mixed ^ mixed >> 15) * 2246822519;
        return (mixed >> 8) / (float)(1 << 24);
    }
}
