using engine.core.rules.craft;
using engine.core.rules.orders;

namespace engine.core.rules;

/// <summary>Levels beside the player's own: he rises through them with points, and each makes something a little larger for good.</summary>
public static class VipRules
{
    /// <summary>From the last level on each further one takes this much.</summary>
    private const long BEYOND_STEP = 300_000;

    /// <summary>What each bonus adds to.</summary>
    private static readonly (string figure, string mastery)[] BONUSES =
    [
        (EnergyRules.LIMIT, "vip_additional_energy"), (GiftRules.MAIL, "vip_additional_post_limit"), (NeighbourRules.LIMIT, "vip_additional_neighbours_limit"),
        (ShipmentRules.FREE_PROLONGATIONS, "shipment_prolongates"), (ShipmentRules.COINS_PERCENT, "shipment_coins"), (ShipmentRules.EXPERIENCE_PERCENT, "shipment_exp"),
        (WorkshopRules.EXCHANGES, "exchanges"),
    ];

    /// <param name="bonus">Of a farm's level, by the name of the bonus.</param>
    public static void fill<T>(Figures<T> figures, Func<T, string, long> bonus)
    {
        foreach (var (figure, mastery) in BONUSES)
            figures.add(figure, farm => bonus(farm, mastery));
    }

    /// <summary>Where a part of one is nothing. Elsewhere it takes the place of what lower levels gave.</summary>
    private static readonly string[] WHOLE = ["shipment_prolongates", "shipment_coins", "shipment_exp", "exchanges"];

    /// <summary>Of the highest level reached that sets it; otherwise 0.</summary>
    /// <param name="settings">The section "vip_settings".</param>
    /// <param name="level">The player's.</param>
    /// <param name="mastery">The name of the bonus.</param>
    public static int bonus(Json settings, long level, string mastery)
    {
        var levels = settings["vip_levels"];
        for (int i = (int)Math.Min(level, levels.count - 1); i >= 0; i--)
        {
            float value = levels[i]["mastery"].getFloat(mastery);
            if (WHOLE.Contains(mastery) ? value >= 1 : value > 0)
                return (int)value;
        }
        return 0;
    }

    /// <summary>The points with which a level begins.</summary>
    public static long threshold(Json settings, long level)
    {
        var levels = settings["vip_levels"];
        long last = levels.count - 1;
        return levels.Take((int)Math.Min(level, last) + 1).Sum(entry => (long)entry.getInt("need_exp")) + (Math.Max(level - last, 0) * BEYOND_STEP);
    }

    /// <summary>He has the points for the next level, and there is one.</summary>
    public static bool canLevelUp(Json settings, long level, long points) =>
        level >= 0 && level < settings["vip_levels"].count - 1 && points >= 1 && points >= threshold(settings, level + 1);
}
