/*
 * Wraps one order and its expedition for the windows. State, flags and times are read through to
 * the order at each call, so the wrapper stays right when the order is loaded with another quest.
 */
using larkmoor.businesslogic.traveller.models.enums;

namespace larkmoor.businesslogic.traveller.models;

/// <summary>An order as windows show it.</summary>
public sealed class ExpeditionOrderWindowData(TravellerExpeditionOrder order, TravellerExpeditionBase expedition)
{
    public TravellerExpeditionOrder order { get; } = order;
    public TravellerExpeditionBase expedition { get; } = expedition;

    /// <summary>
    /// Looked up by the order's current taskId at each read. It is null without a task manager or a
    /// matching quest, and getRewards then lists the preparation points alone.
    /// </summary>
    public LarkmoorDynamicTaskBase? task => GameContext.gameManager.taskManager?.getTaskById(order.taskId) as LarkmoorDynamicTaskBase;
    public TravellerExpeditionOrderState state => order.state;
    public bool isNewState { get => order.isNew; set => order.isNew = value; }
    public bool isGolden => order.isGolden;
    public bool isDeclined => order.isDeclined;
    public long timeToGoldenTickSec => order.timeToGoldenTick;
    public long timeToDiclineSec => order.timeToDecline;

    /// <summary>The points for the journey, and what its quest pays.</summary>
    public List<RewardData> getRewards() =>
    [
        new(ObjectManager.getMetaByName(LarkmoorResourceNames.EXPEDITION_PREPARATION_POINTS), order.preparationPoints),
        .. (task?.rewardTaskItems.getPositiveRewardsArray() ?? []).Select(reward => new RewardData(reward.meta, (long)reward.requiredQuantity)),
    ];
}
