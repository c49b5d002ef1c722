namespace larkmoor.businesslogic.relics.models;

/// <summary>A relic, or a part of one, and whether the player is still at it.</summary>
/// <param name="itemName">The name of its record.</param>
/// <param name="requiredQuantity">How many there must be; a relic itself is known by its unlock.</param>
public sealed class RelicItem(string itemName, long requiredQuantity)
{
    private const string UNLOCK = "unlock";

    public ItemMeta itemMeta { get; } = ObjectManager.getMetaByName(itemName)!;

    private static GameManager game => GameContext.gameManager;

    public int requiredLevel => game.abtestManager.requiredLevel(itemMeta);
    public bool isLevelEnough => requiredLevel < 1 || game.userManager.player.level >= requiredLevel;
    public bool isDialogCompleted => itemMeta.requiredDialog < 1 || game.dialogManager.isDialogCompleted(itemMeta.requiredDialog);
    public bool isLocked => !itemMeta.allowedToCraft || !isLevelEnough || !isDialogCompleted || GameContext.gameShopUtils.isDisabledForCurrentNetwork(itemMeta);
    public bool isEnoughQuantity => game.storageManager.getItemQuantity(itemMeta.id) >= requiredQuantity;
    public bool isCompleted => itemMeta.itemType == UNLOCK ? game.unlocksManager.hasUnlock(itemMeta.id) : isEnoughQuantity;
    public bool isActive => !isLocked && !isCompleted;
}
