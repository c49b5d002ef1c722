namespace engine.core.xml;

/// <summary>A text with markup, as an answer of the server is, searched for elements at any depth.</summary>
public class XmlDocument
{
    private Dictionary<string, XmlElementNode>? _firstByTag;
    private int _indexedRevision;

    internal XmlDocument(string innerXml, IEnumerable<XmlNode> nodes)
    {
        this.innerXml = innerXml;
        rootNodes.addRange(nodes);
    }

    /// <summary>The text it was made from.</summary>
    public string innerXml { get; }

    public XmlNodeCollection rootNodes { get; } = new();

    public static XmlDocument fromText(string xml)
    {
        ArgumentNullException.ThrowIfNull(xml);
        return new XmlParser().parse(xml);
    }

    public static XmlDocument fromFile(string path) => fromText(File.ReadAllText(path));

    /// <summary>Whether there is an element of that name, in whatever case it is written.</summary>
    public bool hasElementWithTag(string tagName) => findFirst(tagName) is not null;

    public XmlElement getFirstElementWithTagName(string tagName)
    {
        var found = findFirst(tagName) ?? throw new ArgumentException($"XML has no elements with such tag: '{tagName}'.");
        return new XmlElement(found);
    }

    public IEnumerable<XmlElement> getAllElementsWithTagName(string tagName) => findTags(tagName).Select(node => new XmlElement(node));

    /// <summary>Some sixty readers look for their element in every answer, so the first of each name is remembered.</summary>
    private XmlElementNode? findFirst(string tagName)
    {
        if (_firstByTag is null || _indexedRevision != rootNodes.revision)
        {
            _indexedRevision = rootNodes.revision;
            _firstByTag = new Dictionary<string, XmlElementNode>(StringComparer.FromComparison(XmlRules.TAG_STRING_COMPARISON));
            string? previous = null;
            for (var node = rootNodes.first; node is not null; node = XmlNodeCollection.following(node, null))
            {
                // A list of objects repeats one name, which is one text.
                if (node is not XmlElementNode element || ReferenceEquals(element.tagName, previous))
                    continue;
                previous = element.tagName;
                _firstByTag.TryAdd(previous, element);
            }
        }
        return _firstByTag.GetValueOrDefault(tagName);
    }

    public IEnumerable<XmlElementNode> findTags(string tagName, Func<XmlElementNode, bool>? test = null)
    {
        foreach (var node in rootNodes.everyNode())
        {
            if (node is XmlElementNode element && element.tagName.Equals(tagName, XmlRules.TAG_STRING_COMPARISON) && (test is null || test(element)))
                yield return element;
        }
    }

    public List<XmlNode> find(Func<XmlNode, bool> test) => rootNodes.find(test);

    public IEnumerable<T> findOfType<T>(Func<T, bool>? test = null) where T : XmlNode => rootNodes.findOfType(test);
}
