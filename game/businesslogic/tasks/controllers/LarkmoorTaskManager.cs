using engine.core.gameobject.objects;
using engine.core.managers.taskmanager;
using engine.core.tasks;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>The farm's quests.</summary>
public sealed class LarkmoorTaskManager : TaskManager
{
    private const string PROJECT_NAME_PREFIX = "larkmoor_";

    public static LarkmoorTaskManager instance => GameRoot.single<LarkmoorTaskManager>();

    public override TaskHelper taskHelper => LarkmoorTaskHelper.instance;
    public override Type taskItemDataClassType => typeof(LarkmoorTasksListItemData);
    public override string getCorrectTaskClassName(string taskClassName) => PROJECT_NAME_PREFIX + taskClassName;

    /// <summary>The latest ones first.</summary>
    public override List<TaskBase> heroActiveTasks => [.. visibleTasks.OrderByDescending(task => task.sortOrder)];
}
