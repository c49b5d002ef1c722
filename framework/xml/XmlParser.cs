namespace engine.core.xml;

/// <summary>
/// Makes a tree of nodes from any text. It takes what it can and rejects nothing but a tag that names an attribute
/// twice. Texts and values stay as they stand in the document.
/// </summary>
public class XmlParser
{
    private readonly TextParser _scanner = new();
    private readonly List<XmlAttribute> _attributes = [];

    // The objects of a list name the same attributes in the same order, so a name is most often the one expected here.
    private readonly List<string> _expectedNames = [];

    // An answer repeats the same few names thousands of times.
    private readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> _names = new HashSet<string>().GetAlternateLookup<ReadOnlySpan<char>>();

    public XmlDocument parse(string text) => new(text, parseChildren(text));

    public IReadOnlyList<XmlNode> parseChildren(string text)
    {
        _scanner.reset(text);
        var root = new XmlElementNode("[Root]");
        var current = root;
        while (!_scanner.endOfText)
        {
            if (_scanner.peek() != XmlRules.TAG_START)
                parseText(current);
            else if (findCData() is { } definition)
                current.children.append(parseCDataNode(definition));
            else if (_scanner.peek(1) == XmlRules.FORWARD_SLASH)
                current = parseClosingTag(current);
            else if (parseTag() is { } tagName)
                current = parseElement(tagName, current);
            else
                parseText(current);
        }
        return root.children.ToArray();
    }

    /// <summary>Runs up to the next tag. What begins with a stray start of a tag is text as well.</summary>
    private void parseText(XmlElementNode current)
    {
        int start = _scanner.position;
        _scanner.moveAhead();
        _scanner.moveTo(XmlRules.TAG_START);
        current.children.append(new XmlTextNode(_scanner.extract(start, _scanner.position)));
    }

    private CDataDefinition? findCData()
    {
        foreach (var definition in XmlRules.cDataDefinitions)
        {
            if (_scanner.matchesCurrentPosition(definition.startText, definition.ignoreCase))
                return definition;
        }
        return null;
    }

    private XmlCDataNode parseCDataNode(CDataDefinition definition)
    {
        _scanner.moveAhead(definition.startText.Length);
        int start = _scanner.position;
        _scanner.moveTo(definition.endText);
        string content = _scanner.extract(start, _scanner.position);
        _scanner.moveAhead(definition.endText.Length);
        return new XmlCDataNode(definition.startText, definition.endText, content);
    }

    /// <summary>Closes the current element if it is the one that is named; any other closing tag is passed over.</summary>
    private XmlElementNode parseClosingTag(XmlElementNode current)
    {
        _scanner.moveAhead(2);
        var name = _scanner.parseUpTo(XmlRules.NAME_ENDS);
        bool closes = name.Length > 0 && name.Equals(current.tagName, XmlRules.TAG_STRING_COMPARISON);
        movePastTagEnd();
        return closes && current.parentNode is { } parent ? parent : current;
    }

    /// <summary>The name after the start of a tag, or none (and nothing read) when there is no tag here.</summary>
    private string? parseTag()
    {
        int prefix = _scanner.peek(1) is '?' or '!' ? 1 : 0;
        if (_scanner.remaining <= 1 + prefix || !XmlRules.isTagCharacter(_scanner.peek(1 + prefix)))
            return null;
        int start = _scanner.position + 1;
        _scanner.moveAhead(1 + prefix);
        _scanner.parseUpTo(XmlRules.NAME_ENDS);
        return pooled(_scanner.text.AsSpan(start, _scanner.position - start));
    }

    private XmlElementNode parseElement(string tagName, XmlElementNode current)
    {
        var flags = XmlRules.getTagFlags(tagName);
        var attributes = parseAttributes();
        if ((flags & XmlTagFlag.XmlHeader) != 0)
        {
            _scanner.moveTo("?>");
            _scanner.moveAhead(2);
            current.children.append(new XmlHeaderNode(attributes));
            return current;
        }

        bool selfClosing = _scanner.peek() == XmlRules.FORWARD_SLASH;
        movePastTagEnd();
        var element = new XmlElementNode(tagName, attributes);
        while (!XmlRules.tagMayContain(current.tagName, tagName) && current.parentNode is { } parent)
            current = parent;
        current.children.append(element);

        if ((flags & XmlTagFlag.CData) != 0 && !selfClosing)
        {
            if (parseToClosingTag(tagName) is { Length: > 0 } content)
                element.children.append(new XmlCDataNode("", "", content));
            return current;
        }
        bool opens = !selfClosing || (flags & XmlTagFlag.NoSelfClosing) != 0;
        return opens && (flags & XmlTagFlag.NoChildren) == 0 ? element : current;
    }

    private XmlAttributeCollection? parseAttributes()
    {
        _attributes.Clear();
        while (true)
        {
            _scanner.movePastWhitespace();
            if (_scanner.endOfText || !XmlRules.isAttributeNameCharacter(_scanner.peek()))
                break;
            string name = expected(_scanner.parseUpTo(XmlRules.NAME_ENDS), _attributes.Count);
            _scanner.movePastWhitespace();
            string? value = null;
            if (_scanner.peek() == '=')
            {
                _scanner.moveAhead();
                _scanner.movePastWhitespace();
                value = XmlRules.isQuoteChar(_scanner.peek())
                    ? _scanner.parseQuotedText()
                    : _scanner.parseUpTo(XmlRules.NAME_ENDS).ToString();
            }
            foreach (var earlier in _attributes)
            {
                if (ReferenceEquals(earlier.name, name))
                    throw XmlAttributeCollection.duplicate(name);
            }
            _attributes.Add(new XmlAttribute(name, value));
        }
        return _attributes.Count == 0 ? null : XmlAttributeCollection.createFrom(_attributes);
    }

    /// <summary>The raw text up to the closing tag, or none when there is no such tag.</summary>
    private string? parseToClosingTag(string tagName)
    {
        int start = _scanner.position;
        string closing = "</" + tagName;
        while (true)
        {
            _scanner.moveTo(closing, ignoreCase: true);
            if (_scanner.endOfText)
                return null;
            int end = _scanner.position;
            _scanner.moveAhead(closing.Length);
            if (_scanner.endOfText || !XmlRules.isTagCharacter(_scanner.peek()))
            {
                movePastTagEnd();
                return _scanner.extract(start, end);
            }
        }
    }

    private void movePastTagEnd()
    {
        _scanner.moveTo(XmlRules.TAG_END);
        _scanner.moveAhead();
    }

    private string expected(ReadOnlySpan<char> name, int place)
    {
        if (place == _expectedNames.Count)
            _expectedNames.Add("");
        if (!name.SequenceEqual(_expectedNames[place]))
            _expectedNames[place] = pooled(name);
        return _expectedNames[place];
    }

    private string pooled(ReadOnlySpan<char> name)
    {
        if (_names.TryGetValue(name, out string? known))
            return known;
        string made = name.ToString();
        _names.Set.Add(made);
        return made;
    }
}
