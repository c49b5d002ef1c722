/*
 * Ties the commands about the season, its expeditions and their orders to the manager methods that
 * carry them out. Traveller registers the rows with the game. A step finds its subject in
 * TravellerManager or ExpeditionManager and skips the action when it doesn't apply. Steps wrapped
 * in told also leave an event for quests, and TRAVELLER_UPDATE has no step at all, as it only asks
 * for an answer.
 */
namespace larkmoor.businesslogic.traveller.controllers;

/// <summary>What the player does about the season, its expeditions and their orders. Nearly all of it brings something that only the server knows.</summary>
public static class TravellerCommands
{
    /// <summary>
    /// One progressDelay shared by the rows that set it; starting an expedition and the season's
    /// own commands go without.
    /// </summary>
    private const long PATIENCE = 500;

    private static TravellerManager season => TravellerManager.instance;
    private static ExpeditionManager expeditions => ExpeditionManager.instance;

    /// <summary>
    /// The managers are looked up inside the lambdas, when a command is processed, so building this
    /// table doesn't need them to exist. When TRAVELLER_START is over showRoute has to run, or the
    /// map would not open after the season begins.
    /// </summary>
    public static readonly CommandRow[] rows =
    [
        new(LarkmoorCommand.TRAVELLER_START, action => season.processLocalTravellerStart(action)) { waits = true, whenOver = static _ => season.showRoute() },
        new(LarkmoorCommand.TRAVELLER_FINISH, action => season.processLocalTravellerFinish(action)) { waits = true },
        new(LarkmoorCommand.TRAVELLER_UPDATE) { staysOnStop = true, waits = true },
        new(LarkmoorCommand.EXPEDITION_SELECTED, action => expeditions.processLocalExpeditionSelected(action)) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.EXPEDITION_START, told(action => expeditions.processLocalExpeditionStart(action))) { waits = true },
        new(LarkmoorCommand.EXPEDITION_FINISH, told(action => expeditions.processLocalExpeditionFinish(action))) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.COMPLETE_EXPEDITION_ORDER, told(action => expeditions.processLocalCompleteExpeditionOrder(action))) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.DECLINE_EXPEDITION_TASK, action => expeditions.processLocalDeclineTask(action)) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.REFRESH_DECLINED_EXPEDITION_TASK, action => expeditions.processLocalOrder(action, static (order, command) => order.processLocalRefreshDeclinedExpeditionTask(command))) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.SPEED_UP_DECLINE_EXPEDITION_TASK, action => expeditions.processLocalOrder(action, static (order, command) => order.processLocalSpeedUpDeclineExpeditionTask(command))) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.EXPEDITION_GOLDEN_TASK_TICK, action => expeditions.processLocalOrder(action, static (order, command) => order.processLocalGoldTaskTick(command))) { waits = true, progressDelay = PATIENCE },
        new(LarkmoorCommand.SPEED_UP_EXPEDITION, action => expeditions.processLocalSpeedUpExpedition(action)),
        new(LarkmoorCommand.SPEED_UP_EXPEDITION_BY_VIDEO, ExpeditionManager.processLocalSpeedUpExpeditionByVideo) { staysOnStop = true }, // the film was seen
        new(LarkmoorCommand.SPEED_UP_FULL_EXPEDITION, told(action => expeditions.processLocalSpeedUpFullExpedition(action), LarkmoorCommand.EXPEDITION_FINISH)) { waits = true, progressDelay = PATIENCE },
    ];

    /// <summary>Quests hear of it.</summary>
    /// <param name="deed">What it is to them, if they know it by another name.</param>
    private static Action<GameAction> told(Action<GameAction> step, string? deed = null) => action =>
    {
        // The event is on the action before the step runs. SPEED_UP_FULL_EXPEDITION passes
        // EXPEDITION_FINISH as its deed, so a quest that counts finished expeditions counts it
        // too; without a deed the event has the command's own name.
        action.events.Add(new TaskEvent(deed ?? action.name, action.urlVars["expedition_id"], 0, 1));
        step(action);
    };
}
