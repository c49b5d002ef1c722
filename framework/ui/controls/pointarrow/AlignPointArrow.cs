namespace engine.core.ui.controls.pointarrow;

/// <summary>The side of the target that the arrow stands on; it points at the target.</summary>
public enum AlignPointArrow
{
    Left,
    Right,
    Bottom,
    Top,
}
