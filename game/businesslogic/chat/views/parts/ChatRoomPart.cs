/*
 * Runs the message list, the input line and the sticker panel of one chat room, which subclasses
 * name. Messages come from the room's history or from onNewMessage into a queue;
 * processMessagesViews gives them to pooled icons, and place hangs these one under another. Off
 * the scene, arriving messages only queue up, until onSelect or onShowAndCompleteAnimation shows
 * them. A connection event or another room object makes the list start again from the history.
 * Typed text is sent after mayTalk and a pause, and is remembered until it comes back from the
 * server.
 */
using engine.core.managers.chat;
using engine.core.managers.collections;
using engine.core.ui.utils.buttonanimations;
using larkmoor.businesslogic.chat.views.icons;

namespace larkmoor.businesslogic.chat.views.parts;

/// <summary>
/// What is said in a room, and the line to say something oneself. Bubbles are used again and again; only as many are made as fit into the list.
/// Messages wait while nobody looks.
/// </summary>
public abstract class ChatRoomPart : WindowPart
{
    private const int MESSAGE_WIDTH = 480;
    private const int CHAT_CONTENT_BOTTOM_PADDING = 5;
    /// <summary>
    /// Limits the history that is loaded, the queue, and the bubbles in the list together with
    /// those that wait.
    /// </summary>
    private const int MAX_MESSAGE_COUNT = 30;
    /// <summary>
    /// The first message of a sender has his name, the next five go without, and the seventh in a
    /// row has it again.
    /// </summary>
    private const int MOST_UNNAMED = 5;
    private const int STICKERS_LIST_ITEMS_ROWS = 3;
    private const int STICKERS_LIST_ITEMS_COLUMNS = 6;
    private const int SECONDS_BETWEEN_MESSAGES = 5;
    private const float WARNING_TIME = 0.7f;

    [Element("ChatScrollbar")] private readonly IZephObject _chatScrollbarView = null!;
    [Element("ChatMaskContainer")] private readonly IZephObject _chatMaskContainerView = null!;
    [Element("ChatMaskContainer/ChatContent")] private readonly IZephObject _chatContentView = null!;
    [Element("StickersButton")] private readonly IZephObject _stickersButtonView = null!;
    [Element("ChatIdButton")] protected readonly IZephObject _chatIdButtonView = null!;
    [Element("SendMessageButton")] private readonly IZephObject _sendMessageButtonView = null!;
    [Element("Placeholder")] private readonly IZephObject _placeholderView = null!;
    [Element("PlaceholderText")] private readonly ITextFieldZephObject _placeholderTextView = null!;
    [Element("InputText")] private readonly ITextFieldZephObject _inputTextView = null!;
    [Element("UsersOnlineText")] private readonly ITextFieldZephObject _usersOnlineTextView = null!;
    [Element("NewMessagesButton")] private readonly IZephObject _newMessagesButtonView = null!;
    [Element("StickersContainer")] private readonly IZephObject _stickersContainerView = null!;
    [Element("StickersListAnchor")] private readonly IZephObject _stickersListAnchorView = null!;
    [Element("StickersUp")] private readonly IZephObject _stickersUpView = null!;
    [Element("StickersDown")] private readonly IZephObject _stickersDownView = null!;

    private readonly ScrollbarControl _scrollBar = new();
    private readonly TextInput _inputMessageText;
    /// <summary>
    /// Oldest first, as they stand from top to bottom. Each icon in here holds a message, which the
    /// code relies on when it reads iconData.
    /// </summary>
    private readonly List<ChatMessageIcon> _messageIcons = [];
    /// <summary>
    /// Loaded icons without a message. An icon is either here or in the list above, not in both.
    /// </summary>
    private readonly Stack<ChatMessageIcon> _messageIconsPool = [];
    private readonly Queue<MessageItemData> _messageItemDataToWait = [];
    private InfiniteScrollablePanelBase? _stickersListPanel;
    /// <summary>
    /// Icons are loaded one at a time; the one that arrives carries on with the queue.
    /// </summary>
    private bool _isBubbleOnItsWay;
    private bool _hasHandlers;

