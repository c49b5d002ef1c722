using engine.core.localstorage;
using engine.core.managers.chat;

namespace engine.core.managers.collections;

/// <summary>
/// The player's side of the chat: the room for all and that of his clan, what was said there, and the line to the server that delivers it.
/// What is said comes back from the server like everybody else's words.
/// </summary>
public abstract partial class ChatManager : IGameUpdatePipeline, IReloadable
{
    public const string INFO_BLOCKED_USERS_ATTR = "ibua";
    public const string INFO_CHAT_LANGUAGE_ATTR = "icla";
    public const string INFO_ROOM_TYPE_ATTR = "irta";
    public const string GENERAL_ROOM_ID = "generalChat";
    public const string ROOM_JSON_KEY = "room";
    public const string UNION_CHAT = "union_chat";
    public const string GENERAL_CHAT = "general_chat";
    public const int GENERAL_ROOM_ICON = 0;
    public const int UNION_ROOM_ICON = 1;

    private const string ELEMENT = "chat_manager_data";

    /// <summary>When each farm's player last had the chat open, for each of his rooms.</summary>
    private const string STORE = "chat_read";

    /// <summary>The server leaves the choice to us.</summary>
    private const string DEFAULT = "default";
    private const string EVERYBODY = "International";

    private readonly FakeUnionRoomData _fakeUnionRoom = new("noUnion");
    private List<StickerItemData>? _allStickers;

    /// <summary>Those that the player has tapped, and whether the server knows by now that they are his.</summary>
    private readonly Dictionary<int, bool> _tappedStickers = [];

    /// <summary>The game's server knows of the chat.</summary>
    private bool _isOpen;

    /// <summary>A room's history has come, or it has gone silent; with the room's id.</summary>
    public event Action<string>? onConnect;
    public event Action<string>? onDisconnect;
    public event Action<MessageItemData>? onNewMessage;
    public event Action? onNewMessageNotificationUpdate;

    protected static GameUser player => GameContext.gameManager.userManager.player;
    private static LocalStorageProvider storage => GameContext.localStorageProvider;

    // ---- settings ----

    public static Json chatConfig => GameContext.dynamicConfig.ChatSettings;

    public static int requiredLevel => chatConfig.getInt($"required_level{GameContext.apiManager.gamePlatform}", chatConfig.getInt("required_level", -1));

    /// <summary>The player may talk here.</summary>
    public bool isChatSupported => isChatHere && player.level >= requiredLevel;

    private static bool isChatHere => !SocialNetworksHelper.isDisabledOnNetworks(chatConfig["disabled_on_networks"]);

    public List<string> defaultTimeoutTimes => [.. chatConfig["default_timeout_times"].Select(time => time.asText())];
    public int generalChatMaxMessageCount => chatConfig.getInt("general_chat_max_message");
    public int unionChatMaxMessageCount => chatConfig.getInt("union_chat_max_message");
    public int reportContextSize => chatConfig.getInt("report_context_size");

    public List<StickerItemData> stickersConfigData => _allStickers ??= [.. GameContext.dynamicConfig.stickerItems.Select(id => new StickerItemData(id.asInt()))];

    // ---- rooms ----

    public Dictionary<string, RoomData> roomsData { get; } = [];
    public string currentTab { get; set; } = GENERAL_CHAT;

    /// <summary>Where the player's words go: always the room of the tab that he looks at.</summary>
    public RoomData currentRoom => currentTab == UNION_CHAT ? unionRoom : generalRoom;

    public string? language { get; set; }
    public string? roomType { get; set; }
    public string generalRoomId => string.IsNullOrEmpty(language) || string.IsNullOrEmpty(roomType) ? GENERAL_ROOM_ID : language + roomType;
    public bool hasGeneralRoom => roomsData.ContainsKey(generalRoomId);
    public RoomData generalRoom => room(generalRoomId, static id => new GeneralRoomData(id));

