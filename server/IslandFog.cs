namespace larkmoor.server;

/// <summary>The fog over the island where a player is, as the game shows it to him: what he can reach, and where he can build.</summary>
public sealed class IslandFog : IFogMap
{
    readonly IslandLand land;
    readonly LockedLand[] locked;

    /// <summary>All that fog can reach, with one tile around it.</summary>
    readonly Footprint area;
    readonly Tile[] tiles;

    IslandFog(IslandLand land, LockedLand[] locked)
    {
        (this.land, this.locked) = (land, locked);
        var inside = land.fogPaths[^1].area;
        area = new(inside.x - 1, inside.y - 1, inside.width + 2, inside.height + 2);
        tiles = new Tile[area.width * area.height];
        for (int i = 0; i < tiles.Length; i++)
        {
            int x = area.x + i / area.height, y = area.y + i % area.height;
            tiles[i] = new(x, y, land.isOpen(x, y));
        }
    }

    /// <summary>Lets the fog clear as far as it can. Null where there is none.</summary>
    public static IslandFog? Over(Turn turn)
    {
        if (IslandLand.of(turn.Farm.Location, turn.Content.Settings) is not { } land) return null;
        var parts = LockedParts(turn).ToArray();
        var fog = new IslandFog(land, [.. parts.Where(part => !part.isOpen).Select(part => part.land)]);
        foreach (var it in turn.Farm.Map.On(turn.Farm.Location))
        {
            // The game covers what it hears of as fog, and what grows low lets it pass, wherever that comes from.
            var (width, height) = Footprint.turned(Math.Max(it.Item.width, 1), Math.Max(it.Item.height, 1), it.Rotation);
            var area = new Footprint(it.X, it.Y, width, height);
            for (int x = area.x; x < area.x + area.width; x++)
                for (int y = area.y; y < area.y + area.height; y++) fog.At(x, y)?.Add(it, area);
        }
        var flood = new FogFlood(fog);
        flood.reset(land.fogPaths);
        flood.add(land.fogStart.x, land.fogStart.y);
        foreach (var part in parts)
            if (part is { isOpen: true, land.fogStart: var (x, y) }) flood.add(x, y);
        flood.run();
        return fog;
    }

    static IEnumerable<(LockedLand land, bool isOpen)> LockedParts(Turn turn) => !LockedLand.isEnabled(turn.Content.Settings, turn.Farm.Location) ? [] :
        from quest in turn.Content.Quests.Values
        where quest.isCluster && quest.isAvailableForCurrentLocation($"{turn.Farm.Location}")
        select (new LockedLand(quest.clusterData), turn.isMakingMaps || turn.isQuestCompleted(quest.id));

    public bool IsOpen(int x, int y) => At(x, y) is not { fogLayer: not (IFogTile.NO_FOG or IFogTile.ACTIVE_FOG) };

    /// <summary>One may build here, too.</summary>
    public bool IsGround(int x, int y) => land.isOpen(x, y) && IsOpen(x, y) && !isLocked(x, y) && (x, y) != land.fogStart;

    Tile? At(int x, int y) =>
        area.contains(x, y) && (uint)x < (uint)land.size && (uint)y < (uint)land.size ? tiles[(x - area.x) * area.height + y - area.y] : null;

    IFogTile? IFogMap.fogTileAt(int x, int y) => At(x, y);
    public bool isLocked(int x, int y) => Array.Exists(locked, part => part.contains(x, y));
    void IFogMap.clear(IFogTile tile) { }

    sealed class Tile(int x, int y, bool passable) : IFogTile
    {
        List<Footprint>? items;

        public int x { get; } = x;
        public int y { get; } = y;
        public bool passable { get; } = passable;
        public int fogLayer { get; set; } = IFogTile.ACTIVE_FOG;
        public bool visited { get; set; }
        public bool passableForFog { get; private set; }
        public bool hasFogItem => items != null;
        public IEnumerable<Footprint> fogItems => items ?? [];

        public void Add(MapObject it, Footprint area)
        {
            passableForFog |= it.Item.passableForFog;
            if (it.Fog != FogState.None) (items ??= []).Add(area);
        }
    }
}
