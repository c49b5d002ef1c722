using engine.core.gameobject.support;

namespace engine.core.tasks;

/// <summary>
/// Shows the player how to reach what a quest or he himself asks for. Where to look is the game's own knowledge; how a place is
/// shown stands beside this.
/// </summary>
public abstract partial class TaskHelper
{
    /// <summary>Leads to an item: to the shed, the shop, or where it is made.</summary>
    /// <param name="className">The item's name.</param>
    /// <param name="createTip">What is said of it when it can't be led to.</param>
    public abstract void handleObject(string className, string? createTip, bool skipTip = false);

    /// <summary>Leads to where energy, coins or experience come from.</summary>
    /// <returns>Whether it is one of them.</returns>
    public abstract bool tryHandleUserResource(string resourceName);

    /// <summary>Leads to where an item is made, if need be to makers in these states.</summary>
    public abstract void handleCreate(string itemName, string? createTip, int minState = -1, int maxState = -1, bool withMessageBox = true);

    /// <summary>Leads to the shelf of a kind of objects.</summary>
    public abstract void handleBaseClassCreate(string className);

    /// <summary>Leads to an object of the map, by its name or tag: to where it stands or can be had.</summary>
    public abstract void handleField(string className, bool withMessageBox = false, string? tip = null);

    /// <summary>Leads to the place where there is such an item.</summary>
    public abstract void handleLocation(ItemMeta? meta);

    public abstract bool highlightFirstProducer(List<ObjectBase> producers, string className);
    public abstract void highlightFirstFogProducer(List<PseudoFogItem>? producers, string className);

    /// <returns>Whether the search may end.</returns>
    public abstract bool fieldSearch(ItemMeta objectType, bool withMessageBox, string? tip);

    public abstract void highlightClosestObject(List<ObjectBase> objects, string? tip, bool withMessageBox = true);
    public abstract void activateClosestObject(List<ObjectBase> objects, string? tip, bool withMessageBox = true);
    public abstract void highlightClosestFogItem(List<PseudoFogItem> fogItems, string? tip, bool withMessageBox = true);

    /// <summary>From where distances count.</summary>
    public abstract ObjectBase? getTargetObject { get; }

    // ---- short ways for others ----

    /// <summary>A thing by its name, or else by a tag.</summary>
    public void showObjectByNameOrTag(TaskGoal goal, string name)
    {
        var objects = GameContext.world.objects;
        if ((objects.getFirstByItemName(name) ?? objects.getFirstByQuestTag(name)) is { } found)
            pointAt(found, 1, -20, 50);
        else
            handleField(name, !goal.textHelpBlocked, goal.tip);
    }

    public void searchFieldObjectByTag(string tag, bool withMessageBox, string? tip)
    {
        if (GameContext.world.objects.getFirstByQuestTag(tag) is { } found)
            activateObject(found, true);
        else
            handleField(tag, withMessageBox, tip);
    }

    /// <summary>Leads to the building that a skin is for.</summary>
    public static void handleCustomize(string? itemName)
    {
        if (ObjectManager.getMetaByName(ObjectManager.getMetaByName(itemName)?.baseShop) is not { } building)
            return;
        var stages = ObjectManager.getAllBuildingsStages(building.itemName).Prepend(building);
        if (!stages.Any(stage => tryActivateCustomizeObject(GameContext.world.objects.getFirstByItemName(stage.itemName))) && building.shoppable)
            openShopOn(building.itemName);
    }

    /// <summary>The offer of a quest that brings the item, if there is one now.</summary>
    public static Action? getHandlePayQuest(ItemMeta product)
    {
        var shop = GameContext.gameManager.gameShopManager;
        string? offer = Array.Find([product.payQuestOfferShop, product.payQuestOfferFullShop], name => shop?.getShopItemByName(name)?.canViewInShopNow == true);
        return offer == null ? null : () => openShopOn(offer);
    }

    /// <summary>What the player hears where a quest has to be done first.</summary>
    public static string questFirst(int taskId) =>
        StringHelper.TryFormat(GameContext.text["msgNeedCompleteTask"], GameContext.gameManager.taskManager?.getTitle(taskId) ?? "");

    /// <summary>Leads to a whole quest.</summary>
    public static void handleTask(int taskId, string message)
    {
        if (GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            GameContext.gameManager.taskHelpController?.process(new TaskGoal("task", 1, null, "complete", taskId, 0, message));
    }

    /// <returns>False while the game has no such window.</returns>
    public static bool open(string windowName, ParametersCollection? parameters = null)
    {
        var windows = GameContext.windowsManager;
        if (!windows.windowProvider.has(windowName))
            return false;
        windows.closeAll([windowName]);
        windows.windowProvider.showWindow(windowName, parameters);
        return hasGuided = true;
    }

    /// <summary>Points at its card. Nothing else stays open, for what is bought there hangs over the map then.</summary>
    public static void openShopOn(string itemName)
    {
        GameContext.windowsManager.closeAll();
        hasGuided = true;
        GameContext.enoughResourceInfoHelper.showShopWindow(null, null, itemName);
    }
}
