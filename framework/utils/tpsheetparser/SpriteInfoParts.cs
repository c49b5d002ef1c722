namespace engine.core.utils.tpsheetparser;

/// <summary>The fields of a picture's line, in their order.</summary>
public enum SpriteInfoParts
{
    Name = 0,
    LeftOffset = 1,
    TopOffset = 2,
    Width = 3,
    Height = 4,
    PivotX = 5,
    PivotY = 6,
    ScaleLeft = 7,
    ScaleRight = 8,
    ScaleTop = 9,
    ScaleBottom = 10,
}
