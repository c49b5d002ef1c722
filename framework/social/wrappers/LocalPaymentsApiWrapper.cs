namespace engine.core.social.wrappers;

/// <summary>
/// For developers: every purchase succeeds at once, and nobody pays. As other stores it keeps in mind what was paid for until the
/// server knows of it.
/// </summary>
public sealed class LocalPaymentsApiWrapper : PaymentsApiWrapper
{
    private const string MEMORY = "test_payments", PAID_AFTER = "paid_after";

    public override PaymentPlatform paymentPlatform => PaymentPlatform._AN_;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override int currencyDetermination => 300;

    /// <summary>Prices are kept in cents.</summary>
    public override bool isNeedConsiderExchangeRate => true;

    public override float getExchangedCurrency(string costName, int count) => base.getExchangedCurrency(costName, count) / 100;

    protected override void sell(PaymentOrder order)
    {
        if (GameContext.scene.fullScreen)
            GameContext.scene.fullScreen = false;
        productType = order.productType;
        remember(GameContext.gameManager.paymentsSetManager?.lastPurchaseUniqueId);
        order.cb?.Invoke();
        dispatchBalanceChanged(Json.obj());
    }

    /// <summary>A purchase that the server has worked off has changed the number of the last one.</summary>
    public override void checkPendingPayments()
    {
        if (GameContext.localStorageProvider.getLocalStore(MEMORY).getTextOrNull(PAID_AFTER) is not { } former)
            return;
        if (GameContext.gameManager.paymentsSetManager?.lastPurchaseUniqueId == former)
            dispatchBalanceChanged(Json.obj());
        else
            remember(null);
    }

    private static void remember(string? purchase)
    {
        var storage = GameContext.localStorageProvider;
        storage.setLocalStore(MEMORY, purchase is null ? Json.obj() : Json.obj((PAID_AFTER, purchase)));
        storage.save();
    }
}
