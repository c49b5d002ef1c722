namespace tamvik;

/// <summary>One picture on an atlas: its own file name ("yellow_button.png") and its place in pixels, from the upper left corner.</summary>
public sealed record AtlasSprite(string Name, int X, int Y, int Width, int Height)
{
    /// <summary>What keeps its size when the picture is stretched.</summary>
    public Borders Borders { get; init; }

    /// <summary>The file name of the atlas. Filled in by the package.</summary>
    public string Atlas { get; init; } = "";

    /// <summary>The place in the atlas's list, where 0 stands for the whole atlas and the first picture is 1. Filled in by the package.</summary>
    public int Index { get; init; }
}
