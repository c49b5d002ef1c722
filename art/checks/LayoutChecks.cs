/*
 * Walks the node tree of each layout and reports pictures, named there without their ending, that
 * no .png file matches.
 */
using larkmoor.art.content;
using larkmoor.art.ui;

namespace larkmoor.art.checks;

/// <summary>Window layouts against pictures and texts.</summary>
static class LayoutChecks
{
    public static IEnumerable<Fault> Names(Known known) =>
        from layout in known.Content.Layouts
        from node in Nodes(layout.Root)
        where node.Picture != null && !known.Has(Named.File, $"{node.Picture}.png")
        select new Fault(layout.File.Path, layout.File.Line(node.Name), $"There is no picture \"{node.Picture}\" for \"{node.Name}\".");

    /// <summary>
    /// The node itself comes first, so the root's own picture is checked too.
    /// </summary>
    static IEnumerable<Node> Nodes(Node node) => [node, .. node.Children.SelectMany(Nodes)];
}
