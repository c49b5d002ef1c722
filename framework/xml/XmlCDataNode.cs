namespace engine.core.xml;

/// <summary>A comment or a CDATA section, with the delimiters it stood between. It adds nothing to an element's text.</summary>
public class XmlCDataNode(string prefix, string suffix, string? content) : XmlTextNode(content)
{
    public string prefix { get; } = prefix;
    public string suffix { get; } = suffix;

    public override string text
    {
        get => "";
        set { }
    }

    public override XmlNodeType nodeType => XmlNodeType.XmlCDataNode;

    public override string ToString() => prefix + html + suffix;

    internal override void writeTo(StringBuilder markup) => markup.Append(prefix).Append(html).Append(suffix);
}
