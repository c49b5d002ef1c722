using engine.core.social.wrappers.wq;

namespace engine.core.social.wrappers;

/// <summary>The portal knows a purchase by who buys: his farm's number is what it sells.</summary>
public class MBWGPaymentsWrapper : PortalPaymentsWrapper<WqApi>
{
    private const string PICTURE = "/items/offers/base_offers/base_offer.png";

    protected override string portalName => "WizQ";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._MBWG_;
    public override string currency => "usd";
    public override string[] currencyForms => ["MC", "MC", "MC"];
    public override bool useCurrencyIconAsShopComponent => false;

    protected override void openBox(PaymentOrder order)
    {
        productType = null; // the server hears from the portal what it was
        int buyer = NumberHelper.IntParse(GameContext.gameManager.userManager.player.shortID!);
        _jsApi.showPaymentBox(buyer, (int)order.votes, order.payInvokeInstance.description, PICTURE, dispatchBalanceChanged);
        order.cb?.Invoke();
    }
}
