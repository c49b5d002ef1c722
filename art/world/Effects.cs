/*
 * Turns tables of particle settings into model files and paints the small pictures the particles
 * wear. Templates stand first, and the tables copy them with changed values and place them as
 * layers, helped by methods for entries that repeat, such as Paper and Tossed. Assets pairs paths
 * with makers, and File joins an effect's layers in one model when its maker is called. Pictures
 * are functions from a point to a colour and an alpha, built from distances that Edge turns into
 * soft outlines. Effects find pictures by file name, and Descriptions finds effects by key.
 */
using tamvik;

namespace larkmoor.art.world;

/// <summary>
/// Everything that flies, each effect a few layers of particles: leaves, dust, smoke, sparks, confetti, rain. They are soft and round
/// like the world, end quickly, and never hide what the player looks at.
/// </summary>
static class Effects
{
    /// <summary>Particles around a place above or below the thing that plays the effect.</summary>
    readonly record struct Layer(ParticleEffect Effect, Vector3 At = default)
    {
        /// <summary>On the ground, and high enough above it that it does not cut them.</summary>
        public static implicit operator Layer(ParticleEffect effect) => new(effect, new(0, effect.Lies ? .06f : effect.Size.High * .4f, 0));
    }

    /// <summary>
    /// Templates that the tables below copy using "with". A new value here reaches each effect that
    /// does not set its own: another Size for puff changes stone_particles but not
    /// dust_construction. They must stay above the tables, because static fields are filled from
    /// top to bottom and the tables would otherwise copy what is not there yet.
    /// </summary>
    static readonly ParticleEffect
        puff = new() { Picture = "particle_puff.png", Count = 12, Life = new(.5f, .9f), Area = new(.8f, .05f, .8f), Spread = 80, Speed = new(.3f, .9f), Drag = 2, Size = new(.28f, .5f), Turn = new(0, 360), Sizes = [.4f, 1, 1.25f], Colors = Fade("F1DDB6", .75f) },
        smoke = new() { Picture = "particle_puff.png", Count = 14, Loops = true, Life = new(2.4f, 3.2f), Area = new(.08f, 0, .08f), Way = new(.25f, 1, .1f), Spread = 8, Speed = new(.35f, .5f), Size = new(.3f, .42f), Spin = new(-20, 20), Sizes = [.35f, 1, 1.6f, 2], Colors = Colors("FFFFFF00 F4F0F8B0 E8E2F090 E0DCEC00") },
        leaf = new() { Picture = "particle_leaf.png", Count = 9, Duration = .25f, Life = new(1.1f, 1.7f), Area = new(.7f, .5f, .7f), Spread = 100, Speed = new(.4f, 1.1f), Drag = 1.5f, Gravity = new(0, -1.1f, 0), Swing = .16f, Size = new(.13f, .2f), Turn = new(0, 360), Spin = new(-160, 160), Colors = Colors("FFFFFFFF FFFFFFFF FFFFFF00") },
        clod = new() { Picture = "particle_clod.png", Count = 12, Life = new(.5f, .8f), Area = new(.6f, .1f, .6f), Spread = 40, Speed = new(1, 2), Gravity = new(0, -6, 0), Size = new(.07f, .14f), Turn = new(0, 360), Spin = new(-300, 300), Colors = Colors("A2694D A2694D A2694D00") },
        spark = new() { Picture = "particle_star.png", Count = 12, Duration = .5f, Life = new(.5f, .9f), Area = new(.8f, .7f, .8f), Speed = new(.1f, .4f), Size = new(.14f, .26f), Turn = new(0, 360), Spin = new(-60, 60), Sizes = [0, 1, .7f, 0], Colors = Colors("FFF7C8 FFE070 FFC94000"), Glow = .6f },
        drop = new() { Picture = "particle_drop.png", Count = 18, Duration = .9f, Life = new(.45f, .6f), Area = new(.3f, .1f, .3f), Spread = 25, Speed = new(.6f, 1.2f), Gravity = new(0, -5, 0), Size = new(.07f, .12f), Colors = Colors("B9ECFF 6CC6FF 4FB0FF00") },
        dusting = new() { Picture = "particle_puff.png", Loops = true, Life = new(1.5f, 2.3f), Speed = new(.45f, .85f), Drag = 1.3f, Gravity = new(0, -.4f, 0), Size = new(.3f, .5f), Turn = new(0, 360), Spin = new(-20, 20), Sizes = [.4f, 1, 1.35f], Colors = Colors("FFFFFF00 FFFFFFE0 FFF8EAA0 FFF2D000") },
        flame = new() { Picture = "particle_puff.png", Count = 16, Loops = true, Life = new(.5f, .8f), Area = new(.22f, 0, .22f), Spread = 12, Speed = new(.6f, 1), Size = new(.2f, .32f), Turn = new(0, 360), Sizes = [.6f, 1, .5f, 0], Colors = Colors("FFE88AE0 FFAA30F0 FF6A28D0 E0304000"), Glow = .2f },
        ember = new() { Count = 10, Loops = true, Life = new(.8f, 1.4f), Area = new(.25f, .1f, .25f), Spread = 25, Speed = new(.6f, 1.2f), Swing = .08f, Size = new(.04f, .07f), Colors = Colors("FFE890 FFB050 FF703000"), Glow = 1 },
        confetti = new() { Picture = "particle_paper.png", Count = 14, Life = new(1.3f, 2), Area = new(.3f, .1f, .3f), Spread = 45, Speed = new(2.4f, 4.2f), Drag = 1.8f, Gravity = new(0, -1.6f, 0), Swing = .1f, Size = new(.09f, .15f), Turn = new(0, 360), Spin = new(-300, 300) },
        lamplight = new() { Count = 1, Loops = true, Life = 4, Speed = 0, Glow = 1, AtNight = true },
        firefly = new() { Count = 12, Loops = true, Life = new(3, 5), Area = new(2.2f, .9f, 2.2f), Spread = 180, Speed = new(.08f, .25f), Swing = .3f, Size = new(.09f, .14f), Sizes = [0, 1, .4f, 1, 0], Colors = Colors("F6FF9CD0 E8FF7AD0"), Glow = 1, AtNight = true },
        rain = new() { Picture = "particle_streak.png", Count = 160, Loops = true, Life = .9f, Area = new(26, .5f, 26), Way = new(.06f, -1, 0), Spread = 1, Speed = new(11, 13), Size = new(.5f, .8f), Colors = Colors("CFEAFF90 CFEAFF70") };

