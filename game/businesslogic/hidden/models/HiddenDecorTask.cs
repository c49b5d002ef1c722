/*
 * Holds one task of the search, either for a single decoration or for the common count, and moves
 * it from active to waiting to complete. HiddenDecorGameManager fills it through loadInfo and
 * calls progress for each find; at the full count the task starts waiting, and takeCompleteState
 * closes it when the reward is paid. The state changes only forwards and one step at a time,
 * because each method first checks the state before it.
 */
using engine.core.managers.dailydeeds;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.hidden.models;

/// <summary>A decoration to be found so many times, or how many of them all have to be.</summary>
public sealed class HiddenDecorTask : IDailyTask
{
    public const int STATE_ACTIVE = 0;
    public const int STATE_WAITING = 1;
    public const int STATE_COMPLETE = 2;

    public const string INFO_GOAL_ATTR = "ga";
    public const string INFO_CURRENT_COUNT_PROGRESS_ATTR = "ccpa";
    public const string INFO_MAX_COUNT_PROGRESS_ATTR = "mcpa";
    public const string INFO_TASK_STATE_ATTR = "tsa";
    public const string INFO_TASK_REWARD_ATTR = "tra";

    /// <summary>
    /// -1 is none of the three states: until one is loaded, the task is neither active, waiting nor
    /// complete.
    /// </summary>
    public int state { get; private set; } = -1;
    public int currentCountProgress { get; private set; }
    public int maxCountProgress { get; private set; }
    public int taskId { get; private set; }
    public ItemMeta? decor { get; private set; }

    /// <summary>How hard it is to come by, on which the rewards of each find depend.</summary>
    public int tirDecor { get; private set; }
    public List<RewardItem> taskReward { get; } = [];

    public string title => GameContext.text[""];
    public string description => GameContext.text["hiddenTaskDescription"];
    public string finishText => GameContext.text["hiddenDecorIsFound"];
    public bool isActive => state == STATE_ACTIVE;
    public bool canComplete => state == STATE_WAITING;
    public bool isCompleted => state == STATE_COMPLETE;
    public bool isCountFull => currentCountProgress >= maxCountProgress;
    /// <summary>
    /// -1 stands for a player without an end-of-day timer.
    /// </summary>
    public long refreshTime => GameContext.gameManager.userManager.player.endOfDayTick?.milliseconds ?? -1;
    public int totalDeedsCount => HiddenDecorGameManager.instance.hiddenTasksCount;

    public void loadInfo(Json data)
    {
        decor = ObjectManager.getMetaById(data.getInt("item"));
        (taskId, tirDecor, state) = (data.getInt("id"), data.getInt("tir"), data.getInt(INFO_TASK_STATE_ATTR, state));
        // Rewards are appended to the list, so a task should be loaded only once.
        foreach (var (name, quantity) in data[INFO_TASK_REWARD_ATTR].members)
            taskReward.Add(new RewardItem(ObjectManager.getMetaByName(name), quantity.asInt(), LarkmoorTransactionManager.HIDDEN_DECOR_GAME_TRANS));
        var goal = data[INFO_GOAL_ATTR];
        (currentCountProgress, maxCountProgress) = (goal.getInt(INFO_CURRENT_COUNT_PROGRESS_ATTR), goal.getInt(INFO_MAX_COUNT_PROGRESS_ATTR));
    }

    /// <summary>One more is found; with the last one its reward waits.</summary>
    public void progress()
    {
        if (!isActive)
            return;
        // With 2 of 3 found, the count becomes 3 and the task waits at once. A count that is
        // already full isn't raised, but an active task still moves on to waiting.
        if (!isCountFull)
            currentCountProgress++;
        if (isCountFull)
            takeWaitingState();
    }

    public void takeWaitingState()
    {
        if (isActive)
            state = STATE_WAITING;
    }

    public void takeCompleteState()
    {
        if (canComplete)
            state = STATE_COMPLETE;
    }
}
