using engine.core.managers.taskmanager;
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>The farm's quests.</summary>
public sealed class LarkmoorTaskManager : TaskManager
{
    private const string PROJECT_NAME_PREFIX = "larkmoor_";

    public LarkmoorTaskManager() => GameRoot.onlyOne<LarkmoorTaskManager>();

    public static LarkmoorTaskManager instance => GameRoot.single<LarkmoorTaskManager>();

    public override TaskHelper taskHelper => LarkmoorTaskHelper.instance;
    public override Type taskItemDataClassType => typeof(LarkmoorTasksListItemData);
    public override string getCorrectTaskClassName(string taskClassName) => PROJECT_NAME_PREFIX + taskClassName;

    /// <summary>The latest ones first.</summary>
    public override List<TaskBase> heroActiveTasks => [.. visibleTasks.OrderByDescending(task => task.sortOrder)];

    /// <summary>What stands beside the quests in their list, by the name of the tab.</summary>
    public Dictionary<string, TasksListPage> pages { get; } = [];

    /// <summary>How much waits for the player behind a tab of the list.</summary>
    public long getWaiting(string tab) => pages.TryGetValue(tab, out var page)
        ? page.waiting()
        : getTasksCountRequiredAttention() + (GameContext.gameManager.taskEventManager?.getTaskEventsCountRequiredAttention() ?? 0);

    /// <summary>The races against the clock that the quest list shows, below all quests.</summary>
    public Func<IEnumerable<TasksListItemData>> getSpeedrunRows { get; set; } = static () => [];

    public override List<TasksListItemData> getTasksListWindowData() => [.. base.getTasksListWindowData(), .. getSpeedrunRows()];
}
