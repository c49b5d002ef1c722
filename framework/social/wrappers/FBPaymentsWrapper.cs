/*
 * Converts shop prices with the exchange rate that the page bridge holds for the player's
 * currency, and opens the bridge's payment box for an order.
 */
using engine.core.managers.payments;
using engine.core.social.wrappers.fb;

namespace engine.core.social.wrappers;

/// <summary>Prices are in dollars, and shown in the player's own money.</summary>
public sealed class FBPaymentsWrapper : PortalPaymentsWrapper<FBJsApi>
{
    protected override string portalName => "FB";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._FB_;
    public override string currency => FBJsApi.DEFAULT_PAYMENT_CURRENCY;
    public override bool useCurrencyIconAsShopComponent => false;
    public override string currencyIcon => "";
    /// <summary>
    /// The same code three times, so whichever form is picked reads alike.
    /// </summary>
    public override string[] currencyForms => [.. Enumerable.Repeat(_jsApi.userCurrency.ToUpperInvariant(), 3)];
    public override float currencyExchangeInverse => _jsApi.usdExchangeInverse;
    public override float currencyOffset => _jsApi.currencyOffset;

    /// <summary>Money without small coins is never less than one.</summary>
    public override float getExchangedCurrency(string costName, int count)
    {
        // Rounds down to hundredths: a rate of 0.9 and a cost value of 199 give 179.1, then 179,
        // then 1.79.
        float value = MathF.Floor(currencyExchangeInverse * PaymentsSetManager.getCostValueByName(costName, count)) / 100;
        // With an offset of 1, a value of 0.5 is raised to 1; with an offset of 100 it stays 0.5.
        return value < 1 && currencyOffset <= 1 ? 1 : value;
    }

    protected override void openBox(PaymentOrder order) => _jsApi.showPaymentBox(order.productType, order.cb);
}
