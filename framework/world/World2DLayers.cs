namespace engine.core.world;

/// <summary>The branches of a flat world. Its drawing is ordered by the numbers of <see cref="World3DLayers"/>, but for the effects.</summary>
public static class World2DLayers
{
    public const int VISUAL_EFFECT = 1050;

    private sealed class Holder
    {
        public WorldBranches? branches;
    }

    internal static WorldBranches branches => GameRoot.single<Holder>().branches!;

    public static IZephObject root => branches.root;
    public static IZephObject world => branches.world;
    public static IZephObject field => branches.field;

    /// <summary>Where views wait that stand nowhere. None before the branches exist.</summary>
    public static IZephObject? tmpInactive2DRoot => GameRoot.single<Holder>().branches?.tmpInactiveRoot;

    public static void initLayers() =>
        GameRoot.single<Holder>().branches = new WorldBranches(GameContext.gameObjectProvider.create2DEmpty, nameof(tmpInactive2DRoot));
}
