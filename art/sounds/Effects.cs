/*
 * Keeps a table of short sounds, each with a length, a loudness and a lambda that plays tones and
 * noises onto a tape. Assets and Tapes hand this table out together with the longer loops, and an
 * entry is rendered when its function is called. A table entry goes through Render, which makes
 * the tape, lets the lambda play and then finishes each sound in the same way; the loops make and
 * finish their own tapes. The helpers below add to the tape they are given, with times in seconds
 * from its start.
 */
namespace larkmoor.art.sounds;

/// <summary>
/// The sounds of buttons, windows and work. What has a pitch takes it from G, A, B, D and E, so that it fits into the music whenever it
/// comes; whatever is heard a hundred times a day is short, low and quiet.
/// </summary>
static class Effects
{
    /// <summary>How loud, in LUFS: what one hardly notices, work that goes on and on, what answers a deed, what celebrates.</summary>
    public const float Quiet = -28, Work = -27, Deed = -23, Feast = -20, Far = -29;

    /// <summary>
    /// The numbers count semitones, twelve to the octave: G4 - 12 is the G below, E6 + 12 the E
    /// above. Moving a note by whole octaves keeps it among the five.
    /// </summary>
    const int G4 = 67, A4 = 69, B4 = 71, D5 = 74, E5 = 76, G5 = 79, A5 = 81, B5 = 83, D6 = 86, E6 = 88, G6 = 91;

