using engine.core.managers.dailydeeds;
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace engine.core.managers.hiddendecor;

/// <summary>The game in which one looks for decorations on the farms of neighbours, as far as the deeds window, visits and gifts have to do with it.</summary>
public abstract class HiddenDecorGameManager
{
    public const int WAITS_FOR_REWARD = 1;
    public const int COMPLETE = 2;

    public abstract HiddenDecorTask commonTask { get; }
    public abstract List<HiddenDecorTask> allTasks { get; }

    /// <summary>The icon of one of its tasks.</summary>
    public abstract Type taskIcon { get; }

    /// <summary>In premium currency.</summary>
    public abstract int costResetTasks { get; }
    public abstract bool isEnoughLevelToPlay { get; }
    public int countCompleteTasks => allTasks.Count(task => task.state == COMPLETE);
    public int countWaitingTasks => allTasks.Count(task => task.state == WAITS_FOR_REWARD);
    public abstract string getLockedMessage();
    public abstract void getCommonTaskReward();
    public abstract void resetTasks();

    /// <summary>The player taps something on a neighbour's farm.</summary>
    public abstract void clikOnDecor(ObjectBase obj, string farmID);

    /// <summary>It is one of those that are looked for.</summary>
    public abstract bool connectedTaskWithObject(ObjectBase obj);

    /// <summary>How far the search for it is; none when nobody looks for it.</summary>
    public abstract ObjectBaseClickTooltipDescriptor? getDecorClickTooltipDescriptor(ObjectBase obj);

    /// <summary>A present stays with a neighbour whose decoration was found: once.</summary>
    public abstract void processLocalGiveGiftToUser(GameAction action);
}

public abstract class HiddenDecorTask : IDailyTask
{
    /// <summary>0 for one that isn't done.</summary>
    public abstract int state { get; }
    public bool canComplete => state == HiddenDecorGameManager.WAITS_FOR_REWARD;
    public bool isCompleted => state == HiddenDecorGameManager.COMPLETE;
    public abstract int currentCountProgress { get; }
    public abstract int maxCountProgress { get; }
    public abstract List<RewardItem> taskReward { get; }
    public abstract string title { get; }
    public abstract string description { get; }
    public abstract string finishText { get; }
    public abstract long refreshTime { get; }
    public abstract int totalDeedsCount { get; }
}
