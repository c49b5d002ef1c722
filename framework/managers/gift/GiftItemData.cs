namespace engine.core.managers.gift;

/// <summary>A gift that can be sent, in the windows where one chooses.</summary>
/// <param name="userToDeliver">For whom the window was opened.</param>
/// <param name="maxQuantity">How many of a kind of which there are only a few.</param>
public sealed class GiftItemData(ItemMeta item, int maxQuantity, GameUser? userToDeliver = null) : GameItemIconBaseDataEntity(item)
{
    public GameUser? userToDeliver { get; } = userToDeliver;
    public int maxQuantity { get; } = maxQuantity;

    /// <summary>It is there to be sent, and not only to be seen.</summary>
    public bool withButtons { get; init; } = true;

    public static List<GiftItemData> of(IEnumerable<int> items, GiftManager gifts, GameUser? userToDeliver = null) =>
        [.. items.Select(gameobject.core.ObjectManager.getMetaById).OfType<ItemMeta>().Select(item => new GiftItemData(item, gifts.getAvailableGiftsCount(item.id), userToDeliver))];
}
