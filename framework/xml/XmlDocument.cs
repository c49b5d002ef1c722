namespace engine.core.xml;

/// <summary>A text with markup, as an answer of the server is, searched for elements at any depth.</summary>
public class XmlDocument
{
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
    public bool hasElementWithTag(string tagName) => findTags(tagName).Any();

    public XmlElement getFirstElementWithTagName(string tagName)
    {
        var found = findTags(tagName).FirstOrDefault() ?? throw new ArgumentException($"XML has no elements with such tag: '{tagName}'.");
        return new XmlElement(found);
    }

    public IEnumerable<XmlElement> getAllElementsWithTagName(string tagName) => findTags(tagName).Select(node => new XmlElement(node));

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
