using engine.core.rules.orders;
using larkmoor.configs;

namespace larkmoor.businesslogic.shipment.controllers;

/// <summary>What the peoples of traders think of this farm.</summary>
public sealed class ShipmentLoyaltyManager
{
    private const int UNKNOWN = -1;

    private readonly Dictionary<string, int> _loyaltyData = [];

    public static ShipmentLoyaltyManager instance => GameRoot.single<ShipmentLoyaltyManager>();

    private static IFarmFacts farm => FarmFacts.instance;

    // ---- points ----

    /// <summary>Whoever isn't named keeps his points.</summary>
    public void loadState(Json points)
    {
        foreach (var (name, count) in points.members)
            _loyaltyData[name] = count.asInt();
    }

    public void giveLoyaltyPoints(string pointsName, int quantity) => _loyaltyData[pointsName] = _loyaltyData.GetValueOrDefault(pointsName) + quantity;

    /// <summary>-1 for a people that nobody knows.</summary>
    public int getLoyaltyPoints(string factionName) => ObjectManager.getMetaByName(factionName) is { } faction ? _loyaltyData.GetValueOrDefault(faction.pointsName ?? "") : UNKNOWN;

    // ---- levels ----

    public Json loyaltyLevelsConfig => LoyaltyRules.levels(farm);
    public int getMaxLoyaltyLevel() => maxLoyaltyLevel - 1;

    /// <summary>How many levels there are, the one of strangers included.</summary>
    public int maxLoyaltyLevel => loyaltyLevelsConfig.count;

    public int getLoyaltyLevel(int points) => LoyaltyRules.level(loyaltyLevelsConfig, points);

    /// <summary>-1 at the highest one.</summary>
    public int getLoyaltyNextLevelPoints(int level) => LoyaltyRules.pointsOf(loyaltyLevelsConfig, level + 1);
    public int getLoyaltyCurrentLevelStartPoints(int level) => LoyaltyRules.pointsOf(loyaltyLevelsConfig, level);

    public int levelOf(string factionName) => getLoyaltyLevel(getLoyaltyPoints(factionName));

    /// <summary>The best of all friendships.</summary>
    public int anyFactionMaxLoyaltyLevel =>
        LarkmoorDynamicConfig.instance.allFactions.Select(id => levelOf(ObjectManager.getMetaById(id.asInt()).itemName)).Append(0).Max();

    // ---- what a level does ----

    public bool isTradersHouseBuilt => farm.placed(ShipmentRules.config(farm)["traders_house_id"].asText()) > 0;

    /// <summary>Filling an order of theirs can make them like the farm more.</summary>
    public bool canGiveLoyaltyReward(string factionName) => LoyaltyRules.mayGrow(farm, levelOf(factionName));

    public float getAdditionalCoins(string factionName) => advantage(factionName, LoyaltyRules.COINS) / 100f;
    public float getAdditionalExp(string factionName) => advantage(factionName, LoyaltyRules.EXPERIENCE) / 100f;

    /// <summary>In points of a hundred.</summary>
    public float getAdditionalDeclinePenalty(string factionName) => advantage(factionName, LoyaltyRules.DECLINE_PENALTY);

    private int advantage(string factionName, string name) => LoyaltyRules.advantage(loyaltyLevelsConfig, levelOf(factionName), name);
}
