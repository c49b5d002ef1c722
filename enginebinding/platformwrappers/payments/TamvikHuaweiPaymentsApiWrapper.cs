/*
 * Joins the shop to Huawei's store through TamvikHuaweiSDKIapWrapper, which holds the steps of
 * connecting and paying. At the start askForProducts connects first, then asks for the details,
 * and onReceiveProductDetails keeps them for the prices. During a payment the SDK wrapper calls
 * back into onGetSignFromServer for a signature, and afterwards into one of the base's three
 * endings.
 */
using engine.core.social;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>This store tells the server by itself what was paid. The program only has its payments signed, and asks afterwards what came of them.</summary>
public sealed class TamvikHuaweiPaymentsApiWrapper : StorePaymentsApiWrapper
{
    public const string signServerUrl = "api/huawei/perform_sign";

    private readonly TamvikHuaweiSDKIapWrapper _huaweiSDK = new();
    private Dictionary<string, ProductDetail> _productDetailList = [];

    public override PaymentPlatform paymentPlatform => PaymentPlatform._HW_;
    protected override string storeName => "Huawei";

    protected override void askForProducts(List<(string cost, string service)> products) => _huaweiSDK.initHMSAgent(isReady =>
    {
        if (!isReady)
        {
            onErrorInitialized?.Invoke("Huawei IAP connect failed...");
            return;
        }
        logger.info("Huawei IAP connect completed...");
        _huaweiSDK.getProductDetails(products.ConvertAll(product => product.service), onReceiveProductDetails);
    });

    private void onReceiveProductDetails(Dictionary<string, ProductDetail> products)
    {
        if (products.Count == 0)
        {
            logger.info("Huawei IAP payment is not initialized");
            return;
        }
        logger.info("Huawei IAP payment init completed...");
        // This is the SDK wrapper's own dictionary, not a copy, and its keys are the store's
        // product names. It is set before endInitialization, whose callbacks may read prices.
        _productDetailList = products;
        endInitialization();
    }

    /// <summary>
    /// Cancelling has its own ending because it only closes the payment, while a failure also
    /// reloads the game.
    /// </summary>
    protected override void pay(PaymentOrder order) =>
        _huaweiSDK.productPay(order.serviceID, onGetSignFromServer, onPurchaseComplete, onPurchaseCanceled, (_, error) => onPurchaseFail(error));

    /// <summary>
    /// Here "result" is the signature itself and not an object with a status, so isAccepted doesn't
    /// fit. An answer without it, or a failed request, still calls continuePayInvoke, with false,
    /// so that the payment is ended.
    /// </summary>
    private static void onGetSignFromServer(string contentForSign, Action<bool, string> continuePayInvoke) =>
        askServer(signServerUrl, new URLVariables("content_for_sign", contentForSign), answer =>
        {
            logger.info("onGetSignComplete: Start");
            continuePayInvoke(answer?.has("result") == true, answer?.getText("result") ?? "");
        }, _ => continuePayInvoke(false, ""));

    protected override float? priceOf(string cost) => serviceOf(cost) is { } service ? _productDetailList.GetValueOrDefault(service)?.price : null;
    protected override string? currencyForm => _productDetailList.Values.FirstOrDefault()?.currencyForm;
}
