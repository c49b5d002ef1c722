using System.Collections;

namespace engine.core.xml;

/// <summary>The nodes inside an element, or those at the top of a document, in their order.</summary>
public class XmlNodeCollection(XmlElementNode? parentNode = null) : IEnumerable<XmlNode>
{
    private readonly List<XmlNode> _nodes = [];
    private readonly XmlElementNode? _parentNode = parentNode;

    public int count => _nodes.Count;

    public XmlNode this[int index] => _nodes[index];

    /// <summary>Appends a node; text that follows text is joined to it.</summary>
    public void add(XmlNode node)
    {
        var last = _nodes.Count > 0 ? _nodes[^1] : null;
        if (last?.nodeType == XmlNodeType.XmlText && node.nodeType == XmlNodeType.XmlText)
        {
            last.html += node.html;
            return;
        }
        node.prevNode = last;
        node.nextNode = null;
        node.parentNode = _parentNode;
        if (last is not null)
            last.nextNode = node;
        _nodes.Add(node);
    }

    public void addRange(IEnumerable<XmlNode> nodes)
    {
        foreach (var node in nodes)
            add(node);
    }

    public void clear() => _nodes.Clear();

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
    }

    /// <summary>Every node at any depth that passes the test, in the order of the document.</summary>
    public List<XmlNode> find(Func<XmlNode, bool> test) => everyNode().Where(test).ToList();

    /// <summary>As <see cref="find"/>, for nodes of exactly one kind.</summary>
    public IEnumerable<T> findOfType<T>(Func<T, bool>? test = null) where T : XmlNode =>
        everyNode().Where(node => node.GetType() == typeof(T)).Cast<T>().Where(node => test is null || test(node));

    /// <summary>Walks the whole tree by the links between its nodes, so that neither depth nor size costs memory.</summary>
    internal IEnumerable<XmlNode> everyNode()
    {
        var node = _nodes.Count > 0 ? _nodes[0] : null;
        while (node is not null)
        {
            yield return node;
            if (node is XmlElementNode { hasChildren: true } element)
            {
                node = element.children[0];
                continue;
            }
            while (node is { nextNode: null })
                node = node.parentNode == _parentNode ? null : node.parentNode;
            node = node?.nextNode;
        }
    }

    public IEnumerator<XmlNode> GetEnumerator() => _nodes.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
