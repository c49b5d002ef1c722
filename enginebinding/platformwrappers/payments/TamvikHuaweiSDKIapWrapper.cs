/*
 * Talks to Huawei's HMSAgent through GameContext.external and turns its numeric answers into
 * callbacks. Starting up is a chain of init, connect and update check, after which products can be
 * asked for in batches. A payment builds a request, gets the text to sign from it, has the caller
 * fetch the signature, and sends the same request with the signature added. Callbacks and the
 * current request live in fields, so only one product query and one payment can run at a time.
 */
using System.Globalization;
using engine.core.managers.random;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>The store's own program on the phone.</summary>
public sealed class TamvikHuaweiSDKIapWrapper
{
    public const int MAX_REQUEST_ITEMS = 20;
    public const int HMSAGENT_SUCCESS = 0;
    public const int HMSAGENT_CANCELED = 30000;

    /// <summary>
    /// FAILED stands in when there is no number to report: an error text that isn't one, or a
    /// missing signature.
    /// </summary>
    private const int FAILED = -1, LARGEST_NUMBER = 999_999;
    private const string AGENT = "HMSAgent", PAY = "HMSAgent$Pay", SIGN = "PaySignUtil", ACTIVITY = "currentActivity";

    private static readonly Logger logger = Log.getLogger(LogTag.HuaweiSDK);

    /// <summary>
    /// Gathers the products of all batches, and isn't emptied between queries.
    /// </summary>
    private readonly Dictionary<string, ProductDetail> _resultProductList = [];
    private Action<bool>? _onInitResult;
    private Action<Dictionary<string, ProductDetail>>? _callbackDetails;
    private List<string> _productIds = [];
    private Json _payReq = Json.empty;
    private Action? _onPurchaseComplete, _onPurchaseCanceled;
    private Action<int, string>? _onPurchaseFail;

    private static IExternalInterface outside => GameContext.external;

    /// <summary>Its programs answer by a number.</summary>
    private static void call(string function, Json args, Action<int, Json> onResult) =>
        outside.call(function, args, result => onResult(result.isObject ? result.getInt("code") : result.asInt(), result), error =>
            onResult(int.TryParse(error, CultureInfo.InvariantCulture, out int code) ? code : FAILED, Json.empty));

    // ---- coming up ----

    public void initHMSAgent(Action<bool> onInitResult)
    {
        // Kept for onCheckUpdate at the end of the chain. A failing init uses the parameter
        // directly.
        _onInitResult = onInitResult;
        logger.info("calling huawei sdk init");
        outside.call(AGENT + ".init", Json.array(ACTIVITY), result => MainThreadTask.run(() =>
        {
            if (!result.asBool())
            {
                onInitResult(false);
                return;
            }
            logger.info("calling huawei sdk connect");
            call(AGENT + ".connect", Json.array(ACTIVITY), (rst, _) => new ConnectHandler(onConnect).onConnect(rst));
        }), _ => MainThreadTask.run(() => onInitResult(false)));
    }

    /// <summary>It may work nevertheless.</summary>
    private void onConnect(int res)
    {
        logger.info("calling huawei sdk connect result: " + res);
        logger.info("calling huawei sdk check update");
        call(AGENT + ".checkUpdate", Json.array(ACTIVITY), (rst, _) => new CheckUpdateHandler(onCheckUpdate).onResult(rst));
    }

    /// <summary>
    /// Neither this code nor the one from connect is judged, they are only logged. Once init has
    /// passed, the caller hears true.
    /// </summary>
    private void onCheckUpdate(int res)
    {
        logger.info("calling huawei sdk check update result" + res);
        _onInitResult?.Invoke(true);
    }

    // ---- products ----

    /// <summary>The store answers for some at a time.</summary>
    public void getProductDetails(List<string> productIds, Action<Dictionary<string, ProductDetail>> callbackDetails)
    {
        (_productIds, _callbackDetails) = (productIds, callbackDetails);
        // Only the first 20 are asked for now, and onGetProductDetails sends for the rest. 45
        // products take three requests, of 20, 20 and 5.
        string asked = string.Join('|', productIds.Take(MAX_REQUEST_ITEMS));
        logger.info("Huawei IAP getProductDetails" + asked);
        var request = Json.obj(("requestId", newRequestID), ("merchantId", StaticConfig.mobilePaymentCPid), ("applicationID", StaticConfig.LOADER_PARAMS.appID), ("productNos", asked));
        call(PAY + ".getProductDetails", Json.array(request), (rst, result) => new GetProductDetailsHandler(onGetProductDetails).onResult(rst, result));
    }

