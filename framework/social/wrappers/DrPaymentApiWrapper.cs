/*
 * Sells in two steps: the REST API creates a transaction, then the page bridge opens the payment
 * page at the link that came back. init builds the REST client out of the launch parameters once
 * the base class is ready, so openBox can only run after it has completed. A failure in either
 * step ends in the order's error callback, success only in its cb.
 */
using engine.core.social.wrappers.dr;
using engine.core.utils.log;

namespace engine.core.social.wrappers;

/// <summary>The network prepares each purchase, and takes the money on a page of its own.</summary>
public sealed class DrPaymentApiWrapper : EuroPaymentsWrapper<DrJsApi>
{
    public const int PAYMENT_WINDOW_WIDTH = 350;
    public const int PAYMENT_WINDOW_HEIGHT = 400;

    private const string PREFIX = "[DrPaymentApiWrapper]: ";

    private readonly DrPlatformParamsJsonParser _platformParamsParser = new();
    private DrPlatformParams? _platformParams;
    private DrRestApi _restApi = null!;

    protected override string portalName => "DR";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._DR_;

    /// <summary>
    /// The caller's onComplete waits for the REST client, not just for the base class.
    /// </summary>
    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError) => base.init(platformWrapper, () =>
    {
        logger.info($"{PREFIX}Initializing Payments API with params: {LogSecrets.mask(platformWrapper.launchParams ?? Json.empty, "launchParams").toText()}");
        _platformParams = _platformParamsParser.parse(platformWrapper.launchParams);
        _restApi = new(_platformParams);
        onComplete?.Invoke();
    }, onError);

    protected override void openBox(PaymentOrder order)
    {
        // Players listed as developers in the configuration ask for the low price; an id that
        // isn't listed pays the normal one.
        bool useLowPrice = GameContext.dynamicConfig.developersIds.Contains(_platformParams?.userId);
        _restApi.createPaymentTransaction(order.productId, order.serviceID, order.productType, useLowPrice, transaction =>
        {
            logger.info($"{PREFIX}Payment transaction has been created. Transaction data: {transaction}");
            _jsApi.makePayment(transaction.link, PAYMENT_WINDOW_WIDTH, PAYMENT_WINDOW_HEIGHT, paid =>
            {
                logger.info($"{PREFIX}Payment was successful. Payment data: {LogSecrets.mask(paid, "payment").toText()}");
                order.cb?.Invoke();
            }, error => fail("Unable to complete payment: ", error));
        }, error => fail("Unable to create payment transaction: ", error));

        // Shared by both steps: the log gets the step's name with the error, the order's callback
        // only the error itself.
        void fail(string what, string error)
        {
            logger.error(PREFIX + what + error);
            order.er?.Invoke(error);
        }
    }
}
