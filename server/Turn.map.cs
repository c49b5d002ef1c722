using engine.core.rules.cycle;

namespace larkmoor.server;

/// <summary>Whatever comes to stand on the map comes from here.</summary>
public sealed partial class Turn
{
    /// <summary>Of every map, and far from where sums overflow.</summary>
    const int End = 10_000;

    /// <summary>Something new stands where the player is. Refused where it may not stand; <see cref="FindRoom(ItemRecord, int, int, int, int)"/> knows where it may.</summary>
    public MapObject Put(ItemRecord item, int x, int y, int rotation = 0) => Put(item, new Spot(x, y, Rotation: rotation));

    public MapObject Put(ItemRecord item, Spot spot) =>
        spot.IsSound && CanPlace(item, spot.X, spot.Y, spot.Rotation) ? Lay(item, Farm.Location, spot) : throw new Refused($"{item.itemName} can't stand there.");

    /// <summary>The player takes it elsewhere.</summary>
    public void Move(MapObject it, Spot spot)
    {
        if (!spot.IsSound || !CanPlace(it, spot.X, spot.Y, spot.Rotation)) throw new Refused($"{it.Item.itemName} can't stand there.");
        Set(Farm.Map.Touch(it), spot);
    }

    /// <summary>Something new stands where the content wants it, whatever is there already.</summary>
    /// <param name="state">In which it begins, if not as its record says.</param>
    public MapObject Lay(ItemRecord item, int location, Spot spot, int? state = null)
    {
        var it = Make(item, location, state);
        Set(it, spot);
        Farm.Map.Add(it);
        return it;
    }

    static void Set(MapObject it, Spot spot) => (it.X, it.Y, it.Z, it.Rotation, it.Scale) = spot;

    /// <summary>Something that was there before the player, as <see cref="StartingFarm"/> describes it.</summary>
    /// <param name="isHidden">The fog lies over it.</param>
    public void Lay(Json start, int location, bool isHidden = false)
    {
        var it = Make(Item(start.getText("item")), location);
        (it.X, it.Y, it.Z, it.Rotation) = (start.getInt("x"), start.getInt("y"), start.getFloat("z"), start.getInt("rotation"));
        if (start.has("state"))
        {
            var crop = start.has("plant") ? Item(start.getText("plant")) : null;
            (it.State, it.Extra) = (start.getInt("state"), crop?.id ?? start.getInt("extra"));
            long time = crop == null ? it.Item.stageTime(it.State) : it.State == BedCycle.GROW ? crop.stageTime(0) : 0;
            it.Deadline = time > 0 ? Now + time : null;
        }
        if (isHidden) (it.Fog, it.Deadline) = (FogState.Hidden, null);
        Farm.Map.Add(it);
    }

    MapObject Make(ItemRecord item, int location, int? state = null)
    {
        var it = new MapObject { Id = Farm.NextObjectId(), Item = item, Location = location, State = state ?? item.defaultCreateState };
        it.Deadline = it.FirstStage is > 0 and var time ? Now + time : null;
        book.Make(this, it);
        return it;
    }

    /// <summary>The free place that is nearest to a tile; none within reach, or when the thing doesn't belong here.</summary>
    public (int x, int y)? FindRoom(ItemRecord item, int x, int y, int reach, int rotation = 0) => FindRoom(
        item,
        from dx in Enumerable.Range(-reach, 2 * reach + 1)
        from dy in Enumerable.Range(-reach, 2 * reach + 1)
        orderby dx * dx + dy * dy
        select (x + dx, y + dy),
        rotation);

    /// <summary>The first of these places that is free.</summary>
    public (int x, int y)? FindRoom(ItemRecord item, IEnumerable<(int x, int y)> places, int rotation = 0)
    {
        if (!BelongsHere(item)) return null;
        var ground = new Ground(this, book);
        foreach (var place in places)
            if (CanPlace(ground, new(0, item, MapObject.AreaOf(item, 0, place.x, place.y, rotation)))) return place;
        return null;
    }

    /// <summary>A new one may stand there.</summary>
    public bool CanPlace(ItemRecord item, int x, int y, int rotation = 0) =>
        BelongsHere(item) && CanPlace(0, item, MapObject.AreaOf(item, 0, x, y, rotation));

    bool BelongsHere(ItemRecord item) => isMakingMaps || Placement.belongsTo(item, Farm.Location);

    /// <summary>One that is there already may stand there, beside and upon the others.</summary>
    public bool CanPlace(MapObject it, int x, int y, int rotation) => CanPlace(it.Id, it.Item, it.AreaAt(x, y, rotation));

    bool CanPlace(int id, ItemRecord item, Footprint area) => CanPlace(new Ground(this, book, area), new(id, item, area));

    static bool CanPlace(Ground ground, Placement.Placed coming) =>
        coming.area.x is >= -End and <= End && coming.area.y is >= -End and <= End && Placement.canPlace(ground, coming);
}
