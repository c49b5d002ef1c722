namespace engine.core.managers.location;

// What the player takes along on a trip.
public partial class LocationManager
{
    private readonly Dictionary<int, int> _foodTable = [];
    private List<int>? _allFoodProductsIDs;

    /// <summary>Everything that can be eaten, the least filling first.</summary>
    public List<int> allFoodData => _allFoodProductsIDs ??=
    [
        .. GameContext.dynamicConfig.allProductItems.Select(id => ObjectManager.getMetaById(id.asInt()))
            .Where(meta => meta.isFood).OrderBy(meta => meta.calories).Select(meta => meta.id),
    ];

    /// <summary>What the chosen food is worth, as far as it lies in the barn. What doesn't is chosen no longer.</summary>
    public int currentLoad
    {
        get
        {
            int calories = 0;
            foreach (var (id, chosen) in _foodTable.ToList())
            {
                int usable = (int)Math.Min(stored(id), chosen);
                if (usable > 0)
                    calories += usable * caloriesOf(id);
                else
                    _foodTable.Remove(id);
            }
            return calories;
        }
    }

    public bool isEnoughFoodToTrip(Location location) => currentLoad >= location.needCalories;

    public int itemQuantityInFoodSet(int itemID) => _foodTable.GetValueOrDefault(itemID);

    public void clearFoodTable() => _foodTable.Clear();

    /// <summary>Nobody can pack more than the trip needs.</summary>
    public void changeFoodQuantity(int itemID, int difference, Location location)
    {
        if (difference > 0 && isEnoughFoodToTrip(location))
            return;
        int quantity = itemQuantityInFoodSet(itemID) + difference;
        if (quantity == 0)
            _foodTable.Remove(itemID);
        else
            _foodTable[itemID] = quantity;
    }

    /// <summary>Packs the least filling food first, until it is enough.</summary>
    public void autoChooseFood(Location location)
    {
        _foodTable.Clear();
        int calories = 0;
        foreach (int id in allFoodData)
        {
            for (long left = stored(id); left > 0; left--)
            {
                _foodTable[id] = itemQuantityInFoodSet(id) + 1;
                calories += caloriesOf(id);
                if (calories >= location.needCalories)
                    return;
            }
        }
    }

    private static long stored(int itemID) => GameContext.gameManager.storageManager.getItemQuantity(itemID);
    private static int caloriesOf(int itemID) => ObjectManager.getMetaById(itemID).calories;
}
