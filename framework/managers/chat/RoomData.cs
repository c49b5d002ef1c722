using engine.core.managers.collections;

namespace engine.core.managers.chat;

/// <summary>A room of the chat with those who are in it, and with what was said there.</summary>
public class RoomData(string id)
{
    public string id { get; } = id;

    /// <summary>Messages since the player looked here last.</summary>
    public int newMessages { get; set; }

    /// <summary>Messages since he closed the chat, wherever in it he was.</summary>
    internal int messagesSinceClosing { get; set; }

    /// <summary>Oldest first.</summary>
    public virtual List<MessageItemData> historyMessageList { get; set; } = [];
    public Dictionary<string, MessageItemData> historyMessageDictionary { get; set; } = [];

    /// <summary>Their farm ids.</summary>
    public List<string> usersInRoom { get; set; } = [];
    public virtual int usersOnline { get; set; }

    protected static ChatManager chat => GameContext.gameManager.chatManager!;
    protected static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>The player may neither read nor write here.</summary>
    public virtual bool isChatBlocked => false;

    /// <summary>For a while the player may only read.</summary>
    public virtual bool chatInTimeout => false;

    public virtual bool isUserBlocked(string farmID) => false;

    /// <summary>The server has told what was said before the player came.</summary>
    public virtual void onJoinMeRoom(string history)
    {
        MessageItemData.createMessageArchiveFromJson(history, this);
        chat.countUnread(this);
        string welcome = StringHelper.TryFormat(GameContext.text["chat_welcome2_message"], player.profile.firstName);
        if (GameContext.text.isPersianLanguage)
            welcome = GameContext.text.PersianToEnglish(LanguageHelper.getPersianText(welcome));
        historyMessageList.Add(MessageItemData.createDidozoMessageData(welcome, historyMessageList, id));
        UIContext.currentBottomHUD?.updateGuiPanelsOnAction();
    }

    public virtual List<MessageItemData> getLastMessages(int count) => [.. historyMessageList.TakeLast(count)];

    /// <summary>Somebody has come or gone.</summary>
    public virtual void refreshRelatedWindow()
    {
    }
}

/// <summary>The room for all.</summary>
public class GeneralRoomData(string id) : RoomData(id)
{
    private const int LEAST_FACTOR = 5, FACTOR_LIMIT = 9;

    private int _usersOnline;

    /// <summary>A lively guess, made from how many the server has counted.</summary>
    public override int usersOnline
    {
        get => _usersOnline;
        set => _usersOnline = value * random.RandomManager.instance.getUnsafeRandom(LEAST_FACTOR, FACTOR_LIMIT);
    }

    public override bool isChatBlocked => player.chatBlocked;
    public override bool chatInTimeout => player.endOfChatTimeoutTick is { isUndefined: false, isEllapsed: false };

    public override bool isUserBlocked(string farmID) => chat.blockedUsers.Exists(user => user.farmID == farmID);

    public override void onJoinMeRoom(string history)
    {
        if (!isChatBlocked)
        {
            base.onJoinMeRoom(history);
            return;
        }
        historyMessageList.Clear();
        historyMessageDictionary.Clear();
        historyMessageList.Add(MessageItemData.createDidozoMessageData(LanguageHelper.getPersianText(GameContext.text["chat_blocked_text"]), historyMessageList, id));
        UIContext.currentBottomHUD?.updateGuiPanelsOnAction();
    }
}

/// <summary>The room of the player's clan.</summary>
public class UnionRoomData(string id) : RoomData(id)
{
    /// <summary>The clan's window shows who is here.</summary>
    public override void refreshRelatedWindow()
    {
        if (GameContext.windowsManager.hasOpenedWindow("UnionWindow"))
            GameContext.windowsManager.refreshOpened();
    }
}

/// <summary>What stands there while the player is in no clan.</summary>
public class FakeUnionRoomData(string id) : RoomData(id)
{
    private List<MessageItemData> _historyMessageList = [];

    public override List<MessageItemData> historyMessageList
    {
        get
        {
            _historyMessageList.Clear();
            if (!chat.isUserConnected)
                _historyMessageList.Add(ChatManager.generateDidozoNoConnectMessage(_historyMessageList, id));
            else if (!chat.hasUnion)
                _historyMessageList.Add(ChatManager.generateDidozoNoUnionMessage(_historyMessageList, id));
            return _historyMessageList;
        }
        set => _historyMessageList = value;
    }
}
