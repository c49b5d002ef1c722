/*
 * Builds the scene tree shared by flat and deep worlds; the caller's makeEmpty decides which kind
 * of node it consists of. Below root lies world, which holds field, drop, visualEffects and
 * background, and the ground layers lie below field. The properties have no setters, so the tree's
 * references stay the same once it is built.
 */
namespace engine.core.world;

/// <summary>The branches into which all views of the map go, from the ground up.</summary>
public sealed class WorldBranches
{
    public WorldBranches(Func<string, IZephObject> makeEmpty, string inactiveName)
    {
        root = makeEmpty("WorldRoot");
        // Made without a parent, so what is done to root or world does not reach the views waiting
        // here.
        tmpInactiveRoot = makeEmpty(inactiveName);
        // Parents have to be made before their children: below reads the parent at once, and field
        // would still be null if a layer came earlier.
        world = below(root, "world");
        field = below(world, "field");
        drop = below(world, "drop");
        visualEffects = below(world, "visualEffect");
        background = below(world, "background");
        terrainLayer = below(field, "terrainLayer");
        shadowsLayer = below(field, "shadowsLayer");
        bedLayer = below(field, "bedLayer");
        fogLayer = below(field, "fogLayer");
        grassLayer = below(field, "grassLayer");
        staticLayer = below(field, "staticLayer");
        staticDecorLayer = below(field, "staticDecorLayer");

        IZephObject below(IZephObject parent, string name)
        {
            var branch = makeEmpty(name);
            parent.addChild(branch);
            return branch;
        }
    }

    public IZephObject root { get; }

    /// <summary>Detached views wait below it; to them it is no parent.</summary>
    public IZephObject tmpInactiveRoot { get; }
    public IZephObject world { get; }
    public IZephObject field { get; }
    public IZephObject drop { get; }
    public IZephObject visualEffects { get; }
    public IZephObject background { get; }
    public IZephObject terrainLayer { get; }
    public IZephObject shadowsLayer { get; }
    public IZephObject bedLayer { get; }
    public IZephObject fogLayer { get; }
    public IZephObject grassLayer { get; }
    public IZephObject staticLayer { get; }
    public IZephObject staticDecorLayer { get; }
}
