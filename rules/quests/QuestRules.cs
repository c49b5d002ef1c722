namespace engine.core.rules.quests;

/// <summary>How far a quest's goals are, when they are reached, and what it costs to skip one.</summary>
public sealed class QuestRules(IFarmFacts farm, IQuestBook quests)
{
    /// <summary>The counter of a goal that was paid for.</summary>
    public const int UNLOCKED_GOAL_COUNTER_VALUE = -1;

    public const string COMPLETE = "complete";

    /// <summary>The drop list of a single goal.</summary>
    public static string rewardKeyOf(int goalIndex) => $"complete_goal_{goalIndex + 1}";

    /// <summary>Says in the books for which goal somebody paid.</summary>
    public static string unlockLabel(int questId, int goalIndex) => $"unlock_goal_{goalIndex}_task_id_{questId}";

    public static List<int> initialCounters(IReadOnlyList<GoalRecord> goals) => [.. goals.Select(goal => Math.Max(goal.initial, 0))];

    public static bool isUnlocked(IQuest quest, int index) => counterOf(quest, index) == UNLOCKED_GOAL_COUNTER_VALUE;

    public static int counterOf(IQuest quest, int index) => (uint)index < (uint)quest.taskCounters.Count ? quest.taskCounters[index] : 0;

    /// <summary>The counters of a quest may be fewer than its goals, when its record has changed since.</summary>
    public static void setCounter(IQuest quest, int index, int value)
    {
        while (quest.taskCounters.Count <= index)
            quest.taskCounters.Add(0);
        quest.taskCounters[index] = value;
    }

    // ---- counting ----

    /// <summary>How far a goal is. What can be looked up is written into its counter.</summary>
    public int count(IQuest quest, int index)
    {
        var goal = quest.currentGoals[index];
        if (isUnlocked(quest, index))
            return goal.count;
        if (lookUp(goal) is { } found)
            setCounter(quest, index, found);
        return goal.hasMechanicLevelType ? farm.level : counterOf(quest, index);
    }

    private int? lookUp(GoalRecord goal)
    {
        if (farm.item(goal.needlessWith ?? "") is { } item && Quantities.owned(farm, item) > 0)
            return goal.count;
        switch (goal.type)
        {
            case "location":
                return farm.locationId == goal.count ? goal.count : null;
            case "unlock":
                return goal.action == "count_by_task_tag" ? quests.countUnlocks(goal.className) : null;
            case "barn":
                return goal.hasLocationRestriction && farm.locationId != goal.requiredLocationId ? 0 : owned(goal);
            case "user":
                return owned(goal);
            case "field":
                return placed(goal);
            case "task":
                return goal.hasAction && quests.findQuest(goal.count) is { } other && hasCome(goal, other) ? goal.count : null;
            case "fir_clicker_dog_level_up":
                return quests.levelOfDog;
            default:
                return null;
        }
    }

    private int owned(GoalRecord goal) =>
        itemOf(goal) is { } item ? (int)Math.Clamp(Quantities.owned(farm, item), int.MinValue, int.MaxValue) : 0;

    private ItemRecord? itemOf(GoalRecord goal) => goal.className == null ? null : farm.item(goal.className);

    private int placed(GoalRecord goal) => itemOf(goal) is not { } item || item.taskTags.Any(tag => tag.asText() == goal.className)
        ? farm.placed(goal.className ?? "")
        : Limits.totalCount(farm, item, withCreations: false, withStages: goal.needCountProduce);

    private static bool hasCome(GoalRecord goal, IQuest other) => goal.action!.Trim().ToLowerInvariant() switch
    {
        "completed" => other.isTaskCompleted,
        "not_completed" => !other.isTaskCompleted,
        _ => false,
    };

    /// <summary>The number at which a goal is reached.</summary>
    public int required(GoalRecord goal) => goal.hasMechanicLevelType ? requiredMechanicLevel(goal) : goal.count;

    public int requiredMechanicLevel(GoalRecord goal) =>
        goal.classNames?.Select(quests.unlockLevelOf).Min() ?? -1;

    // ---- reaching ----

    /// <summary>A goal may not be for this player, or be made needless by another one.</summary>
    public bool isSkipped(IQuest quest, int index) => isSkipped(quest, index, 0);

