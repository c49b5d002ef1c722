namespace larkmoor.gameobjects.objects;

/// <summary>From here one looks at the map of the world.</summary>
public class LandingPier : ObjectBase
{
    public const int YML_ID = 150001;

    /// <summary>Whatever was asked for, this is what it is.</summary>
    public LandingPier(int typeId) : base(YML_ID)
    {
    }

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (BoatBuilding.maySail(meta))
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.LocationMapWindow);
    }
}
