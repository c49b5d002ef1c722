/*
 * A fixed list of wrapped elements, found by index or by exact name. createFrom picks the elements
 * out of a node's children and leaves out text, comments and headers.
 */
using System.Collections;

namespace engine.core.xml;

/// <summary>Elements in their order.</summary>
public class XmlElementsCollection : IEnumerable<XmlElement>
{
    /// <summary>
    /// Nothing here alters a collection, so one empty instance can serve all childless elements.
    /// </summary>
    private static readonly XmlElementsCollection EMPTY = new([]);

    private readonly IReadOnlyList<XmlElement> _elems;

    public XmlElementsCollection(IReadOnlyList<XmlElement> elems)
    {
        ArgumentNullException.ThrowIfNull(elems);
        // The list is kept, not copied: a caller that changes it later changes this collection
        // too.
        _elems = elems;
    }

    public int count => _elems.Count;

    public XmlElement this[int index] => _elems[index];

    /// <summary>The first element with exactly that name.</summary>
    public XmlElement? this[string name]
    {
        get
        {
            foreach (var element in _elems)
            {
                if (element.name == name)
                    return element;
            }
            return null;
        }
    }

    public static XmlElementsCollection createEmpty() => EMPTY;

    public static XmlElementsCollection createFrom(XmlNodeCollection nodes)
    {
        int count = 0;
        // Counting first gives an array of exact size: text, element, text, element makes 2. The
        // count goes by nodeType and the filling by class, so only XmlElementNode may report
        // XmlElement; otherwise slots would stay null or run out.
        for (int i = 0; i < nodes.count; i++)
            count += nodes[i].nodeType == XmlNodeType.XmlElement ? 1 : 0;
        if (count == 0)
            return EMPTY;

        var elements = new XmlElement[count];
        int at = 0;
        for (int i = 0; i < nodes.count; i++)
        {
            if (nodes[i] is XmlElementNode element)
                elements[at++] = new XmlElement(element);
        }
        return new XmlElementsCollection(elements);
    }

    public bool hasElement(string name) => this[name] is not null;

    public IEnumerator<XmlElement> GetEnumerator() => _elems.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