    /// <summary>
    /// The key becomes folder and file name, and it is the word that Descriptions uses, so both
    /// have to change together. A key written twice raises no error; the later entry replaces the
    /// earlier. A bare effect is lifted by .4 of its largest size, puff for instance by .2, or by
    /// .06 if it lies on the ground, while new(effect, place) takes the place as it is given.
    /// </summary>
    static readonly Dictionary<string, Layer[]> all = new()
    {
        // Hands and feet of the player
        ["click"] = [new ParticleEffect { Picture = "particle_ring.png", Count = 2, Duration = .14f, Life = .55f, Speed = 0, Lies = true, Size = .95f, Sizes = [.15f, .8f, 1], Colors = Colors("FFFFFFE0 FFFFFFA0 FFFFFF00") }],
        ["dust"] = [puff],
        ["falling_dirt"] = [clod with { Speed = new(.1f, .7f), Gravity = new(0, -4.5f, 0), Area = new(.8f, .05f, .8f), Count = 16 }, puff with { Count = 6 }],
        ["dust_construction"] = [puff with { Count = 34, Area = new(3.3f, .2f, 3.3f), Size = new(.5f, .95f), Life = new(.7f, 1.3f), Duration = .15f }, clod with { Count = 16, Area = new(2.9f, .2f, 2.9f), Speed = new(1.4f, 2.8f) }],
        ["wild_objects_dust"] = [puff with { Count = 14, Size = new(.3f, .55f) }, leaf with { Count = 5 }],
        ["grass_dust"] = [puff with { Count = 7, Colors = Fade("DDEBB0", .7f) }, leaf with { Picture = "particle_blade.png", Count = 8, Size = new(.1f, .16f) }],
        ["building_chips"] = [new(clod with { Picture = "particle_chip.png", Count = 16, Life = new(.6f, .9f), Size = new(.2f, .34f), Colors = Colors("FFFFFF FFFFFF FFFFFF00"), Area = new(2.4f, .4f, 2.4f), Spread = 55, Speed = new(2.4f, 4.2f) }, new(0, 1.3f, 0))],
        ["building_snow"] = [clod with { Count = 18, Life = new(.6f, .9f), Size = new(.16f, .3f), Colors = Colors("FFFFFF E6EFFF E6EFFF00"), Area = new(2.6f, .3f, 2.6f), Spread = 50, Speed = new(2.2f, 4) }, puff with { Count = 8, Size = new(.5f, .9f), Area = new(2.6f, .2f, 2.6f), Colors = Fade("FFFFFF", .85f) }],
        ["extension_effect"] = [puff with { Count = 34, Area = new(5, .2f, 5), Size = new(.6f, 1), Life = new(.8f, 1.5f), Duration = .4f }, new(spark with { Count = 30, Area = new(5, .8f, 5) }, new(0, .6f, 0))],
        ["expansion_open"] = [puff with { Count = 40, Area = new(6, .3f, 6), Size = new(.7f, 1.2f), Life = new(1, 1.8f), Colors = Fade("FFFFFF", .8f) }, new(spark with { Count = 36, Area = new(6, 1, 6) }, new(0, .8f, 0))],

        // What falls from trees, stones and meadows
        ["leafs"] = [new(leaf with { Count = 3, Duration = 1.6f, Life = new(2, 2.6f), Speed = new(.05f, .2f), Gravity = new(0, -.35f, 0), Area = new(.9f, .3f, .9f) }, new(0, 1.1f, 0))],
        ["leafs_rand"] = [new(leaf with { Count = 14, Duration = .12f, Speed = new(.5f, 1.4f), Area = new(1.6f, .4f, 1.6f) }, new(0, 1, 0))], // from the rim of the crown: further in nobody would see them
        ["leafs_kick"] = [leaf with { Area = new(.15f, .1f, .15f), Speed = new(.8f, 1.7f) }],
        ["leafs_xl"] = [new(leaf with { Count = 24, Size = new(.16f, .28f), Area = new(1.1f, 1, 1.1f), Speed = new(.6f, 1.8f) }, new(0, 1, 0)), puff with { Count = 10 }],
        ["grass_particles"] = [leaf with { Picture = "particle_blade.png", Count = 10, Life = new(.5f, .9f), Gravity = new(0, -3.5f, 0), Speed = new(1, 2), Spread = 50, Area = new(.3f, .1f, .3f), Swing = 0, Drag = 0 }],
        ["stone_particles"] = [clod with { Count = 9, Size = new(.08f, .17f), Colors = Colors("EAE6EF CFC8DC CFC8DC00"), Area = new(.3f, .2f, .3f) }, puff with { Count = 5, Colors = Fade("EDE8F4", .7f) }],
        ["wood_particles"] = [new(clod with { Picture = "particle_chip.png", Count = 14, Life = new(.5f, .9f), Size = new(.15f, .26f), Colors = Colors("FFFFFF FFFFFF FFFFFF00"), Area = new(.35f, .2f, .35f), Spread = 60, Speed = new(1.8f, 3.2f) }, new(0, .35f, 0))],

        // What the islands are covered with
        ["sand_particles"] = [clod with { Count = 14, Size = new(.06f, .12f), Colors = Colors("F6DFAE E8C78C E8C78C00"), Area = new(.4f, .1f, .4f) }, puff with { Count = 7, Colors = Fade("F8E8C6", .75f) }],
        ["sand_dust"] = [puff with { Count = 22, Size = new(.4f, .75f), Area = new(1.2f, .1f, 1.2f), Colors = Fade("F8E8C6", .8f) }, clod with { Count = 16, Colors = Colors("F6DFAE E8C78C E8C78C00"), Area = new(.9f, .1f, .9f) }],
        ["snow_particles"] = [clod with { Count = 14, Size = new(.08f, .15f), Colors = Colors("FFFFFF E6EFFF E6EFFF00"), Area = new(.35f, .2f, .35f) }, puff with { Count = 7, Colors = Fade("FFFFFF", .85f) }],
        ["snow_dust"] = [puff with { Count = 20, Life = new(.7f, 1.3f), Size = new(.4f, .7f), Colors = Fade("FFFFFF", .9f) }, clod with { Count = 14, Speed = new(1.3f, 2.6f), Colors = Colors("FFFFFF E6EFFF E6EFFF00") }],
        ["ice_particles"] = [clod with { Picture = "particle_chip.png", Count = 12, Size = new(.09f, .17f), Colors = Colors("F4FDFF A8E2FF A8E2FF00"), Area = new(.3f, .3f, .3f) }, new(spark with { Count = 7, Duration = .1f, Colors = Colors("FFFFFF C8F0FF C8F0FF00") }, new(0, .3f, 0))],

        // Water
        ["watering"] = [new(drop with { Count = 48, Duration = 1.2f, Area = new(1.1f, .1f, 1.1f), Size = new(.1f, .17f) }, new(0, .45f, 0)), new(spark with { Count = 5, Duration = 1.2f, Colors = Colors("E8FBFF A8E6FF A8E6FF00") }, new(0, .25f, 0))],
        ["splash"] = [drop with { Count = 26, Duration = .1f, Speed = new(1.5f, 2.8f), Spread = 35, Size = new(.1f, .18f) }, new ParticleEffect { Picture = "particle_ring.png", Count = 3, Duration = .4f, Life = 1, Speed = 0, Lies = true, Size = 1.5f, Sizes = [.2f, .8f, 1], Colors = Colors("FFFFFFD0 FFFFFF80 FFFFFF00") }],
        ["rain_light"] = [new(rain, new(0, 10, 0))],
        ["rain_heavy"] = [new(rain with { Count = 420, Speed = new(13, 16) }, new(0, 11, 0))],
        ["snow"] = [new(new ParticleEffect { Count = 260, Loops = true, Life = new(8, 10), Area = new(28, 1, 28), Way = new(.1f, -1, .05f), Spread = 12, Speed = new(.9f, 1.3f), Swing = .35f, Size = new(.08f, .17f), Colors = Colors("FFFFFF00 FFFFFFF0 FFFFFFF0 FFFFFF00") }, new(0, 9, 0))],

        ["steam"] = [new ParticleEffect { Picture = "particle_puff.png", Count = 22, Loops = true, Life = new(3.6f, 5), Area = new(9, .1f, 1.6f), Way = new(.15f, 1, .1f), Spread = 10, Speed = new(.15f, .4f), Size = new(1.3f, 2.2f), Turn = new(0, 360), Spin = new(-12, 12), Sizes = [.5f, 1, 1.5f], Colors = Colors("FFFFFF00 FFFFFF98 FFFFFF60 FFFFFF00"), Glow = .1f }],

        // Joy
        ["hearts"] = [new(new ParticleEffect { Picture = "particle_heart.png", Count = 5, Duration = .5f, Life = new(1, 1.4f), Area = new(.5f, .1f, .5f), Spread = 20, Speed = new(.5f, .8f), Swing = .08f, Size = new(.3f, .42f), Sizes = [0, 1.1f, 1, .9f, .6f], Colors = Colors("FFFFFF FFFFFF FFFFFF00") }, new(0, .8f, 0))],
        ["item_ready"] = [new(spark with { Count = 9, Duration = 1.4f, Loops = true }, new(0, .5f, 0))],
        ["sparks"] = [new(spark with { Spread = 180, Speed = new(.8f, 1.8f), Area = new(.1f, .1f, .1f), Duration = 0, Drag = 2 }, new(0, .5f, 0))],
        ["level_up_effect"] = [
            new ParticleEffect { Picture = "particle_ring.png", Count = 3, Duration = .5f, Life = .9f, Speed = 0, Lies = true, Size = 3, Sizes = [.1f, .8f, 1], Colors = Colors("FFF1A0F0 FFD850A0 FFD85000"), Glow = .5f },
            new(spark with { Count = 40, Duration = 1.4f, Area = new(1.3f, .2f, 1.3f), Speed = new(.9f, 1.8f), Spread = 10, Life = new(.8f, 1.3f), Size = new(.2f, .36f) }, new(0, .2f, 0)),
            .. Paper("FFD23C FF5A5A 5AB4FF 8CE05A", 10)],
        ["pet_feed"] = [new(new ParticleEffect { Picture = "particle_heart.png", Count = 7, Duration = .8f, Life = new(1, 1.5f), Area = new(.5f, .1f, .5f), Spread = 22, Speed = new(.5f, .9f), Size = new(.24f, .36f), Sizes = [0, 1.1f, 1, .8f], Colors = Colors("FFFFFF FFFFFF FFFFFF00") }, new(0, .6f, 0)), new(spark with { Count = 6 }, new(0, .6f, 0))],
        ["box_open"] = [new(spark with { Count = 24, Area = new(.5f, .2f, .5f), Speed = new(.8f, 1.8f), Spread = 35 }, new(0, .4f, 0))],
        ["chest_open_effect"] = [new(spark with { Count = 26, Area = new(.5f, .1f, .5f), Speed = new(1, 2), Spread = 30 }, new(0, .4f, 0)), new(Glow("FFE27A", 1.4f), new(0, .75f, 0))],
        ["chest_open_effect_big"] = [new(spark with { Count = 50, Duration = 1.2f, Area = new(.9f, .1f, .9f), Speed = new(1.3f, 2.8f), Spread = 35, Size = new(.2f, .4f) }, new(0, .5f, 0)), new(Glow("FFE27A", 2.6f), new(0, 1.3f, 0))],
        ["light_1"] = [new(Glow("FFF0A8", 2.2f) with { Loops = true, Life = 2, Count = 2, Sizes = [.8f, 1, .8f] }, new(0, 1.1f, 0))],
        ["magic_green"] = [new(spark with { Count = 20, Loops = true, Speed = new(.3f, .7f), Colors = Colors("EFFFD0 A8FF70 50E07000") }, new(0, .4f, 0)), new(Glow("A8FF70", 1.3f), new(0, .7f, 0))],
        ["butterflies"] = [new(new ParticleEffect { Picture = "particle_butterfly.png", Count = 5, Loops = true, Life = new(5, 8), Area = new(2.4f, .5f, 2.4f), Spread = 80, Speed = new(.1f, .3f), Swing = .5f, Size = new(.2f, .28f), Turn = new(-30, 30), Spin = new(-15, 15), Sizes = [0, 1, .85f, 1, .8f, 1, .85f, 1, 0] }, new(0, .9f, 0))],
        ["battle_animal_zone"] = [new ParticleEffect { Picture = "particle_ring.png", Count = 2, Loops = true, Life = 1.8f, Speed = 0, Lies = true, Size = 3, Sizes = [.7f, 1], Colors = Colors("FF707000 FF7070C0 FF707000") }],

        // Fire and smoke
        ["smoke"] = [smoke],
        ["fire1"] = [flame, ember with { Count = 5 }],
        ["fire2"] = [flame with { Count = 26, Area = new(.5f, 0, .5f), Size = new(.3f, .5f), Speed = new(.9f, 1.5f) }, ember],
        ["fire_bottom"] = [flame with { Area = new(.6f, 0, .6f), Speed = new(.2f, .5f) }],
        ["fire_light"] = [new(Glow("FFC060", 1.8f) with { Loops = true, Life = .9f, Count = 2, Sizes = [.9f, 1, .9f] }, new(0, .85f, 0))],
        ["fire_dark"] = [flame with { Colors = Colors("FFA040C0 E05030D0 90284880 50204000") }],
        ["fire_sparks"] = [ember],
        ["fire_smoke"] = [smoke with { Colors = Colors("8A809800 8A8098A0 A098B080 A098B000") }],
        ["fire_thick_smoke"] = [smoke with { Count = 26, Size = new(.5f, .8f), Colors = Colors("6A607800 6A6078C0 8A809890 8A809800") }],
        ["fire_smoke_white"] = [smoke with { Count = 20 }],
        ["fire_sparks_burst"] = [ember with { Loops = false, Count = 30, Speed = new(1.5f, 3), Spread = 60, Drag = 1.5f, Gravity = new(0, -2, 0) }],
        ["explosion1"] = [new(flame with { Loops = false, Count = 20, Spread = 180, Speed = new(1, 2.4f), Drag = 3, Size = new(.5f, .9f) }, new(0, .4f, 0)), new(puff with { Count = 18, Spread = 180, Size = new(.5f, 1), Life = new(.9f, 1.5f), Colors = Fade("D8D0E0", .8f) }, new(0, .4f, 0)), new(clod with { Speed = new(2, 4) }, new(0, .3f, 0))],
        ["volcano_smoke"] = [smoke with { Count = 30, Life = new(5, 7), Area = new(1.4f, 0, 1.4f), Speed = new(.8f, 1.2f), Size = new(1.6f, 2.6f), Colors = Colors("6A607800 7A7088C0 A098B090 C0B8D000") }],
        ["volcano_fire_1"] = [flame with { Count = 24, Area = new(1.2f, 0, 1.2f), Size = new(.8f, 1.4f), Speed = new(1.2f, 2.2f) }],
        ["volcano_fire_2"] = [ember with { Count = 40, Area = new(1, 0, 1), Speed = new(2.5f, 5), Spread = 30, Gravity = new(0, -3, 0), Size = new(.12f, .3f), Life = new(1.4f, 2.2f) }],

        // Where somebody works: smoke where there is a fire, and elsewhere what is made there. Clouds of it would look like a roof on fire.
        ["busy"] = Tossed("chip", "FFFFFF", .26f, .38f),
        ["busy_smoke"] = [smoke with { Count = 18, Speed = new(.55f, .75f), Size = new(.42f, .58f), Colors = Colors("FFFFFF00 FFFFFFE0 F4F0F8C0 E8E2F000") }],
        ["busy_flour"] = [ // out of the door, and from the gallery
            new(dusting with { Count = 18, Area = new(.2f, .1f, .6f), Way = new(1, .4f, -.15f), Spread = 40, Gravity = new(0, -.1f, 0) }, new(1.1f, .45f, 0)),
            new(dusting with { Count = 18, Area = new(1.3f, .1f, .2f), Way = new(-.15f, .3f, -1), Spread = 45 }, new(0, 1.45f, -1))],
        ["busy_dust"] = [new(dusting with { Count = 18, Area = new(.9f, .1f, .7f), Spread = 60, Speed = new(.3f, .6f), Size = new(.16f, .3f), Colors = Colors("E8DCC800 E8DCC8F0 D8C8B0C0 D8C8B000") }, new(0, .95f, 0))],
        ["busy_water"] = [new(drop with { Count = 14, Loops = true, Duration = 1.8f, Life = new(.8f, 1), Area = new(.25f, 0, .25f), Way = new(.4f, 1, -.4f), Spread = 30, Speed = new(1.9f, 2.5f), Gravity = new(0, -5.4f, 0), Size = new(.17f, .27f) }, new(.1f, .5f, -.1f))],
        ["busy_milk"] = Tossed("drop", "FFFFFF FFF0D0"),
        ["busy_wool"] = Tossed("puff", "FF8FB0 7CC0FF FFD860", .3f, .42f),
        ["busy_juice"] = Tossed("drop", "FFA030 FF5A6E 8CD850"),
        ["busy_wax"] = Tossed("drop", "FFE060 C090FF"),
        ["busy_sugar"] = Tossed("clod", "FF86BC FFFFFF 80E0D8", .2f, .3f),
        ["busy_paint"] = Tossed("drop", "FF5A4A 4AA8FF FFD23C"),
        ["busy_straw"] = Tossed("straw", "FFFFFF", .4f, .6f),
        ["busy_cloth"] = Tossed("paper", "FFFFFF FF7A62", .28f, .4f),
        ["busy_paper"] = Tossed("paper", "FFFFFF", .38f, .52f),
        ["busy_leaves"] = [new(leaf with { Count = 9, Loops = true, Duration = 2, Life = new(1.5f, 2.1f), Speed = new(.2f, .6f), Gravity = new(0, -.8f, 0), Area = new(.8f, .3f, .8f), Size = new(.17f, .26f) }, default)],
        ["busy_ideas"] = [new(spark with { Count = 14, Duration = 2.4f, Loops = true, Life = new(1.4f, 2), Area = new(.5f, .1f, .5f), Spread = 20, Speed = new(.6f, .9f), Size = new(.36f, .56f) }, default)],

        // Summer nights
        ["lamplight"] = [
            new(lamplight with { Size = 1.5f, Colors = Colors("FFCF7070") }, new(0, 1.3f, 0)),
            new(lamplight with { Size = 4.6f, Lies = true, Colors = Colors("FFC86058") }, new(0, .05f, 0))],
        ["park_lamplight"] = [
            new(lamplight with { Size = 2.6f, Colors = Colors("FFCF7080") }, new(0, 2.25f, 0)),
            new(lamplight with { Size = 8, Lies = true, Colors = Colors("FFA84080") }, new(0, .2f, 0))],
        ["house_lights"] = [new(lamplight with { Size = 8.5f, Lies = true, Colors = Colors("FF9C3878") }, new(1, .15f, 0)), new(lamplight with { Size = 5, Colors = Colors("FFC06848") }, new(.6f, 1.6f, 0))],
        ["fireflies_1"] = [new(firefly, new(0, .6f, 0))],
        ["fireflies_2"] = [new(firefly with { Count = 20, Area = new(4, 1.2f, 4) }, new(0, .8f, 0))],
        ["fireflies_3"] = [new(firefly with { Colors = Colors("9CFFF0D0 7AF0FFD0") }, new(0, .6f, 0))],
        ["fireflies_4"] = [new(firefly with { Colors = Colors("FFB0F0D0 FF90D8D0") }, new(0, .6f, 0))],
        ["fireflies_location_100x100"] = [new(firefly with { Count = 260, Area = new(100, 2, 100) }, new(0, 1.2f, 0))],
        ["fireflies_location_80x60"] = [new(firefly with { Count = 170, Area = new(80, 2, 60) }, new(0, 1.2f, 0))],
        ["fireflies_location_60x60"] = [new(firefly with { Count = 130, Area = new(60, 2, 60) }, new(0, 1.2f, 0))],
        ["fireflies_location_50x50"] = [new(firefly with { Count = 100, Area = new(50, 2, 50) }, new(0, 1.2f, 0))],

        // Paper for every feast
        ["confettiexplosionrainbow"] = Paper("FF5A5A FFB03C FFE84A 7CE05A 5AB4FF B47CFF", 12),
        ["confettidirectionalrainbow"] = Thrown("FF5A5A FFB03C FFE84A 7CE05A 5AB4FF B47CFF"),
        ["confettidirectionalgreen"] = Thrown("4CC46A 8CE05A D4F08A"),
        ["confettidirectionalmagic"] = Thrown("7A5AF0 5AC8FF F08CFF"),
        ["confettidirectionalhalloween"] = Thrown("FF8C2A 6A3AA8 4A3A58"),
        ["confettidirectionalpurple"] = Thrown("8A4FD0 C89BFF F0D0FF"),
        ["confettidirectionalromantic"] = Thrown("FF5A7C FFA2AE FFE3EC"),
    };

