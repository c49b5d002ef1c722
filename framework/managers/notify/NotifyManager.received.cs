/*
 * Keeps the requests that friends have made of the player, and carries his answers back.
 * loadFriendRequestsAndReturnCount reads them from a friend's element and files them through
 * addRequest under ids given out here, and receivedRequests turns them into rows for a list.
 * Accepting or discarding queues an action; its local handler then removes the record and sets
 * _needFlushData. friendsRequests and friendsRequestCount have to change together. Apart from
 * that, setupRewardPostHelper makes a window's button that starts sendGameRequest.
 */
namespace engine.core.managers.notify;

// What friends ask of the player, and the buttons with which windows offer to tell friends.
public abstract partial class NotifyManager
{
    private const string INVITATION = "invite_user_to_neighbors";

    /// <summary>
    /// The next free id, one above the highest used so far. forgetReceived doesn't reset it, so a
    /// list that still shows old requests can't hit a new one by its id.
    /// </summary>
    private int _lastRequestID;

    /// <summary>Requests that wait for an answer, by their ids.</summary>
    public Dictionary<int, Json> friendsRequests { get; set; } = [];
    /// <summary>
    /// Goes along with the size of friendsRequests through addRequest, deleteRequest and
    /// forgetReceived. Whoever sets the dictionary from outside has to set this as well.
    /// </summary>
    public int friendsRequestCount { get; set; }

    private static long nowOnDevice => GameRoot.current.clock.milliseconds;

    /// <summary>What friends ask for, as a list can show it.</summary>
    public List<FriendRequest> receivedRequests =>
    [
        .. from record in friendsRequests.Values
           let friend = GameContext.gameManager.neighborsManager.neighbours.Find(user => user.profile.socialUID == record.getText("friendID"))
           where friend != null
           select new FriendRequest(record.getInt("requestID"), record.getText("requestName"), friend, ObjectManager.getMetaById(record["data"].getInt("item_id"))),
    ];

    /// <summary>The server is about to name them all again.</summary>
    public void forgetReceived()
    {
        friendsRequests.Clear();
        friendsRequestCount = 0;
    }

    /// <summary>
    /// Adds the requests of one friend and returns the count for all friends together, not for this
    /// one.
    /// </summary>
    public int loadFriendRequestsAndReturnCount(XmlElement userElement, GameUser sender)
    {
        if (userElement.attributes.find("requests")?.value is not { } text)
            return friendsRequestCount;
        try
        {
            foreach (var (name, data) in Json.parse(text).members)
            {
                if (!gameRequests.has(name))
                    continue;
                if (name == INVITATION && !sender.pending)
                    break;
                long time = data.getLong("time"), now = TimeManager.instance.currentServerTimeInSeconds();
                // Leaves out requests whose time is over, those with no count left (a missing
                // count is 1) and those that already list the player among their users.
                if (now >= time || data.getInt("count", 1) < 1 || data["user"].has(player.profile.socialUID))
                    continue;
                // The server's deadline in seconds becomes one on the device's clock in
                // milliseconds, so later checks need no server time. With 60 seconds left and the
                // device at 5,000,000, it is 5,060,000.
                addRequest(_lastRequestID, Json.obj(
                    ("time", nowOnDevice + (time - now) * 1000), ("data", data), ("requestName", name), ("requestID", _lastRequestID), ("friendID", sender.profile.socialUID)));
            }
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or FormatException)
        {
            // Unreadable text must not stop the loading of other friends. Requests filed before
            // the error stay and are counted.
            Log.e("Can not process request:" + text, LogTag.SOCIAL);
        }
        return friendsRequestCount;
    }

    /// <summary>
    /// A known id replaces its record and leaves the count alone.
    /// </summary>
    public void addRequest(int id, Json record)
    {
        if (friendsRequests.TryAdd(id, record))
            friendsRequestCount++;
        else
            friendsRequests[id] = record;
        // Keeps the next id above any id given from outside: after 7 it is 8, and a later 3
        // doesn't lower it.
        _lastRequestID = Math.Max(_lastRequestID, id + 1);
    }

    /// <summary>
    /// The id alone decides; name and friend aren't looked at. An unknown id changes nothing, so
    /// the count can't fall twice for one request.
    /// </summary>
    public void deleteRequest(int id, string requestName, string friendID)
    {
        if (friendsRequests.Remove(id))
            friendsRequestCount--;
    }

