/*
 * Shows one chat message at a time and works out how much height it needs. onRefresh hides every
 * look, puts the day on top if the message opens one, and fills one of four bubbles, chosen by
 * kind and sender; the heights add up in messageHeight, by which the room's list places the icon.
 * Under the words of others there may be a button to translate them, to ask for friendship or to
 * join a clan. removeFromParent empties the icon for its next message, and a translation that
 * arrives after that is dropped.
 */
using engine.core.managers.chat;
using engine.core.managers.collections;

namespace larkmoor.businesslogic.chat.views.icons;

/// <summary>A message in its room, under the day that it opens, with what can be done about it.</summary>
public sealed class ChatMessageIcon : GameItemIconBase
{
    private const float MESSAGE_PADDING = 7;
    private const float TRANSLATE_OFFSET = 2;
    private const float TRANSLATION_TIME = 3;
    private const int TRANSLATION_LINE = 30;

    /// <summary>Degrees in a second.</summary>
    private const float ROTATION_SPEED = 225;

    [Element("MessageFromFriendContainer", names = "MessageBackgroundImage=FriendMessageBackgroundImage NextMessageBackgroundImage=FriendNextMessageBackgroundImage")]
    private readonly ChatBubble _friendText = null!;
    [Element("MessageFromMeContainer", names = "MessageBackgroundImage=MyMessageBackgroundImage NextMessageBackgroundImage=MyNextMessageBackgroundImage")]
    private readonly ChatBubble _myText = null!;
    [Element("StickerMessageFromFriendContainer")] private readonly ChatBubble _friendSticker = null!;
    [Element("StickerMessageFromMeContainer")] private readonly ChatBubble _mySticker = null!;
    [Element("FriendMessageButton")] private readonly IZephObject _friendMessageButtonView = null!;
    [Element("TranslateTooltipContainer")] private readonly IZephObject _translateTooltipContainerView = null!;
    [Element("TranslateTooltipIcon")] private readonly IZephObject _translateTooltipIconView = null!;
    [Element("DateMessageContainer")] private readonly IZephObject _dateMessageContainerView = null!;
    [Element("DateMessageText")] private readonly ITextFieldZephObject _dateMessageTextView = null!;

    /// <summary>
    /// True from the click on the translation button until the answer comes or the icon is given
    /// up; further clicks in between do nothing.
    /// </summary>
    private bool _isMessageToTranslate;
    private float _currentDegrees;

    private static ChatManager chat => GameContext.gameManager.chatManager!;

    /// <summary>None while the icon waits for its next message.</summary>
    public MessageItemData? iconData { get; private set; }

    /// <summary>What it takes of the room's height.</summary>
    public float messageHeight { get; private set; }

    /// <summary>The message before it is of the same sender, whom nobody has to name again.</summary>
    public bool isNextUserMessage { get; set; }

    /// <summary>
    /// A message that opens a day has a name and a face even if the one before it is of the same
    /// sender. Without that exception iconData is read, so a message must be set.
    /// </summary>
    private bool isFirst => !isNextUserMessage || iconData!.needShowDay;

    protected override void initResourcesIcon()
    {
        // Set up once for the life of the icon. The handler reads iconData at the moment of the
        // click, and so serves whichever message stands here then.
        _friendText.onAvatarClick(openUserActionsWindow);
        _friendSticker.onAvatarClick(openUserActionsWindow);
        ButtonHelper.setupButton(_translateTooltipIconView, onTranslateMessage);

        void openUserActionsWindow() => chat.openUserActionsWindow(iconData!);
    }

    public override void setup(object? data)
    {
        // Stored before the base class is called, so that a refresh started there finds the new
        // message. Data of another type becomes null and leaves an empty icon of height 0.
        iconData = data as MessageItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // The icon is used again for other messages, so everything is switched off first;
        // otherwise the look or button of the last one could remain.
        foreach (var look in (ChatBubble[])[_friendText, _myText, _friendSticker, _mySticker])
            look.active = false;
        _friendMessageButtonView.active = _translateTooltipContainerView.active = _dateMessageContainerView.active = false;
        (messageHeight, loadedView!.y) = (0, 0);
        if (iconData is { } message)
        {
            if (message.needShowDay)
                updateMessageDate(message.messageDate);
            // Follows the day, because place adds to the height and the offset that
            // updateMessageDate has set.
            place(updateMessage(message));
        }
        base.onRefresh();
    }

