/*
 * Buys packs in the Cafebazaar store and has the server confirm each receipt before the product is
 * consumed. The base class calls askForProducts when the packs are known, and onInit then keeps
 * the store's items and ends the initialization. A new payment runs from pay through
 * onVerifyPurchase and confirm to onVerifyComplete. A purchase left over from an earlier run
 * enters at onPendingPurchase and shares only confirm with that path.
 */
using engine.core.analytics;
using engine.core.social;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>A store whose purchases the server checks before they are used up there. Those that were interrupted are taken up again at the next start.</summary>
public sealed class TamvikCafebazaarPaymentsApiWrapper : StorePaymentsApiWrapper
{
    public const string signServerUrl = "api/cafebazaar/confirm_purchase";

    private readonly CafebazaarSDK cafebazaarSdk = new();
    /// <summary>
    /// Keyed by the store's own product name, not by the cost, so priceOf has to translate with
    /// serviceOf first. Empty until onInit has run.
    /// </summary>
    private Dictionary<string, Json> _productDetailList = [];

    public override PaymentPlatform paymentPlatform => PaymentPlatform._CB_;
    protected override string storeName => "Cafebazaar";

    protected override void askForProducts(List<(string cost, string service)> products) =>
        cafebazaarSdk.init(products.ConvertAll(product => product.service), onInit, onPendingPurchase);

    private void onInit(bool isReady)
    {
        if (!isReady)
        {
            const string failed = "Cafebazaae IAP connect failed...";
            logger.info(failed);
            onErrorInitialized?.Invoke(failed);
            return;
        }
        logger.info("Cafebazaae IAP connect completed...");
        // Filled before endInitialization, whose callbacks may already ask for prices. When the
        // store gives no list, prices fall back to the configured ones: 499 is then shown as 4.99.
        _productDetailList = cafebazaarSdk.getBazaarItems() ?? [];
        endInitialization();
    }

    // ---- buying ----

    protected override void pay(PaymentOrder order) => cafebazaarSdk.productPay(order.serviceID, onVerifyPurchase, onPurchaseComplete, onPurchaseFail);

    private void onVerifyPurchase(Json receipt) => confirm(receipt, productType, onVerifyComplete);

    /// <summary>
    /// A failed request arrives here as null, which isAccepted takes for a no. The product to
    /// consume is the one that sell noted before it called pay.
    /// </summary>
    private void onVerifyComplete(Json? response)
    {
        logger.info("onVerifyComplete: Start");
        if (isAccepted(response))
            cafebazaarSdk.productConsume(productService);
        else
            onPurchaseFail("server error issue");
    }

    /// <summary>It was paid for in an earlier run. When something goes wrong, the next start has it again.</summary>
    private void onPendingPurchase(Json receipt) => confirm(receipt, $"{ApiManager.PAY_SET_TYPE}", answer =>
    {
        // Taken from the receipt, because productService speaks of the order made in this run, if
        // there is one.
        string product = receipt.getText("productId");
        if (!isAccepted(answer))
        {
            logger.warn($"A pending purchase of {product} was not confirmed");
            return;
        }
        cafebazaarSdk.productConsume(product);
        // Set only when no sale in this run has set it, so the type of a payment under way is
        // kept.
        productType ??= $"{ApiManager.PAY_SET_TYPE}";
        dispatchBalanceChanged(null);
    });

    /// <summary>
    /// Both outcomes of the request end in onAnswer, an error as null, so callers have a single
    /// path to handle.
    /// </summary>
    private static void confirm(Json receipt, string? type, Action<Json?> onAnswer) => askServer(signServerUrl, new URLVariables
    {
        ["farm_id"] = farmID, ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME, ["product_type"] = type, ["order_id"] = receipt.getText("orderId"),
        ["purchase_payload"] = receipt.getText("developerPayload"), ["purchase_token"] = receipt.getText("purchaseToken"), ["purchase_signature"] = receipt.getText("signature"),
    }, onAnswer, _ => onAnswer(null));

    /// <summary>
    /// The base then reloads the game. A pending purchase that was refused doesn't come through
    /// here, and so leaves the game running.
    /// </summary>
    public override void onPurchaseFail(string? errorMessage)
    {
        Analytics.onFailedPayment();
        base.onPurchaseFail(errorMessage);
    }

    protected override void tellFailure(string text) => base.tellFailure("CafebazaarSDK " + text);

    // ---- prices ----

    protected override float? priceOf(string cost) => serviceOf(cost) is { } service && _productDetailList.TryGetValue(service, out var item) ? item.getFloat("price") : null;
    /// <summary>
    /// One item speaks for the whole shelf. With no items this is null, and the base writes "USD".
    /// </summary>
    protected override string? currencyForm => _productDetailList.Values.FirstOrDefault()?.getText("currency");
}
