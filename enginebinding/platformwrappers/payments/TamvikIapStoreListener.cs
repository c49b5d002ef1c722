using engine.core.actionProcessor;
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

    /// <summary>None until the store has answered.</summary>
    public StoreController? storeController { get; private set; }

    /// <summary>What this store can do that others can't, by name.</summary>
    public Json extensionsProvider { get; private set; } = Json.empty;

    public event Action? onInitSuccess;
    public event Action<string>? onInitFailed;

    public bool isInitialized => storeController != null;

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
            (storeController, extensionsProvider) = (new(answer.isArray ? answer : answer["products"]), answer["extensions"]);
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
        storeController!.initiatePurchase(productId, payLoad, reason => purchaseFailed(productId, reason));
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
            storeController?.confirmPendingPurchase(product);
    }

    public void confirmPendingPurchase(StoreProduct product)
    {
        if (storeController == null)
        {
            Log.e($"Unable to finish purchase of product '{product.id}': IAP is not initialized.", LogTag._);
            return;
        }
        storeController.confirmPendingPurchase(product);
        if (lastProductToBuy?.id != product.id)
        {
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME); // the answer brings what nobody has asked for
            return;
        }
        if (GameContext.gameManager.userManager.player.canTrackPremiumValues)
            Analytics.newBusinessEvent(product, new StorePurchase(product));
        lastProductToBuy = null;
        onCompletePurchase();
    }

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

    public StoreProduct? getProductByNameOrDefault(string productName) => getAvailableProducts().FirstOrDefault(product => product.id == productName);
    public IReadOnlyList<StoreProduct> getAvailableProducts() => storeController?.products ?? [];
}
