namespace engine.core.managers.payments;

/// <summary>For a while some packs hold more gems than usual.</summary>
public abstract class PaymentSetDiscount(string name, float multiplier) : PaymentSet(name)
{
    public const string PROMOTION_NAME = "action_discount";

    public override string promotionName => PROMOTION_NAME;

    /// <summary>How many times as many.</summary>
    public float discountMultiplier { get; } = multiplier;
}
