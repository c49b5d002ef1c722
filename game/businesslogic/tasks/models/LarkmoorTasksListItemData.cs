using engine.core.gameobject.objects;
using engine.core.managers.taskmanager.entities;

namespace larkmoor.businesslogic.tasks.models;

/// <summary>A row of the farm's quest list.</summary>
public class LarkmoorTasksListItemData(TaskListItemType itemType, TaskBase? task) : TasksListItemData(itemType, task);
