/*
 * Keeps a text and a position in it, from which XmlParser cuts names, values and content. Looking
 * ahead leaves the position alone; the move and parse methods advance it, and the parse methods
 * also return what they read. A search that finds nothing ends at the end of the text instead of
 * failing, so callers check endOfText or the next character afterwards.
 */
using System.Buffers;

namespace engine.core.xml;

/// <summary>Goes through a text from its start to its end.</summary>
public class TextParser
{
    /// <summary>What is read past the end.</summary>
    public const char NULL_CHAR = '\0';

    public TextParser(string? text = null) => reset(text);

    public string text { get; private set; } = "";
    public int position { get; private set; }

    public int remaining => text.Length - position;
    public bool endOfText => position >= text.Length;

    /// <summary>
    /// Needs a position no greater than the length, which the capping in moveAhead and moveBy
    /// upholds.
    /// </summary>
    private ReadOnlySpan<char> rest => text.AsSpan(position);

    public void reset() => position = 0;

    public void reset(string? text)
    {
        this.text = text ?? "";
        position = 0;
    }

    public char peek(int ahead = 0)
    {
        int at = position + ahead;
        return at >= 0 && at < text.Length ? text[at] : NULL_CHAR;
    }

    /// <summary>
    /// An empty text would match anywhere, so it is ruled out first.
    /// </summary>
    public bool matchesCurrentPosition(string text, bool ignoreCase = false) =>
        text.Length > 0 && rest.StartsWith(text, comparison(ignoreCase));

    public string extract(int start, int? end = null) => text[start..(end ?? text.Length)];

    public void moveAhead(int count = 1) => position = Math.Min(position + count, text.Length);

    public void moveTo(string text, bool ignoreCase = false) => moveBy(rest.IndexOf(text, comparison(ignoreCase)));

    /// <summary>
    /// Stops on whichever of the characters comes first, without passing it.
    /// </summary>
    public void moveTo(params ReadOnlySpan<char> characters) => moveBy(rest.IndexOfAny(characters));

    public void movePast(params ReadOnlySpan<char> characters) => moveBy(rest.IndexOfAnyExcept(characters));

    public void moveToEndOfLine() => moveTo('\r', '\n');

    public void movePastWhitespace()
    {
        while (position < text.Length && char.IsWhiteSpace(text[position]))
            position++;
    }

    /// <summary>The characters from here on for which the test holds.</summary>
    public string parseWhile(Func<char, bool> test)
    {
        int start = position;
        while (position < text.Length && test(text[position]))
            position++;
        return text[start..position];
    }

    /// <summary>The characters from here up to the first of the given ones.</summary>
    internal ReadOnlySpan<char> parseUpTo(SearchValues<char> ends)
    {
        // The result is a slice of the text, not a copy, and the character that ended it is still
        // to be read.
        int start = position;
        moveBy(rest.IndexOfAny(ends));
        return text.AsSpan(start, position - start);
    }

    /// <summary>The text between the quote here and the next one of its kind; a doubled quote inside stands for one.</summary>
    public string parseQuotedText()
    {
        char quote = peek();
        moveAhead();
        string value = takeUpTo(quote);
        // At the end peek gives NULL_CHAR, which would equal a quote that was itself read past the
        // end; endOfText tells the two apart.
        if (peek() != quote || endOfText)
            return value;

        var whole = new StringBuilder(value);
        // For "a""b" the first part is a and the position is on the third quote. That quote is
        // skipped, one quote and b are appended, and the result is a"b.
        while (peek() == quote && !endOfText)
        {
            moveAhead();
            whole.Append(quote).Append(takeUpTo(quote));
        }
        return whole.ToString();
    }

    /// <summary>
    /// Steps over the end character but leaves it out of the result. If it is missing, the whole
    /// rest is taken.
    /// </summary>
    private string takeUpTo(char end)
    {
        int start = position;
        moveTo(end);
        string taken = text[start..position];
        moveAhead();
        return taken;
    }

    /// <summary>
    /// The searches give -1 when nothing is found, which becomes the end of the text.
    /// </summary>
    private void moveBy(int distance) => position = distance < 0 ? text.Length : position + distance;

    private static StringComparison comparison(bool ignoreCase) => ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
}
