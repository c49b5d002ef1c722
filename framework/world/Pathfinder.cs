namespace engine.core.world;

/// <summary>
/// Finds the way over the map for all that walks. At home it leads around what stands there: steps are counted from the
/// destinations outwards until they reach the walker, who then follows them down. Elsewhere everybody walks straight on.
/// </summary>
public class Pathfinder
{
    // What a cell holds. Anything smaller is its number of steps to the nearest destination, which itself has 0.
    private const int PASSABLE_CELL = 100000000;
    private const int NON_PASSABLE_CELL = 100000002;
    private const int START_CELL = 100000004;
    private const int OUTSIDE_CELL = 100000006;
    private const int DEST_CELL = 0;

    private readonly World _world;
    // With a border of cells that nothing enters, so that every cell of the map has eight neighbours.
    private int[] _cells = [];
    private int[] _neighbours = [];
    private int _width;
    private int _height;

    // A search works on a copy of the cells. There is one at a time.
    private int[] _map = [];
    private int[] _wave = [];

    public Pathfinder(World world)
    {
        _world = world;
        createMap();
    }

    private static bool isHome => GameContext.gameManager?.locationManager is { inHomeLocation: true };

    public void createMap()
    {
        if (GameContext.gameManager?.locationManager?.currentLocation is not { } location)
            return;
        (_width, _height) = (location.worldSizeX, location.worldSizeY);
        int row = _height + 2;
        // The ways are even: straight before aslant.
        _neighbours = [row, -row, 1, -1, row + 1, 1 - row, row - 1, -row - 1];
        _cells = new int[row * (_width + 2)];
        Array.Fill(_cells, OUTSIDE_CELL);
        for (int i = 0; i < _width * _height; i++)
            setWalkable(_world.map.getTileByIndex(i), _world.map.getTileByIndex(i).isFreeForWalk);
        _map = new int[_cells.Length];
        _wave = new int[_cells.Length];
    }

    /// <summary>The map tells of every tile that becomes free or blocked.</summary>
    public void setWalkable(WorldMapTile tile, bool walkable)
    {
        if (isInside(tile.x, tile.y))
            _cells[indexOf(tile.x, tile.y)] = walkable ? PASSABLE_CELL : NON_PASSABLE_CELL;
    }

    private bool isInside(int x, int y) => (uint)x < (uint)_width && (uint)y < (uint)_height;

    private int indexOf(int x, int y) => y + 1 + (x + 1) * (_height + 2);

    private Point pointOf(int cell) => new(cell / (_height + 2) - 1, cell % (_height + 2) - 1);

    // ---- ways ----

    /// <summary>From the walker's own tile to another one. Empty when he is there already.</summary>
    public List<Point> getPath(Point from, Point to, bool simple = false)
    {
        if (from == to)
            return [];
        if (!simple && isHome && calculatePath(from, [to], false) is { Count: > 0 } path)
            return path;
        return getStraightPath(from.x, from.y, to.x, to.y);
    }

    /// <summary>To the nearest tile beside an object.</summary>
    public List<Point> getPathToObject(Point from, ObjectBase obj)
    {
        if (isHome)
        {
            var around = ring(obj);
            if (calculatePath(from, around, false) is { Count: > 0 } path)
                return path;
            if (calculatePath(from, around, true) is { Count: > 0 } closest)
                return closest;
        }
        var beside = ring(obj).Where(at => _world.map.isFreeForWalk(at.x, at.y));
        return getPath(from, DistanceHelper.getClosestPoint(from, beside) ?? new(obj.x, obj.y), true);
    }

    private static List<Point> ring(ObjectBase obj)
    {
        var around = new List<Point>();
        for (int i = -1; i <= obj.fieldWidth; i++)
        {
            around.Add(new(obj.x + i, obj.y - 1));
            around.Add(new(obj.x + i, obj.y + obj.fieldHeight));
        }
        for (int i = 0; i < obj.fieldHeight; i++)
        {
            around.Add(new(obj.x - 1, obj.y + i));
            around.Add(new(obj.x + obj.fieldWidth, obj.y + i));
        }
        return around;
    }

    /// <summary>Through the air, from tile to tile.</summary>
    public List<Vec3> getPath3D(Vec3 from, Vec3 to)
    {
        var (fromX, fromY, fromZ, toX, toY, toZ) = ((int)from.x, (int)from.y, (int)from.z, (int)to.x, (int)to.y, (int)to.z);
        return (fromX, fromY, fromZ) == (toX, toY, toZ) ? [] : getStraightPath3D(fromX, fromY, fromZ, toX, toY, toZ);
    }

    public static List<Point> getStraightPath(int fromX, int fromY, int toX, int toY) =>
        [.. goStraight((fromX, fromY, 0), (toX, toY, 0)).Select(step => new Point(step.x, step.y))];

