using engine.core.gameobject.generates;

namespace engine.core.managers.payments;

/// <summary>The packs that are sold for money.</summary>
public abstract class PaymentsSetManager
{
    /// <summary>Asks the server for a pack with this item in it, and opens its payment.</summary>
    public abstract void addSetByItemAndInvoke(ItemMeta item);
}
