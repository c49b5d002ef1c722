/*
 * Carries the player's dealings with neighbours from the button to the queue and on to local
 * processing. A public method checks the request and, if it may go, send enqueues a command with
 * the short id. When the action is processed, its row in commands runs the same check again, sets
 * isWaitServerData and applies any local change. While that flag stands, the checks let no further
 * request through. Buying a slot goes its own way, with a price and no such flag.
 */
using engine.core.managers.transaction;

namespace engine.core.managers.neighbors;

// Asking, answering, and leaving. Whatever the player does, he hears from the server what came of it before he does the next.
public abstract partial class NeighborsManager
{
    private const string SHORT_ID = "short_id";
    private const string CLUB_LEVEL = "friend_club_level";

    private static NeighborsManager manager => GameContext.gameManager.neighborsManager;

    /// <summary>
    /// One row for each command, with what it does locally. Removing also demands a known user,
    /// since checkKnown lets unknown ones pass but the local step needs the user object.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        row(Command.SEND_NEIGHBOURHOOD_REQUEST, (it, who) => it.checkSendNeighbourhoodRequest(who), static (_, _, action) =>
            action.events.Add(new TaskEvent(Command.SEND_NEIGHBOURHOOD_REQUEST, "neighbours_manager"))),
        row(Command.ACCEPT_NEIGHBOURHOOD_REQUEST, (it, who) => it.checkAcceptNeighbourhoodRequest(who)),
        row(Command.REJECT_NEIGHBOURHOOD_REQUEST, (it, who) => it.checkRejectNeighbourhoodRequest(who)),
        row(Command.CANCEL_NEIGHBOURHOOD_REQUEST, (it, who) => it.checkCancelNeighbourhoodRequest(who), progressDelay: 10000),
        row(Command.REMOVE_NEIGHBOUR, (it, who) => userOf(who) != null && it.checkRemoveNeighbour(who), static (it, who, _) => it.removeNeighbour(userOf(who)!)),
        new(Command.BUY_NEIGHBORS_SLOT, action => manager.processLocalBuyNeighborsSlot(action)),
        new(Command.UPDATE_INVITABLE_LIST) { waits = true, changes = [] },
        new(Command.SPEED_UP_INVITABLE_REFRESH, action => manager.processLocalSpeedupInvitableRefresh(action)),
        new(Command.SET_INVITABLE_FLAG, action => processLocalSetInvitableFlag(action)) { changes = ["can_be_invited"] },
    ];

    /// <summary>
    /// Wraps a check and an optional local change into a command row. The check runs anew here
    /// because things may have changed since the action was queued.
    /// </summary>
    private static CommandRow row(
        string name, Func<NeighborsManager, string, bool> mayGo, Action<NeighborsManager, string, GameAction>? apply = null, long progressDelay = 1) => new(name, action =>
    {
        // A missing id becomes an empty one, which the checks turn down.
        string who = action.urlVars[SHORT_ID] ?? "";
        if (!mayGo(manager, who))
        {
            action.skip();
            return;
        }
        // Set only after the check, which would otherwise fail on this very flag. A second request
        // queued behind this one is then skipped as long as the flag stands.
        manager.isWaitServerData = true;
        apply?.Invoke(manager, who, action);
    }) { waits = true, progressDelay = progressDelay, changes = [] };

    private static GameUser? userOf(string shortID) => GameUser.getByShortIdOrReturnNull(shortID);

    // ---- what the player does ----

    /// <returns>Whether it is on its way.</returns>
    public bool sendNeighbourhoodRequest(string shortID) => send(Command.SEND_NEIGHBOURHOOD_REQUEST, shortID, checkSendNeighbourhoodRequest(shortID));
    public void acceptNeighbourhoodRequest(string shortID) => send(Command.ACCEPT_NEIGHBOURHOOD_REQUEST, shortID, checkAcceptNeighbourhoodRequest(shortID));
    public void rejectNeighbourhoodRequest(string shortID) => send(Command.REJECT_NEIGHBOURHOOD_REQUEST, shortID, checkRejectNeighbourhoodRequest(shortID));
    public void cancelNeighbourhoodRequest(string shortID) => send(Command.CANCEL_NEIGHBOURHOOD_REQUEST, shortID, checkCancelNeighbourhoodRequest(shortID));
    public void removeNeighbour(string shortID) => send(Command.REMOVE_NEIGHBOUR, shortID, checkRemoveNeighbour(shortID));

    /// <summary>
    /// Sends the club level along; processLocalBuyNeighborsSlot skips an action without it.
    /// </summary>
    public void buyNeighborsSlot() => GameActionProcessor.instance.actionsQueue.enqueueAction(
        Command.BUY_NEIGHBORS_SLOT, new URLVariables(CLUB_LEVEL, friendClubLevel.ToString(CultureInfo.InvariantCulture)));

    /// <summary>
    /// The check has run by now as an argument of the caller, and has shown its message if there
    /// was one.
    /// </summary>
    private static bool send(string command, string shortID, bool mayGo)
    {
        if (mayGo)
            GameActionProcessor.instance.actionsQueue.enqueueAction(command, new URLVariables(SHORT_ID, shortID));
        return mayGo;
    }

    // ---- whether he may ----

    public bool checkSendNeighbourhoodRequest(string shortID)
    {
        // Only ASCII digits pass: "12a" and an empty id are both refused with a message.
        if (shortID.Length == 0 || !shortID.All(char.IsAsciiDigit))
            return refuse("id_error");
        if (shortID == player.shortID)
            return refuse("unable_self_invite");
        if (!canAddNeighbour)
            return refuse("nw_limit_reached_extended_text");
        // Silent, unlike the refusals above. They come first, so a full list is reported even
        // while an answer is awaited.
        if (isWaitServerData)
            return false;
        // An unknown id gives null and falls through to true. Friendship is tested before pending
        // requests, so it decides which message appears.
        return userOf(shortID) switch
        {
            { isGameNeighbour: true } or { isSocialFriend: true } => refuse("user_is_friend_already"),
            { neighbourhoodRequestSent: true } => refuse("neighbourhood_request_sent"),
            { neighbourhoodRequestReceived: true } => refuse("neighbourhood_request_received"),
            _ => true,
        };
    }

    public bool checkAcceptNeighbourhoodRequest(string shortID)
    {
        if (shortID.Length == 0)
            return false;
        // Accepting takes up a place, so the limit is tested first; rejecting and cancelling don't
        // ask for one.
        return canAddNeighbour ? checkKnown(shortID, static user => user.neighbourhoodRequestReceived) : refuse("nw_limit_reached_extended_text");
    }

    public bool checkRejectNeighbourhoodRequest(string shortID) => checkKnown(shortID, static user => user.neighbourhoodRequestReceived);
    public bool checkCancelNeighbourhoodRequest(string shortID) => checkKnown(shortID, static user => user.neighbourhoodRequestSent);
    public bool checkRemoveNeighbour(string shortID) => checkKnown(shortID, static user => user.isGameNeighbour);

    /// <summary>Whom the game doesn't know, the server may.</summary>
    private bool checkKnown(string shortID, Func<GameUser, bool> fits) =>
        shortID.Length > 0 && !isWaitServerData && (userOf(shortID) is not { } user || fits(user));

    /// <summary>
    /// Returns false so that a check can show its reason and end in one statement.
    /// </summary>
    private static bool refuse(string text)
    {
        GameContext.uiContext.showMessage(GameContext.text[text]);
        return false;
    }

    private void processLocalBuyNeighborsSlot(GameAction action)
    {
        if (!canBuyNeighborsSlots || !action.urlVars.hasItem(CLUB_LEVEL))
        {
            action.skip();
            return;
        }
        // Who can't pay gets a message instead of the place: the price comes first.
        GameContext.gameManager.rewardManager.processActionRewards(null, NeighbourRules.nextSlot(farm, _purchasedNeighborsSlots), "price", action);
        // The rewards are marked only after processActionRewards has run for this action, so that
        // the price is booked under neighbours.
        foreach (var reward in action.rewards)
            reward.transactionType = TransactionManager.NEIGHBOURS;
        // Raised after the price was looked up: with two slots bought, nextSlot gets 2, and the
        // count becomes 3 only then.
        _purchasedNeighborsSlots++;
        _slotBoughtAt = GameRoot.current.clock.milliseconds;
    }
}
