/*
 * Lets XmlNodeCollection join neighbouring XmlText nodes while XmlCDataNode, though derived from
 * text, stays separate.
 */
namespace engine.core.xml;

public enum XmlNodeType
{
    XmlHeader,
    XmlElement,
    XmlText,
    XmlCDataNode,
}
