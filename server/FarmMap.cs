namespace larkmoor.server;

/// <summary>All that stands on a farm, on all its locations.</summary>
public sealed class FarmMap
{
    /// <summary>In the order of their ids. A list, since all of it is looked through with nearly every command, and what is new comes last.</summary>
    readonly List<MapObject> objects = [];

    /// <summary>The same by location: most look at one, and there is ten times as much on all islands together.</summary>
    readonly Dictionary<int, List<MapObject>> byLocation = [];
    readonly Dictionary<(int location, string key), int> counts = [];
    readonly Dictionary<string, int> totals = [];
    readonly HashSet<int> touched = [];

    /// <summary>More than a turn touches, but for the first one and those after a long time.</summary>
    const int Many = 100;

    /// <summary>In the order of their ids.</summary>
    public IEnumerable<MapObject> All => objects;

    /// <inheritdoc cref="All"/>
    public IEnumerable<MapObject> On(int location) => byLocation.GetValueOrDefault(location) ?? [];

    /// <summary>Something that holds back the fog has come or gone since somebody looked.</summary>
    public bool HasFogChanged { get; set; } = true;

    public MapObject? Find(int id) => PlaceOf(id, objects) is >= 0 and var place ? objects[place] : null;

    /// <summary>In the list; below 0 when there is none: ~ of the place where it would stand.</summary>
    static int PlaceOf(int id, List<MapObject> objects)
    {
        int from = 0, to = objects.Count - 1;
        while (from <= to)
        {
            int middle = (from + to) / 2;
            if (objects[middle].Id == id) return middle;
            if (objects[middle].Id < id) from = middle + 1;
            else to = middle - 1;
        }
        return ~from;
    }

    /// <summary>How many carry an id, a class, a kind of limit or a tag.</summary>
    public int Count(int location, string key) => counts.GetValueOrDefault((location, key));

    /// <summary>The same, on all other locations together.</summary>
    public int CountElsewhere(int location, string key) => totals.GetValueOrDefault(key) - Count(location, key);

    /// <summary>All keys of the other locations with their counts.</summary>
    public IEnumerable<(string key, int count)> Elsewhere(int location) =>
        totals.Keys.Select(key => (key, count: CountElsewhere(location, key))).Where(found => found.count > 0);

    public void Add(MapObject it)
    {
        int place = PlaceOf(it.Id, objects);
        if (place >= 0) throw new ArgumentException($"Something else has the number {it.Id}.");
        objects.Insert(~place, it);
        if (!byLocation.TryGetValue(it.Location, out var here)) byLocation[it.Location] = here = [];
        here.Insert(~PlaceOf(it.Id, here), it);
        if (it.Fog != FogState.Hidden) Count(it, 1);
        if (it.Fog != FogState.None) HasFogChanged = true;
        touched.Add(it.Id);
    }

    public void Remove(MapObject it)
    {
        if (PlaceOf(it.Id, objects) is not (>= 0 and var place)) return;
        objects.RemoveAt(place);
        var here = byLocation[it.Location];
        here.RemoveAt(PlaceOf(it.Id, here));
        if (it.Fog != FogState.Hidden) Count(it, -1);
        if (it.Fog != FogState.None) HasFogChanged = true;
        touched.Add(it.Id);
    }

    /// <summary>It comes out of the fog.</summary>
    public void Uncover(MapObject it)
    {
        Touch(it).Fog = FogState.Found;
        Count(it, 1);
    }

    /// <summary>It lies under fog again.</summary>
    public void Cover(MapObject it)
    {
        if (it.Fog != FogState.Hidden) Count(it, -1);
        (Touch(it).Fog, it.Deadline, HasFogChanged) = (FogState.Hidden, null, true);
    }

    /// <summary>It stands elsewhere now, and lets the fog go.</summary>
    public void LeaveFog(MapObject it)
    {
        if (it.Fog == FogState.None) return;
        it.Fog = FogState.None;
        HasFogChanged = true;
    }

    /// <summary>Has to be said of every object that was changed, or the change is forgotten. Of those that commands name it has been said.</summary>
    public MapObject Touch(MapObject it)
    {
        touched.Add(it.Id);
        return it;
    }

    /// <summary>Ids of all that was added, changed or removed since the last call.</summary>
    internal int[] TakeTouched()
    {
        if (touched.Count == 0) return [];
        int[] taken = [.. touched];
        touched.Clear();
        if (taken.Length > Many) touched.TrimExcess(); // or each later turn would clear room for the whole farm
        return taken;
    }

    void Count(MapObject it, int by)
    {
        foreach (string key in it.Keys)
        {
            counts[(it.Location, key)] = counts.GetValueOrDefault((it.Location, key)) + by;
            totals[key] = totals.GetValueOrDefault(key) + by;
        }
    }
}
