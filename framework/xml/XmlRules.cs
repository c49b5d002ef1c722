/*
 * Holds the characters and tables by which XmlParser decides where names end, what is raw content
 * and how tags may nest. NAME_ENDS is the base of all the character tests, and TAG_RULES gives the
 * flags that steer parsing and writing.
 */
using System.Buffers;

namespace engine.core.xml;

/// <summary>What is a name, a tag and a comment.</summary>
public static class XmlRules
{
    public const string XML_HEADER_TAG = "?xml";
    public const char TAG_START = '<';
    public const char TAG_END = '>';
    public const char FORWARD_SLASH = '/';
    public const char DOUBLE_QUOTE = '"';
    public const char SINGLE_QUOTE = '\'';

    /// <summary>The game runs in the invariant culture, whose comparison this is.</summary>
    public const StringComparison TAG_STRING_COMPARISON = StringComparison.OrdinalIgnoreCase;

    /// <summary>
    /// The parser tries these before tags, since &lt;![CDATA[ would otherwise be read as a tag: [
    /// may stand in a name.
    /// </summary>
    public static readonly CDataDefinition[] cDataDefinitions =
    [
        new("<!--", "-->", ignoreCase: false),
        new("<![CDATA[", "]]>", ignoreCase: true),
    ];

    /// <summary>
    /// Must stay above NAME_ENDS, because static fields are filled in the order of the text and
    /// that one reads this.
    /// </summary>
    private static readonly char[] INVALID_CHARS =
    [
        '-', '<', ' ', '"', '\'', '>', '/', '=', '?',
        .. Enumerable.Range(0xFDD0, 32).Select(code => (char)code), // what Unicode keeps free of characters
        '\uFFFE', '\uFFFF',
    ];

    /// <summary>Everything that ends a name or an unquoted value.</summary>
    internal static readonly SearchValues<char> NAME_ENDS = SearchValues.Create(
        Enumerable.Range(0, char.MaxValue + 1).Select(code => (char)code)
            .Where(c => char.IsControl(c) || char.IsWhiteSpace(c) || INVALID_CHARS.Contains(c)).ToArray());

    private static readonly Dictionary<string, XmlTagFlag> TAG_RULES = new() { [XML_HEADER_TAG] = XmlTagFlag.XmlHeader };

    /// <summary>
    /// Looked up with exact case; a name that is not in the table has no flags.
    /// </summary>
    public static XmlTagFlag getTagFlags(string tagName) => TAG_RULES.GetValueOrDefault(tagName);

    /// <summary>
    /// While this is false the parser climbs to the parent, so a tag marked NoNested ends when
    /// another of the same name begins.
    /// </summary>
    public static bool tagMayContain(string parentTag, string childTag)
    {
        var flags = getTagFlags(parentTag);
        if ((flags & XmlTagFlag.NoChildren) != 0)
            return false;
        return (flags & XmlTagFlag.NoNested) == 0 || !parentTag.Equals(childTag, TAG_STRING_COMPARISON);
    }

    /// <summary>
    /// NULL_CHAR is a control character and so ends a name, which makes this false past the end of
    /// the text.
    /// </summary>
    public static bool isTagCharacter(char c) => !NAME_ENDS.Contains(c);
    public static bool isAttributeNameCharacter(char c) => !NAME_ENDS.Contains(c);
    public static bool isAttributeValueCharacter(char c) => !NAME_ENDS.Contains(c);
    public static bool isQuoteChar(char c) => c is DOUBLE_QUOTE or SINGLE_QUOTE;
}