    public bool isReady(IQuest quest, int index) => isReady(quest, index, 0);

    /// <summary>Every goal is reached; a quest without goals is ready at once.</summary>
    public bool isReady(IQuest quest)
    {
        for (int i = 0; i < quest.currentGoals.Count; i++)
        {
            if (!isReady(quest, i))
                return false;
        }
        return true;
    }

    private bool isReady(IQuest quest, int index, int depth)
    {
        if (isSkipped(quest, index, depth))
            return true;
        if ((uint)index >= (uint)quest.currentGoals.Count)
            return false;
        int current = count(quest, index), needed = required(quest.currentGoals[index]);
        return current >= needed && (needed != 0 || current < 1);
    }

    /// <param name="depth">Goals that skip each other in a circle end where they began.</param>
    private bool isSkipped(IQuest quest, int index, int depth)
    {
        if ((uint)index >= (uint)quest.currentGoals.Count)
            return false;
        var goal = quest.currentGoals[index];
        if (goal.minRequired is { } highest)
            return farm.level > highest;
        if (goal.maxRequired is { } lowest)
            return farm.level < lowest;
        if (goal.skipIfReady >= 1)
            return depth <= quest.currentGoals.Count && isReady(quest, goal.skipIfReady, depth + 1);
        return shouldSkipTaskGoal(goal);
    }

    /// <summary>Nobody has to wait for a quest that may never come.</summary>
    public bool shouldSkipTaskGoal(GoalRecord goal) =>
        goal.hasTaskType && quests.findQuest(goal.count) is { record.mayNotBeAvailable: true } other && !isAvailable(other);

    public bool isAvailable(IQuest quest) =>
        quest.isActiveTask || quest.isTaskCompleted || !quest.record.mayNotBeAvailable || mayBegin(quest);

    /// <summary>What it asks for before it begins is there. Some of it only a network can offer.</summary>
    public bool mayBegin(IQuest quest) => quest.record.isAvailableForCurrentNetwork(farm.platform) && isReady(quest);

    /// <summary>The quest is hidden until another one is done.</summary>
    public bool canBeShown(IQuest quest) =>
        quest.record.showIfCompleted == 0 || quests.findQuest(quest.record.showIfCompleted)?.isTaskCompleted == true;

    public bool canComplete(IQuest quest) => quest is { isActiveTask: true, isTaskCompleted: false } && canBeShown(quest) && isReady(quest);

    // ---- skipping a goal ----

    /// <summary>Gold for what is missing. 0 for a goal that is reached, or not for sale.</summary>
    /// <param name="priceOf">Gold for one piece of an item.</param>
    public long unlockCost(IQuest quest, int index, Func<ItemRecord, long> priceOf)
    {
        if ((uint)index >= (uint)quest.currentGoals.Count || isReady(quest, index))
            return 0;
        var goal = quest.currentGoals[index];
        if (goal.hasBarnType)
            return barnCost(quest, index, priceOf);
        if (!goal.hasUnlockCost)
            return 0;
        int needed = required(goal);
        if (!goal.hasEventType || goal.unlockCost < 1 || needed < 1)
            return Math.Max(goal.unlockCost, 0);
        return (long)Math.Ceiling(goal.unlockCost * (needed - count(quest, index)) / (double)needed);
    }

    public long barnCost(IQuest quest, int index, Func<ItemRecord, long> priceOf) =>
        (uint)index < (uint)quest.currentGoals.Count && quest.currentGoals[index] is { hasBarnType: true } goal && itemOf(goal) is { shoppable: true } item
            ? priceWith(goal.unlockCostMultiplier, priceOf(item) * Math.Max(required(goal) - count(quest, index), 0)) : 0;

    /// <summary>The price that is shown is the one that is tested and charged.</summary>
    public static long priceWith(float multiplier, long price) => (long)(price * multiplier);

    /// <summary>The same in items that are earned with films. A record that names no worth has no such price.</summary>
    public static int videoCost(TaskRecord quest, long goldCost)
    {
        int worth = quest.goalSkip[0].getInt("gold_per_video");
        return worth < 1 ? 0 : (int)Math.Ceiling((float)goldCost / worth);
    }
}
