namespace larkmoor.gameobjects.objects;

/// <summary>Where goods are put down: a tap shows what lies here.</summary>
public class LandingPierSmall : CreatableBuildingPlaces
{
    public const int YML_ID = 150003;

    /// <summary>Whatever was asked for, this is what it is.</summary>
    public LandingPierSmall(int typeId) : base(YML_ID)
    {
    }

    public override void executeSmartActionInner(ParametersCollection? parameters) => windows.showWindow(LarkmoorWindowProvider.StorageWindow);
}
