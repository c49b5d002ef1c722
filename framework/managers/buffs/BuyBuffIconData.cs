/*
 * Reads a purchase card's values from the buff's meta and the payment it names.
 */
namespace engine.core.managers.buffs;

/// <summary>One way to get a buff: how long, how strong, and for what.</summary>
public sealed class BuyBuffIconData(ItemMeta buffMeta) : GameItemIconBaseDataEntity(buffMeta)
{
    private readonly ItemMeta _buffMeta = buffMeta;

    public ItemMeta? paymentMeta => ObjectManager.getMetaByName(_buffMeta.payment);
    /// <summary>
    /// 0 without a payment meta, a price or a payments service.
    /// </summary>
    public float cost => paymentMeta is { } pack && GameContext.gameManager.abtestManager.paymentCost(pack) is { } cost ? GameContext.apiManager.payments?.getExchangedCurrency(cost, 1) ?? 0 : 0;
    /// <summary>
    /// Whole hours only: 150 gives 2, 59 gives 0.
    /// </summary>
    public int activationDurationHours => _buffMeta.timeActivation / 60;
    public string effect => _buffMeta.effectText ?? "";
    public int discountValue => _buffMeta.saleSplash;
}
