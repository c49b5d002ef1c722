using engine.core.tasks;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.gameobjects.objects;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Knows where on the farm everything comes from.</summary>
public sealed class LarkmoorTaskHelper : TaskHelper
{
    public static LarkmoorTaskHelper instance => GameRoot.single<LarkmoorTaskHelper>();

    private static GameShopUtils shop => GameContext.gameShopUtils;

    public override void handleObject(string className, string? createTip)
    {
        if (ObjectManager.getMetaByName(className) is not { } item)
            return;
        if (GameContext.gameManager.shedManager?.hasObjectInShed(item) == true)
            GameContext.gameManager.storageManager.openStorageWindow(item);
        else if (shop.isShoppableItem(item))
            openShop(item);
        else if (item.isProduct)
            handleCreate(className, createTip);
        else if (item.itemType == "field")
            handleField(className);
        else
            say(createTip);
    }

    public override void handleCreate(string itemName, string? createTip)
    {
        if (ObjectManager.getMetaByName(itemName) is not { } item)
            return;
        if (shop.isShoppableItem(item))
        {
            openShop(item);
            return;
        }
        var makers = ObjectManager.getAllProducerTypes(item.id);
        if ((closest(GameContext.world.objects.getProducers(item.id, true)) ?? bedWith(makers)) is { } maker)
            show(maker, itemName);
        else
            say(createTip ?? item.descriptionText, () => handleField(item.baseShop ?? (makers.Find(shop.isShoppableItem) ?? makers.FirstOrDefault())?.itemName ?? ""));
    }

    /// <summary>A workshop opens and points at the recipe; everything else is pointed at itself.</summary>
    private static void show(ObjectBase maker, string itemName)
    {
        if (maker is not FactoryBase factory)
        {
            highlightObject(maker);
            return;
        }
        GameContext.windowsManager.closeAll();
        factory.executeSmartAction(new ParametersCollection { ["executedForClass"] = itemName });
    }

    public override void handleField(string className)
    {
        if (ObjectManager.getMetaByName(className) is not { } item)
            return;
        var stages = ObjectManager.getAllBuildingsStages(className).Prepend(item);
        if (stages.Select(stage => GameContext.world.objects.getFirstByItemName(stage.itemName)).FirstOrDefault(obj => obj != null) is { } standing)
            highlightObject(standing);
        else if (shop.isShoppableItem(item))
            openShop(item);
    }

    private static ObjectBase? closest(List<ObjectBase> objects) =>
        getClosestObject(objects, AvatarManager.instance.currentAvatar is { } farmer ? new Vec2(farmer.x, farmer.y) : null);

    private static ObjectBase? bedWith(List<ItemMeta> crops) =>
        closest([.. GameContext.world.objects.objects.Values.Where(obj => obj is GardenBedBase { plant: { } plant } && crops.Contains(plant.meta))]);

    private static void openShop(ItemMeta item)
    {
        GameContext.windowsManager.closeAll();
        GameContext.enoughResourceInfoHelper.showShopWindow(null, null, item.itemName);
    }

    private static void say(string? text, Action? onClose = null)
    {
        GameContext.windowsManager.closeAll();
        if (string.IsNullOrEmpty(text))
            onClose?.Invoke();
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(text, onClose);
    }
}
