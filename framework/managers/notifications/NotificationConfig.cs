namespace engine.core.managers.notifications;

/// <summary>One kind of reminder, as the configuration describes it.</summary>
public sealed class NotificationConfig(string type, Json source)
{
    public string type { get; } = type;
    public bool enabled { get; } = source.getBool("enabled");

    /// <summary>Kinds with the same tag have one switch among the settings.</summary>
    public string? notificationTag { get; } = source.getTextOrNull("notification_tag");
    public bool dontShowInSettingsWindow { get; } = source.getBool("dont_show_in_settings_window");

    /// <summary>For reminders that begin anew whenever the game goes out of sight.</summary>
    public int timeDelaySec { get; } = source.getInt("time_delay_sec", -1);
    public string title { get; } = GameContext.text[source.getText("title_key")];
    public string description { get; } = GameContext.text[source.getText("description_key")];
    public string? smallIconId { get; } = source.getTextOrNull("small_icon_id");
    public string? largeIconId { get; } = source.getTextOrNull("large_icon_id");

    /// <summary>The name of the switch.</summary>
    public string tagOrType => string.IsNullOrEmpty(notificationTag) ? type : notificationTag;

    public static NotificationConfig? loadFromConfig(string type, Json source) => source.isObject ? new(type, source) : null;

    /// <param name="time">Seconds since 1970.</param>
    public NotificationParameters createNotificationsParameters(long time) => new()
    {
        type = type, time = time, title = title, description = description, smallIconId = smallIconId, largeIconId = largeIconId,
    };
}
