namespace engine.core.world;

/// <summary>A rectangle of the map whose tiles share their ground.</summary>
public class WorldMapRegion
{
    public const uint GAME_ZONE_COLOR = 0x00FF00;

    private readonly Rectangle _region;

    /// <param name="name">A label; names repeat.</param>
    /// <param name="x">First column.</param>
    /// <param name="y">First row.</param>
    /// <param name="w">The first column behind it.</param>
    /// <param name="h">The first row behind it.</param>
    /// <param name="passable">One may walk and build here.</param>
    /// <param name="color">In the developers' drawings.</param>
    /// <param name="sound">What is heard here.</param>
    /// <param name="mapElevation">Height of the ground.</param>
    /// <param name="waterPassable">Water for boats and swimmers.</param>
    public WorldMapRegion(
        string name, int x, int y, int w, int h, bool passable = true, uint color = GAME_ZONE_COLOR, SoundEntity? sound = null, float mapElevation = 0,
        bool waterPassable = false)
    {
        _region = Rectangle.fromLTRB(x, y, w, h);
        (this.name, this.passable, this.color, this.sound, this.mapElevation, this.waterPassable) = (name, passable, color, sound, mapElevation, waterPassable);
    }

    /// <summary>The rows of a land as the map reads them.</summary>
    public static List<WorldMapRegion> of(IEnumerable<LandRow> rows) =>
        [.. rows.Select(row => new WorldMapRegion(row.name, row.x1, row.y1, row.x2, row.y2, row.passable, row.color, mapElevation: row.height))];

    public string name { get; }
    public bool passable { get; protected set; }
    public bool waterPassable { get; }
    public SoundEntity? sound { get; }
    public uint color { get; }
    public float mapElevation { get; }

    public int x => _region.x;
    public int left => _region.x;
    public int y => _region.y;
    public int top => _region.y;
    public int width => _region.width;
    public int height => _region.height;
    public int right => _region.right;
    public int bottom => _region.bottom;
    public Rectangle rect => _region;

    public bool contains(int x, int y) => _region.contains(x, y);

    public bool contains(int x, int y, int tolerance) => _region.containsWithTolerance(x, y, tolerance);

    /// <summary>The part of it that lies on a map of this size.</summary>
    public Rectangle clippedTo(int sizeX, int sizeY) =>
        Rectangle.fromLTRB(Math.Max(0, left), Math.Max(0, top), Math.Min(sizeX, right), Math.Min(sizeY, bottom));
}
