namespace larkmoor.businesslogic.shipment.models;

/// <summary>What pirates have taken from orders of one type. Each theft is a set of its own; the oldest comes back first.</summary>
public sealed class ShipmentPirateChestRewardItem(int orderType)
{
    public int OrderTypeBase { get; set; } = orderType;
    public List<List<ShipmentRewardData>> Rewards { get; set; } = [];

    public void loadState(Json sets) => Rewards.AddRange(sets.Select(ShipmentRewardData.read));

    public static ShipmentPirateChestRewardItem? getPirateChestRewardItem(int orderType, List<ShipmentPirateChestRewardItem>? chests) =>
        chests?.Find(chest => chest.OrderTypeBase == orderType);
}
