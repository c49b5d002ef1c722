/*
 * Sends what the player asks of others by three ways: his wall, a request box of the network, and
 * a SEND_REQUEST action for the game server. sendGameRequest looks the name up in the
 * configuration and hands over to sentRequestToUser for one user, or through
 * selectFriendsBeforeSend to the player's own wall or to sendRequestToUsers. Both end in the
 * caller's onPost or onCancel and then in flushDataIfNeed. processLocalSendRequest does the game's
 * own side of the queued action: it refuses friends who still have to wait, starts a new wait and
 * sets _needFlushData. That flag makes the next flushDataIfNeed empty the action queue.
 */
using Engine.Core.Utils;

namespace engine.core.managers.notify;

/// <summary>
/// What the player tells others, and asks of them: on his own wall, in a box of the network, and through the server for friends who play.
/// Every request is an entry of the configuration, by its name.
/// </summary>
public abstract partial class NotifyManager : IGameUpdatePipeline
{
    /// <summary>
    /// The rows look the manager up when an action runs and not when the table is built, so the
    /// table may be made before the game has its manager.
    /// </summary>
    internal static readonly CommandRow[] commands =
    [
        new(Command.ACCEPT_REQUEST, action => manager.processLocalAcceptRequest(action, action.urlVars, action.xml)),
        new(Command.DISCARD_REQUEST, action => manager.processLocalDiscardRequest(action, action.urlVars)),
        new(Command.SEND_REQUEST, action => manager.processLocalSendRequest(action, action.urlVars, action.xml)) { queuesUp = true },
    ];

    private const string WALL_EVENT = "wall_user_post";

    private static NotifyManager manager => GameContext.gameManager.notifyManager;
    private static ISocialApiWrapper? social => GameContext.apiManager.social;
    private static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>What can be asked, by name.</summary>
    public Json gameRequests => GameContext.dynamicConfig.Requests;

    /// <summary>
    /// Falls back to the word for "you" when the profile has no first name or an empty one.
    /// </summary>
    public string requestedUserName => player.profile.firstName is { Length: > 0 } name ? name : GameContext.text["you"];

    // ---- asking ----

    /// <param name="user">Whom; the player himself for his own wall. Without one it goes to all friends who can be asked, or on his wall.</param>
    /// <param name="onCancel">Also when there is nothing to be asked.</param>
    public virtual void sendGameRequest(
        string requestName, GameUser? user = null, Action? onPost = null, Action? onCancel = null, URLVariables? parameters = null)
    {
        // An unknown name gives an entry that does not exist, not an exception, so it has to be
        // checked before the entry is used.
        var entry = gameRequests[requestName];
        if (!entry.exists)
        {
            Log.e("request not found," + requestName, LogTag.SOCIAL);
            onCancel?.Invoke(); // whoever waits for an outcome has one
            return;
        }
        // The fields become Json because the later steps read them beside the entry. Null stays
        // null, and each step copes with that by itself.
        var prms = parameters is null ? null : Json.obj([.. parameters.Select(field => (field.Key, (Json)field.Value))]);
        if (user is null)
            selectFriendsBeforeSend(entry, requestName, prms, onPost, onCancel);
        else
            sentRequestToUser(entry, requestName, user, prms, null, onPost, onCancel);
    }

    /// <summary>
    /// Personal requests and invitations go to the real neighbours whose waiting time is over; any
    /// other type goes to the player himself, which means his wall. When every neighbour still has
    /// to wait, the list is empty and sendRequestToUsers answers with onCancel.
    /// </summary>
    public void selectFriendsBeforeSend(Json entry, string requestName, Json? parameters, Action? onPost, Action? onCancel)
    {
        if (entry.getText("request_type") is not ("personal" or "invite_to_neighbors"))
            sentRequestToUser(entry, requestName, player, parameters, null, onPost, onCancel);
        else
            sendRequestToUsers(
                requestName, [.. GameContext.gameManager.neighborsManager.realNeighbours.Where(friend => isAvailableForRequest(friend.profile, entry))], parameters, onPost, onCancel);
    }

