/*
 * Reads the messages in a server answer and acts on each by its code. loadState first looks the
 * code up in RELOADS, where a hit goes to begin and ends the reading; other codes go to tell. That
 * one asks getTextMessage and getWindowParams what the code stands for, then opens a window, shows
 * a text now or later, or reports an unknown code to developers. Texts pass through showText,
 * which first closes message boxes that are out of date.
 */
using engine.core.managers.location;
using engine.core.ui.managers;
using engine.core.ui.windows;

namespace engine.core.managers.messages;

/// <summary>What the server has to say in words: a text, a window, or that the game has to begin anew. It is heard with every answer, also with those that refuse.</summary>
public class MessagesManager : IGameUpdatePipeline
{
    /// <summary>
    /// The words come from the message's own "text" attribute, not from the game's texts.
    /// </summary>
    public const string RAW_TEXT = "raw_text";
    /// <summary>
    /// Has no entry in TEXTS, because its text is put together from the friend's name and sex.
    /// </summary>
    public const string ALREADY_RECEIVED_GIFT = "already_received_gift";
    /// <summary>
    /// This code and VISIT_FRIEND open a window and have no text.
    /// </summary>
    public const string INVITATION_ACCEPTING = "invitation_accepting";
    public const string VISIT_FRIEND = "visit_friend";
    /// <summary>
    /// The codes from here to USER_UNEXPECTED_ERROR are the keys of RELOADS. They are matched
    /// before all others, so an entry for one of them in TEXTS would have no effect in loadState.
    /// </summary>
    public const string MULTI_SESSION = "multy_session";
    public const string BANNED = "banned";
    public const string USER_DISABLED = "user_disabled";
    public const string Error = "server_error";
    public const string USER_WAS_DESTROYED = "destroy_user";
    public const string USER_UNEXPECTED_ERROR = "unexpected_error";
    /// <summary>
    /// Gets its words through TEXTS. A new code of this kind needs a constant and an entry there;
    /// without the entry tell finds neither text nor window, and only a developer sees anything.
    /// </summary>
    public const string BAN_DESCRIPTION = "ban_description";
    public const string DAILY_GIFT = "daily_gift";
    public const string SENDING_THE_PRESENT = "sending_the_present";
    public const string TRANSFER_VOICES = "transfer_voices";
    public const string ACTION_FAILED = "action_failed";
    public const string ITEM_NOT_PROCESSED = "item_not_processed";
    public const string MARKET_ITEM_ALREADY_PURCHAISED = "market_item_already_purchaised";
    public const string MARKET_ITEM_WAS_CHANGED = "market_item_was_changed";
    public const string MARKET_ITEM_CANCELED = "market_item_canceled";
    public const string NEIGHBOUR_REQUEST_SENT = "neighbour_request_sent";
    public const string NEIGHBOUR_REQUEST_ACCEPTED = "neighbour_request_accepted";
    public const string NEIGHBOUR_REQUEST_CANCELLED = "neighbour_request_cancelled";
    public const string NEIGHBOUR_ID_NOT_FOUND = "neighbour_id_not_found";
    public const string UNABLE_SELF_INVITE = "unable_self_invite";
    public const string UNION_NAME_NOT_UNIQ = "union_name_not_uniq";
    public const string UNION_SETTINGS_WAS_UPDATED = "union_settings_was_update";
    public const string UNION_NOT_FOUNDED_MSG = "union_not_founded";
    public const string UNION_ALREADY_CONNECTED = "union_already_connected";
    public const string UNION_USER_FRIENDS_ALREADY_CONNECTED = "union_user_friends_already_connected";
    public const string UNION_REQUEST_NOT_PROCESSED = "union_request_not_processed";
    public const string UNION_REQUEST_PROCESSED = "union_request_processed";
    public const string UNION_REQUEST_ALREADY_CANCELED = "union_request_already_canceled";
    public const string UNION_LEVEL_NOT_ENOUGH = "union_level_not_enough";
    public const string UNION_NOT_ENOUGH_RIGHTS = "union_not_enough_rights";
    public const string UNION_CONNECT_AS_REQUEST_PROCESSED = "union_connect_as_request_processed";
    public const string YOU_HAVE_NOT_UNION = "you_have_not_union";
    public const string UNION_NOT_ENOUGH_SPACE = "union_not_enough_space";
    public const string UNION_USER_FRIENDS_ALREADY_IN_YOUR_UNION = "union_user_friends_already_in_your_union";
    public const string UNION_USER_FRIENDS_NOT_ENOUGH_LEVEL = "union_user_friends_not_enough_level";
    public const string UNION_USER_FRIENDS_BLOCK_UNION_INVITATION = "union_user_friends_block_union_invitation";
    public const string UNION_USER_FRIENDS_ALREADY_INVITED_TO_THIS_UNION = "union_user_friends_already_invited_to_this_union";
    public const string UNION_INVITATION_SENT = "union_invitation_sent";
    public const string UNION_USER_FRIENDS_ID_NOT_FOUND = "union_user_friends_id_not_found";
    public const string UNION_USER_FRIENDS_ALREADY_SEND_REQUEST = "union_user_friends_already_send_request";

