using larkmoor.art.content;
using larkmoor.art.ui;
using SkiaSharp;

namespace larkmoor.art.layouts;

/// <summary>
/// Reads a window or panel as people write it: an object for each element, whose members are its properties and, under their own names,
/// its children. Whatever isn't said has a sensible value, and "use" takes a ready-made piece. resources/README.md shows how.
/// </summary>
public sealed class Layout
{
    static readonly HashSet<string> properties =
    [
        "use", "at", "size", "picture", "text", "on", "color", "align", "lines", "say", "tint", "turn", "scale", "flip", "mask", "hidden", "paint", "icon", "from", "repeat", "step", "was", "children",
    ];

    static readonly (string Season, string Flower)[] flowers = [("WinterSeason", "season_fir"), ("SummerSeason", "season_sunflower"), ("AutumnSeason", "season_oak")];

    readonly ICollection<Fault> faults;

    public ContentFile File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File.Path);
    public Node Root { get; }

    /// <param name="all">Those to which it may be like.</param>
    public Layout(ContentFile file, IReadOnlyDictionary<string, Json> all, ICollection<Fault> faults)
    {
        (File, this.faults) = (file, faults);
        Root = Make(Twins.Dress(file.Root, all));
        Root.Name = Name;
        Plant(Root);
    }

    /// <summary>In three seasons something else grows out from behind a ribbon, over the sprig that is always there.</summary>
    static void Plant(Node node)
    {
        foreach (var child in node.Children.ToList())
        {
            Plant(child);
            if (child.Picture != "sprig") continue;
            node.Children.InsertRange(node.Children.IndexOf(child) + 1, flowers.Select(it => new Node
            {
                Name = it.Season + child.Name, Picture = it.Flower, X = child.X + (child.Mirrored ? -6 : 6), Y = child.Y, Mirrored = child.Mirrored,
            }));
        }
    }

    /// <summary>One element, or as many as "repeat" says: "{0}" in a name is its number, and "step" leads from one to the next.</summary>
    IEnumerable<Node> Read(string name, Json written)
    {
        for (int i = 0; i < written.getInt("repeat", 1); i++)
        {
            var node = Make(written);
            node.Name = name.Replace("{0}", (i + 1).ToString());
            node.X += written["step"][0].asFloat() * i;
            node.Y += written["step"][1].asFloat() * i;
            yield return node;
        }
    }

    Node Make(Json written)
    {
        var node = new Node { X = written["at"][0].asFloat(), Y = written["at"][1].asFloat() };
        if (written.getTextOrNull("use") is { } piece)
        {
            if (Pieces.All.TryGetValue(piece, out var build)) build(node, new(written));
            else Complain(piece, $"There is no piece \"{piece}\".");
        }
        else if (written.has("size")) (node.Width, node.Height) = written["size"].isArray ? (written["size"][0].asFloat(), written["size"][1].asFloat()) : (written.getFloat("size"), 0);
        if (written.getTextOrNull("picture") is { } picture) node.Picture = picture;
        if (written.getTextOrNull("text") is { } style) Letter(node, written, style);
        if (written.getTextOrNull("tint") is { } tint) node.Tint = SKColor.Parse(tint);
        (node.Rotation, node.Scale) = (written.getFloat("turn"), written.getFloat("scale", 1));
        (node.Mirrored, node.Mask, node.Hidden) = (written.getBool("flip"), node.Mask || written.getBool("mask"), written.getBool("hidden"));
        if (written.getText("from") == "left") node.PivotX = 0;

        foreach (var (key, child) in written.members)
        {
            if (key == "children") foreach (var (name, named) in child.members) Add(node, name, named);
            else if (!properties.Contains(key)) Add(node, key, child);
        }
        return node;
    }

    /// <summary>An element that a piece has already is moved, resized, renamed, left out, breaks its lines or says something else; any other one is new.</summary>
    void Add(Node node, string name, Json written)
    {
        if (written.kind == JsonKind.Bool && node.Children.RemoveAll(child => child.Name == name) > 0) return;
        if (!written.isObject) Complain(name, $"\"{name}\" is neither a property nor an element.");
        else if (node.Children.Find(child => child.Name == written.getText("was", name)) is { } present)
        {
            present.Name = name;
            if (written.has("at")) (present.X, present.Y) = (written["at"][0].asFloat(), written["at"][1].asFloat());
            if (written["size"].isArray) (present.Width, present.Height) = (written["size"][0].asFloat(), written["size"][1].asFloat());
            else if (written.has("size") && present.Style != null) present.Width = written.getFloat("size"); // a text is as high as its letters
            if (written.has("scale")) present.Scale = written.getFloat("scale");
            if (written.has("say")) present.Text = written.getText("say");
            if (written.has("lines")) present.Wraps = written.getInt("lines") > 1;
            foreach (var (key, child) in written.members)
                if (!properties.Contains(key)) Add(present, key, child);
        }
        else if (written.getTextOrNull("was") is { } lost) Complain(lost, $"The piece brings no \"{lost}\".");
        else node.Children.AddRange(Read(name, written));
    }

    void Letter(Node node, Json written, string style)
    {
        if (!TextStyle.All.TryGetValue(style, out var look))
        {
            Complain(style, $"There is no text style \"{style}\".");
            return;
        }
        if (written.getTextOrNull("on") is { } paint) look = look.On(Skin.Paint(paint));
        if (written.getTextOrNull("color") is { } color) look = look with { Colour = SKColor.Parse(color) };
        int lines = written.getInt("lines", 1);
        (node.Style, node.Text, node.Wraps) = (look, written.getText("say"), lines > 1);
        node.Align = written.getText("align") switch { "left" => Align.Left, "top left" => Align.TopLeft, "right" => Align.Right, _ => Align.Centre };
        if (node.Height == 0) node.Height = MathF.Ceiling(lines * look.Size * 1.4f);
    }

    void Complain(string word, string message) => faults.Add(new(File.Path, File.Line(word), message));
}
