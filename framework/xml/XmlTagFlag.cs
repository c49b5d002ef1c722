/*
 * Holds the traits of a tag as separate bits, so several can be combined in one value: NoChildren
 * | CData is 36.
 */
namespace engine.core.xml;

[Flags]
public enum XmlTagFlag
{
    None = 0,
    XmlHeader = 2,
    NoChildren = 4,
    NoNested = 8,
    NoSelfClosing = 16,
    CData = 32,
}
