namespace engine.core.rules;

/// <summary>A tile under fog, or out of it.</summary>
public interface IFogTile
{
    /// <summary>Under fog, and not reached yet.</summary>
    public const int FOG = -1;

    /// <summary>Open ground.</summary>
    public const int NO_FOG = 0;

    /// <summary>Under something at the edge of the open ground: it can be seen and cleared away.</summary>
    public const int ACTIVE_FOG = 1;

    /// <summary>Under something behind that.</summary>
    public const int WAIT_ACTIVE_FOG = 2;

    /// <summary>Ground that no fog ever leaves.</summary>
    public const int BLOCKED = int.MaxValue;

    int x { get; }
    int y { get; }
    bool passable { get; }
    int fogLayer { get; set; }

    /// <summary>Reached by the opening fog.</summary>
    bool visited { get; set; }

    /// <summary>What came out of the fog, or is still in it, with its whole area.</summary>
    IEnumerable<Footprint> fogItems { get; }
    bool hasFogItem { get; }

    /// <summary>Something low grows here, and the fog flows over it.</summary>
    bool passableForFog { get; }
}

/// <summary>A map that lies under fog.</summary>
public interface IFogMap
{
    /// <summary>None outside the map.</summary>
    IFogTile? fogTileAt(int x, int y);

    /// <summary>A quest has to open this part first.</summary>
    bool isLocked(int x, int y);

    /// <summary>The fog has left a tile.</summary>
    void clear(IFogTile tile);

    /// <summary>From this tile it tries to go on.</summary>
    void spread(IFogTile tile)
    {
    }
}

/// <summary>
/// How fog clears: from the place where the player came ashore over all open ground, up to the first things that stand in its way.
/// Where one of them is removed it goes on. Client and server work it out alike.
/// </summary>
public sealed class FogFlood(IFogMap map)
{
    private readonly Queue<FogSpawnPoint> _pending = [];

    /// <summary>Covers everything anew.</summary>
    /// <param name="paths">Where fog can clear, and the walls in between.</param>
    public void reset(IReadOnlyCollection<(Footprint area, bool passable)> paths)
    {
        _pending.Clear();
        foreach (var (area, passable) in paths)
        {
            for (int x = area.x - 1; x <= area.x + area.width; x++)
            {
                for (int y = area.y - 1; y <= area.y + area.height; y++)
                {
                    if (map.fogTileAt(x, y) is { } tile)
                        cover(tile, area.contains(x, y), passable);
                }
            }
        }

        void cover(IFogTile tile, bool isInside, bool passable)
        {
            bool isBlocked = isInside
                ? !passable || tile.fogLayer == IFogTile.BLOCKED
                : passable && !paths.Any(path => path.passable && path.area.contains(tile.x, tile.y));
            if (isBlocked)
                (tile.fogLayer, tile.visited) = (IFogTile.BLOCKED, true);
            else if (isInside)
                (tile.fogLayer, tile.visited) = (IFogTile.FOG, false);
        }
    }

    /// <summary>Fog begins to clear here with the next run.</summary>
    public void add(int x, int y, int layer = IFogTile.NO_FOG) => _pending.Enqueue(new FogSpawnPoint(map, x, y, layer));

    /// <summary>Clears as far as it can. Whoever comes first goes to all four sides before the next has its turn.</summary>
    public void run()
    {
        while (_pending.TryPeek(out var first))
        {
            if (!first.couldMakeSpawn)
            {
                _pending.Dequeue();
                continue;
            }
            if (first.makeSpawns() is { } next)
                _pending.Enqueue(next);
            map.spread(first.tile!);
        }
    }
}
