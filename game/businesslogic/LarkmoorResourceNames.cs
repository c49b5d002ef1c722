/*
 * Names the farm's resources as string constants and appends them to the shared list ALL.
 * Declaring a constant isn't enough to make a name part of that list: init has to pass it on as
 * well. init also appends VIP_EXP and VIP_LEVEL, which aren't declared here but come from the base
 * class. AddRange doesn't look for duplicates, so a second call of init would leave each of these
 * names in ALL twice.
 */
namespace larkmoor.businesslogic;

/// <summary>What this game counts beside the resources of every game.</summary>
public class LarkmoorResourceNames : ResourceNames
{
    /// <summary>
    /// The value identifies a resource, not the name of the constant: a constant can be renamed
    /// freely, while another value means another resource. Constants are copied into the assemblies
    /// that use them, so after a change of value those have to be rebuilt, too.
    /// </summary>
    public const string ENERGY = "energy";
    /// <summary>
    /// The value carries a prefix that the constant lacks, so searching for "wood" as a whole
    /// string finds nothing.
    /// </summary>
    public const string WOOD = "product_wood";
    public const string WATER = "water";
    public const string WARM = "warm";
    /// <summary>
    /// For the mini games the values can't be derived from the constants: here MINI_GAME falls away
    /// and LIVE becomes lives. Take the constant instead of writing the string out.
    /// </summary>
    public const string MINI_GAME_DOUBLE_LIVE = "double_game_lives";
    public const string MINI_GAME_DOUBLE_TIP = "double_game_tips";
    public const string MINI_GAME_DOUBLE_PAUSE = "double_game_pauses";
    /// <summary>
    /// The points keep the prefix mini_game_ in their value, unlike the lives, tips, pauses and
    /// time of the same game. MINI_GAME_BUBBLE_POINTS differs from its neighbours in the same way.
    /// </summary>
    public const string MINI_GAME_DOUBLE_POINTS = "mini_game_double_points";
    public const string MINI_GAME_DOUBLE_TIME = "double_game_time";
    public const string MINI_GAME_BUBBLE_LIVE = "bubble_game_lives";
    public const string MINI_GAME_BUBBLE_RESHUFFLE = "bubble_game_reshuffle";
    public const string MINI_GAME_BUBBLE_UNIVERSAL_BALL = "bubble_game_universal_ball";
    public const string MINI_GAME_BUBBLE_STEP_BACK = "bubble_game_step_back";
    public const string MINI_GAME_BUBBLE_POINTS = "mini_game_bubble_points";
    public const string MINI_GAME_BUBBLE_TIME = "bubble_game_time";
    public const string HIDDEN_DECOR_POINTS = "hidden_decor_points";
    /// <summary>
    /// DOUBLOON and OLD_DOUBLOON are two resources with separate entries in ALL; neither stands for
    /// the other.
    /// </summary>
    public const string DOUBLOON = "doubloon";
    public const string OLD_DOUBLOON = "old_doubloon";
    public const string ESCUDO = "escudo";
    public const string IVORY = "ivory";
    public const string SHIPMENT_TOP_POINTS = "shipment_top_points";
    /// <summary>
    /// The value has no shipment prefix, unlike those of the constants before and after it.
    /// </summary>
    public const string SHIPMENT_PIRATE_LOCKET = "pirate_locket";
    public const string SHIPMENT_LOYALTY_LEVEL_ANY_FACTION = "shipment_loyalty_level_any_faction";
    public const string PEARL = "pearl";
    public const string WILD_ALMOND_FROM_MARTIN = "wild_almond_from_martin";
    public const string CERTIFICATE = "certificate";
    public const string PIASTRES = "piastres";
    public const string OLD_PESO = "old_peso";
    public const string EXPEDITION_COINS = "expedition_coins";
    public const string EXPEDITION_PREPARATION_POINTS = "expedition_preparation_points";
    public const string TRAVELLER_LOYALTY_POINTS = "traveller_loyalty_points";
    public const string HIDDEN_UNIQUE_DECORS = "hidden_unique_decors";
    /// <summary>
    /// Not to be mixed up with SNOWBALL further down, which is an entry of its own.
    /// </summary>
    public const string SNOWBALL_POINTS = "snowball_points";
    public const string FIR_EXP = "fir_exp";
    /// <summary>
    /// Six names around attractiveness begin here and end with ATTRACTIVENESS_BONUS. They are
    /// separate entries in ALL, and nothing in this class adds them up.
    /// </summary>
    public const string ATTRACTIVENESS_EXP = "attractiveness_exp";
    public const string OBJECTS_ATTRACTIVENESS = "objects_attractiveness";
    public const string CREATE_DECOR_ATTRACTIVENESS = "create_decor_attractiveness";
    public const string DECORATING_ATTRACTIVENESS = "decorating_attractiveness";
    public const string SLIDE_ATTRACTIVENESS = "slide_attractiveness";
    public const string ATTRACTIVENESS_BONUS = "attractiveness_bonus";
    public const string FIR_CHEST_OPENED = "fir_chest_opened";
    public const string SANTA_STAFF = "santa_staff";
    public const string CHRISTMAS_KEY = "christmas_key";
    public const string SNOWBALL = "snowball";
    /// <summary>
    /// Plural in the constant, singular in the value.
    /// </summary>
    public const string FIR_CANDIES = "fir_candy";
    /// <summary>
    /// The three gift experience names have click in their value, which the constants leave out.
    /// </summary>
    public const string SMALL_GIFT_EXP = "small_gift_click_exp";
    public const string BIG_GIFT_EXP = "big_gift_click_exp";
    public const string TREMENDOUS_GIFT_EXP = "tremendous_gift_click_exp";
    public const string DOG_EXP = "dog_exp";
    /// <summary>
    /// The box itself, as the value says; SMALL_GIFT_EXP above is a different resource. The same
    /// holds for the big and the tremendous gift.
    /// </summary>
    public const string FIR_SMALL_GIFT = "fir_small_gift_box";
    public const string FIR_BIG_GIFT = "fir_big_gift_box";
    public const string FIR_TREMENDOUS_GIFT = "fir_tremendous_gift_box";
    /// <summary>
    /// Six elves follow, each a resource of its own. A further one needs a constant here and an
    /// entry in init.
    /// </summary>
    public const string HOSPITABLE_ELF = "hospitable_elf";
    public const string MERRY_ELF = "merry_elf";
    public const string ELF_WITH_BELL = "elf_with_bell";
    public const string ELF_WITH_PRESENT = "elf_with_present";
    public const string ELF_WITH_SWEETS = "elf_with_sweets";
    public const string FORGETFUL_ELF = "forgetful_elf";
    public const string SHOOTING_RANGE_SCORE = "shooting_range_score";
    public const string VIDEO_TICKET = "video_ticket";

