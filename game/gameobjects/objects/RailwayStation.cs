namespace larkmoor.gameobjects.objects;

/// <summary>Where the railway stops.</summary>
public class RailwayStation() : ObjectBase(YML_ID)
{
    /// <summary>There is only one, whatever number is asked for.</summary>
    public RailwayStation(int _) : this()
    {
    }

    public const int YML_ID = 30102;
}
