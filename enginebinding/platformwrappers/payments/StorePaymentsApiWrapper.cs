using engine.core.managers.payments;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.payments;

/// <summary>
/// What the stores of phones have in common: they come up when the server has named the packs, know their own prices, and after a payment
/// the server is asked what the player owns now. A purchase that failed loads the game anew.
/// </summary>
public abstract class StorePaymentsApiWrapper : PaymentsApiWrapper
{
    private const int CENTS = 100;
    private const string UNKNOWN_CURRENCY = "USD";

    protected Action? onCompleteInitialized { get; private set; }
    protected Action<string>? onErrorInitialized { get; private set; }

    public override string currency => "usd";
    public override bool useCurrencyIconAsShopComponent => false;

    /// <summary>As the log calls the store.</summary>
    protected abstract string storeName { get; }

    protected static PaymentsSetManager manager => GameContext.gameManager.paymentsSetManager!;
    protected static IExternalInterface outside => GameContext.external;

    // ---- coming up ----

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError) => base.init(platformWrapper, () =>
    {
        initialized = false;
        logger.info($"{storeName} IAP initialization started...");
        (onCompleteInitialized, onErrorInitialized) = (onComplete, onError);
        prepare();
        manager.onReneitilized += onPaymentSetManagerInitialized;
        if (manager.initialized)
            onPaymentSetManagerInitialized();
    }, onError);

    /// <summary>What can be done before the packs are known.</summary>
    protected virtual void prepare()
    {
    }

    private void onPaymentSetManagerInitialized()
    {
        manager.onReneitilized -= onPaymentSetManagerInitialized;
        askForProducts([.. from cost in PaymentsSetManager.getCostNames let service = serviceOf(cost) where service != null select (cost, service)]);
    }

    /// <summary>The packs by the names of their costs, and as the store calls them.</summary>
    protected abstract void askForProducts(List<(string cost, string service)> products);

    protected void endInitialization()
    {
        initialized = true;
        onCompleteInitialized?.Invoke();
        // A store may answer while the game still reads where the player is. Its offers have to know.
        GameContext.gameManager.whenAllHaveRead(GameContext.eventManager.dispatchPaymentsApiWrapperInitialized);
    }

    protected string? serviceOf(string cost) => PaymentsSetManager.getServiceValueByName(cost, $"{paymentPlatform}");

    // ---- prices ----

    /// <summary>The store's own price of one, once it has told it.</summary>
    protected abstract float? priceOf(string cost);

    /// <summary>How the store writes its money, once it has told it.</summary>
    protected abstract string? currencyForm { get; }

    public override string[]? currencyForms => [.. Enumerable.Repeat(currencyForm ?? UNKNOWN_CURRENCY, 3)];

    public override float getExchangedCurrency(string costName, int count)
    {
        if (priceOf(costName) is { } price)
            return price * count;
        float configured = base.getExchangedCurrency(costName, count);
        tellMissingPrice(costName, configured);
        return configured / CENTS;
    }

    protected virtual void tellMissingPrice(string costName, float configured) =>
        logger.warn($"Unable to get exchanged currency for cost {configured}: no product with name '{costName}'.");

    // ---- a purchase ----

    /// <summary>Not while the store isn't ready, or has its hands full.</summary>
    protected sealed override void sell(PaymentOrder order)
    {
        if (!initialized)
        {
            logger.warn($"showNewPaymentBox fail:{initialized}_{inTheWay(order)}");
            return;
        }
        (productType, productService) = (order.productType, order.serviceID);
        isThirdPartyPaymentWindowActive = true;
        pay(order);
    }

    /// <summary>What the log names when nothing can be bought.</summary>
    protected virtual string? inTheWay(PaymentOrder order) => order.serviceID;

    protected abstract void pay(PaymentOrder order);

    public virtual void onPurchaseComplete()
    {
        isThirdPartyPaymentWindowActive = false;
        dispatchBalanceChanged(null);
    }

    public virtual void onPurchaseCanceled()
    {
        logger.warn("IAP onPurchaseCanceled:");
        isThirdPartyPaymentWindowActive = false;
    }

    public virtual void onPurchaseFail(string? errorMessage)
    {
        tellFailure("IAP onPurchaseFail:" + errorMessage);
        isThirdPartyPaymentWindowActive = false;
        manager.resetInitizalization();
        GameContext.game.reloadGame(GameContext.text["UiServerErrorMessage"], true, true);
    }

    protected virtual void tellFailure(string text) => logger.error(text);

    // ---- the server ----

    protected static string farmID => GameContext.gameManager.userManager.player.farmID;

    /// <summary>Proofs of a payment go to the server alone.</summary>
    protected static void askServer(string path, URLVariables fields, Action<Json?> onComplete, Action<string> onError) =>
        HttpRequestHelper.makeRequestToGameServer(path, fields, onComplete, onError, 3);

    protected static bool isAccepted(Json? answer) => answer?["result"].getText("status") == "OK";
}
