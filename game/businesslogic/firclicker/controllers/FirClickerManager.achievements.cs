/*
 * Turns the state of the park into quest events and totals for its achievements. A request goes
 * through tellQuests as a queued command whose actionName tells what happened;
 * fakeEventProcessLocal later reads that name and adds the matching events to the action. A check
 * reports totals, while an increase reports only the difference between the total and what the
 * task has counted so far. Both ends share the names, so the asking and the reading side have to
 * change together.
 */
using engine.core.managers.taskmanager;
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.firclicker.controllers;

// What the player has done in the park, as its achievements count it.
public sealed partial class FirClickerManager
{
    public const string ORDER_COMPLETE = "fir_clicker_order_complete";
    private const string ACHIEVEMENT_COMPLETE = "fir_clicker_complete_achievement";

    private const string CHECK = "check";
    private const string INCREASE = "increaseCount";
    private const string WITH_ACHIEVEMENT = "needCompleteAchievement";
    /// <summary>
    /// The key under which the task object itself travels in clientParams; the names above go as
    /// text in urlVars.
    /// </summary>
    private const string TASK = "task";

    private static TaskManager tasks => GameContext.gameManager.taskManager!;

    /// <summary>Names of those that belong where the player is.</summary>
    public List<string> obtainFirAchievements() =>
        [.. GameContext.gameManager.achievementManager?.achievementsData.Where(data => data.isAvailbaleForLocation).Select(data => data.getFirstTask().achievementTaskName).OfType<string>() ?? []];

    /// <summary>
    /// Goes from achievement names to task ids to tasks, and stops at the first that is ready but
    /// not completed. Without a task manager the answer is false: the pattern's own tasks hides the
    /// property of that name, which counts on there being one.
    /// </summary>
    public bool haveReadyAchivements => GameContext.gameManager.taskManager is { } tasks && obtainFirAchievements()
        .SelectMany(name => tasks.achievementTaskIdsByName.GetValueOrDefault(name) ?? [])
        .Any(id => tasks.getTaskById(id) is { isReadyTask: true, isTaskCompleted: false });

    // ---- telling quests what no command changes ----

    /// <summary>How far the park and its collections are.</summary>
    public void checkEventsAchievement() => tellQuests(CHECK);

    /// <summary>The same, when an achievement has just been taken.</summary>
    public void addTaskEventsAchievement() => tellQuests(CHECK, (WITH_ACHIEVEMENT, "true"));

    /// <summary>A step of an achievement goes on where the one before it ended.</summary>
    public void increaseCounter(TaskBase task) => tellQuests(INCREASE, clientParams: new() { [TASK] = task });

    /// <summary>How often it has happened in all.</summary>
    public int addNewCurrentCountForNextTask(TaskBase task) => task.goal(0)?.action switch
    {
        "fir_clicker_dog_level_up" => dogExp < 1 ? 1 : levelDog(dogExp),
        ACHIEVEMENT_COMPLETE => tasks.achievementTaskIdsByName.Values.SelectMany(ids => ids).Count(tasks.isTaskCompleted),
        ORDER_COMPLETE => FirClickerOrderManager.instance.completedOrdersCount,
        "sent_gifts_fir_clicker" => LarkmoorGiftManager.instance.countSentGiftsFirClicker,
        _ => 0,
    };

    public void fakeEventProcessLocal(GameAction action)
    {
        switch (action.urlVars["actionName"])
        {
            case CHECK:
                if (action.urlVars[WITH_ACHIEVEMENT] == "true")
                    action.events.Add(new TaskEvent(ACHIEVEMENT_COMPLETE, ""));
                // Totals stand in the third argument. The increase below passes 0 there and puts
                // its difference in the fourth.
                action.events.Add(new TaskEvent("fir_clicker_complete_collection", "", completedCollections));
                action.events.Add(new TaskEvent("fir_clicker_level_up", "", locationLevelForExp(firExp)));
                break;
            // If no task lies under the key, no case matches and the action gets no event.
            case INCREASE when action.clientParams.GetValueOrDefault(TASK) is TaskBase task:
                // With 7 in all, 3 counted by the goal and an increment of 2 still queued, the
                // event carries 2. At 0 or below none is added, so what is counted or queued
                // already isn't told again.
                if (missingCount(task) is > 0 and var missing)
                    action.events.Add(new TaskEvent(task.goal(0)!.action!, "", 0, missing, new() { [TaskEvent.ONLY_FOR] = task.taskId }));
                break;
            case TELEPORT:
                action.events.Add(new TaskEvent(TELEPORT, "playbill_mini_games"));
                break;
        }
    }

    /// <summary>
    /// A collection counts when its meta belongs to the park and names a reward item, that item
    /// exists, and the player holds the unlock for the item's id.
    /// </summary>
    private static int completedCollections => CollectionManager.instance.collections.Count(id =>
        ObjectManager.getMetaById(id) is { isFirClickerCollection: true, rewardItem: { } trophy }
        && ObjectManager.getMetaByName(trophy) is { } item && GameContext.gameManager.unlocksManager.hasUnlock(item.id));

    /// <summary>What has been counted already may still wait for its turn.</summary>
    private int missingCount(TaskBase task) => addNewCurrentCountForNextTask(task) - task.calculateCountForGoal(0)
        - queue.getCommandsByName(Command.TASK_GOAL_INC_COUNTER).Where(action => action.urlVars["task_id"] == $"{task.taskId}")
            .Sum(action => NumberHelper.IntParse(action.urlVars["count"] ?? "1"));
}
