using System.Collections;

namespace engine.core.xml;

/// <summary>
/// The attributes of a tag by their exact names, in the order in which they came. A tag has few of them, so they
/// are looked through one by one.
/// </summary>
public class XmlAttributeCollection : IEnumerable<XmlAttribute>
{
    private XmlAttribute[] _attributes;

    private XmlAttributeCollection(XmlAttribute[] attributes)
    {
        _attributes = attributes;
        count = attributes.Length;
    }

    /// <summary>A copy that shares the attributes themselves.</summary>
    public XmlAttributeCollection(XmlAttributeCollection other) : this(other._attributes.AsSpan(0, other.count).ToArray())
    {
    }

    public int count { get; private set; }

    public static XmlAttributeCollection createEmpty() => new([]);

    /// <summary>For the parser, which has seen that no two names are the same.</summary>
    internal static XmlAttributeCollection createFrom(List<XmlAttribute> attributes) => new(attributes.ToArray());

    public XmlAttribute this[string name]
    {
        get => find(name) ?? throw new KeyNotFoundException($"No attribute '{name}'.");
        set
        {
            int at = indexOf(name);
            if (at >= 0)
                _attributes[at] = value;
            else
                append(value);
        }
    }

    public bool hasAttribute(string name) => indexOf(name) >= 0;

    public XmlAttribute? find(string name)
    {
        int at = indexOf(name);
        return at < 0 ? null : _attributes[at];
    }

    public void add(XmlAttribute attribute)
    {
        if (hasAttribute(attribute.name))
            throw duplicate(attribute.name);
        append(attribute);
    }

    public bool remove(string name)
    {
        int at = indexOf(name);
        if (at < 0)
            return false;
        count--;
        Array.Copy(_attributes, at + 1, _attributes, at, count - at);
        return true;
    }

    internal static ArgumentException duplicate(string name) => new($"An attribute with the name '{name}' has already been added.");

    private int indexOf(string name)
    {
        for (int i = 0; i < count; i++)
        {
            if (_attributes[i].name == name)
                return i;
        }
        return -1;
    }

    private void append(XmlAttribute attribute)
    {
        if (count == _attributes.Length)
            Array.Resize(ref _attributes, Math.Max(4, count * 2));
        _attributes[count++] = attribute;
    }

    public IEnumerator<XmlAttribute> GetEnumerator()
    {
        for (int i = 0; i < count; i++)
            yield return _attributes[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => count == 0 ? "" : string.Concat(this.Select(attribute => " " + attribute));
}
