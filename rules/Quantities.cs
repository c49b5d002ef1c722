namespace engine.core.rules;

/// <summary>Amounts of items: what the player has, and how a reward becomes a whole number.</summary>
public static class Quantities
{
    /// <summary>The player's amount of an item; where it is kept depends on the item's type.</summary>
    public static long owned(IFarmFacts farm, ItemRecord item) => item.itemType switch
    {
        "reward" => farm.resource(item),
        "inventory" => farm.stored(item),
        "unlock" => farm.isUnlocked(item.id) ? 1 : 0,
        "field" => Limits.countWithFutureStages(farm, item),
        "task" => farm.isQuestCompleted(item.taskId) ? 1 : 0,
        _ => throw new NotImplementedException("Does not group resource getter for " + item.itemType),
    };

    /// <summary>A gain is always enough; a cost may take all there is, and not one more.</summary>
    public static bool isEnough(long owned, float required) => required > 0 || owned + (double)required >= 0;

    /// <summary>Away from zero: neither a gain nor a price gets lost in a fraction.</summary>
    public static int round(float quantity) => (int)(quantity < 0 ? -MathF.Ceiling(-quantity) : MathF.Ceiling(quantity));

    /// <summary>What is really added or taken. A command may multiply the coins and the experience that it brings.</summary>
    public static int toApply(string itemName, float quantity, float coinsMultiplier = 1, float experienceMultiplier = 1)
    {
        int whole = round(quantity);
        return itemName switch
        {
            "coins" => (int)MathF.Ceiling(coinsMultiplier * whole),
            "exp" => (int)MathF.Ceiling(experienceMultiplier * whole),
            _ => whole,
        };
    }
}
