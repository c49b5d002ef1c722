using engine.core.gameobject.core;

namespace engine.core.world;

/// <summary>The registered objects, found by id, type, name, tag and class.</summary>
public abstract class WorldObjects
{
    public virtual ObjectBase? getById(int id) => null;
    public virtual ObjectBase? getFirstByTypeID(int typeID) => null;
    public virtual List<ObjectBase> getAllByTypeID(int typeID) => [];
    public virtual ObjectBase? getFirstByItemName(string name, bool opened = false) => null;
    public virtual List<ObjectBase> getObjectsByItemName(string itemName, bool opened = false) => [];
    public virtual List<ObjectBase> getObjectsByTaskTag(string tag, bool opened = false) => [];
    public virtual List<ObjectBase> getAllByClass(Type objectClass, bool opened = false) => [];
}