    /// <summary>
    /// Name becomes the file name in Assets, so two rows of one name would give two assets of one
    /// path. Seconds is the length of the whole tape, ringing out included: window_open strikes its
    /// last note at .03 + 2 * .07 = .17 of .7 seconds. Farmyard.All is read while this array is
    /// built; it takes nothing but constants from here, so the two static classes do not need each
    /// other's finished tables.
    /// </summary>
    static readonly (string Name, float Seconds, float Loudness, Action<Tape> Play)[] all =
    [
        // The interface
        ("button_click", .25f, Quiet, s => { s.Block(0, D5, .6f); s.Marimba(0, G4, .25f); }),
        ("button_over", .12f, Quiet - 7, s => s.Block(0, G5, .3f)),
        ("generic", .22f, Quiet, s => { s.Glide(0, .09f, 260, 520, .6f); s.Marimba(.02f, G4, .3f); }),
        ("window_open", .7f, Quiet - 4, s => { s.Breath(0, .3f, 700, .12f, .1f, .6f, 0, 1800); Run(s, .03f, .07f, .4f, G4, B4, D5); }),
        ("window_close", .6f, Quiet, s => { s.Breath(0, .25f, 1600, .1f, .05f, .6f, 0, 600); Run(s, .02f, .07f, .35f, D5, G4); }),
        ("window_top_open", 1, Quiet - 5, s => { s.Breath(0, .35f, 600, .1f, .15f, .6f, 0, 1500); Run(s, .04f, .06f, .4f, G4, D5, G5); }),
        ("window_shop_open", 1.6f, Quiet, s => { s.Bell(0, E6, .3f, -.2f); s.Bell(.16f, B5, .35f, .2f); s.Breath(0, .2f, 500, .08f, .05f); }),
        ("window_category", .3f, Quiet, s => { Paper(s, 0, .12f, .2f); s.Marimba(.01f, A4, .5f); }),
        ("window_page", .45f, Quiet, s => { Paper(s, 0, .3f, .4f); Paper(s, .14f, .12f, .25f); }),
        ("radio_click_on", .2f, Quiet, s => { s.Glide(0, .03f, 900, 300, .5f); s.Breath(0, .02f, 2600, .3f); s.Glide(.05f, .05f, 320, 180, .4f); }),
        ("radio_click_off", .2f, Quiet, s => { s.Glide(0, .05f, 320, 160, .5f); s.Breath(.04f, .02f, 2000, .25f); }),

        // Joy
        ("level_up", 4, Feast, s =>
        {
            // The parts are tied together by their times alone: these notes fall at 0, .11, .22
            // and .33, the strings enter at .45, guitar and bass at .5. A slower run would push
            // into the chord.
            Run(s, 0, .11f, .5f, G4, B4, D5, G5);
            foreach (int note in new[] { G4 - 12, G4, B4, D5, G5 }) { s.Guitar(.5f, note, .4f, 0, .6f); s.Strings(.45f, note, 1.4f, .25f); }
            // Nine turns for nine notes; a tenth would read past the array and fail, and only when
            // the sound is rendered. The starts go from .55 to 1.11.
            for (int i = 0; i < 9; i++) s.MusicBox(.55f + i * .07f, new[] { G5, A5, B5, D6, E6, G6, E6 + 12, G6 + 12, B5 + 24 }[i], .2f, i * .2f - .8f);
            // The bell doubles the last note of the song, which falls at .75 + 3 * .17 = 1.26.
            // Whoever changes start or step must move the bell too.
            s.LandingSong(.75f, .17f, .5f); s.Bell(1.26f, B5, .2f); s.Bass(.5f, G4 - 24, 1.2f, .5f);
        }),
        ("landing_song", 3.4f, Deed, s => { s.LandingSong(.05f, .34f, .45f); s.Flute(1.07f, B5, 1.5f, .16f, .2f); s.Strings(.9f, G4, 1.2f, .12f, -.3f); s.Strings(.9f, D5, 1.2f, .1f, .3f); }),
        ("landing_song_unfinished", 2, Deed - 3, s => { foreach (var (i, low) in new[] { 0, .34f, .68f }.Index()) { s.Marimba(low, D5, .45f - i * .04f); s.Bass(low, D5 - 36, .2f, .3f); } }),
        ("some_task_start", 1.1f, Deed, s => { Paper(s, 0, .25f, .25f); Run(s, .18f, .13f, .45f, D5, E5, G5); }),
        ("some_task_completed", 2.2f, Feast - 2, s => { Run(s, 0, .1f, .5f, D5, G5, B5); s.Bell(.3f, D6, .3f); Chord(s, .3f, .35f, G4, B4, D5); }),
        ("something_improve", 1.9f, Deed, s => { Knock(s, 0, .5f); Knock(s, .17f, .6f); Knock(s, .34f, .7f); Run(s, .5f, .06f, .35f, G5, A5, B5, D6, G6); }),
        ("shipment_order_executed", 1.8f, Deed, s => { Run(s, 0, .12f, .5f, G4, D5, E5); s.Bell(.36f, G5, .3f); Coins(s, .4f, 4, .2f); }),
        ("task_done", 1.3f, Deed, s => { Run(s, 0, .09f, .45f, G4, B4, E5); s.MusicBox(.27f, G5, .3f); }),
        ("doubles_pair_remove", .5f, Quiet, s => { s.Glide(0, .08f, 320, 700, .4f); s.Kalimba(.05f, B5, .35f); s.Kalimba(.11f, E6, .3f); }),
        ("bubbles_pop_few", .3f, Quiet, s => Pops(s, 0, 2)),
        ("bubbles_pop_many", .9f, Deed - 2, s => { Pops(s, 0, 11); s.Kalimba(.3f, D6, .25f); s.Kalimba(.38f, G6, .25f); }),
        ("bubbles_figure", 1.5f, Deed, s => { Pops(s, 0, 6); Run(s, .12f, .07f, .4f, G4, B4, D5, G5); s.Bell(.4f, D6, .3f); }),
        ("firework_confetti", 1.4f, Deed, s => Firework(s, 1)),
        ("firework_confetti2", 1.4f, Deed, s => Firework(s, 1.25f)),
        ("accel_bucks", 1.3f, Deed, s => { s.Breath(0, .5f, 900, .1f, .3f, .7f, 0, 4200); for (int i = 0; i < 7; i++) s.MusicBox(.05f + i * .045f, new[] { G5, A5, B5, D6, E6, G6, B5 + 12 }[i], .3f, i * .2f - .6f); }),
        ("accel_seed", 1.1f, Deed, s => { for (int i = 0; i < 6; i++) s.Glide(i * .055f, .07f, 300 + i * 70, 520 + i * 130, .4f, .006f, i * .2f - .5f); Run(s, .36f, .06f, .35f, B4, E5, G5); }),
        ("fog_lifts", 4.2f, Deed, s =>
        {
            // The two breaths overlap, from 0 to 2.6 and from .3 to 3.1, so that the air does not
            // stop when the first one ends.
            s.Breath(0, 2.6f, 420, .12f, 1.1f, .6f, -.4f, 2400);
            s.Breath(.3f, 2.8f, 700, .08f, 1.2f, .6f, .5f, 3200);
            // G, D and B, spread wide and held beneath the music box, whose notes come from the
            // same chord but for one E.
            foreach (int note in new[] { G4 - 12, D5 - 12, B4 }) s.Strings(.3f, note, 2.2f, .14f);
            // Six notes from .55 to .55 + 5 * .24 = 1.75; the bell at 2.1 comes after the last of
            // them.
            for (int i = 0; i < 6; i++) s.MusicBox(.55f + i * .24f, new[] { G5, B5, D6, G6, E6, B5 + 12 }[i], .26f, i * .3f - .75f);
            s.Bell(2.1f, G6, .12f);
        }),

        // Money and gifts
        ("gold_drop", .6f, Deed, s => Coins(s, 0, 2, .5f)),
        ("coins_trade_post_collect", 1.1f, Deed, s => Coins(s, 0, 9, .4f)),
        ("something_sell", 1.2f, Deed, s => { Knock(s, 0, .3f); s.Bell(.07f, B5, .35f); s.Bell(.09f, G6, .15f); Coins(s, .13f, 4, .25f); }),
        ("chest_open", 1.8f, Deed, s => { for (int i = 0; i < 9; i++) s.Glide(i * .035f, .04f, 210 + i * 14, 170 + i * 12, .35f, .004f, 0, .6f); Knock(s, .36f, .5f); Run(s, .42f, .055f, .3f, D5, G5, B5, D6, G6); }),

        // Work in the field
        ("harvest", .6f, Deed - 1, s => { Leaves(s, 0, .12f, .1f); s.Glide(0, .09f, 250, 640, .45f); s.Marimba(.05f, G5, .5f); s.Kalimba(.05f, G5, .25f); }),
        ("object_seed", .7f, Deed - 3, s => { for (int i = 0; i < 16; i++) s.Breath(i * .026f + .011f * (i * 7 % 5), .03f, 1500 + i * 331 % 1700, .25f, .002f, 1.5f, i % 5 * .25f - .5f); s.Glide(.1f, .12f, 130, 80, .25f); }),
        ("object_water", 1.3f, Deed - 2, s => Water(s, 0, 1.1f, .3f)),
        ("object_put", .45f, Deed, s => { s.Glide(0, .2f, 170, 62, .9f); s.Breath(.005f, .16f, 420, .3f); Leaves(s, .03f, .15f, .1f); }),
        ("step_1", .18f, Quiet - 6, s => Footfall(s, 1)),
        ("step_2", .18f, Quiet - 6, s => Footfall(s, .88f)),
        ("object_dig_1", .6f, Work, s => Dig(s, 620)),
        ("object_dig_2", .6f, Work, s => Dig(s, 520)),
        ("object_hack_1", .5f, Work, s => Chop(s, 1)),
        ("object_hack_2", .5f, Work, s => Chop(s, .86f)),
        ("object_break_1", .9f, Work, s => Crumble(s, 1)),
        ("object_break_2", .9f, Work, s => Crumble(s, .8f)),
        ("object_mow_1", .5f, Work, s => Mow(s, 1)),
        ("object_mow_2", .5f, Work, s => Mow(s, .88f)),
        ("tree_falls", 2.1f, Deed, s =>
        {
            // The square term makes the creaks slow down: the first two are .054 apart, the last
            // two .082. Meanwhile the starting pitch sinks from 240 to 150 and the level grows
            // from .28 to .58. The last one starts at .68.
            for (int i = 0; i < 11; i++) s.Glide(i * .052f + i * i * .0016f, .06f, 240 - i * 9, 130, .28f + i * .03f, .002f, i % 3 * .2f - .2f, .7f); // it creaks
            // The rush begins at .45, while the wood still creaks, and lasts until 1.2, just past
            // the blow at 1.16, so there is no hole before the trunk lands.
            s.Breath(.45f, .75f, 900, .3f, .55f, .6f, .2f, 2600);
            s.Glide(1.16f, .38f, 120, 42, 1);
            Leaves(s, 1.18f, .5f, .4f);
        }),
        ("stone_breaks", 1.2f, Deed - 1, s => { s.Glide(0, .12f, 900, 240, .5f, .001f, 0, .5f); Crumble(s, .72f); s.Glide(.5f, .3f, 110, 45, .6f); }),
        ("wood_clack", .35f, Deed, s => { s.Block(0, 66, .9f); s.Block(.07f, 59, .5f); s.Glide(0, .07f, 420, 190, .5f, .001f); }),
        ("gun_shot", .9f, Deed, s => { s.Breath(0, .12f, 1900, .5f, .001f, .5f); s.Glide(0, .22f, 240, 60, .9f, .001f); s.Breath(.02f, .8f, 520, .2f, .01f, .5f, .2f, 240); }),
        ("whistled_tune", 1.9f, Quiet, s => { s.Glide(0, .3f, 1120, 1175, .4f, .05f); s.Glide(.34f, .2f, 1290, 1319, .4f, .04f); s.Glide(.58f, .28f, 1540, 1568, .45f, .05f); s.Glide(.92f, .8f, 1340, 1175, .4f, .06f); }),
        ("whistle", .8f, Deed, s => { s.Glide(0, .28f, 1150, 1750, .5f, .03f); s.Glide(.3f, .4f, 1500, 2100, .5f, .04f); }),

        // Workshops, while somebody is at work in them
        ("work_mill", 1.5f, Work - 4, s => { s.Breath(0, 1.4f, 190, .4f, .5f, .7f); for (int i = 0; i < 9; i++) s.Breath(i * .15f, .12f, 420 + i % 3 * 70, .14f, .04f); Creak(s, .5f, 190, .12f); }),
        ("work_dough", .8f, Work - 4, s => { foreach (float time in new[] { 0, .34f }) { s.Glide(time, .14f, 170, 80, .7f); s.Breath(time, .1f, 620, .14f, .01f); } }),
        ("work_churn", .9f, Work - 4, s => { s.Glide(0, .1f, 190, 110, .4f); Water(s, .05f, .5f, .12f); s.Block(.55f, 52, .25f); }),
        ("work_pot", 1.2f, Work - 4, s => { for (int i = 0; i < 9; i++) s.Glide(i * .12f + i * 7 % 4 * .02f, .06f, 170 + i * 53 % 120, 330 + i * 71 % 160, .35f, .008f, i % 4 * .3f - .4f); }),
        ("work_loom", .8f, Work - 4, s => { s.Breath(0, .2f, 1200, .08f, .1f, .8f, -.4f, 1900); s.Block(.22f, 57, .6f); s.Block(.3f, 54, .4f); s.Block(.55f, 57, .35f); }),
        ("work_press", 1.4f, Work - 4, s => { Creak(s, 0, 150, .3f); Water(s, .55f, .7f, .14f); }),
        ("work_wax", .9f, Work - 4, s => { s.Glide(0, .09f, 260, 640, .4f, .01f); s.Glide(.4f, .07f, 420, 880, .2f, .01f, .4f); s.Glide(.55f, .07f, 480, 930, .12f, .01f, .5f); }),
        ("work_crank", 1, Work - 4, s => { for (int i = 0; i < 8; i++) s.Block(i * .105f, 74 + i % 2 * 2, .3f); s.MusicBox(.84f, D6, .18f); }),
        ("work_hammer", .9f, Work - 4, s => { foreach (var (time, level) in new[] { (0, .5f), (.2f, .4f), (.4f, .55f) }) { s.Block(time, 71, level); s.Glide(time, .04f, 600, 330, level * .5f, .001f); } }),
        ("work_straw", .9f, Work - 4, s => { Leaves(s, 0, .35f, .3f); Leaves(s, .4f, .4f, .2f); }),
        ("work_sail", 1.2f, Work - 4, s => { foreach (float time in new[] { 0, .3f, .75f }) { s.Glide(time, .1f, 130, 80, .5f, .01f); s.Breath(time, .25f, 800, .2f, .03f, .6f, 0, 420); } }),
        ("work_pencil", 1, Work - 6, s => { for (int i = 0; i < 6; i++) s.Breath(i * .14f, .11f, 2500 + i % 2 * 600, .2f, .04f, 1.5f, i * .1f - .3f, 3300); }),
        ("work_saw", 1.3f, Work - 4, s => { for (int i = 0; i < 4; i++) s.Breath(i * .3f, .27f, i % 2 == 0 ? 950 : 1250, .3f, .09f, 1.3f, 0, i % 2 == 0 ? 1400 : 800); }),

        // Who lives with us
        .. Farmyard.All,
        ("voice_dog", .75f, Deed, s => { Voice(s, 0, .15f, 300, 170, .6f, 800, 420, .35f); Voice(s, .27f, .19f, 320, 160, .7f, 900, 400, .35f); }),
        ("voice_small_dog", .7f, Deed, s => { for (int i = 0; i < 3; i++) Voice(s, i * .17f, .09f, 560 - i * 20, 400, .5f, 1300, 800, .25f); }),
        ("voice_fox", .9f, Deed, s => { Voice(s, 0, .1f, 620, 940, .4f, 1500, 2200, .1f); Voice(s, .17f, .1f, 660, 980, .45f, 1500, 2300, .1f); Voice(s, .38f, .26f, 900, 520, .4f, 2300, 1100, .2f); }),
        ("voice_raccoon", 1, Deed, s => { for (int i = 0; i < 9; i++) Voice(s, i * .07f + i % 3 * .012f, .055f, 430 + i * 41 % 130, 520 + i * 67 % 190, .35f, 1100, 1500, .3f, i * .08f - .3f); }),
        ("voice_cat", .95f, Deed, s => { Voice(s, 0, .22f, 470, 690, .4f, 700, 1900, 0); Voice(s, .2f, .42f, 690, 440, .45f, 1900, 650, 0); }),
        ("voice_purr", 1.8f, Deed - 3, s => { for (int i = 0; i < 40; i++) s.Breath(i * .041f, .04f, i / 18 % 2 == 0 ? 190 : 250, .5f * MathF.Min(1, MathF.Min(i, 40 - i) / 6f), .01f, 1.2f); }),
        ("voice_rabbit", .8f, Deed, s => { for (int i = 0; i < 2; i++) s.Glide(i * .13f, .09f, 150, 70, .7f); for (int i = 0; i < 4; i++) s.Breath(.34f + i * .08f, .05f, 2100 + i % 2 * 500, .13f, .012f, 1.6f); }),
        ("voice_hedgehog", .95f, Deed, s => { for (int i = 0; i < 7; i++) { s.Breath(i * .11f, .08f, 900 + i * 331 % 700, .35f, .03f, 1.4f, 0, 1700); Voice(s, i * .11f + .02f, .05f, 210 + i % 3 * 30, 260, .12f, 700, 900, .4f); } }),
        ("voice_tortoise", 1.5f, Deed, s => { for (int i = 0; i < 3; i++) Leaves(s, i * .42f, .2f, .4f); Voice(s, 1.1f, .3f, 120, 95, .2f, 420, 300, .1f); }),
        ("voice_goose", .9f, Deed, s => { Voice(s, 0, .2f, 330, 300, .5f, 1250, 950, .5f); Voice(s, .27f, .3f, 420, 330, .6f, 1500, 900, .5f); }),

        // On the road and at sea
        ("car_go", 2, Deed, s => Motor(s, 0, 1.8f, 17, 34)),
        ("car_stop", 1.4f, Deed, s => { Motor(s, 0, 1, 30, 12); s.Breath(.7f, .35f, 2300, .06f, .15f, 3, 0, 1700); }),
        ("car_honk", .75f, Deed, s => { foreach (float pitch in new[] { 311f, 392 }) { Horn(s, 0, .16f, pitch, .3f); Horn(s, .26f, .3f, pitch, .3f); } }),
        ("ship_come", 3.6f, Deed, s => { Horn(s, .1f, 1.3f, 98, .6f); Horn(s, .1f, 1.3f, 147, .35f); Waves(s, 3.4f, .12f); }),
        ("lantern_ship_call", 5.2f, Quiet, s => Afar(s, far => { for (int i = 0; i < 3; i++) { far.Bell(i * .95f, G4 - 12, .5f); far.Bell(i * .95f + .02f, D5, .16f); } })),
        ("belmare_ship_call", 4.2f, Quiet, s => Afar(s, far => { Horn(far, 0, .16f, 294, .4f); Horn(far, .24f, .16f, 294, .4f); Horn(far, .48f, .3f, 392, .4f); Horn(far, .9f, .9f, 494, .4f); })),
        ("skerry_ship_call", 4.8f, Quiet, s => Afar(s, far => { Horn(far, .1f, .5f, 147, .4f); Horn(far, .75f, 1.6f, 196, .5f); foreach (float time in new[] { 2.2f, 2.5f, 2.75f }) far.Glide(time, .22f, 1250, 820, .07f, .03f, .5f, .3f); })),
        ("shipment_pirates_shot", 1.7f, Deed, s => { s.Glide(0, .7f, 150, 38, 1); s.Breath(0, .9f, 260, .7f, .01f, .6f, 0, 120); s.Breath(.03f, .3f, 1100, .15f); }),
    ];

