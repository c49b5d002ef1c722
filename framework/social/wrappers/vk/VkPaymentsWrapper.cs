using engine.core.managers.shop;
using engine.core.social.interfaces;

namespace engine.core.social.wrappers.vk;

/// <summary>The portal's own coin. It takes the money and tells the server; the program asks afterwards what the player owns.</summary>
public sealed class VkPaymentsWrapper : PaymentsApiWrapper
{
    private static readonly string[] ACTIONS = ["create", "resume", "cancel"];

    private VKJsApi? _jsApi;

    public override PaymentPlatform paymentPlatform => PaymentPlatform._VK_;
    public override string currency => "rub";
    public override int currencyDetermination => 300;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("voice_currency");

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError) => base.init(platformWrapper, () =>
    {
        logger.info("Initializing VK Payments API");
        initialized = false; // nothing can be bought before the portal's library is there
        VKJsApi.initialize(api =>
        {
            _jsApi = api;
            api.onBalanceChanged += dispatchBalanceChanged;
            initialized = true;
            onComplete?.Invoke();
        }, onError);
    }, onError);

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        GameContext.scene.fullScreen = false;
        this.productType = productType;
        _jsApi!.showOrderBox(string.IsNullOrEmpty(productType) ? $"calc_{votes}" : productType, cb, er);
    }

    public override void showSubscriptionBox(SubscriptionAction action, string productID)
    {
        GameContext.scene.fullScreen = false;
        productType = productID;
        if ((int)action is >= 0 and < 3)
            _jsApi!.showSubscriptionBox(ACTIONS[(int)action], productID);
    }
}