    /// <summary>Those of windows face the player, and count in units of the layout.</summary>
    static readonly Dictionary<string, Layer[]> inWindows = new()
    {
        ["levelup_fx"] = [
            new(spark with { Count = 46, Duration = 1.1f, Life = new(.8f, 1.5f), Area = new(90, 70, 0), Spread = 180, Speed = new(90, 330), Drag = 1.6f, Gravity = new(0, -90, 0), Size = new(18, 44), Glow = 0 }),
            .. new[] { "FFD23C", "FF5A5A", "5AB4FF", "8CE05A" }.Select(colour => new Layer(confetti with { Count = 12, Area = new(60, 20, 0), Spread = 70, Speed = new(260, 560), Drag = 1.3f, Gravity = new(0, -330, 0), Swing = 8, Size = new(10, 18), Colors = Colors($"{colour} {colour} {colour}00") }))],
    };

    /// <summary>
    /// Nothing is built here; each asset carries a function that does it on demand. Effects for
    /// windows and for the world go to different folders. A picture gets its name as "particle_"
    /// and the name in the table, and exactly that must stand in the Picture of an effect, since
    /// nothing compares the two.
    /// </summary>
    public static IEnumerable<Asset> Assets() =>
    [
        .. inWindows.Select(effect => new Asset($"gfx/ui/effects/{effect.Key}/{effect.Key}.fbx", () => File(effect.Key, effect.Value))),
        .. all.Select(effect => new Asset($"gfx/3d_models/effects/{effect.Key}/{effect.Key}.fbx", () => File(effect.Key, effect.Value))),
        .. pictures.Select(picture => new Asset($"gfx/3d_models/effects/particle_{picture.Name}.png", () => Textures.Picture(picture.Paint, 64))),
    ];

