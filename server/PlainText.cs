using System.Text;
using System.Text.RegularExpressions;

namespace larkmoor.server;

/// <summary>What players write for others to read: names, messages, notes.</summary>
static partial class PlainText
{
    const int MostMarks = 2;

    /// <summary>One line without signs that would turn, hide, pile up or paint what stands around it.</summary>
    public static string Of(string text, int longest)
    {
        var clean = new StringBuilder();
        int marks = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(rune);
            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            bool isJoiner = rune.Value is 0x200C or 0x200D; // Persian and families need them
            if (marks > MostMarks || (kind is UnicodeCategory.Format && !isJoiner) || kind is UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned) continue;
            clean.Append(kind is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator ? " " : rune.ToString());
        }
        string line = Tag().Replace(clean.ToString().Trim(), "‹");
        return line.Length <= longest ? line : line[..(char.IsHighSurrogate(line[longest - 1]) ? longest - 1 : longest)];
    }

    /// <summary>The beginning of what labels read as an order: "&lt;size=90&gt;". A heart stays one.</summary>
    [GeneratedRegex("<(?=/?(b|size|color)[=>])")]
    private static partial Regex Tag();
}
