/*
 * Hands reports straight to the analytics service of the current platform. init gives it settings
 * and the player's id and then starts it; getCurrentRemoteConfigParams reads back what the service
 * offers for tests.
 */
using engine.core.analytics;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.analytics;

/// <summary>Reports go unchanged to the service that counts what players do; it may hand them settings, too.</summary>
public sealed class GameAnalyticsCore : IAnalyticPlatform
{
    private static readonly Logger logger = Log.getLogger(LogTag.ANALYTICS);

    private readonly IGameAnalyticsService _service = AnalyticsServices.current.events;

    /// <summary>
    /// Without a game key the platform counts as unsupported.
    /// </summary>
    public bool isSupported => StaticConfig.GAGameKey != "";

    public void init(string? userID, string buildNumber)
    {
        logger.info($"Initializing GA Core settings (userID={userID}, revision={buildNumber})");
        logger.info($"{_service.platform} platform selected");
        // Settings and id are handed over before initialize, so that the service starts with both.
        // The build number comes first of three, the other two being "0".
        _service.settings = new([_service.platform], [buildNumber, "0", "0"], StaticConfig.GAGameKey, StaticConfig.GASecretKey);
        // Only logged: the id and the start follow all the same.
        if (_service.settings == null)
            logger.error("The service has taken no settings");
        _service.setCustomId(userID);
        _service.initialize();
    }

    /// <summary>
    /// Changes the id alone; the service isn't started a second time.
    /// </summary>
    public void reinit(string userID) => _service.setCustomId(userID);
    public void setDimension1(string dimension1) => _service.setCustomDimension01(dimension1);
    public void newDesignEvent(string eventName, float eventValue) => _service.newDesignEvent(eventName, eventValue);
    public void newErrorEvent(int errorSeverity, string message) => _service.newErrorEvent(errorSeverity, message);

    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) =>
        _service.newBusinessEvent(currency, amount, itemType, itemId, cartType);

    public Json? getCurrentRemoteConfigParams()
    {
        // Null means not ready yet, whereas a ready service with nothing to tell gives an object
        // full of "default".
        if (!_service.isRemoteConfigsReady)
        {
            Log.w("MyOnRemoteConfigsUpdateFunction is not ready ", LogTag._);
            return null;
        }
        string? key = StaticConfig.LOADER_PARAMS.activeABTestKey;
        // Without an active test key the service isn't asked for a value, and "currentvalue"
        // becomes "default", as does any other null or empty answer.
        return Json.obj(
            ("content", known(_service.remoteConfigsContent)), ("currentvalue", known(string.IsNullOrEmpty(key) ? null : _service.getRemoteConfigsValue(key))),
            ("abtestingid", known(_service.abTestingId)), ("abtestingvariantid", known(_service.abTestingVariantId)));

        static string known(string? value) => string.IsNullOrEmpty(value) ? "default" : value;
    }
}
