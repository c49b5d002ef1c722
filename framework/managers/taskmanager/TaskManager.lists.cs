using engine.core.managers.taskmanager.entities;

namespace engine.core.managers.taskmanager;

// What windows and the HUD ask for: lists, groups, and links to pages.
public abstract partial class TaskManager
{
    /// <summary>The quests that the player sees as his own, in their order.</summary>
    public virtual List<TaskBase> heroActiveTasks => [.. visibleTasks.OrderBy(task => task.sortOrder)];

    protected IEnumerable<TaskBase> visibleTasks =>
        activeTasks.Values.Where(task => task is { isHiddenTask: false, isTask: true, isActiveTask: true, isEventTask: false, canBeShown: true } && !leadsNowhere(task));

    /// <summary>Not every page of a portal says where its players meet.</summary>
    private bool leadsNowhere(TaskBase task) => task.goalsTaskData.Exists(goal => goal.isClickOnLinkType && getCorrectLinkForTaskClickOnLink(goal.className) == "");

    /// <summary>The rows of the quest list: campaigns, then quests.</summary>
    public virtual List<TasksListItemData> getTasksListWindowData() =>
        [.. getEventRows(), .. heroActiveTasks.Where(task => !task.isDeed).Select(TasksListItemData.createTaskItemData)];

    public void openTasksListWindow()
    {
        if (!GameContext.windowsManager.hasOpenedWindow(TaskWindowNames.TASK_WINDOW_NAME))
            GameContext.windowsManager.windowProvider.showWindow(TaskWindowNames.TASKS_LIST_WINDOW_NAME);
    }

    /// <summary>Quests that are new or can be finished.</summary>
    public virtual int getTasksCountRequiredAttention() => heroActiveTasks.Count(task => task.isRequiredAttention);

    public bool hasAnyActiveQuests(IEnumerable<int> ids) => ids.Any(isTaskActive);

    /// <summary>What a film adds to a quest's reward.</summary>
    public ItemMeta? additionalQuestRewardItemMeta =>
        GameContext.gameManager.rewardedVideoManager?.rewardsController?.getRewardsByTrigger(FilmFor.QUEST)?.FirstOrDefault()?.itemMeta;

    // ---- groups ----

    public List<int> getTaskIdsByGroupName(string? group) => string.IsNullOrEmpty(group)
        ? []
        : [.. allTasks.Values.Where(task => task.taskData.taskGroup == group).Select(task => task.taskId).Order()];

    /// <summary>The last quest of a group says what the group brings.</summary>
    public List<TaskEventRewardInfo> getTaskGroupRewardsData(IReadOnlyList<int>? ids) =>
        ids is { Count: > 0 } && getTaskById(ids[^1])?.taskData.mainEventRewards is { Length: > 0 } text ? TaskEventRewardInfo.listOf(text) : [];

    public bool hasTaskGroupItems(string group) => activeTasks.Values.Any(task => task.isActiveTask && task.taskData.taskGroup == group);

    /// <summary>The last quest of the group that promises something.</summary>
    public TaskBase? firstTaskWithReward(string rewardName)
    {
        foreach (var task in heroActiveTasks)
        {
            if (getTaskIdsByGroupName(task.taskData.taskGroup) is not { Count: > 0 } ids)
                continue;
            var last = allTasks[ids[^1]];
            string? text = allTasks[ids[0]].taskData.mainEventRewards is { Length: > 0 } first ? first : last.taskData.mainEventRewards;
            if (text?.Split(',').Any(entry => entry.Split(':')[0] == rewardName) == true)
                return last;
        }
        return null;
    }

    // ---- links ----

    /// <summary>Opens the page of a link goal, which counts as a visit.</summary>
    public void goToButtonClick(TaskGoal? goal)
    {
        if (goal is not { isClickOnLinkType: true } || getCorrectLinkForTaskClickOnLink(goal.className) is not { Length: > 0 } link)
            return;
        GameContext.apiManager.platform.redirectToUrl(link);
        generateFakeEventAction(goal.action!, goal.className ?? "");
    }

    public Json getCorrectConfigForTaskClickOnLink(string? linkType)
    {
        var links = GameContext.dynamicConfig.TasksSettings["types"]["click_on_link"][linkType ?? ""];
        string platform = GameContext.apiManager.gamePlatform.ToString();
        return links.has(platform) ? links[platform] : links["default"];
    }

    /// <summary>What has no address of its own leads to where the players of this platform meet.</summary>
    public string getCorrectLinkForTaskClickOnLink(string? linkType) => getCorrectConfigForTaskClickOnLink(linkType).getText("link", GameContext.apiManager.social?.groupLink ?? "");

    public string getCorrectIconPathForTaskClickOnLink(string? linkType) => getCorrectConfigForTaskClickOnLink(linkType).getText("icon_path");
}
