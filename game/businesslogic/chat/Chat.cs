/*
 * Plugs the chat into the game with a manager slot, an answer reader, its commands and a HUD
 * button, which share one lazily fetched manager.
 */
using engine.core.managers.collections;
using larkmoor.businesslogic.chat.controllers;

namespace larkmoor.businesslogic.chat;

/// <summary>Talking to everybody along the coast, and within the clan.</summary>
public sealed class Chat : GameFeature
{
    public override void fill(GameFeatures book)
    {
        // The manager is fetched at first use, so registering these entries doesn't need it yet.
        var chat = new Lazy<LarkmoorChatManager>(() => LarkmoorChatManager.instance);
        book.slot(game => game.chatManager = chat.Value);
        book.reader(AnswerOrder.chat, () => chat.Value);
        book.commands(ChatManager.commands);
        book.button(new HudButton("ChatButton", () => chat.Value.openChatWindow(ChatManager.GENERAL_CHAT))
        {
            label = "hudChat", hint = "uiChat", isUseful = () => chat.Value.isChatSupported, news = () => chat.Value.chatNewMessages,
        });
    }
}
