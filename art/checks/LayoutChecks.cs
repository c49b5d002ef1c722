using engine.core.rules;
using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Window layouts against pictures and fonts.</summary>
static class LayoutChecks
{
    public static IEnumerable<Fault> Names(Known known) =>
        from file in known.Content.Layouts
        from node in Nodes(file.Root)
        from name in new[] { node.getText("assetFile"), node["textFormat"].getText("font") }
        where name != "" && !known.Has(Thing.File, name)
        select new Fault(file.Path, file.Line(node.getText("resourceName"), name), $"There is no \"{name}\" for \"{node.getText("resourceName")}\".");

    static IEnumerable<Json> Nodes(Json node) => [node, .. node["childs"].SelectMany(Nodes)];
}
