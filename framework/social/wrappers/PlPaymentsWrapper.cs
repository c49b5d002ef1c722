using engine.core.managers.shop;
using engine.core.social.wrappers.plinga;

namespace engine.core.social.wrappers;

/// <summary>A portal that sells for euros, and says nothing of how it went: whoever comes back from its window is asked about.</summary>
public sealed class PlPaymentsWrapper : EuroPaymentsWrapper<PlJsApi>
{
    protected override string portalName => "Plinga";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._PL_;

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        GameContext.scene.fullScreen = false;
        this.productType = productType;
        _jsApi.purchasePackage(productType);
        cb?.Invoke();
    }
}
