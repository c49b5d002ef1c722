namespace engine.core.localization.utilities;

/// <summary>A label for rich text, as far as texts from right to left need it.</summary>
public interface ITextMeshLabel
{
    string text { get; set; }

    /// <summary>One flag for left, centre or right, and one for the height.</summary>
    int alignment { get; set; }

    bool wordWrapping { get; }
    float width { get; }

    /// <summary>Where the label broke the text that it has now.</summary>
    IReadOnlyList<string> lines { get; }
}
