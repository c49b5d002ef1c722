using engine.core.gameobject.generates;
using engine.core.social;

namespace engine.core.managers.gift;

/// <summary>What players may send each other.</summary>
public abstract class GiftManager
{
    /// <summary>It can be wished for, and sent out of the barn.</summary>
    public bool isGifted(ItemMeta meta) => meta.giftFromBarn;

    /// <summary>It can be sent from where the player is.</summary>
    public abstract bool isGiftedItemOnCurrentLocation(ItemMeta meta);

    /// <param name="user">To whom; the player chooses when none is given.</param>
    public abstract void openSendGiftWindow(ItemMeta meta, GameUser? user, bool isOpenFromUnion);
}
