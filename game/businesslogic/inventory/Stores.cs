/*
 * Sets up the barn and the shed: puts both managers into the game's slots, registers their
 * readers, and at the start gives rewards and farm facts a way to them. Belongings.keepingOf
 * decides which of the two an item belongs to, both when it is stored and when it is counted.
 */
using larkmoor.businesslogic.inventory.controllers;
using larkmoor.businesslogic.rewards.controllers;

namespace larkmoor.businesslogic.inventory;

/// <summary>The barn for goods, and the shed for what stands on the map.</summary>
public sealed class Stores : GameFeature
{
    private static StorageManager barn => GameContext.gameManager.storageManager;
    private static ShedManager shed => GameContext.gameManager.shedManager!;

    public override void fill(GameFeatures book)
    {
        book.slot(game => (game.storageManager, game.shedManager) = (LarkmoorStorageManager.instance, LarkmoorShedManager.instance));
        book.reader(AnswerOrder.storage, () => barn);
        book.reader(AnswerOrder.shed, () => shed);
        book.start(_ =>
        {
            LarkmoorRewardManager.instance.store = store;
            FarmFacts.instance.storedOf = item => Belongings.keepingOf(item) != Keeping.Shed ? barn.getItemQuantity(item.id) : shed.countObjectInShed(item.id);
        });
    }

    /// <summary>
    /// LarkmoorRewardManager calls this through its store delegate.
    /// </summary>
    private static void store(ItemMeta item, int quantity)
    {
        if (Belongings.keepingOf(item) == Keeping.Barn)
            barn.addItemToStorage(item, quantity);
        else
            shed.addItemToShed(item, quantity);
    }
}
