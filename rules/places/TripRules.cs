namespace engine.core.rules;

/// <summary>What a trip asks for, when it begins.</summary>
public static class TripRules
{
    /// <summary>Home, and the park at Christmas.</summary>
    public static bool isAlwaysOpen(int locationId) => locationId is 0 or Conditions.CHRISTMAS_PARK;

    /// <summary>The player's map lets nobody travel with too little. Who takes nothing along isn't asked.</summary>
    public static bool isEnoughFood(IFarmFacts farm, Dictionary<int, int> food, int needed)
    {
        if (food.Count == 0 || needed < 1)
            return true;
        var eaten = food.Select(entry => (item: farm.item(entry.Key), count: entry.Value)).ToArray();
        return Array.TrueForAll(eaten, one => one is { item.isFood: true, count: > 0 }) && eaten.Sum(one => (long)one.item!.calories * one.count) >= needed;
    }
}
