namespace engine.core.managers.gift;

// Sending and taking.
public abstract partial class GiftManager
{
    private const string FLIGHT = "flight";
    private const string TYPE = "gifts_type";
    protected const string GIFTS = "gift";
    protected const string POSTS = "post";
    protected const string ITEM = "giftItemId";
    protected const string FRIENDS = "friendIDs";

    /// <summary>Seconds between two looks whether the next one may go.</summary>
    private const float TURN = 0.05f;

    private readonly List<(string command, URLVariables parameters, Dictionary<string, object> flight)> _waiting = [];
    private string? _nextTurn;

    private static GiftManager manager => GameContext.gameManager.giftManager;

    public static readonly CommandRow[] commands =
    [
        new(Command.SEND_FREE_GIFT_TO_USER, action => manager.processLocalSendFreeGiftToUser(action)) { refreshDelay = 0.65f },
        new(Command.SEND_GIFT_FROM_BARN, action => manager.processLocalSendGiftFromBarn(action)),
        new(Command.ACCEPT_USER_GIFT, action => manager.processLocalAcceptUserGift(action)) { queuesUp = true },
        new(Command.ACCEPT_USER_ALL_GIFT, action => manager.processLocalAcceptUserAllGift(action)),
    ];

    // ---- how the picture of the next gift flies ----

    public Vec3? startPoint { get; set; }
    public Vec3? endPoint { get; set; }
    public Vec3? startSize { get; set; }
    public Vec3? endSize { get; set; }

    /// <param name="to">None for what flies to where the player keeps it.</param>
    public void setFlight(IZephObject? from, IZephObject? to, float fromSize, float toSize)
    {
        (startPoint, endPoint) = (from?.getWorldPosition(), to?.getWorldPosition());
        (startSize, endSize) = (new Vec3(fromSize, fromSize, 0), new Vec3(toSize, toSize, 0));
    }

    /// <summary>For what has no picture of its own in the window: it flies from the pointer.</summary>
    public void forgetFlight() => startPoint = endPoint = startSize = endSize = null;

    /// <summary>As it was at the click: the next one may come before this command has its turn.</summary>
    protected Dictionary<string, object> takeFlight() => new() { [FLIGHT] = flight() };

    private DropParams flight() => new(startPoint, endPoint, startSize, endSize)
    {
        withOffsetX = false, withOffsetY = false, visualizeNegative = true, isForStorageCollector = false, screenDrop = startPoint != null,
    };

    protected DropParams flightOf(GameAction action) => action.clientParams.GetValueOrDefault(FLIGHT) is DropParams taken ? DropParams.copy(taken) : flight();

    // ---- asking for it ----

    public void sendFreeGiftToUser(ItemMeta? item, List<string> friends, bool isUnionGift)
    {
        if (item is null || friends.Count == 0)
            return;
        sendInTurn(Command.SEND_FREE_GIFT_TO_USER, new URLVariables(ITEM, text(item.id))
        {
            [FRIENDS] = string.Join(',', friends),
            ["is_union_gift"] = isUnionGift.ToString(),
        });
    }

    /// <summary>While one free gift flies the next one isn't taken. Who gives to friend after friend is quicker than that.</summary>
    protected void sendInTurn(string command, URLVariables parameters)
    {
        _waiting.Add((command, parameters, takeFlight()));
        sendWaiting();
    }

    private void sendWaiting()
    {
        TimerHelper.clearTimeout(_nextTurn);
        while (_waiting is [var next, ..] && !isFlying(next.command) && GameContext.gameManager.userManager.sceneOwner is not { isPlayer: false }
            && GameActionProcessor.instance.actionsQueue.enqueueAction(next.command, next.parameters, clientParams: next.flight))
            _waiting.RemoveAt(0);
        if (_waiting.Count > 0)
            _nextTurn = TimerHelper.setTimeout(sendWaiting, TURN, 1);
    }

    /// <summary>The player is about to leave, and nobody may be there for the next turn. While the game can take nothing they go on waiting.</summary>
    public void sendAllWaiting()
    {
        for (int left = _waiting.Count; left > 0 && !GameActionProcessor.instance.isHeld; left--)
        {
            GameAction.thaw(_waiting[0].command);
            sendWaiting();
            if (_waiting.Count >= left)
                return;
        }
    }

