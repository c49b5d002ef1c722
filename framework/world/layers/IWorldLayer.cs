namespace engine.core.world.layers;

/// <summary>Map objects whose looks are drawn as one.</summary>
public interface IWorldLayer
{
    /// <summary>Draws anew what changed, or with <paramref name="force"/> whatever is there.</summary>
    void updateLayer(bool force = false, ObjectBase? forObject = null);

    /// <param name="obj">Taken only by the layers that it shows something in.</param>
    /// <param name="group">The block of tiles that it stands on.</param>
    void addObject(ObjectBase obj, string group);
    void removeObject(ObjectBase obj, string group);
    void removeAll();
}
