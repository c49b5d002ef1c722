using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.businesslogic.shipment.models;

/// <summary>A people of traders, and what it thinks of the farm.</summary>
public sealed class FactionItem(int typeId) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(typeId))
{
    private static ShipmentLoyaltyManager loyalty => ShipmentLoyaltyManager.instance;

    public string name => itemMeta!.itemName;
    public ItemMeta? pointsMeta => ObjectManager.getMetaByName(itemMeta!.pointsName);
    public int currentPoints => loyalty.getLoyaltyPoints(name);
    public int currentLevel => loyalty.getLoyaltyLevel(currentPoints);

    /// <summary>Where the next level begins; -1 at the highest one.</summary>
    public int needPointsToLevelUp => loyalty.getLoyaltyNextLevelPoints(currentLevel);

    public List<FactionLevelData> levelsData
    {
        get
        {
            int reached = currentLevel;
            return [.. loyalty.loyaltyLevelsConfig.Select((config, level) => new FactionLevelData(null, level, config, Math.Sign(level - reached))).Skip(1)];
        }
    }
}
