/*
 * Looks for the first shop item that the goal's className unlocks and opens the shop on it if it
 * is available here, or else shows the goal's tip.
 */
namespace engine.core.tasks;

/// <summary>For what opens other things: it leads to one that waits in the shop.</summary>
public sealed class TaskHelpUnlockHandler : ITaskHelpHandler
{
    public bool handle(TaskGoal goal)
    {
        var shop = GameContext.gameShopUtils;
        var waiting = GameContext.gameManager.gameShopManager?.shopItems.Values.FirstOrDefault(item => isUnlockedBy(item.meta, goal.className ?? ""))?.meta;
        if (waiting != null && shop.isAvailableForCurrentLocation(waiting))
        {
            TaskHelper.open("GameShopWindow", new() { ["itemName"] = waiting.itemName });
        }
        else if (goal.tip is { Length: > 0 } tip)
        {
            TaskHelper.hasGuided = true;
            MessageBoxUtil.showMessage(tip);
        }
        // Also when nothing was shown; hasGuided tells the controller that.
        return true;
    }

    /// <summary>
    /// False when no unlocker is found; otherwise its name or one of its tags must match.
    /// </summary>
    private static bool isUnlockedBy(ItemMeta item, string unlocker) =>
        ObjectManager.getMetaByName(GameContext.gameShopUtils.unlockOfItem(item, Command.CREATE)?.unlockerName) is { } known
        && (known.itemName == unlocker || known.taskTagsAsHash.Contains(unlocker));
}
