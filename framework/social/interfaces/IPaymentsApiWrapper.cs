namespace engine.core.social.interfaces;

/// <summary>The store that the build buys through.</summary>
public interface IPaymentsApiWrapper
{
    PaymentPlatform paymentPlatform { get; }
    bool initialized { get; }

    /// <summary>The store's own window is open: the game must not restart under it.</summary>
    bool isThirdPartyPaymentWindowActive { get; }

    /// <summary>The currency's word forms: one, few, many.</summary>
    string[]? currencyForms { get; }
}
