/*
 * Carries a store's payments from the request to the refreshed balance. showNewPaymentBox packs
 * its arguments into a PaymentOrder for the store's own sell; when money has gone through, the
 * store calls dispatchBalanceChanged, and askForBalance queues a command for the server. init has
 * to run first, because it connects that handler and remembers the platform. The remaining members
 * are defaults for the currency and texts and pictures for an order.
 */
using engine.core.managers.payments;

namespace engine.core.social.interfaces;

/// <summary>What all stores have in common: after each payment the server is asked what the player owns now.</summary>
public abstract class PaymentsApiWrapper : IPaymentsApiWrapper
{
    private const string SHOP = "GameShopWindow";

    protected static readonly Logger logger = Logger.get(LogTag.PAYMENTS);

    private IPlatformApiWrapper? _platform;

    public event Action<Json?>? onBalanceChanged;

    public virtual bool initialized { get; protected set; }
    public string name => GetType().Name;
    public virtual bool isThirdPartyPaymentWindowActive { get; set; }
    public virtual string? productType { get; set; }
    public virtual string? productService { get; set; }

    public virtual string currency => "rub";
    public virtual string analyticCurrency => currency;
    public abstract PaymentPlatform paymentPlatform { get; }
    public virtual bool useCurrencyIconAsShopComponent => true;
    public virtual bool useCurrencyFormsWithIcon => false;
    public virtual string? currencyIcon => null;
    public virtual string[]? currencyForms => ["локаль", "локаля", "локалей"];
    public virtual int currencyDetermination => 1;
    public virtual float currencyExchangeInverse => 1;
    public virtual float currencyOffset => 1;
    public bool useInGamePaymentWindow => true;
    public virtual bool isNeedConsiderExchangeRate => false;

    public virtual void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError)
    {
        logger.info($"Initializing payments ({paymentPlatform})");
        _platform = platformWrapper;
        // An assignment, not +=, so a second init doesn't make the server be asked twice. It also
        // drops whoever subscribed earlier: others have to subscribe after init.
        onBalanceChanged = askForBalance;
        // Set before the callback, which may look at it at once.
        initialized = true;
        onComplete?.Invoke();
    }

    /// <summary>For stores to tell that a payment went through.</summary>
    protected void dispatchBalanceChanged(Json? result) => onBalanceChanged?.Invoke(result);

    private void askForBalance(Json? result)
    {
        if (!GameActionProcessor.instance.isPlaying)
            return; // a portal's page tells of its windows also while the game loads, which ends with all that the player owns
        logger.info("onBalanceChanged:: Current service_id: " + productType);
        var parameters = new URLVariables();
        // The product comes from the property, not from the result, so it has to be set by the
        // time the payment is reported.
        add("product_id", productType);
        // It proves the payment to the server, and is nobody else's business.
        add("signed_request", result?["signed_request"] is { isNull: false } request ? request.asText() : null, isSecret: true);
        // Sent only by a local build; elsewhere the null keeps the parameter out altogether.
        add("test_payment", _platform?.isLocal == true ? "true" : null);
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REFRESH_GAME_BALANCE, parameters);

        void add(string key, string? value, bool isSecret = false)
        {
            // An empty value is left out rather than sent as an empty parameter.
            if (string.IsNullOrEmpty(value))
                return;
            logger.info($"Adding {key}={(isSecret ? "..." : value)} to command params");
            parameters[key] = value;
        }
    }

    public virtual float getExchangedCurrency(string costName, int count) => PaymentsSetManager.getCostValueByName(costName, count);

    public void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er) => sell(new(payInvokeInstance, votes, productId, productType, message, serviceID, setName, cb, er));

    protected abstract void sell(PaymentOrder order);

    public void showGamePaymentWindow(PaymentType type)
    {
        // Until the base tutorial is completed the call does nothing, and the caller isn't told.
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            return;
        // COINS opens the "coins" part of the premium department; another type opens "gold".
        GameContext.windowsManager.windowProvider.showWindow(SHOP, new ParametersCollection
        {
            ["department"] = GameShopDepartments.PREMIUM, ["sub_department"] = type == PaymentType.COINS ? "coins" : "gold",
        });
    }

    public virtual void showSubscriptionBox(SubscriptionAction action, string productID)
    {
    }

    public string getPaymentWindowMessage(Json orderInfo)
    {
        // An order whose type matches no item gets an empty text, and getIconPaymentUrl likewise
        // an empty address.
        if (itemOf(orderInfo) is not { } item)
            return "";
        // An amount below 1 gives way to check_amount: with amount 0 and check_amount 250 the text
        // speaks of 250.
        long amount = orderInfo.getInt("amount") < 1 ? orderInfo.getLong("check_amount") : orderInfo.getLong("amount");
        return LanguageHelper.getObjectsPluralFormWithQuantity(item, amount);
    }

    public string getIconPaymentUrl(Json orderInfo) =>
        itemOf(orderInfo) is { } item ? ResourcePaths.getItemUrl(item.iconName, nameof(getIconPaymentUrl)) : "";

    public virtual void checkPendingPayments()
    {
    }

    public virtual void consumePendingPayments(Json verificationPayments)
    {
    }

    private static ItemMeta? itemOf(Json orderInfo) => GameContext.dynamicConfig.getItemMetaByName(orderInfo.getTextOrNull("type"));
}
