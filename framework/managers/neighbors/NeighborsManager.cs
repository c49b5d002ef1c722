namespace engine.core.managers.neighbors;

/// <summary>
/// What other players are to this one: friends from his network, neighbours, and those who wait for an answer. The server says so with its
/// answers; here it is read, counted, and put in order for whoever shows it.
/// </summary>
public abstract partial class NeighborsManager : IGameUpdatePipeline
{
    public const string WINDOW_NAME = "NeighboursWindow";
    public const string UPDATE_TIME_ATTR = "tlbu";
    public const string PURCHASED_NEIGHBORS_SLOTS_ATTR = "pns";

    private static readonly Logger logger = Log.getLogger(LogTag.NEIGHBOURS);

    private readonly List<GameUser> _neighbours = [];
    private readonly Dictionary<string, GameUser> _neighboursById = [];
    private List<GameUser>? _sortedFriends = [];
    private List<GameUser>? _sortedNeighbours = [];
    private List<string> _userFriendsForSync = [];
    private int _purchasedNeighborsSlots;
    private long _slotBoughtAt;

    protected NeighborsManager()
    {
        GameEventManager.instance.onBaseTutorFinished += onBaseTutorFinished;
        GameEventManager.instance.onAppInstalledFriendsLoaded += onAppInstalledFriendsLoaded;
    }

    /// <summary>A command is on its way, and the next one has to wait until the server has said what came of it.</summary>
    public bool isWaitServerData { get; private set; } = true;

    /// <summary>The network has named the player's friends, and the server hasn't heard of them yet.</summary>
    public bool friendsReadyToLoad { get; private set; }

    private static GameUser player => GameContext.gameManager.userManager.player;

    // ---- who is what ----

    public List<GameUser> neighbours => _neighbours;
    public List<GameUser> neighbors => _neighbours;
    public IEnumerable<GameUser> socialFriends => _neighbours.Where(user => user.isSocialFriend && user.shortID != player.shortID && user.farmID != player.farmID);
    public IEnumerable<GameUser> gameNeighbours => _neighbours.Where(user => user.isGameNeighbour);
    public IEnumerable<GameUser> realNeighbours => _neighbours.Where(user => (user.isSocialFriend || user.isGameNeighbour) && !user.isTutor);
    public IEnumerable<GameUser> allNeighbours => _neighbours.Where(user => user.isGameNeighbour || user.isSocialFriend || user.isTutor);
    public IEnumerable<GameUser> incomingRequests => _neighbours.Where(user => user.neighbourhoodRequestReceived);

    /// <summary>How many people wait for an answer, whatever they have asked.</summary>
    public int waitingCount => incomingRequests.Count() + (GameContext.gameManager.notifyManager?.receivedRequests.Count ?? 0);

    public IEnumerable<GameUser> outgoingRequests => _neighbours.Where(user => user.neighbourhoodRequestSent);

    /// <summary>The guide first, and then those who have come farthest.</summary>
    public List<GameUser> sortedSocialFriendsAndDidozo => _sortedFriends ??= sort([.. socialFriends, guide]);

    /// <summary>Where there is no network, the guide lives among the neighbours.</summary>
    public List<GameUser> sortedNeighbours =>
        _sortedNeighbours ??= sort(GameContext.apiManager.platform.isOnlyNoneSocialPlatform ? [.. gameNeighbours, guide] : [.. gameNeighbours]);

    private static GameUser guide => GameContext.gameManager.socialUsersManager.getTutorUser();

    private static List<GameUser> sort(IEnumerable<GameUser> users) => [.. users.OrderByDescending(user => user.isTutor).ThenByDescending(user => user.level)];

    /// <summary>The server has named him, whatever he is by now.</summary>
    public virtual bool isNeighbor(GameUser user) => _neighboursById.ContainsKey(user.farmID);

    /// <summary>The tabs of the friends' strip. Friends of a network have one where the player can have a network.</summary>
    public List<FriendsTypes> getFriendsPanelTabs()
    {
        var platform = GameContext.apiManager.platform;
        bool hasNetwork = (!platform.isOnlyNoneSocialPlatform || platform.isOnlyOneSocialPlatform) && !StaticConfig.disableIDsFriendsAdding
            && GameContext.apiManager.socialPlatform is not (SocialPlatform.FB or SocialPlatform.GD);
        return hasNetwork ? [FriendsTypes.Friends, FriendsTypes.Neighbours] : [FriendsTypes.Neighbours];
    }

    /// <summary>Where the player invites others.</summary>
    public void showInviteWindow(List<SocialProfile>? selected, string inviteType) => GameContext.apiManager.social?.showInviteGameInterface(selected, inviteType);

    // ---- room for more ----

    public abstract int effectiveNeighbourLimit { get; }

    protected int purchasedNeighborsSlots => _purchasedNeighborsSlots;

    /// <summary>Whoever was asked has his place already.</summary>
    public bool canAddNeighbour => effectiveNeighbourLimit - gameNeighbours.Count() - outgoingRequests.Count() > 0;