    /// <summary>
    /// Tells one user through the server, the network or both, and reports through onPost or
    /// onCancelPost. A user who has the game gets the server's request at once, whatever becomes of
    /// the post; one without it gets it after a successful post.
    /// </summary>
    public void sentRequestToUser(
        Json entry, string requestName, GameUser user, Json? parameters, Action<string?>? nextSend, Action? onPost, Action? onCancelPost)
    {
        string text = getReceivePostMessage(requestName, entry, player, parameters) ?? "";
        // Works on clones, so that the two added fields don't turn up in the caller's parameters
        // and the entry of the configuration stays as it is.
        var prms = (parameters?.clone() ?? Json.obj()).set("request", entry.clone()).set("request_name", requestName);
        // With "key_from_params" the key of the title comes from the parameters, so one entry can
        // serve several titles; otherwise the entry names it.
        string title = GameContext.text[(entry.has("key_from_params") ? prms : entry).getText("receive_post_title")];
        if (user.profile.appInstalled)
            sentRequestToServer(entry, requestName, text, user, prms);
        // A request without a network part ends by way of cancel, so the caller hears onCancelPost
        // even when the server's request is already queued.
        if (!entry.getBool("with_social_network"))
        {
            cancel("");
            return;
        }
        string? wall = entry.getTextOrNull("wall_group_type");
        // The picture for a friend is made without parameters, so it carries no item name; the one
        // for the player's own wall can.
        if (user.isPlayer)
            sentNetworkRequestToMe(wallImageUrl(entry, requestName, prms), wall, user, title, text, success, cancel, prms);
        else
            sentNetworkRequestToFriend(wallImageUrl(entry, requestName, null), wall, user, title, text, success, cancel, prms);
        // On these two platforms the quests hear of the request as soon as the call has returned,
        // without waiting for the outcome.
        if (GameContext.apiManager.socialPlatform is SocialPlatform.FB or SocialPlatform.DR)
            tellQuests(requestName);

        void success()
        {
            onPost?.Invoke();
            tellQuests(requestName);
            // The opposite of the check made before posting, so that a user is sent one request to
            // the server and not two.
            if (!user.profile.appInstalled)
                sentRequestToServer(entry, requestName, text, user, prms);
            finish();
        }

        void cancel(string error)
        {
            onCancelPost?.Invoke();
            if (GameContext.apiManager.socialPlatform == SocialPlatform.DR)
                tellQuests(requestName);
            finish();
        }

        // With nextSend the caller carries on and nothing is flushed here; without it this was the
        // last step and the queue may go out.
        void finish()
        {
            if (nextSend != null)
                nextSend(null);
            else
                flushDataIfNeed();
        }
    }

    /// <summary>
    /// Gives the quests a wall post event that carries the request's name. Without a task manager
    /// nothing happens.
    /// </summary>
    private static void tellQuests(string requestName) => GameContext.gameManager.taskManager?.generateFakeEventAction(WALL_EVENT, requestName);

    /// <summary>
    /// Posts when the network has a wall and the entry names a kind of wall. For null, an empty
    /// text or "none" it calls cancel, so the caller gets an answer in either case.
    /// </summary>
    public void sentNetworkRequestToMe(
        string? picture, string? wallType, GameUser user, string title, string text, Action success, Action<string> cancel, Json parameters)
    {
        if (social is { isSupportsWall: true } && wallType is not (null or "" or "none"))
            SentWallPictureHelper.postToWallImage(picture, user, wallType, title, text, success, cancel, parameters);
        else
            cancel("");
    }

    public void sentNetworkRequestToFriend(
        string? picture, string? wallType, GameUser user, string title, string text, Action success, Action<string> cancel, Json parameters)
    {
        // A missing network takes this way too: the check for a wall in sentNetworkRequestToMe
        // then turns it into a cancel. Past this line social is not null.
        if (social is null or { wallPostOnFriendRequest: true })
            sentNetworkRequestToMe(picture, wallType, user, title, text, success, cancel, parameters);
        else
            social.showRequestBox([user.profile.socialUID], text, wallType ?? "", picture, _ => success(), cancel);
    }

