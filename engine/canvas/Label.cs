using System.Numerics;

namespace tamvik;

/// <summary>A text in its rectangle. The typesetter measures it at once, inside the tree or outside.</summary>
public partial class Label(Typesetter typesetter, string text = "", TextStyle? style = null, string name = "") : Element(name)
{
    protected readonly Typesetter typesetter = typesetter;

    public string Text
    {
        get;
        set
        {
            lines = null;
            SetContent(ref field, value);
        }
    } = text;

    public TextStyle Style
    {
        get;
        set
        {
            lines = null;
            SetContent(ref field, value);
        }
    } = style ?? new();

    /// <summary>The text as it stands now, with its lines. A rectangle without size has no bounds: the text hangs on its point.</summary>
    public TextLayout Lines => typesetter.Set(Text, Style, Size);

    protected override Vector2 ContentWithin(float width) =>
        Layout?.Flow > Flow.Free ? base.ContentWithin(width) : typesetter.Measure(Text, Style, float.IsFinite(width) ? width : 0);

    protected override Element Create() => new Label(typesetter);

    protected override void TakeFrom(Element other)
    {
        base.TakeFrom(other);
        (Text, Style) = (((Label)other).Text, ((Label)other).Style);
    }
}
