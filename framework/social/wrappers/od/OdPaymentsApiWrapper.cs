/*
 * Opens the portal's payment window for an order, sending its message as the name, its productType
 * as the code and its votes as the price, with no description.
 */
namespace engine.core.social.wrappers.od;

public sealed class OdPaymentsApiWrapper : PortalPaymentsWrapper<OdJsApi>
{
    protected override string portalName => "OD";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._OD_;
    public override string currencyIcon => "network_icons/premium_ok_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("token_currency");

    protected override void openBox(PaymentOrder order) => _jsApi.showPaymentBox(order.message, "", order.productType, order.votes, order.cb, order.er);
}
