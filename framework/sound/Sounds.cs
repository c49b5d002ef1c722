/*
 * Keeps a table of SoundEntity objects by name, so that code reaches a sound through a field and
 * data reaches it through a string. The entries go through add, which builds the entity and files
 * it in one shared dictionary; getByName reads it back, as Speech does when it looks for a
 * speaker's voice. Field initializers run from top to bottom, and then the static constructor
 * files the families that have names but no fields. All this happens once, at the first use of a
 * member, so even a first call of getByName finds the full table.
 */
using System.Collections.Concurrent;

namespace engine.core.sound;

/// <summary>The game's own sounds. Configuration names them too: <see cref="getByName"/>.</summary>
public static class Sounds
{
    /// <summary>
    /// Must stand above the fields that call add: static initializers run in textual order, and an
    /// add before this one would meet null and keep the whole class from initializing. Keys are
    /// compared exactly, so case counts.
    /// </summary>
    private static readonly ConcurrentDictionary<string, SoundEntity> sounds = [];

    /// <summary>Silence.</summary>
    public static readonly SoundEntity none = new(null);

    /// <summary>
    /// The string is the key for getByName and may differ from the field's name: this one is found
    /// as "doubles_main_thema", not as "doublesMainMusic". Changing a string breaks lookups by
    /// name, even where the code still compiles.
    /// </summary>
    public static readonly SoundEntity doublesMainMusic = add("doubles_main_thema");
    public static readonly SoundEntity doublesPlayMode = add("doubles_play_mode");
    public static readonly SoundEntity doublesPlayMode2 = add("doubles_play_mode2");
    public static readonly SoundEntity doublesPlayMode3 = add("doubles_play_mode3");
    public static readonly SoundEntity doublesPairRemove = add("doubles_pair_remove");
    public static readonly SoundEntity bubblesTheme = add("bubbles_theme");
    public static readonly SoundEntity bubblesPopFew = add("bubbles_pop_few");
    public static readonly SoundEntity bubblesPopMany = add("bubbles_pop_many");
    public static readonly SoundEntity bubblesFigure = add("bubbles_figure");
    public static readonly SoundEntity taskDone = add("task_done");
    public static readonly SoundEntity lowMusic = add("low_music");
    public static readonly SoundEntity rsLowMusic = add("rs_main_low_music");
    public static readonly SoundEntity winterMusic = add("winter_theme");
    public static readonly SoundEntity adventureTheme = add("adventure_theme");
    public static readonly SoundEntity foxHillTheme = add("theme_foxhill");
    /// <summary>
    /// The second argument is the volume, 0.7 here instead of the default 1. The manner stays
    /// "same", for which SoundSteps answers pitch 1 and loudness 1.
    /// </summary>
    public static readonly SoundEntity gameAmbient1 = add("game_ambient1", 0.7f);
    public static readonly SoundEntity gameAmbient2 = add("game_ambient2", 0.7f);
    public static readonly SoundEntity islandOrchard = add("island_orchard");
    public static readonly SoundEntity islandShips = add("island_ships");
    public static readonly SoundEntity islandClover = add("island_clover");
    public static readonly SoundEntity ambientReeds = add("ambient_reeds", 0.7f);
    public static readonly SoundEntity ambientBees = add("ambient_bees", 0.7f);
    public static readonly SoundEntity ambientHarbour = add("ambient_harbour", 0.7f);
    public static readonly SoundEntity ambientSnow = add("ambient_snow", 0.7f);
    public static readonly SoundEntity ambientDrips = add("ambient_drips", 0.7f);
    public static readonly SoundEntity ambientNight = add("ambient_night", 0.7f);
    public static readonly SoundEntity ambientSea = add("ambient_sea");
    public static readonly SoundEntity windowOpen = add("window_open");
    public static readonly SoundEntity windowShopOpen = add("window_shop_open");
    public static readonly SoundEntity windowClose = add("window_close");
    public static readonly SoundEntity buttonOver = add("button_over");
    public static readonly SoundEntity buttonClick = add("button_click");
    /// <summary>
    /// Nothing in add clamps the volume, so a value above 1 goes to the entity as it stands.
    /// </summary>
    public static readonly SoundEntity windowPageScroll = add("window_page", 1.4f);
    public static readonly SoundEntity windowTabClick = add("window_category");
    public static readonly SoundEntity windowTopOpen = add("window_top_open");
    public static readonly SoundEntity levelUpSound = add("level_up");
    public static readonly SoundEntity someTaskStart = add("some_task_start");
    public static readonly SoundEntity someTaskCompleted = add("some_task_completed");
    public static readonly SoundEntity somethingSell = add("something_sell");
    public static readonly SoundEntity speedUpWithPremium = add("accel_bucks");
    public static readonly SoundEntity speedUpWithSeed = add("accel_seed");
    /// <summary>
    /// For "varies" SoundSteps draws a new pitch at each call and leaves the loudness at 1: a
    /// random 0 gives 0.96, 0.5 gives 1, and a number near 1 gives almost 1.04.
    /// </summary>
    public static readonly SoundEntity objectPut = add("object_put", manner: SoundManner.varies);
    public static readonly SoundEntity objectClick = add("generic");
    /// <summary>
    /// Playings less than 0.6 seconds apart climb the scale in SoundSteps: the third is at step 2,
    /// so 4 semitones up, a pitch of about 1.26. From the fourth on each is softer by a factor of
    /// 0.88, but never below 0.5, and after the seventh the scale turns back. A pause of 0.6
    /// seconds or more starts again at step 0.
    /// </summary>
    public static readonly SoundEntity objectHarvest = add("harvest", manner: SoundManner.climbs);
    public static readonly SoundEntity objectHack1 = add("object_hack_1", manner: SoundManner.varies);
    public static readonly SoundEntity objectHack2 = add("object_hack_2", manner: SoundManner.varies);
    public static readonly SoundEntity objectBreak1 = add("object_break_1", manner: SoundManner.varies);
    public static readonly SoundEntity objectBreak2 = add("object_break_2", manner: SoundManner.varies);
    /// <summary>
    /// The numbered sounds are separate entries, and nothing in this class alternates them: which
    /// one is heard is for the caller to choose.
    /// </summary>
    public static readonly SoundEntity step1 = add("step_1", 0.6f, manner: SoundManner.varies);
    public static readonly SoundEntity step2 = add("step_2", 0.6f, manner: SoundManner.varies);
    public static readonly SoundEntity objectDig1 = add("object_dig_1", manner: SoundManner.varies);
    public static readonly SoundEntity objectDig2 = add("object_dig_2", manner: SoundManner.varies);
    public static readonly SoundEntity objectMow1 = add("object_mow_1", manner: SoundManner.varies);
    public static readonly SoundEntity objectMow2 = add("object_mow_2", manner: SoundManner.varies);
    public static readonly SoundEntity treeFalls = add("tree_falls", manner: SoundManner.varies);
    public static readonly SoundEntity stoneBreaks = add("stone_breaks", manner: SoundManner.varies);
    public static readonly SoundEntity objectWater = add("object_water", manner: SoundManner.varies);
    public static readonly SoundEntity objectSeed = add("object_seed", manner: SoundManner.varies);
    public static readonly SoundEntity dropGold = add("gold_drop");
    public static readonly SoundEntity chestOpen = add("chest_open");
    public static readonly SoundEntity coinsTradePostCollect = add("coins_trade_post_collect");
    public static readonly SoundEntity somethingImprove = add("something_improve");
    public static readonly SoundEntity fogLifts = add("fog_lifts");
    public static readonly SoundEntity whistle = add("whistle");
    public static readonly SoundEntity whistledTune = add("whistled_tune", manner: SoundManner.varies);
    public static readonly SoundEntity gunShot = add("gun_shot", manner: SoundManner.varies);
    public static readonly SoundEntity woodClack = add("wood_clack", manner: SoundManner.varies);

