using engine.core.managers.taskmanager;
using engine.core.managers.taskmanager.entities;

namespace larkmoor.businesslogic.tasks.models;

/// <summary>A row of the farm's quest list, which shows races against the clock, too.</summary>
public class LarkmoorTasksListItemData(TaskListItemType itemType, TaskBase? task, TaskEventBase? taskEvent) : TasksListItemData(itemType, task, taskEvent)
{
    public ISpeedrun? speedrun { get; private init; }

    /// <summary>The quest that it is about at the moment.</summary>
    public TaskBase? currentTask => task ?? taskEvent?.getCurrentActiveTask() ?? speedrun?.getFirstNotCompletedTask;

    public static LarkmoorTasksListItemData createSpeedrunItemData(ISpeedrun speedrun) => new(TaskListItemType.Speedrun, null, null) { speedrun = speedrun };
}
