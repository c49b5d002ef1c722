using larkmoor.art.world;
using SkiaSharp;

namespace larkmoor.art.ui;

// Where the hosts of the seasons are at home while theirs lasts. Whoever speaks stands at the left, and his words lie below the middle.
static partial class EventMaps
{
    /// <summary>Nobody has steps to take there: a lane only leads the eye to what stands in the middle.</summary>
    static readonly (float X, float Y, bool IsStep)[] lane = [(-470, -150, false), (-240, -95, false), (-40, 10, true), (160, 70, true), (330, 120, false), (470, 130, false)];

    static IEnumerable<(string Name, Func<SKImage> Paint)> SeasonScenes =>
    [
        ("events/season_airing", Airing()), ("events/season_gardens", Gardens()), ("events/season_balloon", Balloon()), ("events/season_table", LongTable()),
        ("events/season_machine", Machine()), ("events/season_soup", SoupMoon()), ("events/season_window", WarmWindow()), ("events/season_harbour", QuietHarbour()),
        ("seasonpass/summer", Veiled(Summer(), Palette.Parchment.Face.Fade(.6f))), ("seasonpass/winter", Veiled(Winter(isEvening: false), new SKColor(0xFFF4F8FF).Fade(.4f))),
    ];

    /// <summary>Behind cards and words: a strip of land seen through paper.</summary>
    static Func<SKImage> Veiled(Func<SKImage> paint, SKColor veil) => () =>
    {
        using var strip = Strip(paint, 1104, 454)();
        using var surface = SKSurface.Create(new SKImageInfo(1104, 454));
        surface.Canvas.DrawImage(strip, SKRect.Create(1104, 454), new SKSamplingOptions(SKCubicResampler.Mitchell));
        surface.Canvas.DrawColor(veil, SKBlendMode.SrcOver);
        using var edge = new SKPaint { BlendMode = SKBlendMode.DstIn, ImageFilter = SKImageFilter.CreateBlur(14, 14) };
        surface.Canvas.DrawRoundRect(30, 30, 1104 - 60, 454 - 60, 40, 40, edge); // it has no end that one could see
        return surface.Snapshot();
    };

    static Func<SKImage> Airing()
    {
        var land = new Land(lane, new(.52f, .76f, .32f), new(.70f, .87f, .44f), Paint.Dirt.High, Blossoming);
        land.Stand(
            ("bakery", 60, 165, 0, 1.3f), ("washing_line_1", -110, 130, 20, 2.3f), ("washing_line_1", 250, 175, 20, 2.1f), ("washing_line_1", 290, 15, 20, 2.2f), ("chicken", 130, 20, 60, 1.8f), ("chicken", 180, 0, 200, 1.7f),
            ("chicken", -20, 75, 120, 1.7f), ("flower_bed_1", -60, 205, 0, 1.7f), ("flower_pot_2", 150, 105, 0, 1.8f), ("barrel_1", 205, 120, 0, 1.7f));
        land.Wood(["tree_2", "birch_2", "tree_3", "birch_3"], 31);
        land.Sprinkle(["flowers_1", "flowers_2", "flowers_3"], 24, 4);
        return land.Picture(null, []);
    }

    static Func<SKImage> Gardens()
    {
        var land = new Land(lane, new(.46f, .74f, .28f), new(.64f, .86f, .40f), Paint.Dirt.High, null);
        land.Stand(
            ("great_can_1", 50, 115, 60, 2.7f), ("wheat_2", 220, 165, 45, 1.7f), ("carrot_2", 268, 143, 45, 1.7f), ("pumpkin_2", 175, 187, 45, 1.7f), ("tomato_2", 250, 45, 45, 1.7f), ("corn_2", 298, 22, 45, 1.7f), ("wheat_2", 205, 68, 45, 1.7f),
            ("scarecrow_1", 345, 90, 0, 2f), ("bench_1", -90, 165, 30, 1.9f), ("bird_house_1", -60, 225, 0, 1.9f), ("flower_bed_2", 130, 10, 0, 1.7f), ("wheelbarrow_1", -100, 70, 200, 1.8f));
        land.Wood(["tree_3", "apple_tree_03", "birch_3", "tree_2"], 33);
        land.Sprinkle(["flowers_3", "flowers_1", "grass_1"], 18, 6);
        return land.Picture(new(0xFFFFF3D0), []);
    }

    static Func<SKImage> Balloon()
    {
        var land = new Land(lane, new(.42f, .70f, .22f), new(.62f, .82f, .30f), Paint.Sand.High, null);
        land.Stand(
            ("post_balloon_1", 40, 75, 0, 3.1f), ("post_balloon_1", 250, 160, 0, 2f), ("post_balloon_1", -130, 190, 0, 1.6f), ("crate_1", 130, 70, 20, 1.8f), ("crate_1", 160, 55, 60, 1.7f), ("barrel_1", 115, 45, 0, 1.7f), ("signpost_1", 215, 30, 0, 2f),
            ("cow", 290, 25, 220, 1.7f), ("cow", 345, 60, 20, 1.6f), ("flags_1", 330, 150, 45, 1.9f), ("hay_bale_1", -90, 95, 30, 1.7f));
        land.Wood(["tree_3", "tree_2", "apple_tree_03", "birch_3"], 35);
        land.Sprinkle(["flowers_1", "grass_1", "flowers_3"], 16, 7);
        return land.Picture(new(0xFFFFE9B8), []);
    }

