namespace engine.core.managers.notifications;

/// <summary>A reminder that waits for its time.</summary>
public sealed class NotificationParameters
{
    public required string type { get; init; }

    /// <summary>Seconds since 1970.</summary>
    public required long time { get; set; }
    public string title { get; init; } = "";
    public string description { get; init; } = "";
    public string? smallIconId { get; init; }
    public string? largeIconId { get; init; }

    /// <summary>The device's number for it, once it had one.</summary>
    public int? id { get; set; }

    /// <summary>The device has it, or it came too late for that.</summary>
    public bool scheduled { get; set; }
}
