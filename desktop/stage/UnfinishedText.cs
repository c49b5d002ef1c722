using System.Text.RegularExpressions;

namespace larkmoor.desktop;

/// <summary>Knows texts that reached the screen before somebody had finished them: "{0} hens", a choice that nobody made, the name of a class.</summary>
public static partial class UnfinishedText
{
    [GeneratedRegex(@"\{\d|\[sex:|\b(System|engine|larkmoor|tamvik|tamvikwrapper)\.(\w+\.)*[A-Z]\w+")]
    private static partial Regex Traces { get; }

    public static bool Is(string text) => Traces.IsMatch(text);

    /// <summary>All that can be seen at or below a node.</summary>
    public static void Find(Node node, ISet<string> found)
    {
        if (!node.Active || node is Element { Alpha: <= 0 }) return;
        if (node is Label { Text.Length: > 0 } label && label.Text.AsSpan().ContainsAny('{', '[', '.') && Is(label.Text)) found.Add(label.Text);
        foreach (var child in node.Children) Find(child, found);
    }
}
