/*
 * Keeps the park's own post: free gifts, parcels out of the barn, and presents for hidden
 * decorations. The methods that send or accept queue a command; parkCommands leads it to a
 * processLocal method, which changes the local state or skips the action. readPark brings in the
 * day's state: what the mail has carried, how many gifts were sent and who has had one. The
 * windows for free gifts and parcels can give way to the park's own while the player is there.
 */
using engine.core.analytics;
using larkmoor.businesslogic.firclicker.views;
using larkmoor.businesslogic.users.models;
using larkmoor.ui;
using larkmoor.ui.panel;

namespace larkmoor.businesslogic.gifts.controllers;

// The park has a post of its own, and whoever finds a hidden decoration leaves a present.
public sealed partial class LarkmoorGiftManager
{
    /// <summary>What the park's mail carries in a day.</summary>
    public const int maxFirMailCount = GiftRules.MAX_PARK_MAIL;

    public const string INFO_FIR_CLICKER_MAIL_VALUE_ATTR = "fcmva";
    public const string INFO_USERS_RECEIVED_GIFTS_FIR_CLICKER_ATTR = "iurgfc";
    public const string INFO_COUNT_SENT_GIFTS_FIR_CLICKER = "sgfc";

    public static readonly CommandRow[] parkCommands =
    [
        new(LarkmoorCommand.SEND_FIR_FREE_GIFT_TO_USER, action => instance.processLocalSendFirFreeGiftToUser(action)),
        new(LarkmoorCommand.SEND_FIR_GIFT_FROM_BARN, action => instance.processLocalSendFirGiftFromBarn(action)) { staysOnStop = true },
        new(LarkmoorCommand.ACCEPT_USER_ALL_FIR_CLICKER_GIFT, action => instance.processLocalAcceptUserAllFirGift(action)) { queuesUp = true },
        new(LarkmoorCommand.SEND_HIDDEN_GIFT_TO_USER, action => instance.processLocalSendHiddenGiftToUser(action)) { onFriendFarm = true },
    ];

    /// <summary>
    /// Farm ids; null until a state has brought the list, and until then userHasFirFreeGift counts
    /// everybody as served.
    /// </summary>
    private HashSet<string>? _usersReceivedFirGifts;
    /// <summary>
    /// Carries the count from the presents' command over to the parcels' one.
    /// </summary>
    private int _takenAtOnce;

    /// <summary>What the park's post has carried today.</summary>
    public long currentFirMailValue { get; set; }

    public int countSentGiftsFirClicker { get; set; }

    private void readPark(Json value)
    {
        currentFirMailValue = value.getLong(INFO_FIR_CLICKER_MAIL_VALUE_ATTR);
        var counters = value[INFO_GIFTS_ATTR];
        countSentGiftsFirClicker = counters.getInt(INFO_COUNT_SENT_GIFTS_FIR_CLICKER, countSentGiftsFirClicker);
        // Without a list the known one stays. A list that is there but empty goes on, and clears
        // the mark of each neighbour.
        if (counters[INFO_USERS_RECEIVED_GIFTS_FIR_CLICKER_ATTR] is not { exists: true } gifted)
            return;
        _usersReceivedFirGifts = [.. gifted.Select(id => id.asText())];
        // The marks are set to false as well as true, so a new list frees those who were marked
        // before and aren't in it.
        foreach (var user in GameContext.gameManager.neighborsManager.realNeighbours.OfType<LarkmoorGameUser>())
            user.hasFirFreeGift = _usersReceivedFirGifts.Contains(user.farmID);
    }

    // ---- what can be sent there ----

    /// <summary>He can't be given anything in the park, because he was, or because nobody knows yet.</summary>
    public bool userHasFirFreeGift(GameUser? user) =>
        user is null || _usersReceivedFirGifts is null || _usersReceivedFirGifts.Contains(user.farmID) || user is LarkmoorGameUser { hasFirFreeGift: true };

    /// <summary>A gift has to wait until its sender has got something in the park, too. Only neighbours can be found there.</summary>
    public bool needsParkGiftInReturn(GameUser? sender) =>
        sender != null && !userHasFirFreeGift(sender) && GameContext.gameManager.neighborsManager.realNeighbours.Contains(sender);

    public static int itemFirMailCost(ItemMeta item) => item.sendGiftCost;

    /// <summary>
    /// The limit itself may be reached: with 40 left, four pieces at 10 fit and five don't. The
    /// quantity is made long before multiplying, so a large one can't overflow an int.
    /// </summary>
    public bool isEnoughFirMailValue(ItemMeta item, int quantity) => currentFirMailValue + (long)quantity * itemFirMailCost(item) <= maxFirMailCount;

    // ---- asking for it ----

    public void sendFirFreeGiftToUser(ItemMeta? item, List<string> friends)
    {
        if (item != null && friends.Count > 0)
            sendInTurn(LarkmoorCommand.SEND_FIR_FREE_GIFT_TO_USER, new URLVariables(ITEM, $"{item.id}") { [FRIENDS] = string.Join(',', friends) });
    }

    public void sendFirGiftFromBarn(ItemMeta item, GameUser user, int quantity)
    {
        if (quantity > 0)
            enqueue(LarkmoorCommand.SEND_FIR_GIFT_FROM_BARN, new URLVariables("itemID", $"{item.id}") { ["friendID"] = user.farmID, ["quantity"] = $"{quantity}" });
    }

