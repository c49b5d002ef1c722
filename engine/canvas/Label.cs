using System.Numerics;

namespace tamvik;

/// <summary>A text in its rectangle. The typesetter measures it at once, inside the tree or outside.</summary>
public class Label(Typesetter typesetter, string text = "", TextStyle? style = null, string name = "") : Element(name)
{
    protected Typesetter Typesetter => typesetter;

    public string Text { get; set; } = text;
    public TextStyle Style { get; set; } = style ?? new();

    /// <summary>The size of the text without wrapping, at its full size.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            var size = typesetter.Set(Text, Style).Size;
            return new(size.Width, size.Height);
        }
    }

    protected override Element Create() => new Label(typesetter, Text, Style);
}
