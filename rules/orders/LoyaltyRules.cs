namespace engine.core.rules.orders;

/// <summary>How much a people of traders thinks of the farm: levels by points, and what each of them brings.</summary>
public static class LoyaltyRules
{
    public const string COINS = "coins", EXPERIENCE = "exp", DECLINE_PENALTY = "decline_penalty";

    /// <summary>Levels that are only left with another pier.</summary>
    private const int SECOND_PIER_LEVEL = 2, THIRD_PIER_LEVEL = 4;

    public static Json config(IFarmFacts farm) => farm.gameSettings["shipment_factions_loyalty_config"];
    public static Json levels(IFarmFacts farm) => config(farm)["levels"];

    /// <summary>The last level whose points are reached; -1 for fewer points than the first one needs.</summary>
    public static int level(Json levels, int points)
    {
        int level = -1;
        foreach (var entry in levels)
        {
            if (entry.getInt("need_loyalty_points") > points)
                break;
            level++;
        }
        return level;
    }

    /// <summary>The points from which a level holds; -1 behind the last one.</summary>
    public static int pointsOf(Json levels, int level) => level < levels.count ? levels[level].getInt("need_loyalty_points") : -1;

    /// <summary>What a level has in its favour is what the levels before it have brought; of several the last one counts.</summary>
    public static int advantage(Json levels, int level, string name)
    {
        int found = 0;
        for (int i = 0; i < Math.Min(level, levels.count); i++)
        {
            if (levels[i]["mastery"].has(name))
                found = levels[i]["mastery"][name].getInt("count");
        }
        return found;
    }

    /// <summary>Strangers become friends by themselves. For more, the traders want a house, and in the end room for all of their ships.</summary>
    public static bool mayGrow(IFarmFacts farm, int level)
    {
        if (level == 0)
            return true;
        var trade = ShipmentRules.config(farm);
        return isPlaced(farm, trade["traders_house_id"]) && level switch
        {
            SECOND_PIER_LEVEL => isPlaced(farm, trade["piers_ids"][1]),
            THIRD_PIER_LEVEL => isPlaced(farm, trade["piers_ids"][2]),
            _ => true,
        };
    }

    private static bool isPlaced(IFarmFacts farm, Json id) => farm.placed(id.asText()) > 0;

    /// <summary>Giving a ship up must not cost a level.</summary>
    public static bool mayPay(Json levels, int points, int price) => points - price >= pointsOf(levels, level(levels, points));
}
