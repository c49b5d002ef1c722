using larkmoor.businesslogic.inventory.views;

namespace larkmoor.businesslogic.firclicker.controllers.tasks;

/// <summary>Things that have to stand in the park: there one is, or there it can be had.</summary>
public sealed class FirTaskHelpFieldHandler : ITaskHelpHandler
{
    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;

    public bool handle(TaskGoal goal)
    {
        handleField(goal.className ?? "", true, goal.tip);
        return true;
    }

    /// <param name="about">An item, or else a tag that several have.</param>
    public static void handleField(string about, bool withMessageBox, string? tip)
    {
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor || !GameContext.gameManager.locationManager.currentLocation.canFieldHelp)
            return;
        List<ItemMeta> candidates = ObjectManager.getMetaByName(about) is { } item ? [item] : ObjectManager.getAllMetasByTaskTag(about);
        candidates.Exists(candidate => fieldSearch(candidate, withMessageBox, tip));
    }

    /// <returns>Whether the search may end.</returns>
    public static bool fieldSearch(ItemMeta item, bool withMessageBox, string? tip)
    {
        var stages = ObjectManager.getAllBuildingsStages(item.itemName);
        if (stages.Prepend(item).Select(stage => GameContext.world.objects.getFirstByItemName(stage.itemName)).FirstOrDefault(found => found != null) is { } standing)
        {
            activateObject(standing, true);
            return true;
        }
        if (withMessageBox && !string.IsNullOrEmpty(tip))
        {
            LarkmoorTaskHelper.say(tip);
            return false;
        }
        if (stages.Count == 0)
            return offer(item, LarkmoorWindowProvider.FirGameShopWindow, true);
        return stages.Exists(stage => offer(stage, LarkmoorWindowProvider.GameShopWnd, stage.shoppable) || stage.shoppable);
    }

    /// <summary>Shows it, and leaves the rest to the player.</summary>
    public static void activateObject(ObjectBase? obj, bool closeWindows) => TaskHelper.showObject(obj, closeWindows);

    /// <summary>Out of the shed, or from a shelf.</summary>
    /// <returns>Whether the shed has one.</returns>
    private static bool offer(ItemMeta item, string shop, bool isSold)
    {
        bool isStored = GameContext.gameManager.shedManager!.hasObjectInShed(item);
        if (isStored)
            windows.showWindow(LarkmoorWindowProvider.FirStorageWindow, new() { [StorageWindow.SEARCH_ELEMENT] = item.description?.ToLowerInvariant() });
        else if (isSold)
            windows.showWindow(shop, new() { ["itemName"] = item.itemName });
        TaskHelper.hasGuided |= isStored || isSold;
        return isStored;
    }
}
