/*
 * Turns the settings into a lookup by type, filled once in loadFromConfig and only read
 * afterwards; a disabled kind stays in it, so callers check both switches.
 */
namespace engine.core.managers.notifications;

/// <summary>Which kinds of reminders there are, in the order of the configuration.</summary>
public sealed class NotificationsConfig
{
    private readonly Dictionary<string, NotificationConfig> _list = [];

    public bool isNotificationsEnabled { get; private init; }
    public IReadOnlyCollection<string> notificationsTypes => _list.Keys;

    public NotificationConfig? getConfig(string type) => _list.GetValueOrDefault(type);

    public static NotificationsConfig loadFromConfig(Json source)
    {
        var config = new NotificationsConfig { isNotificationsEnabled = source.getBool("enabled") };
        foreach (var (type, kind) in source["notifications_types"].members)
        {
            // An entry that isn't an object gives null and is left out, so getConfig finds each
            // name in notificationsTypes, as enabledKinds in the manager requires.
            if (NotificationConfig.loadFromConfig(type, kind) is { } known)
                config._list[type] = known;
        }
        return config;
    }
}