    /// <summary>
    /// Making the list renders nothing: each asset gets a function, and the tape is played and
    /// encoded when that is called. The short sounds become mono files, so their places from side
    /// to side are not kept apart there; the loops stay stereo.
    /// </summary>
    public static IEnumerable<Asset> Assets() =>
    [
        .. all.Select(sound => new Asset($"kelvarn/sounds/{sound.Name}.mp3", () => Render(sound.Seconds, sound.Loudness, sound.Play).File(stereo: false))),
        .. Loops().Select(loop => new Asset($"kelvarn/sounds/{loop.Name}.mp3", () => loop.Play().File(stereo: true))),
    ];

    /// <summary>
    /// The same sounds in the same order as Assets, but as tapes and not as files. A short sound is
    /// played afresh at each call, since Render makes a new tape.
    /// </summary>
    public static IEnumerable<(string Name, Func<Tape> Play)> Tapes() => [.. all.Select(sound => (sound.Name, (Func<Tape>)(() => Render(sound.Seconds, sound.Loudness, sound.Play)))), .. Loops()];

    /// <summary>
    /// These do not go through Render: each function brings its own length, filter and loudness,
    /// and a loop must not get the fade that Render puts at the end.
    /// </summary>
    static (string Name, Func<Tape> Play)[] Loops() => [("game_ambient1", Morning), ("game_ambient2", Brook), ("radio_loop", Radio), .. Places.All];

