using engine.core.actionProcessor.actions.bases;
using engine.core.analytics;
using engine.core.localization;
using engine.core.managers.location;
using engine.core.ui.utils;
using engine.core.ui.windows;
using engine.core.xml;

namespace engine.core.managers.messages;

/// <summary>What the server has to say in words: a text, a window, or that the game has to begin anew. It is heard with every answer, also with those that refuse.</summary>
public class MessagesManager : IGameUpdatePipeline
{
    public const string RAW_TEXT = "raw_text";
    public const string ALREADY_RECEIVED_GIFT = "already_received_gift";
    public const string INVITATION_ACCEPTING = "invitation_accepting";
    public const string VISIT_FRIEND = "visit_friend";

    private const string BONUS_WINDOW = "VisitFriendBonusWindow";

    /// <summary>After these the game begins anew. The last two are no errors.</summary>
    private static readonly Dictionary<string, (string text, bool isError)> RELOADS = new()
    {
        ["multy_session"] = ("multy_session_message", true),
        ["banned"] = ("banned_message", true),
        ["user_disabled"] = ("user_disabled_message", true),
        ["server_error"] = ("specific_error", true),
        ["destroy_user"] = ("user_was_destroyed_message", false),
        ["unexpected_error"] = ("multy_session_message", false),
    };

    private static readonly Dictionary<string, string> TEXTS = new()
    {
        ["ban_description"] = "ban_description_message",
        ["daily_gift"] = "daily_gift_message",
        ["sending_the_present"] = "msgSendingPresent",
        ["transfer_voices"] = "msgPaymentSuccessful",
        ["action_failed"] = "action_failed",
        ["item_not_processed"] = "itemNorProcessedMessage",
        ["market_item_already_purchaised"] = "marketItemAlreadyPurchaised",
        ["market_item_was_changed"] = "marketItemWasChanged",
        ["neighbour_request_sent"] = "invitation_sent",
        ["neighbour_request_accepted"] = "added_to_neighbors",
        ["neighbour_request_cancelled"] = "invitation_was_cancelled",
        ["neighbour_id_not_found"] = "player_not_found",
        ["unable_self_invite"] = "unable_self_invite",
        ["union_name_not_uniq"] = "unionNameNotUniqMsg",
        ["union_settings_was_update"] = "unionWasUpdatedOkMsg",
        ["union_not_founded"] = "unionWasNotFounded",
        ["union_already_connected"] = "unionAlreadyConnectedMsg",
        ["union_user_friends_already_connected"] = "unionUserFriendsAlreadyConnectedMsg",
        ["union_request_not_processed"] = "unionRequestNotPrecessed",
        ["union_request_processed"] = "unionRequestProcessed",
        ["union_request_already_canceled"] = "unionRequestAlreadyCanceledMsg",
        ["union_level_not_enough"] = "unionLevelNotEnough",
        ["union_not_enough_rights"] = "unionNotEnoughRights",
        ["union_connect_as_request_processed"] = "unionConnectAsRequestProcessed",
        ["you_have_not_union"] = "youHaveNotUnionMsg",
        ["union_not_enough_space"] = "unionNotEnoughSpace",
        ["union_user_friends_already_in_your_union"] = "unionUserFriendsAlreadyInYourUnionMsg",
        ["union_user_friends_not_enough_level"] = "unionUserFriendsNotEnoughLevelMsg",
        ["union_user_friends_block_union_invitation"] = "unionUserFriendsBlockUnionInvitationMsg",
        ["union_user_friends_already_invited_to_this_union"] = "unionUserFriendsAlreadyInvitedToThisUnionMsg",
        ["union_invitation_sent"] = "unionInvitationSentMsg",
        ["union_user_friends_id_not_found"] = "player_not_found",
        ["union_user_friends_already_send_request"] = "unionUserFriendsAlreadySendRequestMsg",
    };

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
        if (isError)
            Analytics.newErrorEvent(Analytics.ErrorSeverity.Debug, "server:" + code, true);
    }

    private void tell(XmlElement message, string code)
    {
        string? text;
        ParametersCollection? window;
        try
        {
            (text, window) = (getTextMessage(message.attributes), getWindowParams(message.attributes));
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException or System.Text.Json.JsonException)
        {
            Log.e($"Invalid message from server, code={code} ({message.innerText})", LogTag.SYSTEM);
            return;
        }
        if (window != null)
            LocationManager.whenAshore(() => GameContext.windowsManager.windowProvider.showWindow((string)window["wnd"]!, window));
        else if (text != null)
            MessageBoxUtil.showMessage(text);
        else if (GameContext.gameManager.userManager.player.isDeveloper)
            MessageBoxUtil.showMessage("Invalid message code: " + code);
    }

    /// <summary>None for a code that has no text.</summary>
    public string? getTextMessage(XmlAttributeCollection message) => message["code"].value switch
    {
        RAW_TEXT => message.find("text")?.value,
        ALREADY_RECEIVED_GIFT => already_received_gift_message(message),
        { } code when TEXTS.TryGetValue(code, out string? text) => GameContext.text[text],
        _ => null,
    };

    private static string already_received_gift_message(XmlAttributeCollection message) => StringHelper.TryFormat(
        LanguageHelper.replaceSelectorForGender(GameContext.text["msgAlreadyReceivedGift"], number(message, "friend_sex")), message.find("friend_name")?.value ?? "");

    /// <summary>None for a code that opens no window.</summary>
    public ParametersCollection? getWindowParams(XmlAttributeCollection message)
    {
        if (message["code"].value is not (INVITATION_ACCEPTING or VISIT_FRIEND) || message["code"].value is not { } code)
            return null;
        var window = new ParametersCollection
        {
            ["wnd"] = BONUS_WINDOW,
            ["user"] = GameContext.gameManager.userManager.sceneOwner,
            ["type"] = (VisitFriendBonusWindowType)number(message, "type"),
            ["rewards"] = Json.parse(message.find("rewards")?.value ?? "{}").members.ToDictionary(reward => reward.Key, reward => NumberHelper.IntParse(reward.Value.asText())),
        };
        if (code == VISIT_FRIEND)
            window["imaginary"] = number(message, "imaginary");
        return window;
    }

    private static int number(XmlAttributeCollection message, string name) => NumberHelper.IntParse(message.find(name)?.value ?? throw new FormatException(name));
}
