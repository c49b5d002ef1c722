using engine.core.managers.chat;

namespace engine.core.managers.gift;

/// <summary>The mailbox with all that others have sent, and what the player may send them.</summary>
public abstract partial class GiftManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_CUR_MAIL_VALUE_ATTR = "cmv";
    public const string INFO_GIFTS_ATTR = "gfs";
    public const string INFO_SPECIAL_GIFTS_ATTR = "sp";
    public const string INFO_RANDOM_GIFT_ID_ATTR = "rg";
    public const string INFO_USERS_RECEIVED_GIFTS_ATTR = "usrg";

    protected const string ELEMENT = "gifts_data";

    private readonly Dictionary<int, int> _specialGiftsTable = [];
    private Dictionary<int, giftStoredData> _giftStored = [];
    private HashSet<string>? _usersReceivedGift;

    /// <summary>One gift in the mailbox.</summary>
    public sealed class giftStoredData
    {
        public required int id { get; init; }
        public required int itemID { get; init; }
        public required int quantity { get; init; }
        public string GiftName { get; init; } = "";
        public string? comment { get; init; }

        /// <summary>The sender's farm.</summary>
        public string from_user_id { get; init; } = "";
        public bool is_new_gift { get; init; }

        /// <summary>Seconds for which it stayed when the server told of it.</summary>
        public float life_time { get; init; }

        /// <summary>Otherwise the sender took it out of his barn.</summary>
        public bool free_gift { get; init; }

        public ItemMeta? item => ObjectManager.getMetaById(itemID);
    }

    protected static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>What the post has carried today.</summary>
    public long currentMailCount { get; set; }

    /// <summary>The windows for free gifts show the clan instead of the neighbours.</summary>
    public bool shouldShowUnionPlayers { get; set; }

    protected int randomGiftToday { get; private set; }

    // ---- the mailbox ----

    public int giftCount => _giftStored.Count;
    public Dictionary<int, giftStoredData> freeGiftsStored => _giftStored.Where(gift => gift.Value.free_gift).ToDictionary();
    public Dictionary<int, giftStoredData> postStored => _giftStored.Where(gift => !gift.Value.free_gift).ToDictionary();
    public List<giftStoredData> sortedFreeGifts => [.. freeGiftsStored.Values];
    public List<giftStoredData> sortedPostGifts => [.. postStored.Values];

    // ---- what can be sent ----

    public abstract long maxMailsCount { get; }
    public abstract List<int> giftsData { get; }
    public abstract List<int> unionGiftsData { get; }

    /// <summary>What the post has to carry: nothing for what has no price in premium currency.</summary>
    public long itemMailCost(ItemMeta item, int quantity) => GameContext.gameShopUtils.getPremiumCurrencyCost(item, Command.CREATE) * quantity;
    public bool isEnoughMailValue(ItemMeta item, int quantity) => currentMailCount + itemMailCost(item, quantity) <= maxMailsCount;

    /// <summary>It can be wished for, and sent out of the barn.</summary>
    public bool isGifted(ItemMeta meta) => meta.giftFromBarn;

    /// <summary>It can be sent from where the player is.</summary>
    public abstract bool isGiftedItemOnCurrentLocation(ItemMeta meta);

    public bool isGiftAvailableOnCurrentLocation(ItemMeta item) => item.giftOnLocation == GameContext.gameManager.locationManager.currentLocation.id;

    public int getMaxQuantity(int itemID) => GiftRules.most(ObjectManager.getMetaById(itemID));
    public int getSentQuantity(int itemID) => _specialGiftsTable.GetValueOrDefault(itemID);
    public int getAvailableGiftsCount(int itemID) => getMaxQuantity(itemID) - getSentQuantity(itemID);

    /// <summary>Why an item can't be sent as a free gift; none when it can.</summary>
    public string? canSendFreeGiftErrorMessage(ItemMeta item) => GiftRules.obstacle(item, player.level, player.playedDays, getSentQuantity(item.id) + countWaiting(item)) switch
    {
        GiftRules.Obstacle.level => $"{GameContext.text["uiSendFreeGiftError"]}\n{StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], item.freeGiftLevel)}",
        GiftRules.Obstacle.days => $"{GameContext.text["uiSendFreeGiftError"]}\n{playedDaysText(item.freeGiftPlayedDays)}",
        GiftRules.Obstacle.noneLeft => GameContext.text["haveSentAllGiftsThisType"],
        _ => null,
    };

    /// <summary>"3 days of play needed".</summary>
    public static string playedDaysText(int days) =>
        StringHelper.TryFormat(GameContext.text["play_days"], $"{days} {LanguageHelper.getPluralForm(days, GameContext.text.getSequence("day_plural"))}");

    public int giftSortHelper(Json a, Json b) => giftSortHelper(a.asInt(), b.asInt());

    public int giftSortHelper(int a, int b) => Math.Sign((ObjectManager.getMetaById(a)?.sortOrder ?? 0) - (ObjectManager.getMetaById(b)?.sortOrder ?? 0));

    // ---- to whom ----

    /// <summary>He can't be given anything today, because he was, or because nobody knows yet.</summary>
    public bool userHasFreeGift(GameUser? user) => user is null || _usersReceivedGift is null || user.hasFreeGift || _usersReceivedGift.Contains(user.farmID);

    /// <summary>The windows for sending list him: he is a neighbour, or in the player's clan.</summary>
    public bool canBeGifted(GameUser user) => GameContext.gameManager.neighborsManager.realNeighbours.Contains(user) || unionMembers.Contains(user);

    /// <summary>Whether a gift has to wait until the player has sent something in return, which he only can to those whom he can find.</summary>
    public bool needsGiftInReturn(GameUser? sender) => sender != null && !userHasFreeGift(sender) && canBeGifted(sender);

    /// <summary>The others of the player's clan.</summary>
    public static List<GameUser> unionMembers => GameContext.gameManager.unionManager?.playerUnion?.unionActiveUsers.FindAll(user => !user.isPlayer) ?? [];

    /// <summary>Who sent a gift; none for the guide and for somebody whom nobody knows, who expect nothing in return.</summary>
    public static GameUser? senderOf(giftStoredData gift) =>
        gift.from_user_id is "" or GameUser.TUTOR_USER_ID ? null : GameUser.getByFarmIdOrReturnNull(gift.from_user_id) is { shortID.Length: > 0 } known ? known : null;

    // ---- windows ----

    public virtual void openSendGiftFreeWindow(ItemMeta? giftedItem, GameUser? user, bool isOpenFromUnion)
    {
        if (GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            open("GiftFreeSendWindow", giftedItem, user, isOpenFromUnion);
    }

    /// <param name="user">To whom; the player chooses when none is given.</param>
    public virtual void openSendGiftWindow(ItemMeta meta, GameUser? user, bool isOpenFromUnion) => open("GiftSendWindow", meta, user, isOpenFromUnion);

    private static void open(string window, ItemMeta? item, GameUser? user, bool isOpenFromUnion) => GameContext.windowsManager.windowProvider.showWindow(
        window, new ParametersCollection { ["giftedItem"] = item, ["user"] = user, ["isOpenFromUnion"] = isOpenFromUnion });

    // ---- what the server says ----

    public virtual void loadState(GameAction action)
    {
        relay(action);
        if (StateManager.findElement(action, ELEMENT) is not { } element)
            return;
        if (StateManager.findValue(action, ELEMENT) is { } value)
            read(value);
        if (element.childrens.Any())
        {
            _giftStored = [];
            StateManager.readEach(ELEMENT, element.childrens, readGift);
        }
        updateBadge();
    }

    /// <summary>Whoever was sent something, and is here, can hear of it by way of the chat.</summary>
    private static void relay(GameAction action)
    {
        foreach (var gift in StateManager.findValue(action, "sended_gifts_data") ?? Json.array())
        {
            GameContext.gameManager.chatManager?.sendServiceMessage(ServiceMessageTypes.UpdateUserGifts, Json.obj(
                ("giftId", gift["gift_id"]), ("giftItemId", gift["gift_item_id"]), ("giftName", gift["gift_name"]), ("quantity", gift["quantity"]), ("lifeTime", gift["life_time"]),
                ("fromUserId", player.farmID), ("comment", gift["comment"]), ("freeGift", gift["free_gift"]), ("newGift", gift["new_gift"])), gift.getText("friend_id"));
        }
    }

    private void read(Json value)
    {
        currentMailCount = value.getLong(INFO_CUR_MAIL_VALUE_ATTR);
        var counters = value[INFO_GIFTS_ATTR];
        if (counters[INFO_SPECIAL_GIFTS_ATTR] is { exists: true } sent)
        {
            _specialGiftsTable.Clear();
            foreach (var (item, count) in sent.members)
                _specialGiftsTable[NumberHelper.IntParse(item)] = count.asInt();
        }
        randomGiftToday = counters.getInt(INFO_RANDOM_GIFT_ID_ATTR, randomGiftToday);
        if (counters[INFO_USERS_RECEIVED_GIFTS_ATTR] is not { exists: true } gifted)
            return;
        _usersReceivedGift = [.. gifted.Select(id => id.asText())];
        // Also those of the clan who are no neighbours: a new day has begun for them, too.
        foreach (var user in GameContext.gameManager.neighborsManager.realNeighbours.Concat(unionMembers))
            user.hasFreeGift = _usersReceivedGift.Contains(user.farmID);
    }

    private void readGift(XmlElement child)
    {
        int id = number("id"), itemID = number("item_id");
        if (text("quantity") is null)
            return;
        store(new giftStoredData
        {
            id = id, itemID = itemID, quantity = number("quantity"), GiftName = child.name, comment = text("comment"), from_user_id = text("from_user_id") ?? "",
            is_new_gift = text("newGift") == "true", free_gift = text("free_gift") == "true", life_time = text("life_time") is { } time ? NumberHelper.FloatParse(time) : 0,
        });

        string? text(string name) => child.attributes.find(name)?.value;
        int number(string name) => NumberHelper.IntParse(text(name)!);
    }

    private bool isKeptHere(ItemMeta item) =>
        GameContext.gameManager.locationManager.inHomeLocation ? item.giftOnLocation == 0 : isGiftAvailableOnCurrentLocation(item);

    /// <summary>A gift that arrives while the player is at work.</summary>
    public abstract void addGiftInfoFromChat(
        int giftID, int itemID, string giftName, int quantity, int lifeTime, string fromUserId, string? comment, bool freeGift, bool newGift);

    /// <summary>What is for another place waits there.</summary>
    protected void store(giftStoredData gift)
    {
        if (gift.item is { } item && isKeptHere(item))
            _giftStored[gift.id] = gift;
    }

    protected void updateBadge() => UIContext.currentBottomHUD?.updateGiftNewsCounter(giftCount, false);

    public virtual bool objectActionStatus(ActionsQueue queue, string commandName) => commandName switch
    {
        Command.SEND_GIFT_FROM_BARN or Command.ACCEPT_USER_GIFT => true,
        Command.ACCEPT_USER_ALL_GIFT => queue.getQuantityCmdCountWithObject(this, commandName) == 0,
        _ => throw new ArgumentException($"Unknown command: '{commandName}'"),
    };
}
