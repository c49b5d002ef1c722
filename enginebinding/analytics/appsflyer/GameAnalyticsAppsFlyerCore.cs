/*
 * Reports purchases to the purchase tracker. The init method reads the settings, then configures
 * and starts the tracker; newBusinessEvent sends one event for each purchase and notes it in the
 * system log. Purchases that come before init are dropped.
 */
using System.Globalization;
using engine.core.analytics;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.analytics.appsflyer;

/// <summary>The service that counts purchases hears of nothing else.</summary>
public sealed class GameAnalyticsAppsFlyerCore : IAnalyticPlatform
{
    private const double CENTS = 100;

    private readonly IPurchaseTracker _service = AnalyticsServices.current.purchases;
    private AppsFlyerSettings? _appsFlyerSettings;

    public bool isSupported => StaticConfig.APPSFLYER_ANALYTICS_ENABLED;

    public void init(string? userID, string buildNumber)
    {
        var source = Json.parse(StaticConfig.APPSFLYER_ANALYTICS_SETTINGS)["appsflyer_settings"];
        _appsFlyerSettings = new(source.getText("id"), source.getBool("debug"), source.getText("AppsFlyerDevKey"));
        // Keys and user are handed over before start, so that the tracker knows them when it
        // begins.
        _service.configure(_appsFlyerSettings.appsFlyerDevKey, _appsFlyerSettings.id, _appsFlyerSettings.debug);
        _service.setCustomerUserId(userID);
        _service.start();
    }

    /// <param name="currency">Makes no difference: the account has one currency.</param>
    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType)
    {
        if (_appsFlyerSettings == null)
            return;
        // Amounts come in hundredths: 499 becomes "4.99". The invariant culture keeps the point as
        // separator where the machine's language would write a comma.
        string revenue = (amount / CENTS).ToString(CultureInfo.InvariantCulture);
        _service.sendEvent("af_purchase", new Dictionary<string, string>
        {
            ["af_currency"] = StaticConfig.ANALYTICS_CURRENCY_BANK_ACCOUNT, ["af_revenue"] = revenue, ["af_quantity"] = "1", ["af_content_type"] = "general",
        });
        Log.i("log af_purchase " + revenue, LogTag.SYSTEM);
    }
}