    public static List<Vec3> getStraightPath3D(int fromX, int fromY, int fromZ, int toX, int toY, int toZ) =>
        [.. goStraight((fromX, fromY, fromZ), (toX, toY, toZ)).Select(step => new Vec3(step.x, step.y, step.z))];

    /// <summary>Aslant until a coordinate is reached, then along the others.</summary>
    private static IEnumerable<(int x, int y, int z)> goStraight((int x, int y, int z) at, (int x, int y, int z) to)
    {
        yield return at;
        do
        {
            at = (at.x + Math.Sign(to.x - at.x), at.y + Math.Sign(to.y - at.y), at.z + Math.Sign(to.z - at.z));
            yield return at;
        }
        while (at != to);
    }

    // ---- searching ----

    private List<Point> calculatePath(Point from, List<Point> destinations, bool searchClosestOnDestBlocked)
    {
        if (!isInside(from.x, from.y))
            return [];
        _cells.CopyTo(_map, 0);
        int last = markDestinations(destinations, false);
        if (last == 0)
        {
            last = markDestinations(destinations, true);
            if (last == 0)
                return [];
            openBlocked(last, searchClosestOnDestBlocked);
        }
        int start = indexOf(from.x, from.y);
        if (_map[start] == DEST_CELL)
            return [];
        _map[start] = START_CELL;
        return spread(last) is { } steps ? traversePath(from, steps) : goStraightToWave(from, pointOf(_wave[0]));
    }

    /// <summary>Puts the destinations at the head of the wave, and tells how many they are.</summary>
    private int markDestinations(List<Point> destinations, bool alsoBlocked)
    {
        int count = 0;
        foreach (var point in destinations)
        {
            int cell = isInside(point.x, point.y) ? indexOf(point.x, point.y) : 0;
            if (_map[cell] != PASSABLE_CELL && !(alsoBlocked && _map[cell] == NON_PASSABLE_CELL))
                continue;
            _map[cell] = DEST_CELL;
            _wave[count++] = cell;
        }
        return count;
    }

    /// <summary>
    /// All destinations are blocked. Either what blocks them, as far as it hangs together, lets this walker through, or he
    /// goes to its edge.
    /// </summary>
    private void openBlocked(int last, bool toEdge)
    {
        int destinations = last;
        for (int first = 0; first < last; first++)
        {
            foreach (int step in _neighbours)
            {
                int cell = _wave[first] + step;
                if (_map[cell] != NON_PASSABLE_CELL)
                    continue;
                _map[cell] = DEST_CELL;
                _wave[last++] = cell;
            }
        }
        var block = _wave.AsSpan(0, last);
        foreach (int cell in block)
            _map[cell] = toEdge ? NON_PASSABLE_CELL : PASSABLE_CELL;
        if (toEdge)
        {
            foreach (int cell in block)
            {
                foreach (int step in _neighbours)
                {
                    if (_map[cell + step] == PASSABLE_CELL)
                        _map[cell + step] = DEST_CELL;
                }
            }
            return;
        }
        foreach (int cell in block[..destinations])
            _map[cell] = DEST_CELL;
    }

    /// <summary>Counts steps outwards from the head of the wave. None when it dies out before it comes to the walker.</summary>
    private int? spread(int last)
    {
        for (int first = 0; first < last; first++)
        {
            int steps = _map[_wave[first]];
            if (steps == START_CELL)
                continue;
            if (steps >= PASSABLE_CELL)
                steps = _map[_wave[first]] = DEST_CELL;
            foreach (int step in _neighbours)
            {
                int cell = _wave[first] + step;
                if (_map[cell] == START_CELL)
                    return steps + 1;
                if (_map[cell] != PASSABLE_CELL)
                    continue;
                _map[cell] = steps + 1;
                _wave[last++] = cell;
            }
        }
        return null;
    }

    /// <summary>Down the steps to a destination.</summary>
    private List<Point> traversePath(Point from, int steps)
    {
        var path = new List<Point> { from };
        int at = indexOf(from.x, from.y);
        while (steps-- > 0)
        {
            int step = Array.Find(_neighbours, step => _map[at + step] == steps);
            if (step == 0)
                break;
            at += step;
            path.Add(pointOf(at));
        }
        return path;
    }

    /// <summary>Nothing leads there: the walker goes straight on until he meets a way, through whatever stands between.</summary>
    private List<Point> goStraightToWave(Point from, Point to)
    {
        var path = new List<Point>();
        foreach (var point in getStraightPath(from.x, from.y, to.x, to.y))
        {
            int steps = isInside(point.x, point.y) ? _map[indexOf(point.x, point.y)] : NON_PASSABLE_CELL;
            if (steps < PASSABLE_CELL)
                return [.. path, .. traversePath(point, steps)];
            path.Add(point);
        }
        return path;
    }
}
