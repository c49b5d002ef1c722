namespace larkmoor.gameobjects.objects;

/// <summary>The lighthouse is a workshop, too.</summary>
public class LighthouseFactory : FactoryBase
{
    public const int YML_ID = 30067;

    /// <summary>There is only one, whatever number is asked for.</summary>
    public LighthouseFactory(int _ = YML_ID) : base(YML_ID)
    {
    }
}
