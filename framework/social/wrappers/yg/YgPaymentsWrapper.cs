/*
 * Connects the shop with the till of YGJsApi, for new purchases and for interrupted ones. A new
 * order goes through openBox to the portal's box. For the interrupted ones, checkPendingPayments
 * asks the page for its open purchases and queues them for the server, and consumePendingPayments
 * hands the page those that the server names as finished.
 */
using engine.core.managers.payments;
using engine.core.social.wrappers.yg;
using engine.core.utils.log;

namespace engine.core.social.wrappers;

/// <summary>A portal that keeps each purchase until the server has seen it. What was interrupted is shown to the server at the next start.</summary>
public sealed class YgPaymentsWrapper : PortalPaymentsWrapper<YGJsApi>
{
    protected override string portalName => "YG";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._YG_;
    public override int currencyDetermination => 100;
    public override bool useCurrencyIconAsShopComponent => false;
    public override string[] currencyForms => GameContext.text.getSequence("yan_currency");

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError) => base.init(platformWrapper, () =>
    {
        initialized = false; // its till starts apart from the page, and without it a purchase would end without a word
        _jsApi.initializePayments(() => initialized = true);
        // Doesn't wait for the till: the caller may go on while initialized is still false, and it
        // stays false if yg_init_payments fails.
        onComplete?.Invoke();
    }, onError);

    /// <summary>
    /// An order that isn't a PaymentSet has no payload number here, and showPaymentsBox then stops
    /// before it asks the portal.
    /// </summary>
    protected override void openBox(PaymentOrder order) =>
        _jsApi.showPaymentsBox(order.serviceID, (order.payInvokeInstance as PaymentSet)?.developerPayloadId, order.cb, order.er);

    // ---- what was interrupted ----

    public override void checkPendingPayments() => _jsApi.processCheckPurchases(processCheckPurchasesOnServer, null);

    private static void processCheckPurchasesOnServer(Json answer)
    {
        logger.info("Data purchases from yandex " + LogSecrets.mask(answer, "purchases").toText());
        if (answer["purchases_data"].count == 0)
        {
            logger.info("Data purchases from yandex is empty!!!");
            return;
        }
        // All open purchases travel in one command, as text beside the portal's sign, whereas a
        // new purchase goes alone to confirmServerUrl.
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REFRESH_GAME_BALANCE, new URLVariables
        {
            ["game_family_name"] = StaticConfig.GAME_FAMILY_NAME, ["product_id"] = $"{ApiManager.PAY_SET_TYPE}", ["purchase_sing"] = answer.getText("sign"),
            ["purchases_data"] = answer["purchases_data"].toText(), ["check_yg_payments"] = "true",
        });
    }

    public override void consumePendingPayments(Json verificationPayments)
    {
        logger.info("consumePendingPayments " + LogSecrets.mask(verificationPayments, "purchases").toText());
        if (verificationPayments.has("yg_consume_purchases"))
            _jsApi.processConsumeVerificationPurchases(verificationPayments["yg_consume_purchases"]);
    }
}
