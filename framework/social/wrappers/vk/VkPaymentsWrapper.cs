/*
 * Sells through VK's order and subscription windows, naming the goods to the page by way of
 * VKJsApi.
 */
namespace engine.core.social.wrappers.vk;

/// <summary>The portal's own coin. It takes the money and tells the server; the program asks afterwards what the player owns.</summary>
public sealed class VkPaymentsWrapper : PortalPaymentsWrapper<VKJsApi>
{
    /// <summary>
    /// The place in the list is the action's number: 0 is create, 1 resume, 2 cancel. Keep it in
    /// step with SubscriptionAction.
    /// </summary>
    private static readonly string[] ACTIONS = ["create", "resume", "cancel"];

    protected override string portalName => "VK";
    public override PaymentPlatform paymentPlatform => PaymentPlatform._VK_;
    public override string currency => "rub";
    public override int currencyDetermination => 300;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("voice_currency");

    /// <summary>
    /// An order without a product type is named by its price, so 25 votes become "calc_25".
    /// </summary>
    protected override void openBox(PaymentOrder order) =>
        _jsApi.showOrderBox(string.IsNullOrEmpty(order.productType) ? $"calc_{order.votes}" : order.productType, order.cb, order.er);

    public override void showSubscriptionBox(SubscriptionAction action, string productID)
    {
        GameContext.scene.fullScreen = false;
        productType = productID;
        // An action outside 0 to 2 has no word in ACTIONS and opens no window.
        if ((int)action is >= 0 and < 3)
            _jsApi.showSubscriptionBox(ACTIONS[(int)action], productID);
    }
}
