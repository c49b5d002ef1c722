using larkmoor.businesslogic.tasks.models.tabs;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>For goals that ask for another quest: its window, the map of its group, or the boat to where it can be played.</summary>
public class LarkmoorTaskHelpTaskHandler : ITaskHelpHandler
{
    /// <summary>The other windows are closing meanwhile.</summary>
    private const float BEFORE_WINDOW = 0.3f;

    /// <returns>False when there is no such quest here.</returns>
    public virtual bool handle(TaskGoal goal)
    {
        GameContext.windowsManager.closeAll();
        var quests = LarkmoorTaskManager.instance;
        if (quests.getTaskById(goal.minRequired ?? goal.count) is not { isAvailableForCurrentNetwork: true } quest)
            return false;
        if (!quest.isAvailableForCurrentLocation)
            LarkmoorTaskHelpEventHandler.afterTip(goal, () => LarkmoorTaskHelper.showBoatBuilding(quest.getFirstAvailableLocationId()));
        else if (!quest.hasNotTaskGroup && quests.hasAnyActiveQuests(quests.getTaskIdsByGroupName(quest.taskData.taskGroup)))
            LarkmoorTaskHelpEventHandler.afterTip(goal, () => openMap(quest));
        else if (quest.isAchievement)
            LarkmoorTaskHelpEventHandler.afterTip(goal, static () => TaskHelper.open(LarkmoorWindowProvider.TasksListWindow, new() { ["tab"] = WindowTasksTabData.ACHIEVEMENTS_TAB_NAME }));
        else if (quest.isActiveTask)
            showQuest(goal, quest);
        else
            LarkmoorTaskHelper.say(goal.tip);
        return true;
    }

    private static void openMap(TaskBase quest)
    {
        TaskHelper.hasGuided = true;
        quest.openMapWindow();
    }

    private static void showQuest(TaskGoal goal, TaskBase quest)
    {
        TaskHelper.hasGuided = true;
        if (goal.textHelpBlocked || string.IsNullOrEmpty(goal.tip))
            TimerHelper.setTimeout(() => quest.openTaskWindow(), BEFORE_WINDOW, 1);
        else
            LarkmoorTaskHelper.say(goal.tip, () => quest.openTaskWindow());
    }
}
