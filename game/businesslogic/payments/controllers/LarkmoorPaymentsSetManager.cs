using engine.core.managers.payments;
using larkmoor.businesslogic.payments.models;

namespace larkmoor.businesslogic.payments.controllers;

public sealed class LarkmoorPaymentsSetManager : PaymentsSetManager
{
    public static LarkmoorPaymentsSetManager instance => GameRoot.single<LarkmoorPaymentsSetManager>();

    protected override PaymentSetDiscount createDiscount(string name, float multiplier) => new LarkmoorPaymentsSetDiscount(name, multiplier);

    protected override PaymentSet? tryCreatePromotion(string name) =>
        match("shooting_range_pattern", name) is { } multiplier ? new ShootingRangePromotion(name, NumberHelper.IntParse(multiplier)) : base.tryCreatePromotion(name);

    /// <summary>The shop's button on the HUD tells of a sale, and of none when the server has ended it.</summary>
    protected override void showPromotions() => LarkmoorPaymentsSetDiscount.showOnShop(discountAction is { isActiveOfferStatus: true });
}
