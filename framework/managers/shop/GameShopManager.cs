using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.generates;

namespace engine.core.managers.shop;

/// <summary>The catalogue of the shop, and what was bought there.</summary>
public abstract class GameShopManager
{
    /// <summary>Counts the purchase of an item that is sold only so many times. One too many skips the command.</summary>
    public virtual void processItemOnCreate(ItemMeta item, GameAction action, bool withError)
    {
    }
}
