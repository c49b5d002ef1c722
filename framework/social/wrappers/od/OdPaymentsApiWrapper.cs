using engine.core.managers.shop;

namespace engine.core.social.wrappers.od;

public sealed class OdPaymentsApiWrapper : PortalPaymentsWrapper<OdJsApi>
{
    protected override string portalName => "OD";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._OD_;
    public override string currencyIcon => "network_icons/premium_ok_icon.png";

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        GameContext.scene.fullScreen = false;
        this.productType = productType;
        _jsApi.showPaymentBox(message, "", productType, votes, cb, er);
    }
}
