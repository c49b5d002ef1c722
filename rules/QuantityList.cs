using System.Globalization;

namespace engine.core.rules;

/// <summary>How commands name goods: "110:2,115:1" is two of one item and one of another.</summary>
public static class QuantityList
{
    public static string write(IEnumerable<KeyValuePair<int, int>>? goods) =>
        string.Join(',', (goods ?? []).Select(entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key}:{entry.Value}")));

    /// <summary>Of an item that is named twice the later quantity counts.</summary>
    public static Dictionary<int, int> read(string? text)
    {
        var goods = new Dictionary<int, int>();
        foreach (string entry in (text ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] pair = entry.Split(':');
            goods[number(pair[0])] = pair.Length == 2 ? number(pair[1]) : throw new FormatException($"\"{entry}\" names no quantity.");
        }
        return goods;
    }

    private static int number(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
