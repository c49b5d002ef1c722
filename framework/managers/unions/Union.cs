namespace engine.core.managers.unions;

/// <summary>A clan that the game has met, with those of its members who are known. Its id counts only together with its founder.</summary>
public abstract class Union(string unionCreatorId, string unionId)
{
    private const string LIKES = "contest_union_like";

    private readonly List<GameUser> _active = [];
    private readonly List<GameUser> _candidates = [];
    private readonly Dictionary<string, GameUser> _unionUsersCache = [];
    private readonly Dictionary<string, long> _contestScores = [];

    public string unionCreatorId { get; set; } = unionCreatorId;
    public string unionId { get; set; } = unionId;
    public string uniqUnionID => $"{unionCreatorId}_{unionId}";

    // ---- what it says of itself ----

    /// <summary>As its owner typed it; without "full" as it is shown.</summary>
    public string fullUnionName { get; set; } = "";
    public string fullUnionDescription { get; set; } = "";
    public string unionName { get => LanguageHelper.getCorrectEditTextForDisplay(fullUnionName) ?? ""; set => fullUnionName = value; }
    public string unionDescription { get => LanguageHelper.getCorrectEditTextForDisplay(fullUnionDescription) ?? ""; set => fullUnionDescription = value; }

    public UnionType unionType { get; set; }
    public int unionMemberMinLevel { get; set; }

    /// <summary>A place in the list of languages that clans may choose from.</summary>
    public int unionPriorityLanguage { get; set; }
    public long totalScore { get; set; }
    public long totalWinCup { get; set; }
    public long contestUnionLike { get => contestScore(LIKES); set => _contestScores[LIKES] = value; }

    /// <summary>What it has earned in the contest that runs in a rate, or ran last.</summary>
    public long contestScore(string rateKey) => _contestScores.GetValueOrDefault(rateKey);
    public int membersCount { get; set; }
    public int maxMembers { get; set; }
    public UnionEmblem? emblem { get; set; }

    /// <summary>The game's server has described it whole. What others say in passing no longer counts.</summary>
    public bool hasRealServerInfo { get; set; }

    public bool isFullUnion => membersCount >= maxMembers;
    public bool isClosedUnion => unionType == UnionType.CLOSE_UNION_TYPE;

    /// <param name="json">The clan as the server tells it.</param>
    /// <param name="realServerProfile">All of it, and not only in passing.</param>
    public void loadFromJson(Json json, bool realServerProfile)
    {
        if (hasRealServerInfo && !realServerProfile)
            return;
        hasRealServerInfo |= realServerProfile;
        unionName = json.getText("union_name");
        unionDescription = json.getText("union_description");
        unionMemberMinLevel = json.getInt("union_level");
        unionPriorityLanguage = json.getInt("union_priority_language");
        totalScore = json.getInt("total_score");
        totalWinCup = json.getInt("total_win_cup");
        loadContestScores(rateKey => json.getTextOrNull(rateKey) ?? "0");
        membersCount = json.getInt("members_count");
        maxMembers = json.getInt("max_members");
        emblem = new UnionEmblem(json.getInt("emblem_frame"), json.getInt("emblem_back"), json.getInt("emblem_pick"));
        loadType(json.getInt("union_type"));
    }

    /// <param name="read">The score in a rate; none where nothing is said of it.</param>
    protected void loadContestScores(Func<string, string?> read)
    {
        foreach (var rate in GameContext.dynamicConfig.UnionsContestRateSettings["rates_data"])
        {
            string key = rate.getText("rate_key");
            if (read(key) is { } score)
                _contestScores[key] = NumberHelper.LongParse(score);
        }
    }

    /// <summary>Kinds that this program doesn't know change nothing.</summary>
    protected void loadType(int type)
    {
        if (type is 0 or 1)
            unionType = (UnionType)type;
    }

    /// <summary>Its members, as they stand in the description of a clan.</summary>
    public abstract void loadUnionUsers(Json json);

    /// <summary>A line of a top list.</summary>
    public abstract void loadFromXmlForTop(XmlElement line);

    // ---- who is in it ----

    /// <summary>Its members, those with the highest score first. They learn their places by the way.</summary>
    public List<GameUser> unionActiveUsers
    {
        get
        {
            _active.Sort(rank);
            for (int i = 0; i < _active.Count; i++)
                _active[i].topUnionMembersPlace = i + 1;
            return _active;
        }
    }

    /// <summary>Who has asked, and waits.</summary>
    public List<GameUser> unionCandidatesUsers => _candidates;

    public void addUnionUser(GameUser user)
    {
        if (user.uniqUnionID != uniqUnionID || !_unionUsersCache.TryAdd(user.farmID, user))
            return;
        (isPending(user) ? _candidates : _active).Add(user);
        user.union = this;
    }

    public void removeUnionUser(GameUser user)
    {
        if (!_unionUsersCache.Remove(user.farmID))
            return;
        user.resetUnionData();
        _active.Remove(user);
        _candidates.Remove(user);
        totalScore -= user.unionScore;
    }

    /// <summary>The player himself keeps what is known of his clan.</summary>
    public void resetUnionUsers()
    {
        foreach (var user in _active.Where(user => !user.isPlayer))
            user.resetUnionData();
        _active.Clear();
        _candidates.Clear();
        _unionUsersCache.Clear();
    }

    /// <summary>The farm id of the officer, or nothing.</summary>
    public string getCeoId() => _active.FindLast(isCeo)?.farmID ?? "";

    public int sortUsersList(GameUser a, GameUser b) => b.unionScore.CompareTo(a.unionScore);

    /// <summary>Whoever has as many points as another keeps his place in the list, so that nobody puts out the wrong one, and all see the same.</summary>
    private int rank(GameUser a, GameUser b)
    {
        int order = sortUsersList(a, b);
        if (order == 0)
            order = a.unionStatus.CompareTo(b.unionStatus);
        return order != 0 ? order : string.CompareOrdinal(a.farmID, b.farmID);
    }

    public bool isPending(GameUser user) => user.unionStatus == UnionUserStatus.UNION_USER_STATUS_PENDING;
    public bool isOwner(GameUser user) => user.unionStatus == UnionUserStatus.UNION_USER_STATUS_OWNER;
    public bool isCeo(GameUser user) => user.unionStatus == UnionUserStatus.UNION_USER_STATUS_CEO;
    public bool isUser(GameUser user) => user.unionStatus == UnionUserStatus.UNION_USER_STATUS_USER;
    public bool isBeginner(GameUser user) => user.unionStatus == UnionUserStatus.UNION_USER_STATUS_BEGINNER;
}
