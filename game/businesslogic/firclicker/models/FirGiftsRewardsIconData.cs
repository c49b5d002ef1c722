namespace larkmoor.businesslogic.firclicker.models;

/// <summary>What may be in a gift box, and how much of it.</summary>
public sealed class FirGiftsRewardsIconData(ItemMeta item, int minQuantity, int maxQuantity) : GameItemIconBaseDataEntity(item)
{
    public int minQuantity { get; } = minQuantity;
    public int maxQuantity { get; set; } = maxQuantity;

    /// <summary>Each thing once, in the order in which the box's list names them. What only the ribbon learns isn't listed.</summary>
    public static List<FirGiftsRewardsIconData> of(ItemMeta box, int level)
    {
        List<FirGiftsRewardsIconData> found = [];
        foreach (var (name, quantity) in box.dropRoot()[$"level_{level + 1}"].SelectMany(drop => drop["items"]).SelectMany(entry => entry.members))
        {
            if (name.EndsWith("_gift_click_exp", StringComparison.Ordinal) || quantity.getInt("min_quantity") < 1 || ObjectManager.getMetaByName(name) is not { } item)
                continue;
            if (found.Find(known => known.itemMeta == item) is { } known)
                known.maxQuantity += quantity.getInt("max_quantity");
            else
                found.Add(new(item, quantity.getInt("min_quantity"), quantity.getInt("max_quantity")));
        }
        return found;
    }
}
