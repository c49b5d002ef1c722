/*
 * Maps each shipment command to the ShipmentManager method that applies it on the client.
 * Shipment.fill hands the rows to the feature book, and the manager's own methods put the same
 * commands into the queue.
 */
namespace larkmoor.businesslogic.shipment.controllers;

/// <summary>What the player does at the piers.</summary>
public static class ShipmentCommands
{
    /// <summary>
    /// Looked up when a command runs, so building the table does not yet ask for the manager.
    /// </summary>
    private static ShipmentManager ships => ShipmentManager.instance;

    /// <summary>
    /// A command that is queued but has no row here is not tied to its processLocal method. The day
    /// tick ignores its action because it concerns no single order.
    /// </summary>
    public static readonly CommandRow[] rows =
    [
        new(LarkmoorCommand.SHIPMENT_COMPLETE_ORDER, action => ships.processLocalCompleteOrder(action)),
        new(LarkmoorCommand.SHIPMENT_DECLINE_ORDER_BY_COINS, action => ships.processLocalDeclineOrderByCoins(action)),
        new(LarkmoorCommand.SHIPMENT_DECLINE_ORDER_BY_LOYALTY, action => ships.processLocalDeclineOrderByLoyalty(action)),
        new(LarkmoorCommand.SHIPMENT_PROLONGATE_ORDER, action => ships.processLocalProlongateOrder(action)),
        new(LarkmoorCommand.SPEED_UP_COMPLETED_SHIPMENT_ORDER, action => ships.processLocalSpeedUpCompletedShipmentOrder(action)),
        new(LarkmoorCommand.SPEED_UP_DECLINED_SHIPMENT_ORDER, action => ships.processLocalSpeedUpDeclinedShipmentOrder(action)),
        new(LarkmoorCommand.SHIPMENT_ORDER_TICK, action => ships.processLocalOrderTick(action)) { staysOnStop = true, fetches = true },
        new(LarkmoorCommand.SHIPMENT_DAY_TICK, _ => ships.processLocalDayTick()) { staysOnStop = true },
        // The next chest's window may close while this one's rewards still fly.
        new(LarkmoorCommand.SHIPMENT_GET_PIRATE_CHEST_REWARD, action => ships.processLocalGetPirateChestReward(action)) { repeats = true },
        new(LarkmoorCommand.CHECK_PIRATE_CHEST_REWARDS, action => ships.processLocalCheckPirateChestRewards(action)),
    ];
}