    static Tape Render(float seconds, float loudness, Action<Tape> play)
    {
        // A new tape for each call, so nothing is left over from an earlier rendering.
        var tape = new Tape(seconds);
        play(tape);
        // Loudness comes last, because filter, room and fade change the level and would spoil a
        // value set before them. The fade takes a quarter of a second, or a third of a sound
        // shorter than .75: button_over with its .12 seconds fades for .04.
        return tape.Between(55, 9000).Room(.12f, .5f).Fade(MathF.Min(.25f, seconds / 3)).Loud(loudness);
    }

    /// <summary>Quick notes one after the other, wood first and glass on top.</summary>
    static void Run(Tape s, float time, float step, float level, params int[] notes)
    {
        // The step goes from start to start and not from end to start. With G4, B4, D5, a time of
        // .03 and a step of .07 the notes fall at .03, .1 and .17. Without notes nothing is
        // played.
        for (int i = 0; i < notes.Length; i++)
        {
            // Both instruments strike the same note at the same moment, so they are heard as one;
            // the glass has half the level.
            s.Marimba(time + i * step, notes[i], level);
            s.Kalimba(time + i * step, notes[i], level * .5f);
        }
    }

    /// <summary>How the song begins that the stones know: three short, one long.</summary>
    static void LandingSong(this Tape s, float time, float step, float level)
    {
        // All four starts are one step apart; the last note is long because nothing follows it.
        // Callers lay other instruments on it by reckoning time + 3 * step: landing_song has .05 +
        // 3 * .34 = 1.07, and there its flute begins.
        foreach (var (i, note) in new[] { D5, D5, D5, B5 }.Index())
        {
            s.Marimba(time + i * step, note, level);
            // The wood is equally loud throughout. The glass more than doubles on the fourth note,
            // .9 against .4, and so marks the goal of the tune.
            s.Kalimba(time + i * step, note, level * (i == 3 ? .9f : .4f));
        }
    }

