/*
 * Keeps the parts of the island that are still locked, one ClusterModel for each unfinished
 * cluster quest, and answers whether a point or an object lies in one. Whoever changes the place
 * or the quests raises needRecreateClusterData; the next update rebuilds everything once the tasks
 * and the world are there. After that, removeCluster takes out single parts as their quests are
 * done, and the fog is updated with them.
 */
using engine.core.managers.taskmanager;

namespace engine.core.managers.clustermanager;

/// <summary>Parts of an island that stay locked until a quest opens them.</summary>
public class ClusterManager : IGameUpdatePipeline
{
    private static readonly Logger logger = Log.getLogger(LogTag.WORLD);

    public ClusterManager() => GameRoot.onlyOne<ClusterManager>();

    public static ClusterManager instance => GameRoot.single<ClusterManager>();

    /// <summary>The player is in another place, or has other quests.</summary>
    public bool needRecreateClusterData { get; set; } = true;

    /// <summary>What is still locked, by its quest.</summary>
    public Dictionary<int, ClusterModel> allCluster { get; } = [];

    private static TaskManager? tasks => GameContext.gameManager.taskManager;

    /// <summary>
    /// False as well while no owner is known.
    /// </summary>
    private static bool isSceneOwner => GameContext.gameManager.userManager.sceneOwner is { isPlayer: true };

    /// <summary>
    /// Runs with each loaded state, but costs only a look at the flag unless a rebuild is due.
    /// </summary>
    public virtual void loadState(GameAction action) => update();

    /// <summary>Once the place and the quests are known.</summary>
    public void update()
    {
        // While something is missing the flag stays up, so a later call tries again.
        if (needRecreateClusterData && tasks != null && GameContext.world is { isLoaded: true })
            recreateClusterData();
    }

    public void recreateClusterData()
    {
        allCluster.Clear();
        // Lowered before the check below: where locked land is disabled, the list stays empty and
        // nothing is tried again until the flag is raised anew.
        needRecreateClusterData = false;
        if (!LockedLand.isEnabled(GameContext.dynamicConfig.gameSettings, GameContext.gameManager.locationManager.currentLocation.id))
            return;
        logger.info("Recreating cluster data started...");
        // On somebody else's land no task passes, so nothing is locked there.
        foreach (var task in tasks!.allTasks.Values.Where(task => task.taskData.isCluster && task.isAvailableForCurrentLocation && isSceneOwner))
        {
            var cluster = new ClusterModel(task);
            // A finished quest locks nothing any more; its land only gives the fog a point to
            // clear from.
            if (task.isTaskCompleted)
                GameContext.world.map.addFogSpawnPoint(cluster.spawnFogPoint);
            else
                allCluster[task.taskId] = cluster;
        }
        GameContext.world.updateFog();
        logger.info("Recreating cluster data finished...");
    }

    /// <summary>The quest that locked a part of the land is done.</summary>
    public void removeCluster(int taskId)
    {
        // A quest without locked land, or one already removed, ends here and leaves the fog alone.
        if (!allCluster.Remove(taskId, out var cluster))
            return;
        GameContext.world.map.addFogSpawnPoint(cluster.spawnFogPoint);
        GameContext.world.updateFog();
    }

    // ---- questions ----

    public ClusterModel? findClusterContainsPoint(float x, float y)
    {
        // The first match wins. While maps are being made no cluster contains any point, so all
        // these questions answer that nothing is locked.
        foreach (var cluster in allCluster.Values)
        {
            if (cluster.isContainsPoint(x, y))
                return cluster;
        }
        return null;
    }

    public bool isClustersContainsPoint(float x, float y) => allCluster.Count > 0 && findClusterContainsPoint(x, y) != null;

    public ClusterModel? findClusterContainObject(ObjectBase obj)
    {
        // Tests each cell from the object's own corner: one of 2 by 3 at (10, 20) is asked for x
        // 10 to 11 and y 20 to 22. A single locked cell is enough; an object without size is never
        // locked.
        for (int i = 0; i < obj.fieldWidth; i++)
        {
            for (int j = 0; j < obj.fieldHeight; j++)
            {
                if (findClusterContainsPoint(obj.x + i, obj.y + j) is { } cluster)
                    return cluster;
            }
        }
        return null;
    }

    /// <summary>Says why nothing can be done there, and shows what opens it.</summary>
    /// <returns>Whether the place is locked.</returns>
    public bool tryShowDialogAndTaskWindow(float x, float y)
    {
        if (findClusterContainsPoint(x, y) is not { } cluster)
            return false;
        // The quest's window is opened by a timer started from the dialog's callback, not by the
        // callback itself. True is returned at once, even if no active quest is found to show
        // later.
        GameContext.windowsManager.windowProvider.showCharacterDialogWindow(
            GameContext.charactersHelper.taskSupplier?.id ?? -1, GameContext.text["\u0441lusterUnavailable"], () => timers.TimerHelper.setTimeout(cluster.openTaskWindow, 0, 1));
        return true;
    }
}
