/*
 * Sells products through the Mobage SDK in a chain where each callback starts the next step.
 * Initialization asks the SDK for product details and ends only when at least one has come. A
 * purchase takes a temporary credential from the game server, has the SDK authorize it, lets the
 * SDK take the payment, and then sends the transaction and its verifier to the server for
 * confirmation. Refusal, cancellation and success all pass through end(), which lowers the two
 * busy flags and hides the progress that pay() has shown.
 */
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.ui.managers;
using tamvikwrapper.platformwrappers.mb;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>A publisher with a coin of his own. The server asks him for a credential, and checks what was paid with it.</summary>
public sealed class TamvikMobagePaymentsApiWrapper : StorePaymentsApiWrapper
{
    public const string confirmPurchaseUrl = "api/mobage/confirm_purchase";
    public const string getTempCridentialUrl = "api/mobage/get_temp_cridentials";

    private const string COIN_WITHOUT_A_NAME = "銀貨";

    private readonly TamvikMobageSDKIapWrapper _mobageSDK = new();
    /// <summary>
    /// Keyed by service id. It is empty until the details come, so priceOf gives null for a service
    /// it doesn't find, and doesn't throw.
    /// </summary>
    private Dictionary<string, ProductDetail> _productDetailList = [];
    private string[]? _mobageCurrencyForms;

    public override PaymentPlatform paymentPlatform => PaymentPlatform._MB_;
    public override string currency => "mc";
    public override string analyticCurrency => "usd";
    public override bool isNeedConsiderExchangeRate => true;
    protected override string storeName => "Mobage";

    /// <summary>
    /// A missing config fails the pattern just as debug = false does, so both mean production.
    /// </summary>
    private static string environment => MBSDKSocialWrapper.mobageConfig is { debug: true } ? "sandbox" : "production";

    protected override void askForProducts(List<(string cost, string service)> products) =>
        _mobageSDK.getProductDetails(products.ConvertAll(product => product.service), onReceiveProductDetails);

    private void onReceiveProductDetails(Dictionary<string, ProductDetail> products)
    {
        // The SDK wrapper answers with an empty dictionary when its call fails too, so in that
        // case initialization stays open.
        if (products.Count == 0)
        {
            logger.info("Mobage IAP payment is not initialized");
            return;
        }
        logger.info("Mobage IAP payment init completed...");
        // Stored before the two calls below, so that a window which asks for prices while it is
        // refreshed finds them.
        _productDetailList = products;
        endInitialization();
        GameContext.windowsManager.refreshOpened();
    }

    // ---- buying ----

    protected override void pay(PaymentOrder order)
    {
        SceneGameProgressManager.instance.showProgress(this);
        GameContext.windowsManager.closeAll();
        askServer(getTempCridentialUrl, new URLVariables
        {
            ["farm_id"] = farmID, ["mobage_env_path"] = environment, ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME,
        }, onGetTempCridentialFromServerSuccess, _ => onGetTempCridentialFromServerFailed(null));
    }

    private void onGetTempCridentialFromServerSuccess(Json? response)
    {
        logger.info("onGetTempCridentialFromServerSuccess: Start");
        // A null response makes the left side null, and null != true holds, so it is refused here
        // together with a "result" that is no object. Only then may the lines below read from it.
        if (response?["result"].isObject != true)
            onGetTempCridentialFromServerFailed("error responce info");
        else if (!isAccepted(response))
            onGetTempCridentialFromServerFailed("status is not OK");
        else
            _mobageSDK.authorizeToken(response["result"].getText("oauth_token"), onAuthorizeResult);
    }

    private void onGetTempCridentialFromServerFailed(string? message)
    {
        logger.warn("TamvikMobagePaymentsApiWrapper->onGetTempCridentialFromServerFailed: " + message);
        end();
    }

    private void onAuthorizeResult(bool isAuthorized)
    {
        if (!isAuthorized)
        {
            logger.warn("TamvikMobagePaymentsApiWrapper->onSDKInitResult failed");
            onErrorInitialized?.Invoke("Mobage IAP connect failed...");
            end();
            return;
        }
        logger.info("Mobage IAP connect completed...");
        _mobageSDK.productPay(productService, onPurchaseVerify, onPurchaseCanceled, onPurchaseFail);
    }

    private void onPurchaseVerify(string transactionID, string verifier)
    {
        // The payment window is done with, but onTransactionProcessing stays true until end(),
        // because the server has yet to confirm.
        isThirdPartyPaymentWindowActive = false;
        // The environment comes from the same property as in pay(), so credential and confirmation
        // name the same one as long as the config doesn't change between them.
        askServer(confirmPurchaseUrl, new URLVariables
        {
            ["transaction_id"] = transactionID, ["farm_id"] = farmID, ["verifier"] = verifier, ["mobage_env_path"] = environment,
            ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME,
        }, onGetResultOnVerifyFromServer, _ => onPurchaseFail(null));
    }

    private void onGetResultOnVerifyFromServer(Json? response)
    {
        logger.info("onGetResultOnVerifyFromServer:" + response?.toText());
        if (response?["result"].isObject != true)
            onPurchaseFail("onGetResultOnVerifyFromServer-> error responce server info");
        else if (!isAccepted(response))
            onPurchaseFail("onGetResultOnVerifyFromServer-> status is not OK");
        else
        {
            // Flags and progress are cleared first, so whatever reacts to the completion already
            // finds the shop idle.
            end();
            onPurchaseComplete();
        }
    }

    public override void onPurchaseCanceled()
    {
        base.onPurchaseCanceled();
        end();
    }

    public override void onPurchaseFail(string? errorMessage)
    {
        // Runs before the base reports the error, so its listeners see no purchase under way.
        end();
        base.onPurchaseFail(errorMessage);
    }

    private void end()
    {
        // Both flags get the same false. The first was raised by the SDK wrapper in productPay,
        // which never lowers it itself.
        _mobageSDK.onTransactionProcessing = isThirdPartyPaymentWindowActive = false;
        // Must name the same owner as showProgress in pay().
        SceneGameProgressManager.instance.hideProgress(this);
    }

    // ---- prices ----

    protected override float? priceOf(string cost) => serviceOf(cost) is { } service ? _productDetailList.GetValueOrDefault(service)?.price : null;
    /// <summary>
    /// A null or empty form fails the length pattern and gives way to the constant; "MC" passes.
    /// </summary>
    protected override string currencyForm => _mobageSDK.getCurrencyForm is { Length: > 0 } form ? form : COIN_WITHOUT_A_NAME;
    /// <summary>
    /// Kept from the first answer that isn't null; while the base gives null, it is asked again at
    /// each read.
    /// </summary>
    public override string[]? currencyForms => _mobageCurrencyForms ??= base.currencyForms;
}
