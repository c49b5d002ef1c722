using engine.core.managers.unlockManager;

namespace engine.core.managers.chat;

/// <summary>A sticker that the player has, or could have.</summary>
public sealed class StickerItemData(int itemID) : GameItemIconBaseDataEntity(GameContext.dynamicConfig.getItemMetaById(itemID))
{
    public int itemID { get; } = itemID;

    public bool isLockSticker => !UnlockManager.instance.hasUnlock(itemID);

    /// <summary>Nothing stands between the player and it.</summary>
    public bool isUsable => !isLockSticker || itemMeta is { isFree: true };

    public RewardItem? costItem => GameContext.gameShopUtils.getResourceRequirements(itemMeta, actionProcessor.Command.CREATE)?.getFirstMoneyCost();
}
