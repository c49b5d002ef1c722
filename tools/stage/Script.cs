namespace larkmoor.stage;

public sealed record ScriptLine(int Number, string Text, LineKind Kind, string[] Values);

/// <summary>A file of lines that play the game. It is read whole first, so that a slip of the pen shows before anything starts.</summary>
public sealed class Script
{
    public Script(string path) : this(path, File.ReadAllLines(path)) { }

    public Script(string path, string[] lines)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            string text = lines[i].Trim();
            if (text == "" || text[0] == '#') continue;
            var (kind, values) = Recognise(text) ?? throw new FormatException($"{path}:{i + 1}: expected a line that ./stage --help lists, saw \"{text}\"");
            Lines.Add(new(i + 1, text, kind, values));
        }
    }

    public List<ScriptLine> Lines { get; } = [];

    static (LineKind Kind, string[] Values)? Recognise(string text)
    {
        foreach (var kind in LineKinds.All)
            if (kind.Read(text) is { } values) return (kind, values);
        return null;
    }
}
