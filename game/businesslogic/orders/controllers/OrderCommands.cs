/*
 * Ties each command of the order board to the OrderManager method that carries it out, along with
 * the flags for its handling.
 */
namespace larkmoor.businesslogic.orders.controllers;

/// <summary>What the player does at the order board.</summary>
public static class OrderCommands
{
    /// <summary>Below this level, or with few orders on the board, the next one is asked for at once.</summary>
    private const int EARLY_LEVEL = 9;
    private const int FEW_ORDERS = 7;

    private static OrderManager orders => OrderManager.instance;

    /// <summary>
    /// The manager is looked up inside each lambda, when a command runs, so building this table
    /// doesn't need one.
    /// </summary>
    public static readonly CommandRow[] rows =
    [
        new(LarkmoorCommand.COMPLETE_ORDER, action => orders.processLocalCompleteOrder(action)) { waitsIf = _ => needsNextOrder, quiet = true, refreshDelay = 0.5f },
        new(LarkmoorCommand.DECLINE_ORDER, action => orders.processLocalDeclinedOrder(action)),
        new(LarkmoorCommand.ORDER_BOARD_TICK, _ => orders.processLocalTick()) { staysOnStop = true, waits = true },
        new(LarkmoorCommand.ADD_ORDER_PLACE_BY_VIDEO, action => orders.processLocalAddOrderPlaceByVideo(action)) { repeats = true, fetches = true },
        new(LarkmoorCommand.REMOVE_ADDITIONAL_REWARD, action => orders.processLocalRemoveAdditionalReward(action)),
        new(LarkmoorCommand.SPEED_UP_COMPLETED_ORDER, action => orders.processLocalSpeedUpCompletedOrder(action)) { waits = true },
        new(LarkmoorCommand.SPEED_UP_DECLINED_ORDER, action => orders.processLocalSpeedUpDeclinedOrder(action)) { waits = true },
    ];

    /// <summary>
    /// False until the base tutorial is done. After it, level 8 is enough by itself, while level 9
    /// needs 6 active orders or fewer.
    /// </summary>
    private static bool needsNextOrder => GameContext.gameManager.tutorManager.isCompletedBaseTutor
        && (GameContext.gameManager.userManager.player.level < EARLY_LEVEL || orders.activeOrdersCount < FEW_ORDERS);
}
