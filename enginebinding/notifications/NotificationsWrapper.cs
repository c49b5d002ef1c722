using engine.core;
using engine.core.interfaces;
using engine.core.managers.notifications;
using engine.core.utils;
using tamvik;

namespace tamvikwrapper.notifications;

/// <summary>
/// On a desktop the game's own window reminds, from the bar in which it waits: it blinks, and its title says why. So reminders
/// come while the game is minimised, and none after its end.
/// </summary>
public sealed class NotificationsWrapper : INotificationsWrapper
{
    private static readonly Logger logger = Log.getLogger(LogTag.SYSTEM);

    private readonly List<NotificationParameters> _scheduled = [];
    private readonly App _app;
    private int _lastId;

    public NotificationsWrapper(App app)
    {
        _app = app;
        app.Frame += _ => remind();
    }

    public Dictionary<string, NotificationParameters> loadNotifications()
    {
        cancelAllNotifications();
        return [];
    }

    public void cancelAllNotifications()
    {
        logger.info("NotificationsWrapper-> cancelAllNotifications");
        _scheduled.Clear();
        _app.Reminder = null;
    }

    public void createNotification(NotificationParameters parameters)
    {
        parameters.id = ++_lastId;
        parameters.scheduled = true;
        _scheduled.Add(parameters);
        logger.info($"NotificationsWrapper-> add notification {parameters.type}. {parameters.id}");
    }

    public void CancelNotification(NotificationParameters parameters)
    {
        if (parameters is not { id: not null, scheduled: true })
            return;
        logger.info($"NotificationsWrapper-> CancelNotification: {parameters.type} {parameters.id}");
        _scheduled.Remove(parameters);
        parameters.scheduled = false;
    }

    private void remind()
    {
        if (_scheduled.Count == 0 || _scheduled.Find(waiting => waiting.time <= Date.now.seconds) is not { } due)
            return;
        _scheduled.Remove(due);
        _app.Reminder = due.title;
    }
}
