namespace engine.core.managers.collections;

/// <summary>What programs tell each other by way of the chat.</summary>
public enum ServiceMessageTypes
{
    UpdateUnionInfoMessage = 50,
    UpdateUserGifts = 60,
}
