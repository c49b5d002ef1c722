namespace engine.core.xml;

/// <summary>A piece of a document: its text form is its markup.</summary>
public abstract class XmlNode
{
    /// <summary>The element around it; none at the top of a document.</summary>
    public XmlElementNode? parentNode => holder?.owner;

    public XmlNode? nextNode { get; internal set; }
    public XmlNode? prevNode { get; internal set; }

    public bool isTopLevelNode => parentNode is null;

    /// <summary>The markup inside, exactly as it stood in the document.</summary>
    public virtual string html
    {
        get => "";
        set { }
    }

    /// <summary>The text inside, decoded.</summary>
    public virtual string text
    {
        get => "";
        set { }
    }

    public abstract XmlNodeType nodeType { get; }

    /// <summary>The collection that the node stands in.</summary>
    internal XmlNodeCollection? holder { get; set; }

    public override string ToString()
    {
        var markup = new StringBuilder();
        writeTo(markup);
        return markup.ToString();
    }

    internal abstract void writeTo(StringBuilder markup);
}
