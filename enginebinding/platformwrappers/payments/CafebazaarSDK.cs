/*
 * Wraps the store's plug-in in callbacks for one purchase at a time. init must come first: it
 * registers the handlers and asks for the inventory, whose answer decides onInitResult. productPay
 * starts a purchase, the plug-in's receipt goes to onVerifyPurchase, and the purchase stays open
 * until productConsume has been called and the plug-in confirms it. A failed purchase or consume
 * closes it through end, which empties the stored actions so that only one outcome is told.
 */
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>The store's plug-in: it knows what is on its shelves, sells, and forgets a purchase when it is told that it has arrived.</summary>
public sealed class CafebazaarSDK
{
    private static readonly Logger logger = Log.getLogger(LogTag.CAFEBAZAAR);

    private Action<bool>? _onInitResult;
    private Action<Json>? _onVerifyPurchase, _onPendingPurchase;
    private Action? _onPurchaseComplete;
    private Action<string>? _onPurchaseFail;
    private Json? _bazaarItems;
    /// <summary>
    /// Outlives end, so that late consume news can still be compared with the last product asked
    /// for.
    /// </summary>
    private string? _productService;

    private static IExternalInterface outside => GameContext.external;

    /// <param name="products">What the shelves are looked through for.</param>
    /// <param name="onPendingPurchase">Each one that was paid for and hasn't arrived.</param>
    public void init(List<string> products, Action<bool> onInitResult, Action<Json> onPendingPurchase)
    {
        (_onInitResult, _onPendingPurchase) = (onInitResult, onPendingPurchase);
        // Missing or empty settings are read as {}, because empty text isn't JSON.
        outside.call("Bazaar.setPublicKey", Json.array(Json.parse(StaticConfig.BAZAAR_SETTINGS is { Length: > 0 } settings ? settings : "{}").getText("PaymentsPublicKey")));
        outside.addCallback("Bazaar.queryInventorySucceeded", OnQueryInventorySucceed);
        outside.addCallback("Bazaar.queryInventoryFailed", message => OnQueryInventoryFailed(message.asText()));
        outside.addCallback("Bazaar.purchaseSucceeded", OnPurchseSucceed);
        outside.addCallback("Bazaar.purchaseFailed", message => OnPurchaseFailed(message.asText()));
        outside.addCallback("Bazaar.consumeSucceeded", OnConsumeSucceed);
        outside.addCallback("Bazaar.consumeFailed", message => OnConsumeFailed(message.asText()));
        outside.addCallback("Bazaar.pendingPurchases", OnGetPendingPurchases);
        // Asked last, when the handlers are in place. Success comes only as
        // queryInventorySucceeded news, so no result action is given.
        outside.call("Bazaar.queryInventory", Json.array(Json.array(products, product => product)), null, OnQueryInventoryFailed);
    }

    /// <summary>By their names there; the first of a name counts.</summary>
    public Dictionary<string, Json>? getBazaarItems()
    {
        if (_bazaarItems is null)
            return null;
        var items = new Dictionary<string, Json>();
        foreach (var item in _bazaarItems)
        {
            logger.info("CafebazaarSDK->getBazaarItems:" + item);
            items.TryAdd(item.getText("sku"), item);
        }
        return items;
    }

    public void productPay(string? productService, Action<Json> onVerifyPurchase, Action onPurchaseComplete, Action<string> onPurchaseFail)
    {
        (_productService, _onVerifyPurchase, _onPurchaseComplete, _onPurchaseFail) = (productService, onVerifyPurchase, onPurchaseComplete, onPurchaseFail);
        outside.call("Bazaar.purchase", Json.array(productService ?? ""), null, OnPurchaseFailed);
    }

    public void productConsume(string? productService) => outside.call("Bazaar.consume", Json.array(productService ?? ""), null, OnConsumeFailed);

    // ---- what the plug-in tells ----

    private void OnQueryInventorySucceed(Json items)
    {
        // Stored before the caller is told, so onInitResult may already call getBazaarItems.
        _bazaarItems = items;
        _onInitResult?.Invoke(true);
    }

    private void OnQueryInventoryFailed(string message) => _onInitResult?.Invoke(false);

    private void OnGetPendingPurchases(Json receipts)
    {
        foreach (var receipt in receipts)
            _onPendingPurchase?.Invoke(receipt);
    }

    /// <summary>
    /// A receipt doesn't end the purchase: the complete and fail actions stay for the consume news.
    /// </summary>
    private void OnPurchseSucceed(Json receipt) => _onVerifyPurchase?.Invoke(receipt);
    private void OnPurchaseFailed(string message) => end()?.Invoke(message);

    private void OnConsumeSucceed(Json receipt)
    {
        // If pack_2 is being bought and an old pack_1 is consumed, the news stops here and the
        // purchase of pack_2 goes on waiting.
        if (receipt.getText("productId") != _productService)
            return; // left from an earlier run
        var complete = _onPurchaseComplete;
        end();
        complete?.Invoke();
    }

    private void OnConsumeFailed(string message)
    {
        logger.info("CafebazaarSDK->OnConsumeFailed:" + message);
        end()?.Invoke(message);
    }

    /// <summary>The purchase is over. Without one nobody waits.</summary>
    private Action<string>? end()
    {
        // Handed back instead of called, so the fields are already empty when the caller invokes
        // it, and a new productPay started from there isn't wiped.
        var fail = _onPurchaseFail;
        (_onPurchaseComplete, _onPurchaseFail) = (null, null);
        return fail;
    }
}
