/*
 * Walks a tree of nodes and yields one line for each visible label whose text is unfinished, too
 * big for its room or set too small. Faults recurses, Fault judges a single label, and Path tells
 * where it is.
 */
using larkmoor.desktop;
using tamvik;

namespace larkmoor.tests;

/// <summary>Finds texts on the screen that nobody can read to their end.</summary>
public static class TextAudit
{
    /// <summary>Smaller letters are for nobody.</summary>
    private const float Smallest = 12;

    /// <summary>
    /// Slack for each direction: a room 100 wide accepts a text of up to 101.5.
    /// </summary>
    private const float Tolerance = 1.5f;

    public static IEnumerable<string> Faults(Node node)
    {
        // Leaves out the whole branch, since children of a hidden or fully transparent node can't
        // be seen either.
        if (!node.Active || node is Element { Alpha: <= 0 }) yield break;
        if (node is Label { Text.Length: > 0 } label && Fault(label) is { } fault) yield return $"{Path(label)}: {fault}: \"{label.Text}\"";
        foreach (var child in node.Children)
            foreach (string found in Faults(child)) yield return found;
    }

    private static string? Fault(Label label)
    {
        if (UnfinishedText.Is(label.Text)) return "unfinished";
        var room = label.Size;
        if (room.X <= 0 || room.Y <= 0) return null;
        // As it would stand without the last resort of leaving something out.
        var whole = TamvikContext.typesetter.Set(label.Text, label.Style with { Overflow = Overflow.Show }, room);
        if (whole.Size.X > room.X + Tolerance || whole.Size.Y > room.Y + Tolerance) return $"needs {whole.Size.X:0} x {whole.Size.Y:0} of {room.X:0} x {room.Y:0}";
        // The typesetter may shrink a text to make it fit. Size 20 at scale 0.5 fits, but is
        // reported as letters of 10.
        return label.Style.Size * whole.Scale < Smallest ? $"letters of {label.Style.Size * whole.Scale:0.0}" : null;
    }

    public static string Path(Node? node)
    {
        var names = new List<string>();
        // Stops before the topmost node, whose name is therefore never part of the path.
        for (; node?.Parent != null; node = node.Parent)
            if (!node.Name.EndsWith("Root", StringComparison.Ordinal) && node.Name.Length > 0) names.Insert(0, node.Name);
        return string.Join('/', names.TakeLast(4));
    }
}