    public const string OFFER_IS_OVER = "offer_is_over";

    /// <summary>
    /// Shared by both window codes; a visit adds the "imaginary" amount to the same parameters.
    /// </summary>
    private const string BONUS_WINDOW = "VisitFriendBonusWindow";

    /// <summary>After these the game begins anew. The last two are no errors.</summary>
    private static readonly Dictionary<string, (string text, bool isError)> RELOADS = new()
    {
        [MULTI_SESSION] = ("multy_session_message", true),
        [BANNED] = ("banned_message", true),
        [USER_DISABLED] = ("user_disabled_message", true),
        [Error] = ("specific_error", true),
        [USER_WAS_DESTROYED] = ("user_was_destroyed_message", false),
        [USER_UNEXPECTED_ERROR] = ("multy_session_message", false),
    };

    /// <summary>
    /// From the server's code to the key in GameContext.text. Codes may share a key, as the two for
    /// an unknown id share "player_not_found". Each code in RECEIPTS must have an entry here, since
    /// showText indexes this table directly and a missing key would throw.
    /// </summary>
    private static readonly Dictionary<string, string> TEXTS = new()
    {
        [BAN_DESCRIPTION] = "ban_description_message",
        [DAILY_GIFT] = "daily_gift_message",
        [SENDING_THE_PRESENT] = "msgSendingPresent",
        [TRANSFER_VOICES] = "msgPaymentSuccessful",
        [ACTION_FAILED] = "action_failed",
        [ITEM_NOT_PROCESSED] = "itemNorProcessedMessage",
        [MARKET_ITEM_ALREADY_PURCHAISED] = "marketItemAlreadyPurchaised",
        [MARKET_ITEM_WAS_CHANGED] = "marketItemWasChanged",
        [NEIGHBOUR_REQUEST_SENT] = "invitation_sent",
        [NEIGHBOUR_REQUEST_ACCEPTED] = "added_to_neighbors",
        [NEIGHBOUR_REQUEST_CANCELLED] = "invitation_was_cancelled",
        [NEIGHBOUR_ID_NOT_FOUND] = "player_not_found",
        [UNABLE_SELF_INVITE] = "unable_self_invite",
        [UNION_NAME_NOT_UNIQ] = "unionNameNotUniqMsg",
        [UNION_SETTINGS_WAS_UPDATED] = "unionWasUpdatedOkMsg",
        [UNION_NOT_FOUNDED_MSG] = "unionWasNotFounded",
        [UNION_ALREADY_CONNECTED] = "unionAlreadyConnectedMsg",
        [UNION_USER_FRIENDS_ALREADY_CONNECTED] = "unionUserFriendsAlreadyConnectedMsg",
        [UNION_REQUEST_NOT_PROCESSED] = "unionRequestNotPrecessed",
        [UNION_REQUEST_PROCESSED] = "unionRequestProcessed",
        [UNION_REQUEST_ALREADY_CANCELED] = "unionRequestAlreadyCanceledMsg",
        [UNION_LEVEL_NOT_ENOUGH] = "unionLevelNotEnough",
        [UNION_NOT_ENOUGH_RIGHTS] = "unionNotEnoughRights",
        [UNION_CONNECT_AS_REQUEST_PROCESSED] = "unionConnectAsRequestProcessed",
        [YOU_HAVE_NOT_UNION] = "youHaveNotUnionMsg",
        [UNION_NOT_ENOUGH_SPACE] = "unionNotEnoughSpace",
        [UNION_USER_FRIENDS_ALREADY_IN_YOUR_UNION] = "unionUserFriendsAlreadyInYourUnionMsg",
        [UNION_USER_FRIENDS_NOT_ENOUGH_LEVEL] = "unionUserFriendsNotEnoughLevelMsg",
        [UNION_USER_FRIENDS_BLOCK_UNION_INVITATION] = "unionUserFriendsBlockUnionInvitationMsg",
        [UNION_USER_FRIENDS_ALREADY_INVITED_TO_THIS_UNION] = "unionUserFriendsAlreadyInvitedToThisUnionMsg",
        [UNION_INVITATION_SENT] = "unionInvitationSentMsg",
        [UNION_USER_FRIENDS_ID_NOT_FOUND] = "player_not_found",
        [UNION_USER_FRIENDS_ALREADY_SEND_REQUEST] = "unionUserFriendsAlreadySendRequestMsg",
        [OFFER_IS_OVER] = "offerIsOver",
    };

