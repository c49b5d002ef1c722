namespace engine.core.gameobject.core;

/// <summary>A map object that others belong to, as pets belong to their house.</summary>
public interface IDependecyObject
{
    /// <summary>Whether there is room for one more of this kind.</summary>
    bool getStatus(ItemMeta meta);
    void onDependencyCreate(ObjectBase dependent);
}
