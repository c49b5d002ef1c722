/*
 * Holds a tag in the tree and turns it back into markup. Children live in an XmlNodeCollection
 * that names this node as its owner, which is how a child finds its parentNode. Setting html or
 * text replaces the children, html by parsing the value and text by adding a single text node.
 * Reading either puts it together from the children each time.
 */
namespace engine.core.xml;

/// <summary>A tag with its attributes and what stands between it and its closing tag.</summary>
public class XmlElementNode(string? tagName, XmlAttributeCollection? attributes = null) : XmlNode
{
    // Most elements of an answer have no children and many no attributes: neither collection is made before it is needed.
    private XmlAttributeCollection? _attributes = attributes;
    private XmlNodeCollection? _children;

    public string tagName { get; } = tagName ?? "";

    public XmlAttributeCollection attributes => _attributes ??= XmlAttributeCollection.createEmpty();

    public XmlNodeCollection children => _children ??= new XmlNodeCollection(this);

    /// <summary>
    /// Asks the field and not the property, so that the question alone makes no collection.
    /// </summary>
    public bool hasChildren => _children is { count: > 0 };

    /// <summary>
    /// An element without children is written in the short form unless its flags forbid it, so
    /// &lt;a&gt;&lt;/a&gt; comes out as &lt;a /&gt;.
    /// </summary>
    public bool isSelfClosing => !hasChildren && (XmlRules.getTagFlags(tagName) & XmlTagFlag.NoSelfClosing) == 0;

    public override XmlNodeType nodeType => XmlNodeType.XmlElement;

    public override string html
    {
        get
        {
            if (!hasChildren)
                return "";
            return children.count == 1 ? children[0].ToString() : string.Concat(children);
        }
        set
        {
            children.clear();
            // The parsed nodes hung under a temporary root; adding them here gives them this
            // collection as holder and links them anew.
            if (!string.IsNullOrEmpty(value))
                children.addRange(new XmlParser().parseChildren(value));
        }
    }

    public override string text
    {
        // Joins the text at every depth; comments and CDATA sections give an empty one.
        get => hasChildren ? string.Concat(children.Select(child => child.text)) : "";
        set
        {
            children.clear();
            if (!string.IsNullOrEmpty(value))
                children.add(new XmlTextNode { text = value });
        }
    }

    internal override void writeTo(StringBuilder markup)
    {
        // The attributes bring their own leading spaces, so none is added after the name.
        markup.Append(XmlRules.TAG_START).Append(tagName).Append(attributes);
        if (isSelfClosing)
        {
            markup.Append(' ').Append(XmlRules.FORWARD_SLASH).Append(XmlRules.TAG_END);
            return;
        }
        markup.Append(XmlRules.TAG_END);
        foreach (var child in children)
            child.writeTo(markup);
        markup.Append(XmlRules.TAG_START).Append(XmlRules.FORWARD_SLASH).Append(tagName).Append(XmlRules.TAG_END);
    }
}
