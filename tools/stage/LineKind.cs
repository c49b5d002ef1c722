using System.Globalization;
using System.Text.RegularExpressions;

namespace larkmoor.stage;

/// <summary>
/// One kind of line. Its pattern is what a script writes, with names in capitals for what differs: numbers (SECONDS, COUNT, N, X, Y, W, H and so on),
/// VALUE and TEXT, which are the rest of the line, OBJECT, which may be "tile X Y", and single words or quoted texts for all others.
/// It is tried again until it holds or its time is over, by the clock and in the game, which is slower on a slow machine.
/// </summary>
public sealed partial class LineKind(string pattern, double limit, Func<Stage, string[], Miss?> attempt)
{
    readonly Regex shape = new("^" + Placeholder().Replace(Regex.Escape(pattern).Replace(@"\ ", @"\s+"), found => found.Value switch
    {
        "SECONDS" or "COUNT" or "N" or "X1" or "Y1" or "X2" or "Y2" or "W" or "H" => @"(\d+(?:\.\d+)?|-\d+(?:\.\d+)?)",
        "TEXT" or "VALUE" => "(.*)",
        "OBJECT" or "NAME-or-OBJECT" => @"(tile\s+-?\d+\s+-?\d+|""[^""]*""|\S+)",
        _ => @"(""[^""]*""|\S+)",
    }).Replace(@"\s+(.*)", @"\s*(.*)") + "$");

    public string Pattern => pattern;
    public TimeSpan Limit => TimeSpan.FromSeconds(limit);

    /// <summary>The values for the pattern's capitals, or null when the line is of another kind.</summary>
    public string[]? Read(string line) => shape.Match(line) is { Success: true } match ? [.. match.Groups.Values.Skip(1).Select(group => group.Value)] : null;

    public Miss? Try(Stage stage, string[] values) => attempt(stage, values);

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex("NAME-or-OBJECT|[A-Z][A-Z0-9]*")]
    private static partial Regex Placeholder();
}