    /// <summary>
    /// Splits the friends between the server and the network's box. Take A, who has the game, and
    /// B, who has not. With a box and a server that notifies, A goes to the server and B to the
    /// box. With a box alone, A goes to both and B to the box. Without a box, both go to the
    /// server.
    /// </summary>
    public void sendRequestToUsers(string requestName, List<GameUser> friends, Json? parameters, Action? onPost, Action? onCancel)
    {
        var entry = gameRequests[requestName];
        string text = getReceivePostMessage(requestName, entry, player, parameters) ?? "";
        // A network without a box for several leaves it to the server, friend by friend.
        bool hasBox = social is { supportMultipleRequests: true }, serverTells = social is { needSendNotificationRequestFromServer: true };
        var told = friends.FindAll(friend => !hasBox || friend.profile.appInstalled);
        told.ForEach(friend => sentRequestToServer(entry, requestName, text, friend, parameters));
        // Some neighbours are known to the game alone.
        var ofNetwork = GameContext.gameManager.socialUsersManager.appAllUsersByID;
        // Ids that the network doesn't know are left out, since its box could not address them.
        List<string> asked = hasBox
            ? [.. friends.Where(friend => !friend.profile.appInstalled || !serverTells).Select(friend => friend.profile.socialUID).Where(ofNetwork.ContainsKey)] : [];
        // Nobody is left for the box. A list that had friends in it counts as posted, an empty one
        // as cancelled.
        if (asked.Count == 0)
        {
            (friends.Count > 0 ? onPost : onCancel)?.Invoke();
            flushDataIfNeed();
            return;
        }
        // A non-empty list implies hasBox, and with it a network, so social can't be null here.
        social!.showRequestBox(asked, text, entry.getText("wall_group_type"), wallImageUrl(entry, requestName, null), posted =>
        {
            onPost?.Invoke();
            // The network names whom it has asked. Those in told have had their server request
            // already and are passed over, as are empty ids.
            foreach (string id in posted.Where(id => id != "" && !told.Exists(friend => friend.profile.socialUID == id)))
                sentRequestToServer(entry, requestName, text, GameUser.get(id), parameters);
            flushDataIfNeed();
        }, _ =>
        {
            onCancel?.Invoke();
            flushDataIfNeed();
        });
    }

