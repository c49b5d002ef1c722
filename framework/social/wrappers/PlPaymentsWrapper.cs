using engine.core.social.wrappers.plinga;

namespace engine.core.social.wrappers;

/// <summary>A portal that sells for euros, and says nothing of how it went: whoever comes back from its window is asked about.</summary>
public sealed class PlPaymentsWrapper : EuroPaymentsWrapper<PlJsApi>
{
    protected override string portalName => "Plinga";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._PL_;

    protected override void openBox(PaymentOrder order)
    {
        _jsApi.purchasePackage(order.productType);
        order.cb?.Invoke();
    }
}