    /// <summary>The first layer carries the others, so that they play together.</summary>
    static byte[] File(string name, Layer[] layers)
    {
        // Stays null until the first layer has been made, which is how the loop knows whom to make
        // the carrier.
        ModelPart? first = null;
        foreach (var (effect, at) in layers)
        {
            // The first layer takes the plain name and the others are numbered from 1: leafs_xl,
            // then leafs_xl_1. The place of a child counts from its carrier, so that of the first
            // is taken off: the leaves of leafs_xl stand at 1 and the dust at .2, which puts the
            // dust at -.8.
            var part = new ModelPart(first == null ? name : $"{name}_{first.Children.Count + 1}") { Effect = effect, Position = at - (first?.Position ?? default) };
            if (first == null) first = part;
            else first.Children.Add(part);
        }
        // An effect needs at least one layer. The exclamation mark only quiets the compiler; with
        // an empty list a null would go into Parts.
        return new ModelFile { Parts = { first! } }.ToBytes();
    }

    /// <summary>
    /// One layer for each colour, since a layer's own colours are a course over its life and not a
    /// choice. The count holds per colour: six colours with 12 pieces make 72. Each colour is held
    /// for two steps and then fades by the added 00, so it has to come with six digits.
    /// </summary>
    static Layer[] Paper(string colors, int count) => [.. colors.Split(' ').Select(color => new Layer(confetti with { Count = count, Colors = Colors($"{color} {color} {color}00") }, new(0, .3f, 0)))];

