/*
 * Turns the chat server's JSON into messages and keeps a room's list and dictionary in step.
 * createMessageArchiveFromJson replaces both at once, and createFromJson then adds single
 * messages; they build through read, or through byTutor for the game's character, and end in the
 * constructor, which also fills in the sender's GameUser. Day marks come from the message that
 * stands last in the list, so processOnShowNextDay has to run before a message is appended.
 */
namespace engine.core.managers.chat;

/// <summary>One message: who said what, when, in which language, and what it means in others.</summary>
public partial class MessageItemData : GameItemIconBaseDataEntity
{
    /// <summary>
    /// These two stand in for a name that is absent or can't be decoded.
    /// </summary>
    private const string UNKNOWN_FIRST_NAME = "Unknow";
    private const string UNKNOWN_LAST_NAME = "Farmer";

    public MessageItemData(
        string roomId, string messageId, long milliseconds, string userId, string firstName, string lastName, string photoUrl, int level, string? unionCreatorId,
        string? unionId, string? unionName, string text, string lang, Dictionary<string, string> translations, ChatMessageTypes type)
    {
        (this.roomId, this.messageId, messageText, this.lang, this.translations, messageType) = (roomId, messageId, text, lang, translations, type);
        messageDate = Date.local(milliseconds);
        user = GameUser.get(userId);
        if (user.hasRealServerInfo)
            return; // the game's server knows him better
        // An empty first name leaves the present one alone, while the last name and photo are
        // overwritten as they come.
        if (firstName.Length > 0)
            user.profile.firstName = firstName;
        (user.profile.lastName, user.profile.photoUrl) = (lastName, photoUrl);
        (user.unionCreatorServerId, user.level, user.unionId, user.unionName) = (unionCreatorId, level, unionId, unionName);
    }

    /// <summary>Given by the server; empty for what the game itself says.</summary>
    public string messageId { get; }
    public string roomId { get; }
    public GameUser user { get; }
    public string messageText { get; }
    public Date messageDate { get; }

    /// <summary>0 for a kind that this program doesn't know.</summary>
    public ChatMessageTypes messageType { get; }

    /// <summary>It is the first one of its day.</summary>
    public bool needShowDay { get; set; }
    public string lang { get; }

    public bool isMessageFromMe => user == GameContext.gameManager.userManager.player;
    public string userUnionName => string.IsNullOrEmpty(user.unionName) ? GameContext.text["userNotHaveAllianceText"] : user.unionName;

    /// <summary>A glimpse of it, for the button that opens the chat.</summary>
    public string? getMessageGuiPopupText()
    {
        const int longest = 5;
        // A text of up to five characters is shown whole; "Good morning" is cut to "Good ",
        // trimmed, and becomes "Good...". HELP and unknown kinds give null.
        return messageType switch
        {
            ChatMessageTypes.TEXT => messageText.Length > longest ? messageText[..longest].Trim() + "..." : messageText.Trim(),
            ChatMessageTypes.SMILE => "SMILE :)",
            ChatMessageTypes.ID => "ID !",
            ChatMessageTypes.UNION => "UNION !",
            _ => null,
        };
    }

    // ---- reading ----

    /// <summary>Adds a new message to its room. What friends said while the player was away stands above the greeting that he has got since.</summary>
    /// <returns>None for one that stands there already.</returns>
    public static MessageItemData? createFromJson(string json, RoomData room)
    {
        var message = read(Json.parse(json), room.id);
        // The dictionary decides what is a duplicate, before the list is touched, so a repeated id
        // leaves the room as it was.
        if (!room.historyMessageDictionary.TryAdd(message.messageId, message))
            return null;
        var said = room.historyMessageList;
        // Only strictly later ones: a message with the same time stays in front of the new one.
        var later = said.FindAll(other => other.messageDate.milliseconds > message.messageDate.milliseconds);
        // They are taken out and put back behind the new message. With 10 and 30 in the list and
        // 20 arriving, 30 is removed, then 20 and 30 are appended. For the newest message nothing
        // is moved.
        said.RemoveAll(later.Contains);
        foreach (var one in (MessageItemData[])[message, .. later])
        {
            // The moved ones are marked again too, because the first of them now follows another
            // message and may no longer open its day.
            processOnShowNextDay(one, said);
            said.Add(one);
        }
        return message;
    }

