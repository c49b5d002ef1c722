using SkiaSharp;

namespace larkmoor.art.ui;

/// <summary>How the texts of one role look. The outline is the width of the rim around the letters, in units.</summary>
public sealed record TextStyle(string Font, float Size, SKColor Colour, float Outline = 0, SKColor OutlineColour = default)
{
    private const string Heavy = "Tahoma-Bold-Ex.otf", Bold = "TAHOMA.ttf";

    /// <summary>Best fit never goes below this size.</summary>
    public const float Smallest = 13;

    public static readonly TextStyle
        Title = new(Heavy, 34, Palette.White, 3.5f, Palette.Green.Edge),
        Button = new(Heavy, 22, Palette.White, 2.5f, Palette.Green.Edge),
        Tab = new(Heavy, 20, Palette.White, 2.4f, Palette.Wood.Edge),
        World = new(Heavy, 16, Palette.White, 2.2f, Palette.Ink),
        Badge = new(Heavy, 15, Palette.White),
        Heading = new(Heavy, 20, Palette.Ink),
        Number = new(Heavy, 20, Palette.Ink),
        Body = new(Bold, 17, Palette.Ink),
        Small = new(Bold, 15, Palette.InkSoft);

    /// <summary>How far the shadow in the outline's colour falls below the letters.</summary>
    public float Drop => Outline * 0.6f;

    /// <summary>White text takes the outline colour of the thing it stands on.</summary>
    public TextStyle On(Tone tone) => this with { OutlineColour = tone.Edge };

    /// <summary>By the names under which layouts use them.</summary>
    public static readonly Dictionary<string, TextStyle> All = new()
    {
        ["title"] = Title, ["button"] = Button, ["tab"] = Tab, ["world"] = World, ["badge"] = Badge, ["heading"] = Heading, ["number"] = Number, ["body"] = Body, ["small"] = Small,
    };
}
