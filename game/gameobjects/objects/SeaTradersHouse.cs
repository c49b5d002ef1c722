namespace larkmoor.gameobjects.objects;

/// <summary>Here one hears what the traders think of the farm.</summary>
public class SeaTradersHouse : ObjectBase
{
    public const int YML_ID = 30141;

    /// <summary>There is only one, whatever number is asked for.</summary>
    public SeaTradersHouse(int _) : base(YML_ID)
    {
    }

    public override void executeSmartAction(ParametersCollection? parameters = null) =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.ShipmentLoyaltyWindow);
}