    /// <summary>It leaps up over the roof and falls back.</summary>
    static Layer[] Tossed(string picture, string colors, float smallest = .24f, float largest = .36f)
    {
        // A string without a space still gives one kind, so there is always a layer.
        string[] kinds = colors.Split(' ');
        // One colour alone gets 10 pieces, several get 6 each, so three colours make 18 and the
        // air does not fill up. Thrown straight up at 2.2 to 3.1 against a pull of 4.4, a piece
        // climbs about .55 to 1.1 above the place where it starts and is on its way down when its
        // life ends.
        var one = drop with
        {
            Picture = $"particle_{picture}.png", Count = kinds.Length == 1 ? 10 : 6, Loops = true, Duration = 1.5f, Life = new(.9f, 1.2f), Area = new(.5f, 0, .5f), Spread = 26, Speed = new(2.2f, 3.1f),
            Gravity = new(0, -4.4f, 0), Size = new(smallest, largest),
        };
        // A drop has a top and a bottom and keeps upright. Chips, paper, straw and the like start
        // at any angle and tumble.
        if (picture != "drop") one = one with { Turn = new(0, 360), Spin = new(-200, 200) };
        // The place is given as zero on purpose: a bare effect would be lifted by .4 of its size,
        // but the height for work comes from the anchor that Descriptions writes.
        return [.. kinds.Select(color => new Layer(one with { Colors = Colors($"{color} {color} {color}00") }, default))];
    }

