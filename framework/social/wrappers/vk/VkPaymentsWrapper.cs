using engine.core.managers.shop;
using engine.core.social.interfaces;

namespace engine.core.social.wrappers.vk;

/// <summary>The portal's own coin. It takes the money and tells the server; the program asks afterwards what the player owns.</summary>
public sealed class VkPaymentsWrapper : PortalPaymentsWrapper<VKJsApi>
{
    private static readonly string[] ACTIONS = ["create", "resume", "cancel"];

    protected override string portalName => "VK";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._VK_;
    public override string currency => "rub";
    public override int currencyDetermination => 300;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("voice_currency");

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        GameContext.scene.fullScreen = false;
        this.productType = productType;
        _jsApi.showOrderBox(string.IsNullOrEmpty(productType) ? $"calc_{votes}" : productType, cb, er);
    }

    public override void showSubscriptionBox(SubscriptionAction action, string productID)
    {
        GameContext.scene.fullScreen = false;
        productType = productID;
        if ((int)action is >= 0 and < 3)
            _jsApi.showSubscriptionBox(ACTIONS[(int)action], productID);
    }
}