    static void Chord(Tape s, float time, float level, params int[] notes)
    {
        // Each string comes .02 after the one before, as a hand strokes them. Three notes lie at
        // -.3, 0 and .3; each further one would go .3 further to the same side.
        for (int i = 0; i < notes.Length; i++) s.Guitar(time + i * .02f, notes[i], level, i * .3f - .3f, .5f);
    }

    /// <summary>A boot on grass. Nobody should notice it, only miss it.</summary>
    static void Footfall(Tape s, float pitch)
    {
        // The thump falls by an octave, from 170 to 85, and pitch moves both ends alike. So step_2
        // with .88 goes from about 150 to 75: the other foot, but the same boot.
        s.Glide(0, .06f, 170 * pitch, 85 * pitch, .5f, .004f);
        // The grass answers .006 after the heel and lasts longer than it, .09 against .06.
        s.Breath(.006f, .09f, 950 * pitch, .2f, .012f);
    }

    /// <summary>Soap bubbles, the next always a little higher.</summary>
    static void Pops(Tape s, float time, int count)
    {
        // Start and end both climb, but the end climbs faster, so the later bubbles rise further:
        // the first goes from 420 to 980, the eleventh from 970 to 1880. The places go round
        // through -.3, 0 and .3.
        for (int i = 0; i < count; i++) s.Glide(time + i * .045f, .05f, 420 + i * 55, 980 + i * 90, .4f, .002f, i % 3 * .3f - .3f);
    }

    /// <summary>
    /// Scatters coins without a random generator, so the same count gives the same coins each time.
    /// </summary>
    static void Coins(Tape s, float time, int count, float level)
    {
        // The remainders are reckoned in whole numbers before the fraction is applied. i * 5 % 3
        // gives 0, 2, 1, so the gaps are .079, .043, .043 and over again: uneven, yet never out of
        // order. The pitches repeat after nine coins. The level drops by a twentieth per coin and
        // would reach zero at the twenty-first; the longest row here has nine and ends at .6 of
        // its level.
        for (int i = 0; i < count; i++) s.Coin(time + i * .055f + i * 5 % 3 * .012f, B5 + new[] { 0, 5, 3, 8, 1, 7, 4, 10, 6 }[i % 9] + 5, level * (1 - .05f * i), i * 7 % 5 * .2f - .4f);
    }

    /// <summary>
    /// Two strokes make one rustle. Their times and levels are shares of length and level, so a
    /// short tick and a turning page keep the same shape.
    /// </summary>
    static void Paper(Tape s, float time, float length, float level)
    {
        s.Breath(time, length, 1900, level * .4f, length * .4f, .6f, 0, 3600);
        // The second stroke lies inside the first: of .3 seconds it takes those from .09 to .24.
        s.Breath(time + length * .3f, length * .5f, 900, level * .3f, length * .1f);
    }

    static void Leaves(Tape s, float time, float length, float level)
    {
        // Six strokes start a seventh of the length apart and last a third of it, so they overlap;
        // the last ends about a twentieth after length. The remainder scatters the frequencies,
        // 1600, 2157, 2714, 3271, 1928, 2485, so that no scale is heard.
        for (int i = 0; i < 6; i++) s.Breath(time + i * length / 7, length / 3, 1600 + i * 557 % 1900, level * (.5f + i % 3 * .2f), .012f, 1, i * .3f - .7f);
    }

    /// <summary>A soft thump, then paper that rains down.</summary>
    static void Firework(Tape s, float pitch)
    {
        // Pitch raises the start of the thump, but it ends at 70 either way, so the higher
        // firework falls further.
        s.Glide(0, .25f, 210 * pitch, 70, .8f);
        s.Breath(.01f, .25f, 700 * pitch, .3f);
        // Each scrap is weaker than the one before: the factor goes from 1 to 1 - 21 * .035 =
        // .265. It would turn negative from the thirtieth on, so mind it when raising the count. i
        // * 5 % 9 throws them from side to side, from -.9 to .86.
        for (int i = 0; i < 22; i++) s.Breath(.14f + i * .042f, .05f, (1500 + i * 389 % 2100) * pitch, .16f * (1 - i * .035f), .004f, 1.6f, i * 5 % 9 * .22f - .9f);
        // Pitch is left out here on purpose of the scale: these are note numbers and not
        // frequencies, and both fireworks play the same five notes.
        for (int i = 0; i < 5; i++) s.MusicBox(.2f + i * .09f, new[] { B5, E6, G5, D6, G6 }[i], .12f, i * .4f - .8f);
    }

