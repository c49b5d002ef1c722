using engine.core.gameobject.support;

namespace engine.core.world;

/// <summary>One cell of the map: its ground, and what stands on it.</summary>
public class WorldMapTile(int x, int y) : IFogTile
{
    public const int FOG = IFogTile.FOG;
    public const int NO_FOG = IFogTile.NO_FOG;
    public const int ACTIVE_FOG = IFogTile.ACTIVE_FOG;
    public const int WAIT_ACTIVE_FOG = IFogTile.WAIT_ACTIVE_FOG;

    // Most of the thousands of tiles stay empty.
    private List<ObjectBase>? _objects;
    private List<PseudoFogItem>? _fogItems;

    public int x { get; } = x;
    public int y { get; } = y;
    public bool passable { get; set; }
    public bool waterPassable { get; set; }

    /// <summary>One may walk here, over a bridge, and build nothing.</summary>
    public bool isWay { get; set; }
    public float mapElevation { get; set; }

    public bool visited { get; set; }
    public int fogLayer { get; set; } = ACTIVE_FOG;

    /// <summary>In the order in which they were placed.</summary>
    public IReadOnlyList<ObjectBase> objects => _objects ?? (IReadOnlyList<ObjectBase>)[];
    public IReadOnlyList<PseudoFogItem> fogItems => _fogItems ?? (IReadOnlyList<PseudoFogItem>)[];

    /// <summary>What blocks the tile.</summary>
    public ObjectBase? lastNonPassable { get; private set; }
    public float objectElevation { get; private set; }

    public bool hasObjects => _objects is { Count: > 0 };
    public bool hasFogItem => _fogItems is { Count: > 0 };
    public bool hasFogObject => hasObjects && _objects!.Exists(obj => obj.meta.isFog);

    IEnumerable<Footprint> IFogTile.fogItems => fogItems.Select(item => item.footprint);

    public bool passableForFog =>
        (hasObjects && _objects!.Exists(obj => obj.meta.passableForFog)) || (hasFogItem && _fogItems!.Exists(item => item.meta.passableForFog));

    public bool isActiveTileFog => fogLayer is NO_FOG or ACTIVE_FOG;
    public ObjectBase? firstObject => lastNonPassable ?? (hasObjects ? _objects![0] : null);

    // ---- who may be here ----

    public bool isFreeForWalk => (passable || waterPassable || isWay) && lastNonPassable == null && isActiveTileFog;

    /// <summary>Nothing is here that never shares its place.</summary>
    public bool mayTakeMore => !hasObjects || _objects!.TrueForAll(static obj => obj.meta.connectingWith.count > 0);

    /// <summary>Its place in the list of those; -1 while it isn't there.</summary>
    public int openIndex { get; set; } = -1;

    public bool isFreeForAnimalsWalk => passable && (!hasObjects || _objects!.TrueForAll(obj => obj.meta.isGrass));

    public bool canObjectWalk(ObjectBase? obj) => passable && isActiveTileFog && (lastNonPassable == null || lastNonPassable == obj);

    public bool hasActiveObject(ObjectBase obj) => hasObjects && _objects!.Contains(obj) && obj.active;

    /// <summary>Whether the object may be built on this tile, as far as the tile itself can tell.</summary>
    /// <param name="area">Where it is to stand, if not where it is.</param>
    public bool isFreeToBuild(ObjectBase? obj = null, Footprint? area = null)
    {
        bool open = obj?.meta.waterPassable == true ? waterPassable : passable && isActiveTileFog;
        return open && (!hasObjects || (_objects!.Count == 1 && _objects[0] == obj) || isTileConnectingWithObject(obj, area) || isObjectInTileIsShifted());
    }

    private bool isTileConnectingWithObject(ObjectBase? obj, Footprint? area)
    {
        if (obj == null)
            return false;
        var coming = new Placement.Placed(obj.objectDBID, obj.meta, area ?? obj.footprint);
        return _objects!.TrueForAll(standing => standing == obj || Placement.mayShare(placed(standing), coming));
    }

    private static Placement.Placed placed(ObjectBase obj) =>
        new(obj.objectDBID, obj.meta, obj.footprint);

    // An object that is being moved stands on its old tiles until it is put down.
    private bool isObjectInTileIsShifted() =>
        firstObject is not { } first || !first.footprint.contains(x, y);

    // ---- coming and going ----

    public bool addObject(ObjectBase obj)
    {
        _objects ??= new(1);
        if (_objects.Contains(obj))
            return true;
        _objects.Add(obj);
        if (!obj.passable)
            lastNonPassable = obj;
        objectElevation = Math.Max(objectElevation, obj.meta.elevation);
        return true;
    }

    public void removeObject(ObjectBase obj)
    {
        if (_objects?.Remove(obj) != true)
            return;
        if (lastNonPassable == obj)
            lastNonPassable = _objects.FindLast(other => !other.passable);
        objectElevation = 0;
        foreach (var other in _objects)
            objectElevation = Math.Max(objectElevation, other.meta.elevation);
    }

    public void addFogItem(PseudoFogItem item)
    {
        _fogItems ??= new(1);
        if (_fogItems.Contains(item))
            return;
        _fogItems.Add(item);
        setFogLayer();
    }

    /// <returns>Whether it was here.</returns>
    public bool removeFogItem(PseudoFogItem item) => _fogItems?.Remove(item) == true;

    public void setFogLayer() => fogLayer = FOG;
}
