using engine.core.managers.unions;

namespace engine.core.social;

/// <summary>A player of the game. There is one object for each farm id, shared by everybody who speaks of that player.</summary>
public partial class GameUser(string farmID, SocialProfile profile)
{
    public const int UNINITIALIZED = -1;

    /// <summary>The farm of the character who leads through the tutorial.</summary>
    public const string TUTOR_USER_ID = "VUREZOVAV_ID";
    public const string EMPTY_USER_ID = "empty";

    public SocialProfile profile { get; private set; } = profile;
    public string farmID { get; } = farmID;

    // ---- what a record says, by its keys ----

    [Key("short_id")] public string? shortID;
    [Key("level")] public int level = UNINITIALIZED;

    /// <summary>Setting it starts no new level by itself: that is looked at when the command or the answer is through.</summary>
    [Key("exp")] public long exp = UNINITIALIZED;
    [Key("game_coins")] public long game_coins = UNINITIALIZED;
    [Key("gold")] public long premium = UNINITIALIZED;
    [Key("invitees")] public long invitees = UNINITIALIZED;
    [Key("played_days")] public long playedDays;
    [Key("days_in_game")] public long daysInGame;
    [Key("adv_marker")] public string? advMarker;
    [Key("clear_server_code_revision")] public string clearServerCodeRevision = "";

    [Key("earned_game_coins")] public long earnedGameCoins;
    [Key("contest_earned_game_coins")] public long contestEarnedGameCoins;
    [Key("earned_game_coins_season")] public long earnedGameCoinsSeason;
    [Key("earned_game_coins_season_best")] public long earnedGameCoinsSeasonBest;
    [Key("season_pass_points")] public long seasonPassPoints;

    // ---- the clan ----

    [Key("union_creator_id")] public string? unionCreatorServerId;
    [Key("union_id")] public string? unionId;
    [Key("union_name")] public string? unionName;
    [Key("union_score")] public long unionScore;
    [Key("contest_union_score")] public long contestUnionScore;
    [Key("union_score_season")] public long unionScoreSeason;
    [Key("union_score_season_best")] public long unionScoreSeasonBest;
    [Key("union_like")] public int unionLike;
    [Key("union_dislike")] public int unionDisLike;
    [Key("union_spend_improve_point")] public int unionSpendImprovePoint;
    [Key("improvement_points_update_per_day_counter")] public int improvementPointsUpdatePerDayCounter;

    /// <summary>What is known of the clan itself.</summary>
    public Union? union { get; set; }
    public UnionUserStatus unionStatus { get; private set; }
    public bool availableAcceptUnionsInvitations { get; set; } = true;
    public int topUnionMembersPlace { get; set; }

    public bool hasUnion => !string.IsNullOrEmpty(unionId);
    public bool isUnionOwner => isInUnionAs(UnionUserStatus.UNION_USER_STATUS_OWNER);
    public bool isUnionCeo => isInUnionAs(UnionUserStatus.UNION_USER_STATUS_CEO);
    public bool isUnionUser => isInUnionAs(UnionUserStatus.UNION_USER_STATUS_USER);
    public bool isUnionBeginner => isInUnionAs(UnionUserStatus.UNION_USER_STATUS_BEGINNER);

    /// <summary>The clan's key among those of all servers.</summary>
    public string uniqUnionID => $"{unionCreatorServerId}_{unionId}";

    public void loadUnionUserStatus(int status) =>
        unionStatus = status is >= 0 and < (int)UnionUserStatus.UNION_USER_STATUS_DEFAULT ? (UnionUserStatus)status : UnionUserStatus.UNION_USER_STATUS_DEFAULT;

    /// <summary>The player left his clan. What he earned there stays.</summary>
    public void resetUnionData()
    {
        union = null;
        unionCreatorServerId = unionId = unionName = null;
        unionSpendImprovePoint = improvementPointsUpdatePerDayCounter = 0;
    }

    private bool isInUnionAs(UnionUserStatus status) => hasUnion && unionStatus == status;

    // ---- the person ----

    public Date? createdAt { get; set; }
    public DateTime birthDate { get; set; }
    public bool isActivePlayer { get; set; } = true;
    public bool isDeveloper { get; set; }
    public bool advEnabled { get; set; } = true;
    public bool chatBlocked { get; set; }

    /// <summary>The end of the game's day, and of the time for which the user may not chat.</summary>
    public EntityTick? endOfDayTick { get; private set; }
    public EntityTick? endOfChatTimeoutTick { get; private set; }

    public string fullName => profile.getFullAvatarName;
    public string originalFullName => profile.originalFullName;
    public string fullFirstName => profile.originalFirstName;
    public string levelString => level == UNINITIALIZED ? "" : $"{level}";

    /// <summary>The user who plays here.</summary>
    public virtual bool isPlayer => GameContext.gameManager?.userManager?.player?.farmID == farmID;

    /// <summary>It is this user's farm that is on the screen.</summary>
    public bool isSceneOwner => GameContext.gameManager?.userManager?.sceneOwner?.farmID == farmID;
    public bool isTutor => farmID == TUTOR_USER_ID;
    public bool isEmpty => farmID == EMPTY_USER_ID;

    /// <summary>What developers do with premium currency would spoil the figures.</summary>
    public bool canTrackPremiumValues => !isDeveloper || GameContext.apiManager?.platform?.isLocal == true;

    /// <summary>Puts a developer where he wants to be; nobody else.</summary>
    public void setExpForce(long newExp)
    {
        if (isDeveloper)
            exp = newExp;
    }

    // ---- what the user is to the player ----

    private bool _hasSessionSpam;

    public NeighbourStatus neighbourStatus { get; set; } = NeighbourStatus.UNDEFINED;

    /// <summary>A request of his waits for an answer.</summary>
    public bool pending { get; set; }
    public bool isNeighbor { get; set; }
    public bool hasFreeGift { get; set; }
    public bool canBeInvited { get; set; } = true;

    /// <summary>A visit there still counts as one.</summary>
    public bool visitRewardAvailable { get; set; }

    public bool isSocialFriend => neighbourStatus == NeighbourStatus.SOCIAL;
    public bool isNotNeighbour => neighbourStatus == NeighbourStatus.UNDEFINED;
    public bool isGameNeighbour => neighbourStatus == NeighbourStatus.ACTIVE;
    public bool neighbourhoodRequestSent => neighbourStatus == NeighbourStatus.OUTGOING_REQUEST;
    public bool neighbourhoodRequestReceived => neighbourStatus == NeighbourStatus.INCOMING_REQUEST;

    /// <summary>The player may ask him for something; once while the program runs.</summary>
    public bool canSpam => !isTutor && !_hasSessionSpam;

    public void spamed() => _hasSessionSpam = true;

    public bool invitable
    {
        set => neighbourStatus = value ? NeighbourStatus.UNDEFINED : neighbourStatus;
    }
}
