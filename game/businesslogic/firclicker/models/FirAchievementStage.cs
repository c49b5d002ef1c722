namespace larkmoor.businesslogic.firclicker.models;

/// <summary>The step of an achievement at which the player is: the one that runs, or else the last one.</summary>
/// <param name="number">Counted from 1.</param>
/// <param name="lastRequired">What the step before it asked for; 0 for the first one.</param>
public sealed record FirAchievementStage(TaskBase task, int number, int length, int lastRequired)
{
    public static FirAchievementStage of(string achievement)
    {
        var steps = stepsOf(achievement);
        int running = steps.FindIndex(step => step.isActiveTask), place = running < 0 ? steps.Count - 1 : running;
        return new(steps[place], place + 1, steps.Count, place == 0 ? 0 : steps[place - 1].goalRequired(0));
    }

    public static List<TaskBase> stepsOf(string achievement) => GameContext.gameManager.taskManager is { } tasks
        ? [.. tasks.achievementTaskIdsByName[achievement].Order().Select(tasks.getTaskById).OfType<TaskBase>()] : [];

    /// <summary>It counts from the beginning of the achievement, and so began with all that had been done by then.</summary>
    public bool isCountingOn => lastRequired >= 2 && task.isEventGoal(0);

    public int required => task.goalRequired(0);

    /// <summary>How much was done before it began only the server knows. Until it answers, that is at least what the last step asked for.</summary>
    public int current => task.isTaskCompleted ? required : Math.Max(task.goalCurrent(0), isCountingOn ? lastRequired : 0);

    /// <summary>How much of the bar is full: of this step alone.</summary>
    /// <param name="start">Where the goal's own count begins.</param>
    public float share(int start) => shareOf(current, required, start, lastRequired, task.isEventGoal(0));

    public static float shareOf(int current, int required, int start, int lastRequired, bool isCounting)
    {
        int needed = required - start, done = Math.Max(current - start, 0);
        if (needed > lastRequired && lastRequired != 1 && isCounting)
            (needed, done) = (needed - lastRequired, done - lastRequired);
        return needed <= 0 ? 1 : Math.Clamp((float)done / needed, 0, 1);
    }
}
