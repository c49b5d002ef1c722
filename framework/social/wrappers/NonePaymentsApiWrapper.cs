namespace engine.core.social.wrappers;

/// <summary>Where there is no store, the player hears so instead of waiting for one.</summary>
public class NonePaymentsApiWrapper : PaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._QV_;
    public override bool useCurrencyIconAsShopComponent => false;
    public override string[]? currencyForms => null;

    protected override void sell(PaymentOrder order)
    {
        sayNo();
        order.er?.Invoke("There is no store here.");
    }

    public override void showSubscriptionBox(SubscriptionAction action, string productID) => sayNo();

    private static void sayNo() => MessageBoxUtil.showMessage(GameContext.text["shop_no_packs"]);
}
