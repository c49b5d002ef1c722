namespace tamvik;

/// <summary>One picture on an atlas: its own file name ("yellow_button.png") and its place in pixels, from the upper left corner.</summary>
public sealed record Sprite(string Name, int X, int Y, int Width, int Height)
{
    /// <summary>What keeps its size when the picture is stretched.</summary>
    public Border Border { get; init; }

    /// <summary>The file name of the atlas. Filled in by the package.</summary>
    public string Atlas { get; init; } = "";

    /// <summary>The place in the atlas's list, where 0 stands for the whole atlas and the first picture is 1. Filled in by the package.</summary>
    public int Index { get; init; }
}

/// <summary>Widths in pixels along the four sides of a picture; nothing when the whole picture stretches.</summary>
public readonly record struct Border(int Left, int Top, int Right, int Bottom);
