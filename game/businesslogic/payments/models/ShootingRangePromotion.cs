using engine.core.managers.payments;

namespace larkmoor.businesslogic.payments.models;

/// <summary>For a while the shooting range pays more.</summary>
public sealed class ShootingRangePromotion(string name, int multiplier) : PaymentSet(name)
{
    public const string PROMOTION_NAME = "shooting_range";

    public override string promotionName => PROMOTION_NAME;

    /// <summary>How many times as much.</summary>
    public int multiplier { get; } = multiplier;

    public override void onTick()
    {
        paymentsSetManager.removePromotion(PROMOTION_NAME);
        base.onTick();
    }
}
