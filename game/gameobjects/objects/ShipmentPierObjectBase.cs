using larkmoor.businesslogic.shipment.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>Where merchant ships lie. A tap shows what the one that is there wants.</summary>
public class ShipmentPierObjectBase(int typeId) : ObjectBase(typeId)
{
    public override void executeSmartAction(ParametersCollection? parameters = null) => ShipmentManager.instance.openPierWindow(typeId);
}