    private void updateMessageDate(Date date)
    {
        _dateMessageTextView.text = $"{date.date.Day}.{date.Month}.{date.date.Year} {date.DayOfWeek}";
        _dateMessageContainerView.active = true;
        messageHeight = _dateMessageContainerView.height + ChatBubble.GAP;
        // The bubble has to stand in the middle of what is left under the day, so the content
        // sinks by half of the day's share. A day 20 high takes 21 with the gap, and y becomes
        // -10.5.
        loadedView!.y = -messageHeight / 2;
    }

    private void place(float height)
    {
        // A bubble of 60 under a day that takes 21 makes 81, and 88 with the padding. Then y goes
        // from -10.5 to -14, which leaves the 7 free above the day and none below the bubble.
        messageHeight += height;
        // Padding parts one sender from the next, so a further message of the same one stands
        // close to the last, and a message without a bubble gets none.
        if (height == 0 || !isFirst)
            return;
        _dateMessageContainerView.y = height / 2 + _dateMessageContainerView.height / 2 + ChatBubble.GAP;
        loadedView!.y -= MESSAGE_PADDING / 2;
        messageHeight += MESSAGE_PADDING;
    }

    /// <returns>The height of the bubble; 0 for a message of a kind that has none.</returns>
    private float updateMessage(MessageItemData message)
    {
        // Asked before the kind of message, so that no sticker, offer or translation of a blocked
        // user appears. The message keeps its place in the list with a fixed text.
        if (!message.isMessageFromMe && chat.isUserBlocked(message.user.farmID))
            return _friendText.showText(message, GameContext.text["chat_blocked_user_message"], isFirst);
        switch (message.messageType)
        {
            case ChatMessageTypes.TEXT:
                return showText(message, LanguageHelper.getCorrectTextForChatMessage(message.messageText));
            case ChatMessageTypes.SMILE:
                // A sticker travels as the number of its item. If the text is no number, or no
                // item of that number is known here, a fixed text takes its place.
                return int.TryParse(message.messageText, out int id) && ObjectManager.hasItemMeta(id)
                    ? (message.isMessageFromMe ? _mySticker : _friendSticker).showSticker(message, ObjectManager.getMetaById(id), isFirst)
                    : showText(message, GameContext.text["unknown_sticker_text"]);
            case ChatMessageTypes.ID:
                return showOffer(message, "id_message", message.messageText, "chat_add_neighbour_button", addFriendHandler);
            case ChatMessageTypes.UNION:
                // At most three pieces are made: "12,7,Red,Blue" gives "12", "7" and "Red,Blue".
                // With fewer than two commas the pattern fails, and the text is shown as it came.
                return LanguageHelper.getCorrectEditTextForDisplay(message.messageText)!.Split(',', 3) is [var creator, var union, var name] // which may have commas itself
                    ? showOffer(message, "union_message", $"\"{name}\"", "chat_connect_to_union_button", () => connectToUnionHandler(creator, union, name))
                    : showText(message, message.messageText);
            default:
                return 0;
        }
    }

    private float showText(MessageItemData message, string text)
    {
        if (message.isMessageFromMe)
            return _myText.showText(message, text, isFirst);
        // Such words get no translation button, and no room is kept for one.
        if (message.user.farmID == GameUser.TUTOR_USER_ID || !message.isTranslatable)
            return _friendText.showText(message, text, isFirst);
        _translateTooltipContainerView.active = !GameContext.text.isPersianLanguage;
        return _friendText.showText(message, text, isFirst, _translateTooltipContainerView, _translateTooltipContainerView.height + TRANSLATE_OFFSET);
    }

