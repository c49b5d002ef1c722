/*
 * Collects pieces of text with optional colour, weight and size, then hands the result to a label
 * or returns it as a string. Each append returns a builder, so calls can be chained and the pieces
 * read in call order.
 */
namespace engine.core.interfaces;

/// <summary>Builds the marked-up texts that labels show.</summary>
public interface IRichTextBuilder
{
    IRichTextBuilder appendPlain(string plainText);
    IRichTextBuilder appendPlain(string plainText, int size);
    IRichTextBuilder appendColored(string text, string hexColor);
    IRichTextBuilder appendColored(string text, string hexColor, int size);
    IRichTextBuilder appendBoldedText(string text);
    IRichTextBuilder appendBoldedText(string text, int size);
    IRichTextBuilder appendBoldedAndColored(string text, string hexColor);
    IRichTextBuilder appendBoldedAndColored(string text, string hexColor, int size);
    /// <summary>
    /// Takes a missing field too, and returns a builder like the appends, so a chain can go on
    /// after it.
    /// </summary>
    IRichTextBuilder setTo(ITextFieldZephObject? textField);
    string asString();
}