    /// <summary>
    /// The same paper as a jet: the spread shrinks from 45 to 16 and the speed rises from at most
    /// 4.2 to 6. Sixteen pieces per colour make 96 for the rainbow and 48 for a set of three. The
    /// layers are copies, and the start at .3 stays.
    /// </summary>
    static Layer[] Thrown(string colors) => [.. Paper(colors, 16).Select(layer => layer with { Effect = layer.Effect with { Spread = 16, Speed = new(3.5f, 6) } })];

    /// <summary>
    /// A single particle that stands still, swells quickly and fades. The colour must have six
    /// digits, as the alpha is added here: nothing, 90, 60 and nothing again. It plays once unless
    /// the caller sets Loops, as light_1 and fire_light do.
    /// </summary>
    static ParticleEffect Glow(string color, float size) =>
        new() { Count = 1, Life = 1.2f, Speed = 0, Size = size, Sizes = [.2f, 1, .9f, .3f], Colors = Colors($"{color}00 {color}90 {color}60 {color}00"), Glow = .8f };

    /// <summary>Appears quickly and fades.</summary>
    static Color[] Fade(string color, float strength) => [.. new[] { .3f, 1, .7f, 0 }.Select(part => Colors(color)[0].WithAlpha(strength * part))];

    /// <summary>
    /// Colours are parted by single spaces and written without the hash sign; a fourth pair of
    /// digits is the alpha. A word that is no colour throws. Since the tables are static fields,
    /// this already happens at the first use of the class, as a TypeInitializationException, and
    /// not when the one effect is built.
    /// </summary>
    static Color[] Colors(string colors) => [.. colors.Split(' ').Select(text => Color.TryParse("#" + text, out var color) ? color : throw new FormatException($"{text} is no colour."))];

