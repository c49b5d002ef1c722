/*
 * Holds the drawing order of the 3D world and gives static access to its branches. initLayers
 * builds the tree and stores it in a holder obtained from GameRoot; the properties read it from
 * there on each access.
 */
namespace engine.core.world;

/// <summary>The world of models: the numbers that order its drawing, and its branches.</summary>
public static class World3DLayers
{
    public const int SCENE = 0;
    public const int DIRT = 20;
    public const int BED = 30;
    public const int SHADOW = 40;
    public const int FOGS = 60;
    public const int GAME_OBJECT = 100;
    public const int GAME_OBJECT_GRASS = 101;
    public const int AVATAR = 500;
    public const int WATER = 700;
    public const int WATER_WAVES = 770;
    public const int ALPHA = 1000;
    public const int SELECTION = 1100;
    public const int VISUAL_EFFECT = 1120;
    public const int DROP = 1200;

    /// <summary>Multiples of it stay what they are, whatever a view adds.</summary>
    public const int FIXED_FLAG = 7;

    private sealed class Holder
    {
        public WorldBranches? branches;
    }

    /// <summary>
    /// Before initLayers this is null despite its type, and every property that reads a branch
    /// through it throws; tmpInactive3DRoot alone checks for that.
    /// </summary>
    internal static WorldBranches branches => GameRoot.single<Holder>().branches!;

    public static IZephObject root => branches.root;
    public static IZephObject world => branches.world;
    public static IZephObject field => branches.field;
    public static IZephObject drop => branches.drop;
    public static IZephObject visualEffects => branches.visualEffects;
    public static IZephObject background => branches.background;
    public static IZephObject terrainLayer => branches.terrainLayer;
    public static IZephObject shadowsLayer => branches.shadowsLayer;
    public static IZephObject bedLayer => branches.bedLayer;
    public static IZephObject fogLayer => branches.fogLayer;
    public static IZephObject grassLayer => branches.grassLayer;
    public static IZephObject staticLayer => branches.staticLayer;
    public static IZephObject staticDecorLayer => branches.staticDecorLayer;

    /// <summary>Where views wait that stand nowhere. None before the branches exist.</summary>
    public static IZephObject? tmpInactive3DRoot => GameRoot.single<Holder>().branches?.tmpInactiveRoot;

    /// <summary>
    /// Zero is a multiple of 7 as well, so it is ruled out by hand; otherwise SCENE would count as
    /// fixed.
    /// </summary>
    public static bool fixedLayer(int layer) => layer != 0 && layer % FIXED_FLAG == 0;

    /// <summary>
    /// Each call makes a whole new tree, so branches fetched before it still belong to the former
    /// one.
    /// </summary>
    public static void initLayers() =>
        GameRoot.single<Holder>().branches = new WorldBranches(GameContext.gameObjectProvider.create3DEmpty, nameof(tmpInactive3DRoot));
}
