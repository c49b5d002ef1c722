using System.Text.RegularExpressions;

namespace larkmoor.art.checks;

/// <summary>
/// Which settings the code asks for. It finds them behind the names of the settings' document, and behind every name that a file gives
/// to a part of it: <c>Json config => GameContext.dynamicConfig.LocationConfig;</c> and then <c>config["location"]</c>.
/// </summary>
static partial class SettingsReads
{
    const string Document = """(?:dynamicConfig[?!]?\.\w+|\bgameSettings|\bContent\.Settings|\b_gameSettingsData)""";

    /// <summary>Keys, and where one of them is read first.</summary>
    public static Dictionary<string, (string File, int Line)> Find(IEnumerable<string> houses)
    {
        var found = new Dictionary<string, (string, int)>();
        foreach (string path in houses.SelectMany(Sources.Files))
        {
            string code = File.ReadAllText(path);
            if (!Mention().IsMatch(code)) continue;
            string root = Root(code);
            foreach (Match read in Regex.Matches(code, root + """[?!]?(?:\["\w+"\]|\[[^\]"]*\]|\.(?:get\w+|has|objectAt|arrayAt)\("\w+"[^)]*\))+""").Concat(Handed().Matches(code)))
                foreach (Match key in Key().Matches(read.Value))
                    found.TryAdd(key.Groups[1].Value, (Path.GetRelativePath(Folders.Root, path), code.AsSpan(0, read.Index + key.Index).Count('\n') + 1));
        }
        return found;
    }

    /// <summary>A name may stand for a part of what another name stands for.</summary>
    static string Root(string code)
    {
        var names = new HashSet<string>();
        while (true)
        {
            string root = $"(?:{string.Join('|', names.Select(name => $$"""(?<![.\w"]){{name}}\b(?:\([^()]*\))?""").Prepend(Document))})";
            int before = names.Count;
            names.UnionWith(Regex.Matches(code, $$"""\b(?:Json|var) (\w+)(?:\([^()]*\))? (?:=>|=) [\w.]*?{{root}}[^;\n{]*;""").Select(name => name.Groups[1].Value));
            if (names.Count == before) return root;
        }
    }

    [GeneratedRegex(Document)]
    private static partial Regex Mention();

    /// <summary>Read by a helper: <c>forPlatform(config, "locations_for_notifications")</c>.</summary>
    [GeneratedRegex("""
        \b(?:objectOf|forPlatform)\([^"]*?"\w+"\)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Handed();

    [GeneratedRegex("""
        "(\w+)"
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Key();
}
