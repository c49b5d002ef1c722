/*
 * Passes confirmed store purchases on to the transaction service. The init method reads the
 * settings and creates the TenjinObjectScript that holds the connection; before that, purchases
 * are ignored.
 */
using Assets.tamvikwrapper.analytics.tenjin;
using engine.core.analytics;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.analytics.tenjin;

/// <summary>The service that hears of a store's sales.</summary>
public sealed class GameAnalyticsTenjinCore : IAnalyticPlatform
{
    private TenjinSettings? _tenjinSettings;
    private TenjinObjectScript? _instance;

    public bool isSupported => StaticConfig.TENJIN_ANALYTICS_ENABLED;

    public void init(string? userID, string buildNumber)
    {
        var source = Json.parse(StaticConfig.TENJIN_ANALYTICS_SETTINGS)["tenjin_settings"];
        _tenjinSettings = new(source.getText("api_key"), source.getText("platform"));
        _instance = new(_tenjinSettings);
    }

    public void newBusinessEvent(object? realTypePayment, object? eventPurchType)
    {
        // Both objects must be of the store's types, or the call is ignored. The first is only
        // checked; the product comes from the purchase.
        if (_instance != null && realTypePayment is IStoreProduct && eventPurchType is IStorePurchase purchase)
            _instance.completedAndroidPurchase(purchase.purchasedProduct);
    }
}
