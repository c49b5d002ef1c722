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

    /// <summary>The most places that a level allows; the last entry that is reached counts.</summary>
    public static int maxPlaces(Json config, int level)
    {
        int most = 0;
        foreach (var entry in config["max_orders_per_level"])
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
