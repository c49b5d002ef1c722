namespace engine.core.ui.utils;

/// <summary>An outline or a shadow of a text: how far it reaches, and its colour.</summary>
public struct EffectStyle(float x, float y, string? color)
{
    public EffectStyle(Json jsonNode) : this(jsonNode.getFloat("x"), jsonNode.getFloat("y"), jsonNode.getTextOrNull("color"))
    {
    }

    public float x { get; set; } = x;
    public float y { get; set; } = y;
    public string? color { get; set; } = color;

    public readonly bool isDrawn => Math.Abs(x) >= 0.00001f || Math.Abs(y) >= 0.00001f;
}
