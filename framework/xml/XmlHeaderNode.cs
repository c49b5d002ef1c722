/*
 * Keeps the attributes of the declaration and writes them back as in <?xml version="1.0" ?>; the
 * parser never opens it, so nothing is nested in it.
 */
namespace engine.core.xml;

/// <summary>The declaration at the head of a document.</summary>
public class XmlHeaderNode(XmlAttributeCollection? attributes = null) : XmlNode
{
    public XmlAttributeCollection attributes { get; } = attributes ?? XmlAttributeCollection.createEmpty();

    public override XmlNodeType nodeType => XmlNodeType.XmlHeader;

    internal override void writeTo(StringBuilder markup) =>
        markup.Append(XmlRules.TAG_START).Append(XmlRules.XML_HEADER_TAG).Append(attributes).Append(" ?").Append(XmlRules.TAG_END);
}
