namespace tamvikwrapper.analytics.services;

public enum AttributionEnvironment
{
    Sandbox,
    Production,
}

/// <summary>What a service must do that knows from where players come. Its events are known by tokens.</summary>
public interface IAttributionService
{
    void start(string appToken, AttributionEnvironment environment, bool sendInBackground, bool eventBuffering, bool launchDeferredDeeplink);
    void trackEvent(AttributionEvent reported);
}

public sealed record AttributionEvent(string token)
{
    public (double amount, string currency)? revenue { get; init; }
    public (string key, string value)? partnerParameter { get; init; }
}
