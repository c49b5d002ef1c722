namespace larkmoor.businesslogic.shipment.models;

/// <summary>A good of an order, as the window lists it.</summary>
public sealed class ShipmentOrderData(ShipmentOrderPartItem part) : GameItemIconBaseDataEntity(part.itemMeta)
{
    public ShipmentOrderPartItem OrderItem { get; } = part;
}
