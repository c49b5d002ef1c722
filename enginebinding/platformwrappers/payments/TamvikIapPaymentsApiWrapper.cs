using System.Security.Cryptography;
using System.Text;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.timers;
using engine.core.ui.utils;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>
/// The stores that the engine's purchasing service knows. What they report as paid goes to the server with its receipt, and is finished in
/// the store when the server has answered.
/// </summary>
public abstract class TamvikIapPaymentsApiWrapper : StorePaymentsApiWrapper
{
    private const float PAUSE = 15;

    private TamvikIapStoreListener? storeListener;
    private bool initAfterFailed, _isReady;

    /// <summary>Where the server takes this store's receipts.</summary>
    public abstract string confirmServerUrl { get; }

    /// <summary>By which the server and this program know the same purchase.</summary>
    public abstract string getUniquePurchaseIdForProduct(StoreProduct product);

    protected override string storeName => "Tamvik";

    /// <summary>Not while a payment is under way.</summary>
    public override bool initialized { get => _isReady && storeListener?.lastProductToBuy == null; protected set => _isReady = value; }

    // ---- coming up ----

    protected override void prepare()
    {
        Log.i("-> InitializeTamvikGameServices start Initialize <-", LogTag._);
        outside.call(
            "GameServices.initialize", null, _ => Log.i("-> InitializeTamvikGameServices Initialized <-", LogTag._),
            error => Log.i("-> InitializeTamvikGameServices exception " + error, LogTag._));
    }

    protected override void askForProducts(List<(string cost, string service)> products)
    {
        storeListener = new(products, onValidatePurchase, onPurchaseComplete, onPurchaseCanceled, onPurchaseFail);
        storeListener.onInitSuccess += storeListenerOnOnInitSuccess;
        storeListener.onInitFailed += storeListenerOnOnInitFailed;
        storeListener.Initialize();
    }

    private void storeListenerOnOnInitSuccess()
    {
        storeListener!.onInitSuccess -= storeListenerOnOnInitSuccess;
        storeListener.onInitFailed -= storeListenerOnOnInitFailed;
        Log.i("TamvikIapStoreListener storeListenerOnOnInitSuccess", LogTag._);
        endInitialization();
        if (initAfterFailed)
            Log.w("TamvikIapPaymentsApiWrapper->initAfterFailed storeListenerOnOnInitSuccess", LogTag._);
    }

    /// <summary>Stores come back.</summary>
    private void storeListenerOnOnInitFailed(string message)
    {
        if (!initAfterFailed)
            Log.w("TamvikIapPaymentsApiWrapper->storeListenerOnOnInitFailed: " + message, LogTag._);
        initAfterFailed = true;
        TimerHelper.setTimeout(storeListener!.Initialize, PAUSE, 1);
    }

    // ---- buying ----

    protected override string? inTheWay(PaymentOrder order) => storeListener?.lastProductToBuy?.id;

    protected override void pay(PaymentOrder order) => storeListener!.makePurchase(order.productId, $"QUELLMARK PAYLOAD: {order.message}_{order.setName}");

    /// <summary>One that the server has worked off needs no question. The others are asked about, and finished with the answer.</summary>
    private bool onValidatePurchase(StoreProduct product)
    {
        Log.i("onValidatePurchase:" + product.id, LogTag._);
        bool isComplete = manager.lastPurchaseUniqueId == getUniquePurchaseIdForProduct(product);
        Log.i("onValidatePurchase result: " + (isComplete ? "Complete" : "Pending"), LogTag._);
        if (!isComplete)
            completePurchaseOnServer(product, $"{ApiManager.PAY_SET_TYPE}");
        return isComplete;
    }

    private void completePurchaseOnServer(StoreProduct product, string productType) => askServer(confirmServerUrl, new URLVariables
    {
        ["user_id"] = farmID, ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME, ["product_type"] = productType, ["purchase_payload"] = getPurchasePayloadDataForProduct(product),
    }, answer => onVerifyPurchaseComplete(answer, product), error => onVerifyPurchaseFail(product, error));

    /// <summary>Any other word than "OK" is a final no, and the store may forget the purchase as well.</summary>
    private void onVerifyPurchaseComplete(Json? response, StoreProduct product)
    {
        Log.i("onVerifyPurchase: Start", LogTag._);
        if (response?["result"].isObject != true)
        {
            onVerifyPurchaseFail(product, "incorrect server format, from buying product" + product.id);
            return;
        }
        if (!isAccepted(response))
            MessageBoxUtil.showMessage(GameContext.text.getIssueOnPurchaseMessage(), "OK", null, GameContext.text.getMessageString());
        storeListener!.confirmPendingPurchase(product);
    }

    private void onVerifyPurchaseFail(StoreProduct product, string errorMessage)
    {
        Log.i("onVerifyPurchase: Fail", LogTag._);
        storeListener!.failLastPendingPurchase(product.id, errorMessage);
    }

    /// <summary>The purchase stays open in the store, and comes again.</summary>
    protected override void tellFailure(string text) => Log.w(text, LogTag._);

    // ---- prices ----

    protected override float? priceOf(string cost) => storeListener?.getProductByNameOrDefault(cost)?.localizedPrice;
    protected override string? currencyForm => storeListener?.getAvailableProducts().FirstOrDefault()?.isoCurrencyCode;

    protected override void tellMissingPrice(string costName, float configured)
    {
    }

    // ---- receipts ----

    public static string getPurchasePayloadDataForProduct(StoreProduct product)
    {
        if (string.IsNullOrEmpty(product.receipt))
            throw new InvalidOperationException($"Definition of product '{product.id}' has no receipt.");
        return Json.tryParse(product.receipt, out var receipt) && receipt.getTextOrNull("Payload") is { } payload
            ? payload : throw new InvalidOperationException($"Definition of product '{product.id}' has invalid receipt data.");
    }

    /// <summary>A member of a store's data. Without it the text is empty, and the log says what is missing.</summary>
    /// <param name="what">Is wanted.</param>
    /// <param name="format">Is wrong with text that can't be read.</param>
    protected static string read(StoreProduct product, string text, string member, string what, string format)
    {
        bool isReadable = Json.tryParse(text, out var data);
        if (isReadable && data.getTextOrNull(member) is { } value)
            return value;
        Log.w($"Unable to extract purchase {what} from product '{product.id}': " + (isReadable ? $"no '{member}' field in receipt." : $"bad {format} format."), LogTag._);
        return "";
    }

    /// <summary>Enough to tell two receipts apart in a log, and nothing else.</summary>
    protected static string digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..12];
}
