/*
 * Handles service messages that the server sends by way of the chat. onReceiveServiceMessage
 * unpacks a message, finds its type, and then writes to the general room, opens a dialog or calls
 * the manager concerned. Texts for the room go through say, which adds them to the history before
 * handling them as new.
 */
using engine.core.managers.chat;
using engine.core.managers.collections;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.chat.controllers;

/// <summary>The chat of this game, and what the server has to say to the game itself meanwhile.</summary>
public sealed class LarkmoorChatManager : ChatManager
{
    public LarkmoorChatManager() =>
        GameRoot.onlyOne<LarkmoorChatManager>("Unable to create more than one instance of LarkmoorChatManager. Use instance property instead of creating new instance of class.");

    public static LarkmoorChatManager instance => GameRoot.single<LarkmoorChatManager>();

    protected override void onReceiveServiceMessage(Json data)
    {
        if (!StaticConfig.supportDynamicNotifyViaChat)
            return;
        Log.i("ChatManager->onReceiveServiceMessage", LogTag._);
        // The "data" field holds base64 text with JSON inside. That JSON names the type and
        // carries its details under "serviceJson".
        var message = Json.parse(decodeFromBase64(data.getText("data")));
        // An unknown name is logged and dropped. A number can pass the parse without being a
        // defined type, and then matches no case below.
        if (!Enum.TryParse(message["serviceMessageType"].asText(), out ServiceMessageTypes type))
        {
            Log.w("Not correct enum type", LogTag._);
            return;
        }
        var body = message["serviceJson"];
        // The key is optional, and without one the text is empty. Types that show no text ignore
        // it.
        string text = body.getTextOrNull("messageKey") is { } key ? GameContext.text[key] : "";
        switch (type)
        {
            case ServiceMessageTypes.EnableUpdatingMessage:
                GameUpdateController.instance.onEnableUpdateMessage(body.getInt("updateSleepTime"));
                say(text, message.getLong("date"));
                break;
            case ServiceMessageTypes.ChatMessage:
                say(text, message.getLong("date"));
                break;
            case ServiceMessageTypes.DisableUpdatingMessage:
                GameUpdateController.instance.onDisableUpdateMessage();
                break;
            case ServiceMessageTypes.DidozoDialog:
                LarkmoorWindowProvider.instance.showDidozoDialogWindow(text);
                break;
            case ServiceMessageTypes.UpdateUnionInfoMessage:
                GameContext.gameManager.unionManager?.updateUnionInfo();
                GameActionProcessor.instance.flush(); // the answer brings all that is new, whatever it was
                break;
            case ServiceMessageTypes.UpdateUserGifts:
                // The gift's details come in the body itself, so unlike the union case no flush is
                // made here.
                LarkmoorGiftManager.instance.addGiftInfoFromChat(
                    body.getInt("giftId"), body.getInt("giftItemId"), body.getText("giftName"), body.getInt("quantity"), body.getInt("lifeTime"), body.getText("fromUserId"),
                    body.getText("comment"), body.getBool("freeGift"), body.getBool("newGift"));
                break;
        }
    }

    private void say(string text, long date)
    {
        var room = generalRoom;
        // Built from the history as it was before this message, so it is added only afterwards.
        // processNewMessage comes last, when the room already holds it.
        var message = MessageItemData.createServiceMessageData(date, text, room.historyMessageList, room.id);
        room.historyMessageList.Add(message);
        processNewMessage(message, room);
    }
}
