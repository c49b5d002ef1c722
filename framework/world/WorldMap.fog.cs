using engine.core.gameobject.support;
using engine.core.managers.clustermanager;

namespace engine.core.world;

// The fog over ground that isn't open yet.
public partial class WorldMap : IFogMap
{
    private FogFlood? _flood;

    private FogFlood flood => _flood ??= new FogFlood(this);

    IFogTile? IFogMap.fogTileAt(int x, int y) => getTileSafe(x, y);

    bool IFogMap.isLocked(int x, int y) => ClusterManager.instance.isClustersContainsPoint(x, y);

    void IFogMap.clear(IFogTile tile) => removeFogFromThisTile((WorldMapTile)tile);

    /// <summary>Lets the fog clear as far as it can by now.</summary>
    public void updateWorldFog()
    {
        if (location == null || tiles == null)
            return;
        coverAnew();
        flood.run();
    }

    /// <summary>The fog begins to clear here, too, with the next update.</summary>
    public void addFogSpawnPoint(Point? startSpawnPoint, int layer = WorldMapTile.NO_FOG)
    {
        if (startSpawnPoint is not { } start || tiles == null)
            return;
        coverAnew(); // or the fog would come back over it
        flood.add(start.x, start.y, layer);
    }

    private void coverAnew()
    {
        if (!enableFogSpawnGrid || location is not { } here)
            return;
        enableFogSpawnGrid = false;
        forgetSpawnGrid();
        flood.reset([.. here.fogPathRegions.Select(region => (new Footprint(region.x, region.y, region.width, region.height), region.passable))]);
        if (here.spawnFogPoint is not { } start)
            return;
        flood.add(start.x, start.y);
        initSpawnPoint = recordsSpread ? new WorldMapTile(start.x, start.y) : null;
    }

    // ---- how it spread, for developers ----

    private static bool recordsSpread => GameContext.gameManager?.cheatManager?.enableFogSpawnGrid == true;

    /// <summary>The tiles from which it went on.</summary>
    public List<WorldMapTile> spawnGrid { get; } = [];

    /// <summary>Where it began.</summary>
    public WorldMapTile? initSpawnPoint { get; private set; }

    public void forgetSpawnGrid()
    {
        spawnGrid.Clear();
        initSpawnPoint = null;
    }

    void IFogMap.spread(IFogTile tile)
    {
        if (recordsSpread)
            spawnGrid.Add((WorldMapTile)tile);
    }

    // ---- things in it ----

    private void removeFogFromThisTile(WorldMapTile tile)
    {
        if (!tile.hasFogObject)
            return;
        foreach (var cloud in tile.objects.Where(obj => obj.meta.isFog).ToArray())
            _world.removeObject(cloud, false, false);
    }

    /// <summary>What came out of the fog has left its place: the fog takes it, and clears from there with the next update.</summary>
    public void giveBackToFog(PseudoFogItem item)
    {
        foreach (var tile in tilesUnder(item.x, item.y, item.fieldWidth, item.fieldHeight))
        {
            if (tile.removeFogItem(item))
                (tile.visited, tile.fogLayer) = (false, WorldMapTile.FOG);
        }
        addFogSpawnPoint(new Point(item.x, item.y));
    }
}
