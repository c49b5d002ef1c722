using System.Collections;

namespace engine.core.xml;

/// <summary>The nodes inside an element, or those at the top of a document, in their order.</summary>
public class XmlNodeCollection(XmlElementNode? parentNode = null) : IEnumerable<XmlNode>
{
    private readonly List<XmlNode> _nodes = [];
    private readonly XmlElementNode? _parentNode = parentNode;

    internal XmlElementNode? owner => _parentNode;

    /// <summary>At the top of a document: how often anything in it was changed.</summary>
    internal int revision { get; private set; }

    public int count => _nodes.Count;

    public XmlNode this[int index] => _nodes[index];

    /// <summary>Appends a node; text that follows text is joined to it.</summary>
    public void add(XmlNode node)
    {
        append(node);
        onChanged();
    }

    /// <summary>As <see cref="add"/>, while the document is still in the making.</summary>
    internal void append(XmlNode node)
    {
        var last = _nodes.Count > 0 ? _nodes[^1] : null;
        if (last?.nodeType == XmlNodeType.XmlText && node.nodeType == XmlNodeType.XmlText)
        {
            last.html += node.html;
            return;
        }
        node.prevNode = last;
        node.nextNode = null;
        node.holder = this;
        if (last is not null)
            last.nextNode = node;
        _nodes.Add(node);
    }

    public void addRange(IEnumerable<XmlNode> nodes)
    {
        foreach (var node in nodes)
            add(node);
    }

    public void clear()
    {
        _nodes.Clear();
        onChanged();
    }

    public bool remove(XmlNode node)
    {
        int index = _nodes.IndexOf(node);
        if (index >= 0)
            removeAt(index);
        return index >= 0;
    }

    public void removeAt(int index)
    {
        var node = _nodes[index];
        if (node.prevNode is { } previous)
            previous.nextNode = node.nextNode;
        if (node.nextNode is { } next)
            next.prevNode = node.prevNode;
        _nodes.RemoveAt(index);
        onChanged();
    }

    /// <summary>Every node at any depth that passes the test, in the order of the document.</summary>
    public List<XmlNode> find(Func<XmlNode, bool> test) => everyNode().Where(test).ToList();

    /// <summary>As <see cref="find"/>, for nodes of exactly one kind.</summary>
    public IEnumerable<T> findOfType<T>(Func<T, bool>? test = null) where T : XmlNode =>
        everyNode().Where(node => node.GetType() == typeof(T)).Cast<T>().Where(node => test is null || test(node));

    internal XmlNode? first => _nodes.Count > 0 ? _nodes[0] : null;

    internal IEnumerable<XmlNode> everyNode()
    {
        for (var node = first; node is not null; node = following(node, _parentNode))
            yield return node;
    }

    /// <summary>
    /// The next node of the document, as long as it lies within an element (or anywhere, for none). The walk goes by
    /// the links between nodes, so that neither depth nor size costs memory.
    /// </summary>
    internal static XmlNode? following(XmlNode node, XmlElementNode? within)
    {
        if (node is XmlElementNode { hasChildren: true } element)
            return element.children.first;
        while (node.nextNode is null)
        {
            if (node.parentNode == within)
                return null;
            node = node.parentNode!;
        }
        return node.nextNode;
    }

    private void onChanged()
    {
        var top = this;
        while (top._parentNode?.holder is { } holder)
            top = holder;
        top.revision++;
    }

    public IEnumerator<XmlNode> GetEnumerator() => _nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
