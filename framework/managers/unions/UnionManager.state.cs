using engine.core.managers.chat;

namespace engine.core.managers.unions;

// What the server's answers say of clans.
public abstract partial class UnionManager
{
    private const string HAS_UNION = "has_union";

    /// <summary>Whom a change concerns that the player has made, and who still has to be told.</summary>
    private readonly List<string> _pendingUpdateUsers = [];
    private bool _needUpdatePendingUpdateUsers;

    /// <summary>Clans that the player has asked, by their keys.</summary>
    public Dictionary<string, Union> unionsRequests { get; set; } = [];
    public List<UnionRequestsListItemData>? mailRequestsData { get; set; }
    public List<UnionInvitationsListItemData> mailInvitationsData { get; set; } = [];

    /// <summary>Farm ids of candidates for whom the player has voted, and against whom. None until the server has told.</summary>
    public List<string>? unionLikes { get; set; }
    public List<string>? unionDisLikes { get; set; }

    public virtual void loadState(GameAction action)
    {
        loadPlayerUnionInfo(action);
        loadPlayerUnionsRequests(action);
        loadPlayerUnionsInvitations(action);
        loadPlayerUnionFriends(action);
        loadContestsRewardsInfo(action);
    }

    /// <summary>A decision that the server refused must not hold up the next one for ever.</summary>
    public virtual void onReload()
    {
        _pendingUpdateUsers.Clear();
        _needUpdatePendingUpdateUsers = false;
        foreach (string untaken in _contestsRewards.Keys.Except(_rewardCompleted.Keys).ToArray())
            _contestsRewards.Remove(untaken); // the next answer offers it again
    }

    public void loadPlayerUnionInfo(GameAction action)
    {
        if (StateManager.findValue(action, "user_union_data") is not { } data)
            return;
        if (isPresent(data["union_info"]))
            takeUnion(data["union_info"]);
        else if (_playerUnion != null && !player.hasUnion)
        {
            resetUnionData();
            updateUnionWindow();
        }
        unionLikes = idsOf(data["union_likes"]) ?? unionLikes;
        unionDisLikes = idsOf(data["union_dislikes"]) ?? unionDisLikes;
        _rewardDropParams = null;
        foreach (var (name, points) in data["union_improves"]["imprd"].members)
            unionBuffsData.GetValueOrDefault(name)?.loadBuffData(points);
        player.unionSpendImprovePoint = data.getInt("union_spend_improve_point");
        player.improvementPointsUpdatePerDayCounter = data.getInt("improvement_points_update_per_day_counter");
        if (isPresent(data["next_refresh_day_time"]))
            armDay(data["next_refresh_day_time"]);
        else
            updateDayTimeTick.reset();
        _needUpdatePendingUpdateUsers |= isPresent(data["need_update_pending_update_user"]);
    }

    private static bool isPresent(Json value) => !value.isNull && !(value.isBool && !value.asBool())
        && !(value.isText && (value.asText() == "" || value.asText().Equals("false", StringComparison.OrdinalIgnoreCase)));

    private static List<string>? idsOf(Json ids) => isPresent(ids) ? [.. ids.Select(id => id.asText()).Where(id => id != "")] : null;

    private void takeUnion(Json info)
    {
        bool isNew = _playerUnion is null;
        _playerUnion = recordOf(info);
        _playerUnion.loadFromJson(info, realServerProfile: true);
        _playerUnion.addUnionUser(player);
        player.union = _playerUnion;
        _preferredUnions[_playerUnion.uniqUnionID] = _playerUnion;
        if (isNew)
            updateUnionWindow();
        tellQuests();
    }

    private static void tellQuests() => GameContext.gameManager.taskManager?.generateFakeEventAction(HAS_UNION, "event");

    /// <summary>Whoever is in a clan already when a quest asks for one needn't look for another.</summary>
    public void onQuestBegun(TaskBase quest)
    {
        if (_playerUnion != null && quest.goalsTaskData.Exists(goal => goal.actions.Contains(HAS_UNION)))
            tellQuests();
    }

    /// <summary>The player has no clan any more.</summary>
    public void resetUnionData()
    {
        _playerUnion?.removeUnionUser(player);
        _playerUnion = null;
        _unionBuffsList = null;
    }

    /// <summary>The clan window shows other tabs to those who have a clan.</summary>
    public virtual void updateUnionWindow()
    {
    }