    /// <summary>
    /// Wood, thump and a short hiss strike at one moment. All three follow level, so the knocks of
    /// something_improve, at .5, .6 and .7, grow without changing their colour.
    /// </summary>
    static void Knock(Tape s, float time, float level)
    {
        s.Block(time, 64, level);
        s.Glide(time, .06f, 320, 170, level * .6f);
        s.Breath(time, .03f, 1500, level * .2f);
    }

    static void Dig(Tape s, float frequency)
    {
        // The blade goes in at three times the given frequency, well above the earth that follows,
        // so the two can be told apart.
        s.Breath(0, .18f, frequency * 3, .25f, .03f, .7f, -.1f, frequency * 2);
        s.Glide(.05f, .16f, 150, 70, .5f);
        // The clods start at .2, when the blade's breath has ended at .18, and the last at .392. i
        // * 173 % 400 is added on top of frequency, so they lie from frequency up to less than 400
        // above it. Their level sinks from .22 to .088.
        for (int i = 0; i < 7; i++) s.Breath(.2f + i * .032f, .05f, frequency + i * 173 % 400, .22f * (1 - i * .1f), .004f, 1, i * .25f - .7f);
    }

    static void Chop(Tape s, float pitch)
    {
        s.Glide(0, .1f, 300 * pitch, 130 * pitch, .7f);
        // A block wants a note and not a factor, so the factor is turned into semitones: .86 gives
        // 12 * log2(.86), about -2.6, and the note 56.4. Thus the block sinks as far as the thump
        // beside it. Pitch must be above zero, or the logarithm has no usable value.
        s.Block(0, 59 + 12 * MathF.Log2(pitch), .8f);
        s.Breath(0, .05f, 1800 * pitch, .35f, .001f);
        // Four chips fly off from .07 to .205. Pitch moves only the 1300; the scatter of up to 900
        // stays as wide as it is.
        for (int i = 0; i < 4; i++) s.Breath(.07f + i * .045f, .03f, 1300 * pitch + i * 391 % 900, .13f, .002f, 2, i * .4f - .6f);
    }

    /// <summary>A blade through wet grass, and what it lays down.</summary>
    static void Mow(Tape s, float pitch)
    {
        // Both strokes of the blade end at .3, though the second begins .08 later; the grass
        // starts to fall at .2, before the blade is through.
        s.Breath(0, .3f, 1500 * pitch, .4f, .11f, 1, -.4f, 3600 * pitch);
        s.Breath(.08f, .22f, 3900 * pitch, .12f, .06f, 2.2f, .2f, 2500 * pitch);
        Leaves(s, .2f, .2f, .16f);
    }

    /// <summary>Wood that gives way slowly.</summary>
    static void Creak(Tape s, float time, float pitch, float level)
    {
        // Each piece starts 8 higher but falls to the same end, so the strain grows: at pitch 190
        // the first goes from 190 to 156, the last from 254 to 156. A piece lasts .05 and the next
        // comes after .045, so the creak does not break off between them.
        for (int i = 0; i < 9; i++) s.Glide(time + i * .045f, .05f, pitch + i * 8, pitch * .82f, level, .01f, 0, .7f);
    }

    static void Crumble(Tape s, float pitch)
    {
        // The first blow, with its dust; the rubble begins at .06 while both still sound.
        s.Glide(0, .2f, 190 * pitch, 60, .8f);
        s.Breath(0, .12f, 900 * pitch, .4f, .002f);
        for (int i = 0; i < 14; i++)
        {
            // The remainder makes the stones stumble: the gaps are .068, .029, .029 and over
            // again. Tone and hiss share this time, so each stone is heard as one thing.
            float time = .06f + i * .042f + i * 5 % 3 * .013f;
            // Here the scatter stands inside the brackets, so pitch moves it too and the whole
            // heap sounds larger at .72 than at 1. The level sinks to .35 of its start by the
            // fourteenth stone.
            s.Glide(time, .05f, (420 + i * 167 % 380) * pitch, 170 * pitch, .3f * (1 - i * .05f), .002f, i * 3 % 7 * .25f - .75f);
            s.Breath(time, .04f, (700 + i * 311 % 900) * pitch, .15f, .002f);
        }
    }

    /// <summary>Water is many small drops, each a short tone that rises.</summary>
    static void Water(Tape s, float time, float length, float level)
    {
        // A fixed seed gives the same drops at each rendering. Each drop draws pitch, place and
        // the gap to the next in this order; one more draw in between would change all that
        // follow.
        var random = new Random(5);
        s.Breath(time, length, 900, level * .25f, length * .2f, .7f, 0, 1300);
        // The gap is .008 to .028, so about 60 drops fall in 1.1 seconds. The fixed part also
        // makes sure that the loop moves on when the draw is zero.
        for (float at = 0; at < length; at += .008f + random.NextSingle() * .02f)
        {
            // The power spreads the pitches evenly by ear, from 450 to 2250: half of the drops lie
            // below about 1000. The swell is a half wave that is over at 1 / 1.1 of the length, so
            // drops in the last eleventh are as good as silent.
            float pitch = 450 * MathF.Pow(5, random.NextSingle()), swell = MathF.Sin(MathF.PI * MathF.Min(1, at / length * 1.1f));
            s.Glide(time + at, .035f, pitch, pitch * 1.5f, level * .4f * swell, .004f, random.NextSingle() - .5f);
        }
    }

