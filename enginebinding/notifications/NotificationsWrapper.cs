using engine.core.localstorage;
using engine.core.managers.notifications;

namespace tamvikwrapper.notifications;

/// <summary>
/// On a desktop the game's own window reminds, from the bar in which it waits: it blinks, and its title says why. So reminders
/// come while the game is minimised. What still waited at its end stands on the disk until the next start.
/// </summary>
public sealed class NotificationsWrapper : INotificationsWrapper
{
    private const string PENDING = "pending_notifications";

    private static readonly Logger logger = Log.getLogger(LogTag.SYSTEM);

    private readonly List<NotificationParameters> _scheduled = [];
    private readonly App _app;
    private int _lastId;

    public NotificationsWrapper(App app)
    {
        _app = app;
        app.Frame += _ => remind();
    }

    private static LocalStorageProvider? disk => GameContext.localStorageProvider;

    public Dictionary<string, NotificationParameters> loadNotifications()
    {
        var pending = new Dictionary<string, NotificationParameters>();
        foreach (var waiting in (disk?.getData(PENDING) ?? Json.empty).Select(read))
        {
            logger.info($"NotificationsWrapper-> read pending notification: {waiting.type} {waiting.time} #{waiting.id}");
            pending[waiting.type] = waiting;
        }
        cancelAllNotifications();
        return pending;
    }

    public void cancelAllNotifications()
    {
        logger.info("NotificationsWrapper-> cancelAllNotifications");
        _scheduled.Clear();
        _app.Reminder = null;
        save();
    }

    public void createNotification(NotificationParameters parameters)
    {
        parameters.id = ++_lastId;
        parameters.scheduled = true;
        _scheduled.Add(parameters);
        save();
        logger.info($"NotificationsWrapper-> add notification {parameters.type}. {parameters.id} Local time: {new Date(parameters.time * 1000).date.ToLocalTime():u}");
    }

    public void CancelNotification(NotificationParameters parameters)
    {
        if (parameters is not { id: not null, scheduled: true })
            return;
        logger.info($"NotificationsWrapper-> CancelNotification: {parameters.type} {parameters.id}");
        _scheduled.Remove(parameters);
        parameters.scheduled = false;
        save();
    }

    // ---- the list on the disk: moments, which are the same in every time zone ----

    private void save() => disk?.setData(PENDING, Json.array(_scheduled, waiting => Json.obj(
        ("type", waiting.type), ("time", waiting.time), ("id", waiting.id ?? 0), ("title", waiting.title), ("text", waiting.description),
        ("small", waiting.smallIconId), ("large", waiting.largeIconId))));

    private static NotificationParameters read(Json it) => new()
    {
        type = it.getText("type"), time = it.getLong("time"), id = it.getInt("id"), title = it.getText("title"), description = it.getText("text"),
        smallIconId = it.getTextOrNull("small"), largeIconId = it.getTextOrNull("large"),
    };

    private void remind()
    {
        if (_scheduled.Count == 0 || _scheduled.Find(waiting => waiting.time <= Date.now.seconds) is not { } due)
            return;
        _scheduled.Remove(due);
        save();
        _app.Reminder = due.title;
    }
}
