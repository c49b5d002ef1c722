using engine.core.managers.cheats;

namespace engine.core.managers.shop;

// Whether an item is for this player, here and now.
public abstract partial class GameShopUtils
{
    // ---- events and quests ----

    public bool getShowIfResult(ItemMeta item) => Conditions.isShown(farm, item);

    /// <summary>An event, a quest, or another item on sale takes its place.</summary>
    public bool getHideIfResult(ItemMeta item) =>
        names(item.hideIf).Any(name => farm.isEventActive(name) || FarmFacts.instance.eventCompleted(name))
        || names(item.hideIfTask).Any(name => GameContext.dynamicConfig.getTaskByName(name) is { id: var id } && (farm.isQuestActive(id) || farm.isQuestCompleted(id)))
        || names(item.hideIfItem).Any(name => GameContext.gameManager.gameShopManager?.getShopItemByName(name)?.canViewInShopNow == true);

    public bool isInEventTime(ItemMeta item) => item.showIf == null || names(item.showIf).Any(FarmFacts.instance.eventTimeIsNow);
    public bool isInActiveEvent(ItemMeta item) => item.showIf == null || names(item.showIf).Any(farm.isEventActive);

    /// <summary>The level that the item needs; an event may lower it while it runs.</summary>
    public int correctActiveEventLevel(ItemMeta item) => Conditions.levelFor(farm, item);

    private static string[] names(string? list) => (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    // ---- dates ----

    public bool getStartFinishDateResult(ItemMeta item) => isInATimeFrame(item.shoppableTimeStart, item.shoppableTimeEnd);

    /// <summary>Dates as the configuration writes them; a missing one is no bound.</summary>
    public static bool isInATimeFrame(string? timeStart, string? timeEnd) =>
        Conditions.isInTimeFrame(GameContext.gameManager.timeManager.currentServerTimeInSeconds(), seconds(timeStart), seconds(timeEnd));

    private static long? seconds(string? date) => string.IsNullOrEmpty(date) ? null : Date.parse(date).seconds;

    // ---- other objects on the map ----

    public bool isNeededByBuildingResult(ItemMeta item) => isNeededByByildingsArray(item.requiredForBuildings);
    public bool isNeededByByildingsArray(Json requiredBuildings) => Conditions.isNeededByBuildings(farm, requiredBuildings);

    /// <summary>Whether the object that the item depends on has room for it.</summary>
    public bool getDependencyObjectStatus(ItemMeta itemMeta) => farm.isDependencyMet(itemMeta);

    // ---- places and platforms; who makes a map sees everything ----

    private static string here => $"{farm.locationId}";
    private static string network => $"{GameContext.apiManager.gamePlatform}";

    public bool isAvailableOnLocations(string disabledOnLocations, string availableOnLocations) =>
        Conditions.isAvailableOnLocation(farm.locationId, disabledOnLocations, availableOnLocations);

    /// <summary>A price holds on all platforms; items say themselves where they are sold.</summary>
    public bool isAvailableOnPlatforms(string? disabledOnNetworks, string? availableOnNetworks) => true;

    public bool isAvailableForCurrentLocation(ItemMeta meta) => meta.isAvailableForCurrentLocation(here) || CheatManager.isMakingMaps;
    public bool isAvailableForCurrentNetwork(ItemMeta meta) => meta.isAvailableForCurrentNetwork(network) || CheatManager.isMakingMaps;
    public bool isDisabledForCurrentNetwork(ItemMeta meta) => meta.isDisabledForCurrentNetwork(network) && !CheatManager.isMakingMaps;

    public int firstAvailableOnLocation(ItemMeta meta) =>
        meta.availableOnLocations == "all" ? 0 : NumberHelper.IntParse(meta.availableOnLocationsArray[0]);

    /// <summary>Whether a stored item may be sent to the farm for nothing.</summary>
    public abstract bool canMoveToFreeToHomeLocation(ItemMeta item);

    // ---- what it is ----

    /// <summary>It can be found in the shop, and got there.</summary>
    public bool isShoppableItem(ItemMeta itemMeta) =>
        itemMeta.shopDepartment is { Length: > 0 } and not (GameShopDepartments.COMMON or GameShopDepartments.PRODUCTS)
        && (itemMeta.shoppable || isFreeAfford(itemMeta)) && !itemMeta.needExtraShopIcon;

    public bool checkProductByFilterFlags(int itemID, IEnumerable<string> filterStrings) => Conditions.isOfKind(ObjectManager.getMetaById(itemID), filterStrings);

    /// <summary>Whether a factory makes the product, now or in a later stage of its building.</summary>
    public bool getFactoryProduceItem(int factoryID, int productID)
    {
        var factory = ObjectManager.getMetaById(factoryID);
        string product = ObjectManager.getMetaById(productID).itemName;
        return product != "" && factory.allStepsCraftItems.Prepend(factory.craftItems).Any(recipes => recipes.Any(recipe => recipe.asText() == product));
    }
}
