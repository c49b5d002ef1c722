namespace larkmoor.businesslogic.neighbors.views.icons;

/// <summary>Something that a friend wishes for, or a place without a wish.</summary>
/// <param name="isOpenFromUnion">Both are in the clan, and a present counts for it.</param>
public sealed class PreloaderFarmFriendIconData(ItemMeta? item, GameUser friend, bool isOpenFromUnion) : GameItemIconBaseDataEntity(item)
{
    public GameUser friend { get; } = friend;
    public bool isOpenFromUnion { get; } = isOpenFromUnion;
    public bool isEmpty => itemMeta is null;

    /// <summary>How many the player could give him.</summary>
    public long storageQuantity => itemMeta is { } wished ? GameContext.gameManager.storageManager.getItemQuantity(wished.id) : 0;
}
