/*
 * Makes each barn entry a LarkmoorStorageItemData, whose loadAllItems loads goods on the boat;
 * Stores puts the shared instance into the game manager.
 */
using larkmoor.businesslogic.inventory.models;

namespace larkmoor.businesslogic.inventory.controllers;

/// <summary>The barn of this game.</summary>
public class LarkmoorStorageManager : StorageManager
{
    public static LarkmoorStorageManager instance => GameRoot.single<LarkmoorStorageManager>();

    public override StorageItemData createStorageItemData(int itemId, long quantity) => new LarkmoorStorageItemData(itemId, quantity);
}
