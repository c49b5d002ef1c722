/*
 * Turns a tree of nodes into the JSON that the game reads, either as an asset or on the console.
 * Both ways go through Write, which calls itself for the children and takes sizes from SizeOf and
 * text settings from Format. The kit's pictures, loaded once, decide where the air around a shape
 * has to be reckoned in.
 */
using System.Globalization;
using System.Text;
using larkmoor.art.content;
using larkmoor.art.ui;
using SkiaSharp;

namespace larkmoor.art.layouts;

/// <summary>Writes elements in the form that the game builds windows from.</summary>
static class LayoutWriter
{
    static readonly Dictionary<string, Picture> kit = Skin.Pictures().ToDictionary(picture => picture.Name);

    public static Asset Asset(Layout layout)
    {
        // The JSON is made at once and only its encoding waits, so later changes to the layout
        // don't reach the asset.
        string text = Write(layout.Root).toText();
        return new($"kelvarn/gui/windows/{layout.Name}.json", () => Encoding.UTF8.GetBytes(text));
    }

    /// <summary>One layout on the console, or what is wrong with it.</summary>
    public static int Print(string name)
    {
        List<Fault> faults = [];
        var files = ContentFile.All("layouts", faults).ToDictionary(file => Path.GetFileNameWithoutExtension(file.Path));
        // The roots of all files go along because a layout may be like another one. Faults from
        // reading the files and from building this layout end in one list, and a single one
        // withholds the output.
        var layout = files.TryGetValue(name, out var file) ? new Layout(file, files.ToDictionary(other => other.Key, other => other.Value.Root), faults) : null;
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        if (layout == null || faults.Count > 0) return 1;
        Console.WriteLine(Write(layout.Root).toText());
        return 0;
    }

    public static Json Write(Node node)
    {
        // A picture comes first: a node with both picture and style is written as an image,
        // without its text.
        bool isText = node.Picture == null && node.Style != null;
        var written = Json.obj(("resourceName", node.Name), ("type", node.Picture != null ? "image" : isText ? "text" : "container"));
        var (width, height) = (node.Width, node.Height);
        if (node.Picture != null)
        {
            written.set("assetFile", $"/gui/{node.Picture}.png");
            (width, height) = SizeOf(node, node.Picture);
            if (node.Mask) written.set("mask", true);
            if (node.Tint != SKColors.White) written.set("color", Color(node.Tint));
        }
        if (isText) written.set("textFormat", Format(node, node.Style!)).set("text", node.Text ?? "");
        // The shift is one Air to the left at pivot 0 and nothing at 0.5, where the air lies
        // evenly on both sides.
        float x = node.X + (kit.ContainsKey(node.Picture ?? "") ? 2 * Picture.Air * (node.PivotX - .5f) : 0); // the shape begins at the pivot, not its air
        written.set("x", x).set("y", node.Y).set("width", width).set("height", height).set("active", !node.Hidden);
        // Mirroring is a negative scale in x: a mirrored node at 0.5 becomes "-0.5:0.5:1".
        written.set("scale", $"{Number(node.Mirrored ? -node.Scale : node.Scale)}:{Number(node.Scale)}:1").set("pivot", $"{Number(node.PivotX)}:0.5").set("rotation", $"0:0:{Number(node.Rotation)}");
        if (node.Children.Count > 0) written.set("childs", Json.array(node.Children, Write));
        return written;
    }

    /// <summary>Pictures of the kit have air around their shape: what stretches keeps it, what doesn't grows with it.</summary>
    static (float Width, float Height) SizeOf(Node node, string name)
    {
        const float Air = 2 * Picture.Air;
        // Outside the kit a missing height means a square: 64 and 0 give 64 by 64.
        if (!kit.TryGetValue(name, out var picture)) return (node.Width, node.Height > 0 ? node.Height : node.Width);
        if (picture.Slice > 0) return ((node.Width > 0 ? node.Width : picture.Width) + Air, (node.Height > 0 ? node.Height : picture.Height) + Air);
        // Only the width counts here, and a height in the node is ignored, so the picture keeps
        // its proportions. Twice the width doubles the air too.
        float scale = node.Width > 0 ? node.Width / picture.Width : 1;
        return ((picture.Width + Air) * scale, (picture.Height + Air) * scale);
    }

    static Json Format(Node node, TextStyle style)
    {
        // A half goes to the even number, so 22.5 becomes 22. This is also the upper limit for
        // best fit, so a text can shrink but not outgrow its style.
        int size = (int)MathF.Round(style.Size);
        var format = Json.obj(
            ("size", size), ("font", $"/font/{style.Font}"), ("align", (int)node.Align), ("horizontalWrapMode", node.Wraps ? 0 : 1), ("verticalWrapMode", 1),
            ("color", Color(style.Colour)), ("resizeTextForBestFit", true), ("resizeTextMinSize", (int)TextStyle.Smallest), ("resizeTextMaxSize", size));
        // The shadow depends on the outline: without one, Drop has no effect.
        if (style.Outline > 0)
        {
            format.set("outline", Json.obj(("x", style.Outline), ("y", -style.Outline), ("color", Color(style.OutlineColour))));
            format.set("shadow", Json.obj(("x", 0), ("y", -style.Drop), ("color", Color(style.OutlineColour))));
        }
        return format;
    }

    /// <summary>
    /// Alpha comes last and is left out when opaque: "#FF0000", but "#FF000080". SKColor.Parse
    /// expects it first, so such a value can't be copied back into a layout.
    /// </summary>
    static string Color(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}{(color.Alpha < 255 ? color.Alpha.ToString("X2") : "")}";

    /// <summary>
    /// The invariant culture keeps the decimal point on every machine; 0.33333 becomes "0.333" and
    /// 1 stays "1".
    /// </summary>
    static string Number(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);
}
