namespace engine.core.gameobject.objects;

/// <summary>Has its place on the map and no look of its own.</summary>
public class StorageBase(int typeId) : ObjectBase(typeId)
{
    public override void load3dModel()
    {
    }
}