    private static bool isFlying(string command) => GameActions.getAction(command) is { isFrozen: true };

    /// <summary>Until then whoever looks at his friends finds them where they were.</summary>
    public bool isSending(string command) => isFlying(command) || _waiting.Exists(gift => gift.command == command);

    /// <summary>Something for him has yet to go off.</summary>
    public bool isWaiting(GameUser friend) => _waiting.Exists(gift => gift.parameters[FRIENDS]!.Split(',').Contains(friend.farmID));

    protected int countWaiting(ItemMeta item) => _waiting.Count(gift => gift.parameters[ITEM] == text(item.id));

    public void sendGiftFromBarn(ItemMeta item, GameUser user, int quantity)
    {
        if (quantity > 0 && item.giftFromBarn)
            enqueue(Command.SEND_GIFT_FROM_BARN, new URLVariables("itemID", text(item.id)) { ["friendID"] = user.farmID, ["quantity"] = text(quantity) });
    }

    /// <summary>It lies in the mailbox, and nobody is just taking it out.</summary>
    public bool canAccept(int giftID)
    {
        var queue = GameActionProcessor.instance.actionsQueue;
        return _giftStored.TryGetValue(giftID, out var gift) && queue.countWithParameter("giftID", text(giftID), Command.ACCEPT_USER_GIFT) == 0
            && (needsGiftInReturn(senderOf(gift)) || queue.countWithParameter(TYPE, gift.free_gift ? GIFTS : POSTS, Command.ACCEPT_USER_ALL_GIFT) == 0);
    }

    public void onAcceptGift(int giftID) => enqueue(Command.ACCEPT_USER_GIFT, new URLVariables("giftID", text(giftID)));
    public void onAcceptGiftAll() => askForAll(Command.ACCEPT_USER_ALL_GIFT, GIFTS);
    public void onAcceptPostAll() => askForAll(Command.ACCEPT_USER_ALL_GIFT, POSTS);

    protected void askForAll(string command, string type)
    {
        forgetFlight();
        enqueue(command, new URLVariables(TYPE, type));
    }

