namespace engine.core.ui.layout;

/// <summary>
/// A field that the layout fills: a display object, a text, a picture, or a part of the window, which is then made around
/// its element. What may be missing is declared as nullable; the build refuses a layout that lacks anything else.
/// </summary>
/// <param name="path">
/// The element's name where it isn't the field's own; "panel/Title" is the title within the panel, and an empty one the whole layout.
/// </param>
/// <param name="count">For a list or an array: how many there are, "{0}" in the name being the number from 1 on.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ElementAttribute(string? path = null, int count = 0) : Attribute
{
    public string? path { get; } = path;
    public int count { get; } = count;

    /// <summary>For a part whose elements have other names in this layout: "Text=TextField1 ImageAnchor=picture".</summary>
    public string? names { get; init; }
}