    /// <summary>
    /// Queues the request for the server, but for entries marked "with_server" alone; others return
    /// without a trace, so callers need not check.
    /// </summary>
    public void sentRequestToServer(Json entry, string requestName, string text, GameUser friend, Json? parameters)
    {
        if (!entry.has("with_server"))
            return;
        // The text travels as Base64 of its UTF-8 bytes, so that any letter or sign survives: "Hi"
        // becomes "SGk=". Without parameters itemID is null.
        var fields = new URLVariables("friendID", friend.profile.socialUID)
        {
            ["requestName"] = requestName, ["msg"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(text)), ["itemID"] = parameters?.getTextOrNull("itemID"),
        };
        if (social is { needSendNotificationRequestFromServer: true })
        {
            // A friend without an id in the network stands for nobody in particular, so all social
            // friends who may be notified are taken. A named friend is taken if he may be notified
            // and has the game.
            var told = string.IsNullOrEmpty(friend.profile.socialUID)
                ? GameContext.gameManager.neighborsManager.socialFriends.Where(one => one.canSpam).ToList()
                : friend is { canSpam: true, profile.appInstalled: true } ? [friend] : [];
            // Marks them as notified before the action is queued. The "notify" field is left out
            // when nobody remains.
            told.ForEach(one => one.spamed());
            if (told.Count > 0)
                fields["notify"] = string.Join(',', told.Select(one => one.profile.socialUID));
        }
        // The action is queued even if nobody is to be notified; the request itself doesn't depend
        // on it.
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SEND_REQUEST, fields);
    }

    // ---- words and pictures ----

    /// <summary>The text for others; none where a request has no words.</summary>
    public abstract string? getReceivePostMessage(string requestName, Json entry, GameUser? user, Json? parameters);

    /// <summary>"[sex:she|he]" as it fits the user.</summary>
    public static string performSexForMessage(string text, GameUser? user) =>
        localization.LanguageHelper.replaceSelector(text, "sex", Math.Max((user?.profile.sex ?? 0) - 1, 0));

    public static bool isLocalizedRequest(Json entry) => entry.getBool("localized");

    /// <summary>
    /// Fills the entry's image pattern. The values are the locale, for localized requests, and then
    /// what the picture shows: at level 12 "level_up" gives the locale and "13", or "13" alone when
    /// it isn't localized.
    /// </summary>
    public string wallImageUrl(Json entry, string requestName, Json? parameters)
    {
        // The picture's number is one above the player's level, so level 98 still gives "99", and
        // from level 99 on the value is empty.
        const int lastPicture = 98;
        string? what = requestName switch
        {
            "level_up" => player.level > lastPicture ? "" : $"{player.level + 1}",
            "wish_post" or "building_post" => parameters?.getText("itemName"),
            "event_complete_post" when isLocalizedRequest(entry) => parameters?.getText("name"),
            _ => null,
        };
        string?[] all = isLocalizedRequest(entry) ? [GameContext.text.getUserLocale(), what] : [what];
        // OfType drops null but keeps an empty text, so a level without a picture still takes its
        // place in the pattern, while a request without a value takes none.
        return StringHelper.TryFormat(entry.getText("image"), [.. all.OfType<string>()]);
    }

    // ---- the server ----

    private Json _requestGroups = Json.obj();
    /// <summary>
    /// Set by the local handlers of sending, accepting and discarding; read and cleared in
    /// flushDataIfNeed.
    /// </summary>
    private bool _needFlushData;

    /// <summary>
    /// Each attribute of the element is a group, and its value is Json with times by friends' ids;
    /// an empty value counts as an empty object. Without the element the known groups stay as they
    /// are.
    /// </summary>
    public virtual void loadState(GameAction action)
    {
        if (StateManager.findElement(action, "rgIDS") is { } groups)
            _requestGroups = Json.obj([.. groups.attributes.Select(group => (group.name, Json.parse(group.value is { Length: > 0 } text ? text : "{}")))]);
    }

    /// <summary>Until when friends can't be asked again, by their ids in the network.</summary>
    public Json getRequestGroupUsersIDS(string group) => _requestGroups.objectAt(group);

    /// <summary>
    /// In server seconds. An entry without a group or a missing friend gives 0, which
    /// isAvailableForRequest takes as no wait at all.
    /// </summary>
    public int nextRequestServerTime(SocialProfile? friend, Json entry) =>
        entry.getText("request_group") is { Length: > 0 } group && friend != null ? getRequestGroupUsersIDS(group).getInt(friend.socialUID) : 0;

    public bool isAvailableForRequest(SocialProfile? friend, Json entry) =>
        TimeManager.instance.currentServerTimeInSeconds() >= nextRequestServerTime(friend, entry);

    /// <summary>
    /// Checks the wait again, because a friend may have been asked between the choice of friends
    /// and this action. A refused action is skipped and leaves neither a wait nor an event behind.
    /// </summary>
    public virtual void processLocalSendRequest(GameAction action, URLVariables parameters, XmlDocument? answer)
    {
        const int day = 86400;
        string name = parameters["requestName"] ?? "", friend = parameters["friendID"] ?? "";
        var entry = gameRequests[name];
        // Neighbours come first, then the network's users. For a friend found in neither the
        // profile is null, which means no wait.
        var profile = GameContext.gameManager.neighborsManager.neighbours.Find(user => user.profile.socialUID == friend)?.profile
            ?? GameContext.gameManager.socialUsersManager.appAllUsersByID.GetValueOrDefault(friend);
        if (!entry.exists || !isAvailableForRequest(profile, entry))
        {
            action.skip();
            return;
        }
        // Closes the friend for the whole group, not just for this request: asked at second 1,000,
        // he is free again at 87,400.
        if (entry.getText("request_group") is { Length: > 0 } group)
            getRequestGroupUsersIDS(group)[friend] = TimeManager.instance.currentServerTimeInSeconds() + day;
        // Goes into the action's own variables, since the command table passes action.urlVars
        // here.
        if (entry.getBool("limited_by_time"))
            parameters["next_limited_request"] = $"{GameContext.dynamicConfig.requestPostsInterval}";
        Analytics.trackRequest("send", name);
        action.events.Add(new TaskEvent("ask_request", entry.getText("item")));
        _needFlushData = true;
    }

    /// <summary>What was asked for reaches others now, and not with the next harvest.</summary>
    public void flushDataIfNeed()
    {
        // One flush covers whatever was marked since the last one; without a mark the queue is
        // left to its usual time.
        if (_needFlushData)
            GameActionProcessor.instance.flush();
        _needFlushData = false;
    }
}
