using engine.core.managers.notifications;

namespace engine.core.interfaces;

/// <summary>The device's own reminders, which it shows while nobody looks at the game.</summary>
public interface INotificationsWrapper
{
    /// <summary>What the device still has from the last time, by kind. It has nothing any more then.</summary>
    Dictionary<string, NotificationParameters> loadNotifications();
    void cancelAllNotifications();
    void createNotification(NotificationParameters parameters);
    void CancelNotification(NotificationParameters parameters);
}
