/*
 * Keeps this game's own counters for a user and reads the two attributes that need special
 * parsing, the wishes and the date of the last jackpot. loadSpecificProjectData takes both from
 * the user's XML and passes the wishes to readWishes. Text that can't be read goes to complain and
 * leaves the value as it was, so one bad attribute doesn't stop the loading. Wishes are shown
 * through wishItems, which uses the array here for other users and the gift manager for the
 * player.
 */
using engine.core.xml;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.users.models;

/// <summary>A player with what this game counts: wishes, levels of buying, and the scores of its contests.</summary>
public class LarkmoorGameUser(string farmID, SocialProfile profile) : GameUser(farmID, profile)
{
    private const string WISHES = "wish_items";
    private const string JACKPOT = "shooting_range_last_jackpot_date";
    /// <summary>
    /// Stays in each place that the data doesn't fill, so readers must test for it before they take
    /// a wish for an item id.
    /// </summary>
    private const int EMPTY = -1;

    /// <summary>What the character of the tutorial always wishes for.</summary>
    private static readonly int[] TUTOR_WISHES = [70000, 70002, 70010, 70059];

    /// <summary>
    /// Its length sets how many wishes are read. It must not be shorter than TUTOR_WISHES, because
    /// CopyTo throws when the target is too small.
    /// </summary>
    private readonly int[] _wishItems = [EMPTY, EMPTY, EMPTY, EMPTY];

    // ---- scores: ever, in this contest, in this season, in the best season ----

    // pairs puzzle
    [Key("mini_game_double_points")] public long miniGameDoublesPoints;
    /// <summary>
    /// Belongs to the pairs puzzle although neither the key nor the field says so; the
    /// group-popping puzzle has "bubble" in its keys.
    /// </summary>
    [Key("contest_mini_game_points")] public long contestMiniGamePoints;
    [Key("mini_game_points_season")] public long miniGamesPointsSeason;
    [Key("mini_game_points_season_best")] public long miniGamesPointsSeasonBest;

    // group-popping puzzle
    [Key("mini_game_bubble_points")] public long miniGameBubblesPoints;
    [Key("contest_mini_game_bubble_points")] public long contestMiniGameBubblePoints;
    [Key("mini_game_bubble_points_season")] public long miniGameBubblePointsSeason;
    [Key("mini_game_bubble_points_season_best")] public long miniGameBubblePointsSeasonBest;

    // sea trade
    [Key("shipment_top_points")] public long shipmentTopPoints;
    [Key("contest_shipment_points")] public long contestShipmentPoints;
    /// <summary>
    /// The key has no "top" while the field does, so neither name can be worked out from the other.
    /// </summary>
    [Key("shipment_points_season")] public long shipmentTopPointsSeason;
    [Key("shipment_points_season_best")] public long shipmentPointsSeasonBest;

    // expeditions
    [Key("expedition_coins")] public long expeditionCoins;
    [Key("contest_expedition_coins")] public long contestExpeditionCoins;
    [Key("expedition_coins_season")] public long expeditionCoinsSeason;
    /// <summary>
    /// Key and field both say "contest" where the other groups say "season" for their best result,
    /// so the name can't be built from the common pattern.
    /// </summary>
    [Key("contest_expedition_coins_best")] public long contestExpeditionCoinsBest;

    // snowballs
    [Key("snowball_points")] public long snowballPoints;
    [Key("contest_snowball_points")] public long contestSnowballPoints;
    [Key("snowball_points_season")] public long snowballPointsSeason;
    [Key("snowball_points_season_best")] public long snowballPointsSeasonBest;

    // hidden-decor search
    [Key("hidden_decor_points")] public long hiddenDecorPoints;
    [Key("contest_hidden_decor_points")] public long contestHiddenDecorPoints;
    [Key("hidden_decor_points_season")] public long hiddenDecorPointsSeason;
    [Key("hidden_decor_points_season_best")] public long hiddenDecorPointsSeasonBest;

    // shooting range
    [Key("shooting_range_score")] public long shootingRangeScore;
    [Key("contest_shooting_range_score")] public long contestShootingRangeScore;
    [Key("shooting_range_score_season")] public long shootingRangeScoreSeason;
    [Key("shooting_range_score_season_best")] public long shootingRangeScoreSeasonBest;

    // Christmas park experience
    [Key("fir_exp")] public long firExp;
    [Key("contest_fir_exp")] public long contestFirExp;
    [Key("fir_exp_season")] public long firExpSeason;
    [Key("fir_exp_season_best")] public long firExpSeasonBest;

