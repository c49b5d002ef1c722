namespace engine.core.managers.notifications;

/// <summary>
/// Reminders of what happens on the farm while the player is elsewhere. Features add them with a delay; the device gets them
/// when the game goes out of sight, and gives them back when it returns. The player switches off what he doesn't want.
/// </summary>
public class NotificationsManager : IGameUpdatePipeline
{
    internal static readonly CommandRow[] commands =
    [
        new(Command.SET_NOTIFICATION_ENABLED, action => GameContext.gameManager.notificationsManager.processLocalSetNotificationEnabled(action)) { changes = ["notifications_data"] },
    ];

    private static readonly Logger logger = Log.getLogger(LogTag.SYSTEM);

    private readonly Dictionary<string, bool> _notificationsSettings = [];
    private Dictionary<string, NotificationParameters> _notificationsPool = [];
    private NotificationsConfig? _config;
    private bool _initialLoading;

    /// <summary>The device has them, and hears at once what changes.</summary>
    private bool _isOutOfSight;

    public NotificationsConfig config => _config ??= NotificationsConfig.loadFromConfig(GameContext.dynamicConfig.NotificationsSettings);

    private IEnumerable<NotificationConfig> enabledKinds =>
        isEnabledNotifications ? config.notificationsTypes.Select(type => config.getConfig(type)!).Where(kind => kind.enabled) : [];

    public bool isEnabledNotifications => config.isNotificationsEnabled;

    // ---- which reminders there are, and which are wanted ----

    public NotificationConfig? getNotificationConfigByType(string type) => config.getConfig(type);
    public bool getNotificationEnabledByTypeFromConfig(string type) => isEnabledNotifications && getNotificationConfigByType(type) is { enabled: true };
    public bool getNotificationEnabledByTypeFromUserSettings(string type) => isWanted(getNotificationTagOrType(type));
    public bool getNotificationEnabledByType(string type) => getNotificationEnabledByTypeFromConfig(type) && getNotificationEnabledByTypeFromUserSettings(type);
    public string getNotificationTagOrType(string type) => getNotificationConfigByType(type)?.tagOrType ?? type;
    public List<string> getNotificationTypesByTag(string tag) => [.. enabledKinds.Where(kind => kind.notificationTag == tag).Select(kind => kind.type)];

    private bool isWanted(string key) => _notificationsSettings.GetValueOrDefault(key, true);

    /// <summary>The switches that the player sees: one for each kind of its own, then one for each tag.</summary>
    public List<NotificationSettingsData> getNotificationsSettingsData()
    {
        var own = enabledKinds.Where(kind => !kind.dontShowInSettingsWindow).Select(kind => kind.tagOrType);
        var tags = enabledKinds.Select(kind => kind.notificationTag).OfType<string>().Where(tag => tag != "").Distinct();
        return [.. own.Concat(tags).Select(key => new NotificationSettingsData(key, isWanted(key)))];
    }

    public void setEnabledNotificationByType(string key, bool isEnabled) => GameActionProcessor.instance.actionsQueue.enqueueAction(
        Command.SET_NOTIFICATION_ENABLED, new URLVariables("notificationType", key) { ["isEnabled"] = isEnabled.ToString() });

    public void processLocalSetNotificationEnabled(GameAction action)
    {
        string key = action.urlVars.GetValueOrDefault("notificationType") ?? "";
        if (config.getConfig(key) is null && !enabledKinds.Any(kind => key != "" && kind.notificationTag == key))
        {
            action.skip();
            return;
        }
        _notificationsSettings[key] = NumberHelper.BoolParse(action.urlVars.GetValueOrDefault("isEnabled") ?? "");
    }

    public virtual void loadState(GameAction action)
    {
        if (!isEnabledNotifications || StateManager.findValue(action, "notifications_data") is not { } state)
            return;
        foreach (var (key, isEnabled) in state.members)
            _notificationsSettings[key] = isEnabled.asBool();
        if (_initialLoading)
            return;
        _initialLoading = true;
        _notificationsPool = (GameContext.notifications?.loadNotifications() ?? []).Where(left => getNotificationEnabledByTypeFromConfig(left.Key))
            .ToDictionary(left => left.Key, left => config.getConfig(left.Key)!.createNotificationsParameters(left.Value.time)); // in the language of today
    }

    // ---- those that wait ----

    /// <summary>What waits just now. What is switched off waits, too, and only the device doesn't get it: the player may want it again.</summary>
    protected List<NotificationParameters> added => [.. _notificationsPool.Values];

    /// <summary>Reminds in "timeDelaySec" seconds; the former reminder of that kind goes. Without a delay there is none any more.</summary>
    public void addNotification(string type, ParametersCollection? inputParameters)
    {
        int delay = inputParameters?.GetValueOrDefault("timeDelaySec") as int? ?? 0;
        long time = Date.now.seconds + delay;
        var pooled = _notificationsPool.GetValueOrDefault(type);
        if (!getNotificationEnabledByTypeFromConfig(type) || (delay <= 0 && pooled is { scheduled: true }))
            return; // what the device has comes at its time
        if (pooled != null)
        {
            pooled.time = delay > 0 ? time : pooled.time;
            log(delay > 0 ? "update notification" : "remove untime notification", pooled);
            GameContext.notifications?.CancelNotification(pooled);
            if (delay <= 0)
                _notificationsPool.Remove(type);
        }
        else if (delay > 0)
        {
            _notificationsPool[type] = pooled = config.getConfig(type)!.createNotificationsParameters(time);
            log("add new notification", pooled);
        }
        if (_isOutOfSight && delay > 0 && getNotificationEnabledByType(type))
            GameContext.notifications?.createNotification(pooled!);
    }

    /// <summary>The game goes out of sight.</summary>
    public void createAllNotifications()
    {
        logger.info("NotificationsManager->createAllNotifications");
        _isOutOfSight = true;
        foreach (var waiting in _notificationsPool.Values.TakeWhile(waiting => !waiting.scheduled).Where(waiting => getNotificationEnabledByType(waiting.type)))
        {
            if (config.getConfig(waiting.type) is { timeDelaySec: > 0 } kind)
                waiting.time = Date.now.seconds + kind.timeDelaySec;
            if (waiting.time < Date.now.seconds)
            {
                logger.info("NotificationsManager-> The time has come. Skip");
                waiting.scheduled = true;
                continue;
            }
            logger.info($"NotificationsManager-> Add notification: {waiting.type} .");
            GameContext.notifications?.createNotification(waiting);
        }
    }

    /// <summary>The player is back. Until the first answer the device has what the last game left there, and keeps it.</summary>
    public void cancelAllNotification()
    {
        _isOutOfSight = false;
        logger.info("NotificationsManager->cancelAllNotification");
        if (!_initialLoading)
            return;
        GameContext.notifications?.cancelAllNotifications();
        foreach (var waiting in _notificationsPool.Values)
            waiting.scheduled = false;
    }

    private static void log(string what, NotificationParameters it) => logger.info($"NotificationsManager-> {what}: {it.type} {it.time} #{it.id}");
}
