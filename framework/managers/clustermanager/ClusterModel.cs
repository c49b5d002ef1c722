namespace engine.core.managers.clustermanager;

/// <summary>Land that a quest opens.</summary>
public sealed class ClusterModel(TaskBase task)
{
    private readonly LockedLand _land = new(task.taskData.clusterData);

    public Json clusterMeta => task.taskData.clusterData;

    /// <summary>Its corners.</summary>
    public List<Vec2> region => field ??= [.. _land.corners.Select(corner => new Vec2(corner.x, corner.y))];

    public Point? spawnFogPoint => _land.fogStart is var (x, y) ? new Point(x, y) : null;

    public bool isContainsPoint(float x, float y) => !cheats.CheatManager.isMakingMaps && _land.contains(x, y);

    /// <summary>Shows what is to be done for it: the quest itself, or the one that has to come before.</summary>
    public void openTaskWindow()
    {
        if (findRequiredTask(task) is { isActiveTask: true } next)
            GameContext.gameManager.taskManager!.openTaskWindow(next.taskId);
    }

    public static TaskBase findRequiredTask(TaskBase task)
    {
        var seen = new HashSet<TaskBase>();
        while (!task.isActiveTask && seen.Add(task) && task.firstNotCompletedParentTask is { } before)
            task = before;
        return task;
    }
}
