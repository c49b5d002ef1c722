namespace larkmoor.businesslogic.firclicker.models;

/// <summary>A part of a collection: the player has it as soon as he has made the decoration that it stands for.</summary>
public sealed class FirCraftData(ItemMeta? collectionItem, bool isCollectionCompleted, bool isCrafting, bool isEnoughToBuy) : GameItemIconBaseDataEntity(collectionItem)
{
    public bool isCollectionCompleted { get; } = isCollectionCompleted;
    public bool isCrafting { get; } = isCrafting;
    public bool isEnoughToBuy { get; } = isEnoughToBuy;
    public bool isLocked => !isCollectionCompleted && itemMeta is { } part && !GameContext.gameManager.unlocksManager.hasUnlock(part.id);
    public bool isEmpty => itemMeta is null or { id: -1 };

    /// <summary>What is made for it.</summary>
    public ItemMeta? decor => ObjectManager.getMetaByName(itemMeta?.collectProduct);
}
