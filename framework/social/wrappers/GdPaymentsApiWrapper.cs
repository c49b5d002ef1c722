using engine.core.managers.shop;

namespace engine.core.social.wrappers;

/// <summary>Nothing is sold here. The store never comes up, so that nobody is asked for money.</summary>
public sealed class GdPaymentsApiWrapper : PaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._GD_;
    public override int currencyDetermination => 300;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("voice_currency");

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError)
    {
    }

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
    }
}
