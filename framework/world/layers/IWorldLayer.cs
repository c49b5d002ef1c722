using engine.core.gameobject.core;

namespace engine.core.world.layers;

/// <summary>Map objects whose looks are drawn as one.</summary>
public interface IWorldLayer
{
    void addObject(ObjectBase obj, string group);
    void removeObject(ObjectBase obj, string group);
    void removeAll();
    void updateLayer(bool force, ObjectBase? forObject);
}
