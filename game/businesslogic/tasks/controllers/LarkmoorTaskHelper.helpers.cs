using engine.core.rules.cycle;

namespace larkmoor.businesslogic.tasks.controllers;

// What those can do who clear the land by themselves.
public partial class LarkmoorTaskHelper
{
    private static List<ItemMeta> clearedFor(string? itemName) => getMetaByNameOrTag(itemName) is { } item
        ? ObjectManager.getAllProducerTypes(item.id).FindAll(kind => HelperRules.helpersOf(kind).Length > 0)
        : [];

    private static FactoryHelperBase? findHelperFor(ItemMeta wild) =>
        FactoryHelperBase.OBJECTS_IDS.Select(objects.getById).OfType<FactoryHelperBase>().FirstOrDefault(helper => HelperRules.canClear(helper.meta, wild));

    /// <summary>The first on the map who brings such a thing.</summary>
    public static FactoryHelperBase? findFactoryHelper(string? itemName) => clearedFor(itemName).Select(findHelperFor).FirstOrDefault(helper => helper != null);

    /// <summary>The player can't clear something himself: a helper does, or it is shown where one is to be had.</summary>
    public void startFactoryHelperRemove(WildObjectBase? targetObject)
    {
        if (targetObject != null && findFactoryHelper(targetObject.meta.rewardItem) is { } helper)
        {
            activateObject(helper, true);
            helper.startRemoveWildObject(targetObject);
        }
        else if (targetObject != null && GameContext.gameManager.locationManager.currentLocation.getAvailableFactoryHelpers
            .Select(ObjectManager.getMetaById).FirstOrDefault(kind => HelperRules.canClear(kind, targetObject.meta)) is { } kind)
        {
            handleField(kind.itemName, true);
        }
        else
        {
            say(GameContext.text["haveNotHelpersOnLocation"]);
        }
    }

    /// <summary>For goals about what helpers bring.</summary>
    public void handleFactoryHelper(TaskGoal goal)
    {
        var kinds = clearedFor(goal.className);
        if (kinds.Select(findHelperFor).FirstOrDefault(helper => helper != null) is { } standing)
            activateObject(standing, true);
        else
            LarkmoorTaskHelpEventHandler.afterTip(goal, () => kinds.Exists(kind => fieldSearch(firstHelperOf(kind), false, null)));
    }

    private static ItemMeta firstHelperOf(ItemMeta wild) => ObjectManager.getMetaByName(HelperRules.helpersOf(wild)[0])!;
}
