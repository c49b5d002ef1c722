namespace tamvikwrapper.analytics.services;

/// <summary>What a service must do that counts what players do.</summary>
public interface IGameAnalyticsService
{
    /// <summary>None until a core has settled them.</summary>
    GameAnalyticsSettings? settings { get; set; }

    /// <summary>As the service calls the device's system.</summary>
    string platform { get; }

    /// <summary>Starts it with its settings.</summary>
    void initialize();
    void setCustomId(string? userID);
    void setCustomDimension01(string dimension);

    void newDesignEvent(string eventName, float eventValue);
    void newErrorEvent(int severity, string message);
    void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType);

    // ---- settings that it hands to players ----

    bool isRemoteConfigsReady { get; }
    string? remoteConfigsContent { get; }
    string? getRemoteConfigsValue(string key);
    string? abTestingId { get; }
    string? abTestingVariantId { get; }
}

/// <summary>Where its reports belong.</summary>
/// <param name="platforms">Each with the game's keys.</param>
public sealed record GameAnalyticsSettings(IReadOnlyList<string> platforms, IReadOnlyList<string> build, string gameKey, string secretKey);
