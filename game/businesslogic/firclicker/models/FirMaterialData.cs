/*
 * Pairs a material with what the player's level and storage say of it at the moment of asking.
 */
namespace larkmoor.businesslogic.firclicker.models;

/// <summary>Something of which decorations are made.</summary>
public sealed class FirMaterialData(ItemMeta? materialMeta, bool isMouseActive) : GameItemIconBaseDataEntity(materialMeta)
{
    public bool isMouseActive { get; } = isMouseActive;
    /// <summary>
    /// Locked only strictly below the required level: 5 against 5 is open.
    /// </summary>
    public bool isLocked => GameContext.gameManager.userManager.player.level < craftLevel;
    public int craftLevel => itemMeta?.requiredLevel ?? 0;
    public int storageQuantity => itemMeta is null ? 0 : (int)GameContext.gameManager.storageManager.getItemQuantity(itemMeta.id);
}