    // ---- The pictures of single particles, painted like everything else: lighter above, darker below ----

    static readonly (string Name, Func<float, float, (Vector3 Color, float Alpha)> Paint)[] pictures =
    [
        ("puff", (x, y) =>
        {
            // Three balls melt into one cloud, because the larger of two inner distances belongs
            // to the union of both shapes. In the middle of the picture the upper ball gives .16,
            // more than the other two, and that point is solid. Both x and y run from 0 to 1, with
            // y growing downwards.
            float body = MathF.Max(Ball(x, y, .38f, .56f, .27f), MathF.Max(Ball(x, y, .62f, .58f, .26f), Ball(x, y, .5f, .38f, .28f)));
            // Almost white, from 1.05 above to .87 below, so that the colours of an effect can
            // tint it. Leaf, blade, straw, chip, heart and butterfly bring colours of their own
            // instead, and their effects leave them white.
            return (Vector3.One * (1.05f - .18f * y), Edge(body, .14f));
        }),
        ("leaf", (x, y) => (Shade(Paint.Leaf, y) * (MathF.Abs(x - y) < .03f ? 1.18f : 1), Edge(.5f - Leaf(x, y), .05f))),
        ("blade", (x, y) => (Shade(Paint.Meadow, y), Edge(.14f * MathF.Sin(MathF.PI * Math.Clamp(y, 0, 1)) - MathF.Abs(x - .5f - .2f * (y - .5f) * (y - .5f)), .03f))),
        ("straw", (x, y) => (Shade(Paint.Straw, y), Edge(.05f - MathF.Abs(x - .5f - .12f * (y - .5f) * (y - .5f)), .03f) * Edge(.46f - MathF.Abs(y - .5f), .03f))),
        ("clod", (x, y) => (Vector3.One * (1.12f - .4f * y), Edge(.42f + .022f * MathF.Sin(MathF.Atan2(y - .5f, x - .5f) * 5) - Away(x, y, .5f, .5f), .05f))),
        ("chip", (x, y) => (Shade(Paint.Plank, y) * (MathF.Sin(x * 26) > .4f ? .93f : 1), Edge(MathF.Min(.42f - MathF.Abs(x - .5f), .17f - .1f * x - MathF.Abs(y - .5f)), .04f))),
        ("star", (x, y) =>
        {
            // Folded on both middle lines, so one quarter gives all four. The product of the roots
            // is 0 on the lines themselves, where the points run out long, and grows quickly
            // beside them: on the diagonal the star already ends about .12 from either line. That
            // makes the sides curve inwards.
            float a = MathF.Abs(x - .5f), b = MathF.Abs(y - .5f), star = .24f - MathF.Sqrt(a) * MathF.Sqrt(b) * 1.5f - (a + b) * .26f;
            // A faint halo of at most .55 lies around the star and is gone at .45 from the middle.
            // The larger of the two values is taken, so the halo never dims the star itself.
            return (Vector3.One, MathF.Max(Edge(star, .1f), .55f * Edge(.3f - Away(x, y, .5f, .5f), .3f)));
        }),
        ("ring", (x, y) => (Vector3.One, Edge(.065f - MathF.Abs(Away(x, y, .5f, .5f) - .41f), .06f))),
        ("drop", (x, y) => (Vector3.One * (1.05f - .25f * y), Edge(y < .55f ? .3f * MathF.Pow(Math.Clamp((y - .05f) / .5f, 0, 1), .8f) - MathF.Abs(x - .5f) : .32f - Away(x, y, .5f, .6f), .05f))),
        ("streak", (x, y) => (Vector3.One, Edge(.035f - MathF.Abs(x - .5f), .03f) * MathF.Sin(MathF.PI * y))),
        ("heart", (x, y) =>
        {
            // The distance from the middle line, so both halves of the heart come out of one
            // calculation.
            float a = MathF.Abs(x - .5f);
            // One ball becomes two lobes, at x .335 and .665, and a square on its corner makes the
            // point, which ends at y .86. The measure of the square grows faster than a true
            // distance, by the root of 2; times .7 it fits that of the ball, so the edge is
            // equally soft all around.
            float inside = MathF.Max(Ball(a, y, .165f, .36f, .2f), (.385f - a - MathF.Abs(y - .475f)) * .7f);
            // The gleam asks for x and not for a, so it sits only on the left lobe.
            return (Shade(Paint.Comb, y) * (Away(x, y, .36f, .34f) < .07f ? 1.5f : 1), Edge(inside, .04f));
        }),
        ("paper", (x, y) => (Vector3.One * (1.05f - .2f * y), Edge(MathF.Min(.36f - MathF.Abs(x - .5f), .24f - MathF.Abs(y - .5f)), .04f))),
        ("butterfly", (x, y) =>
        {
            // Two circles make the wings of one side, the upper one larger, and the fold gives the
            // other side. The body is a narrow strip from y .22 to .82; the smaller of its two
            // distances counts, because a point has to be inside in both directions.
            float a = MathF.Abs(x - .5f), wings = MathF.Max(.24f - Away(a, y, .25f, .36f), .17f - Away(a, y, .19f, .68f)), body = MathF.Min(.045f - a, .3f - MathF.Abs(y - .52f));
            // The body covers the wings and is drawn .01 beyond its outline. On the wings whatever
            // lies less than .06 inside is rim and the rest is Petal, so the centre of the upper
            // wing, .24 inside, has the inner colour.
            return (body > -.01f ? Paint.Ink.Low : Shade(wings < .06f ? Paint.Cornflower : Paint.Petal, y), Edge(MathF.Max(wings, body), .04f));
        }),
    ];

