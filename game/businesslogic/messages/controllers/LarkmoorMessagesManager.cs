/*
 * Gives access to the game's single messages manager, whose behaviour comes from its base class.
 */
using engine.core.managers.messages;

namespace larkmoor.businesslogic.messages.controllers;

public sealed class LarkmoorMessagesManager : MessagesManager
{
    public static LarkmoorMessagesManager instance => GameRoot.single<LarkmoorMessagesManager>();
}
