using engine.core.gameobject.objects;
using engine.core.ui.icons.bases;

namespace engine.core.managers.taskmanager.entities;

/// <summary>A row of the quest list.</summary>
public class TasksListItemData(TaskListItemType itemType, TaskBase? task) : GameItemIconBaseDataEntity
{
    public TaskListItemType itemType { get; } = itemType;
    public TaskBase? task { get; } = itemType == TaskListItemType.Task ? task : null;
    public int sortOrder => 0;
    public bool isTask => itemType == TaskListItemType.Task;
    public bool isTaskEvent => itemType == TaskListItemType.TaskEvent;
    public bool isSpeedrun => itemType == TaskListItemType.Speedrun;

    /// <summary>Of the class that the game's list uses.</summary>
    public static TasksListItemData createTaskItemData(TaskBase task) =>
        (TasksListItemData)Activator.CreateInstance(GameContext.gameManager.taskManager!.taskItemDataClassType, TaskListItemType.Task, task)!;
}
