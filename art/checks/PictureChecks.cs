using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Pictures that something names by their path: an empty frame would be all that is left of one that isn't there.</summary>
static class PictureChecks
{
    public static IEnumerable<Fault> Paths(Known known) =>
        from path in Texts(known.Content.Configuration.Document).Where(text => text.EndsWith(".png", StringComparison.Ordinal)).Distinct()
        where !known.Has(Named.Icon, path) && !known.Has(Named.Icon, $"events/{path}") // illustrations lie in a folder of their own, which the game adds
        let file = known.Content.Configuration.Files.FirstOrDefault(file => file.Line(path) > 1)
        select new Fault(file?.Path ?? "resources/config", file?.Line(path) ?? 0, $"There is no picture \"{path}\".");

    static IEnumerable<string> Texts(Json value) =>
        value.isText ? [value.asText()] : value.isObject ? value.members.SelectMany(member => Texts(member.Value)) : value.SelectMany(Texts);
}