    // park attractiveness
    [Key("attractiveness_exp")] public long attractivenessExp;
    [Key("contest_attractiveness_exp")] public long contestAttractivenessExp;
    [Key("attractiveness_exp_season")] public long attractivenessExpSeason;
    [Key("attractiveness_exp_season_best")] public long attractivenessExpSeasonBest;

    // park chests opened
    [Key("fir_chest_opened")] public long firChestOpened;
    [Key("contest_fir_chest_opened")] public long contestFirChestOpened;
    [Key("fir_chest_opened_season")] public long firChestOpenedSeason;
    [Key("fir_chest_opened_season_best")] public long firChestOpenedSeasonBest;

    // video tickets
    [Key("video_ticket")] public long videoTicket;
    [Key("contest_video_ticket")] public long contestVideoTicket;
    [Key("video_ticket_season")] public long videoTicketSeason;
    [Key("video_ticket_season_best")] public long videoTicketSeasonBest;

    /// <summary>Each film that is watched for an offer leaves one, and they pay for it.</summary>
    [Key("film_stub")] public long filmStubs;

    // crops
    [Key("contest_crop_points")] public long contestCropPoints;

    /// <summary>Seconds; 0 for never.</summary>
    [NotRead] public long shootingRangeLastJackpotDate;

    // ---- means of the small games, which keep them themselves ----

    [NotRead] public long miniGameDoublesLives;
    /// <summary>
    /// Starts at 0 like its neighbours, and loading in this class doesn't touch it.
    /// </summary>
    [NotRead] public long miniGameDoublesTips;
    [NotRead] public long miniGameDoublesPauses;
    [NotRead] public long miniGameBubblesLives;
    [NotRead] public long miniGameBubblesTime;
    [NotRead] public long miniGameBubblesReshuffle;
    [NotRead] public long miniGameBubblesUniversalBall;
    [NotRead] public long miniGameBubblesStepBack;

    /// <summary>
    /// Doesn't start at 0, because 0 is a real level: VipManager uses levels as indexes that begin
    /// there.
    /// </summary>
    [Key("vip_level")] public long vipLevel = UNINITIALIZED;
    /// <summary>
    /// 0 is a real amount as well. VipManager.shownExp lifts anything negative to 0 before it is
    /// shown.
    /// </summary>
    [Key("vip_exp")] public long vipExp = UNINITIALIZED;

    /// <summary>He has had his free gift in the park today.</summary>
    public bool hasFirFreeGift { get; set; }

    /// <summary>Item ids by place; -1 for a place without a wish. Of the player the mailbox knows it first.</summary>
    public virtual IReadOnlyList<int> wishItems => isPlayer ? LarkmoorGiftManager.instance.wishItems : _wishItems;

    protected override void loadSpecificProjectData(XmlElement userXml)
    {
        // An attribute that is there but empty still counts as found. It gives no wishes, and the
        // character of the tutorial then doesn't get his fixed ones.
        if (userXml.attributes.find(WISHES)?.value is { } wishes)
            readWishes(wishes);
        else if (isTutor)
            TUTOR_WISHES.CopyTo(_wishItems, 0);
        // Leaves the whole method, so anything read further down would be skipped for a user
        // without this attribute.
        if (userXml.attributes.find(JACKPOT)?.value is not { } date)
            return;
        // An empty text means never and gives 0, "1500" gives 1500, and "abc" is reported while
        // the field keeps its value. TryParse only tests the text here; the number itself comes
        // from LongParse.
        if (date == "" || long.TryParse(date, CultureInfo.InvariantCulture, out _))
            shootingRangeLastJackpotDate = date == "" ? 0 : NumberHelper.LongParse(date);
        else
            complain(JACKPOT, date);
    }

    private void readWishes(string text)
    {
        // Empty entries are dropped and the rest move up: "70000,,70002" fills places 0 and 1, not
        // 0 and 2. A gap must be written as a number to keep its place.
        string[] wishes = text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        // Stops at the shorter of the two: a fifth wish is ignored, and with two wishes the places
        // 2 and 3 stay as they were.
        for (int place = 0; place < Math.Min(wishes.Length, _wishItems.Length); place++)
        {
            // A bad entry costs only its own place. From "70000,x,70010" a fresh user gets 70000,
            // -1, 70010, -1.
            if (NumberHelper.TryIntParse(wishes[place], out int item))
                _wishItems[place] = item;
            else
                complain(WISHES, wishes[place]);
        }
    }
}
