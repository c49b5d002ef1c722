namespace engine.core.managers.collections;

/// <summary>The chat, as far as other features have to do with it.</summary>
public abstract class ChatManager
{
    /// <summary>The player may talk here.</summary>
    public abstract bool isChatSupported { get; }

    /// <summary>The room of the player's clan is known.</summary>
    public abstract bool hasUnionRoom { get; }
    public abstract RoomData unionRoom { get; }

    /// <summary>What came since the player looked last.</summary>
    public int chatNewMessages { get; set; }

    public abstract event Action? onNewMessageNotificationUpdate;

    public abstract void leaveRoom(string roomId);

    /// <param name="tab">The tab to begin with, or none.</param>
    public abstract void openChatWindow(string? tab = null);

    /// <summary>Tells other programs that something has changed.</summary>
    /// <param name="recipients">Farm ids, joined by commas.</param>
    public abstract void sendServiceMessage(ServiceMessageTypes type, Json body, string recipients);
}