    /// <summary>
    /// Only queues the answer. The record has to stay until processLocalAcceptRequest, which needs
    /// it for the deadline and removes it.
    /// </summary>
    public void acceptRequest(int id, string requestName, string friendID, Json? more)
    {
        if (!friendsRequests.TryGetValue(id, out var record))
            return;
        var fields = fieldsOf(id, requestName, friendID);
        foreach (var (name, value) in more?.members ?? [])
            fields[name] = value.asText();
        // Written after the additional fields, so the item comes from the record even if they name
        // another.
        fields["item_id"] = record["data"].getTextOrNull("item_id");
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.ACCEPT_REQUEST, fields);
    }

    public void discardRequest(int id, string requestName, string friendID)
    {
        if (friendsRequests.ContainsKey(id))
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.DISCARD_REQUEST, fieldsOf(id, requestName, friendID));
    }

    private static URLVariables fieldsOf(int id, string requestName, string friendID) =>
        new("requestName", requestName) { ["friendID"] = friendID, ["requestID"] = $"{id}" };

    /// <summary>"requestID", "requestName" and "friendID" say which request.</summary>
    public virtual void processLocalAcceptRequest(GameAction action, URLVariables parameters, XmlDocument? answer)
    {
        // A missing id becomes -1. The ids given out here start at 0, so it finds none of them.
        int id = NumberHelper.IntParse(parameters["requestID"] ?? "-1");
        string name = parameters["requestName"] ?? "";
        if (!friendsRequests.TryGetValue(id, out var record) || !gameRequests.has(name))
        {
            action.skip();
            return;
        }
        // Removed before the deadline is checked, so that an expired request leaves the list too.
        deleteRequest(id, name, parameters["friendID"] ?? "");
        if (record.getLong("time") <= nowOnDevice)
        {
            MessageBoxUtil.showMessage(GameContext.text["msgOldRequest"]);
            action.skip();
            return;
        }
        Analytics.trackRequest("accept", name);
        _needFlushData = true;
    }

    /// <summary>
    /// Unlike accepting, this checks neither deadline nor presence: an expired request can be
    /// discarded as well.
    /// </summary>
    public virtual void processLocalDiscardRequest(GameAction action, URLVariables parameters)
    {
        string name = parameters["requestName"] ?? "";
        deleteRequest(NumberHelper.IntParse(parameters["requestID"] ?? "-1"), name, parameters["friendID"] ?? "");
        Analytics.trackRequest("discard", name);
        _needFlushData = true;
    }

    // ---- a window's buttons ----

    /// <summary>Shows the one of a window's two buttons that fits: to go on, to tell friends, or to tell them for a reward.</summary>
    public void setupRewardPostHelper(
        IZephObject plainButton, IZephObject rewardButton, string requestName, Action onContinue, Action? onPost, Action? onCancel, bool bucksShare)
    {
        // Both are cleaned first, because a window may be set up again with the other button and
        // the old one must not keep its handler.
        ButtonHelper.cleanUpButton(plainButton);
        ButtonHelper.cleanUpButton(rewardButton);
        var entry = gameRequests[requestName];
        var config = GameContext.dynamicConfig;
        // The limit itself is not enough: with a wallShareLevel of 5 sharing starts at level 6.
        // The rewarded button needs all of this, and its own level besides.
        bool canShare = entry.exists && (isLocalizedRequest(entry) || !config.postOnlyLocalized) && social is { isSupportsWall: true } && config.wallShareLevel < player.level;
        bool isRewarded = canShare && bucksShare && config.wallAdsShareLevel < player.level;
        (plainButton.active, rewardButton.active) = (!isRewarded, isRewarded);
        // Belongs to this one setup, so a quick second click can't post twice, while a new setup
        // can be clicked again.
        bool isClicked = false;
        ButtonHelper.setupButton(isRewarded ? rewardButton : plainButton, () =>
        {
            if (isClicked)
                return;
            isClicked = true;
            // Without a reward both outcomes run onCancel, so onPost means a rewarded post that
            // went through. onContinue is for the case that nothing can be shared.
            if (canShare)
                sendGameRequest(requestName, null, isRewarded ? onPost : onCancel, onCancel);
            else
                onContinue();
        }, canShare ? social!.shareText : GameContext.text["btnContinue"]);
    }
}
