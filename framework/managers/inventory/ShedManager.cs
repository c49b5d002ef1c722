using engine.core.gameobject.generates;

namespace engine.core.managers.inventory;

/// <summary>Objects of the map that the player has put away.</summary>
public class ShedManager
{
    /// <param name="meta">What is put in.</param>
    /// <param name="quantity">Negative to take some out.</param>
    public virtual void addItemToShed(ItemMeta meta, long quantity)
    {
    }
}
