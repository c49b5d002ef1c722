using System.Text;
using System.Text.RegularExpressions;

namespace larkmoor.server;

/// <summary>Writes answers the way that the client reads them: values stand in apostrophes, one inside is doubled, and nothing else is encoded.</summary>
public sealed class AnswerWriter
{
    readonly StringBuilder text = new();
    readonly Stack<string> open = [];
    bool inTag;

    public void Begin(string element)
    {
        CloseTag();
        text.Append('<').Append(element);
        open.Push(element);
        inTag = true;
    }

    public void Attribute(string name, string value)
    {
        if (!inTag) throw new InvalidOperationException($"Attribute {name} comes after the content of its element.");
        text.Append(' ').Append(name).Append("='").Append(value.Replace("'", "''")).Append('\'');
    }

    public void Attribute(string name, long value) => Attribute(name, value.ToString(CultureInfo.InvariantCulture));

    public void Element(string name, params ReadOnlySpan<(string name, string value)> attributes)
    {
        Begin(name);
        foreach (var (attribute, value) in attributes) Attribute(attribute, value);
        End();
    }

    /// <summary>Text inside an element. It can't hold markup.</summary>
    public void Text(string content)
    {
        CloseTag();
        text.Append(content.Replace('<', '(').Replace('>', ')'));
    }

    public void End()
    {
        string element = open.Pop();
        if (inTag) text.Append("/>");
        else text.Append("</").Append(element).Append('>');
        inTag = false;
    }

    public override string ToString() => text.ToString();

    /// <summary>The answer with an element, which has no attributes, as a newer one tells it.</summary>
    public static string Renew(string answer, string element, string newer)
    {
        // Values may hold anything that players write.
        var markup = new Regex($"'[^']*'|<{element}(?:/>|>(?>(?:'[^']*'|[^'<]+|<(?!/{element}>))*)</{element}>)");
        string told = markup.Matches(newer).First(IsElement).Value;
        return markup.Replace(answer, match => IsElement(match) ? told : match.Value);

        static bool IsElement(Match match) => match.Value[0] == '<';
    }

    void CloseTag()
    {
        if (inTag) text.Append('>');
        inTag = false;
    }
}
