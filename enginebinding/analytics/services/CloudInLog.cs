namespace tamvikwrapper.analytics.services;

/// <summary>A desktop has no cloud. For developers it can have one that writes down what it would do.</summary>
internal sealed class CloudInLog : ICloudService
{
    /// <summary>Whoever listens gets a token at once.</summary>
    public event Action<string>? onTokenReceived
    {
        add => value?.Invoke("stand-in");
        remove { }
    }

    public event Action<string>? onMessageReceived;

    public Task<bool> checkDependencies() => Task.FromResult(StaticConfig.standInCloud);
    public object getDefaultApp() => this;
    public void setAnalyticsCollectionEnabled(bool isEnabled) => ServicesInLog.tell("cloud counts", isEnabled);
    public void setUserId(string? userID) => ServicesInLog.tell("cloud user", userID);

    public void logEvent(string name, params IReadOnlyList<(string name, object value)> parameters) =>
        ServicesInLog.tell("cloud event", [name, .. parameters.Select(parameter => $"{parameter.name}={parameter.value}")]);

    /// <summary>The first message of a topic greets.</summary>
    public Task subscribe(string topic)
    {
        ServicesInLog.tell("cloud subscribes", topic);
        onMessageReceived?.Invoke(topic);
        return Task.CompletedTask;
    }

    public Task unsubscribe(string topic)
    {
        ServicesInLog.tell("cloud unsubscribes", topic);
        return Task.CompletedTask;
    }
}