    public void onAcceptFirGiftAll() => askForAll(LarkmoorCommand.ACCEPT_USER_ALL_FIR_CLICKER_GIFT, GIFTS);
    public void onAcceptFirPostAll() => askForAll(LarkmoorCommand.ACCEPT_USER_ALL_FIR_CLICKER_GIFT, POSTS);

    public void sendHiddenGiftToUser(ItemMeta? item, string friend)
    {
        if (item != null && friend.Length > 0)
        {
            forgetFlight();
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                LarkmoorCommand.SEND_HIDDEN_GIFT_TO_USER, new URLVariables(ITEM, $"{item.id}") { ["friendID"] = friend }, clientParams: takeFlight());
        }
    }

    /// <summary>The buttons of a portal's page are there wherever the player is.</summary>
    public override void openSendGiftFreeWindow(ItemMeta? giftedItem, GameUser? user, bool isOpenFromUnion)
    {
        // In somebody else's park the first branch fails; the player then gets the usual window if
        // isAtHome holds, or else a notice.
        if (player.isSceneOwner && LarkmoorUIContext.isInPark)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirMailWIndow, new ParametersCollection { [FirMailWindow.FRIEND] = user });
        else if (GameContext.gameManager.locationManager.isAtHome)
            base.openSendGiftFreeWindow(giftedItem, user, isOpenFromUnion);
        else
            GameContext.uiContext.showSingleNotification(GameContext.text["cant_show_neighbours_window"]);
    }

    public override void openSendGiftWindow(ItemMeta meta, GameUser? user, bool isOpenFromUnion)
    {
        if (LarkmoorUIContext.isInPark)
            LarkmoorWindowProvider.instance.showWindow("FirGiftSendWindow", new ParametersCollection { ["giftedItem"] = meta, ["user"] = user });
        else
            base.openSendGiftWindow(meta, user, isOpenFromUnion);
    }

    public override bool objectActionStatus(ActionsQueue queue, string commandName) => commandName switch
    {
        LarkmoorCommand.SEND_FIR_FREE_GIFT_TO_USER or LarkmoorCommand.ACCEPT_USER_ALL_FIR_CLICKER_GIFT or LarkmoorCommand.SEND_FIR_GIFT_FROM_BARN
            or LarkmoorCommand.ADD_TO_WISH_LIST or LarkmoorCommand.REMOVE_FROM_WISH_LIST => true,
        _ => base.objectActionStatus(queue, commandName),
    };

    // ---- doing it ----

    public void processLocalSendFirFreeGiftToUser(GameAction action)
    {
        // giveTo gets the test for who is already served and the mark to set. That mark is what
        // userHasFirFreeGift sees afterwards, since the set of ids isn't touched here. Without a
        // result nothing is counted.
        if (giveTo(action, userHasFirFreeGift, static user => ((LarkmoorGameUser)user).hasFirFreeGift = true) is not var (item, count))
            return;
        countSentGiftsFirClicker += count;
        Analytics.trackFreeGift(item.itemName, "gift", "send", count);
        action.events.Add(new TaskEvent("sent_gifts_fir_clicker", "", 0, count));
    }

    public void processLocalSendFirGiftFromBarn(GameAction action)
    {
        // The room is charged after post has said how many went: 3 pieces at cost 20 add 60. An
        // unknown item, one not for the park or a refused parcel skips the action and leaves the
        // value alone.
        if (ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars["itemID"]!)) is { } item && GiftRules.isForPark(item)
            && post(action, item, quantity => isEnoughFirMailValue(item, quantity)) is { } sent)
            currentFirMailValue += (long)sent * itemFirMailCost(item);
        else
            action.skip();
    }

    /// <summary>One press takes presents, and then parcels: the player hears one number.</summary>
    public void processLocalAcceptUserAllFirGift(GameAction action)
    {
        // Gifts whose sender still waits for something in the park are to be held back by this
        // test.
        _takenAtOnce += acceptAll(action, needsParkGiftInReturn, withEvent: false);
        // Parcels are still to come, so nothing is told yet: 3 presents leave 3 here, 2 parcels
        // make it 5, and 5 is told once. A request for GIFTS with parcels stored therefore has to
        // be followed by one for POSTS.
        if (action.urlVars["gifts_type"] == GIFTS && postStored.Count > 0)
            return;
        tellTaken(_takenAtOnce, freeGiftsStored.Count + postStored.Count > 0);
        _takenAtOnce = 0;
    }

    public void processLocalSendHiddenGiftToUser(GameAction action)
    {
        // A missing friend, an item id that is no number, or an item not meant for hidden presents
        // skips the action before anything is shown.
        if (action.urlVars["friendID"] is not { Length: > 0 } || !NumberHelper.TryIntParse(action.urlVars["giftItemId"] ?? "", out int id)
            || ObjectManager.getMetaById(id) is not { giftForHidden: true } item)
        {
            action.skip();
            return;
        }
        fly(action, item, 0, "msgSendingPresent", 0.5f);
        if (!GameContext.gameManager.userManager.player.isSceneOwner && UIContext.currentBottomHUD is GuiBottomPanelFriend panel)
        {
            panel.getFriendIconPos();
            // Relies on fly having left a reward at the end of the list. endPoint is read after
            // getFriendIconPos, so keep that order.
            action.rewards[^1].dropParams!.endPoint = endPoint;
        }
        Analytics.trackFreeGift(item.itemName, "hidden_gift", "send", 1);
        action.events.Add(new TaskEvent("send_hidden_gift", item.itemName));
        LarkmoorGameManager.instance.hiddenDecorManager.processLocalGiveGiftToUser(action);
    }
}
