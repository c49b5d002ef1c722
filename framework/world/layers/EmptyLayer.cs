/*
 * Fulfils IWorldLayer with methods that do nothing, so a layer built on it keeps no objects and
 * merges no meshes.
 */
namespace engine.core.world.layers;

/// <summary>For objects that draw themselves.</summary>
public abstract class EmptyLayer : IWorldLayer
{
    public void addObject(ObjectBase obj, string group = "")
    {
    }

    public void removeObject(ObjectBase obj, string group = "")
    {
    }

    public void removeAll()
    {
    }

    public void updateLayer(bool force = false, ObjectBase? forObject = null)
    {
    }
}
