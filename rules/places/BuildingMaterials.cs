/*
 * Sums what a building surely takes: the items of its produce_build entries with a roll of 0,
 * where a cost stands as a negative quantity.
 */
namespace engine.core.rules;

/// <summary>What a building takes for certain.</summary>
public static class BuildingMaterials
{
    /// <returns>Quantities by the numbers of the items.</returns>
    public static Dictionary<int, int> of(IFarmFacts farm, ItemRecord building)
    {
        var needed = new Dictionary<int, int>();
        var certain = building.dropRoot()["produce_build"].Where(entry => entry.getInt("roll") == 0);
        foreach (var (name, drop) in certain.SelectMany(entry => entry["items"]).SelectMany(items => items.members))
        {
            // A min_quantity of -5 becomes a cost of 5; a gain turns negative and is left out
            // below.
            int quantity = -drop.getInt("min_quantity");
            if (name != "level" && quantity > 0 && farm.item(name) is { } item)
                needed[item.id] = needed.GetValueOrDefault(item.id) + quantity;
        }
        return needed;
    }
}