    protected void enqueue(string command, URLVariables parameters) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, parameters, this, clientParams: takeFlight());

    private static string text(int number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- doing it ----

    public void processLocalSendFreeGiftToUser(GameAction action)
    {
        if (giveTo(action, userHasFreeGift, static user => user.hasFreeGift = true) is not var (item, count))
            return;
        if (NumberHelper.BoolParse(action.urlVars["is_union_gift"] ?? "") && GameContext.gameManager.unionManager is { } clan)
        {
            GameContext.gameManager.taskManager?.generateFakeEventAction("give_union_gift", "event");
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(clan.unionScoreItem), clan.giveUnionPresentReward));
        }
        Analytics.trackFreeGift(item.itemName, "gift", "send", count);
        action.events.Add(new TaskEvent("send_free_gift", item.itemName, 0, count));
    }

    /// <summary>The gift that a command names goes to those of its friends who have had none.</summary>
    /// <returns>What went to how many; none when the command was skipped.</returns>
    protected (ItemMeta item, int count)? giveTo(GameAction action, Func<GameUser, bool> hasGift, Action<GameUser> mark)
    {
        string[] asked = action.urlVars[FRIENDS]!.Split(',');
        var friends = new List<GameUser>();
        foreach (var user in asked.Select(GameUser.get).Where(user => !hasGift(user)))
        {
            friends.Add(user);
            mark(user);
        }
        if (friends.Count == 0 || ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars[ITEM]!)) is not { } item)
        {
            action.skip();
            return null;
        }
        if (GiftRules.isSpecial(item))
        {
            if (asked.Length > 1 || friends.Count > getAvailableGiftsCount(item.id))
            {
                action.skip();
                return null;
            }
            _specialGiftsTable[item.id] = getSentQuantity(item.id) + friends.Count;
        }
        if (friends.Count == 1 && flightOf(action).endPoint != null) // "Send to all" has no picture that it could fly to
            fly(action, item, 0, "msgSendingPresent", 0.5f);
        else
            GameContext.uiContext.showNotification(StringHelper.TryFormat(GameContext.text["uiMessageGiftReceivedCount"], friends.Count));
        action.urlVars[FRIENDS] = string.Join(',', friends.Select(user => user.farmID));
        return (item, friends.Count);
    }

    /// <summary>The picture of an item flies, with a text where it lands.</summary>
    /// <param name="quantity">0 moves nothing.</param>
    protected void fly(GameAction action, ItemMeta item, int quantity, string? notification, float duration = -1)
    {
        var drop = flightOf(action);
        (drop.needDropNotification, drop.notificationAtStart, drop.duration) = (notification != null, false, duration);
        drop.notificationString = notification is null ? "" : GameContext.text[notification];
        action.rewards.Add(new RewardItem(item, quantity, dropParams: drop));
    }

    public void processLocalSendGiftFromBarn(GameAction action)
    {
        if (ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars["itemID"]!)) is { giftFromBarn: true } item
            && post(action, item, quantity => isEnoughMailValue(item, quantity)) is { } sent)
        {
            currentMailCount += itemMailCost(item, sent);
            if (unionMembers.Exists(user => user.farmID == action.urlVars["friendID"]))
                GameContext.gameManager.taskManager?.generateFakeEventAction("give_union_gift", "event");
        }
        else
        {
            action.skip();
        }
    }

    /// <summary>Goods leave the barn for a friend.</summary>
    /// <param name="isCarried">The post still has room for so many.</param>
    /// <returns>How many; none when they stay.</returns>
    protected int? post(GameAction action, ItemMeta item, Func<int, bool> isCarried)
    {
        int quantity = NumberHelper.IntParse(action.urlVars["quantity"]!);
        if (quantity < 1 || GameContext.gameManager.storageManager.getItemQuantity(item.id) < quantity || !isCarried(quantity))
            return null;
        fly(action, item, -quantity, "mailsSent");
        action.events.Add(new TaskEvent("gift_from_barn", item.itemName, 0, quantity));
        action.events.Add(new TaskEvent("gift_from_barn_weight", item.itemName, 0, (int)itemMailCost(item, quantity)));
        Analytics.trackFreeGift(item.itemName, "mail", "send", quantity);
        return quantity;
    }

    public void processLocalAcceptUserGift(GameAction action)
    {
        if (_giftStored.GetValueOrDefault(NumberHelper.IntParse(action.urlVars["giftID"]!)) is not { quantity: >= 1 } gift)
        {
            action.skip();
            return;
        }
        accept(action, gift);
        updateBadge();
    }

    public void processLocalAcceptUserAllGift(GameAction action)
    {
        tellTaken(acceptAll(action, needsGiftInReturn, withEvent: true), waitingFor(action).Count > 0);
        updateBadge();
    }

    private IReadOnlyDictionary<int, giftStoredData> waitingFor(GameAction action) => action.urlVars[TYPE] == GIFTS ? freeGiftsStored : postStored;

    /// <summary>Takes what waits for nothing in return. The rest stays.</summary>
    /// <returns>How many were taken.</returns>
    protected int acceptAll(GameAction action, Func<GameUser?, bool> needsGift, bool withEvent)
    {
        var gifts = waitingFor(action).Values.OrderByDescending(gift => gift.id).Where(gift => !needsGift(senderOf(gift))).ToList();
        if (gifts.Count == 0)
            action.skip();
        else
            action.urlVars["gift_ids"] = string.Join(',', gifts.Select(gift => gift.id));
        gifts.ForEach(gift => accept(action, gift, withEvent));
        return gifts.Count;
    }

    protected static void tellTaken(int count, bool someStay)
    {
        string taken = StringHelper.TryFormat(GameContext.text["uiMessageReceivedMailsCount"], count);
        GameContext.uiContext.showNotification(someStay ? $"{taken} {GameContext.text["mailsStayBehind"]}" : taken, single: count == 0);
    }

    private void accept(GameAction action, giftStoredData gift, bool withEvent = true)
    {
        _giftStored.Remove(gift.id);
        if (gift.item is not { } item)
            return;
        int known = action.rewards.Count;
        if (item.isForOpenOnly)
            GameContext.gameManager.rewardManager.processActionRewards(item, item.dropRoot(), "open", action);
        else
            action.rewards.Add(new RewardItem(item, gift.quantity));
        foreach (var reward in action.rewards.Skip(known))
            reward.dropParams = flightOf(action);
        if (withEvent)
            action.events.Add(new TaskEvent("apply_gift", item.itemName));
    }
}
