/*
 * Calls functions of the portal's page by name and takes a purchase from the portal's box to the
 * game server. initializePayments has to succeed first, since showPaymentsBox does nothing before
 * it. The answer of yg_purchase goes to the server, and a reply with a result object leads to
 * consume_purchase and the news of a changed balance. YgPaymentsWrapper uses the two methods at
 * the end for purchases that were left open.
 */
using engine.core.utils.log;

namespace engine.core.social.wrappers.yg;

/// <summary>The portal's library in the page: who plays, and purchases that stay open there until the server has seen them.</summary>
public sealed class YGJsApi : PageBridge<YGJsApi>
{
    public const string confirmServerUrl = "api/yg/yg_callback";

    private const int RETRIES = 3;

    /// <summary>
    /// Set once yg_init_payments has answered; until then showPaymentsBox returns without calling
    /// cb or er.
    /// </summary>
    private bool _isPaymentInitialized;

    protected override Logger logger { get; } = Logger.get(LogTag.YG);
    protected override string startFunction => "api_yg_init";
    protected override string startFailure => "calling yg_init_player failed. cant load the game";

    protected override void addListeners() => logger.info("initializing external yg api");

    public void initializePayments(Action? onInit = null, Action<string>? onError = null) => page.call("yg_init_payments", null, _ =>
    {
        logger.info("initializing external yg payments");
        _isPaymentInitialized = true;
        onInit?.Invoke();
    }, _ => onError?.Invoke("calling yg_init_payments failed. cant load the game"));

    public void invokeApi(string method, Json? parameters, Action<Json>? callback = null, Action<string>? errback = null)
    {
        parameters ??= (string?)null;
        logger.info($"invoking {method}({LogSecrets.mask(parameters, method).toText()})");
        // The page function gets its parameters as an array of one element, for yg_purchase [{id,
        // developerPayload}].
        page.call(method, Json.array(parameters), callback, errback);
    }

    public void getUserProfile(Action<Json> callback, Action<string> errback)
    {
        logger.info("invoking yg_get_user_data");
        page.call("yg_get_user_data", null, callback, errback);
    }

    // ---- purchases ----

    /// <param name="paymentId">The server's number of the purchase, which the portal keeps.</param>
    public void showPaymentsBox(string? serviceID, string? paymentId, Action? cb, Action<string>? er)
    {
        if (!_isPaymentInitialized)
            return;
        if (string.IsNullOrEmpty(paymentId))
        {
            Analytics.trackShowNewPaimentBox("yg_payment_id_is_empty");
            return;
        }
        invokeApi("yg_purchase", Json.obj(("id", serviceID), ("developerPayload", paymentId)), purchase =>
        {
            // cb follows without waiting for the server's reply, so it tells of a payment made in
            // the portal and not of a changed balance. er hears of a failed yg_purchase, not of a
            // failed confirmation.
            completePurchaseOnServer(purchase);
            cb?.Invoke();
        }, er);
    }

    private void completePurchaseOnServer(Json purchase)
    {
        logger.info($"invoking completePurchaseOnServer developerPayload: {purchase.getText("developerPayload")}");
        HttpRequestHelper.makeRequestToGameServer(confirmServerUrl, new URLVariables
        {
            ["user_id"] = GameContext.gameManager.userManager.player.farmID, ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME, ["product_id"] = $"{ApiManager.PAY_SET_TYPE}",
            ["purchase_sing"] = purchase.getText("sign"), ["payment_id"] = purchase.getText("developerPayload"),
        }, onVerifyPurchaseComplete, _ => onVerifyPurchaseFail(), RETRIES);
    }

    /// <summary>Without a result the portal keeps the purchase, and the next session finds it.</summary>
    private void onVerifyPurchaseComplete(Json? response)
    {
        logger.info("onVerifyPurchase: Start");
        // A null response makes the left side null, which differs from true as well, so it counts
        // as a failure like a result that isn't an object.
        if (response?["result"].isObject != true)
        {
            onVerifyPurchaseFail();
            return;
        }
        if (response["result"].getText("status") != "OK")
            MessageBoxUtil.showMessage(GameContext.text.getIssueOnPurchaseMessage(), "OK", null, GameContext.text.getMessageString());
        // Reached with a status other than OK too, since any result object shows that the server
        // has dealt with the purchase. Ahead of the check above, it would close purchases that the
        // server may not know.
        page.call("consume_purchase");
        dispatchBalanceChanged();
    }

    private void onVerifyPurchaseFail() => logger.info("onVerifyPurchase: Fail");

    public void processCheckPurchases(Action<Json> callback, Action<string>? errback) => invokeApi("get_purchases", null, callback, errback);
    public void processConsumeVerificationPurchases(Json verificationPurchases) => invokeApi("consume_purchases", verificationPurchases);
}
