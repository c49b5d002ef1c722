using engine.core.world;
using engine.core.world.camera3d;

namespace engine.core.managers.location;

/// <summary>Places, regions and zoom steps as the configuration writes them, parted by commas.</summary>
internal static class LocationTexts
{
    /// <summary>name,x1,y1,x2,y2,passable and, for walls of fog, a colour; at the end the height, where there is one.</summary>
    public static WorldMapRegion region(string text, bool withColor)
    {
        string[] parts = text.Split(',');
        int[] corners = [.. parts[1..5].Select(NumberHelper.IntParse)];
        int height = withColor ? 7 : 6;
        return new WorldMapRegion(
            parts[0], corners[0], corners[1], corners[2], corners[3], NumberHelper.BoolParse(parts[5].Trim()), withColor ? NumberHelper.UIntParseHex(parts[6]) : 0,
            mapElevation: parts.Length > height ? NumberHelper.FloatParse(parts[height]) : 0);
    }

    public static ZoomInfo zoom(int step, string text)
    {
        float[] parts = numbers(text, 2);
        return new ZoomInfo(step, parts[0], parts[1]);
    }

    public static Point point(string text)
    {
        float[] parts = numbers(text, 2);
        return new Point((int)parts[0], (int)parts[1]);
    }

    public static Vec2 corner(string text)
    {
        float[] parts = numbers(text, 2);
        return new Vec2(parts[0], parts[1]);
    }

    public static Vec3 place(string text)
    {
        float[] parts = numbers(text, 3);
        return new Vec3(parts[0], parts[1], parts[2]);
    }

    /// <summary>What is missing reads as 0.</summary>
    private static float[] numbers(string text, int count)
    {
        float[] parts = [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(NumberHelper.FloatParse)];
        Array.Resize(ref parts, count);
        return parts;
    }
}
