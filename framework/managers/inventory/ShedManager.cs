using System.Globalization;
using engine.core.gameobject.generates;

namespace engine.core.managers.inventory;

/// <summary>Objects of the map that the player has put away, counted by their kind.</summary>
public class ShedManager : StateManager
{
    private const string INFO_ITEM_IDS_ATTR = "shed_items";

    private readonly Dictionary<int, long> _quantities = [];

    protected override string elementName => "shed_data";

    public long countObjectInShed(int itemId) => _quantities.GetValueOrDefault(itemId);
    public bool hasObjectInShed(ItemMeta meta) => countObjectInShed(meta.id) > 0;

    protected override void read(Json json)
    {
        _quantities.Clear();
        foreach (var (id, quantity) in json[INFO_ITEM_IDS_ATTR].members)
            _quantities[int.Parse(id, CultureInfo.InvariantCulture)] = quantity.asInt();
    }

    /// <param name="meta">What is put in.</param>
    /// <param name="quantity">Negative to take some out.</param>
    public virtual void addItemToShed(ItemMeta meta, long quantity)
    {
        long left = countObjectInShed(meta.id) + quantity;
        if (left < 1)
            _quantities.Remove(meta.id);
        else
            _quantities[meta.id] = left;
    }

    /// <summary>Takes one out. False when there is none.</summary>
    public virtual bool receiveItemFromShed(ItemMeta meta)
    {
        if (!hasObjectInShed(meta))
            return false;
        addItemToShed(meta, -1);
        return true;
    }
}