    public void loadPlayerUnionsRequests(GameAction action)
    {
        if (StateManager.findValue(action, "unions_requests_data") is not { } requests)
            return;
        unionsRequests = [];
        var list = mailRequestsData = [];
        StateManager.readEach("unions_requests_data", requests, entry =>
        {
            var union = recordOf(entry);
            union.loadFromJson(entry, realServerProfile: false);
            unionsRequests[union.uniqUnionID] = union;
            list.Add(new UnionRequestsListItemData(union, entry.getLong("life_time_date")));
        });
    }

    public void loadPlayerUnionsInvitations(GameAction action)
    {
        if (StateManager.findValue(action, "unions_invitations_data") is not { } invitations)
            return;
        var list = new List<UnionInvitationsListItemData>();
        StateManager.readEach("unions_invitations_data", invitations, entry =>
        {
            var (info, person) = (entry["union_info"], entry["user_info"]);
            var user = GameUser.get(person.getText("server_user_id"));
            var union = recordOf(info);
            union.loadFromJson(info, realServerProfile: false);
            user.profile.firstName = person.getText("first_name");
            user.profile.lastName = person.getText("last_name");
            user.profile.photoUrl = SafeString.Base64Decode(person.getText("user_photo_url"));
            user.level = person.getInt("level");
            list.Add(new UnionInvitationsListItemData(union, user, entry.getLong("life_time_date")));
        });
        mailInvitationsData = list;
    }

    public void loadPlayerUnionFriends(GameAction action)
    {
        if (player.union is { } union && StateManager.findElement(action, "union_users_data") is { } members)
        {
            // Who still asks has it back at once. Who has thought better of it is in no clan.
            foreach (var candidate in union.unionCandidatesUsers.Where(user => user.uniqUnionID == union.uniqUnionID).ToArray())
                candidate.resetUnionData();
            union.resetUnionUsers();
            union.addUnionUser(player);
            StateManager.readEach("union_users_data", members.childrens, member => loadMember(union, member));
        }
        if (_needUpdatePendingUpdateUsers && _pendingUpdateUsers.Count > 0)
            tellPendingUsers();
    }

    /// <summary>Newer commands may have had the order to do so taken out of the answer, and it comes only once.</summary>
    private void tellPendingUsers()
    {
        if (_pendingUpdateUsers.Count > 0)
            chat?.sendServiceMessage(ServiceMessageTypes.UpdateUnionInfoMessage, Json.obj(), string.Join(',', _pendingUpdateUsers));
        _pendingUpdateUsers.Clear();
        _needUpdatePendingUpdateUsers = false;
    }

    private void loadMember(Union union, XmlElement member)
    {
        string id = member.getAttribute("id").value ?? "";
        if (_needUpdatePendingUpdateUsers)
            _pendingUpdateUsers.Add(id);
        var user = GameUser.get(id);
        user.profile.appInstalled = true;
        user.loadXml(member, realServerProfile: true);
        union.addUnionUser(user);
    }

    // ---- the clan's day ----

    private bool _isReadingDay;

    private void armDay(Json end)
    {
        if (!end.isNumber && !long.TryParse(end.asText(), NumberStyles.Integer, CultureInfo.InvariantCulture, out _))
            return;
        _isReadingDay = true;
        updateDayTimeTick.createTickFromServerTime(end, TIMER_EXTRA_TIME_VALUE, true);
        _isReadingDay = false;
    }

    /// <summary>A new day gives back all points, whether or not somebody looks at them. A deadline that was over when an answer was read changes nothing.</summary>
    public void onDayUpdate()
    {
        if (updateDayTimeTick.isUndefined || _isReadingDay)
            return;
        player.unionSpendImprovePoint = player.improvementPointsUpdatePerDayCounter = 0;
        windows.refreshOpened();
    }

    // ---- badges ----

    public string getNewMessages() => countText(chat?.chatNewMessages ?? 0);

    /// <summary>Invitations that the player can still accept. Whoever has a clan isn't pressed to answer the others; its founder hears of those who ask to join.</summary>
    public int openInvitations => player.isUnionOwner ? unprocessedRequests : player.hasUnion ? 0 : mailInvitationsData.Count;

    /// <summary>How many candidates there are on whom the player hasn't voted.</summary>
    public string getUnprocessedRequests() => countText(unprocessedRequests);

    private int unprocessedRequests => player is { hasUnion: true, union: { } union } ? union.unionCandidatesUsers.Count(user => likeDislikeAvailable(user.farmID)) : 0;

    private static string countText(int count) => count == 0 ? "" : count.ToString(CultureInfo.InvariantCulture);
}
