namespace larkmoor.businesslogic.shipment.models;

/// <summary>Something that a ship or a pirate's chest brings, and how much of it.</summary>
public sealed class ShipmentRewardData(ItemMeta? item, long quantity) : GameItemIconBaseDataEntity(item)
{
    public ShipmentRewardData(int typeId, long quantity) : this(ObjectManager.getMetaById(typeId), quantity)
    {
    }

    public ShipmentRewardData(string itemName, long quantity) : this(ObjectManager.getMetaByName(itemName), quantity)
    {
    }

    public long Quantity { get; set; } = quantity;
    public int ItemID => itemMeta?.id ?? 0;
    public string ItemName => itemMeta?.itemName ?? "";

    /// <summary>The first entry of an item; none when the list has none.</summary>
    public static ShipmentRewardData? getReward(ItemMeta? item, List<ShipmentRewardData>? rewards) =>
        item == null ? null : rewards?.Find(reward => reward.ItemID == item.id);

    public static ShipmentRewardData? getReward(string itemName, List<ShipmentRewardData>? rewards) => getReward(ObjectManager.getMetaByName(itemName), rewards);
    public static ShipmentRewardData? getReward(int typeId, List<ShipmentRewardData>? rewards) => getReward(ObjectManager.getMetaById(typeId), rewards);

    /// <summary>Written as an object from item name to quantity.</summary>
    public static List<ShipmentRewardData> read(Json rewards) => [.. rewards.members.Select(reward => new ShipmentRewardData(reward.Key, reward.Value.asInt()))];
}
