using engine.core.managers.shop;
using engine.core.social.interfaces;

namespace engine.core.social.wrappers;

/// <summary>For developers: every purchase succeeds at once, and nobody pays.</summary>
public sealed class LocalPaymentsApiWrapper : PaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._AN_;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override int currencyDetermination => 300;

    public override float getExchangedCurrency(string costName, int count) => base.getExchangedCurrency(costName, count) / 100;

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        if (GameContext.scene.fullScreen)
            GameContext.scene.fullScreen = false;
        this.productType = productType;
        cb?.Invoke();
        dispatchBalanceChanged(Json.obj());
    }
}