    /// <summary>The sender has told something that others can use.</summary>
    private float showOffer(MessageItemData message, string titleKey, string offer, string buttonKey, Action accept)
    {
        string text = GameContext.gameObjectProvider.createRichTextBuilder().appendPlain(GameContext.text[titleKey]).appendPlain(": ").appendBoldedText(offer).asString();
        // The player's own offer has only its text. For the others one button serves both kinds of
        // offer, so its action and its label are set anew with each message.
        if (message.isMessageFromMe)
            return _myText.showText(message, text, isFirst);
        ButtonHelper.setupButton(_friendMessageButtonView, accept, GameContext.text[buttonKey]);
        _friendMessageButtonView.active = true;
        return _friendText.showText(message, text, isFirst, _friendMessageButtonView, _friendMessageButtonView.height + ChatBubble.BORDER);
    }

    /// <summary>The icon is free for another message.</summary>
    public override void removeFromParent()
    {
        base.removeFromParent();
        stopRotation();
        (iconData, messageHeight, _isMessageToTranslate) = (null, 0, false);
        // The room hangs the view on its upper left corner; here it goes back to the middle before
        // it waits for its next use.
        view.setPivot(new Vec2(0.5f, 0.5f));
        view.setAnchor(new Vec2(0.5f, 0.5f), new Vec2(0.5f, 0.5f));
        loadedView?.y = 0;
    }

    // ---- what can be done about it ----

    private static void askAtHome(string question, Action act) => GameContext.uiContext.doAtHome(() => GameContext.uiContext.askAreYouSure(question, act));

    private void addFriendHandler()
    {
        // Kept in a local variable, since the icon may hold another message, or none, by the time
        // the player has answered. The request still concerns the one he clicked.
        var message = iconData!;
        askAtHome(StringHelper.TryFormat(GameContext.text["chat_add_neighbour_text"], message.user.fullName), () => chat.sendNeighbourhoodRequest(message));
    }

    private static void connectToUnionHandler(string creator, string union, string name) =>
        askAtHome(StringHelper.TryFormat(GameContext.text["chat_connect_to_union_text"], name), () =>
        {
            // Asked only after the player has agreed, as things may have changed since the button
            // was drawn. Without a union manager the second test fails as well, and the last
            // branch does nothing.
            if (chat.hasUnion)
                GameContext.uiContext.showMessage(GameContext.text["unionAlreadyConnectedMsg"]);
            else if (GameContext.gameManager.unionManager is { unionsAvailable: false })
                GameContext.uiContext.showMessage(GameContext.text["unionLevelNotEnough"]);
            else
                GameContext.gameManager.unionManager?.sendConnect(creator, union, true);
        });

    private void onTranslateMessage()
    {
        if (_isMessageToTranslate || iconData is not { } message)
            return;
        _isMessageToTranslate = true;
        GameContext.framesListener.onUpdate += onRotateTranslateButton;
        // What is translated is the text as it stands in the bubble, not the raw text of the
        // message.
        message.translateToMyLocale(_friendText.shownText(isFirst), translation =>
        {
            // When the icon was given up, the turning was stopped and the flag cleared. A late
            // answer must leave both alone, as they may already belong to a translation of the
            // next message.
            if (iconData != message)
                return; // another one stands here by now
            stopRotation();
            _isMessageToTranslate = false;
            // Comes to rest at the end of the half turn it is in: from 100 degrees at 180, from
            // 200 at 360.
            turn(_currentDegrees < 180 ? 180 : 360);
            GameContext.uiContext.showNotification(StringHelper.createMultiLineString(translation, TRANSLATION_LINE) ?? "", time: TRANSLATION_TIME);
        });
    }

    /// <summary>
    /// Taking away a handler that isn't there does nothing, so this may be called whether or not a
    /// translation is running.
    /// </summary>
    private void stopRotation() => GameContext.framesListener.onUpdate -= onRotateTranslateButton;

    private void onRotateTranslateButton(float seconds)
    {
        float degrees = _currentDegrees + ROTATION_SPEED * seconds;
        // At 350 degrees, a frame of 0.1 seconds adds 22.5; the 372.5 become 12.5.
        turn(degrees > 360 ? degrees - 360 : degrees);
    }

    private void turn(float degrees)
    {
        _currentDegrees = degrees;
        _translateTooltipIconView.setEulerWorldRotation(0, 0, degrees);
    }
}