    /// <summary>Seconds since 1970, when the player's last words went to the server or came back from it.</summary>
    private long _lastOurMessageInSecondsTime;

    /// <summary>What he has said and nobody has heard yet, with his last message before it.</summary>
    private (string text, string? after)? _onItsWay;

    /// <summary>Whose messages stand in the list.</summary>
    private RoomData? _shownRoom;

    /// <summary>The list is made anew from what the room remembers.</summary>
    protected bool _needFullHistoryReconnect { get; set; } = true;
    /// <summary>
    /// The view of the panel only follows this flag, through updateStickersWindow, so whoever
    /// changes it has to call that too.
    /// </summary>
    protected bool _stickersContainerOpened { get; private set; }

    protected static ChatManager chat => GameContext.gameManager.chatManager!;

    protected ChatRoomPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _chatContentView.height = CHAT_CONTENT_BOTTOM_PADDING;
        _scrollBar.init(_chatContentView, _chatMaskContainerView, _chatScrollbarView, onScroll: lookForEnd);
        _inputMessageText = new TextInput(_inputTextView, _placeholderView);
        _inputMessageText.onEnter += _ =>
        {
            talk(onMessageSend);
            _inputMessageText.write(); // one line follows another
        };
        setup(_stickersButtonView, onOpenCloseStickersWindowHandler);
        setup(_chatIdButtonView, onIdSend);
        setup(_sendMessageButtonView, onMessageSend);
        ButtonHelper.setupButton(_newMessagesButtonView, goToEnd, GameContext.text["chat_new_message"]);
        _stickersContainerView.active = _newMessagesButtonView.active = false;
        // Reads room before the constructor body of the subclass has run, so an override of room
        // can't rely on anything set there.
        updateState();
    }

    // ---- which room it is ----

    protected abstract RoomData room { get; }

    /// <summary>Whether an event of a room concerns this one.</summary>
    protected abstract bool isRoom(string roomId);
    protected virtual bool isMessageRoom(string roomId) => isRoom(roomId);

    /// <summary>Tells the player why he can't say anything here.</summary>
    protected virtual bool mayTalk()
    {
        if (room.isChatBlocked)
            GameContext.uiContext.showMessage(GameContext.text["chat_blocked_text"]);
        else if (room.chatInTimeout)
            GameContext.uiContext.showMessage(StringHelper.TryFormat(
                GameContext.text["chat_timeout_text"], Date.getFormattedTimeTickString(endOfTimeout.evalSecondsToFinish, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim()));
        else
            return true;
        return false;
    }

    private static EntityTick endOfTimeout => GameContext.gameManager.userManager.player.endOfChatTimeoutTick!;

    private void talk(Action act)
    {
        if (mayTalk())
            act();
    }

    /// <summary>
    /// Whatever is set up here first asks mayTalk, the buttons of subclasses included. The button
    /// for new messages is set up without it, since reading is open to those who may not talk.
    /// </summary>
    protected void setup(IZephObject button, Action act) =>
        ButtonHelper.setupSilentButton(button, () => talk(act), animation: new Button2FramesAnimation(button, "chat_button_not_active", "chat_button_active"));

    // ---- reading ----

    public override void onSelect()
    {
        initIfNeedAndProcessChatMessages();
        room.newMessages = 0;
    }

    protected override void onShowAndCompleteAnimation() => initIfNeedAndProcessChatMessages();

    protected virtual void initIfNeedAndProcessChatMessages()
    {
        // Rooms are compared as objects, so a change of clan leads here too. The flag starts as
        // true, which makes the first call load the history.
        if (_needFullHistoryReconnect || _shownRoom != room)
        {
            (_needFullHistoryReconnect, _shownRoom) = (false, room);
            // Emptied before the history is queued, or a message that is in both would be shown
            // twice.
            _messageItemDataToWait.Clear();
            removeBubbles(_messageIcons.Count);
            _chatContentView.height = 0;
            _scrollBar.onContentUpdated();
            _newMessagesButtonView.active = false;
            foreach (var message in room.getLastMessages(MAX_MESSAGE_COUNT))
                _messageItemDataToWait.Enqueue(message);
        }
        else
        {
            // Makes room before the new ones come: with 28 bubbles and 5 waiting, 28 + 5 - 30 = 3
            // of the oldest go. While there is room the number is 0 or less, and nothing is
            // removed.
            removeBubbles(Math.Min(_messageIcons.Count, _messageIcons.Count + _messageItemDataToWait.Count - MAX_MESSAGE_COUNT));
        }
        processMessagesViews();
        updateState();
        if (_hasHandlers)
            return;
        // This method runs at every showing, but the events are to be subscribed just once, or
        // each message would be queued several times.
        _hasHandlers = true;
        chat.onDisconnect += disconnectHandler;
        chat.onConnect += connectHandler;
        chat.onNewMessage += onReceiveMessage;
    }

    /// <summary>Takes away the oldest ones; the others move up.</summary>
    private void removeBubbles(int count)
    {
        if (count <= 0)
            return;
        float height = 0;
        foreach (var icon in _messageIcons.GetRange(0, count))
        {
            // Read before removeFromParent, which sets it to 0.
            height += icon.messageHeight;
            icon.removeFromParent();
            _messageIconsPool.Push(icon);
        }
        _messageIcons.RemoveRange(0, count);
        foreach (var icon in _messageIcons)
            icon.view.y += height;
        // The list is measured from its middle. When it loses 40 in height, its lower edge would
        // rise by 20; moving it down by 20 keeps that edge where it was.
        _chatContentView.height -= height;
        _chatContentView.y -= height / 2; // what stays doesn't move on the screen
    }

    private void processMessagesViews()
    {
        // Goes on until the queue or the pool is empty. If icons run out, the message stays at the
        // head of the queue, and the callback of the new icon calls this method again, so the
        // order is kept.
        while (_messageItemDataToWait.Count > 0)
        {
            if (_messageIconsPool.Count == 0)
            {
                makeBubble();
                return;
            }
            var message = _messageItemDataToWait.Dequeue();
            var icon = _messageIconsPool.Pop();
            // Who says a lot is named again, so that his name doesn't leave the list before his messages.
            icon.isNextUserMessage = _messageIcons.Count > 0 && _messageIcons[^1].iconData!.user.farmID == message.user.farmID
                && _messageIcons.TakeLast(MOST_UNNAMED).Any(shown => !shown.isNextUserMessage);
            // Comes after isNextUserMessage, which decides whether the bubble has a name, and
            // before place, which needs the height that results.
            icon.setup(message);
            icon.visible = true;
            _messageIcons.Add(icon);
            place(icon);
        }
    }

    private void makeBubble()
    {
        // The icon under way will see to the whole queue when it arrives, so a second call in the
        // meantime has nothing to add.
        if (_isBubbleOnItsWay)
            return;
        _isBubbleOnItsWay = true;
        var icon = new ChatMessageIcon { iconIndex = _messageIcons.Count };
        icon.onLoadView += loaded =>
        {
            _isBubbleOnItsWay = false;
            _messageIconsPool.Push((ChatMessageIcon)loaded);
            processMessagesViews();
        };
        icon.loadIcon();
    }

    private void place(ChatMessageIcon icon)
    {
        // Where the new bubble begins, counted down from the upper edge. In a list 205 high that
        // is 200; a bubble of 40 goes to y = -200, and the list becomes 245 high.
        float top = _chatContentView.height - CHAT_CONTENT_BOTTOM_PADDING;
        // How much of the list is hidden under the lower edge of the mask, taken before the new
        // bubble makes it longer. A list of 500 in a mask of 300 at y = 40 gives 100 - 40 = 60; at
        // the very end it gives 0.
        float below = (_chatContentView.height - _chatMaskContainerView.height) / 2 - _chatContentView.y;
        icon.attachIcon(_chatContentView, new Vec2(MESSAGE_WIDTH, icon.messageHeight));
        var view = icon.view;
        view.setPivot(new Vec2(0, 1));
        view.setPosition(0, -top, 0);
        view.setAnchor(new Vec2(0, 1), new Vec2(0, 1)); // from there on it hangs on the upper edge, however long the list becomes
        _chatContentView.height = top + icon.messageHeight + CHAT_CONTENT_BOTTOM_PADDING;
        // A list that grows by 40 around its middle would push its upper edge up by 20. Lowering y
        // by 20 makes up for that, so the lines being read stay in place.
        if (below > icon.messageHeight) // he reads older ones
            _scrollBar.onContentUpdated(_chatContentView.y - icon.messageHeight / 2);
        else
            _scrollBar.onContentUpdated();
        if (icon.iconData!.isMessageFromMe || icon.iconData.user.isTutor || !_scrollBar.sliderInActiveState) // a few lines always stand at the bottom
            goToEnd();
        else if (!_scrollBar.isContentReachedBottom)
            _newMessagesButtonView.active = true;
    }

    private void goToEnd()
    {
        _scrollBar.setDefaultPosition(Align.LowerCenter);
        _newMessagesButtonView.active = false;
    }

    /// <summary>Others don't move the list under the eyes of who reads. That they have said something shows below, until he has been there.</summary>
    private void lookForEnd()
    {
        if (_scrollBar.isContentReachedBottom)
            _newMessagesButtonView.active = false;
    }

    // ---- what happens in the room ----

    private void connectHandler(string roomId)
    {
        if (!isRoom(roomId))
            return;
        // The list is to be made from the history again. Off the scene that waits for the next
        // showing, as the flag stays set.
        _needFullHistoryReconnect = true;
        if (onScene)
            initIfNeedAndProcessChatMessages();
        updateState();
        // If the player's newest message in the history isn't the one noted when he sent, his
        // words have arrived. Noted after "a1" and now finding "a2", they are forgotten; with no
        // message of his in the history they are kept.
        if (_onItsWay is { } said && lastOurMessage != null && lastOurMessage != said.after)
            forget(said.text);
    }

    private void disconnectHandler(string roomId)
    {
        if (isRoom(roomId))
        {
            closeStickersPanel();
            // What wasn't confirmed goes back into the input line, but only into an empty one, so
            // that nothing typed since is lost.
            if (_onItsWay is { } said && _inputMessageText.text.Length == 0)
                _inputMessageText.text = said.text;
        }
        // Has to follow the step above: if the words turn out to have arrived, forget takes them
        // out of the line again.
        connectHandler(roomId);
    }

    /// <summary>
    /// The history is searched from its end; null if it holds nothing of the player's.
    /// </summary>
    private string? lastOurMessage => room.historyMessageList.FindLast(static message => message.isMessageFromMe)?.messageId;

    /// <summary>It was heard after all, just before the line broke.</summary>
    private void forget(string text)
    {
        _onItsWay = null;
        if (_inputMessageText.text == text)
            _inputMessageText.clear();
    }

    private void onReceiveMessage(MessageItemData message)
    {
        // A subclass may take in messages of more rooms than those whose connection events concern
        // it.
        if (!isMessageRoom(message.roomId))
            return;
        if (message.isMessageFromMe)
        {
            // The pause before the next message starts again when the last one arrives, not only
            // when it is sent.
            _lastOurMessageInSecondsTime = Date.now.seconds;
            _onItsWay = null;
            closeStickersPanel();
        }
        _messageItemDataToWait.Enqueue(message);
        if (_messageItemDataToWait.Count > MAX_MESSAGE_COUNT)
            _messageItemDataToWait.Dequeue(); // as many came while nobody looked
        // More than showing the message, this also sets the count of new ones back to 0, as the
        // player sees it at once.
        if (onScene)
            onSelect();
    }

    private void updateState()
    {
        _usersOnlineTextView.text = StringHelper.TryFormat(GameContext.text["users_online_text"], room.usersOnline);
        // This method runs again and again, and a countdown still running from an earlier call
        // would go on writing over the placeholder.
        CountDown.stop(_placeholderTextView);
        if (room.chatInTimeout)
            CountDown.start(_placeholderTextView, endOfTimeout, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN, GameContext.text["chat_timeout_short_text"], invite);
        else
            invite();

        void invite() => _placeholderTextView.text = GameContext.text["chat_input_message"];
    }

    // ---- talking ----

    /// <summary>What the player has typed stays there until it is on its way.</summary>
    private void onMessageSend()
    {
        // Sent at second 100, now 102: 100 + 5 - 102 = 3 seconds to wait. If the clock was set
        // back to 90 the sum would be 15, and the limit makes it 5.
        long wait = Math.Min(SECONDS_BETWEEN_MESSAGES, _lastOurMessageInSecondsTime + SECONDS_BETWEEN_MESSAGES - Date.now.seconds);
        if (wait > 0)
        {
            warn(StringHelper.TryFormat(GameContext.text["chat_you_have_to_wait"], wait));
            return;
        }
        // What firstOf returns must be the unchanged beginning of the text, because its length is
        // used below to cut off what has been sent.
        string text = StringHelper.deleteSurrogateSymbol(_inputMessageText.text).TrimStart(), now = ChatRules.firstOf(text);
        if (now.Length > 0)
        {
            // A message that can't be sent leaves the input line as it is and starts no pause.
            if (!chat.sendMessage(now, ChatMessageTypes.TEXT))
                return;
            (_onItsWay, _lastOurMessageInSecondsTime) = ((now, lastOurMessage), Date.now.seconds);
        }
        // The rest waits in the line for the next sending: of "abc def" with "abc" sent, "def"
        // remains. Text of nothing but spaces ends up here as an empty line.
        _inputMessageText.text = text[now.Length..].TrimStart();
    }

    protected void warn(string text) => GameContext.uiContext.showSingleNotification(text, 0, 0, _sendMessageButtonView, time: WARNING_TIME);

    private static void onIdSend() => confirm("send_id_confirmation_text", GameContext.gameManager.userManager.player.shortID, ChatMessageTypes.ID);

    /// <summary>
    /// The text is put together before the question appears, so what is sent is what held at the
    /// click, not at the answer.
    /// </summary>
    protected static void confirm(string question, string? text, ChatMessageTypes type) =>
        GameContext.uiContext.askAreYouSure(GameContext.text[question], () => chat.sendMessage(text, type));

    // ---- stickers ----

    public override void onRefresh()
    {
        updateState();
        if (onScene && _shownRoom != room)
            initIfNeedAndProcessChatMessages(); // nobody reads on in a clan that he has left
        updateStickersWindow();
        _stickersListPanel?.refreshPageContent();
    }

    protected override void onRemoveFromScene()
    {
        closeStickersPanel();
        base.onRemoveFromScene();
    }

    public void closeStickersPanel()
    {
        _stickersContainerOpened = false;
        updateStickersWindow();
    }

    private void updateStickersWindow() => _stickersContainerView.active = _stickersContainerOpened;

    private void onOpenCloseStickersWindowHandler()
    {
        _stickersContainerOpened = !_stickersContainerOpened;
        updateStickersWindow();
        if (_stickersContainerOpened)
            createStickersPanel();
    }

    protected void createStickersPanel()
    {
        // The panel is built at its first opening and kept from then on; later openings only draw
        // it again.
        if (_stickersListPanel != null)
        {
            _stickersListPanel.refreshPageContent(); // he may have bought one in the other room
            return;
        }
        // Three rows of six make the 18 stickers that are passed as the third number.
        _stickersListPanel = new InfiniteScrollablePanelBase(
            this, typeof(ChatStickerIcon), Orientation.Vertical, new Table(STICKERS_LIST_ITEMS_ROWS, STICKERS_LIST_ITEMS_COLUMNS),
            STICKERS_LIST_ITEMS_ROWS * STICKERS_LIST_ITEMS_COLUMNS, Vec2.zero, new Vec2(78, 80), centerByOrientation: true);
        _stickersListPanel.attachPanel(_stickersListAnchorView);
        _stickersListPanel.attachArrows(_stickersUpView, _stickersDownView);
        _stickersListPanel.reloadPanelData(chat.stickersConfigData);
        _stickersListPanel.refreshPageContent();
    }
}