    public ObjectBase? friendsClubBuilding => GameContext.world?.objects?.getFirstByQuestTag("friends_club_tag");
    public ObjectBase? getFriendsClubBuildsite => GameContext.world?.objects?.getFirstByQuestTag("friends_club_buildsite_tag");
    public int friendClubLevel => NeighbourRules.clubLevel(NeighbourRules.club(farm)?.itemName);

    private static Json config => GameContext.dynamicConfig.neighboursConfig;
    private static IFarmFacts farm => rewardmanager.FarmFacts.instance;

    public List<int> purchasedNeighborsSlotsLimit => [.. config["limits"].Select(limit => limit.asInt())];
    public Json pricesNeighborsSlots => config["upgrades"];
    public bool canBuyNeighborsSlots => _purchasedNeighborsSlots < NeighbourRules.slotsAt(farm, friendClubLevel);
    public int nextNeighborsSlotsLimit => NeighbourRules.slotsAt(farm, friendClubLevel + 1) - NeighbourRules.slotsAt(farm, friendClubLevel);
    public bool isLimitPurchasedSlots => purchasedNeighborsSlotsLimit.LastOrDefault() == _purchasedNeighborsSlots;
    public int priceNeighborsSlot => -NeighbourRules.nextSlot(farm, _purchasedNeighborsSlots)["price"][0]["items"][0]["gold"].getInt("min_quantity");

    // ---- what the server says ----

    public virtual void loadState(GameAction action)
    {
        if (action.gameDataXml is not { } data)
            return;
        if (data.childrens.FirstOrDefault(child => child.name == "neighbours_data")?.attributes.find("value")?.value is { } value)
            read(Json.parse(value));
        if (data.childrens.FirstOrDefault(child => child.name == "friends") is { } friends)
        {
            GameContext.gameManager.notifyManager?.forgetReceived();
            StateManager.readEach("friends", friends.childrens, read);
            GameContext.eventManager.dispatchOnNeighboursUpdated();
        }
        if (data.childrens.FirstOrDefault(child => child.name == "invitable_neighbours") is { } invitable)
            readInvitable(invitable);
    }

    private void read(Json data)
    {
        isWaitServerData = false;
        if (TimeManager.instance.knownUntil is var known && (known == 0 || known >= _slotBoughtAt)) // else the server didn't know of the last one yet
            _purchasedNeighborsSlots = data.getInt(PURCHASED_NEIGHBORS_SLOTS_ATTR, _purchasedNeighborsSlots);
        // A trip has emptied the schedule, and the deadline may have passed meanwhile.
        if (TimeManager.instance.toClientTime(data.getLong(UPDATE_TIME_ATTR)) + 1000 is var deadline && (timer is null || deadline > now))
            armTimer(deadline);
        else if (timer.isEllapsed)
            timer.reset();
    }

    private void read(XmlElement element)
    {
        string farmID = element.getAttribute("farm_id").value ?? "";
        var user = farmID == GameUser.TUTOR_USER_ID ? guide
            : element.attributes.find("social_id")?.value is { Length: > 0 } id ? GameUser.get(farmID, id, GameUser.getSocialPlatform(element.attributes.find("social_platform")?.value)) : GameUser.get(farmID);
        bool hasOwnProfile = GameContext.apiManager.social is not { friendsHaveProfiles: false };
        if (!hasOwnProfile)
            user.profile.isProcessedByUserLoader = false;
        user.loadXml(element, realServerProfile: true);
        if (!hasOwnProfile)
            user.profile.isProcessedByUserLoader = true;
        user.isNeighbor = user.profile.appInstalled = true;
        addNeighbour(user);
        GameContext.gameManager.notifyManager?.loadFriendRequestsAndReturnCount(element, user);
    }

    private void addNeighbour(GameUser? user)
    {
        forgetOrder();
        if (user is null || !_neighboursById.TryAdd(user.farmID, user))
            return;
        _neighbours.Insert(user.isTutor ? 0 : _neighbours.Count, user);
    }

    private void removeNeighbour(GameUser user)
    {
        user.neighbourStatus = NeighbourStatus.UNDEFINED;
        _neighboursById.Remove(user.farmID);
        _neighbours.Remove(user);
        forgetOrder();
    }

    private void forgetOrder() => _sortedFriends = _sortedNeighbours = null;

    // ---- friends of the network ----

    private void onAppInstalledFriendsLoaded(List<string> friends)
    {
        friendsReadyToLoad = true;
        _userFriendsForSync = friends;
        if (GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            reloadUserFriends();
    }

    private void onBaseTutorFinished()
    {
        if (friendsReadyToLoad)
            reloadUserFriends();
    }

    /// <summary>Tells the server who of the player's friends play.</summary>
    public void reloadUserFriends()
    {
        GameEventManager.instance.onBaseTutorFinished -= onBaseTutorFinished;
        logger.info("start sync friend");
        friendsReadyToLoad = false;
        string ids = GameContext.apiManager.social is { supportsFriends: true } ? string.Join(',', _userFriendsForSync) : "all";
        logger.info($"Invoking sync_user_friends with for uids={ids}");
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SYNC_USER_FRIENDS, new URLVariables("friends_ids", ids));
    }
}
