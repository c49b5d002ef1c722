/*
 * Serves windows that show stored items: it describes an entry, puts a thing from the shed into
 * the player's hand, or sends one home. It keeps no state and asks the shop and both stores at
 * each call.
 */
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.inventory.controllers;

/// <summary>What one can do with something that lies in the stores, whatever window shows it.</summary>
public static class StoredThing
{
    private static GameShopUtils shop => GameContext.gameShopUtils;
    private static StorageManager storage => GameContext.gameManager.storageManager;
    private static ShedManager shed => GameContext.gameManager.shedManager!;

    public static string tell(StorageItemData? data)
    {
        if (data?.itemMeta is not { } item)
            return "";
        string limit = shop.limitIsReached(item) ? "\n" + shop.limitReachedText(item) : "";
        return $"{data.description}\n\n{data.descriptionText}{limit}";
    }

    /// <summary>The thing hangs in the player's hand, over the map.</summary>
    public static void place(ItemMeta item)
    {
        // A thing that isn't in the shed or has no prototype is passed over silently; only a
        // reached limit is told to the player.
        if (!shed.hasObjectInShed(item) || ObjectManager.getObjectBaseCacheById(item.id) is not { } prototype)
            return;
        if (shop.limitIsReached(item))
        {
            GameContext.uiContext.showMessage(shop.limitReachedText(item));
            return;
        }
        GameContext.world.actionManager.takeInHand(new LarkmoorUserActionBuyTool(), prototype);
    }

    public static void sendHome(ItemMeta item)
    {
        // The shed goes first: an item that lies in both stores is sent from there. The message
        // appears only if the sending succeeded.
        if (shed.hasObjectInShed(item) ? shed.sendShedItemsHomeFree(item) : storage.sendItemHomeFree(item))
            GameContext.uiContext.showMessage(GameContext.text["productSendedHome"]);
    }
}
