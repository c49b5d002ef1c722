/*
 * Reports game events to the attribution service, each under a token from the settings. The init
 * method reads the settings and starts the service; the event methods then pick their token and go
 * through track, which drops an event without one. Before init the settings are null, so calls
 * made too early are dropped silently instead of failing.
 */
using System.Globalization;
using engine.core.analytics;
using engine.core.social.interfaces;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.analytics.adjust;

/// <summary>The service that knows from where players come hears how far they get.</summary>
public sealed class GameAnalyticsAdjustCore : IAnalyticPlatform
{
    /// <summary>
    /// Divides the amount of a purchase before it is reported: 250000 becomes 2.5.
    /// </summary>
    private const float REVENUE_UNIT = 100000;

    /// <summary>The only network whose logins it counts.</summary>
    private const string COUNTED_LOGIN = "FBSDKSocialWrapper";

    private readonly IAttributionService _service = AnalyticsServices.current.attribution;
    private AdjustSettings? _adjustSettings;

    public bool isSupported => StaticConfig.ADJUST_ANALYTICS_ENABLED;

    public void init(string? userID, string buildNumber)
    {
        _adjustSettings = AdjustSettings.read(Json.parse(StaticConfig.ADJUST_ANALYTICS_SETTINGS)["adjust_settings"]);
        // The environment is matched by name without regard to case, so "sandbox" gives Sandbox. A
        // name that the enum lacks throws, and the service isn't started.
        _service.start(
            _adjustSettings.appToken, Enum.Parse<AttributionEnvironment>(_adjustSettings.environment, ignoreCase: true), sendInBackground: false,
            eventBuffering: false, launchDeferredDeeplink: true);
    }

    /// <summary>
    /// The revenue goes out in USD whatever currency is passed in; the item's type, id and cart
    /// aren't reported.
    /// </summary>
    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) =>
        track(_adjustSettings?.revenueAll, it => it with { revenue = (amount / REVENUE_UNIT, "USD") });

    public void onFailedPayment() => track(_adjustSettings?.revenueFail);
    public void levelUp(int level) => track(_adjustSettings?.newLevel);
    public void tutorialBegin() => track(_adjustSettings?.tutorStart);
    public void tutorialComplete() => track(_adjustSettings?.tutorEnd);

    /// <summary>
    /// A delay above zero travels along as the parameter "Delay"; with zero or less the event goes
    /// out bare.
    /// </summary>
    public void rewardedStart(int delay) => track(
        _adjustSettings?.rewStart, it => delay > 0 ? it with { partnerParameter = ("Delay", delay.ToString(CultureInfo.InvariantCulture)) } : it);

    public void rewardedFinish() => track(_adjustSettings?.rewFinish);
    public void firstUniquePayment(double amount) => track(_adjustSettings?.uniquePu);

    public void sendEventProgress(int progressKeyId)
    {
        // Ids at or past the end of the list are ignored: with three tokens, 2 is reported and 3
        // isn't.
        if (_adjustSettings?.progressEvents is { } events && progressKeyId < events.Count)
            track(events[progressKeyId]);
    }

    public void sendSocialLogin(ISocialApiWrapper? platform)
    {
        // Compares the bare class name, so renaming that wrapper class would silently end the
        // counting. A null platform doesn't match either.
        if (platform?.GetType().Name == COUNTED_LOGIN)
            track(_adjustSettings?.fbLogin);
    }

    public void appLoad() => track(_adjustSettings?.appLoad);
    public void appOpen() => track(_adjustSettings?.appOpen);
    public void firstAppOpen() => track(_adjustSettings?.firstAppOpen);
    public void firstAppLoad() => track(_adjustSettings?.firstAppLoad);

    /// <summary>
    /// The complete function returns the event to send, usually a changed copy, since the event is
    /// an immutable record. It runs only when there is a token.
    /// </summary>
    private void track(string? token, Func<AttributionEvent, AttributionEvent>? complete = null)
    {
        if (token == null)
            return;
        var reported = new AttributionEvent(token);
        _service.trackEvent(complete == null ? reported : complete(reported));
    }
}
