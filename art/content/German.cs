using System.Text.RegularExpressions;

namespace larkmoor.art.content;

/// <summary>
/// Puts German articles before the names of things to which something is done. The last part of a noun tells its gender; a name whose
/// gender isn't known here stays without an article, as on a shopping list.
/// </summary>
static partial class German
{
    static readonly (string A, string The, string[] Nouns)[] genders =
    [
        ("eine ", "die ", ["anne", "asche", "aterne", "ütte", "üche", "tube", "presse", "torte", "kerze", "flagge", "rolle", "schale", "tüte", "kiste", "garbe", "brücke", "mühle", "warte", "kette", "scheuche",
            "katze", "ziege", "ente", "kirsche", "möhre", "pflaume", "birne", "tomate", "orange", "pizza", "erei", "werkstatt", "feder", "trommel", "fiedel", "kartoffel", "brezel", "portion", "kuh", "bank", "box", "zitrone", "melone", "ananas", "zeitung", "decke", "matte", "karte", "lampe", "eisenbahn", "dose", "tarte"]),
        ("ein ", "das ", ["huhn", "schaf", "schwein", "kaninchen", "haus", "werk", "beet", "feuer", "brot", "glas", "paar", "stück", "bündel", "bund", "knäuel", "schälchen", "netz", "segel", "omelett", "scheit", "blatt", "licht", "bad", "buch", "spiel", "puzzle", "lexikon", "paket"]),
        ("einen ", "den ", ["baum", "korb", "kuchen", "schal", "mantel", "stall", "turm", "brunnen", "boden", "keller", "pavillon", "wagen", "steg", "stand", "bogen", "tisch", "topf", "laib", "sack", "beutel", "teller", "becher",
            "krug", "spieß", "eimer", "klumpen", "stapel", "apfel", "trüffel", "trank", "drachen", "ring", "krapfen", "lutscher", "muffin", "salat", "ballon", "zaun", "hund", "kohlkopf", "schirm", "kalender", "flakon"]),
    ];

    /// <summary>"roter Blumentopf": "einen roten Blumentopf".</summary>
    public static string A(string name) => Gender(name).A + Man().Replace(name, "$1en ");

    /// <summary>"schwarzes Schaf": "das schwarze Schaf".</summary>
    public static string The(string name) => Gender(name) is { The: not "" } gender ? gender.The + Thing().Replace(Man().Replace(name, "$1en "), "$1e ") : name;

    /// <summary>A name begins with a small letter within a sentence if its first word is no noun.</summary>
    public static string Small(string name) => Adjective().IsMatch(name) ? char.ToLowerInvariant(name[0]) + name[1..] : name;

    static (string A, string The) Gender(string name)
    {
        string noun = name.Split(' ').FirstOrDefault(word => word != "" && char.IsUpper(word[0]), "");
        foreach (var (a, the, nouns) in genders)
            if (nouns.Any(ending => noun.EndsWith(ending, StringComparison.OrdinalIgnoreCase))) return (a, the);
        return ("", "");
    }

    [GeneratedRegex(@"^(\p{Ll}\w*)er (?=\p{Lu})")] private static partial Regex Man();
    [GeneratedRegex(@"^(\p{Ll}\w*)es (?=\p{Lu})")] private static partial Regex Thing();
    [GeneratedRegex(@"^\p{Lu}\w*(e|er|es) (?=\p{Lu})")] private static partial Regex Adjective();
}
