/*
 * Stores its text in escaped form alone: html and writeTo pass it on unchanged, while text decodes
 * on reading and encodes on writing. Whatever comes in through the constructor or html must
 * therefore be escaped already; a null constructor argument becomes empty text.
 */
namespace engine.core.xml;

/// <summary>Text between tags.</summary>
public class XmlTextNode(string? content = null) : XmlNode
{
    private string _content = content ?? "";

    public override string html
    {
        get => _content;
        set => _content = value;
    }

    public override string text
    {
        get => TagEscaper.decode(_content);
        set => _content = TagEscaper.encode(value);
    }

    public override XmlNodeType nodeType => XmlNodeType.XmlText;

    public override string ToString() => _content;

    internal override void writeTo(StringBuilder markup) => markup.Append(_content);
}