    /// <summary>
    /// At the top it is the light tone of the paint, at the bottom four fifths of the way to the
    /// dark one, so even the lowest edge is not quite dark.
    /// </summary>
    static Vector3 Shade(Paint paint, float y) => Vector3.Lerp(paint.High, paint.Low, y * .8f);
    /// <summary>
    /// The plain distance between two points, in parts of the picture's width.
    /// </summary>
    static float Away(float x, float y, float toX, float toY) => new Vector2(x - toX, y - toY).Length();
    /// <summary>
    /// Positive inside, 0 on the outline and negative outside. The shapes above follow the same
    /// sign, which is why MathF.Max joins them, MathF.Min keeps what they have in common, and Edge
    /// can take the result.
    /// </summary>
    static float Ball(float x, float y, float atX, float atY, float radius) => radius - Away(x, y, atX, atY);

    /// <summary>1 inside a shape, 0 outside, and soft between.</summary>
    static float Edge(float inside, float soft)
    {
        // The outline lies in the middle of the soft band. With a softness of .1, a point .05
        // outside gives 0, one on the line .5, and one .05 inside 1. Softness must be greater than
        // 0, as it divides.
        float way = Math.Clamp(inside / soft + .5f, 0, 1);
        // Bends the straight ramp so that it starts and ends gently: .25 becomes about .16, .75
        // about .84, and .5 stays. Without it the band would show a crease at both of its borders.
        return way * way * (3 - 2 * way);
    }

    /// <summary>Half the distance over two circles that meet along the diagonal.</summary>
    static float Leaf(float x, float y) => MathF.Max(Away(x, y, .05f, .95f), Away(x, y, .95f, .05f)) - .32f;
}
