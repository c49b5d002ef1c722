namespace engine.core.rules;

/// <summary>The tiles that an object covers.</summary>
public readonly record struct Footprint(int x, int y, int width, int height)
{
    /// <summary>Size before turning: the skin's where it has one, else the item's, and never less than one tile.</summary>
    public static (int width, int height) sizeOf(ItemRecord item, int skinWidth = 0, int skinHeight = 0) =>
        (skinWidth >= 1 ? skinWidth : Math.Max(item.width, 1), skinHeight >= 1 ? skinHeight : Math.Max(item.height, 1));

    /// <summary>A quarter turn lays the object on its side.</summary>
    public static (int width, int height) turned(int width, int height, int rotation) =>
        rotation % 180 == 0 ? (width, height) : (height, width);

    public static Footprint of(ItemRecord item, int x, int y, int rotation, int skinWidth = 0, int skinHeight = 0)
    {
        var (width, height) = sizeOf(item, skinWidth, skinHeight);
        (width, height) = turned(width, height, rotation);
        return new Footprint(x, y, width, height);
    }

    /// <summary>Degrees within one turn.</summary>
    public static int normal(int rotation) => (rotation % 360 + 360) % 360;

    public bool contains(int tileX, int tileY) => tileX >= x && tileX < x + width && tileY >= y && tileY < y + height;

    public int sharedTiles(Footprint other) =>
        Math.Max(0, Math.Min(x + width, other.x + other.width) - Math.Max(x, other.x))
        * Math.Max(0, Math.Min(y + height, other.y + other.height) - Math.Max(y, other.y));

    /// <summary>At most one free tile lies between the two.</summary>
    public bool isNeighbourTo(Footprint other) =>
        Math.Max(x, other.x - 1) <= Math.Min(x + width, other.x + other.width + 1)
        && Math.Max(y, other.y - 1) <= Math.Min(y + height, other.y + other.height + 1);

    /// <summary>
    /// The rotation after this one. The rule is a list of angles to go through, an angle with "s" to turn back by, or one
    /// angle that alternates with 0.
    /// </summary>
    public static int next(int rotation, string allowed)
    {
        if (allowed.Contains(','))
        {
            int[] angles = [.. allowed.Split(',').Select(int.Parse)];
            return angles[(Array.IndexOf(angles, rotation) + 1) % angles.Length];
        }
        if (allowed.Contains('s'))
            return rotation - int.Parse(allowed.Replace("s", ""));
        return int.TryParse(allowed, out int angle) && angle != rotation ? angle : 0;
    }
}
