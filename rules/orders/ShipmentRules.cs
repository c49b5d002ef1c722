using System.Globalization;

namespace engine.core.rules.orders;

/// <summary>Ships of merchants: what they pay, what it costs to send one away or to let it stay, and what pirates take.</summary>
public static class ShipmentRules
{
    public const int WAITING = 0, DECLINED = 1, COMPLETED = 2;

    /// <summary>A ship can be asked to stay when it has less than an hour left.</summary>
    public const int LAST_HOUR = 3600;

    /// <summary>The drop list of a good that is handed over at a pier.</summary>
    public const string SELL = "shipment_sell";
    public const string TRADE_COINS = "shipment_top_points";
    public const string LOCKET = "pirate_locket";

    /// <summary>Who rolls; it changes nothing.</summary>
    public const string ROLLS = "ShipmentManager";

    /// <summary>Field of a filled order that was served in time. The clocks differ by seconds, and who was promised something for it gets it.</summary>
    public const string URGENT = "urgent";

    // Figures, to which features may add: percents, and ships that stay for nothing, each day.
    public const string COINS_PERCENT = "shipment_coins";
    public const string EXPERIENCE_PERCENT = "shipment_exp";
    public const string FREE_PROLONGATIONS = "shipment_prolongates";

    /// <summary>A factor on the coins.</summary>
    public const string COINS_FACTOR = "shipment_coins_factor";

    /// <summary>Seconds for each of a ship's minutes: who serves it in the first half of its time gets special thanks.</summary>
    private const int HALF = 30;

    public static Json config(IFarmFacts farm) => farm.gameSettings["shipment_manager_config"];

    public static Json orderType(Json config, int id) => config["base_order_types"].FirstOrDefault(type => type.getInt("id") == id, Json.empty);

    public static string faction(ItemRecord customer) => customer.customerGroup + "_faction";

    /// <summary>What one piece of a good brings, in its order.</summary>
    public static IEnumerable<(string name, int quantity)> sale(ItemRecord good) =>
        from items in good.dropRoot()[SELL][0]["items"] from item in items.members select (item.Key, item.Value.getInt("min_quantity"));

    /// <summary>Friends pay more, whoever has a rank gets more, and a clan has its own say about coins.</summary>
    /// <param name="farm">Whose order it is.</param>
    /// <param name="name">The item that is paid; only coins and experience are.</param>
    /// <param name="quantity">How much of it.</param>
    /// <param name="loyaltyLevel">What the traders think of him.</param>
    public static int withBonuses(IFarmFacts farm, string name, int quantity, int loyaltyLevel) =>
        withClan(farm, name, withRank(farm, name, withLoyalty(name, quantity, LoyaltyRules.levels(farm), loyaltyLevel)));

    public static int withLoyalty(string name, int quantity, Json levels, int loyaltyLevel) => name is LoyaltyRules.COINS or LoyaltyRules.EXPERIENCE
        ? quantity + (int)(LoyaltyRules.advantage(levels, loyaltyLevel, name) / 100f * quantity) : quantity;

    public static int withRank(IFarmFacts farm, string name, int quantity) => name switch
    {
        LoyaltyRules.COINS => quantity + quantity * (int)farm.added(COINS_PERCENT) / 100,
        LoyaltyRules.EXPERIENCE => quantity + quantity * (int)farm.added(EXPERIENCE_PERCENT) / 100,
        _ => quantity,
    };

    public static int withClan(IFarmFacts farm, string name, int quantity) => name == LoyaltyRules.COINS ? (int)(farm.factor(COINS_FACTOR) * quantity) : quantity;

    /// <summary>The part of an order's worth that it costs to send the ship away.</summary>
    public static float declinePenalty(Json config, Json levels, int loyaltyLevel) =>
        (config.getInt("decline_penalty") + LoyaltyRules.advantage(levels, loyaltyLevel, LoyaltyRules.DECLINE_PENALTY)) / 100f;

    /// <summary>Each time that day it costs more.</summary>
    public static long prolongationCost(Json orderType, int earlier)
    {
        int cost = orderType.getInt("prolongation_cost");
        return cost + cost * earlier * orderType.getInt("inc_prolongation_cost_by_count") / 100;
    }

    /// <summary>In seconds.</summary>
    public static long prolongationTime(Json orderType) => orderType.getLong("prolongation_time") * 60;

    /// <summary>Nothing is urgent about a pier without a ship, which is of no type.</summary>
    public static bool isUrgent(Json orderType, long secondsLeft) => orderType.has("time") && secondsLeft >= orderType.getLong("time") * HALF;

    /// <summary>Where the pirates leave a chest: on the quay of its pier, beside those that stand there still.</summary>
    public static (int x, int y, int z) chestPlace(Json config, int pier, Func<int, int, bool> isChestAt)
    {
        int[] place = [.. config["pier_pirate_chest_coords"][pier].asText().Split(':').Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
        while (isChestAt(place[0], place[1]))
            place[0]++;
        return (place[0], place[1], place[2]);
    }
}
