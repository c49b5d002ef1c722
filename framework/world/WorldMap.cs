/*
 * Holds the grid of the current location and answers what may walk, stand or be built on its
 * tiles. init creates the tiles, lays the location's regions over them and makes the pathfinder;
 * clear drops the tiles so that the next init can build anew. placeObject and removeObject change
 * the tiles under an object's footprint and pass the result on to openTiles and the pathfinder,
 * which keep their own view of the map. Code that changes a tile directly has to tell them itself.
 * Lookups go through getTileSafe, so places outside the map need no check by the caller.
 */
using engine.core.gameobject.support;
using engine.core.managers.clustermanager;
using engine.core.managers.location;

namespace engine.core.world;

/// <summary>The tiles of the current location, and where something may stand on them.</summary>
public partial class WorldMap(World world)
{
    private readonly World _world = world;
    private int _sizeX;
    private int _sizeY;

    /// <summary>By y + x × height. None between two locations.</summary>
    public WorldMapTile[]? tiles { get; private set; }
    public Pathfinder? pathfinder { get; private set; }
    public OpenTiles openTiles { get; private set; } = new();

    /// <summary>Fog starts anew with the next update.</summary>
    public bool enableFogSpawnGrid { get; set; } = true;

    /// <summary>
    /// Null while any link of the chain is missing; init then applies no regions, and
    /// canPlaceObject refuses every place.
    /// </summary>
    private static Location? location => GameContext.gameManager?.locationManager?.currentLocation;

    /// <summary>Makes the tiles of the current location. A map that has some keeps them, with all that stands on them.</summary>
    public virtual void init(int sizeX, int sizeY)
    {
        if (tiles != null)
            return;
        (_sizeX, _sizeY) = (sizeX, sizeY);
        tiles = new WorldMapTile[sizeX * sizeY];
        openTiles = new OpenTiles();
        // The index runs along y within each x, which matches y + x × height as used for the
        // lookups. Swapping the loops would put tiles under wrong coordinates.
        for (int x = 0, index = 0; x < sizeX; x++)
        {
            for (int y = 0; y < sizeY; y++, index++)
            {
                tiles[index] = new WorldMapTile(x, y);
                openTiles.update(tiles[index]);
            }
        }
        // Where regions overlap, the later one in the list wins.
        foreach (var region in location?.regions ?? [])
        {
            foreach (var tile in tilesOf(region))
                (tile.passable, tile.waterPassable, tile.mapElevation) = (region.passable, region.waterPassable, region.mapElevation);
        }
        pathfinder = new Pathfinder(_world);
    }

    public virtual void clear()
    {
        // init does nothing while tiles exist, so a change of location needs this first.
        tiles = null;
        _flood = null;
        forgetSpawnGrid();
        enableFogSpawnGrid = true;
    }

    /// <summary>
    /// Takes region.passable as it stands. A WorldDynamicMapRegion needs its updatePassable called
    /// before, or the old answer is applied. Water and elevation stay as init set them.
    /// </summary>
    public void updateDynamicRegion(WorldMapRegion region)
    {
        foreach (var tile in tilesOf(region))
        {
            if (tile.passable == region.passable)
                continue;
            tile.passable = region.passable;
            // Asks the tile rather than the region, since an object can still block ground that
            // has just opened.
            pathfinder?.setWalkable(tile, tile.isFreeForWalk);
        }
    }

    private IEnumerable<WorldMapTile> tilesOf(WorldMapRegion region)
    {
        if (tiles == null)
            yield break;
        // Clipped because the tiles are indexed without a check below: in a map 10 high, y = 10 at
        // x = 3 would give index 40, the first tile of the next column.
        var area = region.clippedTo(_sizeX, _sizeY);
        for (int x = area.left; x < area.right; x++)
        {
            for (int y = area.top; y < area.bottom; y++)
                yield return tiles[y + x * _sizeY];
        }
    }

    // ---- tiles ----

    /// <summary>None outside the map.</summary>
    public WorldMapTile? getTileSafe(int x, int y) =>
        tiles == null || (uint)x >= (uint)_sizeX || (uint)y >= (uint)_sizeY ? null : tiles[y + x * _sizeY];

    public WorldMapTile getTileByIndex(int index) => tiles![index];

    public virtual float getMapElevation(int x, int y) => getTileSafe(x, y)?.mapElevation ?? 0;

    public virtual float getObjectElevation(int x, int y) => getTileSafe(x, y)?.objectElevation ?? 0;

