namespace engine.core.xml;

/// <summary>Turns the characters that mean something in markup into sequences that don't, and back.</summary>
public static class TagEscaper
{
    private const string AMPERSAND = "&";

    private static readonly (string character, string escaped)[] ESCAPED_CHARS =
    [
        ("\"", "&quot;"),
        ("'", "&apos"),
        (AMPERSAND, "&amp;"),
        ("<", "&lt;"),
        (">", "&gt;"),
        ("\b", "&nbsp;"),
    ];

    // The ampersand goes first one way and last the other, or the sequences themselves would be taken for text.
    private static readonly (string character, string escaped)[] ENCODED = ESCAPED_CHARS.OrderBy(row => row.character != AMPERSAND).ToArray();
    private static readonly (string character, string escaped)[] DECODED = ESCAPED_CHARS.OrderBy(row => row.character == AMPERSAND).ToArray();

    public static string encode(string text)
    {
        foreach (var (character, escaped) in ENCODED)
            text = text.Replace(character, escaped);
        return text;
    }

    public static string decode(string text)
    {
        if (!text.Contains('&'))
            return text;
        foreach (var (character, escaped) in DECODED)
            text = text.Replace(escaped, character);
        return text;
    }
}
