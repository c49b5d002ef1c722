using System.Text.RegularExpressions;

namespace larkmoor.stage;

/// <param name="Place">The file and the number of the line there, after that of the line which has brought it in.</param>
public sealed record ScriptLine(string Place, string Text, LineKind Kind, string[] Values);

/// <summary>
/// A file of lines that play the game. It is read whole first, so that a slip of the pen shows before anything starts. What several scripts have in
/// common lies in "parts" beside them, with $1, $2 and so on for what differs.
/// </summary>
public sealed partial class Script
{
    public const string Include = "include PART WORDS";

    readonly string parts;

    public Script(string path) : this(path, File.ReadAllLines(path)) { }

    public Script(string path, string[] lines)
    {
        parts = Path.Combine(Path.GetDirectoryName(path)!, "parts");
        Read(path, lines, "");
    }

    public List<ScriptLine> Lines { get; } = [];

    void Read(string path, string[] lines, string from)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            string text = lines[i].Trim(), place = $"{from}{path}:{i + 1}";
            if (text == "" || text[0] == '#') continue;
            if (Words().Matches(text) is var words && words[0].Value == "include" && words.Count > 1)
            {
                string part = Path.Combine(parts, words[1].Value + ".lines");
                if (from.Contains(part) || !File.Exists(part)) throw new FormatException($"{place}: expected another part that there is, saw \"{text}\"");
                Read(part, [.. File.ReadLines(part).Select(line => Given().Replace(line, given => words.ElementAtOrDefault(int.Parse(given.Groups[1].Value) + 1)?.Value ?? ""))], place + ", ");
                continue;
            }
            var (kind, values) = Recognise(text) ?? throw new FormatException($"{place}: expected a line that ./stage --help lists, saw \"{text}\"");
            Lines.Add(new(place, text, kind, values));
        }
    }

    static (LineKind Kind, string[] Values)? Recognise(string text)
    {
        foreach (var kind in LineKinds.All)
            if (kind.Read(text) is { } values) return (kind, values);
        return null;
    }

    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Words();

    [GeneratedRegex(@"\$(\d)")]
    private static partial Regex Given();
}
