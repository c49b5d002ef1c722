namespace larkmoor.gameobjects.objects;

/// <summary>The lighthouse is a workshop, too. There is only one, whatever number is asked for.</summary>
public class LighthouseFactory(int typeId = LighthouseFactory.YML_ID) : FactoryBase(typeId == YML_ID ? typeId : YML_ID)
{
    public const int YML_ID = 30067;
}
