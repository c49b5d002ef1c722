/*
 * Turns comma-separated configuration strings into zoom steps, points and vectors. Each reader
 * asks numbers for as many values as its type takes and uses them by position.
 */
using engine.core.world.camera3d;

namespace engine.core.managers.location;

/// <summary>Places, regions and zoom steps as the configuration writes them, parted by commas.</summary>
internal static class LocationTexts
{
    public static ZoomInfo zoom(int step, string text)
    {
        float[] parts = numbers(text, 2);
        return new ZoomInfo(step, parts[0], parts[1]);
    }

    public static Point point(string text)
    {
        float[] parts = numbers(text, 2);
        // The casts cut towards zero: "3.9,-3.9" gives 3 and -3.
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
        // Empty entries go before parsing, so a gap shifts what follows: "5,,7" read for three
        // gives 5, 7, 0.
        float[] parts = [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(NumberHelper.FloatParse)];
        // Values beyond count are cut off.
        Array.Resize(ref parts, count);
        return parts;
    }
}
