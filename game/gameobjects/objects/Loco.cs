namespace larkmoor.gameobjects.objects;

/// <summary>The engine of the railway.</summary>
public class Loco() : BuildingBase(YML_ID)
{
    /// <summary>There is only one, whatever number is asked for.</summary>
    public Loco(int _) : this()
    {
    }

    public const int YML_ID = 30092;
}
