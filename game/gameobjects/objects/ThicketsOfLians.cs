namespace larkmoor.gameobjects.objects;

/// <summary>Lianas that have grown over a way.</summary>
public class ThicketsOfLians() : BuildingBase(YML_ID)
{
    /// <summary>There is only one, whatever number is asked for.</summary>
    public ThicketsOfLians(int _) : this()
    {
    }

    public const int YML_ID = 30149;
}
