/*
 * Keeps the objects in the way in the order they were added, so getFirst gives the earliest, or
 * null when nothing is in the way.
 */
namespace engine.core.world.utils;

/// <summary>What stands in an object's way.</summary>
public class ObjectCollisionInfo
{
    public List<ObjectBase> collisions { get; } = [];

    public bool isEmpty => collisions.Count == 0;
    public bool isPresent => collisions.Count > 0;
    public ObjectBase? getFirst => collisions.Count == 0 ? null : collisions[0];

    public bool contains(ObjectBase obj) => collisions.Contains(obj);

    /// <summary>
    /// An object added twice is kept twice and counts twice.
    /// </summary>
    public void add(ObjectBase obj) => collisions.Add(obj);

    /// <summary>The same objects, in any order.</summary>
    public bool compare(ObjectCollisionInfo? collInfo) =>
        collInfo != null && collInfo.collisions.Count == collisions.Count && collisions.TrueForAll(collInfo.contains);
}
