/*
 * Chooses how UiLayoutHelper.alignElementPosition sets x; NotChange keeps the present one.
 */
namespace engine.core.ui.layout;

public enum ElementHorizontalPosition
{
    LeftCorner,
    Center,
    RightCorner,
    NotChange,
}
