/*
 * Sends the player's membership commands and does locally what need not wait for the server's
 * answer. A public method such as removeUserFromUnion tests the right and enqueues a command with
 * its values as text; in its turn the commands table leads to the matching processLocal method,
 * which tests again and either skips the action or makes the local changes. _pendingUpdateUsers
 * ties commands together: leaving, deciding on a candidate and removing a member add farm IDs to
 * it, and mayDecide is false while it holds any.
 */
using engine.core.rules.clans;
using static engine.core.actionProcessor.Command;

namespace engine.core.managers.unions;

// Coming, going, and who may do what. Each command asks again when its turn has come, and is skipped when it may not be any more.
public abstract partial class UnionManager
{
    /// <summary>
    /// Looked up at each call, because the static command table is built once and must not hold on
    /// to one manager.
    /// </summary>
    private static UnionManager manager => GameContext.gameManager.unionManager!;

    /// <summary>
    /// Binds each command name to its local step. The row helper sets once only for waiting
    /// commands, except UNION_BUFF_INVEST, which may stand in the queue repeatedly as far as this
    /// table goes. Rows with concernsOthers call tellPendingUsers when they are over.
    /// UPDATE_UNION_INFO is built without the helper, so that it can declare an empty list of
    /// changes.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        row(CREATE_UNION, (it, action) => it.processLocalCreateUnion(action)),
        row(UPDATE_UNION, (it, action) => it.processLocalUpdateUnion(action)),
        row(LEAVE_UNION, (it, action) => it.processLocalLeaveUnion(action), concernsOthers: true),
        row(CONNECT_UNION, (it, action) => it.processLocalConnectUnion(action)),
        row(UNION_PROCESS_PENDING_USER, (it, action) => it.processLocalUnionProcessPendingUser(action), concernsOthers: true),
        row(UNION_USER_LIKE, (it, action) => it.processLocalUnionUserLike(action)),
        row(CANCEL_UNION_REQUEST, (it, action) => it.processLocalCancelUnionRequest(action)),
        row(CHANGE_ACCEPT_UNIONS_INVITATIONS_STATUS, (it, action) => it.processLocalChangeAcceptUnionsInvitationsStatus(action), waits: false),
        row(SEND_UNION_INVITATION, (it, action) => it.processLocalSendUnionInvitation(action)),
        row(DELETE_UNION_INVITATION, (it, action) => it.processLocalDeleteUnionInvitation(action)),
        row(REMOVE_USER_FROM_UNION, (it, action) => it.processLocalRemoveUserFromUnion(action), concernsOthers: true),
        row(CHANGE_UNION_MEMBER_ROLE, (it, action) => it.processLocalChangeUnionMemberRole(action)),
        new(UPDATE_UNION_INFO, action => manager.processLocalUpdateUnionInfo(action)) { changes = [] },
        row(UNION_BUFF_INVEST, (it, action) => it.processLocalUnionBuffInvest(action), progressDelay: 10000),
        row(UNION_BUFF_POINTS_REFRESH, (it, action) => it.processLocalUnionBuffPointsRefresh(action), waits: false, progressDelay: 10000),
        row(RECEIVE_UNION_CONTEST_REWARD, (it, action) => it.processLocalReceiveContestReward(action), waits: false, progressDelay: 10000),
    ];

    /// <param name="concernsOthers">The owner decides on nobody else before it is answered, whatever the answer leaves out.</param>
    private static CommandRow row(string name, Action<UnionManager, GameAction> apply, bool waits = true, long progressDelay = 1, bool concernsOthers = false) =>
        new(name, action => apply(manager, action))
        {
            waits = waits, progressDelay = progressDelay, once = waits && name != UNION_BUFF_INVEST, whenOver = concernsOthers ? static _ => manager.tellPendingUsers() : null,
        };

    // ---- what the player does ----

    /// <param name="asRequest">The clan has to say yes first.</param>
    public void sendConnect(string creatorId, string unionId, bool asRequest)
    {
        if (mayConnect(creatorId, unionId))
            queue.enqueueAction(CONNECT_UNION, new URLVariables("union_creator_user_id", creatorId) { ["union_id"] = unionId, ["as_request"] = text(asRequest) });
    }

    public void unionProcessPendingUser(GameUser user, bool isAccept)
    {
        if (mayDecide)
            queue.enqueueAction(UNION_PROCESS_PENDING_USER, new URLVariables("union_pending_user_id", user.farmID) { ["is_accept_user"] = text(isAccept) });
    }

    public void unionProcessUserLike(GameUser user, bool isLike)
    {
        if (likeDislikeAvailable(user.farmID))
            queue.enqueueAction(UNION_USER_LIKE, new URLVariables("union_liked_user_id", user.farmID) { ["is_like"] = text(isLike) });
        else
            GameContext.uiContext.showMessage(GameContext.text["votingIsNotAvailableText"]);
    }

    public void cancelUnionRequest(Union union) => drop(CANCEL_UNION_REQUEST, union);

    public void deleteUnionInvitation(Union union) => drop(DELETE_UNION_INVITATION, union);

    private static void drop(string command, Union union)
    {
        // A clan without an id can't be named to the server, so nothing is sent.
        if (!string.IsNullOrEmpty(union.unionId))
            queue.enqueueAction(command, new URLVariables("union_id", union.unionId) { ["union_creator_id"] = union.unionCreatorId });
    }

    public void changeUnionInvitationStatus(bool accept) =>
        queue.enqueueAction(CHANGE_ACCEPT_UNIONS_INVITATIONS_STATUS, new URLVariables("accept_invitations", text(accept)));

    public void sendInviteToUnion(string id, bool isShortId)
    {
        if (checkUnionInvitationData(id, isShortId))
            queue.enqueueAction(SEND_UNION_INVITATION, new URLVariables("id", id) { ["is_short_id"] = text(isShortId) });
    }

    public void removeUserFromUnion(GameUser user)
    {
        if (mayRemove(user))
            queue.enqueueAction(REMOVE_USER_FROM_UNION, new URLVariables("union_friend_id", user.farmID));
    }

    /// <summary>
    /// Nothing is tested here; processLocalChangeUnionMemberRole decides. The status travels as its
    /// enum number in invariant digits, because that method compares it as text.
    /// </summary>
    public void changeUnionMemberRole(string userId, UnionUserStatus status) => queue.enqueueAction(CHANGE_UNION_MEMBER_ROLE, new URLVariables("union_ceo_id", _playerUnion?.getCeoId() ?? "")
    {
        ["union_friend_id"] = userId,
        ["new_status"] = ((int)status).ToString(CultureInfo.InvariantCulture),
    });

    public void updateUnionInfo() => queue.enqueueAction(UPDATE_UNION_INFO);

    /// <summary>
    /// The handlers read this spelling back with BoolParse.
    /// </summary>
    private static string text(bool value) => value ? "True" : "False";

    // ---- whether he may ----

    private bool mayConnect(string? creatorId, string? unionId) =>
        unionsAvailable && !player.hasUnion && !string.IsNullOrEmpty(creatorId) && !string.IsNullOrEmpty(unionId);

    /// <summary>One decision at a time: the server has to tell the others first.</summary>
    private bool mayDecide => player.isUnionOwner && _pendingUpdateUsers.Count == 0;

    /// <summary>
    /// An owner passes for anybody, a CEO only for beginners. The button and the handler both ask
    /// here, so a role that changed in between is noticed.
    /// </summary>
    private static bool mayRemove(GameUser user) => player.isUnionOwner || (player.isUnionCeo && user.isUnionBeginner);

    /// <summary>
    /// One vote for each person, of either kind: a like also rules out a later dislike. A list that
    /// is still null counts as no vote.
    /// </summary>
    public bool likeDislikeAvailable(string farmID) => unionLikes?.Contains(farmID) != true && unionDisLikes?.Contains(farmID) != true;

    /// <summary>
    /// The larger of the player's level and the clan's present minimum goes to the rules: at level
    /// 20 in a clan that asks for 25, it is 25. The level text is parsed and written again, so that
    /// the rules get invariant digits.
    /// </summary>
    public bool checkUnionSettings(string name, string description, string level, string type, string language, string frame, string background, string picture) =>
        ClanRules.fits(
            settings, Math.Max(player.level, player.union?.unionMemberMinLevel ?? 0), name, description, NumberHelper.IntParseWithPersianSymbols(level).ToString(CultureInfo.InvariantCulture), type, language, frame, background, picture);

    /// <summary>
    /// The handlers' way to the same test, from the values that the command carries. A missing
    /// value becomes an empty text and is left to the rules to judge.
    /// </summary>
    private bool checkUnionSettings(URLVariables clan)
    {
        return checkUnionSettings(
            field("union_name"), field("union_description"), field("union_level"), field("union_type"), field("union_priority_language"), field("union_frame"),
            field("union_background"), field("union_picture"));

        string field(string key) => clan[key] ?? "";
    }

    /// <summary>
    /// Runs at the click and again when the command's turn comes, and both times a refusal shows
    /// its message. A blank id is refused without one.
    /// </summary>
    public bool checkUnionInvitationData(string id, bool isShortId)
    {
        if (id.Trim().Length == 0)
            return false;
        var invitee = isShortId ? GameUser.getByShortIdOrReturnNull(id.Trim()) : GameUser.getByFarmIdOrReturnNull(id);
        // The order of the cases decides which message is shown, and null must come first because
        // the others read the invitee. With a minimum of 10, somebody at level 9 gets the level
        // message even if he also blocks invitations. A player without a clan skips both clan
        // cases, and a pending candidate is not yet taken for a member.
        string? objection = invitee switch
        {
            null => null, // the server knows more people
            { isPlayer: true } => "unable_self_invite",
            _ when _playerUnion is { } union && invitee.level < union.unionMemberMinLevel => "unionUserFriendsNotEnoughLevelMsg",
            _ when _playerUnion is { } union && invitee.uniqUnionID == union.uniqUnionID && !union.isPending(invitee) => "unionUserFriendsAlreadyInYourUnionMsg",
            { availableAcceptUnionsInvitations: true } => null,
            _ => "unionUserFriendsBlockUnionInvitationMsg",
        };
        if (objection != null)
            GameContext.uiContext.showMessage(GameContext.text[objection]);
        return objection is null;
    }

    // ---- doing it ----

    private static void skipUnless(GameAction action, bool may)
    {
        if (!may)
            action.skip();
    }

    /// <summary>
    /// The price is booked as a negative reward, so a price of 500 adds -500 coins. The money is
    /// tested again because commands ahead in the queue may have spent it. No clan record is made
    /// here.
    /// </summary>
    public void processLocalCreateUnion(GameAction action)
    {
        if (unionsAvailable && isEnoughCoinsToUnionCreate && checkUnionSettings(action.urlVars))
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName("coins"), -unionPrice));
        else
            action.skip();
    }

    /// <summary>
    /// Only a gate: the new settings are not written into the local record here.
    /// </summary>
    public void processLocalUpdateUnion(GameAction action) => skipUnless(action, checkUnionSettings(action.urlVars));

    public void processLocalLeaveUnion(GameAction action)
    {
        // An owner can leave only as the last member; with two members the command is skipped.
        if (_playerUnion is not { } union || (player.isUnionOwner && union.membersCount > 1))
        {
            action.skip();
            return;
        }
        if (chat is { isChatSupported: true, hasUnionRoom: true })
            chat.leaveRoom(union.uniqUnionID);
        // Taken down before the command is over, because tellPendingUsers runs then and the others
        // have to be known by that time.
        _pendingUpdateUsers.AddRange(union.unionActiveUsers.Where(user => !user.isPlayer).Select(user => user.farmID));
        // An owner who gets this far was the only member, so the clan must not stay among the
        // preferred ones.
        if (player.isUnionOwner)
            _preferredUnions.Remove(union.uniqUnionID);
    }

    /// <summary>
    /// Asked again because the player may have got into a clan since the click; otherwise nothing
    /// changes locally.
    /// </summary>
    public void processLocalConnectUnion(GameAction action) => skipUnless(action, mayConnect(action.urlVars["union_creator_user_id"], action.urlVars["union_id"]));

    public void processLocalUnionProcessPendingUser(GameAction action)
    {
        var user = GameUser.get(action.urlVars["union_pending_user_id"] ?? "");
        // Of two decisions queued together, the first puts its candidate into _pendingUpdateUsers,
        // and the second is skipped if the list hasn't been emptied by then.
        if (!mayDecide)
        {
            action.skip();
            return;
        }
        // The candidate leaves the local record whether he is accepted or refused; is_accept_user
        // is not read here.
        _playerUnion?.removeUnionUser(user);
        _pendingUpdateUsers.Add(user.farmID);
        tellOfCandidates();
    }

    /// <summary>
    /// Listeners hear of the change before the open windows are redrawn, so callers must have
    /// finished their changes to users and votes by then.
    /// </summary>
    private void tellOfCandidates()
    {
        onCandidatesNotificationUpdate?.Invoke();
        windows.refreshOpened();
    }

    public void processLocalUnionUserLike(GameAction action)
    {
        var user = GameUser.get(action.urlVars["union_liked_user_id"] ?? "");
        // Tested again so that two queued votes on one person can't both count; the first has put
        // him in a list by now.
        if (!likeDislikeAvailable(user.farmID))
        {
            action.skip();
            return;
        }
        // Besides the list that bars a second vote, the person's own counter is raised, so that
        // the refresh below already shows the new number.
        if (NumberHelper.BoolParse(action.urlVars["is_like"] ?? ""))
        {
            (unionLikes ??= []).Add(user.farmID);
            user.unionLike++;
        }
        else
        {
            (unionDisLikes ??= []).Add(user.farmID);
            user.unionDisLike++;
        }
        tellOfCandidates();
        // The voter is paid the same for a like as for a dislike.
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(unionScoreItem), unionCandidateVoteReward));
    }

    public void processLocalCancelUnionRequest(GameAction action) => skipWithoutUnion(action);

    public void processLocalDeleteUnionInvitation(GameAction action) => skipWithoutUnion(action);

    /// <summary>
    /// Both ids are needed, since neither names a clan alone: the cache key is made of the two. The
    /// request or invitation itself is not touched here.
    /// </summary>
    private static void skipWithoutUnion(GameAction action) =>
        skipUnless(action, !string.IsNullOrEmpty(action.urlVars["union_id"]) && !string.IsNullOrEmpty(action.urlVars["union_creator_id"]));

    public void processLocalChangeAcceptUnionsInvitationsStatus(GameAction action)
    {
        // The server's word counts.
    }

    public void processLocalSendUnionInvitation(GameAction action) =>
        skipUnless(action, checkUnionInvitationData(action.urlVars["id"] ?? "", NumberHelper.BoolParse(action.urlVars["is_short_id"] ?? "")));

    public void processLocalRemoveUserFromUnion(GameAction action)
    {
        // The var pattern matches whatever it is given, so only mayRemove decides in the second
        // half; it is there to name the user for the steps below. An empty id ends the test before
        // any lookup.
        if (action.urlVars["union_friend_id"] is not { Length: > 0 } id || GameUser.get(id) is var user && !mayRemove(user))
        {
            action.skip();
            return;
        }
        _playerUnion?.removeUnionUser(user);
        // Until this entry is gone, the owner can't decide on candidates.
        _pendingUpdateUsers.Add(id);
    }

    public void processLocalChangeUnionMemberRole(GameAction action)
    {
        // An owner may give any role, while a CEO may only move a beginner to status 2, compared
        // as text. The two patterns come first because the rest uses the id and status that they
        // bind.
        bool may = action.urlVars["union_friend_id"] is { Length: > 0 } id && action.urlVars["new_status"] is { Length: > 0 } status
            && (player.isUnionOwner || (player.isUnionCeo && GameUser.get(id).isUnionBeginner && status == "2"));
        // The role in the local record stays as it is; only the right to ask is settled here.
        skipUnless(action, may);
    }

    public void processLocalUpdateUnionInfo(GameAction action)
    {
        // Only the answer matters.
    }
}
