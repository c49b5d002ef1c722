using System.Runtime.InteropServices;

namespace tamvikwrapper.world;

/// <summary>
/// A bank of mist: thin at its rim, thick further in. It lies still without any work from one picture to the next.
/// Where it has to go it first goes from the open land, then further and further in.
/// </summary>
public sealed class Mist : IMist
{
    /// <summary>Seconds in which it clears from one place, as the shader has it too.</summary>
    private const float CLEARING = 1.6f;

    private const float SECONDS_PER_TILE = 0.09f;
    private const float LAST_TO_CLEAR = 1.8f;

    /// <summary>Tiles from its rim to where it is as thick as it gets.</summary>
    private const float SLOPE = 3.5f;

    /// <summary>Tiles that it passes the map by: the sea goes on there.</summary>
    private const int BEYOND = 9;

    private const int BLOCK = 16;
    private const float HEIGHT = 2;

    /// <summary>How thick it was and will be at a corner of the grid, and when it begins to change.</summary>
    private record struct Corner(float before, float after, float delay)
    {
        public readonly float at(float age)
        {
            float gone = Math.Clamp((age - delay) / CLEARING, 0, 1);
            return before + (after - before) * gone * gone * (3 - 2 * gone);
        }
    }

    private readonly Material _material = new("Quellmark/Unlit/Mist");
    private readonly Node _node = new("mist");
    private readonly Tamvik3DZephObject _view;
    private readonly Dictionary<(int, int), Part> _blocks = [];
    private Corner[] _corners = [];
    private int _columns, _rows;
    private float _age;
    private bool _isMoving;

    public Mist(IZephObject parent, int layer)
    {
        _material.Queue += layer;
        _view = new(_node);
        parent.addChild(_view);
    }

    public int cover(IEnumerable<Footprint> ground, int columns, int rows, bool atOnce)
    {
        (_columns, _rows) = (columns + 2 * BEYOND + 1, rows + 2 * BEYOND + 1);
        if (_corners.Length != _columns * _rows)
            _corners = new Corner[_columns * _rows];
        float[] depth = distances(clearCorners(ground, columns, rows));
        float[] fromOpenLand = distances([.. _corners.Select(corner => corner.at(_age) <= 0)]);
        for (int i = 0; i < _corners.Length; i++)
        {
            float now = _corners[i].at(_age), after = Math.Min(depth[i] / SLOPE, 1);
            float delay = after < now ? Math.Min(fromOpenLand[i] * SECONDS_PER_TILE, LAST_TO_CLEAR) : 0;
            _corners[i] = new(atOnce ? after : now, after, delay);
        }
        move(0);
        build();
        int cleared = atOnce ? 0 : _corners.Count(corner => corner is { before: > 0, after: 0 });
        if (!atOnce && !_isMoving)
        {
            _isMoving = true;
            GameContext.framesListener.onUpdate += onFrame;
        }
        return cleared;
    }

    public float clearsIn(int x, int y)
    {
        int index = (x + BEYOND) * _rows + y + BEYOND;
        return index >= 0 && index < _corners.Length ? _corners[index].delay + CLEARING * 0.4f : 0;
    }

    public void destroy()
    {
        stop();
        _view.destroy();
    }

    private void onFrame(float seconds)
    {
        move(_age + seconds);
        if (_age < LAST_TO_CLEAR + CLEARING)
            return;
        stop();
        for (int i = 0; i < _corners.Length; i++)
            _corners[i] = new(_corners[i].after, _corners[i].after, 0);
        build();
    }

    private void move(float age)
    {
        _age = age;
        _material.Set("_CustomTime", age);
    }

    private void stop()
    {
        if (_isMoving)
            GameContext.framesListener.onUpdate -= onFrame;
        _isMoving = false;
    }

