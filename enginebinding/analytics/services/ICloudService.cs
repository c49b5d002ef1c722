namespace tamvikwrapper.analytics.services;

/// <summary>What a cloud must do that brings messages to devices, counts events and collects crashes.</summary>
public interface ICloudService
{
    /// <summary>A new token by which this device is reached. Both news may come on any thread.</summary>
    event Action<string>? onTokenReceived;

    /// <summary>A message, by its sender.</summary>
    event Action<string>? onMessageReceived;

    /// <summary>Whether all that it needs is on this device.</summary>
    Task<bool> checkDependencies();

    /// <summary>The handle of the program; whoever takes it starts the collecting of crashes.</summary>
    object getDefaultApp();
    void setAnalyticsCollectionEnabled(bool isEnabled);
    void setUserId(string? userID);
    void logEvent(string name, params IReadOnlyList<(string name, object value)> parameters);

    Task subscribe(string topic);
    Task unsubscribe(string topic);
}
