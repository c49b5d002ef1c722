namespace engine.core.utils;

/// <summary>Numbers and vectors out of delimited texts such as "1.5,2", and the turning of a list.</summary>
public static class ArrayHelper
{
    /// <summary>The numbers of the text. What is no number is left out, and those behind it move up.</summary>
    public static IEnumerable<float> numberArrayFromString(string input, string delimiter)
    {
        foreach (string piece in input.Split(delimiter))
        {
            if (float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
                yield return number;
        }
    }

    public static Vec3 vec3FromString(string? input, string delimiter)
    {
        var (x, y, z) = read(input, delimiter);
        return new Vec3(x, y, z);
    }

    public static Vec2 vec2FromString(string? input, string delimiter)
    {
        var (x, y, _) = read(input, delimiter);
        return new Vec2(x, y);
    }

    /// <summary>Moves every element one place towards the front, and the first one to the end.</summary>
    public static void rotateLeft<T>(IList<T> list)
    {
        if (list.Count == 0)
            return;
        var first = list[0];
        for (int i = 1; i < list.Count; i++)
            list[i - 1] = list[i];
        list[^1] = first;
    }

    private static (float x, float y, float z) read(string? input, string delimiter)
    {
        if (string.IsNullOrEmpty(input))
            return default;
        Span<float> numbers = [0, 0, 0];
        int count = 0;
        foreach (float number in numberArrayFromString(input, delimiter).Take(numbers.Length))
            numbers[count++] = number;
        return (numbers[0], numbers[1], numbers[2]);
    }
}
