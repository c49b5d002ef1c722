namespace larkmoor.businesslogic.chat.views;

/// <summary>A room of the chat, as a tab with a picture.</summary>
public sealed class ChatWindowTabData(string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null, bool locked = false)
    : WindowTabData(tabText, tabIcon, tabData, getNotificationMessage, locked)
{
    public const string GENERAL_TAB_NAME = "general";
    public const string ALLIANCE_TAB_NAME = "alliance";
}