    /// <summary>Fills a room with what was said there.</summary>
    public static void createMessageArchiveFromJson(string json, RoomData room)
    {
        // Both collections are filled aside and handed to the room at the end, so a failure while
        // reading leaves its old contents in place. Entries keep the order of the JSON; nothing
        // sorts them.
        var list = new List<MessageItemData>();
        var known = new Dictionary<string, MessageItemData>();
        foreach (var entry in Json.parse(json))
        {
            string userId = entry.getText("userId");
            if (userId == "")
            {
                Log.w("FarmID cant be null or empty", LogTag._);
                continue;
            }
            // The tutor's entries bring a messageKey instead of a text, so the words are looked up
            // in the player's language.
            var message = userId == GameUser.TUTOR_USER_ID
                ? byTutor(entry.getText("messageId"), entry.getLong("date"), GameContext.text[entry.getText("messageKey")], room.id)
                : read(entry, room.id);
            processOnShowNextDay(message, list);
            // The first entry with an id wins. Those without one are listed but stay out of the
            // dictionary, where they would collide with each other.
            if (message.messageId == "" || known.TryAdd(message.messageId, message))
                list.Add(message);
        }
        room.historyMessageList = list;
        room.historyMessageDictionary = known;
    }

    /// <summary>
    /// Names are decoded from Base64, but the message text is taken as it comes. Enum.TryParse also
    /// accepts bare numbers, so IsDefined is needed: "10" gives TEXT, while "7" parses, isn't
    /// defined and becomes 0.
    /// </summary>
    private static MessageItemData read(Json json, string roomId) => new(
        roomId, json.getText("messageId"), json.getLong("date"), json.getText("userId"), getDecodedString(json.getTextOrNull("userFirstName"), UNKNOWN_FIRST_NAME)!,
        getDecodedString(json.getTextOrNull("userLastName"), UNKNOWN_LAST_NAME)!, getDecodedUrl(json.getTextOrNull("userPhotoUrl")), json.getInt("userLevel"),
        json.getTextOrNull("userUnionCreatorId"), json.getTextOrNull("userUnionId"), getDecodedString(json.getTextOrNull("userUnionName"), null), json.getText("message"),
        json.getText("lang"), json["translations"].members.ToDictionary(one => one.Key, one => one.Value.asText()),
        Enum.TryParse(json.getText("messageType"), out ChatMessageTypes type) && Enum.IsDefined(type) ? type : 0);

    /// <summary>Something that the game's character says here and now. It is never sent.</summary>
    public static MessageItemData createDidozoMessageData(string text, List<MessageItemData> history, string roomId) =>
        createServiceMessageData(TimeManager.instance.currentServerTimeInMilliseconds(), text, history, roomId);

    /// <summary>
    /// The message is marked against the history but not added to it; the caller does that, before
    /// anything else is appended, or the day mark may be wrong.
    /// </summary>
    public static MessageItemData createServiceMessageData(long milliseconds, string text, List<MessageItemData> history, string roomId)
    {
        var message = byTutor("", milliseconds, text, roomId);
        processOnShowNextDay(message, history);
        return message;
    }

    /// <summary>
    /// The language is the player's own locale, so the message isn't offered for translation while
    /// that locale stays.
    /// </summary>
    private static MessageItemData byTutor(string messageId, long milliseconds, string text, string roomId)
    {
        var guide = GameContext.gameManager.socialUsersManager.getTutorUser();
        return new MessageItemData(
            roomId, messageId, milliseconds, guide.farmID, guide.profile.firstName, guide.profile.lastName, guide.profile.photoUrl, guide.level, "", "", "", text,
            GameContext.text.getUserLocale(), [], ChatMessageTypes.TEXT);
    }

    /// <summary>
    /// True for the first message of a list, or when the calendar date differs from the last one's:
    /// 23:50 followed by 00:10 starts a new day, though only twenty minutes passed.
    /// </summary>
    public static void processOnShowNextDay(MessageItemData message, List<MessageItemData>? history) =>
        message.needShowDay = history is not { Count: > 0 } || history[^1].messageDate.date.Date != message.messageDate.date.Date;

    /// <summary>
    /// Falls back to otherwise for null and for text that isn't Base64. An empty text decodes to an
    /// empty one, and bytes that aren't valid UTF-8 become replacement characters instead of
    /// failing.
    /// </summary>
    public static string? getDecodedString(string? text, string? otherwise)
    {
        try
        {
            return text is null ? otherwise : Encoding.UTF8.GetString(Convert.FromBase64String(text));
        }
        catch (FormatException)
        {
            return otherwise;
        }
    }

    /// <summary>
    /// Whatever stands before the first "http" is cut off: with three characters in front, the
    /// result starts at index 3. Null, undecodable text and text without "http" give the default
    /// picture.
    /// </summary>
    public static string getDecodedUrl(string? text) =>
        getDecodedString(text, null) is { } url && url.IndexOf("http", StringComparison.Ordinal) is >= 0 and var from ? url[from..] : SocialProfile.DEFAULT_AVATAR_PHOTO_URL;
}
