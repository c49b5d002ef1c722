using System.Globalization;

namespace engine.core.rules.orders;

/// <summary>The order board: how many places there are, how long they wait, and what an order pays.</summary>
public static class OrderRules
{
    public const int PLACES = 12;

    // Figures, to which features may add.
    public const string COINS = "order_coins";
    public const string EXPERIENCE = "order_experience";

    // The drop lists of a good that is handed over.
    public const string SELL = "sell";
    public const string SELL_REWARD = "sell_reward";

    public static Json config(IFarmFacts farm) => farm.gameSettings["order_board_config"];

    /// <summary>The most places that a level allows, those included that are had for a while.</summary>
    public static int maxPlaces(Json config, int level) => countAt(config["max_orders_per_level"], level);

    /// <summary>The plain places in which somebody writes. There are never more than the default count, behind which the others begin.</summary>
    public static int plainPlaces(Json config, int level) => Math.Min(countAt(config["orders_per_level"], level), config.getInt("default_order_place_count"));

    /// <summary>The last entry that is reached counts.</summary>
    private static int countAt(Json levels, int level)
    {
        int most = 0;
        foreach (var entry in levels)
        {
            string[] pair = entry.asText().Split(':');
            if (int.Parse(pair[0], CultureInfo.InvariantCulture) > level)
                break;
            most = int.Parse(pair[1], CultureInfo.InvariantCulture);
        }
        return most;
    }

    /// <summary>Milliseconds until somebody writes the next order.</summary>
    public static long completedTime(Json config) => config.getLong("completed_time") * 1000;
    public static long declinedTime(Json config) => config.getLong("declined_time") * 1000;
}
