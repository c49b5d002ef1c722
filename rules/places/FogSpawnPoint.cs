namespace engine.core.rules;

/// <summary>A tile that the clearing fog has reached, and from which it goes on.</summary>
public sealed class FogSpawnPoint
{
    private static readonly (int x, int y)[] sides = [(0, -1), (0, 1), (-1, 0), (1, 0)];

    private readonly IFogMap _map;

    /// <summary>The next of the four sides: top, bottom, left, right.</summary>
    private int _side;

    /// <summary>The side from which the fog came.</summary>
    private readonly int _origin;

    public FogSpawnPoint(IFogMap map, int x, int y, int layer, int origin = -1)
    {
        (_map, tile, _origin) = (map, map.fogTileAt(x, y), origin);
        if (tile == null)
        {
            _side = sides.Length;
            return;
        }
        tile.visited = true;
        if (!tile.hasFogItem || tile.passableForFog)
        {
            tile.fogLayer = IFogTile.NO_FOG;
        }
        else
        {
            this.layer = tile.fogLayer = layer + 1;
            foreach (var item in tile.fogItems.ToArray())
                showItem(item);
        }
        clear(tile);
    }

    /// <summary>None outside the map.</summary>
    public IFogTile? tile { get; }

    /// <summary>0 on open ground.</summary>
    public int layer { get; }

    /// <summary>The fog goes no further over what stands in its way.</summary>
    public bool couldMakeSpawn => tile != null && tile.fogLayer != IFogTile.ACTIVE_FOG && _side < sides.Length;

    /// <returns>The next tile that the fog leaves, if there is one.</returns>
    public FogSpawnPoint? makeSpawns()
    {
        while (_side < sides.Length)
        {
            int side = _side++;
            var (x, y) = (tile!.x + sides[side].x, tile.y + sides[side].y);
            if (side != _origin && couldVisitTile(_map.fogTileAt(x, y)))
                return new FogSpawnPoint(_map, x, y, layer, side ^ 1);
        }
        return null;
    }

    private bool couldVisitTile(IFogTile? tile) => tile is { visited: false } && !_map.isLocked(tile.x, tile.y);

    /// <summary>What stands at the edge comes out of the fog, and what touches it begins to show.</summary>
    private void showItem(Footprint item)
    {
        if (_map.fogTileAt(item.x, item.y) is { } corner)
        {
            corner.fogLayer = layer;
            clear(corner);
        }
        for (int x = item.x - 1; x <= item.x + item.width; x++)
        {
            for (int y = item.y - 1; y <= item.y + item.height; y++)
            {
                if (_map.fogTileAt(x, y) is not { passable: true } near)
                    continue;
                if (item.contains(x, y))
                {
                    near.fogLayer = layer;
                    clear(near);
                }
                else if (near is { hasFogItem: true, fogLayer: IFogTile.FOG } && tile!.fogLayer == IFogTile.ACTIVE_FOG)
                {
                    _ = new FogSpawnPoint(_map, x, y, layer);
                    near.visited = false;
                }
            }
        }
    }

    private void clear(IFogTile tile)
    {
        if (tile.fogLayer >= IFogTile.NO_FOG)
            _map.clear(tile);
    }
}
