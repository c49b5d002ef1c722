using engine.core.managers.shop;
using engine.core.social.wrappers.wq;

namespace engine.core.social.wrappers;

/// <summary>The portal knows a purchase by who buys: his farm's number is what it sells.</summary>
public class MBWGPaymentsWrapper : PortalPaymentsWrapper<WqApi>
{
    private const string PICTURE = "kelvarn/items/offers/base_offers/base_offer.png";

    protected override string portalName => "WizQ";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._MBWG_;
    public override string currency => "usd";
    public override string[] currencyForms => ["MC", "MC", "MC"];
    public override bool useCurrencyIconAsShopComponent => false;

    public override void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er)
    {
        GameContext.scene.fullScreen = false;
        int buyer = NumberHelper.IntParse(GameContext.gameManager.userManager.player.shortID!);
        _jsApi.showPaymentBox(buyer, (int)votes, payInvokeInstance.description, PICTURE, dispatchBalanceChanged);
        cb?.Invoke();
    }
}
