/*
 * Wraps an XmlElementNode for reading by name. Making one wraps the whole tree of elements below
 * it at once, through XmlElementsCollection.createFrom, which calls back into this constructor.
 * That list of children then stays fixed, while innerText and attributes go to the node and show
 * its present state. Attributes set here therefore change the node itself, and with it the
 * document's markup.
 */
namespace engine.core.xml;

/// <summary>An element as the readers of answers see it: a name, attributes, and the elements inside.</summary>
public class XmlElement
{
    private readonly XmlElementNode _internalElement;
    private readonly XmlElementsCollection _childs;

    public XmlElement(XmlElementNode element)
    {
        ArgumentNullException.ThrowIfNull(element);
        _internalElement = element;
        _childs = element.hasChildren ? XmlElementsCollection.createFrom(element.children) : XmlElementsCollection.createEmpty();
    }

    public XmlElement(string tagName)
    {
        ArgumentNullException.ThrowIfNull(tagName);
        _internalElement = new XmlElementNode(tagName);
        _childs = XmlElementsCollection.createEmpty();
    }

    public string name => _internalElement.tagName;

    /// <summary>Everything inside, exactly as it stands in the document.</summary>
    public string innerText => _internalElement.html;

    public XmlAttributeCollection attributes => _internalElement.attributes;

    public bool hasAttributes => attributes.count > 0;

    /// <summary>The elements inside, as they were when this one was made.</summary>
    public XmlElementsCollection childrens => _childs;

    public bool hasAttribute(string name) => attributes.hasAttribute(name);

    public XmlAttribute getAttribute(string name) =>
        attributes.find(name) ?? throw new ArgumentException($"Tag '{this.name}' has no attribute with name '{name}'.");

    /// <summary>
    /// Child names are compared with exact case, unlike the searches in XmlDocument, which ignore
    /// it.
    /// </summary>
    public bool hasChildWithName(string tagName) => _childs.hasElement(tagName);

    public IEnumerable<XmlElement> getChildsByName(string? tagName)
    {
        if (string.IsNullOrEmpty(tagName))
            yield break;
        foreach (var child in _childs)
        {
            // Each match gets a new wrapper around the same node, so its children are collected
            // anew and include changes made to the node since.
            if (child.name == tagName)
                yield return new XmlElement(child._internalElement);
        }
    }

    public XmlElement? getChildByName(string? tagName) => getChildsByName(tagName).FirstOrDefault();

    /// <summary>
    /// Throws an ArgumentException if the name is already there, whereas setAttribute replaces the
    /// value in place.
    /// </summary>
    public void addAttribute(string name, object? value) => attributes.add(makeAttribute(name, value));

    public void setAttribute(string name, object? value) => attributes[name] = makeAttribute(name, value);

    /// <summary>
    /// The invariant culture keeps numbers the same on every machine: 1.5 gives "1.5", never "1,5".
    /// A null value becomes an empty text, so the attribute is still written with an equals sign.
    /// </summary>
    private static XmlAttribute makeAttribute(string name, object? value) =>
        new(name, Convert.ToString(value, CultureInfo.InvariantCulture));
}