    /// <summary>They say only that something is on its way. Whatever comes next is read before them, and has made them old.</summary>
    private static readonly HashSet<string> RECEIPTS = [NEIGHBOUR_REQUEST_SENT, UNION_INVITATION_SENT, UNION_CONNECT_AS_REQUEST_PROCESSED];

    /// <summary>
    /// Goes through the messages in the order of the answer. One without a code is logged and
    /// passed over, and the rest are still read.
    /// </summary>
    public void loadState(GameAction action)
    {
        if (StateManager.findElement(action, "messages") is not { } messages)
            return;
        foreach (var message in messages.childrens)
        {
            if (message.attributes.find("code")?.value is not { } code)
                Log.e("Invalid message from server, 'code' attribute missing", LogTag.SYSTEM);
            else if (RELOADS.TryGetValue(code, out var reload))
            {
                // Messages before this one have been told already; those after it are dropped,
                // even when begin can't reload at the moment.
                begin(code, GameContext.text[reload.text], reload.isError);
                return;
            }
            else
                tell(message, code);
        }
    }

    /// <summary>Whatever the game is doing, unless that would tear something apart. The server says it again then.</summary>
    private static void begin(string code, string text, bool isError)
    {
        if (GameContext.game.canBeReloadedNow)
            GameContext.game.reloadGame(text, true, true);
        // Doesn't depend on whether the reload was possible. BANNED is reported as
        // "server:banned", while USER_WAS_DESTROYED reloads without a report.
        if (isError)
            Analytics.newErrorEvent(Analytics.ErrorSeverity.Debug, "server:" + code, true);
    }

    /// <summary>
    /// Expects the code to be there, which loadState has checked. A code gives a text, a window or
    /// neither, but not both, as the window codes have no text.
    /// </summary>
    private void tell(XmlElement message, string code)
    {
        string? text;
        ParametersCollection? window;
        // Both are read before anything is shown, so a malformed message has no visible effect. A
        // missing number arrives here as a FormatException; the message is logged and loadState
        // goes on with the next.
        try
        {
            (text, window) = (getTextMessage(message.attributes), getWindowParams(message.attributes));
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException or System.Text.Json.JsonException)
        {
            Log.e($"Invalid message from server, code={code} ({message.innerText})", LogTag.SYSTEM);
            return;
        }
        // The window waits for whenAshore. A text waits only if the message has a "quiet"
        // attribute, whose value doesn't matter; other texts are shown at once.
        if (window != null)
            LocationManager.whenAshore(() => GameContext.windowsManager.windowProvider.showWindow((string)window["wnd"]!, window));
        else if (text != null && message.attributes.find("quiet") != null)
            Greetings.whenHandIsFree(() => showText(text)); // news of friends and clans
        else if (text != null)
            showText(text);
        else if (GameContext.gameManager.userManager.player.isDeveloper)
            MessageBoxUtil.showMessage("Invalid message code: " + code);
    }

