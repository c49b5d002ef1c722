namespace engine.core.ui.utils;

/// <summary>Two colours over the height (type 0) or the width (type 1) of a text.</summary>
public struct TextGradientStyle(Json jsonNode)
{
    public int type { get; set; } = jsonNode.getInt("type");
    public float offset { get; set; } = jsonNode.getFloat("offset");
    public string? startColor { get; set; } = jsonNode.getTextOrNull("startColor");
    public string? endColor { get; set; } = jsonNode.getTextOrNull("endColor");

    public readonly bool isDrawn => !string.IsNullOrEmpty(startColor) && !string.IsNullOrEmpty(endColor);
}
