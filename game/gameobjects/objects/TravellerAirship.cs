namespace larkmoor.gameobjects.objects;

/// <summary>It comes and goes over all that stands on the farm.</summary>
public class TravellerAirship : MobileObjectBase
{
    public const int AIRSHIP_META_ID = 30660;
    public const string ANIMATION_MOVE = "move";

    public TravellerAirship(int typeId) : base(typeId) => simplePathFinding = true;

    public override string model3dPath => $"objects/{model3dName}/";

    public override void executeSmartAction(ParametersCollection? parameters = null) => LarkmoorGameManager.instance.travellerManager?.tryOpenTravellerWindow();
}
