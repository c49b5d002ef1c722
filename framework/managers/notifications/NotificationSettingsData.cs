namespace engine.core.managers.notifications;

/// <summary>A switch among the settings.</summary>
/// <param name="notificationKey">A kind of reminder, or the tag of several.</param>
public sealed class NotificationSettingsData(string notificationKey, bool isEnabled) : GameItemIconBaseDataEntity
{
    public string notificationKey { get; } = notificationKey;
    public bool isEnabled { get; } = isEnabled;
}