    /// <summary>
    /// A motor is a row of single strokes, and from and to say how many come in a second. Both must
    /// be above zero, because the gap between strokes is 1 / speed.
    /// </summary>
    static void Motor(Tape s, float time, float length, float from, float to)
    {
        for (float at = 0, i = 0; at < length; i++)
        {
            // The level rises within the first eighth of a second and falls over the last third of
            // one. In car_go, 1.8 seconds long, it is full from .125 to about 1.47; the stroke at
            // 0 is silent.
            float part = at / length, speed = from + (to - from) * part, level = MathF.Min(1, MathF.Min(at * 8, (length - at) * 3));
            s.Glide(time + at, .07f, 105 + speed * 2, 58, .5f * level, .006f, i % 2 * .2f - .1f, .3f);
            s.Breath(time + at, .04f, 330 + speed * 8, .12f * level, .006f);
            // The loop moves on by the speed of this very stroke: at 17 the next comes after .059
            // seconds, and near 34 after about .029.
            at += 1 / speed;
        }
    }

    static void Horn(Tape s, float time, float length, float frequency, float level)
    {
        // Six overtones, each added as a sound of its own, with a level of 1 / i to the power of
        // 1.5: 1, .35, .19, .13, .09, .07.
        for (int i = 1; i <= 6; i++)
        {
            // Phase and sample are declared inside the loop, so each overtone's function keeps its
            // own. Declared outside, the six would push one another's phase forward.
            float pitch = frequency * i, loud = level / (i * MathF.Sqrt(i)), phase = 0;
            int sample = 0;
            s.Add(time, length + .15f, loud, 0, () =>
            {
                phase += pitch / s.Rate;
                // Time is counted by the calls, so the function must be asked once per sample and
                // in order.
                float seconds = ++sample / (float)s.Rate;
                // The tone swells for .05 seconds, stays full until length and dies away in the
                // .15 after it. A horn of .16 is therefore heard for .31, and the second honk at
                // .26 comes in before the first is gone.
                return MathF.Sin(MathF.Tau * phase) * MathF.Min(1, seconds / .05f) * Math.Clamp((length + .15f - seconds) / .15f, 0, 1);
            });
        }
    }

    /// <summary>A throat and a mouth: a tone that glides, with those overtones that the mouth lets out.</summary>
    /// <param name="mouth">The pitch that it favours: low for "o", high for "ee".</param>
    /// <param name="rough">How much the throat rattles, up to 1.</param>
    public static void Voice(this Tape s, float time, float length, float from, float to, float level, float mouth, float mouthAfter, float rough, float place = 0)
    {
        // Phase and sample live on between the calls of the function below, one pair for each
        // voice. Length must be above zero, since part divides by it.
        float phase = 0;
        int sample = 0;
        s.Add(time, length, level, place, () =>
        {
            float part = ++sample / (s.Rate * length), pitch = from + (to - from) * part, favoured = mouth + (mouthAfter - mouth) * part;
            // The phase is added up sample by sample because the pitch moves. Pitch times elapsed
            // time would make the tone glide twice as far as asked.
            phase += pitch / s.Rate;
            float sum = 0;
            for (int tone = 1; tone <= 10; tone++)
            {
                // The distance of an overtone from the favoured pitch, in units of .45 of that
                // pitch. In voice_dog the third tone lies at 900 and the mouth at 800: 100 / 360 =
                // .28, which lets .93 of it through.
                float away = (pitch * tone - favoured) / (favoured * .45f);
                // The part .25 / tone does not depend on the mouth, so the lowest tone stays
                // audible even when the mouth favours something far above it.
                sum += MathF.Sin(MathF.Tau * phase * tone) * (MathF.Exp(-away * away) + .25f / tone);
            }
            // The voice is loudest at .31 of its length, where part to the power of .6 is one
            // half, and then sinks slowly. Max is needed at the end: there the sine comes out a
            // hair below zero, and a negative number to the power of .7 is NaN.
            float breath = MathF.Pow(MathF.Max(MathF.Sin(MathF.PI * MathF.Pow(part, .6f)), 0), .7f);
            // part * length is the time in seconds, so the throat rattles 55 times a second,
            // between full level and 1 - rough. Above 1 the sound would turn over instead of
            // growing quieter.
            return sum * breath * (1 - rough * (.5f + .5f * MathF.Sin(MathF.Tau * 55 * part * length)));
        });
    }

    /// <summary>Over the water and back from the cliffs.</summary>
    static void Afar(Tape s, Action<Tape> play)
    {
        // The same length and rate as the tape it will be laid on. What is to echo must be played
        // on this one, which is why the lambdas use far and not s.
        var near = new Tape(s.Seconds, s.Rate);
        play(near);
        // Played once, laid down four times: as it is, then after .37, .81 and 1.3 seconds, weaker
        // each time.
        foreach (var (time, level) in new[] { (0, 1f), (.37f, .3f), (.81f, .16f), (1.3f, .07f) }) s.Add(near, time, level);
        // The waves go straight onto s, so they get no echo from the cliffs.
        Waves(s, s.Seconds, .05f);
    }

    static void Waves(Tape s, float length, float level)
    {
        // A wave lasts 2 seconds and the next comes after 1.1, so the sea does not fall silent
        // between them. They start at -.6, .5, -.4 and .7, from side to side. With a length of 1
        // or less there are none.
        for (float at = 0; at < length - 1; at += 1.1f) s.Breath(at, 2, 420, level, .9f, .5f, at % 2 - .6f, 700);
    }

