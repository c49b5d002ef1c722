namespace larkmoor.desktop;

/// <summary>
/// Finds interface elements the way scripts name them: by name, by a path that may skip levels ("GuiTopPanel/TextField"),
/// or by the text that they show, in quotation marks: "Wheat", "Ready in…" for one that begins so, or "…in the letter." for one that ends so.
/// </summary>
public static class ElementFinder
{
    /// <summary>Of several elements the topmost in sight; otherwise one that is hidden; null when there is none.</summary>
    public static Element? Find(Element root, string name)
    {
        Element? inSight = null, hidden = null;
        foreach (var (element, isInSight) in All(root, name))
        {
            if (isInSight) inSight = element; // later ones are drawn on top
            else hidden = element;
        }
        return inSight ?? hidden;
    }

    /// <summary>All that are in sight, the topmost first.</summary>
    public static IEnumerable<Element> InSight(Element root, string name) => All(root, name).Where(found => found.IsInSight).Select(found => found.Element).Reverse();

    public static int CountInSight(Element root, string name) => All(root, name).Count(found => found.IsInSight);

    /// <summary>Nobody sees whether a blank may break.</summary>
    static string Read(string text) => text.Replace('\u00A0', ' ');

    static List<(Element Element, bool IsInSight)> All(Element root, string name)
    {
        var found = new List<(Element, bool)>();
        Func<Element, bool> fits;
        if (name.Length > 1 && name[0] == '"' && name[^1] == '"')
        {
            string text = Read(name[1..^1]);
            fits = text.EndsWith('…') ? element => element is Label label && Read(label.Text).StartsWith(text[..^1], StringComparison.Ordinal)
                : text.StartsWith('…') ? element => element is Label label && Read(label.Text).EndsWith(text[1..], StringComparison.Ordinal)
                : element => element is Label label && Read(label.Text) == text;
        }
        else
        {
            var path = name.Split('/');
            fits = element => element.Name == path[^1] && LiesIn(element, path.AsSpan(..^1));
        }
        Search(root, true, 1);
        return found;

        void Search(Node node, bool active, float alpha)
        {
            active &= node.Active;
            if (node is Element element)
            {
                alpha *= element.Alpha;
                if (fits(element)) found.Add((element, active && alpha > 0));
            }
            foreach (var child in node.Children) Search(child, active, alpha);
        }
    }

    public static bool IsInSight(Element element)
    {
        for (Node? node = element; node != null; node = node.Parent)
            if (!node.Active || node is Element { Alpha: <= 0 }) return false;
        return true;
    }

    /// <summary>The middle of the element, in pixels from the lower left corner.</summary>
    public static Vector2 Middle(Element element) => Vector2.Transform(element.Area.Centre, element.World);

    /// <summary>Whether something below a node lies over the element.</summary>
    public static bool CoversPartOf(Node node, Element element) =>
        node.Children.Any(child => child.Active && ((child is Element { Alpha: > 0 } above && Overlap(above, element)) || CoversPartOf(child, element)));

    public static bool Overlap(Element one, Element other) => !AreaOf(one).Meet(AreaOf(other)).IsEmpty;

    public static bool LiesWithin(Element element, Element frame) => AreaOf(element) is var area && AreaOf(frame).Meet(area) == area;

    static Area AreaOf(Element element) => new(Vector2.Transform(element.Area.Min, element.World), Vector2.Transform(element.Area.Max, element.World));

    /// <summary>The element's own text, or the first one below it.</summary>
    public static string? TextOf(Node node)
    {
        if (node is Label label) return label.Text;
        foreach (var child in node.Children)
            if (child.Active && TextOf(child) is { } text) return text;
        return null;
    }

    static bool LiesIn(Element element, ReadOnlySpan<string> path)
    {
        for (var node = element.Parent; path.Length > 0 && node != null; node = node.Parent)
            if (node.Name == path[^1]) path = path[..^1];
        return path.Length == 0;
    }
}
