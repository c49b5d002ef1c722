namespace larkmoor.gameobjects.objects;

/// <summary>Here one hears what the traders think of the farm.</summary>
public class SeaTradersHouse(int typeId) : ObjectBase(typeId)
{
    public const int YML_ID = 30141;

    public override void executeSmartAction(ParametersCollection? parameters = null) =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.ShipmentLoyaltyWindow);
}