    /// <summary>Three short, one long: what the stones sing, and what sailors answer with their lamps.</summary>
    public static readonly SoundEntity landingSong = add("landing_song");
    public static readonly SoundEntity landingSongUnfinished = add("landing_song_unfinished");
    /// <summary>
    /// These voices have fields and keep their pitch. Those of the farm animals share the prefix
    /// "voice_", but are filed by the static constructor, vary, and are reached by name.
    /// </summary>
    public static readonly SoundEntity voiceDog = add("voice_dog");
    public static readonly SoundEntity voiceSmallDog = add("voice_small_dog");
    public static readonly SoundEntity voiceFox = add("voice_fox");
    public static readonly SoundEntity voiceRaccoon = add("voice_raccoon");
    public static readonly SoundEntity voiceCat = add("voice_cat");
    public static readonly SoundEntity voicePurr = add("voice_purr");
    public static readonly SoundEntity voiceRabbit = add("voice_rabbit");
    public static readonly SoundEntity voiceHedgehog = add("voice_hedgehog");
    public static readonly SoundEntity voiceTortoise = add("voice_tortoise");
    public static readonly SoundEntity voiceGoose = add("voice_goose");
    public static readonly SoundEntity carGo = add("car_go", 0.7f);
    public static readonly SoundEntity carStop = add("car_stop", 0.8f);
    public static readonly SoundEntity carHonk = add("car_honk", 0.6f);
    public static readonly SoundEntity shipmentShipArrive = add("ship_come");
    public static readonly SoundEntity shipmentPiratesShot = add("shipment_pirates_shot");
    public static readonly SoundEntity shipmentOrderComplete = add("shipment_order_executed");
    public static readonly SoundEntity travellerClickOff = add("radio_click_off");
    public static readonly SoundEntity travellerClickOn = add("radio_click_on");
    public static readonly SoundEntity travellerLoop = add("radio_loop");
    public static readonly SoundEntity firework_confetti = add("firework_confetti");
    public static readonly SoundEntity firework_confetti2 = add("firework_confetti2");