    /// <summary>Those that have open land on some side. Beyond the map it is as at its rim, and ends a little further out.</summary>
    private bool[] clearCorners(IEnumerable<Footprint> ground, int columns, int rows)
    {
        bool[] covered = new bool[columns * rows];
        foreach (var place in ground)
        {
            for (int x = Math.Max(place.x, 0); x < Math.Min(place.x + place.width, columns); x++)
                covered.AsSpan(x * rows + place.y, Math.Min(place.height, rows - place.y)).Fill(true);
        }
        bool[] clear = new bool[_corners.Length];
        for (int x = 0, index = 0; x < _columns; x++)
        {
            for (int y = 0; y < _rows; y++, index++)
                clear[index] = !(isCovered(x - 1, y - 1) && isCovered(x, y - 1) && isCovered(x - 1, y) && isCovered(x, y));
        }
        return clear;

        bool isCovered(int x, int y) =>
            x >= 0 && y >= 0 && x < _columns - 1 && y < _rows - 1
            && covered[Math.Clamp(x - BEYOND, 0, columns - 1) * rows + Math.Clamp(y - BEYOND, 0, rows - 1)];
    }

    /// <summary>From every corner to the nearest of some.</summary>
    private float[] distances(bool[] from)
    {
        const float ASLANT = 1.414f;
        float[] found = [.. from.Select(isNear => isNear ? 0f : float.MaxValue)];
        for (int x = 0; x < _columns; x++)
        {
            for (int y = 0; y < _rows; y++)
                look(x, y, -1);
        }
        for (int x = _columns - 1; x >= 0; x--)
        {
            for (int y = _rows - 1; y >= 0; y--)
                look(x, y, 1);
        }
        return found;

        void look(int x, int y, int side)
        {
            ref float here = ref found[x * _rows + y];
            if (here == 0)
                return;
            here = Math.Min(Math.Min(here, over(x, y + side, 1)), Math.Min(over(x + side, y, 1), Math.Min(over(x + side, y + side, ASLANT), over(x + side, y - side, ASLANT))));
        }

        float over(int x, int y, float step) => x >= 0 && y >= 0 && x < _columns && y < _rows ? found[x * _rows + y] + step : float.MaxValue;
    }

    private void build()
    {
        for (int x = 0; x < _columns - 1; x += BLOCK)
        {
            for (int y = 0; y < _rows - 1; y += BLOCK)
                build(x, y);
        }
    }

    private void build(int left, int top)
    {
        int columns = Math.Min(BLOCK, _columns - 1 - left) + 1, rows = Math.Min(BLOCK, _rows - 1 - top) + 1;
        var vertices = new Vertex[columns * rows];
        var triangles = new List<int>();
        for (int x = 0, index = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++, index++)
            {
                var (before, after, delay) = _corners[(left + x) * _rows + top + y];
                float height = HEIGHT * Math.Max(before, after); // the shader knows better, but this is how far it may reach
                vertices[index] = new(new(left + x - BEYOND, height, top + y - BEYOND), Vector3.UnitY, new(before, after, 0), image: new(delay, 0));
                if (x > 0 && y > 0 && (isThere(index) || isThere(index - 1) || isThere(index - rows) || isThere(index - rows - 1)))
                    triangles.AddRange([index - rows - 1, index - rows, index, index - rows - 1, index, index - 1]);
            }
        }
        var known = _blocks.GetValueOrDefault((left, top));
        if (triangles.Count == 0)
        {
            known?.Destroy();
            _blocks.Remove((left, top));
            return;
        }
        if (known?.Mesh is { } mesh && MemoryMarshal.AsBytes(mesh.Vertices.AsSpan()).SequenceEqual(MemoryMarshal.AsBytes(vertices.AsSpan())))
            return;
        if (known == null)
            _blocks[(left, top)] = known = _node.Add(new Part("mist") { Materials = [_material] });
        known.Mesh = new(vertices, [.. triangles]);

        bool isThere(int index) => vertices[index].Position.Y > 0;
    }
}
