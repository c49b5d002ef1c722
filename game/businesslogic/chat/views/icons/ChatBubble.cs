using System.Text.RegularExpressions;
using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views.icons;

/// <summary>
/// One of the looks that a message can have: with a text or with a sticker, of the player or of somebody else. It is as high as what stands
/// in it, from the name down to a button. Only the first of several messages has a name and a face.
/// </summary>
public sealed partial class ChatBubble(IZephObject view) : ElementControl(view)
{
    /// <summary>Around what stands in a bubble, and between a text and its button.</summary>
    public const float BORDER = 6;

    /// <summary>Under a name, and under the day.</summary>
    public const float GAP = 1;
    private const float STICKER_BORDER = 2;

    /// <summary>Above and below the picture of a bubble, for its shadow.</summary>
    private const float SHADOW = 16;

    /// <summary>Persian, Arabic and Hebrew: the first letter tells, whatever signs stand before it.</summary>
    [GeneratedRegex(@"^\P{L}*[\u0590-\u08FF]")] private static partial Regex BEGINS_FROM_RIGHT();

    [Element] private readonly ITextFieldZephObject PlayerNameText = null!;
    [Element] private readonly ITextFieldZephObject MessageTimeText = null!;
    [Element] private readonly ITextFieldZephObject? MessageText = null;
    [Element] private readonly ITextFieldZephObject? NextMessageText = null;
    [Element] private readonly IZephObject? MessageBackgroundImage = null;
    [Element] private readonly IZephObject? NextMessageBackgroundImage = null;
    [Element] private readonly IZephObject? FriendAvatarBackgroundImage = null;
    [Element("FriendAvatarBackgroundImage/FriendAvatarAnchor")] private readonly PictureSlot? friendAvatar = null;
    [Element] private readonly PictureSlot? StickerAnchor = null;

    /// <summary>Where the text stands that is shown.</summary>
    private ITextFieldZephObject textOf(bool isFirst) => (isFirst ? MessageText : NextMessageText)!;

    public string shownText(bool isFirst) => textOf(isFirst).text;

    public void onAvatarClick(Action act)
    {
        if (FriendAvatarBackgroundImage != null)
            ButtonHelper.setupButton(FriendAvatarBackgroundImage, act);
    }

    /// <param name="beneath">What stands under the text: the button of an offer, or that for a translation.</param>
    /// <param name="room">Its height, with the way to it.</param>
    /// <returns>How high it has become.</returns>
    public float showText(MessageItemData message, string text, bool isFirst, IZephObject? beneath = null, float room = 0)
    {
        var field = textOf(isFirst);
        field.notTranslate = true; // each message is read in the direction of its own script
        var format = LanguageHelper.getChatFontForLocale(message.lang, text, field.textFormat!);
        format.align = (int)(BEGINS_FROM_RIGHT().IsMatch(text) ? Align.MiddleRight : Align.MiddleLeft);
        format.resizeTextMinSize = format.size; // a long word is broken, and makes no other one small
        field.textFormat = format;
        field.text = text;
        (isFirst ? NextMessageText : MessageText)!.text = "";
        var bubble = isFirst ? MessageBackgroundImage! : NextMessageBackgroundImage!;
        (MessageBackgroundImage!.active, NextMessageBackgroundImage!.active) = (isFirst, !isFirst);

        float words = field.boundsMaxSize.y, head = isFirst ? PlayerNameText.height + GAP : 0;
        float height = BORDER + head + words + room + BORDER;
        bubble.height = height + SHADOW;
        field.y = height / 2 - BORDER - head - words / 2;
        beneath?.y = beneath.height / 2 - height / 2 + BORDER;
        showSender(message, isFirst, height, BORDER);
        return height;
    }

    public float showSticker(MessageItemData message, ItemMeta sticker, bool isFirst)
    {
        StickerAnchor!.show(sticker);
        float picture = StickerAnchor.view.height, head = (isFirst ? PlayerNameText.height : MessageTimeText.height) + GAP;
        float height = (isFirst || message.isMessageFromMe ? head : 0) + picture + STICKER_BORDER;
        StickerAnchor.view.y = picture / 2 - height / 2 + STICKER_BORDER;
        showSender(message, isFirst, height, 0);
        return height;
    }

    private void showSender(MessageItemData message, bool isFirst, float height, float border)
    {
        active = true;
        MessageTimeText.text = $"{message.messageDate.Hour}:{message.messageDate.Minute}";
        MessageTimeText.y = height / 2 - MessageTimeText.height / 2 - border;
        PlayerNameText.active = isFirst;
        FriendAvatarBackgroundImage?.active = isFirst;
        if (!isFirst)
            return;
        LanguageHelper.setCorrectNotTranslatedProperty(PlayerNameText, message.user.originalFullName);
        PlayerNameText.text = LanguageHelper.getCorrectEditTextForDisplay(message.user.fullName) ?? "";
        PlayerNameText.y = height / 2 - PlayerNameText.height / 2 - border;
        FriendAvatarBackgroundImage?.y = height / 2 - FriendAvatarBackgroundImage.height / 2;
        friendAvatar?.showFace(message.user);
    }
}
