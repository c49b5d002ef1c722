/*
 * Sells through the purchase box inherited from MBWGPaymentsWrapper, and overrides only the
 * platform and how the currency is worded and pictured.
 */
namespace engine.core.social.wrappers;

public sealed class MXWGPaymentsWrapper : MBWGPaymentsWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._MXWG_;
    public override string[] currencyForms => ["pt", "pt", "pt"];
    public override string currencyIcon => "network_icons/premium_mixi_icon.png";
    public override bool useCurrencyIconAsShopComponent => true;
    public override bool useCurrencyFormsWithIcon => true;
}
