namespace engine.core.social.wrappers;

/// <summary>A portal that sells nothing. Its store never comes up, so that nobody is asked for money.</summary>
public sealed class GdPaymentsApiWrapper : NonePaymentsApiWrapper
{
    public override PaymentPlatform paymentPlatform => PaymentPlatform._GD_;
    public override int currencyDetermination => 300;
    public override bool useCurrencyIconAsShopComponent => true;
    public override string currencyIcon => "network_icons/premium_vk_icon.png";
    public override string[] currencyForms => GameContext.text.getSequence("voice_currency");

    public override void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError)
    {
    }
}