    /// <summary>Where feet stand: the ground, and a bridge or pier on it.</summary>
    public virtual float getTotalElevation(int x, int y) => getMapElevation(x, y) + getObjectElevation(x, y);

    /// <summary>
    /// Outside the map there is no tile to match, so these checks are all false. A false isPosFree
    /// can thus mean that the place doesn't exist, not that it is taken.
    /// </summary>
    public virtual bool isPassable(int x, int y) => getTileSafe(x, y) is { passable: true };
    public virtual bool isWaterPassable(int x, int y) => getTileSafe(x, y) is { waterPassable: true };
    public virtual bool isFreeForWalk(int x, int y) => getTileSafe(x, y) is { isFreeForWalk: true };
    public virtual bool isActiveTileFog(int x, int y) => getTileSafe(x, y) is { isActiveTileFog: true };
    public virtual bool isPosFree(int x, int y) => getTileSafe(x, y) is { hasObjects: false, hasFogItem: false };

    /// <summary>Every tile of the object's footprint that lies on the map.</summary>
    public void withObjectTiles(ObjectBase obj, Action<ObjectBase, WorldMapTile> action)
    {
        foreach (var tile in tilesUnder(obj))
            action(obj, tile);
    }

    public IEnumerable<WorldMapTile> tilesUnder(ObjectBase obj) => tilesUnder(obj.x, obj.y, obj.fieldWidth, obj.fieldHeight);

    private IEnumerable<WorldMapTile> tilesUnder(int left, int top, int width, int height)
    {
        for (int x = left; x < left + width; x++)
        {
            for (int y = top; y < top + height; y++)
            {
                if (getTileSafe(x, y) is { } tile)
                    yield return tile;
            }
        }
    }

    // ---- objects on them ----

    public virtual void placeObject(ObjectBase obj)
    {
        // An object on its way out isn't put back on the map. removeObject has no such condition,
        // as it must still take that object off.
        if (!obj.isInWorld || obj.inProcessRemoving)
            return;
        foreach (var tile in tilesUnder(obj))
        {
            tile.addObject(obj);
            openTiles.update(tile);
            pathfinder?.setWalkable(tile, tile.isFreeForWalk);
        }
    }

    public virtual void removeObject(ObjectBase obj)
    {
        // Has to run while the object is still in the world and has the position and size it was
        // placed with. To move it, remove it, change the coordinates and place it again; otherwise
        // its old tiles keep it.
        if (!obj.isInWorld)
            return;
        foreach (var tile in tilesUnder(obj))
        {
            // Read before the removal, which can change it. The pathfinder is told only if this
            // object was the tile's last obstacle.
            bool blocked = tile.lastNonPassable == obj;
            tile.removeObject(obj);
            openTiles.update(tile);
            if (blocked)
                pathfinder?.setWalkable(tile, tile.isFreeForWalk);
        }
    }

    public void placePseudoFogItem(PseudoFogItem item)
    {
        // Only the tiles learn of the item; openTiles and the pathfinder aren't updated. isPosFree
        // turns false here.
        foreach (var tile in tilesUnder(item.x, item.y, item.fieldWidth, item.fieldHeight))
            tile.addFogItem(item);
    }

    public void removePseudoFogItem(PseudoFogItem item)
    {
        foreach (var tile in tilesUnder(item.x, item.y, item.fieldWidth, item.fieldHeight))
            tile.removeFogItem(item);
    }

    /// <summary>Whether the object may stand at a place; without one, where it is.</summary>
    public virtual bool canPlaceObject(ObjectBase? obj, int? posX = null, int? posY = null, int width = 0, int height = 0)
    {
        if (obj == null)
            return false;
        int left = posX ?? obj.x, near = posY ?? obj.y;
        // Each size below 1 is replaced on its own, so a caller may give just one of them.
        if (width < 1)
            width = obj.fieldWidth;
        if (height < 1)
            height = obj.fieldHeight;
        var area = new Footprint(left, near, width, height);
        for (int x = left; x < left + width; x++)
        {
            for (int y = near; y < near + height; y++)
            {
                // One bad cell refuses the whole footprint, and a cell off the map counts as bad,
                // because its null isn't true. An object of 2 × 2 at (5, 5) is also refused if the
                // fog starts at (6, 6).
                if (getTileSafe(x, y)?.isFreeToBuild(obj, area) != true || ClusterManager.instance.isClustersContainsPoint(x, y))
                    return false;
                if (location is not { } here || (here.spawnFogPoint is { } fog && fog.x == x && fog.y == y))
                    return false;
            }
        }
        return true;
    }
}