    /// <summary>Birds far apart, wind in the leaves, and from behind the trees a brook and its frog. Long enough that nobody waits for the same bird.</summary>
    static Tape Morning()
    {
        const int Length = 96;
        var s = new Tape(Length, Tape.SoftRate) { Loops = true };
        // Wind, birds and brook draw from this one generator, one after the other. With another
        // number of draws for the wind, all the birds would change as well.
        var random = new Random(3);
        // A breath every 2 seconds that lasts 4.2, so at least two of them overlap. The last
        // starts at 94 and reaches beyond the end, into the beginning of the next round.
        for (int i = 0; i < Length; i += 2) s.Breath(i, 4.2f, 380 + random.Next(260), .005f, 2, .5f, random.NextSingle() * 1.4f - .7f, 500);
        // The next bird comes 1.8 to 7 seconds after the start of the last, which makes about
        // twenty on the tape.
        for (float at = 1; at < Length - 1; at += 1.8f + random.NextSingle() * 5.2f)
        {
            // Drawn once for each bird and not for each call, so that it stays where it sits:
            // near, from .7 to 2.3, is multiplied into all its levels.
            float place = random.NextSingle() * 1.8f - .9f, near = .7f + random.NextSingle() * 1.6f, pitch = 2100 + random.Next(1500);
            int kind = random.Next(5), calls = 2 + random.Next(4);
            for (int call = 0; call < calls; call++)
            {
                // Every second call is 12 percent higher. Kind 3 leaves high aside and calls just
                // twice, falling from 780 to 620; its own .12 comes on top of .21, so the second
                // tone starts at .33, after the first has ended at .3.
                float time = at + call * (kind == 0 ? .11f : .21f), high = pitch * (1 + call % 2 * .12f);
                if (kind == 0) s.Glide(time, .08f, high * 1.2f, high * .85f, near * .07f, .012f, place);
                else if (kind == 1) s.Glide(time, .15f, high * .8f, high * 1.15f, near * .06f, .03f, place);
                else if (kind == 2) { s.Glide(time, .07f, high, high * 1.3f, near * .06f, .015f, place); s.Glide(time + .07f, .1f, high * 1.25f, high * .8f, near * .06f, .01f, place); }
                else if (kind == 3 && call < 2) s.Glide(time + call * .12f, .3f, call == 0 ? 780 : 620, call == 0 ? 760 : 600, near * .08f, .05f, place);
                else if (kind == 4) for (int i = 0; i < 3; i++) s.Glide(time + i * .05f, .04f, high * (1.1f - i * .09f), high * (1 - i * .09f), near * .045f, .008f, place);
            }
        }
        for (float at = 0; at < Length; at += .03f + random.NextSingle() * .09f)
        {
            // The swell makes two whole waves over the tape. It ends at .5, where it began, so the
            // brook does not jump when the loop starts again.
            float pitch = 380 * MathF.Pow(3.2f, random.NextSingle()), swell = .5f + .5f * MathF.Sin(MathF.Tau * at / Length * 2);
            s.Glide(at, .05f, pitch, pitch * 1.35f, .012f * random.NextSingle() * swell, .008f, random.NextSingle() * .6f - .9f);
        }
        foreach (float at in new[] { 21f, 22.2f, 23.1f, 58, 59.3f, 84 }) Frog(s, at, -.7f, .035f);
        // No fade, unlike in Render: it would leave a hole at each turn of the loop. The start is
        // looked for last, when filter, room and loudness have settled what is quiet.
        return s.Between(120, 8000).Room(.7f, 1.9f).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>A brook behind the trees, and a frog who lives there.</summary>
    static Tape Brook()
    {
        var s = new Tape(34, Tape.SoftRate) { Loops = true };
        var random = new Random(9);
        // Seventeen breaths, 2 seconds apart, fill the 34 of the tape. A change of its length has
        // to be made here and in the loop below too.
        for (int i = 0; i < 17; i++) s.Breath(i * 2, 4.2f, 520 + random.Next(200), .009f, 2, .5f, random.NextSingle() - .5f, 640);
        // Drops come every .012 to .062 seconds, about twice as dense as in Morning, and reach
        // .035 instead of .012: here the brook is the main thing.
        for (float at = 0; at < 34; at += .012f + random.NextSingle() * .05f)
        {
            float pitch = 380 * MathF.Pow(3.6f, random.NextSingle());
            s.Glide(at, .05f, pitch, pitch * 1.35f, .035f * random.NextSingle(), .008f, random.NextSingle() * 1.2f - .6f);
        }
        foreach (float at in new[] { 6f, 7.1f, 19, 20.2f, 21.3f })
            Frog(s, at, .6f, .05f);
        return s.Between(120, 7000).Room(.5f, 1.2f).Loud(Far).FromItsQuietestMoment();
    }

    static void Frog(Tape s, float time, float place, float level)
    {
        // Seven short tones of .03 with .002 of silence between them: the gaps make the rattle.
        // The whole croak takes .222 seconds.
        for (int i = 0; i < 7; i++) s.Glide(time + i * .032f, .03f, 420 + i * 9, 360, level, .005f, place, .5f);
    }

    /// <summary>An old radio that has found a station far away.</summary>
    static Tape Radio()
    {
        const float Tempo = 116;
        // Eight bars of four beats at this tempo are 32 * 60 / 116, about 16.6 seconds. Chords and
        // song each have to fill exactly these eight bars, or the loop limps.
        var s = new Tape(Band.Seconds(8, Tempo, 4), Tape.SoftRate) { Loops = true };
        var band = new Band(s, Tempo, 4);
        // Figure passes four values and the guitar takes a fifth, hence the lambda. The chords are
        // written again for the bass below; change both together.
        band.Figure((time, note, level, place) => s.Guitar(time, note, level, place, .7f), 0, "G Em7 Am7 D7 G Em7 Am7 D7", "0 3 2 3", .4f, 0, 50);
        band.Bass(0, "G Em7 Am7 D7 G Em7 Am7 D7", .3f, 0, 2);
        band.Song(s.Flute, 0, "B4:1.5 D5:.5 E5:1 D5 B4:2 G4 A4:1.5 C5:.5 E5:1 C5 A4:3 -:1 B4:1.5 D5:.5 G5:1 E5 D5:2 B4 C5:1 A4 B4 F#4 G4:3 -:1", .3f);
        // The hiss of the station: the ninth breath starts at 16, so it covers the rest of the
        // loop.
        for (int i = 0; i < 9; i++) s.Breath(i * 2, 4, 1500, .035f, 2, .5f, 0, 1800);
        // The same band twice makes its edges steeper, and the sound gets as narrow as a small
        // loudspeaker. Loudness follows, since so much has been taken away.
        return s.Between(420, 2600).Between(420, 2600).Loud(Quiet);
    }
}