    static Func<SKImage> LongTable()
    {
        var land = new Land(lane, new(.40f, .68f, .24f), new(.60f, .80f, .32f), Paint.Sand.High, null);
        land.Stand(
            ("cake_tower_1", 60, 125, 0, 2.3f), ("picnic_table_1", -110, 60, 20, 1.8f), ("picnic_table_1", -40, 32, 20, 1.8f), ("picnic_table_1", 140, 60, 20, 1.8f), ("picnic_table_1", 210, 88, 20, 1.8f), ("picnic_table_1", 280, 115, 20, 1.8f),
            ("lamp_1", -120, 140, 0, 1.9f), ("lamp_1", 170, 150, 0, 1.9f), ("lamp_1", 320, 170, 0, 1.9f), ("flags_1", 240, 185, 45, 2f), ("flags_1", -60, 195, 45, 2f), ("goat", 290, 40, 240, 1.7f), ("pig", 170, 0, 60, 1.6f));
        land.Wood(["tree_3", "birch_3", "tree_2", "apple_tree_03"], 37);
        land.Sprinkle(["flowers_2", "grass_1", "flowers_3"], 14, 8);
        return land.Picture(new(0xFFFFC9A0), [(-120, 186, 90), (170, 196, 90), (320, 216, 90)]);
    }

    static Func<SKImage> Machine()
    {
        var land = new Land(lane, new(.66f, .66f, .26f), new(.82f, .76f, .34f), Paint.Dirt.High, Turned);
        land.Stand(
            ("whistling_machine_1", 60, 105, 0, 3f), ("mill", 270, 165, 0, 1.25f), ("crate_1", 165, 60, 20, 1.8f), ("crate_1", 195, 45, 60, 1.8f), ("barrel_1", 150, 30, 0, 1.7f), ("wheelbarrow_1", -90, 85, 200, 1.9f), ("firewood_1", -70, 165, 20, 1.9f),
            ("pumpkin_2", 290, 25, 45, 1.7f), ("pumpkin_2", 338, 3, 45, 1.7f), ("chicken", -20, 45, 60, 1.8f), ("chicken", 225, 5, 200, 1.7f), ("scarecrow_1", 355, 75, 0, 1.9f));
        land.Wood(["tree_3", "birch_3", "tree_2", "birch_2", "pine_2"], 39);
        return land.Picture(new(0xFFFFDDAA), []);
    }

    static Func<SKImage> SoupMoon()
    {
        var land = new Land(lane, new(.62f, .60f, .34f), new(.80f, .72f, .42f), Paint.Dirt.High, Turned);
        land.Stand(
            ("moon_kettle_1", 50, 100, 20, 2.6f), ("menhir_1", -110, 160, 0, 1.6f), ("menhir_2", 185, 185, 0, 1.6f), ("menhir_1", 320, 130, 0, 1.5f), ("pots_1", 150, 60, 0, 1.9f), ("old_hearth", 250, 45, 0, 1.6f), ("tent_1", 270, 190, 45, 1.4f),
            ("lamp_1", -60, 205, 0, 1.9f), ("lamp_1", 205, 105, 0, 1.9f), ("duck", -30, 40, 60, 1.6f), ("duck", 175, 5, 200, 1.6f), ("stone_2", 335, 50, 40, 1.7f));
        land.Wood(["pine_2", "tree_3", "birch_2", "pine_3"], 41);
        return land.Picture(new(0xFF7A6CD0), [(50, 120, 190), (-60, 251, 90), (205, 151, 90), (250, 75, 110), (270, 215, 90)]);
    }

    static Func<SKImage> WarmWindow()
    {
        var land = new Land(lane, new(.80f, .87f, .99f), new(.97f, .985f, 1), new(.70f, .74f, .88f), Snowed);
        land.Stand(
            ("farmhouse", 60, 150, 0, 1.35f), ("old_sleigh_1", 195, 50, 20, 2.5f), ("hat_snowman_1", -80, 115, 15, 2.1f), ("lamp_1", -40, 60, 0, 1.9f), ("lamp_1", 290, 120, 0, 1.9f), ("firewood_1", -110, 190, 20, 1.9f), ("pine_3", 215, 205, 0, 1.8f),
            ("pine_2", 330, 190, 0, 1.7f), ("fence_2", 290, 20, 0, 1.7f), ("fence_2", 345, 45, 0, 1.7f));
        land.Wood(["pine_3", "pine_2", "pine_3", "pine_1"], 43);
        return land.Picture(new(0xFF5A6CC8), [(-40, 106, 90), (290, 166, 90), (15, 165, 70), (95, 165, 70), (55, 205, 60)]);
    }

    static Func<SKImage> QuietHarbour()
    {
        var land = new Land([.. Enumerable.Range(0, 18).Select(i => (-480f + i * 56, -25 + 30 * MathF.Sin(i * .5f), true))], new(.82f, .88f, .98f), new(.97f, .985f, 1), new(.66f, .84f, .96f), Snowed);
        land.Stand(
            ("sail_boat", 190, -10, 100, 1.7f), ("harbour_bell_1", 40, 110, 20, 2.4f), ("nets_1", 140, 110, 0, 1.9f), ("barrel_1", -60, 110, 0, 1.8f), ("crate_1", -90, 95, 20, 1.8f), ("anchor_1", 230, 120, 20, 2f), ("campfire_1", 130, 175, 0, 2f),
            ("lamp_1", -30, 175, 0, 1.9f), ("lamp_1", 300, 110, 0, 1.9f), ("pots_1", 185, 165, 0, 1.8f));
        land.Wood(["pine_3", "pine_2", "pine_1"], 45);
        return land.Picture(new(0xFF7A8CD4), [(130, 190, 120), (-30, 221, 90), (300, 156, 90)]);
    }
}
