/*
 * Collects pieces of text in one buffer, wrapping each in tags for size, colour or bold before it
 * is added. Each append returns the builder itself, so calls can be chained, and setTo or asString
 * hands out what has gathered so far.
 */
using System.Text;

namespace tamvikwrapper;

/// <summary>Builds the marked-up texts that labels show.</summary>
public sealed class TamvikRichTextBuilder(string initialText = "") : IRichTextBuilder
{
    private readonly StringBuilder _builder = new(initialText);

    public IRichTextBuilder appendPlain(string plainText) => add(plainText);
    public IRichTextBuilder appendPlain(string plainText, int size) => add(sized(plainText, size));
    public IRichTextBuilder appendColored(string text, string hexColor) => add(colored(text, hexColor));
    public IRichTextBuilder appendColored(string text, string hexColor, int size) => add(sized(colored(text, hexColor), size));
    public IRichTextBuilder appendBoldedText(string text) => add(bold(text));
    public IRichTextBuilder appendBoldedText(string text, int size) => add(sized(bold(text), size));
    public IRichTextBuilder appendBoldedAndColored(string text, string hexColor) => add(colored(bold(text), hexColor));
    /// <summary>
    /// Bold lies innermost and size outermost: "Hi", "red" and 12 give
    /// &lt;size=12&gt;&lt;color=red&gt;&lt;b&gt;Hi&lt;/b&gt;&lt;/color&gt;&lt;/size&gt;.
    /// </summary>
    public IRichTextBuilder appendBoldedAndColored(string text, string hexColor, int size) => add(sized(colored(bold(text), hexColor), size));

    /// <summary>
    /// Without a field nothing is set and the chain goes on. The buffer isn't emptied, and text
    /// added later needs another setTo to show.
    /// </summary>
    public IRichTextBuilder setTo(ITextFieldZephObject? textField)
    {
        textField?.text = asString();
        return this;
    }

    public string asString() => _builder.ToString();

    private static string sized(string text, int size) => $"<size={size}>{text}</size>";
    private static string colored(string text, string color) => $"<color={color}>{text}</color>";
    private static string bold(string text) => $"<b>{text}</b>";

    private TamvikRichTextBuilder add(string text)
    {
        _builder.Append(text);
        return this;
    }
}