    public bool hasUnion => player.hasUnion;
    public string uniqUnionID => player.uniqUnionID;
    public bool hasUnionRoom => roomsData.ContainsKey(uniqUnionID);
    public RoomData unionRoom => hasUnion ? room(uniqUnionID, static id => new UnionRoomData(id)) : _fakeUnionRoom;

    private RoomData room(string id, Func<string, RoomData> make) => roomsData.TryGetValue(id, out var known) ? known : roomsData[id] = make(id);

    /// <summary>What came since the player closed the chat.</summary>
    public int chatNewMessages => roomsData.Values.Sum(static room => room.messagesSinceClosing);

    /// <summary>The player has read what there was.</summary>
    public void haveRead()
    {
        foreach (var room in roomsData.Values)
            room.messagesSinceClosing = 0;
        keepWhatIsRead();
    }

    /// <summary>Only the game knows when: the server has told him of it long before. The player may end it at any moment.</summary>
    /// <param name="until">Milliseconds of a message that he sees. Our clock may be a little behind the server's.</param>
    public void keepWhatIsRead(long until = 0)
    {
        var read = storage.getLocalStore(STORE);
        foreach (var room in roomsData.Values)
            read.set(keyOf(room), Math.Max(until, now));
        storage.setLocalStore(STORE, read);
    }

    private static long now => TimeManager.instance.currentServerTimeInMilliseconds();

    private static string keyOf(RoomData room) => $"{player.farmID}/{room.id}";

    /// <summary>What came while he was here, and he hasn't opened the chat since, is still new when he comes again.</summary>
    internal void countUnread(RoomData room)
    {
        if (GameContext.windowsManager?.hasOpenedWindow("ChatWindow") == true)
            return;
        long closed = storage.getLocalStore(STORE).getLong(keyOf(room));
        if (closed == 0)
        {
            // He has missed nothing of what was said before his first time here.
            closed = Math.Max(1, room.historyMessageList.Select(static message => message.messageDate.milliseconds).DefaultIfEmpty().Max());
            storage.setLocalStore(STORE, storage.getLocalStore(STORE).set(keyOf(room), closed));
        }
        // What is dated later was said while the host's clock was ahead.
        room.newMessages = room.messagesSinceClosing = room.historyMessageList.Count(message => message.messageId != "" && message.messageDate.milliseconds > closed && message.messageDate.milliseconds <= now);
        updateNewMessageNotifications();
    }

    // ---- what the game's server says ----

    public void loadState(GameAction action)
    {
        if (StateManager.findElement(action, ELEMENT) != null)
        {
            _isOpen = true;
            if (StateManager.findValue(action, ELEMENT) is { } value)
                read(value);
        }
        // Whoever has learned how to farm hears by this line of neighbours and gifts, long before he may talk himself.
        if (_isOpen && !wasInited && (isChatSupported || (isChatHere && GameContext.gameManager.tutorManager.isCompletedBaseTutor)))
            initSocketConfig();
        followRooms(); // with any answer the player may have another level, or another clan
    }

    private void read(Json value)
    {
        if (value[INFO_BLOCKED_USERS_ATTR] is { exists: true } blocked)
            blockedUsers = [.. blocked.Select(id => id.asText()).Distinct().Select(GameUser.get)];
        (language, roomType) = (value.getText(INFO_CHAT_LANGUAGE_ATTR), value.getText(INFO_ROOM_TYPE_ATTR));
        if (language != DEFAULT && roomType != DEFAULT)
            return;
        language = chatConfig["languages"].getText(GameContext.text.getUserLocale()) is { Length: > 0 } known ? known : EVERYBODY;
        roomType = chatConfig["room_types"][0].asText();
    }

    // ---- talking ----

    public void onChangeChatTab(GameItemIconBase tab)
    {
        currentTab = tab.iconIndex switch { UNION_ROOM_ICON => UNION_CHAT, GENERAL_ROOM_ICON => GENERAL_CHAT, _ => currentTab };
        UIContext.currentBottomHUD?.updateGuiPanelsOnAction();
    }