    // Items of these names exist; nothing counts them by name.
    public const string TRIBAL_MASKS = "tribal_masks";
    /// <summary>
    /// Neither this name nor TRIBAL_MASKS is passed on by init, so this class doesn't put them into
    /// ALL.
    /// </summary>
    public const string REWARDED_VIDEO_ITEM_CURENCY = "rewarded_video_item_currency";

    /// <summary>Adds the game's names to the list of all. Once, before the commands are registered.</summary>
    public static void init() => ALL.AddRange(
    [
        ENERGY, WOOD, WATER, WARM, VIP_EXP, VIP_LEVEL, MINI_GAME_DOUBLE_LIVE, MINI_GAME_DOUBLE_TIP, MINI_GAME_DOUBLE_PAUSE,
        MINI_GAME_DOUBLE_POINTS, MINI_GAME_DOUBLE_TIME, MINI_GAME_BUBBLE_LIVE, MINI_GAME_BUBBLE_RESHUFFLE, MINI_GAME_BUBBLE_UNIVERSAL_BALL,
        MINI_GAME_BUBBLE_STEP_BACK, MINI_GAME_BUBBLE_POINTS, MINI_GAME_BUBBLE_TIME, HIDDEN_DECOR_POINTS, DOUBLOON, OLD_DOUBLOON, ESCUDO, IVORY,
        SHIPMENT_TOP_POINTS, SHIPMENT_PIRATE_LOCKET, SHIPMENT_LOYALTY_LEVEL_ANY_FACTION, PEARL, WILD_ALMOND_FROM_MARTIN, CERTIFICATE, PIASTRES,
        OLD_PESO, EXPEDITION_COINS, EXPEDITION_PREPARATION_POINTS, TRAVELLER_LOYALTY_POINTS, HIDDEN_UNIQUE_DECORS, SNOWBALL_POINTS, FIR_EXP,
        ATTRACTIVENESS_EXP, OBJECTS_ATTRACTIVENESS, CREATE_DECOR_ATTRACTIVENESS, DECORATING_ATTRACTIVENESS, SLIDE_ATTRACTIVENESS,
        ATTRACTIVENESS_BONUS, FIR_CHEST_OPENED, SANTA_STAFF, CHRISTMAS_KEY, SNOWBALL, FIR_CANDIES, SMALL_GIFT_EXP, BIG_GIFT_EXP,
        TREMENDOUS_GIFT_EXP, DOG_EXP, FIR_SMALL_GIFT, FIR_BIG_GIFT, FIR_TREMENDOUS_GIFT, HOSPITABLE_ELF, MERRY_ELF, ELF_WITH_BELL,
        ELF_WITH_PRESENT, ELF_WITH_SWEETS, FORGETFUL_ELF, SHOOTING_RANGE_SCORE, VIDEO_TICKET,
    ]);
}
