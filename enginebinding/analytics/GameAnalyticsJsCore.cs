/*
 * Turns reports into calls of JSAnalytics functions on the page around the game, reached through
 * the platform's external interface. The first dimension alone is kept until the platform is
 * ready; events go out at once or not at all.
 */
using engine.core.analytics;
using engine.core.events;

namespace tamvikwrapper.analytics;

/// <summary>In a browser the page reports.</summary>
public sealed class GameAnalyticsJsCore : IAnalyticPlatform
{
    private static readonly Logger logger = Log.getLogger(LogTag.ANALYTICS);

    private string? _dimension1;

    /// <summary>
    /// Setting it here sends nothing, but a send that still waits for the platform will take this
    /// value.
    /// </summary>
    public string? dimension1 { get => _dimension1; set => _dimension1 = value; }

    public bool isSupported => StaticConfig.JS_ANALYTICS_ENABLED;

    public void init(string? userID, string buildNumber) => logger.info("js analytics initialized");

    /// <summary>The page can be reached when the platform stands. Then the last value counts, and it goes out once.</summary>
    public void setDimension1(string dimension1)
    {
        // Unsubscribing first keeps two early calls from subscribing twice; when nothing is
        // subscribed it does nothing. Called with "a" and then "b" before the platform is there,
        // only "b" goes out.
        GameEventManager.instance.onPlatformWrapperReady -= sendDimension1;
        _dimension1 = dimension1;
        if (GameContext.apiManager?.platform != null)
            sendDimension1();
        else
            GameEventManager.instance.onPlatformWrapperReady += sendDimension1;
    }

    public void newDesignEvent(string eventName, float eventValue) => call("trackEvent", eventName, eventValue);
    public void newErrorEvent(int errorSeverity, string message) => call("trackError", errorSeverity, message);

    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) =>
        call("trackBusiness", currency, amount, itemType, itemId, cartType);

    private void sendDimension1()
    {
        logger.info("Send dimension1 js core");
        if (_dimension1 == null)
            return;
        GameEventManager.instance.onPlatformWrapperReady -= sendDimension1;
        call("setCustomDimension01", _dimension1);
    }

    /// <summary>
    /// Without a platform or a page the call is silently dropped and not repeated later.
    /// </summary>
    private static void call(string function, params ReadOnlySpan<Json> args) =>
        GameContext.apiManager?.platform?.externalInterface?.call("JSAnalytics." + function, Json.array(args));
}
