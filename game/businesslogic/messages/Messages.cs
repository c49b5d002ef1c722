/*
 * Puts the messages manager into its slot on the game and makes it the reader of "messages" in the
 * answer order.
 */
using larkmoor.businesslogic.messages.controllers;

namespace larkmoor.businesslogic.messages;

/// <summary>What the server tells the player in words.</summary>
public sealed class Messages : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.messagesManager = LarkmoorMessagesManager.instance);
        book.reader(AnswerOrder.messages, () => LarkmoorMessagesManager.instance, "messages");
    }
}