    /// <returns>Whether it is on its way. What isn't, nobody has read.</returns>
    public bool sendMessage(string? text, ChatMessageTypes type) => sendMessage(currentRoom, text, type);

    private bool sendMessage(RoomData room, string? text, ChatMessageTypes type)
    {
        if (string.IsNullOrEmpty(text) || room == _fakeUnionRoom || room.isChatBlocked || room.chatInTimeout || !isUserConnected)
            return false;
        emit("messageSendToServer", (ROOM_JSON_KEY, room.id), ("message", text), ("messageType", type.ToString()), ("lang", GameContext.text.getUserLocale()));
        return true;
    }

    /// <summary>Nobody sees one of which the server hasn't heard yet that it was bought. Until then a second tap changes nothing.</summary>
    public void sendStickerMessage(StickerItemData sticker)
    {
        var room = currentRoom; // he may look at another one by then
        if (sticker.itemMeta is { isFree: true } || _tappedStickers.GetValueOrDefault(sticker.itemID))
            send();
        else if (_tappedStickers.TryAdd(sticker.itemID, false) || GameActionProcessor.instance.isAllAnswered) // the question may have been dropped by a trip
            GameActionProcessor.instance.fetch(() =>
            {
                _tappedStickers[sticker.itemID] = true;
                send();
            });

        void send() => sendMessage(room, $"{sticker.itemID}", ChatMessageTypes.SMILE);
    }

    /// <summary>Nobody answers any more whether they are his.</summary>
    public void onReload() => _tappedStickers.Clear();

    public bool buySticker(StickerItemData sticker) =>
        sticker.itemMeta is { isSeasonPassReward: false } item && GameContext.gameShopUtils.isEnoughToBuy(item, Command.CREATE, true) && GameContext.gameShopUtils.buyPseudoItem(item, 1);

    /// <summary>Somebody has told his number.</summary>
    public void sendNeighbourhoodRequest(MessageItemData message)
    {
        try
        {
            GameContext.gameManager.neighborsManager.sendNeighbourhoodRequest(message.messageText);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or InvalidOperationException)
        {
            Log.w("Invalid farm id entered", LogTag._);
            GameContext.uiContext.showSingleNotification(GameContext.text["player_not_found"]);
        }
    }

    /// <summary>Counts a message and tells everybody of it.</summary>
    protected void processNewMessage(MessageItemData message, RoomData room)
    {
        room.newMessages++;
        room.messagesSinceClosing++;
        if (GameContext.windowsManager?.hasOpenedWindow("ChatWindow") == true)
            keepWhatIsRead(message.messageDate.milliseconds);
        GameContext.uiContext.updateGuiPanelsOnAction();
        updateNewMessageNotifications();
        onNewMessage?.Invoke(message);
    }

    public void updateNewMessageNotifications() => onNewMessageNotificationUpdate?.Invoke();

    public static MessageItemData generateDidozoNoConnectMessage(List<MessageItemData> history, string roomId) => byTutor("chat_can_not_connect_message", history, roomId);
    public static MessageItemData generateDidozoNoUnionMessage(List<MessageItemData> history, string roomId) => byTutor("noUnionChatText", history, roomId);

    private static MessageItemData byTutor(string key, List<MessageItemData> history, string roomId) =>
        MessageItemData.createDidozoMessageData(LanguageHelper.getPersianText(GameContext.text[key]), history, roomId);

    // ---- windows ----

    /// <param name="tab">The tab to begin with; the last one when there is none.</param>
    public void openChatWindow(string? tab = null) => show("ChatWindow", tab is null ? null : new() { ["tab"] = tab });
    public void openBuyStickersWindow(StickerItemData sticker) => show("BuyStickersWindow", new() { ["stickerItemData"] = sticker });
    public void openUserActionsWindow(MessageItemData message) => show("ChatUserActionsWindow", new() { ["user"] = message.user });

    private static void show(string window, ParametersCollection? parameters) => GameContext.windowsManager.windowProvider.showWindow(window, parameters);
}
