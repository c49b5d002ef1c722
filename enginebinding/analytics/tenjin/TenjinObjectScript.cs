/*
 * Holds the session with the transaction service and sends purchases through it. The constructor
 * hands connect to the main thread, and each return from a pause connects again. Until connect has
 * first run there is no session, and purchases are dropped.
 */
using tamvikwrapper;
using tamvikwrapper.analytics.services;
using tamvikwrapper.analytics.tenjin;

namespace Assets.tamvikwrapper.analytics.tenjin;

/// <summary>Keeps the service connected: from the first frame on, and anew whenever the game comes back to the front.</summary>
public sealed class TenjinObjectScript
{
    private readonly TenjinSettings tenjinSettings;
    private ITransactionSession? instance;

    public TenjinObjectScript(TenjinSettings settings)
    {
        tenjinSettings = settings;
        MainThreadTask.run(connect);
        // With any other loader there is no pause event to follow, so the first connection is the
        // only one.
        if (GameContext.loader is GameLoader loader)
            loader.onApplicationPause += OnApplicationPause;
    }

    public void OnApplicationPause(bool isPaused)
    {
        if (!isPaused)
            connect();
    }

    private void connect()
    {
        instance = AnalyticsServices.current.transactions.getInstance(tenjinSettings.apikey);
        // Names must match exactly, so "amazon" in small letters counts as Other. The store is set
        // before connecting.
        instance.setAppStoreType(tenjinSettings.platform switch
        {
            "GooglePlay" => StoreType.GooglePlay,
            "Amazon" => StoreType.Amazon,
            _ => StoreType.Other,
        });
        instance.connect();
    }

    /// <summary>The store's receipt lies as text in the product's own.</summary>
    public void completedAndroidPurchase(IStoreProduct product)
    {
        if (instance == null)
            return;
        // The receipt is JSON whose "Payload" is a text that holds JSON again, hence two parses.
        // The inner one has the signed text and its signature.
        var payload = Json.parse(Json.parse(product.receipt).getText("Payload"));
        instance.transaction(
            product.definitionId, product.isoCurrencyCode, 1, (double)product.localizedPrice, null, payload.getText("json"), payload.getText("signature"));
    }

    /// <summary>
    /// Here the transaction id is passed and the signature is null, the reverse of the Android
    /// purchase.
    /// </summary>
    public void completedIosPurchase(string productId, string currencyCode, int quantity, double unitPrice, string transactionId, string receipt) =>
        instance?.transaction(productId, currencyCode, quantity, unitPrice, transactionId, receipt, null);
}