    /// <summary>
    /// Runs after all the field initializers, even those written below it, so the dictionary is
    /// there. Should a name here repeat one of a field, getByName would give the entity made here,
    /// while the field kept its own.
    /// </summary>
    static Sounds()
    {
        // Two entries for each animal: "cow" gives "voice_cow" and "voice_cow_baby". The results
        // of add can be dropped, because the dictionary holds the entities.
        foreach (string animal in (string[])["chicken", "cow", "pig", "duck", "sheep", "goat"])
        {
            add("voice_" + animal, manner: SoundManner.varies);
            add($"voice_{animal}_baby", manner: SoundManner.varies);
        }
        foreach (string work in (string[])["mill", "dough", "churn", "pot", "loom", "press", "wax", "crank", "hammer", "straw", "sail", "pencil", "saw"])
            add("work_" + work, manner: SoundManner.varies);
        // Speech.voiceOf asks for "speech_" and the speaker's itemName, so a name here has to
        // match that exactly. "woman" and "man" are its fallback by sex: without them, a speaker
        // who has no entry of his own would get null.
        foreach (string who in (string[])["didozo", "hedda", "fenn", "alwin", "archeologist", "vovurazur", "ted", "traveler", "zedud_winter", "woman", "man"])
            add("speech_" + who, manner: SoundManner.varies);
    }

    /// <summary>
    /// Has to stay below foxHillTheme, or the list would take up null. It holds the entity itself,
    /// so a later add of "theme_foxhill" doesn't change what is in it.
    /// </summary>
    public static readonly IReadOnlyList<SoundEntity> defaultPlayList = [foxHillTheme];
    public static readonly IReadOnlyList<SoundEntity> defaultAmbientList = [gameAmbient1, gameAmbient2];

    /// <summary>A later sound of the same name takes its place.</summary>
    public static SoundEntity add(string name, float volume = 1, SoundManner manner = SoundManner.same) => sounds[name] = new SoundEntity(name, volume, manner);

    /// <summary>
    /// Null for a null or unknown name, so callers must be ready for it. Silence can't be had this
    /// way, since "none" doesn't pass through add.
    /// </summary>
    public static SoundEntity? getByName(string? name) => name != null && sounds.TryGetValue(name, out var found) ? found : null;
}
