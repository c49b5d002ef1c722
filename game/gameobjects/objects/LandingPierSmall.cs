namespace larkmoor.gameobjects.objects;

/// <summary>Where goods are put down: a tap shows what lies here.</summary>
public class LandingPierSmall(int typeId) : CreatableBuildingPlaces(YML_ID)
{
    public const int YML_ID = 150003;

    /// <summary>Whatever was asked for, this is what it is.</summary>
    public int askedTypeId { get; } = typeId;

    public override void executeSmartActionInner(ParametersCollection? parameters) => windows.showWindow(LarkmoorWindowProvider.StorageWindow);
}
