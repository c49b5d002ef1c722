/*
 * Tells a TasksListItemData which of its references to keep.
 */
namespace engine.core.managers.taskmanager.entities;

public enum TaskListItemType
{
    Task = 0,
    TaskEvent = 1,
    Speedrun = 2,
}
