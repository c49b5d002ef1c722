/*
 * Ties the four campaign commands to the campaign manager's methods, which do the checks and the
 * skipping themselves; the manager is looked up when a command runs, so the table can be built
 * before there is one.
 */
namespace engine.core.managers.taskeventmanager;

/// <summary>What the player does with campaigns, and what their time does.</summary>
internal static class TaskEventCommands
{
    private static TaskEventManager events => GameContext.gameManager.taskEventManager!;

    internal static readonly CommandRow[] rows =
    [
        new(Command.TASK_EVENT_START, action => events.processLocalTaskStartEvent(action)) { waits = true },
        new(Command.TASK_EVENT_TICK, action => events.processLocalTaskEventTick(action)) { waits = true, staysOnStop = true },
        new(Command.TASK_EVENT_ADD_TIME, action => events.processLocalTaskAddTime(action)) { waits = true, once = true },
        new(Command.TASK_EVENT_FINISH, action => events.processLocalTaskFinishEvent(action)),
    ];
}
