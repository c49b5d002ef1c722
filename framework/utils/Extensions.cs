namespace engine.core.utils;

/// <summary>Typed reading of JSON members with a default, and small helpers for maps, lists and numbers.</summary>
public static class Extensions
{
    private const double TOLERANCE = 0.00001;

    /// <summary>Equality of positions, scales and markers such as -1 that have been through arithmetic.</summary>
    public static bool isRoundEqual(this float number1, float number2) => Math.Abs(number1 - number2) < TOLERANCE;

    /// <summary>A member that holds a JSON null is there.</summary>
    public static bool hasChild(this Json node, string? targetTag) => !string.IsNullOrEmpty(targetTag) && node.has(targetTag);

    /// <summary>Texts only: a number gives the default.</summary>
    public static string? getStringOrDefault(this Json node, string key, string? defaultValue) =>
        node[key] is { isText: true } found ? found.asText() : defaultValue;

    /// <summary>Numbers only, without their fraction: a number written as a text gives the default.</summary>
    public static int getIntOrDefault(this Json node, string key, int defaultValue) =>
        node[key] is { isNumber: true } found ? found.asInt() : defaultValue;

    public static long getLongOrDefault(this Json node, string key, long defaultValue) =>
        node[key] is { isNumber: true } found ? found.asLong() : defaultValue;

    public static bool getBoolOrDefault(this Json node, string key, bool defaultValue) =>
        node[key] is { isBool: true } found ? found.asBool() : defaultValue;

    public static Json getObjectOrDefault(this Json node, string key, Json defaultValue) =>
        node[key] is { isObject: true } found ? found : defaultValue;

    public static Json getObjectOrDefault(this Json node, string key) => node.getObjectOrDefault(key, Json.obj());

    public static OrderedDictionary<string, string> toStringDictionary(this Json jsonObject)
    {
        var read = new OrderedDictionary<string, string>(jsonObject.count);
        foreach (var (name, value) in jsonObject.members)
            read[name] = value.asText();
        return read;
    }

    public static OrderedDictionary<string, int> toIntDictionary(this Json jsonObject)
    {
        var read = new OrderedDictionary<string, int>(jsonObject.count);
        foreach (var (name, value) in jsonObject.members)
            read[name] = value.isNumber || value.isText ? value.asInt() : 0;
        return read;
    }

    public static void forEach<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> dictionary, Action<TKey, TValue>? action)
    {
        if (action is null)
            return;
        foreach (var (key, value) in dictionary)
            action(key, value);
    }

    public static string joinToString<T>(this IEnumerable<T> source, string separator) where T : notnull =>
        string.Join(separator, source.Select(element => element.ToString()));
}
