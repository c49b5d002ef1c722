/*
 * Carries one row of the quest list, built by the two create methods through make. That method
 * instantiates the task manager's taskItemDataClassType by reflection, so the class must derive
 * from this one and have a public constructor that accepts type, task and event in this order.
 */
namespace engine.core.managers.taskmanager.entities;

/// <summary>A row of the quest list.</summary>
public class TasksListItemData(TaskListItemType itemType, TaskBase? task, TaskEventBase? taskEvent = null) : GameItemIconBaseDataEntity
{
    public TaskListItemType itemType { get; } = itemType;
    /// <summary>
    /// A reference that doesn't match the type is dropped; a Speedrun row has neither.
    /// </summary>
    public TaskBase? task { get; } = itemType == TaskListItemType.Task ? task : null;
    public TaskEventBase? taskEvent { get; } = itemType == TaskListItemType.TaskEvent ? taskEvent : null;
    public int sortOrder => 0;
    public bool isTask => itemType == TaskListItemType.Task;
    public bool isTaskEvent => itemType == TaskListItemType.TaskEvent;
    public bool isSpeedrun => itemType == TaskListItemType.Speedrun;

    public static TasksListItemData createTaskItemData(TaskBase task) => make(TaskListItemType.Task, task, null);
    public static TasksListItemData createTaskEventItemData(TaskEventBase taskEvent) => make(TaskListItemType.TaskEvent, null, taskEvent);

    /// <summary>Of the class that the game's list uses.</summary>
    private static TasksListItemData make(TaskListItemType type, TaskBase? task, TaskEventBase? taskEvent) =>
        (TasksListItemData)Activator.CreateInstance(GameContext.gameManager.taskManager!.taskItemDataClassType, type, task, taskEvent)!;
}
