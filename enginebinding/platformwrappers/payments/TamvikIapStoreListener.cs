using engine.core.analytics;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>The store as the engine's purchasing service shows it: one purchase at a time, and each stays open until the server has seen it.</summary>
/// <param name="products">The packs by the names of their costs, and as the store calls them.</param>
/// <param name="_onValidatePurchase">Whether a purchase is finished. One that isn't gets confirmed later.</param>
public sealed class TamvikIapStoreListener(
    List<(string cost, string service)> products, Func<StoreProduct, bool> _onValidatePurchase, Action onCompletePurchase, Action _onPurchaseCanceled, Action<string> onFailPurchase)
{
    private const string CANCELED = "UserCancelled";

    private List<StoreProduct> _products = [];

    public event Action? onInitSuccess;
    public event Action<string>? onInitFailed;

    public bool isInitialized { get; private set; }

    /// <summary>Its payment is under way.</summary>
    public StoreProduct? lastProductToBuy { get; private set; }

    private static IExternalInterface outside => GameContext.external;

    public void Initialize()
    {
        Log.i("TamvikIapStoreListener Initialize", LogTag._);
        outside.addCallback("Store.processPurchase", processPurchase);
        outside.addCallback("Store.purchaseFailed", news => purchaseFailed(news.getText("id"), news.getText("reason")));
        outside.call("Store.initialize", Json.array(Json.array(products, product => Json.obj(("id", product.cost), ("storeId", product.service), ("type", "consumable")))), answer =>
        {
            _products = [.. answer.Select(product => new StoreProduct(product))];
            isInitialized = true;
            onInitSuccess?.Invoke();
        }, reason => onInitFailed?.Invoke("Unable to initialize IAP service: " + reason));
    }

    public void makePurchase(string productId, string payLoad)
    {
        var product = getProductByNameOrDefault(productId);
        string? refusal = !isInitialized ? $"Unable to purchase product '{productId}': IAP is not initialized."
            : lastProductToBuy != null ? $"Unable to purchase '{productId}': purchase transaction for such product is already started but not finished yet."
            : product is not { availableToPurchase: true } ? $"Product '{productId}' is not available for purchase." : null;
        if (refusal != null)
        {
            onFailPurchase(refusal);
            return;
        }
        lastProductToBuy = product;
        outside.call("Store.purchase", Json.array(productId, payLoad), null, reason => purchaseFailed(productId, reason));
    }

    /// <summary>A purchase was paid for, now or in an earlier run.</summary>
    private void processPurchase(Json news)
    {
        var product = new StoreProduct(news, getProductByNameOrDefault(news.getText("id")));
        if (!product.isConsumable)
            return;
        Log.i($"ProcessPurchase of '{product.id}' has been performed in the store, trying get validate status", LogTag._);
        lastProductToBuy = product;
        bool isFinished = false, isPending = false;
        try
        {
            isFinished = _onValidatePurchase(product);
            isPending = !isFinished;
        }
        finally
        {
            if (!isPending) // also for a receipt that nobody can read: others can still be bought
                lastProductToBuy = null;
        }
        if (isFinished)
            finish(product);
    }

    /// <summary>The store forgets it. Until then it comes again at each start.</summary>
    public void confirmPendingPurchase(StoreProduct product)
    {
        if (!isInitialized)
        {
            Log.e($"Unable to finish purchase of product '{product.id}': IAP is not initialized.", LogTag._);
            return;
        }
        finish(product);
        if (lastProductToBuy?.id != product.id)
            return;
        if (GameContext.gameManager.userManager.player.canTrackPremiumValues)
            Analytics.newBusinessEvent(product, new StorePurchase(product));
        lastProductToBuy = null;
        onCompletePurchase();
    }

    private static void finish(StoreProduct product) => outside.call("Store.confirmPendingPurchase", Json.array(product.id, product.receipt ?? ""));

    private void purchaseFailed(string id, string reason)
    {
        if (reason == CANCELED)
            _onPurchaseCanceled();
        else
            failLastPendingPurchase(id, reason);
        lastProductToBuy = null;
    }

    /// <summary>It stays open in the store, and comes again. Meanwhile others can be bought.</summary>
    public void failLastPendingPurchase(string id, string error)
    {
        if (lastProductToBuy?.id != id)
            return;
        lastProductToBuy = null;
        onFailPurchase($"Unable to purchase '{id}': {error}.");
    }

    public StoreProduct? getProductByNameOrDefault(string productName) => _products.Find(product => product.id == productName);
    public IReadOnlyList<StoreProduct> getAvailableProducts() => _products;
}