    /// <summary>
    /// A batch without products counts as empty, and the following ones are still fetched.
    /// </summary>
    private void onGetProductDetails(Dictionary<string, ProductDetail>? products)
    {
        foreach (var (number, product) in products ?? [])
            _resultProductList[number] = product;
        // _productIds still includes the batch just answered, so 20 or fewer means that nothing is
        // left. Otherwise the rest goes back through getProductDetails, which stores the shorter
        // list in the field: 45 becomes 25, then 5.
        if (_productIds.Count <= MAX_REQUEST_ITEMS)
            _callbackDetails!(_resultProductList);
        else
            getProductDetails(_productIds[MAX_REQUEST_ITEMS..], _callbackDetails!);
    }

    // ---- paying ----

    /// <param name="productService">What is bought.</param>
    /// <param name="onGetSign">Has the server sign a text, and goes on with the signature.</param>
    public void productPay(
        string? productService, Action<string, Action<bool, string>> onGetSign, Action onPurchaseComplete, Action onPurchaseCanceled, Action<int, string> onPurchaseFail)
    {
        (_onPurchaseComplete, _onPurchaseCanceled, _onPurchaseFail) = (onPurchaseComplete, onPurchaseCanceled, onPurchaseFail);
        // Kept in a field because the signature belongs to exactly this request. Building it again
        // would draw another requestId, and the signed text would no longer match.
        _payReq = createProductPayReq(productService);
        logger.info("Huawei IAPproductPay: " + productService);
        // When no text can be had, the payment goes straight to the step after signing, with
        // false, and fails there like one the server didn't sign.
        outside.call(
            SIGN + ".getStringForSign", Json.array(_payReq), content => MainThreadTask.run(() => onGetSign(content.asText(), onGetSignFromServer)),
            _ => MainThreadTask.run(() => onGetSignFromServer(false, "")));
    }

    private static Json createProductPayReq(string? productService) => Json.obj(
        ("productNo", productService), ("applicationID", StaticConfig.LOADER_PARAMS.appID), ("requestId", newRequestID), ("merchantId", StaticConfig.mobilePaymentCPid),
        ("serviceCatalog", "X6"), ("merchantName", "QUELLMARK"), ("sdkChannel", 1), ("extReserved", getRequestID));

    /// <summary>
    /// Drawn anew at each read, so a value that is needed twice has to be kept.
    /// </summary>
    private static string newRequestID => StaticConfig.mobilePaymentCPid + RandomManager.instance.getUnsafeRandom(0, LARGEST_NUMBER);

    /// <summary>By this the store tells the server whose purchase it is.</summary>
    private static string getRequestID =>
        Json.obj(("farm_id", GameContext.gameManager.userManager.player.farmID), ("game_family_name", StaticConfig.GAME_FAMILY_NAME)).toText();

    private void onGetSignFromServer(bool result, string resultFromServer)
    {
        if (!result)
        {
            _onPurchaseFail?.Invoke(FAILED, "TamvikHuaweiSDKIapWrapper->executePay, can't take sign from server");
            return;
        }
        // Added only now, since the text to sign was made from the request without it.
        _payReq["sign"] = resultFromServer;
        call(PAY + ".productPay", Json.array(_payReq), (retCode, payInfo) => new ProductPayHandler(onProductPayHandler).onResult(retCode, payInfo));
    }

    private void onProductPayHandler(int retCode, Json payInfo)
    {
        // The fields are emptied before a callback runs. A callback may start the next purchase,
        // whose own callbacks would be lost if they were cleared afterwards, and a second answer
        // to the same payment finds nothing to call.
        var (complete, cancel, fail) = (_onPurchaseComplete, _onPurchaseCanceled, _onPurchaseFail);
        (_onPurchaseComplete, _onPurchaseCanceled, _onPurchaseFail) = (null, null, null);
        // Success needs the code 0 and an object with the payment's data; a bare 0 counts as
        // failed. 30000 is a cancellation even when it comes as an error text, because call reads
        // the number from it.
        if (retCode == HMSAGENT_SUCCESS && payInfo.isObject)
            complete?.Invoke();
        else if (retCode == HMSAGENT_CANCELED)
            cancel?.Invoke();
        else
            fail?.Invoke(retCode, "TamvikHuaweiSDKIapWrapper->executePay, failed pay");
    }
}
