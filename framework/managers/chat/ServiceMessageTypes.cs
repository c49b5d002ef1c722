namespace engine.core.managers.chat;

/// <summary>What the chat's server says to the game itself.</summary>
public enum ServiceMessageTypes
{
    EnableUpdatingMessage = 10,
    DisableUpdatingMessage = 20,
    DidozoDialog = 30,
    ChatMessage = 40,

    /// <summary>There is news: ask for it.</summary>
    UpdateUnionInfoMessage = 50,
    UpdateUserGifts = 60,
}