    /// <summary>
    /// Closes open receipts, then shows the text. With "invitation_sent" still open, the news that
    /// the neighbour was added closes that box and takes its place; a repeated receipt replaces its
    /// earlier self in the same way.
    /// </summary>
    private static void showText(string text)
    {
        // An open box holds its shown text and not the code, so receipts are recognised by
        // comparing texts. Another message with the very same wording would be closed as well.
        var texts = RECEIPTS.Select(code => GameContext.text[TEXTS[code]]).ToHashSet();
        // Works on a copy, because closing a window may change the list that is being walked
        // through.
        foreach (var window in GameContext.windowsManager.openedWindows.ToArray())
        {
            if (window.parameters?.GetValueOrDefault(MessageBoxUtil.DESCRIPTOR) is MessageWindowDescriptor { descriptionText: { } shown } && texts.Contains(shown))
                window.closeWindow();
        }
        MessageBoxUtil.showMessage(text);
    }

    /// <summary>None for a code that has no text.</summary>
    public string? getTextMessage(XmlAttributeCollection message) => message["code"].value switch
    {
        RAW_TEXT => message.find("text")?.value,
        ALREADY_RECEIVED_GIFT => already_received_gift_message(message),
        { } code when TEXTS.TryGetValue(code, out string? text) => GameContext.text[text],
        _ => null,
    };

    /// <summary>
    /// The sex is required, and without it number throws; a missing name reads as empty. The gender
    /// forms are chosen in the template before the name goes in, so the name itself isn't searched
    /// for them.
    /// </summary>
    public static string already_received_gift_message(XmlAttributeCollection message) => StringHelper.TryFormat(
        LanguageHelper.replaceSelectorForGender(GameContext.text["msgAlreadyReceivedGift"], number(message, "friend_sex")), message.find("friend_name")?.value ?? "");

    /// <summary>None for a code that opens no window.</summary>
    public ParametersCollection? getWindowParams(XmlAttributeCollection message) => message["code"].value switch
    {
        VISIT_FRIEND => getVisitFriendBonusMessage(message),
        INVITATION_ACCEPTING => getInvitationAcceptingMessage(message),
        _ => null,
    };

    /// <summary>
    /// Takes the invitation's parameters and adds one amount. "imaginary" is required: without it
    /// the whole message fails.
    /// </summary>
    public static ParametersCollection getVisitFriendBonusMessage(XmlAttributeCollection message)
    {
        var window = getInvitationAcceptingMessage(message);
        window["imaginary"] = number(message, "imaginary");
        return window;
    }

    /// <summary>
    /// The scene's owner is taken when the message is read, not when the window opens later. "type"
    /// is required and cast without a check that the enum defines it. Missing rewards give an empty
    /// dictionary, and {"coins":"3"} gives coins with 3.
    /// </summary>
    public static ParametersCollection getInvitationAcceptingMessage(XmlAttributeCollection message) => new()
    {
        ["wnd"] = BONUS_WINDOW,
        ["user"] = GameContext.gameManager.userManager.sceneOwner,
        ["type"] = (VisitFriendBonusWindowType)number(message, "type"),
        ["rewards"] = Json.parse(message.find("rewards")?.value ?? "{}").members.ToDictionary(reward => reward.Key, reward => NumberHelper.IntParse(reward.Value.asText())),
    };

    /// <summary>
    /// A missing attribute throws FormatException, which tell catches. Whoever calls the public
    /// builders directly has to expect it.
    /// </summary>
    private static int number(XmlAttributeCollection message, string name) => NumberHelper.IntParse(message.find(name)?.value ?? throw new FormatException(name));
}
