namespace engine.core.social.interfaces;

/// <summary>The store or portal that takes the player's money.</summary>
public interface IPaymentsApiWrapper
{
    void init(IPlatformApiWrapper platformWrapper, Action? onComplete, Action<string>? onError);

    /// <summary>Offers and purchases wait for it.</summary>
    bool initialized { get; }
    string name { get; }

    /// <summary>The store's own window is open: the game must not restart under it.</summary>
    bool isThirdPartyPaymentWindowActive { get; set; }

    /// <summary>The product of the payment that is under way.</summary>
    string? productType { get; set; }

    // ---- its currency ----

    string currency { get; }
    string analyticCurrency { get; }
    PaymentPlatform paymentPlatform { get; }
    bool useCurrencyIconAsShopComponent { get; }
    bool useCurrencyFormsWithIcon { get; }
    string? currencyIcon { get; }

    /// <summary>The currency's word forms: one, few, many.</summary>
    string[]? currencyForms { get; }

    /// <summary>A purchase's amount is multiplied by it where income is reported.</summary>
    int currencyDetermination { get; }
    float currencyExchangeInverse { get; }
    float currencyOffset { get; }
    bool useInGamePaymentWindow { get; }
    bool isNeedConsiderExchangeRate { get; }

    // ---- buying ----

    /// <summary>A payment went through, with what the platform says of it.</summary>
    event Action<Json?>? onBalanceChanged;

    /// <summary>The price for so many, in the player's currency.</summary>
    float getExchangedCurrency(string costName, int count);

    /// <summary>Opens the platform's payment. How it ended is told by <see cref="onBalanceChanged"/>, and to those callbacks that are given.</summary>
    void showNewPaymentBox(
        IShopItem payInvokeInstance, decimal votes, string productId, string? productType, string? message, string? serviceID, string? setName, Action? cb,
        Action<string>? er);

    /// <summary>Opens the shop where this currency is sold.</summary>
    void showGamePaymentWindow(PaymentType type);
    void showSubscriptionBox(SubscriptionAction action, string productID);

    /// <summary>What a portal's payment window says and shows of an order.</summary>
    string getPaymentWindowMessage(Json orderInfo);
    string getIconPaymentUrl(Json orderInfo);

    /// <summary>Payments that were made, but never confirmed.</summary>
    void checkPendingPayments();
    void consumePendingPayments(Json verificationPayments);
}
